using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>Looks through a table's source only for what its rows are. Copies of the row "*" don't count.</summary>
sealed class TableScout(TableSource source, Symbols symbols, Action<SourceRow, string, string> found) : TableStream
{
    public override void Rows(RowForm form, Action<int> create, Action<int> row, string list = "")
    {
        if (form.Kind == null || source.Find(list) is not { } rows)
            return;
        string[] columns = form.Id != null ? form.Id.Split(' ') : form.Keyed ? ["KEY"] : [];
        foreach (var (at, known) in rows.Rows.Index())
            try
            {
                found(known, form.Kind, columns.Length == 0 ? $"{form.FirstKey + at}"
                    : string.Join(' ', columns.Select(column => symbols.Number(known[column] ?? "0"))));
            }
            catch (SourceFault)
            {
                // The table's writer reports it with its column.
            }
    }

    public override void Unused() { }
    public override void Short(ref int cell, FieldName name) { }
    public override void Int(ref int cell, FieldName name) { }
    public override void Bool(ref bool cell, FieldName name) { }
    public override void Hundredths(ref float cell, FieldName name) { }
    public override void Text(ref string cell, FieldName name) { }
    public override void List(ref Flagged[] cell, FieldName name) { }
}
