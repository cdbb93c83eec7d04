/*
 * Turns the lines of a written tune into notes timed in seconds, all within the constructor.
 * Reading only collects: lines before the first section set what holds for the whole tune, later
 * ones fill the section opened last, with positions counted in beats. Arrange then walks through
 * the form, turns beats into seconds and adds melodies and accompaniment to Notes. It must come
 * last, because tempo, swing, transposition and the sections themselves may stand anywhere in the
 * text. If any problem is known by then, Notes stays empty and Length 0.
 */
using System.Globalization;

namespace Fernway.ContentBuilder.Audio;

/// <summary>
/// Reads written music (.tune) into notes. The head gives tempo, beats of a bar, the order of the sections and what accompanies
/// them; each section gives its chords and its melodies, bar by bar. content/music/README.md explains the letters.
/// </summary>
public sealed class TuneFile
{
    /// <summary>
    /// At and Length are in seconds. Pitch counts semitones, with 69 sounding at 440 Hz; drums
    /// ignore it, and Length too.
    /// </summary>
    public readonly record struct Note(string Instrument, double At, double Length, int Pitch, float Volume);

    /// <summary>
    /// The steps share one bar evenly, however many there are.
    /// </summary>
    sealed record Pattern(string Instrument, int Octave, float Volume, string[] Steps);
    /// <summary>
    /// Times and lengths are in beats from the start of the section, so one melody serves each
    /// repeat in the form.
    /// </summary>
    sealed record Melody(string Instrument, List<(double At, double Length, int Pitch, float Volume)> Notes)
    {
        /// <summary>
        /// Where the next note begins, in beats; rests move it on too.
        /// </summary>
        public double End;
        public double LastLength = 1;
    }

    sealed class Section
    {
        /// <summary>
        /// 0 means that the section has no tempo of its own and follows the tune's.
        /// </summary>
        public double Tempo;
        public readonly List<Chord[]> Bars = [];
        public readonly List<Pattern> Patterns = [];
        public readonly Dictionary<string, Melody> Melodies = [];
    }

    readonly Dictionary<string, Section> _sections = [];
    readonly List<Pattern> _patterns = [];
    Section? _section;
    string[] _form = [];
    /// <summary>
    /// _speed multiplies the sections' own tempos as well as _tempo.
    /// </summary>
    double _tempo = 100, _beats = 4, _speed = 1, _swing;
    int _transpose;

    /// <summary>Jingles end, everything else goes round.</summary>
    public bool Loops { get; private set; } = true;
    public float Room { get; private set; } = 0.5f;
    /// <summary>
    /// Ordered by section, melodies before accompaniment, and not by time; playing adds each note
    /// into the track, so the order need not be by time.
    /// </summary>
    public List<Note> Notes { get; } = [];
    /// <summary>In seconds.</summary>
    public double Length { get; private set; }

    public TuneFile(string file, Problems problems)
    {
        Read(new SourceFile(file, problems));
        // Arrange looks the sections up without a check, so a missing name has to be reported
        // before it runs.
        foreach (var missing in _form.Where(name => !_sections.ContainsKey(name)).Distinct())
            problems.Add(file, 1, $"there is no section {missing}");
        if (problems.Any)
            return;
        Arrange();
        if (Length == 0)
            problems.Add(file, 1, "a tune needs \"form\" and the names of its sections, and one of these needs chords");
    }

