/*
 * Turns a chord symbol into tones from 0 to 11 and spreads these over real pitches. Read takes the
 * bass from behind the slash, and Root cuts the note name from the kind, which Kinds must know.
 * TuneFile reads the symbols first and calls Voice later, when it lays patterns over the bars.
 */
namespace Fernway.ContentBuilder.Audio;

/// <summary>A chord by its symbol: "C", "F#m7", "G/B". Tones count in semitones from C.</summary>
public sealed record Chord(int Bass, int[] Tones)
{
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11], ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9], ["sus4"] = [0, 5, 7], ["sus2"] = [0, 2, 7], ["add9"] = [0, 2, 4, 7], ["dim"] = [0, 3, 6], ["aug"] = [0, 4, 8], ["5"] = [0, 7], ["7sus"] = [0, 5, 7, 10],
    };

    public static Chord Read(string symbol)
    {
        var halves = symbol.Split('/');
        var (root, kind) = Root(halves[0]);
        if (!Kinds.TryGetValue(kind, out var tones))
            throw new SourceFault($"\"{symbol}\" is no chord");
        // "F#m7" has root 6 and gives 6, 9, 1, 4; "G/B" gives 7, 11, 2 over bass 11.
        return new(halves.Length > 1 ? Root(halves[1]).Tone : root, [.. tones.Select(tone => (root + tone) % 12)]);
    }

    /// <summary>The n-th tone from a lowest pitch upwards, so that neighbouring chords lie close together.</summary>
    public int Voice(int n, int lowest)
    {
        // Adding 12 before the second remainder keeps it from going negative where the tone is
        // below lowest. G from 60 rises as 62, 67, 71, and n = 3 starts the next octave at 74.
        var rising = Tones.Select(tone => lowest + ((tone - lowest) % 12 + 12) % 12).Order().ToArray();
        return rising[n % rising.Length] + 12 * (n / rising.Length);
    }

    static (int Tone, string Kind) Root(string symbol)
    {
        if (symbol.Length == 0 || "CDEFGAB".IndexOf(symbol[0]) is var place && place < 0)
            throw new SourceFault($"\"{symbol}\" begins with no note");
        var tone = new[] { 0, 2, 4, 5, 7, 9, 11 }[place];
        // A flat adds 11 instead of taking 1 away, so that "Cb" wraps to 11.
        return symbol.Length > 1 && symbol[1] is ('#' or 'b')
            ? ((tone + (symbol[1] == '#' ? 1 : 11)) % 12, symbol[2..])
            : (tone, symbol[1..]);
    }
}
