using System.Numerics;

namespace Engine2D;

/// <summary>Shows a sprite at its object's place, 100 pixels to the world unit.</summary>
public sealed class SpriteRenderer : Renderer
{
    public const float PixelsPerUnit = 100;

    public Sprite? Sprite { get; set; }
    public Color Color { get; set; } = Color.White;

    /// <summary>Laid over the sprite's own colours, as strongly as its alpha says.</summary>
    public Color Mix { get; set; } = Color.Clear;
    public Material? Material { get; set; }

    /// <summary>The upright rectangle around the sprite, in world units.</summary>
    public Rect Bounds => Area.Transform(Object.WorldPlace.Matrix);

    Rect Area
    {
        get
        {
            var size = (Sprite?.Size ?? Vector2.Zero) / PixelsPerUnit;
            return new Rect(-size * (Sprite?.Pivot ?? Vector2.Zero), size);
        }
    }

    protected internal override void Draw(Painter painter)
    {
        if (Sprite is not { } sprite || Color.A <= 0)
            return;
        var place = sprite.Texture.Sharp ? painter.OnPixel(Object.WorldPlace.Matrix) : Object.WorldPlace.Matrix;
        var area = Area;
        if (painter.Sees(area, place))
            painter.Quad(sprite.Texture, Material, place, area, sprite.Uv, Color, Mix);
    }
}
