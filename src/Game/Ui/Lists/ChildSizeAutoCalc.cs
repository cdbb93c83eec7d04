using System.Numerics;

namespace Fernway.Ui;

/// <summary>Makes a column, line or grid as large as its active children, so that a scroll view knows how far it goes.</summary>
public sealed class ChildSizeAutoCalc : Component
{
    /// <summary>Sizes the box and puts its children in place, after doing so for the boxes of this kind within it.</summary>
    public void CalcProc()
    {
        var (count, total) = (0, Vector2.Zero);
        for (var i = 0; i < Object.ChildCount; i++)
            if (Object.Child(i) is { Alive: true, Active: true } child)
            {
                child.Get<ChildSizeAutoCalc>()?.CalcProc();
                (count, total) = (count + 1, total + child.Rect.Size);
            }
        if (Get<LayoutGroup>() is not { Padding: var padding } layout)
            return;
        var (size, rim) = (Object.Rect.Size, new Vector2(padding.Left + padding.Right, padding.Top + padding.Bottom));
        var gaps = Math.Max(0, count - 1);
        Object.Rect.Size = layout switch
        {
            Line { Downwards: true } line => size with { Y = total.Y + gaps * line.Spacing + rim.Y },
            Line line => size with { X = total.X + gaps * line.Spacing + rim.X },
            Grid grid when grid.Columns > 0 || grid.Rows > 0 => count == 0 ? Vector2.Zero : SizeOfCells(grid, count) + rim,
            _ => size,
        };
        layout.Arrange();
    }

    static Vector2 SizeOfCells(Grid grid, int count)
    {
        var fixedCount = grid.Columns > 0 ? grid.Columns : grid.Rows;
        var (across, lines) = (Math.Min(fixedCount, count), (count - 1) / fixedCount + 1);
        var cells = grid.Columns > 0 ? new Vector2(across, lines) : new Vector2(lines, across);
        return cells * (grid.CellSize + grid.Spacing) - grid.Spacing;
    }
}
