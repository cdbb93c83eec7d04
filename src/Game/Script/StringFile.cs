using System.Buffers.Binary;
using System.Text;

namespace Fernway.Script;

/// <summary>
/// All texts of one event file in one language, numbered from 1 in its scripts. Layout: 11 unused bytes, the count (4), then per
/// text its length (2), the text as UTF-8 and one byte that is not part of it. Numbers are big-endian.
/// </summary>
public static class StringFile
{
    const int CountAt = 11, TextsAt = 15;
    public const int LongestText = ushort.MaxValue - 1;

    public static string[] Read(string name, ReadOnlySpan<byte> bytes, eLocaleLanguage language)
    {
        if (bytes.Length < TextsAt)
            throw new ContentFault(name, $"it ends after {bytes.Length} bytes, before its first text.");
        var count = BinaryPrimitives.ReadUInt32BigEndian(bytes[CountAt..]);
        if (count > (bytes.Length - TextsAt) / 2)
            throw new ContentFault(name, $"it is too short for the {count} texts that it promises.");

        var texts = new string[count];
        var rest = bytes[TextsAt..];
        for (var i = 0; i < texts.Length; i++)
        {
            if (rest.Length < 2 || BinaryPrimitives.ReadUInt16BigEndian(rest) is var length && rest.Length < 2 + length)
                throw new ContentFault(name, $"it ends in the middle of text {i + 1} of {count}.");
            var text = length > 1 ? Encoding.UTF8.GetString(rest.Slice(2, length - 1)) : "";
            // English texts are written beside the Japanese ones, and its comma slips in.
            texts[i] = language == eLocaleLanguage.EN ? text.Replace('、', ',') : text;
            rest = rest[(2 + length)..];
        }
        return texts;
    }

    public static byte[] Write(IReadOnlyCollection<string> texts)
    {
        var file = new MemoryStream();
        file.Write(new byte[CountAt]);
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, texts.Count);
        file.Write(number);
        foreach (var text in texts)
        {
            var bytes = Encoding.UTF8.GetBytes(text);
            BinaryPrimitives.WriteUInt16BigEndian(number, checked((ushort)(bytes.Length + 1)));
            file.Write(number[..2]);
            file.Write(bytes);
            file.WriteByte(0);
        }
        return file.ToArray();
    }
}
