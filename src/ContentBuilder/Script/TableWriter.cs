/*
 * Compiles a table's source into the event code that stands for it. For each list, Rows sets _row
 * to one source row after another and lets the visitor call the field overrides, which find their
 * cell under _group plus the field's name and append its value to code. Values go out in the order
 * of these calls, so that order is the layout of the result. A SourceFault in a cell passes
 * through Named, which puts the field's name before it, and ends in Try. Without a world, words
 * only become numbers, without the world's checks.
 */
using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>Writes a table from its source. What is wrong with a cell is noted, and the rest goes on.</summary>
sealed class TableWriter(TableSource source, Symbols symbols, World? world, TextPool texts, Code code, Problems problems)
    : TableStream
{
    /// <summary>
    /// Columns that a field has asked for. KEY and NOTE stand here from the start, because no field
    /// override asks for them and they would be reported as unknown.
    /// </summary>
    readonly HashSet<string> _used = ["KEY", "NOTE"];
    /// <summary>What rows took over from the row "*". A single one has forgotten a cell; otherwise "*" is wrong.</summary>
    readonly Dictionary<string, List<SourceRow>> _inherited = [];
    SourceRow? _row;
    string _group = "";

    public override void Rows(RowForm form, Action<int> create, Action<int> row, string list = "")
    {
        if (source.Open(list, form, problems) is not { } rows)
            return;
        var lines = form.Keyed ? ByKey(rows, form.FirstKey) : [.. rows.Rows];
        if (!form.Single)
            code.Short(lines.Length);
        create(lines.Length);
        for (var r = 0; r < lines.Length; r++)
        {
            _row = lines[r];
            if (form.Keyed)
                code.Short(form.FirstKey + r);
            if (form.Marked)
                code.Short(0);
            row(r);
            // The rules may ask for cells of other rows by their number; outside the table there
            // is no row, and the cell is null.
            if (IsChecked && world != null && new RowRules(r, (row, column) => Cell(lines.ElementAtOrDefault(row), column)).Fault(form.Kind) is { } fault)
                problems.Add(source.File, _row!.Line, fault);
        }
        foreach (var (fault, takers) in _inherited)
            problems.Add(source.File, takers.Count == 1 ? takers[0].Line : rows.Default!.Line, fault);
        _inherited.Clear();
        if (form.End is { } end)
            code.Short(end);
        // Without rows no field has been visited, and good columns would look unknown.
        if (lines.Length > 0)
            foreach (var column in rows.Columns.Keys.Where(column => !_used.Contains(column)))
                problems.Add(source.File, rows.HeaderLine, $"The table has no field {column}.");
        _used.IntersectWith(["KEY", "NOTE"]);
    }

    /// <summary>All keys there are; those without a row of their own are copies of the row "*".</summary>
    SourceRow?[] ByKey(SourceList list, int firstKey)
    {
        var rows = new SourceRow?[list.Keys!.Value];
        foreach (var row in list.Rows)
            Try(row, () =>
            {
                var at = -firstKey;
                Named("KEY", () => at += symbols.Number(row["KEY"] ?? ""));
                // With firstKey 1, key 3 goes to place 2. A key below firstKey makes this
                // negative, which as uint is larger than any length, so one comparison covers both
                // ends.
                if ((uint)at >= rows.Length)
                    throw new SourceFault($"Keys go from {firstKey} to {firstKey + rows.Length - 1}.");
                if (rows[at] != null)
                    throw new SourceFault($"There are two rows {row["KEY"]}.");
                rows[at] = row;
            });
        // Without a row "*" a gap stays null; its numbers are then written as 0 and its texts as
        // empty.
        for (var i = 0; i < rows.Length; i++)
            rows[i] ??= list.Default;
        return rows;
    }

    public override void Group(string name = "", int index = 0) => _group = name == "" ? "" : $"{name}{index + 1}.";

    public override void Unused() => code.Short(-1);

    public override void Short(ref int cell, string kind, FieldName name) => Write(name, word => code.Short(Value(word, kind)));
    public override void Int(ref int cell, string kind, FieldName name) => Write(name, word => code.Int(Value(word, kind)));

    public override void Hundredths(ref float cell, string kind, FieldName name) =>
        Write(name, word => code.Short(IsChecked && world != null ? world.Hundredths(word, kind) : symbols.Hundredths(word)));

    public override void Bool(ref bool cell, FieldName name) => Write(name, word => code.Byte(word switch
    {
        "0" => 0,
        "1" => 1,
        _ => throw new SourceFault($"\"{word}\" is neither 1 (yes) nor 0 (no)."),
    }));

    public override void Text(ref string cell, string kind, FieldName name)
    {
        var field = _group + FieldNames.Of(name);
        _used.UnionWith([field, field + ".jp", field + ".en"]);
        // All three columns count: a fault is laid on the row "*" only if this row fills none of
        // them.
        TryCell([field, field + ".jp", field + ".en"], () =>
        {
            // The column without an ending fills in for whichever of .jp and .en is empty.
            var both = _row?[field];
            var (japanese, english) = (_row?[field + ".jp"] ?? both ?? "", _row?[field + ".en"] ?? both ?? "");
            if (IsChecked)
                Named(field, () =>
                {
                    if (kind == "words")
                        Translation.Check(japanese, both == null ? english : null);
                    world?.Check(japanese, kind, Said);
                });
            code.UShort(texts.Number(japanese, english));
        });
    }

    /// <summary>Entries like 13 or 13?FLAG.</summary>
    public override void List(ref Flagged[] cell, string kind, FieldName name)
    {
        // A list that nobody fills is no fault: its column counts as used, and only the end mark
        // is written.
        if (_row?[FieldNames.Of(name)] == null)
            _used.Add(FieldNames.Of(name));
        else
            Write(name, words =>
            {
                foreach (var entry in words.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                {
                    var parts = entry.Split('?');
                    code.Short(Value(parts[0], kind));
                    code.Short(parts.Length > 1 ? Value(parts[1], "condition") : 0);
                }
            });
        // Stands outside Write, so that the list is ended even when an entry is refused.
        code.Short(TableReader.ListEnd);
    }

    /// <summary>Copies of the row "*" stand for what is not used.</summary>
    bool IsChecked => _row is { IsDefault: false };

    int Value(string word, Kind kind) => IsChecked && world != null ? world.Number(word, kind, Said) : symbols.Number(word);

    /// <summary>What the row says in a column, of the same group if that has it.</summary>
    string Said(string column) => Cell(_row, _group + column) ?? Cell(_row, column) ?? "0";

    string? Cell(SourceRow? row, string column) => symbols.Find(row?[column])?.ToString() ?? row?[column];

    void Write(FieldName name, Action<string> write)
    {
        var field = _group + FieldNames.Of(name);
        _used.Add(field);
        TryCell([field], () => Named(field, () => write(_row?[field] ?? "0")));
    }

    void TryCell(string[] columns, Action write) => Try(_row, () =>
    {
        // Equal messages are collected under one key, so a wrong cell of "*" that fifty rows take
        // over gives one problem instead of fifty. A fault in a cell of the row's own doesn't pass
        // the filter and goes on to Try.
        try
        {
            write();
        }
        catch (SourceFault fault) when (_row?.TakesOver(columns) == true)
        {
            if (!_inherited.TryGetValue(fault.Message, out var takers))
                _inherited.Add(fault.Message, takers = []);
            takers.Add(_row);
        }
    });

    static void Named(string field, Action write)
    {
        try
        {
            write();
        }
        catch (SourceFault fault)
        {
            throw new SourceFault($"{field}: {fault.Message}");
        }
    }

    void Try(SourceRow? row, Action write) => problems.Try(source.File, row?.Line ?? 1, write);
}
