using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>Looks through a table's source only for what its rows are. Copies of the row "*" don't count.</summary>
sealed class TableScout(TableSource source, Symbols symbols, Problems problems, Action<string> declared,
    Action<SourceRow, string, string> found) : TableStream
{
    /// <summary>Whether the lines above the rows are as the game needs them.</summary>
    public bool CanRead { get; private set; } = true;

    public override void Rows(RowForm form, Action<int> create, Action<int> row, string list = "")
    {
        var rows = source.Open(list, form, problems);
        CanRead &= rows != null;
        if (form.Kind == null || rows == null)
            return;
        declared(form.Kind);
        var columns = form.IdColumns;
        foreach (var (at, known) in rows.Rows.Index())
            try
            {
                var ids = columns.Select(column => symbols.Number(known[column] ?? "0")).DefaultIfEmpty(form.FirstKey + at).ToArray();
                if (ids.All(static id => id >= 0))
                    found(known, form.Kind, string.Join(' ', ids));
            }
            catch (SourceFault)
            {
                // The table's writer reports it with its column.
            }
    }

    public override void Unused() { }
    public override void Short(ref int cell, string kind, FieldName name) { }
    public override void Int(ref int cell, string kind, FieldName name) { }
    public override void Bool(ref bool cell, FieldName name) { }
    public override void Hundredths(ref float cell, string kind, FieldName name) { }
    public override void Text(ref string cell, string kind, FieldName name) { }
    public override void List(ref Flagged[] cell, string kind, FieldName name) { }
}
