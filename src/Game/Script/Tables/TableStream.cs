using System.Runtime.CompilerServices;
using Fernway.Frame;

namespace Fernway.Script;

/// <summary>
/// What a field is called in the sources: one of several names with spaces between them, or of several constants of columns as a
/// call has them, in brackets.
/// </summary>
public readonly record struct FieldName(string Names, int Index)
{
    public static implicit operator FieldName(string name) => new(name, 0);
}

/// <summary>
/// One pass over a table in the order of its stream. The same calls read it into its arrays, write it from its source, and print
/// it, so each layout is written down once. The sources call a field as its constant, without the letters of the family.
/// <para>
/// The kind says what a field takes, and the content builder refuses everything else: "number" for any, a range like "0..100" or "1..",
/// or something that there is, like "skill" (the builder's CodeKinds has those that no table lists). "skill or none" takes -1 as well, and
/// "MAP_ID's location" asks the row's own MAP_ID whose location it is. A text is "words", or names a file.
/// </para>
/// </summary>
public abstract class TableStream
{
    /// <summary>One list of rows. Tables that have several name them.</summary>
    public abstract void Rows(RowForm form, Action<int> create, Action<int> row, string list = "");

    /// <summary>The fields that follow belong to a repeated group, as in SKILL2.ID. Without a name that ends.</summary>
    public virtual void Group(string name = "", int index = 0) { }

    /// <summary>A number that nobody reads.</summary>
    public abstract void Unused();

    public abstract void Short(ref int cell, string kind, FieldName name);
    public abstract void Int(ref int cell, string kind, FieldName name);
    public abstract void Bool(ref bool cell, FieldName name);
    public abstract void Hundredths(ref float cell, string kind, FieldName name);
    public abstract void Text(ref string cell, string kind, FieldName name);

    /// <summary>Entries with their flags, up to a -999. Those without an id are dropped.</summary>
    public abstract void List(ref Flagged[] cell, string kind, FieldName name);

    public void Short(int[,] table, int row, string kind, ReadOnlySpan<int> columns, [CallerArgumentExpression(nameof(columns))] string names = "")
    {
        var cells = Util.Row(table, row);
        for (var i = 0; i < columns.Length; i++)
            Short(ref cells[columns[i]], kind, new FieldName(names, i));
    }

    public void Short(int[,,] table, int row, int part, string kind, ReadOnlySpan<int> columns,
        [CallerArgumentExpression(nameof(columns))] string names = "")
    {
        for (var i = 0; i < columns.Length; i++)
            Short(ref table[row, part, columns[i]], kind, new FieldName(names, i));
    }

    public void Int(int[,] table, int row, string kind, ReadOnlySpan<int> columns, [CallerArgumentExpression(nameof(columns))] string names = "")
    {
        var cells = Util.Row(table, row);
        for (var i = 0; i < columns.Length; i++)
            Int(ref cells[columns[i]], kind, new FieldName(names, i));
    }

    public void Bool(bool[,] table, int row, ReadOnlySpan<int> columns, [CallerArgumentExpression(nameof(columns))] string names = "")
    {
        var cells = Util.Row(table, row);
        for (var i = 0; i < columns.Length; i++)
            Bool(ref cells[columns[i]], new FieldName(names, i));
    }

    public void Text(string[,] table, int row, string kind, ReadOnlySpan<int> columns, [CallerArgumentExpression(nameof(columns))] string names = "")
    {
        var cells = Util.Row(table, row);
        for (var i = 0; i < columns.Length; i++)
            Text(ref cells[columns[i]], kind, new FieldName(names, i));
    }
}
