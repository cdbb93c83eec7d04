namespace Fernway.Tests;

public static class Wav
{
    /// <summary>A sound file of some seconds, tiny: 8 bit, 100 samples a second, with a chunk before the sound that nobody needs.</summary>
    public static byte[] Silence(int seconds)
    {
        using var memory = new MemoryStream();
        using var file = new BinaryWriter(memory);
        file.Write("RIFF\0\0\0\0WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)1);
        file.Write(100);
        file.Write(100);
        file.Write(0x00080001);
        file.Write("LIST\x3\0\0\0abc\0data"u8);
        file.Write(seconds * 100);
        file.Write(new byte[seconds * 100]);
        return memory.ToArray();
    }
}
