using System.Numerics;

namespace Engine2D;

/// <summary>
/// A part of a texture that is drawn as one thing. The part counts in pixels from the lower left, the pivot as a share of the part.
/// The borders (left, bottom, right, top) keep their size when the sprite is stretched over a larger rectangle.
/// </summary>
public sealed class Sprite
{
    public Sprite(Texture texture, Rect? part = null, Vector2? pivot = null, Borders borders = default, string name = "")
    {
        Texture = texture;
        Part = part ?? new Rect(Vector2.Zero, texture.Size);
        Pivot = pivot ?? new Vector2(0.5f);
        Borders = borders;
        Name = name.Length > 0 ? name : texture.Name;
        Uv = new Rect(Part.Min / texture.Size, Part.Size / texture.Size);
    }

    public string Name { get; }
    public Texture Texture { get; }
    public Rect Part { get; }
    public Vector2 Pivot { get; }
    public Borders Borders { get; }

    /// <summary>In pixels.</summary>
    public Vector2 Size => Part.Size;

    /// <summary>The part as texture coordinates.</summary>
    public Rect Uv { get; }
}

/// <summary>Widths of the four edges, in pixels.</summary>
public readonly record struct Borders(float Left, float Bottom, float Right, float Top)
{
    public Borders(float all) : this(all, all, all, all) { }
}
