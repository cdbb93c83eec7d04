using System.Globalization;

namespace Fernway.ContentBuilder.Script;

/// <summary>A row of a table's source. A cell without a value is that of the row "*".</summary>
public sealed class SourceRow(SourceList list, string file, int line, string[] cells)
{
    public string File => file;
    public int Line => line;

    /// <summary>The row "*".</summary>
    public bool IsDefault => list.Default == this;

    /// <summary>Null for a column that the table leaves out, and for a cell that nobody has filled.</summary>
    public string? this[string column] => Own(column) ?? (list.Default != this ? list.Default?[column] : null);

    /// <summary>Whether its cells in these columns are those of the row "*".</summary>
    public bool TakesOver(params string[] columns) => !IsDefault && list.Default != null && columns.All(column => Own(column) == null)
        && columns.Any(column => list.Default.Own(column) != null);

    /// <summary>What this very row says.</summary>
    public string? Own(string column) =>
        list.Columns.TryGetValue(column, out var at) && at < cells.Length && cells[at] != "" ? cells[at].Replace("\\n", "\n") : null;
}

/// <summary>One list of a table: its columns, its rows, and how many keys it has.</summary>
public sealed class SourceList(string name)
{
    public string Name => name;
    public int HeaderLine { get; set; }
    public int? Keys { get; set; }
    public Dictionary<string, int> Columns { get; } = new(StringComparer.Ordinal);
    public List<SourceRow> Rows { get; } = [];
    public SourceRow? Default { get; set; }
}

/// <summary>The source of a table: tab-separated lines, in one list or several.</summary>
public sealed class TableSource(string file)
{
    readonly List<SourceList> _lists = [];

    public string File => file;

    public SourceList? Find(string list) => _lists.Find(known => known.Name == list);

    /// <param name="firstLine">The number of the first line, for lines out of the middle of a file.</param>
    public static TableSource Read(string file, IReadOnlyList<string> lines, Problems problems, int firstLine = 1)
    {
        var source = new TableSource(file);
        SourceList? list = null;
        int? keys = null;
        for (var i = 0; i < lines.Count; i++)
        {
            var (text, line) = (lines[i], firstLine + i);
            if (text.Trim() == "" || text.StartsWith('#'))
                continue;
            if (text.StartsWith('[') && text.TrimEnd().EndsWith(']'))
            {
                list = new SourceList(text.Trim()[1..^1]);
                if (source.Find(list.Name) != null)
                    Fail($"There is a list {text.Trim()} already.");
                source._lists.Add(list);
            }
            else if (text.StartsWith("rows ", StringComparison.Ordinal))
                keys = short.TryParse(text[5..], NumberStyles.None, CultureInfo.InvariantCulture, out var count)
                    ? count
                    : Fail($"After \"rows\" stands their number, at most {short.MaxValue}.");
            else
                source.ReadRow(ref list, keys, text.Split('\t'), line, Fail);

            int? Fail(string reason)
            {
                problems.Add(file, line, reason);
                return null;
            }
        }
        return source;
    }

    void ReadRow(ref SourceList? list, int? keys, string[] cells, int line, Func<string, int?> fail)
    {
        if (list == null)
            _lists.Add(list = new SourceList(""));
        if (list.Columns.Count == 0)
        {
            (list.HeaderLine, list.Keys) = (line, keys);
            for (var at = 0; at < cells.Length; at++)
                if (!list.Columns.TryAdd(cells[at], at))
                    fail($"There are two columns {cells[at]}.");
            return;
        }
        if (cells.Length > list.Columns.Count)
            fail($"The row has {cells.Length} cells for {list.Columns.Count} columns.");
        var row = new SourceRow(list, file, line, cells);
        if (cells[0] == "*" && list.Default != null)
            fail("There are two rows *.");
        else if (cells[0] == "*")
            list.Default = row;
        else
            list.Rows.Add(row);
    }
}
