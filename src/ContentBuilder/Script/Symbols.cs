using System.Globalization;

namespace Fernway.ContentBuilder.Script;

/// <summary>The names that sources may write for numbers: flags of the story, and everything else that has a name.</summary>
public sealed class Symbols
{
    readonly Dictionary<string, int> _numbers = new(StringComparer.Ordinal);

    public static Symbols Read(string content, Problems problems)
    {
        var symbols = new Symbols();
        foreach (var file in new[] { "names.tsv", "flags.tsv" })
        {
            var path = Path.Combine(content, file);
            if (TableSource.Read(path, File.ReadAllLines(path), problems).Find("") is { } list)
                foreach (var row in list.Rows)
                    symbols.Add(row, problems);
        }
        return symbols;
    }

    void Add(SourceRow row, Problems problems)
    {
        if (!int.TryParse(row["number"], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
            problems.Add(row.File, row.Line, $"\"{row["number"]}\" is not a number.");
        else if (!_numbers.TryAdd(row["name"] ?? "", number))
            problems.Add(row.File, row.Line, $"{row["name"]} has a number already.");
    }

    /// <summary>A number, a name, or the negative of a name: that asks for a flag that is clear.</summary>
    public int Number(string word)
    {
        if (int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
            return number;
        var negative = word.StartsWith('-');
        return _numbers.TryGetValue(negative ? word[1..] : word, out number)
            ? negative ? -number : number
            : throw new SourceFault($"\"{word}\" is neither a number nor a known name.");
    }

    /// <summary>A fraction as hundredths.</summary>
    public int Hundredths(string word) => decimal.TryParse(word, NumberStyles.Number, CultureInfo.InvariantCulture, out var fraction)
        ? (int)Math.Round(fraction * 100)
        : 100 * Number(word);
}
