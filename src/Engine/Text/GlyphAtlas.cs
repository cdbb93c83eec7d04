using System.Numerics;

namespace Engine2D;

/// <summary>Where the picture of a letter is, and where it lies from the point at which the letter is written, in pixels, y up.</summary>
sealed record Glyph(Texture Page, Rect Uv, Rect Area);

/// <summary>Keeps the pictures of letters in a few large textures, so that a text is one batch. They lie on shelves.</summary>
sealed class GlyphAtlas
{
    const int Side = 2048;
    const int Gap = 1;

    sealed class Shelf(Texture page, int bottom, int height)
    {
        public readonly Texture Page = page;
        public readonly int Bottom = bottom, Height = height;
        public int Used;
    }

    readonly List<Shelf> _shelves = [];
    Texture? _page;
    int _top;

    /// <summary>Takes over a picture of white in many strengths, rows from the top down.</summary>
    public Glyph Add(ReadOnlySpan<byte> strengths, int width, int height, Vector2 lowerLeft)
    {
        var shelf = FindShelf(width + Gap, height + Gap);
        var (x, y, page) = (shelf.Used, shelf.Bottom, shelf.Page);
        shelf.Used += width + Gap;
        for (var row = 0; row < height; row++)
        {
            var to = page.Pixels.AsSpan((y + height - 1 - row) * Side + x, width);
            for (var i = 0; i < width; i++)
                to[i] = Color32.White with { A = strengths[row * width + i] };
        }
        page.Changed(y, y + height);
        return new Glyph(page, new Rect(new Vector2(x, y) / Side, new Vector2(width, height) / Side), new Rect(lowerLeft, new Vector2(width, height)));
    }

    Shelf FindShelf(int width, int height)
    {
        foreach (var shelf in _shelves)
            if (shelf.Height >= height && shelf.Height <= height * 5 / 4 + 2 && shelf.Used + width <= Side)
                return shelf;
        if (_page == null || _top + height > Side)
        {
            _page = new Texture(Side, Side, name: "letters");
            _top = 0;
        }
        var added = new Shelf(_page, _top, height);
        _top += height;
        _shelves.Add(added);
        return added;
    }
}
