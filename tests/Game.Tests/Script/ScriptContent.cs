namespace Fernway.Tests.Script;

/// <summary>Scripts for the content folder of a test.</summary>
static class ScriptContent
{
    /// <summary>Bytes in hexadecimal; spaces and bars are for the reader.</summary>
    public static byte[] Hex(string bytes) => Convert.FromHexString(bytes.Replace(" ", "").Replace("|", ""));

    /// <summary>Adds a script file with these eventers, and its texts in both languages.</summary>
    public static void AddScript(this ContentFolder content, string name, string[] texts, params (string Eventer, string Code)[] eventers)
    {
        var file = new EventFile(name, [.. eventers.Select(static e => new EventFile.Eventer(e.Eventer, [], Hex(e.Code)))]);
        content.Add($"Bin/{name}.bytes", file.Write());
        content.Add($"Bin/ev_str_{name}_jp.bytes", StringFile.Write(texts));
        content.Add($"Bin/ev_str_{name}_en.bytes", StringFile.Write(texts));
    }
}
