namespace Fernway.Script;

/// <summary>The built-in binary files: event files and their texts.</summary>
public sealed class BinResources(Func<string, byte[]?> read)
{
    public const string BIN_PATH = "Bin/";

    public static byte[] GetLoadResourceBuffer(string name) =>
        Engine.Current.Get<BinResources>()?.Read(BIN_PATH + name) ?? throw new ContentFault(name, "the game's content has no such file.");

    byte[]? Read(string path) => read(path);
}
