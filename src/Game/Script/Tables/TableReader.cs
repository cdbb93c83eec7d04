/*
 * Turns the values of an event slot into table cells. Rows has the arrays created, works out each
 * row number and hands it to the table's callback, whose field calls come back to the other
 * methods here. Each of those takes its value off the slot at once, so the calls must come in the
 * order of the data; kinds and names are ignored.
 */
namespace Fernway.Script;

/// <summary>Reads a table from the code of its eventer into the arrays.</summary>
public class TableReader(EventSlot slot) : TableStream
{
    public const short ListEnd = -999;

    readonly List<Flagged> _list = [];

    public override void Rows(RowForm form, Action<int> create, Action<int> row, string list = "")
    {
        var count = form.Single ? 1 : slot.ReadShort();
        if (count < 0)
            throw new ScriptFault($"{count} rows are announced");
        create(count);
        // With an end mark the loop peeks, so that a value which is not the mark is still there
        // for the row to read.
        for (var next = 0; form.End is { } end ? slot.PeekShort() != end : next < count; next++)
        {
            var at = form.Keyed ? slot.ReadShort() - form.FirstKey : next;
            // The cast turns a negative row into a huge number, so one comparison catches both
            // ends: with a FirstKey of 1, key 0 gives -1 and is refused.
            if ((uint)at >= count)
                throw new ScriptFault($"row {at} does not fit into the {count} that were announced");
            if (form.Marked)
                Unused();
            row(at);
        }
        // The loop only peeked at the end mark; it is taken here so that the next read starts
        // behind it.
        if (form.End != null)
            Unused();
    }

    public override void Unused() => slot.ReadShort();

    public override void Short(ref int cell, string kind, FieldName name) => cell = slot.ReadShort();
    public override void Int(ref int cell, string kind, FieldName name) => cell = slot.ReadInt();
    public override void Bool(ref bool cell, FieldName name) => cell = slot.GetReadEvent_Bool();
    public override void Hundredths(ref float cell, string kind, FieldName name) => cell = slot.GetReadEvent_FloatToShort();
    public override void Text(ref string cell, string kind, FieldName name) => cell = slot.ReadEvent_String();

    public override void List(ref Flagged[] cell, string kind, FieldName name)
    {
        _list.Clear();
        for (var id = slot.ReadShort(); id != ListEnd; id = slot.ReadShort())
        {
            // The flag is read even for an id of -1, or it would be taken for the next id.
            var flag = slot.ReadShort();
            if (id != -1)
                _list.Add(new Flagged(id, flag));
        }
        // The cell gets an array of its own, because the next call clears and refills _list.
        cell = [.. _list];
    }
}
