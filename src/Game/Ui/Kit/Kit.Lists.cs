using System.Numerics;

namespace Fernway.Ui;

// Lists and long texts, which scroll.
public static partial class Kit
{
    const float BarWidth = 24;

    /// <summary>A window over content that may be higher, with a bar at its right edge.</summary>
    public static ScrollViewCustom Scroll(this UiRect box, UiRect? content = null)
    {
        box.Cover().Object.Add<ClipMask>();
        var bar = box.Box("bar").Frame("scroll");
        bar.Pin(1, 0.5f).AnchorMin = new(1, 0);
        bar.AnchorMax = new(1, 1);
        bar.SizeDelta = new(BarWidth, 0);
        bar.Object.Get<Image>()!.TakesHits = true;
        var view = box.Object.Add(new ScrollViewCustom { Content = content });
        view.Bar = bar.Object.Add(new ScrollBar_RectBig { View = view, Handle = bar.Box("knob").Frame("scroll_knob") });
        return view;
    }

    /// <summary>Stacks the box's children from the top; <see cref="ChildSizeAutoCalc.CalcProc"/> makes it as high as they are.</summary>
    public static ChildSizeAutoCalc Column(this UiRect box, float spacing = 0, Padding padding = default) =>
        box.Arranged(new Line { Downwards = true, Spacing = spacing, Padding = padding });

    /// <summary>The same side by side, from the left.</summary>
    public static ChildSizeAutoCalc Line(this UiRect box, float spacing = 0, Padding padding = default) =>
        box.Arranged(new Line { Spacing = spacing, Padding = padding });

    /// <summary>The same in cells of one size, line by line.</summary>
    public static ChildSizeAutoCalc Grid(this UiRect box, Vector2 cell, int columns, Vector2 spacing = default) =>
        box.Arranged(new Grid { CellSize = cell, Columns = columns, Spacing = spacing });

    static ChildSizeAutoCalc Arranged(this UiRect box, LayoutGroup layout)
    {
        box.Object.Add(layout);
        return box.Object.Add<ChildSizeAutoCalc>();
    }

    /// <summary>A list in a box, with the frame that marks the chosen row.</summary>
    public static T List<T>(this UiRect box, T list) where T : ScrollListController
    {
        var content = box.Box("content");
        var guide = content.Box("guide").Highlight();
        guide.Pin(0, 1).Size = list.SelfData.LayoutCellSize;
        content.Object.Add(new ButtonItemListControl { TrackingTarget = guide });
        content.Object.Add(list);
        box.Scroll(content);
        return list;
    }

    /// <summary>The button of a row. The list gives it the number that a press tells.</summary>
    public static ButtonItemList RowButton(this UiRect box, int sound = -1)
    {
        box.Row().Object.Add<Button>();
        return box.Object.Add(new ButtonItemList { ActionType = eButtonActionType.List, SeName = sound });
    }
}
