/*
 * Holds an image as an array of pixels and lays, cuts, fades, enlarges, recolours and encodes it.
 * Access through the indexer ignores places outside the picture, which lets Lay and Cut reach over
 * the edges. Faded changes the picture itself, and Enlarged and Recoloured return the same object
 * when there is nothing to do, so a result can share its pixels with its source.
 */
using SkiaSharp;

namespace Fernway.ContentBuilder.Pictures;

/// <summary>Pixels in rows from the top, red in the lowest byte, alpha in the highest.</summary>
public sealed class Picture(int width, int height)
{
    public int Width { get; } = width;
    public int Height { get; } = height;
    public uint[] Pixels { get; } = new uint[width * height];

    public uint this[int x, int y]
    {
        get => Holds(x, y) ? Pixels[y * Width + x] : 0;
        set
        {
            if (Holds(x, y))
                Pixels[y * Width + x] = value;
        }
    }

    /// <summary>
    /// One comparison covers both ends, since a negative number becomes a huge one as uint.
    /// </summary>
    public bool Holds(int x, int y) => (uint)x < (uint)Width && (uint)y < (uint)Height;

    /// <summary>Lays another picture on top; what is clear there stays as it was, and shadows darken it.</summary>
    public void Lay(Picture other, int left, int top, bool flip = false, bool upsideDown = false)
    {
        for (var y = 0; y < other.Height; y++)
            for (var x = 0; x < other.Width; x++)
            {
                var pixel = other.Pixels[y * other.Width + x];
                if (pixel == 0)
                    continue;
                var (atX, atY) = (left + (flip ? other.Width - 1 - x : x), top + (upsideDown ? other.Height - 1 - y : y));
                // Only an opaque pixel below is mixed with the new one. Elsewhere the upper pixel
                // replaces it, alpha included, so a shadow laid on clear ground keeps its alpha
                // and can still darken what the result is laid on.
                this[atX, atY] = this[atX, atY] >> 24 == 255 ? Mixed(pixel, this[atX, atY]) : pixel;
            }
    }

    /// <summary>A colour through which an opaque one shines.</summary>
    static uint Mixed(uint upper, uint lower)
    {
        // The result is opaque, each channel weighted by the upper alpha: 0 with alpha 128 over
        // 200 gives (0 * 128 + 200 * 127) / 255 = 99.
        var (alpha, mixed) = (upper >> 24, 0xff000000);
        for (var shift = 0; shift < 24; shift += 8)
            mixed |= ((upper >> shift & 255) * alpha + (lower >> shift & 255) * (255 - alpha)) / 255 << shift;
        return mixed;
    }

    public Picture Cut(int left, int top, int width, int height)
    {
        var part = new Picture(width, height);
        // Parts of the cut that lie outside this picture come out clear.
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                part.Pixels[y * width + x] = this[left + x, top + y];
        return part;
    }

    /// <param name="opacity">In percent.</param>
    public Picture Faded(int opacity)
    {
        // Only alpha shrinks, rounded down: 255 at 50 percent becomes 127. A second call would
        // fade the same pixels again.
        if (opacity < 100)
            foreach (ref var pixel in Pixels.AsSpan())
                pixel = (pixel >> 24) * (uint)opacity / 100 << 24 | pixel & 0xffffff;
        return this;
    }

    public Picture Enlarged(int times)
    {
        if (times == 1)
            return this;
        var result = new Picture(Width * times, Height * times);
        // Finds the source pixel for each new one. With Width 2 and times 2, i = 6 is row 1,
        // column 2 of the result, and so row 0, column 1 of the source.
        for (var i = 0; i < result.Pixels.Length; i++)
            result.Pixels[i] = Pixels[i / result.Width / times * Width + i % result.Width / times];
        return result;
    }

    /// <summary>The first letter of one list becomes the first of the other, and so on.</summary>
    public Picture Recoloured(string from, string to)
    {
        if (from.Length == 0)
            return this;
        // Whole pixels are compared, alpha included, so a faded colour is not swapped. Each pixel
        // is looked up once, so "ab=ba" exchanges two colours. A letter twice in from would make
        // ToDictionary throw; Palette.Swap rules that out.
        var swaps = from.Zip(to).ToDictionary(pair => Palette.Colour(pair.First), pair => Palette.Colour(pair.Second));
        var result = new Picture(Width, Height);
        for (var i = 0; i < Pixels.Length; i++)
            result.Pixels[i] = swaps.GetValueOrDefault(Pixels[i], Pixels[i]);
        return result;
    }

    public unsafe byte[] ToPng()
    {
        // The pixmap reads the array where it lies, so it must stay pinned until Encode is done.
        // Unpremul fits because colours are kept here without being multiplied by alpha.
        fixed (uint* pixels = Pixels)
        {
            var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
            using var map = new SKPixmap(info, (nint)pixels);
            using var data = map.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.NoFilters, 6));
            return data!.ToArray();
        }
    }
}
