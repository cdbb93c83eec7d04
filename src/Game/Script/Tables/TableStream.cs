using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Fernway.Script;

/// <summary>How the rows of a table, or of one of its lists, lie in the stream.</summary>
/// <param name="Keyed">Each row begins with its key, and <paramref name="FirstKey"/> is that of row 0.</param>
/// <param name="Marked">Each row begins with a number that nobody reads.</param>
/// <param name="End">This number in the place of a row ends the list. Without it the announced number of rows follows.</param>
/// <param name="Single">One row, not announced.</param>
public readonly record struct RowForm(bool Keyed = false, int FirstKey = 0, bool Marked = false, short? End = null, bool Single = false)
{
    public static readonly RowForm Counted = new();
    /// <summary>Rows begin with an id, which is never -1.</summary>
    public static readonly RowForm ToMinusOne = new(End: -1);
    public static RowForm ByKey(int first = 0) => new(Keyed: true, FirstKey: first, End: -1);
}

/// <summary>An entry of a list that counts while its flag reference holds.</summary>
public readonly record struct Flagged(int Id, int Flag);

/// <summary>What a field is called in the sources: its name, or the constants of several columns, of which it is one.</summary>
public readonly record struct FieldName(string Names, int Index)
{
    public static implicit operator FieldName(string name) => new(name, 0);
}

/// <summary>
/// One pass over a table in the order of its stream. The same calls read it into its arrays, write it from its source, and print
/// it, so each layout is written down once. The sources call a field as its constant, without the letters of the family.
/// </summary>
public abstract class TableStream
{
    /// <summary>One list of rows. Tables that have several name them.</summary>
    public abstract void Rows(RowForm form, Action<int> create, Action<int> row, string list = "");

    /// <summary>The fields that follow belong to a repeated group, as in SKILL2.ID. Without a name that ends.</summary>
    public virtual void Group(string name = "", int index = 0) { }

    /// <summary>A number that nobody reads.</summary>
    public abstract void Unused();

    public abstract void Short(ref int cell, FieldName name);
    public abstract void Int(ref int cell, FieldName name);
    public abstract void Bool(ref bool cell, FieldName name);
    public abstract void Hundredths(ref float cell, FieldName name);
    public abstract void Text(ref string cell, FieldName name);

    /// <summary>Entries with their flags, up to a -999. Those without an id are dropped.</summary>
    public abstract void List(ref Flagged[] cell, FieldName name);

    public void Short(int[,] table, int row, ReadOnlySpan<int> columns, [CallerArgumentExpression(nameof(columns))] string names = "")
    {
        var cells = Row(table, row);
        for (var i = 0; i < columns.Length; i++)
            Short(ref cells[columns[i]], new FieldName(names, i));
    }

    public void Short(int[,,] table, int row, int part, ReadOnlySpan<int> columns,
        [CallerArgumentExpression(nameof(columns))] string names = "")
    {
        for (var i = 0; i < columns.Length; i++)
            Short(ref table[row, part, columns[i]], new FieldName(names, i));
    }

    public void Int(int[,] table, int row, ReadOnlySpan<int> columns, [CallerArgumentExpression(nameof(columns))] string names = "")
    {
        var cells = Row(table, row);
        for (var i = 0; i < columns.Length; i++)
            Int(ref cells[columns[i]], new FieldName(names, i));
    }

    public void Bool(bool[,] table, int row, ReadOnlySpan<int> columns, [CallerArgumentExpression(nameof(columns))] string names = "")
    {
        var cells = Row(table, row);
        for (var i = 0; i < columns.Length; i++)
            Bool(ref cells[columns[i]], new FieldName(names, i));
    }

    public void Text(string[,] table, int row, ReadOnlySpan<int> columns, [CallerArgumentExpression(nameof(columns))] string names = "")
    {
        var cells = Row(table, row);
        for (var i = 0; i < columns.Length; i++)
            Text(ref cells[columns[i]], new FieldName(names, i));
    }

    static Span<T> Row<T>(T[,] table, int row) => MemoryMarshal.CreateSpan(ref table[row, 0], table.GetLength(1));
}
