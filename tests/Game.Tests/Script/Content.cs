namespace Fernway.Tests.Script;

/// <summary>An engine whose content is a folder of its own, filled by the test.</summary>
sealed class Content : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("fernway");

    public Content()
    {
        Engine = new Engine { ContentFolder = _folder.FullName };
        Engine.Device.Log = Log.Add;
        _folder.CreateSubdirectory("Bin");
    }

    public Engine Engine { get; }
    public List<string> Log { get; } = [];

    public void Dispose()
    {
        Engine.Dispose();
        _folder.Delete(recursive: true);
    }

    /// <summary>Bytes in hexadecimal; spaces and bars are for the reader.</summary>
    public static byte[] Hex(string bytes) => Convert.FromHexString(bytes.Replace(" ", "").Replace("|", ""));

    public void Add(string name, byte[] bytes) => File.WriteAllBytes(Path.Combine(_folder.FullName, "Bin", name + ".bytes"), bytes);

    /// <summary>A script file with these eventers, and its texts in both languages.</summary>
    public void AddScript(string name, string[] texts, params (string Eventer, string Code)[] eventers)
    {
        Add(name, new EventFile(name, [.. eventers.Select(static e => new EventFile.Eventer(e.Eventer, [], Hex(e.Code)))]).Write());
        Add($"ev_str_{name}_jp", StringFile.Write(texts));
        Add($"ev_str_{name}_en", StringFile.Write(texts));
    }

    public EventManager Events() => Engine.Tree.Persistent.Add<EventManager>();
}
