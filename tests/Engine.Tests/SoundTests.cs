namespace Engine2D.Tests;

public class SoundTests
{
    /// <summary>Silence of some seconds: 8 bit, 100 samples a second, with a chunk before the sound that nobody needs.</summary>
    static AudioClip Silence(int seconds)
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
        return new AudioClip("silence", memory.ToArray());
    }

    [Fact]
    public void A_source_plays_as_long_as_its_clip_lasts()
    {
        using var engine = new Engine();
        var source = engine.Sounds.AddSource();
        source.Play();
        Assert.False(source.IsPlaying);

        source.PlayOnce(Silence(2));
        engine.Step(1.9);
        Assert.True(source.IsPlaying);
        engine.Step(0.2);
        Assert.False(source.IsPlaying);

        (source.Clip, source.Loop) = (Silence(2), true);
        source.Play();
        engine.Step(5);
        Assert.Equal((source.Clip, 3), (source.Sounding, source.Starts));
        source.Clip = null;
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_sound_file_cut_short_is_refused() =>
        Assert.Throws<InvalidDataException>(() => new AudioClip("cut", Silence(2).Wav[..150]));
}
