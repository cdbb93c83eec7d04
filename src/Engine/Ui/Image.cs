/*
 * Draws a rectangle of a canvas as textured quads. Draw skips what the painter does not see, moves
 * the area to whole pixels and then goes by Kind: one quad for plain and filled, up to nine fields
 * for the sliced kinds, a grid of copies for tiled. Areas stay in local space, and the matrix
 * handed along with each quad places them.
 */
using System.Numerics;

namespace Engine2D;

public enum ImageKind
{
    /// <summary>Stretched over the whole rectangle.</summary>
    Plain,
    /// <summary>The sprite's borders keep their size, the rest is stretched.</summary>
    Sliced,
    /// <summary>As sliced, but what lies between the borders is repeated, about as large as it is.</summary>
    SlicedTiled,
    /// <summary>Repeated at its own size from the lower left corner.</summary>
    Tiled,
    /// <summary>Uncovered from the left as far as <see cref="Image.Filled"/> says.</summary>
    Filled,
}

/// <summary>Shows a sprite, or a plain colour without one.</summary>
public sealed class Image : Graphic
{
    public Sprite? Sprite { get; set; }
    public ImageKind Kind { get; set; }

    /// <summary>The part that a filled image shows, 0 to 1.</summary>
    public float Filled { get; set; } = 1;

    /// <summary>As large as the sprite is.</summary>
    public void SetNativeSize()
    {
        if (Sprite != null)
            Object.Rect.Size = Sprite.Size;
    }

    protected override void Draw(Painter painter, Color tint)
    {
        var place = Object.WorldPlace.Matrix;
        if (!painter.Sees(Object.Rect.Local, place))
            return;
        var area = AreaOnPixels(painter);
        var color = Color * tint;
        var uv = Sprite?.Uv ?? new Rect(0, 0, 1, 1);
        var texture = Sprite?.Texture ?? Texture.White;
        if (Kind == ImageKind.Filled)
        {
            // Area and uv shrink by the same share, so the sprite is cut and not squeezed: at
            // 0.25, an area 200 wide becomes 50 wide and shows the left quarter.
            var share = Math.Clamp(Filled, 0, 1);
            (area, uv) = (area with { Width = area.Width * share }, uv with { Width = uv.Width * share });
        }
        // Without a sprite there are no borders and no size to repeat, so these kinds, too, end in
        // the single white quad.
        if (Kind is ImageKind.Sliced or ImageKind.SlicedTiled && Sprite != null)
            DrawSliced(painter, Sprite, place, area, color);
        else if (Kind == ImageKind.Tiled && Sprite != null)
            DrawTiled(painter, Sprite, place, area, color);
        else if (area.Width > 0)
            painter.Quad(texture, Material, place, area, uv, color);
    }

    void DrawSliced(Painter painter, Sprite sprite, in Matrix3x2 place, Rect area, Color32 color)
    {
        var borders = sprite.Borders;
        // A rectangle too small for both borders shows both, squeezed.
        var squeeze = new Vector2(
            Math.Min(1, area.Width / Math.Max(borders.Left + borders.Right, 1)),
            Math.Min(1, area.Height / Math.Max(borders.Bottom + borders.Top, 1)));
        // Borders of 20 and 20 in a width of 30 give a squeeze of 0.75: each takes 15, the inner
        // edges meet and the middle column is left out.
        Span<float> xs = [area.X, area.X + borders.Left * squeeze.X, area.Right - borders.Right * squeeze.X, area.Right];
        Span<float> ys = [area.Y, area.Y + borders.Bottom * squeeze.Y, area.Top - borders.Top * squeeze.Y, area.Top];
        var (uv, pixel) = (sprite.Uv, sprite.Uv.Size / sprite.Size);
        // The uv edges ignore the squeeze, so a narrowed border still shows its whole strip of the
        // texture.
        Span<float> us = [uv.X, uv.X + borders.Left * pixel.X, uv.Right - borders.Right * pixel.X, uv.Right];
        Span<float> vs = [uv.Y, uv.Y + borders.Bottom * pixel.Y, uv.Top - borders.Top * pixel.Y, uv.Top];
        var (across, up) = Kind == ImageKind.SlicedTiled
            ? (Repeats(xs[2] - xs[1], sprite.Size.X - borders.Left - borders.Right),
                Repeats(ys[2] - ys[1], sprite.Size.Y - borders.Bottom - borders.Top))
            : (1, 1);
        // Corners are drawn once; the lower and upper edges repeat only across, the sides only
        // upwards, the middle both ways.
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                if (xs[column + 1] > xs[column] && ys[row + 1] > ys[row])
                    DrawRepeated(painter, sprite.Texture, place,
                        Rect.Between(new Vector2(xs[column], ys[row]), new Vector2(xs[column + 1], ys[row + 1])),
                        Rect.Between(new Vector2(us[column], vs[row]), new Vector2(us[column + 1], vs[row + 1])), color,
                        column == 1 ? across : 1, row == 1 ? up : 1);
    }

    /// <summary>
    /// Whole copies only: a length of 100 with a piece of 30 gives 3, which DrawRepeated stretches
    /// to 33.3 each. The least is 1, also when the borders leave no piece.
    /// </summary>
    static int Repeats(float length, float piece) => piece > 0 ? Math.Max(1, (int)MathF.Round(length / piece)) : 1;

    void DrawRepeated(Painter painter, Texture texture, in Matrix3x2 place, Rect area, Rect uv, Color32 color, int across, int up)
    {
        var size = area.Size / new Vector2(across, up);
        for (var y = 0; y < up; y++)
            for (var x = 0; x < across; x++)
                painter.Quad(texture, Material, place, new Rect(area.Min + new Vector2(x, y) * size, size), uv, color);
    }

    void DrawTiled(Painter painter, Sprite sprite, in Matrix3x2 place, Rect area, Color32 color)
    {
        for (var y = area.Y; y < area.Top; y += sprite.Size.Y)
            for (var x = area.X; x < area.Right; x += sprite.Size.X)
            {
                // The last column and row are cut: in a width of 250, a sprite 100 wide shows 100,
                // 100 and 50, the last with the left half of its uv.
                var shown = Vector2.Min(sprite.Size, area.Max - new Vector2(x, y));
                painter.Quad(sprite.Texture, Material, place, new Rect(new Vector2(x, y), shown),
                    new Rect(sprite.Uv.Min, sprite.Uv.Size * shown / sprite.Size), color);
            }
    }
}
