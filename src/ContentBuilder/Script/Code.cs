using System.Buffers.Binary;

namespace Fernway.ContentBuilder.Script;

/// <summary>The bytes of a script as they grow. Numbers that don't fit are faults of the source.</summary>
public sealed class Code
{
    readonly MemoryStream _bytes = new();

    public int Length => (int)_bytes.Length;
    public ArraySegment<byte> Bytes => _bytes.ToArray();

    public void Byte(int value) => _bytes.WriteByte(value is >= 0 and <= byte.MaxValue ? (byte)value : throw TooLarge(value));

    public void Short(int value)
    {
        Span<byte> bytes = stackalloc byte[2];
        BinaryPrimitives.WriteInt16BigEndian(bytes, value is >= short.MinValue and <= short.MaxValue ? (short)value : throw TooLarge(value));
        _bytes.Write(bytes);
    }

    public void UShort(int value) => Short(value is >= 0 and <= ushort.MaxValue ? (short)value : throw TooLarge(value));

    public void Int(int value)
    {
        Span<byte> bytes = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(bytes, value);
        _bytes.Write(bytes);
    }

    static SourceFault TooLarge(int value) => new($"{value} does not fit into its place.");
}
