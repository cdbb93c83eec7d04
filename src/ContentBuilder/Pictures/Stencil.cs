/*
 * Turns a path into a grid of covered and free pixels. Of is the way in: it measures the path,
 * adds room on each side, draws into a one-byte-a-pixel bitmap and copies what is not zero. Left
 * and Top tell where the grid lies in the path's coordinates, while the indexer counts from 0 at
 * the grid's own corner.
 */
using SkiaSharp;

namespace Fernway.ContentBuilder.Pictures;

/// <summary>The pixels that a path covers, without smoothing, with a free margin all round for ink and shading.</summary>
public sealed class Stencil
{
    const int Margin = 2;

    public int Left { get; }
    public int Top { get; }
    public int Width { get; }
    public int Height { get; }
    public SKRect Bounds { get; }
    readonly bool[] _covered;

    Stencil(SKRect bounds, int left, int top, int width, int height, bool[] covered) =>
        (Bounds, Left, Top, Width, Height, _covered) = (bounds, left, top, width, height, covered);

    /// <summary>
    /// As uint a negative number becomes huge, so one comparison guards both ends. Outside the grid
    /// nothing is covered, and neighbours of edge pixels may be asked for.
    /// </summary>
    public bool this[int x, int y] => (uint)x < (uint)Width && (uint)y < (uint)Height && _covered[y * Width + x];

    /// <param name="stroke">0 fills the path, anything else draws along it with that width.</param>
    public static Stencil Of(SKPath path, float stroke = 0)
    {
        var bounds = path.TightBounds;
        // The bounds are those of the bare path, so a stroke needs room of its own: width 3 gives
        // 2 + 3 = 5 pixels a side.
        var room = Margin + (int)MathF.Ceiling(stroke);
        var left = (int)MathF.Floor(bounds.Left) - room;
        var top = (int)MathF.Floor(bounds.Top) - room;
        var width = (int)MathF.Ceiling(bounds.Right) + room - left;
        var height = (int)MathF.Ceiling(bounds.Bottom) + room - top;
        // Written as "not smaller" so that NaN, which fails every comparison, is refused too,
        // before any bitmap is made.
        if (!(Math.Max(bounds.Width, bounds.Height) + room < Numbers.Far))
            throw new SourceFault("this path is larger than any picture");
        using var map = new SKBitmap(new SKImageInfo(width, height, SKColorType.Alpha8));
        using (var canvas = new SKCanvas(map))
        using (var paint = new SKPaint { IsAntialias = false, Color = SKColors.Black })
        {
            if (stroke > 0)
                (paint.Style, paint.StrokeWidth, paint.StrokeCap, paint.StrokeJoin) = (SKPaintStyle.Stroke, stroke, SKStrokeCap.Round, SKStrokeJoin.Round);
            canvas.Translate(-left, -top);
            canvas.DrawPath(path, paint);
        }
        var covered = new bool[width * height];
        var pixels = map.GetPixelSpan();
        // Rows of the bitmap may be padded, so they start at multiples of RowBytes and not of
        // width.
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                covered[y * width + x] = pixels[y * map.RowBytes + x] != 0;
        return new(bounds, left, top, width, height, covered);
    }
}
