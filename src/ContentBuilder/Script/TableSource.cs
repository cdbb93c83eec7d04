using System.Globalization;
using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>A row of a table's source. A cell without a value is that of the row "*".</summary>
public sealed class SourceRow(SourceList list, string file, int line, string[] cells)
{
    public string File => file;
    public int Line => line;
    public int Length => cells.Length;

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
    public string[] Header { get; set; } = [];
    public int? Keys { get; set; }

    /// <summary>The line that says how many; without one that of the header.</summary>
    public int KeysLine { get; set; }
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

    /// <summary>
    /// The list whose rows have this form. Null, and a single problem, when it is missing, or the lines above its rows are wrong: all else
    /// that could be said about it would only follow from that.
    /// </summary>
    public SourceList? Open(string list, RowForm form, Problems problems)
    {
        if (Find(list) is not { } rows)
            return Fail(1, list == "" ? "The table has no rows." : $"There is no list [{list}].");
        if (form.Keyed && rows.Keys == null)
            return Fail(rows.KeysLine, "A table with keys begins with a line \"rows\" and their number, at most 32767.");
        if (form.IdColumns is [var id, ..] && !rows.Columns.ContainsKey(id))
            return Fail(rows.HeaderLine, $"This line names the columns, and {id} is missing.");
        if (rows.Header.GroupBy(static column => column).FirstOrDefault(static same => same.Count() > 1) is { Key: var column })
            return Fail(rows.HeaderLine, $"There are two columns {column}.");
        foreach (var row in rows.Rows.Append(rows.Default).OfType<SourceRow>().Where(row => row.Length > rows.Header.Length))
            Fail(row.Line, $"The row has {row.Length} cells for {rows.Header.Length} columns.");
        return rows;

        SourceList? Fail(int line, string reason)
        {
            problems.Add(file, line, reason);
            return null;
        }
    }

    /// <param name="firstLine">The number of the first line, for lines out of the middle of a file.</param>
    public static TableSource Read(string file, IReadOnlyList<string> lines, Problems problems, int firstLine = 1)
    {
        var source = new TableSource(file);
        SourceList? list = null;
        (int? Count, int Line)? keys = null;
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
            else if (list is not { Columns.Count: > 0 } && text.StartsWith("row", StringComparison.Ordinal))
                keys = (short.TryParse(text.Replace("rows ", "").TrimEnd(), NumberStyles.None, CultureInfo.InvariantCulture, out var count) ? count : null, line);
            else
                source.ReadRow(ref list, keys, text.Split('\t'), line, Fail);

            void Fail(string reason) => problems.Add(file, line, reason);
        }
        return source;
    }

    void ReadRow(ref SourceList? list, (int? Count, int Line)? keys, string[] cells, int line, Action<string> fail)
    {
        if (list == null)
            _lists.Add(list = new SourceList(""));
        if (list.Columns.Count == 0)
        {
            (list.HeaderLine, list.Header, list.Keys, list.KeysLine) = (line, cells, keys?.Count, keys?.Line ?? line);
            for (var at = 0; at < cells.Length; at++)
                list.Columns.TryAdd(cells[at], at);
            return;
        }
        var row = new SourceRow(list, file, line, cells);
        if (cells[0] == "*" && list.Default != null)
            fail("There are two rows *.");
        else if (cells[0] == "*")
            list.Default = row;
        else
            list.Rows.Add(row);
    }
}
