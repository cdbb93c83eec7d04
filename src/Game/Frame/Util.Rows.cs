using System.Runtime.InteropServices;

namespace Fernway.Frame;

public static partial class Util
{
    /// <summary>One row of a table, for callers that read many of its columns: that is faster than asking the table for each.</summary>
    public static Span<T> Row<T>(T[,] table, int row) => MemoryMarshal.CreateSpan(ref table[row, 0], table.GetLength(1));
}
