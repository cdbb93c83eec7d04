/*
 * Writes numbers and texts into byte buffers, compares the bytes and reads them back. The buffers
 * are exactly as long as the expected bytes, so a write past the end would throw.
 */
namespace Fernway.Tests.Frame;

public class CodecTests
{
    [Theory]
    [InlineData(258, 2, new byte[] { 1, 2 }, 258)]
    [InlineData(-1, 4, new byte[] { 255, 255, 255, 255 }, -1)]
    [InlineData(-1, 2, new byte[] { 255, 255 }, 65535)]
    [InlineData(300, 1, new byte[] { 0x2C }, 44)]
    public void Numbers_keep_their_low_bytes(int value, int width, byte[] bytes, int readBack)
    {
        // The high byte comes first: 258 is 1 * 256 + 2. Widths below four lose the sign, so -1 in
        // two bytes reads back as 65535, and 300 in one byte keeps 300 - 256 = 44.
        var buffer = new byte[width];
        Util.ConnectWrite(value, buffer, 0, width);
        Assert.Equal(bytes, buffer);
        Assert.Equal(readBack, Util.ConnectRead(buffer, 0, width));
    }

    [Theory]
    [InlineData(null, new byte[] { 0, 0 }, null)]
    [InlineData("", new byte[] { 0, 0 }, null)]
    [InlineData("abc", new byte[] { 0, 3, 0x61, 0x62, 0x63 }, "abc")]
    [InlineData("ア", new byte[] { 0, 2, 0x83, 0x41 }, "ア")]
    public void Texts_carry_their_byte_count(string? text, byte[] bytes, string? readBack)
    {
        // Two bytes of length come first and count bytes, not characters: the kana takes two in
        // Shift-JIS. A length of zero reads back as null.
        var buffer = new byte[bytes.Length];
        Assert.Equal(bytes.Length, Util.GetStringByteLength(text));
        Assert.Equal(bytes.Length, Util.ConnectWriteString(text, buffer, 0));
        Assert.Equal(bytes, buffer);
        Assert.Equal(readBack, Util.ConnectReadString(buffer, 0));
    }
}
