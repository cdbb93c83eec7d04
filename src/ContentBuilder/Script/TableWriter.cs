using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>Writes a table from its source. What is wrong with a cell is noted, and the rest goes on.</summary>
sealed class TableWriter(string table, TableSource source, Symbols symbols, World? world, TextPool texts, Code code, Problems problems)
    : TableStream
{
    readonly HashSet<string> _used = ["KEY", "NOTE"];
    SourceRow? _row;
    string _list = "", _group = "";

    public override void Rows(RowForm form, Action<int> create, Action<int> row, string list = "")
    {
        if (source.Find(list) is not { } rows)
        {
            problems.Add(source.File, 1, list == "" ? "The table has no rows." : $"There is no list [{list}].");
            return;
        }
        _list = list;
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
        }
        if (form.End is { } end)
            code.Short(end);
        if (lines.Length > 0)
            foreach (var column in rows.Columns.Keys.Where(column => !_used.Contains(column)))
                problems.Add(source.File, rows.HeaderLine, $"The table has no field {column}.");
        _used.IntersectWith(["KEY", "NOTE"]);
    }

    /// <summary>All keys there are; those without a row of their own are copies of the row "*".</summary>
    SourceRow?[] ByKey(SourceList list, int firstKey)
    {
        if (list.Keys is not { } count)
        {
            problems.Add(source.File, list.HeaderLine, "A table with keys begins with a line \"rows\" and their number.");
            return [];
        }
        var rows = new SourceRow?[count];
        foreach (var row in list.Rows)
            Try(row, () =>
            {
                var at = symbols.Number(row["KEY"] ?? "") - firstKey;
                if ((uint)at >= count)
                    throw new SourceFault($"Keys go from {firstKey} to {firstKey + count - 1}.");
                if (rows[at] != null)
                    throw new SourceFault($"There are two rows {row["KEY"]}.");
                rows[at] = row;
            });
        for (var i = 0; i < count; i++)
            rows[i] ??= list.Default;
        return rows;
    }

    public override void Group(string name = "", int index = 0) => _group = name == "" ? "" : $"{name}{index + 1}.";

    public override void Unused() => code.Short(-1);

    public override void Short(ref int cell, FieldName name) => Number(name, code.Short);
    public override void Int(ref int cell, FieldName name) => Number(name, code.Int);
    public override void Hundredths(ref float cell, FieldName name) => Write(name, word => code.Short(symbols.Hundredths(word)));

    public override void Bool(ref bool cell, FieldName name) => Write(name, word => code.Byte(word switch
    {
        "0" => 0,
        "1" => 1,
        _ => throw new SourceFault($"\"{word}\" is neither 1 (yes) nor 0 (no)."),
    }));

    public override void Text(ref string cell, FieldName name)
    {
        var field = _group + FieldNames.Of(name);
        _used.UnionWith([field, field + ".jp", field + ".en"]);
        Try(_row, () =>
        {
            var both = _row?[field] ?? "";
            var (japanese, english) = (_row?[field + ".jp"] ?? both, _row?[field + ".en"] ?? both);
            if (japanese == "" != (english == ""))
                throw new SourceFault($"{field} stands there in one language only.");
            world?.CheckText(table, FieldNames.Of(name), japanese);
            code.UShort(texts.Number(japanese, english));
        });
    }

    /// <summary>Entries like 13 or 13?FLAG.</summary>
    public override void List(ref Flagged[] cell, FieldName name)
    {
        var field = FieldNames.Of(name);
        _used.Add(field);
        Try(_row, () =>
        {
            foreach (var entry in (_row?[field] ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                var parts = entry.Split('?');
                var id = symbols.Number(parts[0]);
                world?.CheckCell(table, _list, field, _row!, id);
                var flag = parts.Length > 1 ? symbols.Number(parts[1]) : 0;
                World.CheckFlag(flag);
                code.Short(id);
                code.Short(flag);
            }
        });
        code.Short(TableReader.ListEnd);
    }

    void Number(FieldName name, Action<int> write) => Write(name, word =>
    {
        var number = symbols.Number(word);
        var field = _group + FieldNames.Of(name);
        // Only what a row says itself: defaults stand for what is not used.
        if (_row is { IsDefault: false } row && row.Own(field) != null)
            world?.CheckCell(table, _list, field, row, number);
        write(number);
    });

    void Write(FieldName name, Action<string> write)
    {
        var field = _group + FieldNames.Of(name);
        _used.Add(field);
        Try(_row, () =>
        {
            try
            {
                write(_row?[field] ?? "0");
            }
            catch (SourceFault fault)
            {
                throw new SourceFault($"{field}: {fault.Message}");
            }
        });
    }

    void Try(SourceRow? row, Action write)
    {
        try
        {
            write();
        }
        catch (SourceFault fault)
        {
            problems.Add(source.File, row?.Line ?? 1, fault.Message);
        }
    }
}
