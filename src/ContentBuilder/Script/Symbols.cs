using System.Globalization;
using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>
/// The names that sources may write for numbers: flags of the story, and everything else that has a name. The headings of names.tsv say
/// of which kind the names below them are, as in "# element" or "# element: what fighters are made of".
/// </summary>
public sealed class Symbols
{
    const string Flag = "flag";

    readonly Dictionary<string, (string Kind, int Number)> _named = new(StringComparer.Ordinal);
    readonly List<(string Kind, SourceRow Row)> _rows = [];
    readonly HashSet<(string Kind, int Number)> _numbers = [];
    readonly List<(string Kind, string File, int Line)> _headings = [];

    /// <summary>False when a file could not be read.</summary>
    public bool IsWhole { get; private set; } = true;

    /// <summary>The kinds that have names, with their places.</summary>
    public IReadOnlyList<(string Kind, string File, int Line)> Headings => _headings;

    /// <summary>The rows that give names.</summary>
    public IReadOnlyList<(string Kind, SourceRow Row)> Rows => _rows;

    public static Symbols Read(string content, Problems problems)
    {
        var symbols = new Symbols();
        foreach (var file in new[] { "names.tsv", "flags.tsv" })
        {
            var path = Path.Combine(content, file);
            var lines = new SourceFile(path, problems).Lines();
            var headings = file == "names.tsv" ? symbols.ReadHeadings(path, lines) : [(Flag, path, 0)];
            var names = TableSource.Read(path, lines, problems).Open("", new RowForm(Id: "name"), problems);
            symbols.IsWhole &= names != null;
            foreach (var row in names?.Rows ?? [])
                symbols.Add(row, headings.FindLast(heading => heading.Line < row.Line).Kind, problems);
        }
        return symbols;
    }

    List<(string Kind, string File, int Line)> ReadHeadings(string file, string[] lines)
    {
        _headings.AddRange(lines.Index().Where(static line => line.Item.StartsWith('#'))
            .Select(line => (line.Item[1..].Split(':')[0].Trim(), file, line.Index + 1)));
        return _headings;
    }

    void Add(SourceRow row, string? kind, Problems problems)
    {
        if (!int.TryParse(row["number"], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
            problems.Add(row.File, row.Line, $"\"{row["number"]}\" is not a number.");
        else if (kind == null)
            problems.Add(row.File, row.Line, "A heading above the name says what it names, as \"# element\".");
        else if (!_named.TryAdd(row["name"] ?? "", (kind, number)))
            problems.Add(row.File, row.Line, $"{row["name"]} has a number already.");
        else if (!_numbers.Add((kind, number)))
            problems.Add(row.File, row.Line, $"There is another {kind} {number}: {_named.First(named => named.Value == (kind, number)).Key}.");
        else
            _rows.Add((kind, row));
    }

    /// <summary>A number, a name, or the negative of a name: that asks for a flag that is clear.</summary>
    public int Number(string word) => Find(word) ?? throw Unknown(word);

    /// <summary>The same, but a name has to be one of this kind.</summary>
    public int Number(string word, Kind kind)
    {
        var (named, number) = Meaning(word) ?? throw Unknown(word);
        return named == null || named == kind.Names || kind.Name == "anything" ? number
            : throw new SourceFault($"{word} is no {(kind.Range != null && kind.Names != Flag ? "number" : kind.Names)} but of the kind \"{named}\".");
    }

    /// <summary>Null for a word that stands for no number.</summary>
    public int? Find(string? word) => word == null ? null : Meaning(word)?.Number;

    (string? Kind, int Number)? Meaning(string word)
    {
        if (int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
            return (null, number);
        var negative = word.StartsWith('-');
        return _named.TryGetValue(negative ? word[1..] : word, out var named) ? (named.Kind, negative ? -named.Number : named.Number) : null;
    }

    static SourceFault Unknown(string word) => new(word is "" or "*" ? "It is missing."
        : IsFraction(word, out var fraction) && fraction % 1 != 0 ? $"{word} is no whole number."
        : $"\"{word}\" is neither a number nor a known name.");

    /// <summary>A fraction as hundredths, which lie in a short.</summary>
    public int Hundredths(string word)
    {
        var fraction = IsFraction(word, out var known) ? known : Number(word);
        return Math.Abs(fraction) < 327.675m ? (int)Math.Round(fraction * 100) : throw new SourceFault($"{word} is not from -327.67 to 327.67.");
    }

    static bool IsFraction(string word, out decimal fraction) =>
        decimal.TryParse(word, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out fraction);
}
