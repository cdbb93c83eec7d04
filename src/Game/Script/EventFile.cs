using System.Buffers.Binary;
using Fernway.Frame;

namespace Fernway.Script;

/// <summary>
/// A compiled script file: several eventers, each with a name, its code, and the places in it that it jumps to (blocks).
/// Layout: count (1); per eventer its name in Shift-JIS and a line feed; per eventer the offset (4) of its record, counted from
/// the last line feed, and the record's size (2). A record: number of blocks (2), their places in the code (2 each), the code.
/// Numbers are big-endian.
/// </summary>
public sealed class EventFile
{
    public const int MostEventers = byte.MaxValue, LongestRecord = ushort.MaxValue;
    const byte NameEnd = (byte)'\n';

    /// <summary>The blocks are places in the code.</summary>
    public sealed record Eventer(string Name, int[] Blocks, ArraySegment<byte> Code);

    public EventFile(string name, IReadOnlyList<Eventer> eventers) => (Name, Eventers) = (name, eventers);

    public string Name { get; }
    public IReadOnlyList<Eventer> Eventers { get; }

    /// <summary>Of several with the same name the last one counts.</summary>
    public Eventer? Find(string eventer)
    {
        for (var i = Eventers.Count - 1; i >= 0; i--)
            if (Eventers[i].Name == eventer)
                return Eventers[i];
        return null;
    }

    public static EventFile Read(string name, byte[] bytes)
    {
        var eventers = new Eventer[bytes.Length == 0 ? throw new ContentFault(name, "it is empty.") : bytes[0]];
        var names = new string[eventers.Length];
        var at = 1;
        for (var i = 0; i < names.Length; i++)
        {
            var length = bytes.AsSpan(at).IndexOf(NameEnd);
            if (length < 0)
                throw new ContentFault(name, $"it ends among the names of its {names.Length} eventers.");
            names[i] = Util.ByteConvertStringToShiftJIS(bytes, at, length);
            at += length + 1;
        }
        if (bytes.Length - at < 6 * eventers.Length)
            throw new ContentFault(name, $"it ends in the directory of its {names.Length} eventers.");
        for (var i = 0; i < eventers.Length; i++)
        {
            var entry = bytes.AsSpan(at + 6 * i, 6);
            var start = at - 1 + (long)BinaryPrimitives.ReadUInt32BigEndian(entry);
            var size = BinaryPrimitives.ReadUInt16BigEndian(entry[4..]);
            if (start + size > bytes.Length)
                throw new ContentFault(name, $"eventer {names[i]} lies beyond its end.");
            eventers[i] = ReadRecord(name, names[i], new ArraySegment<byte>(bytes, (int)start, size));
        }
        return new EventFile(name, eventers);
    }

    static Eventer ReadRecord(string file, string name, ArraySegment<byte> record)
    {
        var count = record.Count < 2 ? int.MaxValue : BinaryPrimitives.ReadUInt16BigEndian(record);
        if (count > (record.Count - 2) / 2)
            throw new ContentFault(file, $"eventer {name} ends before its code begins.");
        var code = record[(2 + 2 * count)..];
        var blocks = new int[count];
        for (var block = 0; block < count; block++)
        {
            blocks[block] = BinaryPrimitives.ReadInt16BigEndian(record.AsSpan(2 + 2 * block));
            if ((uint)blocks[block] > code.Count)
                throw new ContentFault(file, $"block {block} of eventer {name} lies outside its code.");
        }
        return new Eventer(name, blocks, code);
    }

    public byte[] Write()
    {
        var file = new MemoryStream();
        file.WriteByte(checked((byte)Eventers.Count));
        foreach (var eventer in Eventers)
        {
            file.Write(Util.EncodingStringToByte(eventer.Name));
            file.WriteByte(NameEnd);
        }
        Span<byte> number = stackalloc byte[4];
        var offset = 1 + 6 * Eventers.Count;
        foreach (var eventer in Eventers)
        {
            var size = 2 + 2 * eventer.Blocks.Length + eventer.Code.Count;
            BinaryPrimitives.WriteInt32BigEndian(number, offset);
            file.Write(number);
            BinaryPrimitives.WriteUInt16BigEndian(number, checked((ushort)size));
            file.Write(number[..2]);
            offset += size;
        }
        foreach (var eventer in Eventers)
        {
            BinaryPrimitives.WriteUInt16BigEndian(number, checked((ushort)eventer.Blocks.Length));
            file.Write(number[..2]);
            foreach (var block in eventer.Blocks)
            {
                BinaryPrimitives.WriteInt16BigEndian(number, checked((short)block));
                file.Write(number[..2]);
            }
            file.Write(eventer.Code);
        }
        return file.ToArray();
    }
}
