/*
 * Gathers the numbers of a script in a memory stream, the high byte first. Those narrower than an
 * int pass through Within before they are written, so a refused value leaves no bytes behind.
 */
using System.Buffers.Binary;

namespace Fernway.ContentBuilder.Script;

/// <summary>The bytes of a script as they grow. Numbers that don't fit are faults of the source.</summary>
public sealed class Code
{
    readonly MemoryStream _bytes = new();

    public int Length => (int)_bytes.Length;
    /// <summary>
    /// A fresh copy at each call, which later writes don't change.
    /// </summary>
    public ArraySegment<byte> Bytes => _bytes.ToArray();

    public void Byte(int value) => _bytes.WriteByte((byte)Within(value, 0, byte.MaxValue));

    public void Short(int value)
    {
        Span<byte> bytes = stackalloc byte[2];
        BinaryPrimitives.WriteInt16BigEndian(bytes, (short)Within(value, short.MinValue, short.MaxValue));
        _bytes.Write(bytes);
    }

    /// <summary>
    /// The cast keeps the bits: 65535 becomes -1, and Short writes FF FF for it.
    /// </summary>
    public void UShort(int value) => Short((short)Within(value, 0, ushort.MaxValue));

    public void Int(int value)
    {
        Span<byte> bytes = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(bytes, value);
        _bytes.Write(bytes);
    }

    static int Within(int value, int least, int most) =>
        value >= least && value <= most ? value : throw new SourceFault($"{value} is not from {least} to {most}.");
}
