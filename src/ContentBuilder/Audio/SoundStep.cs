using Fernway.Frame;

namespace Fernway.ContentBuilder.Audio;

/// <summary>
/// Makes the sound effects from sounds.tsv. A line is one voice of a sound: id, start, wave, pitch from and to, length, attack,
/// volume. Lines with the same id sound together; a range of ids shares its lines, each id a little higher than the one before.
/// </summary>
public static class SoundStep
{
    const int Rate = 22050;
    const float Loudest = 0.8f;

    /// <summary>Seconds in which the end of a steady sound passes into its beginning.</summary>
    const float Overlap = 0.3f;

    /// <summary>What a sound and its parts may last, in seconds.</summary>
    const float Shortest = 0.001f, Longest = 30;
    const string FileName = "sounds.tsv";

    public static Step Create(string content, Problems problems) => new("sounds", [FileName], [typeof(SoundStep)], output =>
    {
        var file = Path.Combine(content, FileName);
        var voices = Read(file, problems);
        var table = AssetNames.SeNames;
        var sounds = table.AsParallel().Select(id => (Id: id, Data: Play(voices[id], problems, file, id))).ToList();
        foreach (var (id, data) in sounds.Where(s => table.CheckRes(s.Id)))
            output.Write(table.GetResPath(id) + ".wav", data);
        output.WriteGroup(table.Label, sounds.Where(s => !table.CheckRes(s.Id)).Select(s => (table.GetFileName(s.Id) + ".wav", s.Data)));
    });

    static ILookup<int, Voice> Read(string file, Problems problems)
    {
        var voices = new List<(int Id, Voice Voice)>();
        new SourceFile(file, problems).Read((line, _) =>
        {
            if (line.Length == 0 || line[0] == '#')
                return;
            var cells = line.Split('\t');
            if (cells.Length != 8)
                throw new SourceFault($"a voice has 8 cells, here are {cells.Length}");
            var ids = cells[0].Split('-');
            var (first, last) = (Sound(ids[0]), Sound(ids[^1]));
            if (last < first)
                throw new SourceFault($"{cells[0]} is no range");
            var voice = new Voice(Number(cells[1], 0, Longest), Waves.Named(cells[2]), Number(cells[3], 1, Rate), Number(cells[4], 1, Rate),
                Number(cells[5], Shortest, Longest), Number(cells[6], Shortest, 1), Number(cells[7], 0, 1));
            for (var id = first; id <= last; id++)
            {
                var higher = MathF.Pow(1.09f, id - first);
                voices.Add((id, voice with { From = voice.From * higher, To = voice.To * higher }));
            }
        });
        return voices.ToLookup(v => v.Id, v => v.Voice);
    }

    static byte[] Play(IEnumerable<Voice> voices, Problems problems, string file, int id)
    {
        var list = voices.ToList();
        if (list.Count == 0)
        {
            problems.Add(file, 1, $"sound {id} has no line");
            return [];
        }
        var loops = list.All(v => v.IsSteady);
        var samples = new float[(int)((list.Max(v => v.At + v.Length) + (loops ? Overlap : 0)) * Rate)];
        for (var i = 0; i < list.Count; i++)
            (loops ? list[i] with { Length = list[i].Length + Overlap } : list[i]).Play(samples, Rate, id * 100 + i);
        if (loops)
            samples = Closed(samples);
        Wave.Level(samples, Loudest * Math.Min(1, list.Max(v => v.Volume)));
        return Wave.File(samples, Rate);
    }

    static float[] Closed(float[] samples)
    {
        var overlap = (int)(Overlap * Rate);
        var loop = samples[..^overlap];
        for (var i = 0; i < overlap; i++)
            loop[i] = float.Lerp(samples[loop.Length + i], loop[i], (float)i / overlap);
        return loop;
    }

    static int Sound(string cell) => Numbers.Whole(cell) is var id && AssetNames.SeNames.GetFileName(id) != "" ? id
        : throw new SourceFault($"the game has no sound {id}");

    static float Number(string cell, double least, double most) => (float)Numbers.Fraction(cell, least, most);
}
