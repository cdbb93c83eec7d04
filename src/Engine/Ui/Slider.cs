using System.Numerics;

namespace Engine2D;

/// <summary>A value between two ends, set by the place of its handle.</summary>
public sealed class Slider : Component, IPressable, IDraggable
{
    /// <summary>Lies in the slider's own rectangle, which is the way it can go.</summary>
    public required UiRect Handle { get; init; }

    /// <summary>Filled as far as the handle has come.</summary>
    public Image? Fill { get; init; }

    public float Min { get; init; }
    public float Max { get; init; } = 1;

    /// <summary>Told every change, also one that code makes.</summary>
    public event Action<float>? Changed;

    public float Value
    {
        get;
        set
        {
            value = Math.Clamp(value, Min, Max);
            if (field == value)
                return;
            field = value;
            Show();
            Changed?.Invoke(value);
        }
    }

    public bool TakesClicks => Live;
    public void Click() { }
    public void PointerDown(Pointer pointer) => Drag(pointer);

    public void Drag(Pointer pointer)
    {
        var area = Object.Rect.Local;
        if (area.Width > 0)
            Value = Min + (Max - Min) * Math.Clamp((Canvas.PointOn(Object, pointer.Position).X - area.X) / area.Width, 0, 1);
    }

    protected internal override void Created()
    {
        Value = Math.Max(Value, Min);
        Show();
    }

    void Show()
    {
        var share = Max > Min ? (Value - Min) / (Max - Min) : 0;
        Handle.AnchorMin = Handle.AnchorMax = new Vector2(share, 0.5f);
        Handle.AnchoredPosition = Vector2.Zero;
        Fill?.Filled = share;
    }
}
