using System.Numerics;

namespace Engine2D;

/// <summary>
/// Moves its content under a window. The content hangs on the upper left of the view, with its pivot there too: its position is
/// (0, 0) at the start, and grows upwards while it scrolls down.
/// </summary>
public class ScrollView : Component, IDraggable, IWheelTarget
{
    const float SpringTime = 0.1f;
    const float Rest = 1;

    Vector2 _velocity, _grip, _last;
    bool _dragged;

    public UiRect? Content { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>Held past an end, the content follows at half speed and springs back when let go; else it goes where it is drawn.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>The share of its speed that the released content still has a second later.</summary>
    public float DecelerationRate { get; set; } = 0.135f;

    /// <summary>Units that one notch of the wheel moves.</summary>
    public float WheelSpeed { get; set; } = 50;

    public Vector2 ViewSize => Object.Rect.Size;

    /// <summary>How far the content can move, to the left and upwards.</summary>
    public Vector2 Range => Vector2.Max(Vector2.Zero, (Content?.Size ?? Vector2.Zero) - ViewSize);

    /// <summary>How far it has moved.</summary>
    public Vector2 Scrolled
    {
        get => Content is { } content ? content.AnchoredPosition * new Vector2(-1, 1) : Vector2.Zero;
        set => Content?.AnchoredPosition = value * new Vector2(-1, 1);
    }

    public virtual void DragBegin(Pointer pointer)
    {
        _dragged = true;
        _velocity = Vector2.Zero;
        _last = Scrolled;
        _grip = Scrolled - Along(pointer.PressedAt);
    }

    public void Drag(Pointer pointer)
    {
        var wanted = _grip + Along(pointer.Position);
        var past = wanted - Vector2.Clamp(wanted, Vector2.Zero, Range);
        Scrolled = Elastic ? wanted - past / 2 : wanted;
    }

    public virtual void DragEnd(Pointer pointer) => _dragged = false;

    public void Wheel(float notches)
    {
        _velocity = Vector2.Zero;
        var step = Vertical ? new Vector2(0, -notches) : new Vector2(-notches, 0);
        Scrolled = Vector2.Clamp(Scrolled + step * WheelSpeed, Vector2.Zero, Range);
    }

    protected internal override void Step()
    {
        var time = Engine.Current.Time.Delta;
        if (time <= 0)
            return;
        if (_dragged)
            _velocity = Vector2.Lerp(_velocity, (Scrolled - _last) / time, MathF.Min(1, time * 10));
        else
            Glide(time);
        _last = Scrolled;
    }

    void Glide(float time)
    {
        if (_velocity != Vector2.Zero)
        {
            Scrolled += _velocity * time;
            _velocity *= MathF.Pow(DecelerationRate, time);
            if (_velocity.LengthSquared() < Rest)
                _velocity = Vector2.Zero;
        }
        if (!Elastic)
            return;
        var past = Scrolled - Vector2.Clamp(Scrolled, Vector2.Zero, Range);
        if (past == Vector2.Zero)
            return;
        _velocity = Vector2.Zero;
        Scrolled -= past.LengthSquared() < Rest ? past : past * (1 - MathF.Exp(-time / SpringTime * 4));
    }

    /// <summary>A pixel of the picture along the axes that scroll.</summary>
    Vector2 Along(Vector2 pixel)
    {
        var point = Canvas.PointOn(Object, pixel);
        return new Vector2(Horizontal ? -point.X : 0, Vertical ? point.Y : 0);
    }
}
