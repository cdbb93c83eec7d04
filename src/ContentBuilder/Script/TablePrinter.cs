/*
 * Turns a table read from an event slot back into tab-separated source text. Rows lets the base
 * reader walk the table, while the field overrides read the values and hand them to Note, which
 * collects column names and cells. After each row its cells go out as one line, below the column
 * names if it is the first. Cells match columns by position alone, so the rows of a list must note
 * the same fields in the same order.
 */
using System.Globalization;
using System.Text;
using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>Writes down what it reads: a table as its source, with every cell filled.</summary>
sealed class TablePrinter(EventSlot slot, (string Japanese, string English)[] texts, StringBuilder source) : TableReader(slot)
{
    readonly EventSlot _slot = slot;
    readonly List<string> _columns = [];
    readonly List<string> _cells = [];
    string _group = "";

    public override void Rows(RowForm form, Action<int> create, Action<int> row, string list = "")
    {
        if (list != "")
            source.Append($"[{list}]\n");
        base.Rows(form, rows =>
        {
            create(rows);
            if (form.Keyed)
                source.Append($"rows {rows}\n");
        }, r =>
        {
            // Asked before KEY is noted, since the header can only be written once the first row
            // has named its columns.
            var first = _columns.Count == 0;
            if (form.Keyed)
                Note("KEY", $"{form.FirstKey + r}");
            row(r);
            if (first)
                source.AppendJoin('\t', _columns).Append('\n');
            source.AppendJoin('\t', _cells).Append('\n');
            _cells.Clear();
        }, list);
        _columns.Clear();
    }

    public override void Group(string name = "", int index = 0) => _group = name == "" ? "" : $"{name}{index + 1}.";

    public override void Short(ref int cell, string kind, FieldName name) => Note(name, cell = _slot.ReadShort());
    public override void Int(ref int cell, string kind, FieldName name) => Note(name, cell = _slot.ReadInt());
    public override void Bool(ref bool cell, FieldName name) => Note(name, (cell = _slot.GetReadEvent_Bool()) ? 1 : 0);
    /// <summary>
    /// Dividing as decimal keeps the fraction exact: 125 is written as 1.25.
    /// </summary>
    public override void Hundredths(ref float cell, string kind, FieldName name) => Note(name, _slot.ReadShort() / 100m);

    public override void Text(ref string cell, string kind, FieldName name)
    {
        // Texts are numbered from 1, so number 1 is entry 0.
        var (japanese, english) = texts[_slot.ReadUShort() - 1];
        Note(Field(name) + ".jp", japanese.Replace("\n", "\\n"));
        Note(Field(name) + ".en", english.Replace("\n", "\\n"));
    }

    public override void List(ref Flagged[] cell, string kind, FieldName name)
    {
        base.List(ref cell, kind, name);
        // An entry 13 with flag 5 becomes 13?5, with flag 0 only 13.
        Note(Field(name), string.Join(' ', cell.Select(static entry => entry.Flag == 0 ? $"{entry.Id}" : $"{entry.Id}?{entry.Flag}")));
    }

    string Field(FieldName name) => _group + FieldNames.Of(name);
    void Note(FieldName name, decimal value) => Note(Field(name), value.ToString(CultureInfo.InvariantCulture));

    void Note(string column, string value)
    {
        if (!_columns.Contains(column))
            _columns.Add(column);
        _cells.Add(value);
    }
}
