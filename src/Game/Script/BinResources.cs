namespace Fernway.Script;

/// <summary>The built-in binary files: scripts and texts.</summary>
static class BinResources
{
    public static byte[] GetLoadResourceBuffer(string name) => Engine.Current.Assets.Get<byte[]>("Bin/" + name)
        ?? throw new ContentFault(name, "the game's content has no such file.");
}
