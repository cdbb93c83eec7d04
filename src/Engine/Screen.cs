using System.Numerics;

namespace Engine2D;

/// <summary>The picture has one size; the window scales it.</summary>
public static class Screen
{
    public const int Width = 1920;
    public const int Height = 1080;

    public static Vector2 Size => new(Width, Height);

    /// <summary>Points count from the lower left corner.</summary>
    public static bool Contains(Vector2 point) => point is { X: >= 0 and < Width, Y: >= 0 and < Height };
}
