using System.Numerics;

namespace Engine2D;

/// <summary>A rectangle with y up. It contains its lower and left edges, not the other two.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    /// <summary>Less than this in common is touching, not overlapping.</summary>
    const float Touch = 0.0001f;

    public Rect(Vector2 lowerLeft, Vector2 size) : this(lowerLeft.X, lowerLeft.Y, size.X, size.Y) { }

    public static Rect Between(Vector2 min, Vector2 max) => new(min, max - min);
    public static Rect Around(Vector2 center, Vector2 size) => new(center - size / 2, size);

    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(Right, Top);
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Top;

    public bool Overlaps(Rect other) =>
        MathF.Min(Right, other.Right) - MathF.Max(X, other.X) > Touch && MathF.Min(Top, other.Top) - MathF.Max(Y, other.Y) > Touch;

    /// <summary>What both have in common; of size zero when that is nothing.</summary>
    public Rect Intersect(Rect other)
    {
        var min = Vector2.Max(Min, other.Min);
        return new Rect(min, Vector2.Max(Vector2.Min(Max, other.Max) - min, Vector2.Zero));
    }

    /// <summary>The upright rectangle around this one after a transform.</summary>
    public Rect Transform(in Matrix3x2 place)
    {
        var center = Vector2.Transform(Center, place);
        var half = Size / 2;
        var reach = Vector2.Abs(new Vector2(place.M11, place.M12) * half.X) + Vector2.Abs(new Vector2(place.M21, place.M22) * half.Y);
        return new Rect(center - reach, reach * 2);
    }
}