    /// <summary>
    /// "like" reads the other file at this very place into the same fields. Lines below it can
    /// therefore override its settings, and a section it leaves open stays open here.
    /// </summary>
    void Read(SourceFile source) => source.Read((line, _) =>
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words is ["like", var other])
            Read(source.Like(other));
        else if (words.Length > 0 && words[0][0] != '#')
            Read(words);
    });

    void Read(string[] words)
    {
        switch (words)
        {
            case ["tempo", var tempo]:
                var perMinute = Numbers.Fraction(tempo, 20, 400);
                // The same word sets the tune's tempo before the first section and only that
                // section's afterwards.
                if (_section is null)
                    _tempo = perMinute;
                else
                    _section.Tempo = perMinute;
                break;
            case ["speed", var speed]: _speed = Numbers.Fraction(speed, 0.25, 4); break;
            case ["beats", var beats]: _beats = Numbers.Fraction(beats, 1, 16); break;
            case ["swing", var swing]: _swing = Numbers.Fraction(swing, 0, 0.5); break;
            case ["room", var room]: Room = (float)Numbers.Fraction(room, 0, 4); break;
            case ["transpose", var steps]: _transpose = Numbers.Whole(steps, -24, 24); break;
            case ["once"]: Loops = false; break;
            case ["form", .. var form]: _form = form; break;
            // A name used again starts an empty section in place of the earlier one.
            case ["section", var name]: _sections[name] = _section = new(); break;
            // Before the first section a pattern is for all sections that bring none of their own.
            case ["play", var player, var octave, var volume, ":", .. var steps]:
                (_section?.Patterns ?? _patterns).Add(new(Known(player), Octave(octave), Volume(volume), [.. steps.Select(Step)]));
                break;
            case ["chords", .. var chords] when _section is not null:
                // "C G | Am" makes two bars, the first shared by two chords. Further lines add
                // more bars; an empty one, as after a closing "|", is a fault.
                foreach (var bar in string.Join(' ', chords).Split('|'))
                    _section.Bars.Add(bar.Split(' ', StringSplitOptions.RemoveEmptyEntries) is { Length: > 0 } symbols
                        ? [.. symbols.Select(Chord.Read)]
                        : throw new SourceFault("each bar needs a chord"));
                break;
            case [var player, var octave, var volume, ":", .. var notes] when _section is not null:
                ReadMelody(Known(player), Octave(octave), Volume(volume), string.Join(' ', notes).Split('|'));
                break;
            default:
                throw new SourceFault($"\"{words[0]}\" is not understood here");
        }
    }

    void ReadMelody(string instrument, int octave, float volume, string[] bars)
    {
        // A second line of the same player goes on where the first one ended.
        var key = $"{instrument} {octave} {volume}";
        if (!_section!.Melodies.TryGetValue(key, out var melody))
            _section.Melodies[key] = melody = new(instrument, []);
        foreach (var bar in bars)
        {
            // Each bar is measured from its own start, so a fault names the bar that is wrong and
            // not a later one.
            var start = melody.End;
            foreach (var word in bar.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                var (pitches, length) = ReadNote(word, octave, melody.LastLength);
                melody.LastLength = length;
                foreach (var pitch in pitches)
                    melody.Notes.Add((melody.End, length, pitch, volume));
                melody.End += length;
            }
            // The tolerance takes up rounding: three notes of length 12 are thirds of a beat and
            // may not add up to exactly 1.
            if (Math.Abs(melody.End - start - _beats) > 0.001)
                throw new SourceFault(string.Create(CultureInfo.InvariantCulture, $"bar \"{bar.Trim()}\" has {melody.End - start:0.##} beats, not {_beats}"));
        }
    }

    /// <summary>"c'8." is a dotted eighth an octave up, "c+e+g2" a chord, "r4" a rest; without a length the last one holds.</summary>
    static (List<int> Pitches, double Length) ReadNote(string word, int octave, double last)
    {
        // The first digit parts pitch from length. "c'8." in octave 4 gives pitch 72 and 0.75
        // beats; "4_8" ties 1 and 0.5 to 1.5 beats.
        var end = word.IndexOfAny("0123456789".ToCharArray());
        var name = end < 0 ? word : word[..end];
        var length = end < 0 ? last : word[end..].Split('_').Sum(Length);
        var pitches = new List<int>();
        foreach (var note in name.Split('+'))
        {
            // A rest adds no pitch, but its length still counts.
            if (note == "r")
                continue;
            var place = note.Length == 0 ? -1 : "cdefgab".IndexOf(note[0]);
            if (place < 0)
                throw new SourceFault($"\"{word}\" is no note");
            var pitch = 12 * (octave + 1) + new[] { 0, 2, 4, 5, 7, 9, 11 }[place];
            // Only the first letter names the note, so "bb" is B flat: 11 - 1.
            foreach (var sign in note.AsSpan(1))
                pitch += sign switch { '#' => 1, 'b' => -1, '\'' => 12, ',' => -12, _ => throw new SourceFault($"\"{word}\" is no note") };
            pitches.Add(pitch is >= 0 and < 128 ? pitch : throw new SourceFault($"\"{word}\" is too high or too low to be heard"));
        }
        return (pitches, length);

        // 4 is a quarter note, one beat. One dot makes it half as long again, two or more 1.75
        // times as long.
        double Length(string part) => part.TrimEnd('.') is var number && int.TryParse(number, out var share) && share > 0
            ? 4.0 / share * (part.Length - number.Length) switch { 0 => 1, 1 => 1.5, _ => 1.75 }
            : throw new SourceFault($"\"{word}\" has no length that music knows");
    }

    void Arrange()
    {
        double start = 0;
        foreach (var section in _form.Select(name => _sections[name]))
        {
            // Seconds for one beat: tempo 120 at speed 1.5 gives 60 / 180, a third of a second.
            var beat = 60 / ((section.Tempo > 0 ? section.Tempo : _tempo) * _speed);
            // Reads start when called, so start may move on only after the section's notes are all
            // added.
            double Time(double beats) => start + (beats + Late(beats)) * beat;
            foreach (var (instrument, notes) in section.Melodies.Values)
                foreach (var (at, length, pitch, volume) in notes)
                    Add(instrument, Time(at), length * beat, pitch, volume * Accent(at));
            // The chords decide how long a section lasts; without them it takes no time. Its own
            // patterns replace the shared ones entirely.
            for (var bar = 0; bar < section.Bars.Count; bar++)
                foreach (var pattern in section.Patterns.Count > 0 ? section.Patterns : _patterns)
                    Accompany(pattern, section.Bars[bar], bar * _beats, beat, Time);
            start += section.Bars.Count * _beats * beat;
        }
        Length = start;
    }

    /// <summary>
    /// Lays one pattern over one bar; bar is where that bar begins, in beats from the section's
    /// start.
    /// </summary>
    void Accompany(Pattern pattern, Chord[] chords, double bar, double beat, Func<double, double> time)
    {
        var count = pattern.Steps.Length;
        var step = _beats / count;
        // A pattern that opens with "." has nothing to hold yet and stays silent.
        var letters = "-";
        for (var i = 0; i < count; i++)
        {
            // A held note is struck again where the chord changes.
            var changes = i > 0 && ChordAt(i) != ChordAt(i - 1);
            if (pattern.Steps[i] != ".")
                letters = pattern.Steps[i];
            else if (!changes)
                continue;
            // The rest is remembered in letters, so a chord change during it strikes nothing.
            if (letters == "-")
                continue;
            // Holds up to the next sign or chord change. "x . . ." over "C G" in four beats
            // strikes C for two beats and then G for two.
            var held = 1;
            while (i + held < count && pattern.Steps[i + held] == "." && ChordAt(i + held) == ChordAt(i))
                held++;
            var chord = ChordAt(i);
            var lowest = 12 * (pattern.Octave + 1);
            // Drums come first because any sign strikes them once, without a pitch. Numbers count
            // the chord's tones from 1 at the lowest: "4" on C in octave 3 is 60.
            foreach (var pitch in letters switch
            {
                _ when Drum.All.ContainsKey(pattern.Instrument) => [0],
                "x" => chord.Tones.Select((_, n) => chord.Voice(n, lowest)),
                "b" => [lowest + chord.Bass],
                "B" => [lowest + 12 + chord.Bass],
                _ => [chord.Voice(int.Parse(letters) - 1, lowest)],
            })
                Add(pattern.Instrument, time(bar + i * step), held * step * beat, pitch, pattern.Volume * Accent(i * step));
        }

        // Shares the steps among the chords by whole division: 8 steps over 3 chords take 3, 3 and
        // 2.
        Chord ChordAt(int i) => chords[i * chords.Length / count];
    }

    void Add(string instrument, double at, double length, int pitch, float volume) =>
        Notes.Add(new(instrument, at, length, pitch + _transpose, volume));

    /// <summary>The first beat of a bar carries, what lies between the beats is light.</summary>
    float Accent(double at) => at % _beats < 0.01 ? 1.1f : at % 1 < 0.01 ? 1 : 0.88f;

    /// <summary>
    /// Only notes halfway between two beats are delayed, by _swing of a beat: with 0.2, one at 1.5
    /// starts at 1.7. Their length stays.
    /// </summary>
    double Late(double at) => Math.Abs(at % 1 - 0.5) < 0.01 ? _swing : 0;

    /// <summary>
    /// Checking here lets MusicStep look up the player of each note without a check.
    /// </summary>
    static string Known(string instrument) =>
        Instrument.All.ContainsKey(instrument) || Drum.All.ContainsKey(instrument) ? instrument : throw new SourceFault($"nobody plays \"{instrument}\"");

    static int Octave(string word) => Numbers.Whole(word, 0, 8);
    static float Volume(string word) => (float)Numbers.Fraction(word, 0, 1);

    /// <summary>
    /// Accompany parses whatever is no letter as a number, so nothing else may pass.
    /// </summary>
    static string Step(string word) => word is "x" or "b" or "B" or "." or "-" || int.TryParse(word, out var tone) && tone is > 0 and < 20 ? word
        : throw new SourceFault($"\"{word}\" is no step of a pattern");
}
