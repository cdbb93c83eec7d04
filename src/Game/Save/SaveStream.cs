using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Fernway.Frame;

namespace Fernway.Save;

/// <summary>
/// One pass over the bytes of a save file. The same calls lay the fields out on saving and take them back on loading, so each
/// layout is written down once. The first thing that does not fit ends the pass: <see cref="Fault"/> says what, and the calls
/// after it do nothing.
/// </summary>
public sealed class SaveStream
{
    readonly byte[] _bytes;
    readonly bool _isSave;
    int _pos;

    SaveStream(byte[] bytes, bool isSave) => (_bytes, _isSave) = (bytes, isSave);

    public static SaveStream ToWrite(int size) => new(new byte[size], isSave: true);
    public static SaveStream ToRead(byte[] bytes) => new(bytes, isSave: false);

    public byte[] Bytes => _bytes;

    /// <summary>How many of the bytes are data so far; a file is filled up with zeros behind them.</summary>
    public int Used => _pos;

    public string? Fault { get; private set; }

    /// <summary>
    /// The table at the front of each file that says how many values its blocks hold. A file with smaller tables than ours
    /// fills the front of our arrays; larger ones do not fit.
    /// </summary>
    /// <returns>The counts to go on with: ours when saving, the file's own when loading.</returns>
    public int[] Sizes(int length, params ReadOnlySpan<int> ours)
    {
        var sizes = new int[length];
        if (_isSave)
            ours.CopyTo(sizes);
        Numbers(sizes, length, "the table of sizes");
        return sizes;
    }

    public void Numbers<T>(T[] numbers, int count, [CallerArgumentExpression(nameof(numbers))] string name = "") where T : unmanaged =>
        Numbers(numbers.AsSpan(), count, name);

    public void Numbers<T>(Span<T> numbers, int count, [CallerArgumentExpression(nameof(numbers))] string name = "") where T : unmanaged
    {
        if (count <= 0 || !Fits(count, numbers.Length, name) || !Take(count * Unsafe.SizeOf<T>(), name, out var stored))
            return;
        var held = MemoryMarshal.AsBytes(numbers[..count]);
        if (_isSave)
            CopyBigEndian<T>(held, stored);
        else
            CopyBigEndian<T>(stored, held);
    }

    /// <summary>The first <paramref name="width"/> values of each of the first <paramref name="rows"/> rows.</summary>
    public void Rows<T>(T[,] table, int rows, int width, [CallerArgumentExpression(nameof(table))] string name = "") where T : unmanaged
    {
        if (rows <= 0 || width <= 0 || !Fits(rows, table.GetLength(0), name) || !Fits(width, table.GetLength(1), name))
            return;
        if (width == table.GetLength(1))
            Numbers(MemoryMarshal.CreateSpan(ref table[0, 0], table.Length), rows * width, name);
        else
            for (var row = 0; row < rows; row++)
                Numbers(Util.Row(table, row), width, name);
    }

    public void Texts(string[] texts, int count, [CallerArgumentExpression(nameof(texts))] string name = "")
    {
        if (!Fits(count, texts.Length, name))
            return;
        for (var i = 0; i < count && Fault == null; i++)
            Text(ref texts[i], name);
    }

    void Text(ref string text, string name)
    {
        var start = _pos;
        if (_isSave)
        {
            if (Take(Util.GetStringByteLength(text), name, out _))
                Util.ConnectWriteString(text, _bytes, start);
        }
        // By the stored count, not by the text's own length: broken letters may come back longer than they were.
        else if (Take(2, name, out _) && Take(Util.ConnectRead(_bytes, start, 2), name, out _))
            text = Util.ConnectReadString(_bytes, start) ?? "";
    }

    /// <summary>A count for loops over several blocks: 0 when the file's own does not fit.</summary>
    public int Count(int count, int room, string name) => Fits(count, room, name) ? count : 0;

    /// <summary>
    /// For what was read whole and may still speak of people and things that do not exist: better to refuse it now than to fall
    /// over it later.
    /// </summary>
    public void Check(int value, int from, int end, string name)
    {
        if (value < from || value >= end)
            Refuse($"there is no {name} {value}");
    }

    /// <summary>For an amount, which means something at any size: one that the game would never store becomes the nearest that it would.</summary>
    public static void Limit(ref int amount, int most) => amount = Math.Clamp(amount, 0, most);

    bool Fits(int count, int room, string name)
    {
        if (count > room)
            Refuse($"{name} has {count} values where {room} fit");
        return Fault == null;
    }

    bool Take(int count, string name, out Span<byte> taken)
    {
        taken = default;
        if (count > _bytes.Length - _pos)
            Refuse($"it ends inside {name}");
        if (Fault != null)
            return false;
        taken = _bytes.AsSpan(_pos, count);
        _pos += count;
        return true;
    }

    public void Refuse(string fault) => Fault ??= fault;

    static void CopyBigEndian<T>(Span<byte> from, Span<byte> to) where T : unmanaged
    {
        if (Unsafe.SizeOf<T>() == 4)
            BinaryPrimitives.ReverseEndianness(MemoryMarshal.Cast<byte, int>(from), MemoryMarshal.Cast<byte, int>(to));
        else if (Unsafe.SizeOf<T>() == 2)
            BinaryPrimitives.ReverseEndianness(MemoryMarshal.Cast<byte, short>(from), MemoryMarshal.Cast<byte, short>(to));
        else
            from.CopyTo(to);
    }
}
