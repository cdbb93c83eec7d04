using System.Numerics;

namespace Fernway.Ui;

/// <summary>How a list lays out its entries: so many to a line, in cells of one size.</summary>
public sealed record ScrollListSetting(Vector2 LayoutCellSize, int RowCount = 1)
{
    public Vector2 LayoutSpacing { get; init; }
    public Padding LayoutPadding { get; init; }

    /// <summary>From one line to the next, and from one column to the next.</summary>
    public Vector2 Pitch => LayoutCellSize + LayoutSpacing;
}
