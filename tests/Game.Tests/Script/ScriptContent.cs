using System.Buffers.Binary;

namespace Fernway.Tests.Script;

/// <summary>Scripts of a test's own.</summary>
static class ScriptContent
{
    /// <summary>Bytes in hexadecimal; spaces and bars are for the reader.</summary>
    public static byte[] Hex(string bytes) => Convert.FromHexString(bytes.Replace(" ", "").Replace("|", ""));

    /// <summary>Adds a script file with these eventers, and its texts in both languages. Block 0 is the start of each.</summary>
    public static void AddScript(this ContentFolder content, string name, string[] texts, params (string Eventer, string Code)[] eventers)
    {
        var file = new EventFile(name, [.. eventers.Select(static e => new EventFile.Eventer(e.Eventer, [0], Hex(e.Code)))]);
        content.Add($"Bin/{name}.bytes", file.Write());
        content.Add($"Bin/ev_str_{name}_jp.bytes", StringFile.Write(texts));
        content.Add($"Bin/ev_str_{name}_en.bytes", StringFile.Write(texts));
    }

    /// <summary>Runs a script: commands with their operands, the long ones in four bytes.</summary>
    public static void Play(params object[] code)
    {
        var (bytes, texts) = (new List<byte>(), new List<string>());
        foreach (var part in code)
            if (part is long number)
                bytes.AddRange(BitConverter.GetBytes(BinaryPrimitives.ReverseEndianness((int)number)));
            else
            {
                if (part is string text)
                    texts.Add(text);
                var value = part is string ? texts.Count : Convert.ToInt32(part);
                bytes.AddRange([(byte)(value >> 8), (byte)value]);
            }
        EventManager.Instance.Begin("test", new EventFile.Eventer("TEST", [], bytes.ToArray()), [.. texts]);
    }
}
