/*
 * Accepts only bytes with a RIFF/WAVE header and walks their chunks once, on construction, to work
 * out the playing time.
 */
using System.Buffers.Binary;

namespace Engine2D;

/// <summary>A sound in memory: a WAV file as it is, for the loudspeaker.</summary>
public sealed class AudioClip
{
    /// <exception cref="InvalidDataException">These bytes are no WAV file.</exception>
    public AudioClip(string name, byte[] wav)
    {
        (Name, Wav) = (name, wav);
        Seconds = MeasureSeconds(wav);
    }

    public string Name { get; }
    public byte[] Wav { get; }
    public double Seconds { get; }

    static double MeasureSeconds(ReadOnlySpan<byte> wav)
    {
        if (wav.Length < 12 || !wav.StartsWith("RIFF"u8) || !wav[8..].StartsWith("WAVE"u8))
            throw new InvalidDataException("this is no WAV file");
        var bytesPerSecond = 0;
        for (var chunk = wav[12..]; chunk.Length >= 8;)
        {
            var size = BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]);
            var content = chunk[8..];
            // A chunk that claims more bytes than are left ends the walk, so a cut-off data chunk
            // leads to the exception below.
            if (size < 0 || size > content.Length)
                break;
            // The byte rate sits at offset 8 of the format chunk, which must precede the data:
            // 352800 bytes at 176400 per second last 2 seconds.
            if (chunk.StartsWith("fmt "u8) && size >= 12)
                bytesPerSecond = BinaryPrimitives.ReadInt32LittleEndian(content[8..]);
            else if (chunk.StartsWith("data"u8) && bytesPerSecond > 0)
                return (double)size / bytesPerSecond;
            // Chunks are padded to even length: size 5 advances by 6. Min allows for a missing
            // last pad byte.
            chunk = content[Math.Min(content.Length, size + (size & 1))..];
        }
        throw new InvalidDataException("the WAV file holds no complete sound");
    }
}
