using SkiaSharp;

namespace Fernway.ContentBuilder.Pictures;

/// <summary>A picture in the making, and how the next lines of its drawing will be laid on it.</summary>
public sealed class Easel(Picture picture, Func<string, Picture> drawings)
{
    /// <summary>Ordered thresholds: what makes two flat colours blend into a dusk sky.</summary>
    static readonly int[] Bayer = [0, 8, 2, 10, 12, 4, 14, 6, 3, 11, 1, 9, 15, 7, 13, 5];

    public Picture Picture => picture;
    public char Ink { get; set; } = 'a';
    /// <summary>Shapes are drawn twice, left and right of this line; the light stays where it is.</summary>
    public float? MirrorAt { get; set; }
    public SKMatrix Placing { get; set; } = SKMatrix.Identity;

    /// <summary>A solid body in the tones of a ramp, dark to light, with its own ink line around it.</summary>
    /// <param name="stroke">0 for the area of the path, else the thickness of a limb that follows it.</param>
    public void Shape(string ramp, float roundness, SKPath path, float stroke = 0)
    {
        foreach (var stencil in Stencils(path, stroke))
        {
            var relief = roundness > 0 && ramp.Length > 1 ? new Relief(stencil, roundness) : null;
            for (var y = 0; y < stencil.Height; y++)
                for (var x = 0; x < stencil.Width; x++)
                    if (stencil[x, y])
                        Put(stencil, x, y, Palette.Colour(relief is null ? ramp[ramp.Length / 2] : Tone(ramp, relief.Light(x, y))));
                    else if (Ink != '.' && (stencil[x - 1, y] || stencil[x + 1, y] || stencil[x, y - 1] || stencil[x, y + 1]))
                        Put(stencil, x, y, Palette.Colour(Ink));
        }
    }

    public void Flat(char letter, SKPath path, float stroke = 0)
    {
        foreach (var stencil in Stencils(path, stroke))
            Each(stencil, (x, y) => picture[x, y] = Palette.Colour(letter));
    }

    /// <summary>Colours that run into each other; "." lets what is below shine through.</summary>
    public void Dither(string letters, Func<SKRect, float, float, float> along, SKPath path)
    {
        foreach (var stencil in Stencils(path, 0))
            Each(stencil, (x, y) =>
            {
                var place = Math.Clamp(along(stencil.Bounds, x + 0.5f, y + 0.5f), 0, 0.9999f) * (letters.Length - 1);
                // Each colour keeps a calm band of its own; only between the bands they mix.
                var mix = (place - (int)place - 0.5f) * 1.7f + 0.5f;
                var step = mix > (Bayer[(y & 3) * 4 + (x & 3)] + 0.5f) / 16 ? 1 : 0;
                var colour = Palette.Colour(letters[(int)place + step]);
                if (colour != 0)
                    picture[x, y] = colour;
            });
    }

    /// <summary>Smooth grey from black to white, for masks.</summary>
    public void Fade(Func<SKRect, float, float, float> along, SKPath path)
    {
        foreach (var stencil in Stencils(path, 0))
            Each(stencil, (x, y) => picture[x, y] = 0xff000000 | 0x010101 * (uint)(255 * Math.Clamp(along(stencil.Bounds, x + 0.5f, y + 0.5f), 0, 1)));
    }

    public void Specks(string letters, int count, int seed, SKPath path)
    {
        var random = new Random(seed);
        foreach (var (x, y) in Places(count, random, path))
            picture[x, y] = Palette.Colour(letters[random.Next(letters.Length)]);
    }

    /// <summary>Strews drawings, each standing with the middle of its foot on its place, nearer ones in front.</summary>
    public void Scatter(string[] names, int count, int seed, SKPath path)
    {
        var random = new Random(seed);
        foreach (var (x, y) in Places(count, random, path).OrderBy(p => p.Y).ToList())
        {
            var drawing = drawings(names[random.Next(names.Length)]);
            picture.Lay(drawing, x - drawing.Width / 2, y - drawing.Height + 1, random.Next(2) == 0);
        }
    }

    /// <summary>Fills a path with one drawing, side by side: shingles, bricks, planks.</summary>
    public void Fill(string name, SKPath path)
    {
        var tile = drawings(name);
        foreach (var stencil in Stencils(path, 0))
            Each(stencil, (x, y) =>
            {
                var colour = tile.Pixels[y % tile.Height * tile.Width + x % tile.Width];
                if (colour != 0)
                    picture[x, y] = colour;
            });
    }

    public void Use(string name, int x, int y, bool flip, string from, string to)
    {
        var place = Placing.MapPoint(x, y);
        picture.Lay(drawings(name).Recoloured(from, to), (int)MathF.Round(place.X), (int)MathF.Round(place.Y), flip);
    }

    static char Tone(string ramp, float light)
    {
        // The middle tone is the widest; longer ramps add steps towards light and shade.
        var half = ramp.Length / 2;
        var steps = light > 0 ? (int)(light / 0.34f * half + (light > 0.34f ? 0.001f : 0)) : -(int)(-light / 0.30f * half);
        return ramp[Math.Clamp(half + steps, 0, ramp.Length - 1)];
    }

    void Put(Stencil stencil, int x, int y, uint colour) => picture[stencil.Left + x, stencil.Top + y] = colour;

    void Each(Stencil stencil, Action<int, int> paint)
    {
        for (var y = 0; y < stencil.Height; y++)
            for (var x = 0; x < stencil.Width; x++)
                if (stencil[x, y] && picture.Holds(stencil.Left + x, stencil.Top + y))
                    paint(stencil.Left + x, stencil.Top + y);
    }

    IEnumerable<Stencil> Stencils(SKPath path, float stroke)
    {
        using var placed = new SKPath(path);
        placed.Transform(Placing);
        yield return Stencil.Of(placed, stroke);
        if (MirrorAt is not { } axis)
            yield break;
        using var other = new SKPath(placed);
        other.Transform(SKMatrix.CreateScale(-1, 1, axis, 0));
        yield return Stencil.Of(other, stroke);
    }

    IEnumerable<(int X, int Y)> Places(int count, Random random, SKPath path)
    {
        foreach (var stencil in Stencils(path, 0))
            for (var (found, tries) = (0, 0); found < count && tries < count * 100; tries++)
            {
                var (x, y) = (random.Next(stencil.Width), random.Next(stencil.Height));
                if (!stencil[x, y])
                    continue;
                found++;
                yield return (stencil.Left + x, stencil.Top + y);
            }
    }
}
