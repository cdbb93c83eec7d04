using System.Numerics;
using static Fernway.Ui.ScrollListController;

namespace Fernway.Ui;

/// <summary>How a list lays out its entries: so many to a line, in cells of one size.</summary>
public sealed record ScrollListSetting(Vector2 LayoutCellSize, int RowCount = 1)
{
    public Vector2 LayoutSpacing { get; init; }
    public Padding LayoutPadding { get; init; }
    public eListType ListType { get; init; } = eListType.LimitScroll;

    /// <summary>The lines of a horizontal list stand side by side.</summary>
    public eScrollDirection ScrollDirection { get; init; }

    /// <summary>The share of its speed that a flung list still has a second later.</summary>
    public float ScrollSpeed { get; init; } = 0.0001f;

    /// <summary>From one line to the next, and from one column to the next.</summary>
    public Vector2 Pitch => LayoutCellSize + LayoutSpacing;
}
