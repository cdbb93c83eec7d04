using System.Text;

namespace Fernway.Frame;

/// <summary>Small helpers that the whole game shares, a file for each topic. This one: the numbers and texts of binary files.</summary>
/// <remarks>Big-endian throughout. Callers keep their own position. Texts are a 2-byte count of Shift-JIS bytes, then those bytes.</remarks>
public static partial class Util
{
    static readonly Encoding ShiftJis = MakeShiftJis();

    /// <summary>Widths 1 and 2 read unsigned, width 4 signed.</summary>
    public static int ConnectRead(byte[] buffer, int pos, int readByte)
    {
        var value = 0;
        for (var i = 0; i < readByte; i++)
            value = value << 8 | buffer[pos + i];
        return value;
    }

    /// <summary>Keeps the low bytes of the value.</summary>
    public static void ConnectWrite(int src, byte[] buffer, int pos, int writeByte)
    {
        for (var i = 0; i < writeByte; i++)
            buffer[pos + i] = (byte)(src >> 8 * (writeByte - 1 - i));
    }

    /// <summary>Null and "" are both written as the count 0.</summary>
    /// <returns>The bytes written.</returns>
    public static int ConnectWriteString(string? str, byte[] buffer, int pos)
    {
        var count = string.IsNullOrEmpty(str) ? 0 : ShiftJis.GetBytes(str, 0, str.Length, buffer, pos + 2);
        ConnectWrite(count, buffer, pos, 2);
        return 2 + count;
    }

    /// <summary>A count of 0 reads back as null.</summary>
    public static string? ConnectReadString(byte[] buffer, int pos) =>
        ConnectRead(buffer, pos, 2) is var count and > 0 ? ByteConvertStringToShiftJIS(buffer, pos + 2, count) : null;

    /// <summary>The bytes that <see cref="ConnectWriteString"/> needs.</summary>
    public static int GetStringByteLength(string? str) => 2 + (string.IsNullOrEmpty(str) ? 0 : ShiftJis.GetByteCount(str));

    public static byte[] EncodingStringToByte(string str) => ShiftJis.GetBytes(str);

    public static string ByteConvertStringToShiftJIS(byte[] buffer, int pos, int readCount) =>
        ShiftJis.GetString(buffer, pos, readCount);

    static Encoding MakeShiftJis()
    {
        Encoding.RegisterProvider(CodePagesEncodingProvider.Instance);
        return Encoding.GetEncoding("shift_jis");
    }
}
