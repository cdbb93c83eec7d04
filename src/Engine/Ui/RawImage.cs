namespace Engine2D;

/// <summary>Shows any part of a texture.</summary>
public sealed class RawImage : Graphic
{
    public Texture? Texture { get; set; }

    /// <summary>The part, in texture coordinates.</summary>
    public Rect Uv { get; set; } = new(0, 0, 1, 1);

    protected override void Draw(Painter painter, Color tint) =>
        painter.Quad(Texture ?? Texture.White, Material, Object.WorldPlace.Matrix, AreaOnPixels(painter), Uv, Color * tint);
}
