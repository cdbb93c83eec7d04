using System.Numerics;

namespace Engine2D;

/// <summary>Shows which part of a list is in view, and moves it: by its handle, or to where it is pressed.</summary>
public class ScrollBar : Component, IDraggable, IPressable
{
    float _grip;

    public ScrollView? View { get; set; }

    /// <summary>Lies in the bar's own rectangle, which is the way it can go.</summary>
    public UiRect? Handle { get; set; }

    public bool TakesClicks => Live;
    public void Click() { }

    public void PointerDown(Pointer pointer)
    {
        if (Handle is not { } handle || View == null)
            return;
        var top = handle.AnchorMax.Y;
        var length = top - handle.AnchorMin.Y;
        var at = ShareAt(pointer);
        // Pressed beside the handle, the bar brings the handle's middle there.
        _grip = at <= top && at >= top - length || IsOnGrip(pointer) ? top - at : length / 2;
        Drag(pointer);
    }

    public void Drag(Pointer pointer)
    {
        if (Handle is not { } handle || View is not { } view)
            return;
        var free = 1 - (handle.AnchorMax.Y - handle.AnchorMin.Y);
        if (free > 0)
            view.ScrollTo((1 - ShareAt(pointer) - _grip) / free * view.Range);
    }

    /// <summary>Whether a press beside the handle takes hold of it all the same.</summary>
    protected virtual bool IsOnGrip(Pointer pointer) => false;

    protected internal override void LateStep()
    {
        if (Handle is not { } handle || View is not { Content: { } content } view)
            return;
        var height = Math.Max(content.Size.Y, 1);
        var length = Math.Clamp(view.ViewSize.Y / height, 0.05f, 1);
        var scrolled = view.Range > 0 ? Math.Clamp(view.Scrolled / view.Range, 0, 1) : 0;
        var top = 1 - scrolled * (1 - length);
        handle.AnchorMin = new Vector2(0, top - length);
        handle.AnchorMax = new Vector2(1, top);
        handle.SizeDelta = handle.AnchoredPosition = Vector2.Zero;
    }

    /// <summary>Where the pointer is along the bar, from 0 at its lower end to 1.</summary>
    float ShareAt(Pointer pointer)
    {
        var area = Object.Rect.Local;
        return area.Height > 0 ? (Canvas.PointOn(Object, pointer.Position).Y - area.Y) / area.Height : 0;
    }
}
