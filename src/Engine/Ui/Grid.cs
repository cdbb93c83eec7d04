using System.Numerics;

namespace Engine2D;

/// <summary>Children in cells of one size, line by line from the upper left. It sizes them, too.</summary>
public sealed class Grid : LayoutGroup
{
    public Vector2 CellSize { get; set; } = new(100);
    public Vector2 Spacing { get; set; }

    /// <summary>A fixed number of columns, or of rows; with neither there are as many columns as fit.</summary>
    public int Columns { get; set; }
    public int Rows { get; set; }

    protected override void Arrange(List<UiRect> children)
    {
        var columns = Math.Min(ColumnsFor(children.Count), children.Count);
        var rows = (children.Count + columns - 1) / columns;
        var pitch = CellSize + Spacing;
        var start = Start(pitch * new Vector2(columns, rows) - Spacing);
        for (var i = 0; i < children.Count; i++)
        {
            children[i].Size = CellSize;
            Put(children[i], start.X + i % columns * pitch.X, start.Y + i / columns * pitch.Y);
        }
    }

    int ColumnsFor(int count)
    {
        if (Columns > 0)
            return Columns;
        if (Rows > 0)
            return (count + Rows - 1) / Rows;
        var width = Object.Rect.Size.X - Padding.Left - Padding.Right;
        return Math.Max(1, (int)((width + Spacing.X + 0.001f) / (CellSize.X + Spacing.X)));
    }
}
