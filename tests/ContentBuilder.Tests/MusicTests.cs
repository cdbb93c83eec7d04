/*
 * Writes short tunes to a file, reads them as a TuneFile and compares its notes or the problems it
 * reports. The last test needs no tune and plays a drum straight into a buffer.
 */
using Fernway.ContentBuilder;
using Fernway.ContentBuilder.Audio;

namespace Fernway.Tests;

public sealed class MusicTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("music-").FullName;
    readonly Problems _problems = new();

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Notes_chords_and_sections_become_tones_in_time()
    {
        // At tempo 60 a beat lasts one second. The form plays the two-beat section twice, which
        // gives the length 4. The harp moves in half beats: "1 ." holds for one beat, 3 sounds for
        // half, "-" is silent. Its chord tones count up from c, so in Am 1 is 60 and 3 is 69.
        var tune = Read("""
            tempo 60
            beats 2
            form A A
            play harp 4 0.5 : 1 . 3 -
            section A
            chords Am
            flute 4 1 : a4 c#'8 r8
            """);
        Assert.Equal(4, tune.Length);
        Assert.Equal(
            [("flute", 0, 1, 69), ("flute", 1, 0.5, 73), ("harp", 0, 1, 60), ("harp", 1, 0.5, 69), ("flute", 2, 1, 69), ("flute", 3, 0.5, 73)],
            tune.Notes.Take(6).Select(n => (n.Instrument, n.At, n.Length, n.Pitch)));
    }

    [Fact]
    public void A_held_chord_is_struck_again_where_it_changes()
    {
        var tune = Read("tempo 60\nform A\nplay bass 2 1 : b . . .\nsection A\nchords C G");
        // The dots would hold the bass for four beats, but the chord changes after two, so G
        // starts a note of its own.
        Assert.Equal([(0, 2, 36), (2, 2, 43)], tune.Notes.Select(n => ((int)n.At, (int)n.Length, n.Pitch)));
    }

    [Theory]
    [InlineData("flute 4 1 : c4 d e", "bar \"c4 d e\" has 3 beats, not 4")]
    [InlineData("flute 4 1 : c4 h2.", "\"h2.\" is no note")]
    [InlineData("kazoo 4 1 : c1", "nobody plays \"kazoo\"")]
    [InlineData("chords Cmoll", "\"Cmoll\" is no chord")]
    public void A_wrong_bar_is_named_with_its_reason(string line, string reason)
    {
        Read("form A\nsection A\n" + line);
        // The tested line is always the third, and it must cause exactly one problem.
        Assert.Equal([$"{Path.Combine(_folder, "it.tune")}(3): error CONTENT: {reason}"], _problems.Lines);
    }

    [Fact]
    public void What_rings_on_at_the_end_is_heard_at_the_start()
    {
        const int rate = 8000;
        var track = new float[rate];
        // The stroke starts at sample 7840 of 8000, so all but 160 samples must wrap round to the
        // start. The middle stays silent.
        Drum.All["block"].Play(track, rate, at: 0.98, volume: 1);
        Assert.True(track[..200].Max() > 0.1f);
        Assert.Equal(0, track[4000..7000].Max());
    }

    TuneFile Read(string source)
    {
        var file = Path.Combine(_folder, "it.tune");
        File.WriteAllText(file, source);
        return new(file, _problems);
    }
}
