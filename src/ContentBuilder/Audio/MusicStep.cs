using Fernway.Frame;

namespace Fernway.ContentBuilder.Audio;

/// <summary>Plays the written music into sound files, a group of its own.</summary>
public static class MusicStep
{
    const int Rate = 32000;

    /// <summary>Low enough that the sounds of the game stand out.</summary>
    const float Loudest = 0.42f;

    /// <summary>Seconds after the last note of a jingle: until all is silent, and what is kept of them.</summary>
    const float RingingOut = 7, Heard = 2;

    public static Step Create(string content, Problems problems) => new("music", ["music"], [typeof(MusicStep)], output =>
    {
        var names = AssetNames.BgmNames.Select(AssetNames.BgmNames.GetFileName);
        output.WriteGroup(AssetNames.BgmNames.Label, names.AsParallel().Select(name =>
        {
            var tune = new TuneFile(Path.Combine(content, "music", name + ".tune"), problems);
            return (name + ".wav", problems.Any ? [] : Play(tune));
        }).ToList());
    });

    static byte[] Play(TuneFile tune)
    {
        // What rings on in a loop is heard at its start; a jingle rings out, as long as anybody cares to listen.
        var track = new float[(int)((tune.Length + (tune.Loops ? 0 : RingingOut)) * Rate)];
        foreach (var note in tune.Notes)
            if (Drum.All.TryGetValue(note.Instrument, out var drum))
                drum.Play(track, Rate, note.At, note.Volume);
            else
                Instrument.All[note.Instrument].Play(track, Rate, note.At, note.Length, 440 * MathF.Pow(2, (note.Pitch - 69) / 12f), note.Volume);
        Room.Fill(track, Rate, tune.Room, 1.4f, tune.Loops);
        Wave.Level(track, Loudest);
        if (!tune.Loops)
            track = FadedOut(track[..(int)((tune.Length + Heard) * Rate)]);
        return Wave.File(track, Rate);
    }

    static float[] FadedOut(float[] track)
    {
        for (var i = 1; i <= Rate; i++)
            track[^i] *= (float)i / Rate;
        return track;
    }
}
