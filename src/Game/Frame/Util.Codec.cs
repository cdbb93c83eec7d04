using System.Text;

namespace Fernway.Frame;

/// <summary>Small helpers that the whole game shares, a file for each topic. This one: the numbers and texts of binary files.</summary>
/// <remarks>Big-endian throughout. Callers keep their own position. Texts are a 2-byte count of Shift-JIS bytes, then those bytes.</remarks>
public static partial class Util
{
    static readonly Encoding ShiftJis = MakeShiftJis();

    /// <summary>Widths 1 and 2 read unsigned, width 4 signed.</summary>
    public static int ConnectRead(byte[] _buffer, int _pos, int _read_byte)
    {
        var value = 0;
        for (var i = 0; i < _read_byte; i++)
            value = value << 8 | _buffer[_pos + i];
        return value;
    }

    /// <summary>Keeps the low bytes of the value.</summary>
    public static void ConnectWrite(int _src, byte[] _buffer, int _pos, int _write_byte)
    {
        for (var i = 0; i < _write_byte; i++)
            _buffer[_pos + i] = (byte)(_src >> 8 * (_write_byte - 1 - i));
    }

    /// <summary>Null and "" are both written as the count 0.</summary>
    /// <returns>The bytes written.</returns>
    public static int ConnectWriteString(string? _str, byte[] _buffer, int _pos)
    {
        var count = string.IsNullOrEmpty(_str) ? 0 : ShiftJis.GetBytes(_str, 0, _str.Length, _buffer, _pos + 2);
        ConnectWrite(count, _buffer, _pos, 2);
        return 2 + count;
    }

    /// <summary>A count of 0 reads back as null.</summary>
    public static string? ConnectReadString(byte[] _buffer, int _pos) =>
        ConnectRead(_buffer, _pos, 2) is var count and > 0 ? ByteConvertStringToShiftJIS(_buffer, _pos + 2, count) : null;

    /// <summary>The bytes that <see cref="ConnectWriteString"/> needs.</summary>
    public static int GetStringByteLength(string? _str) => 2 + (string.IsNullOrEmpty(_str) ? 0 : ShiftJis.GetByteCount(_str));

    public static byte[] EncodingStringToByte(string _str) => ShiftJis.GetBytes(_str);

    public static string ByteConvertStringToShiftJIS(byte[] _buffer, int _pos, int _read_count) =>
        ShiftJis.GetString(_buffer, _pos, _read_count);

    static Encoding MakeShiftJis()
    {
        Encoding.RegisterProvider(CodePagesEncodingProvider.Instance);
        return Encoding.GetEncoding("shift_jis");
    }
}
