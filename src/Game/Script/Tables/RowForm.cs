namespace Fernway.Script;

/// <summary>How the rows of a table, or of one of its lists, lie in the stream.</summary>
/// <param name="Keyed">Each row begins with its key, and <paramref name="FirstKey"/> is that of row 0.</param>
/// <param name="Marked">Each row begins with a number that nobody reads.</param>
/// <param name="End">This number in the place of a row ends the list. Without it the announced number of rows follows.</param>
/// <param name="Single">One row, not announced.</param>
/// <param name="Kind">What a row is, when others refer to it.</param>
/// <param name="Id">The columns that they know it by; without any it is the key, or else the row's number.</param>
public readonly record struct RowForm(bool Keyed = false, int FirstKey = 0, bool Marked = false, short? End = null, bool Single = false,
    string? Kind = null, string? Id = null)
{
    public static readonly RowForm Counted = new();
    /// <summary>Rows begin with an id, which is never -1.</summary>
    public static readonly RowForm ToMinusOne = new(End: -1);
    public static RowForm ByKey(int first = 0) => new(Keyed: true, FirstKey: first, End: -1);

    /// <summary>The columns that tell which row it is; none where its place does.</summary>
    public string[] IdColumns => Keyed ? ["KEY"] : Id?.Split(' ') ?? [];

    public RowForm Of(string kind, string? id = null) => this with { Kind = kind, Id = id };
    public RowForm Of(string kind, int first) => this with { Kind = kind, FirstKey = first };
}
