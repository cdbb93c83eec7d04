/*
 * Turns float samples into the bytes of a WAV file. Both MusicStep and SoundStep call Level first,
 * which scales the samples in place, and then File, which cuts off what exceeds 1. The header has
 * a fixed 44 bytes, and its sizes follow from the number of samples.
 */
using System.Buffers.Binary;

namespace Fernway.ContentBuilder.Audio;

/// <summary>Mono sound files of 16 bits.</summary>
public static class Wave
{
    public static byte[] File(ReadOnlySpan<float> samples, int rate)
    {
        const int header = 44, bytes = 2;
        var file = new byte[header + samples.Length * bytes];
        var span = file.AsSpan();
        "RIFF"u8.CopyTo(span);
        // The RIFF size leaves out the first 8 bytes, the tag and the size itself.
        BinaryPrimitives.WriteInt32LittleEndian(span[4..], file.Length - 8);
        "WAVEfmt "u8.CopyTo(span[8..]);
        BinaryPrimitives.WriteInt32LittleEndian(span[16..], 16);
        // 1 stands for plain PCM, the next 1 for a single channel.
        BinaryPrimitives.WriteInt16LittleEndian(span[20..], 1);
        BinaryPrimitives.WriteInt16LittleEndian(span[22..], 1);
        BinaryPrimitives.WriteInt32LittleEndian(span[24..], rate);
        BinaryPrimitives.WriteInt32LittleEndian(span[28..], rate * bytes);
        BinaryPrimitives.WriteInt16LittleEndian(span[32..], bytes);
        BinaryPrimitives.WriteInt16LittleEndian(span[34..], 8 * bytes);
        "data"u8.CopyTo(span[36..]);
        BinaryPrimitives.WriteInt32LittleEndian(span[40..], samples.Length * bytes);
        // Without the clamp, values beyond 1 would not fit a short; 1 becomes 32767 and -1 becomes
        // -32767.
        for (var i = 0; i < samples.Length; i++)
            BinaryPrimitives.WriteInt16LittleEndian(span[(header + i * bytes)..], (short)(Math.Clamp(samples[i], -1, 1) * short.MaxValue));
        return file;
    }

    /// <summary>Brings the loudest moment to a level.</summary>
    public static void Level(Span<float> samples, float peak)
    {
        // Starting above 0 avoids a division by zero, so silence stays silence.
        var loudest = 1e-6f;
        foreach (var sample in samples)
            loudest = Math.Max(loudest, Math.Abs(sample));
        foreach (ref var sample in samples)
            sample *= peak / loudest;
    }
}
