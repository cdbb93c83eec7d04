using System.Numerics;

namespace Engine2D;

/// <summary>
/// The rectangle of a scene object: it hangs on anchors, fractions of the parent's rectangle, and so follows its parent's size.
/// The object's place is that of the pivot; both are worked out when read.
/// </summary>
public sealed class UiRect
{
    Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f), _sizeDelta = new(100);
    Vector2 _size;

    internal UiRect(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }

    /// <summary>Lower left anchor, as a fraction of the parent.</summary>
    public Vector2 AnchorMin { get => _anchorMin; set => Change(ref _anchorMin, value); }

    /// <summary>Upper right anchor, as a fraction of the parent.</summary>
    public Vector2 AnchorMax { get => _anchorMax; set => Change(ref _anchorMax, value); }

    /// <summary>The point of the rectangle that is placed, turned and scaled about, as a fraction of its own size.</summary>
    public Vector2 Pivot { get => _pivot; set => Change(ref _pivot, value); }

    /// <summary>How much larger than the span of its anchors it is: its plain size when both anchors are one point.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => Change(ref _sizeDelta, value); }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition { get => Object.PlacedAt; set => Object.PlacedAt = value; }

    public Vector2 Size
    {
        get
        {
            // Sizes are worked out together with places, and are known exactly as long.
            _ = Object.WorldPlace;
            return _size;
        }
        set => SizeDelta = value - (_anchorMax - _anchorMin) * ParentSize;
    }

    /// <summary>The rectangle as its own object sees it: the pivot is (0, 0).</summary>
    public Rect Local => new(-_pivot * Size, Size);

    /// <summary>The upright rectangle around it in world space.</summary>
    public Rect WorldBounds => Local.Transform(Object.WorldPlace.Matrix);

    public bool Contains(Vector2 worldPoint) =>
        Matrix3x2.Invert(Object.WorldPlace.Matrix, out var back) && Local.Contains(Vector2.Transform(worldPoint, back));

    /// <summary>Another pivot, with the rectangle staying where it is seen.</summary>
    public void MovePivot(Vector2 pivot)
    {
        if (pivot == _pivot)
            return;
        var before = WorldCenter;
        Pivot = pivot;
        var moved = before - WorldCenter;
        var at = Object.WorldPosition;
        Object.WorldPosition = new Vector3(at.X + moved.X, at.Y + moved.Y, at.Z);
    }

    /// <summary>Both anchors at one point of the parent, with the pivot at the same point of the rectangle.</summary>
    public UiRect Pin(float x, float y)
    {
        AnchorMin = AnchorMax = Pivot = new Vector2(x, y);
        return this;
    }

    /// <summary>Fills the parent but for these margins.</summary>
    public UiRect Fill(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        SizeDelta = new Vector2(-left - right, -bottom - top);
        AnchoredPosition = new Vector2(left, bottom) * (Vector2.One - Pivot) - new Vector2(right, top) * Pivot;
        return this;
    }

    public UiRect At(float x, float y)
    {
        AnchoredPosition = new Vector2(x, y);
        return this;
    }

    public UiRect Sized(float width, float height)
    {
        Size = new Vector2(width, height);
        return this;
    }

    Vector2 WorldCenter => Vector2.Transform(Local.Center, Object.WorldPlace.Matrix);

    Vector2 ParentSize => Object.Parent?.RectOrNull?.Size ?? Vector2.Zero;

    /// <summary>Where the anchors lie as the parent sees it, weighted by the pivot.</summary>
    internal Vector2 AnchorPoint =>
        Object.Parent?.RectOrNull is { } parent
            ? parent.Size * (_anchorMin * (Vector2.One - _pivot) + _anchorMax * _pivot - parent._pivot)
            : Vector2.Zero;

    internal void WorkOutSize() => _size = (_anchorMax - _anchorMin) * ParentSize + _sizeDelta;

    void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        Object.PlaceChanged();
    }
}
