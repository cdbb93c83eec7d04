/*
 * Tests that sound sources keep time by the engine's steps, and that incomplete sound files are
 * rejected.
 */
namespace Engine2D.Tests;

public class SoundTests
{
    [Fact]
    public void A_source_plays_as_long_as_its_clip_lasts()
    {
        using var engine = new Engine();
        var source = engine.Sounds.AddSource();
        // Without a clip, Play does nothing that counts as playing.
        source.Play();
        Assert.False(source.IsPlaying);

        source.PlayOnce(new AudioClip("silence", Wav.Silence(2)));
        engine.Step(1.9);
        Assert.True(source.IsPlaying);
        // 1.9 + 0.2 = 2.1 seconds, just past the clip's two.
        engine.Step(0.2);
        Assert.False(source.IsPlaying);

        (source.Clip, source.Loop) = (new AudioClip("silence", Wav.Silence(2)), true);
        source.Play();
        engine.Step(5);
        Assert.Equal((source.Clip, 3), (source.Sounding, source.Starts));
        source.Clip = null;
        Assert.False(source.IsPlaying);
    }

    /// <summary>
    /// Only the first 150 bytes are kept; the constructor must throw rather than accept a shortened
    /// clip.
    /// </summary>
    [Fact]
    public void A_sound_file_cut_short_is_refused() =>
        Assert.Throws<InvalidDataException>(() => new AudioClip("cut", Wav.Silence(2)[..150]));
}
