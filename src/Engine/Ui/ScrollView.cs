using System.Numerics;

namespace Engine2D;

/// <summary>
/// Moves its content up and down, or sideways, behind a window. The content hangs on the upper or left edge of the view, with its pivot
/// at the same edge. Held past an end it follows at half speed, and springs back when let go.
/// </summary>
public class ScrollView : Component, IDraggable, IWheelTarget
{
    const float SpringTime = 0.1f;
    const float UnitsPerNotch = 50;

    /// <summary>Slower, or nearer, than this counts as there.</summary>
    const float Rest = 1;

    float _velocity, _grip, _last;
    bool _dragged;

    public UiRect? Content { get; set; }

    /// <summary>Off, it stays where it is.</summary>
    public bool Vertical { get; set; } = true;

    /// <summary>The content moves to the left where it would move up.</summary>
    public bool Sideways { get; set; }

    /// <summary>The content has no ends at which to stop.</summary>
    public bool Unrestricted { get; set; }

    /// <summary>The share of its speed that the released content still has a second later; with 0 it stops when let go.</summary>
    public float Deceleration { get; set; } = 0.135f;

    public Vector2 ViewSize => Object.Rect.Size;

    /// <summary>Of the view, along the way that the content moves.</summary>
    public float ViewLength => Sideways ? ViewSize.X : ViewSize.Y;

    /// <summary>How far the content can move.</summary>
    public float Range => Math.Max(0, ((Sideways ? Content?.Size.X : Content?.Size.Y) ?? 0) - ViewLength);

    /// <summary>How far it has moved.</summary>
    public float Scrolled
    {
        get => Along(Content?.AnchoredPosition ?? Vector2.Zero);
        set => Content?.AnchoredPosition =
            Sideways ? Content.AnchoredPosition with { X = -value } : Content.AnchoredPosition with { Y = value };
    }

    /// <summary>Scrolls to a place within the ends, and rests there.</summary>
    public void ScrollTo(float height)
    {
        _velocity = 0;
        if (Vertical)
            Scrolled = Unrestricted ? height : Math.Clamp(height, 0, Range);
    }

    public void Wheel(float notches) => ScrollTo(Scrolled - notches * UnitsPerNotch);

    public void DragBegin(Pointer pointer)
    {
        _dragged = Vertical;
        _velocity = 0;
        _last = Scrolled;
        _grip = Scrolled - HeightOf(pointer.PressedAt);
    }

    public void Drag(Pointer pointer)
    {
        if (!_dragged)
            return;
        var wanted = _grip + HeightOf(pointer.Position);
        Scrolled = wanted - Past(wanted) / 2;
    }

    public virtual void DragEnd(Pointer pointer) => _dragged = false;

    protected internal override void Step()
    {
        var time = Engine.Current.Time.Delta;
        if (time <= 0)
            return;
        if (_dragged)
            _velocity = float.Lerp(_velocity, (Scrolled - _last) / time, Math.Min(1, time * 10));
        else
            Glide(time);
        _last = Scrolled;
    }

    void Glide(float time)
    {
        if (_velocity != 0 && Deceleration > 0)
        {
            Scrolled += _velocity * time;
            _velocity *= MathF.Pow(Deceleration, time);
            if (Math.Abs(_velocity) < Rest)
                _velocity = 0;
        }
        var past = Past(Scrolled);
        if (past == 0)
            return;
        _velocity = 0;
        Scrolled -= Math.Abs(past) < Rest ? past : past * (1 - MathF.Exp(-time / SpringTime * 4));
    }

    float Past(float height) => Unrestricted ? 0 : height - Math.Clamp(height, 0, Range);

    float HeightOf(Vector2 pixel) => Along(Canvas.PointOn(Object, pixel));

    float Along(Vector2 place) => Sideways ? -place.X : place.Y;
}
