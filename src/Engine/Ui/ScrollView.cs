using System.Numerics;

namespace Engine2D;

/// <summary>
/// Moves its content up and down behind a window. The content hangs on the upper edge of the view, with its pivot at its own upper
/// edge. Held past an end it follows at half speed, and springs back when let go.
/// </summary>
public class ScrollView : Component, IDraggable, IWheelTarget
{
    const float SpringTime = 0.1f;
    const float UnitsPerNotch = 50;

    /// <summary>The share of its speed that the released content still has a second later.</summary>
    const float Deceleration = 0.135f;

    /// <summary>Slower, or nearer, than this counts as there.</summary>
    const float Rest = 1;

    float _velocity, _grip, _last;
    bool _dragged;

    public UiRect? Content { get; set; }

    /// <summary>Off, it stays where it is.</summary>
    public bool Vertical { get; set; } = true;

    public Vector2 ViewSize => Object.Rect.Size;

    /// <summary>How far the content can move up.</summary>
    public float Range => Math.Max(0, (Content?.Size.Y ?? 0) - ViewSize.Y);

    /// <summary>How far it has moved up.</summary>
    public float Scrolled
    {
        get => Content?.AnchoredPosition.Y ?? 0;
        set => Content?.AnchoredPosition = Content.AnchoredPosition with { Y = value };
    }

    /// <summary>Scrolls to a place within the ends, and rests there.</summary>
    public void ScrollTo(float height)
    {
        _velocity = 0;
        if (Vertical)
            Scrolled = Math.Clamp(height, 0, Range);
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
        if (_velocity != 0)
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

    float Past(float height) => height - Math.Clamp(height, 0, Range);

    float HeightOf(Vector2 pixel) => Canvas.PointOn(Object, pixel).Y;
}
