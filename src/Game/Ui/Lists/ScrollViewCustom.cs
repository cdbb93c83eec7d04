using System.Numerics;

namespace Fernway.Ui;

/// <summary>
/// The scroll view of all lists and long texts. A short slide of the finger is still a click on what it began on; keys scroll it, and
/// it can bring something into view.
/// </summary>
public sealed class ScrollViewCustom : ScrollView
{
    /// <summary>In pixels.</summary>
    const float TOUCH_ENABLE_DISTANCE = 50;

    public override void DragEnd(Pointer pointer)
    {
        base.DragEnd(pointer);
        if (Vector2.Distance(pointer.PressedAt, pointer.Position) <= TOUCH_ENABLE_DISTANCE)
            pointer.ClickPressed();
    }

    /// <summary>Gone while everything is in view.</summary>
    public ScrollBar? Bar { get; set; }

    /// <summary>Scrolls only when there is something out of view. Call it when the content changed.</summary>
    public void SetVerticalScrollBarActive()
    {
        Vertical = Range > 0;
        Bar?.Object.Active = Vertical && !Sideways && !Unrestricted;
    }

    /// <summary>Scrolls by so many units in each frame in which a direction is held.</summary>
    public void HardkeyScroll(float step)
    {
        if (GamePadController.PRESS_DOWN() || GamePadController.PRESS_RIGHT())
            ScrollTo(Scrolled + step);
        else if (GamePadController.PRESS_UP() || GamePadController.PRESS_LEFT())
            ScrollTo(Scrolled - step);
    }

    /// <summary>The same by so many hundredths of the content's height.</summary>
    public void HardkeyScrollByRate(float percent) => HardkeyScroll(percent / 100 * (Content?.Size.Y ?? 0));

    /// <summary>Scrolls no further than needed to show a part of the content, from one height below its top to another.</summary>
    public void Show(float top, float bottom)
    {
        if (top < Scrolled)
            ScrollTo(top);
        else if (bottom > Scrolled + ViewLength)
            ScrollTo(bottom - ViewLength);
    }

    /// <summary>The same for something that lies in the content, with so many of its heights around it.</summary>
    public void NodeShowPosMove_UseRect(UiRect rect, float margin = 0)
    {
        if (Content is not { } content || !Matrix3x2.Invert(content.Object.WorldPlace.Matrix, out var toContent))
            return;
        var seen = rect.Local.Transform(rect.Object.WorldPlace.Matrix * toContent);
        var top = content.Local.Top;
        Show(top - seen.Top - margin * seen.Height, top - seen.Y + margin * seen.Height);
    }
}
