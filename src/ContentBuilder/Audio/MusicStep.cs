using Fernway.Frame;

namespace Fernway.ContentBuilder.Audio;

/// <summary>Plays the written music into sound files, a group of its own.</summary>
public static class MusicStep
{
    public const int Rate = 32000;
    /// <summary>Low enough that the sounds of the game stand out.</summary>
    const float Loudest = 0.42f;

    public static Step Create(string content, Problems problems) => new("music", ["music"], [typeof(MusicStep)], output =>
    {
        var names = AssetNames.BgmNames.Select(AssetNames.BgmNames.GetFileName);
        output.WriteGroup(AssetNames.BgmNames.Label, names.AsParallel().Select(name =>
        {
            var file = Path.Combine(content, "music", name + ".tune");
            var tune = new TuneFile(File.Exists(file) ? file : Path.Combine(content, "music", "standin.tune"), problems);
            return (name + ".wav", problems.Any ? [] : Play(tune));
        }).ToList());
    });

    static byte[] Play(TuneFile tune)
    {
        // A jingle gets time to ring out; what rings on in a loop is heard at its start.
        var track = new float[(int)((tune.Length + (tune.Loops ? 0 : 2.5)) * Rate)];
        foreach (var note in tune.Notes)
            if (Drum.All.TryGetValue(note.Instrument, out var drum))
                drum.Play(track, Rate, note.At, note.Volume);
            else
                Instrument.All[note.Instrument].Play(track, Rate, note.At, note.Length, 440 * MathF.Pow(2, (note.Pitch - 69) / 12f), note.Volume);
        Room.Fill(track, Rate, tune.Room, 1.4f, tune.Loops);
        Wave.Level(track, Loudest);
        return Wave.File(track, Rate);
    }
}
