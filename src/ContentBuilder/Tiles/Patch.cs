using Fernway.ContentBuilder.Pictures;

namespace Fernway.ContentBuilder.Tiles;

/// <summary>
/// An area of ground that finds its own outline: water with a shore, a path through grass. The game cuts it into quarter tiles and
/// puts them together by their neighbours, so all it needs is a small island of the stuff and its inner corners.
/// </summary>
/// <param name="Fill">One seamless tile.</param>
/// <param name="Rim">Colours from the outline inwards; "." leaves the ground below visible.</param>
/// <param name="Bank">The same along the upper outline, where one looks down a slope.</param>
/// <param name="Wild">How far the outline strays, in pixels.</param>
/// <param name="Round">The radius of its corners.</param>
public sealed record Patch(Picture Fill, string Rim, string Bank, float Wild, float Round)
{
    const int Tile = TileSetFile.Tile;

    /// <summary>2 x 3 tiles: a sample and the inner corners, below them the island.</summary>
    public Picture WithCorners()
    {
        var block = new Picture(2 * Tile, 3 * Tile);
        block.Lay(Fill, 0, 0);
        block.Lay(InnerCorners(), Tile, 0);
        block.Lay(Island(), 0, Tile);
        return block;
    }

    /// <summary>2 x 2 tiles with an outline all round.</summary>
    public Picture Island()
    {
        const int size = 2 * Tile;
        return Paint(size, (x, y) =>
        {
            var (dx, dy) = (Math.Min(x, size - x), Math.Min(y, size - y));
            var inside = dx < Round && dy < Round
                ? Round - MathF.Sqrt((Round - dx) * (Round - dx) + (Round - dy) * (Round - dy))
                : Math.Min(dx, dy);
            return (inside, y <= size / 2 && dy <= dx);
        });
    }

    Picture InnerCorners() => Paint(Tile, (x, y) =>
    {
        var (dx, dy) = (Math.Min(x, Tile - x), Math.Min(y, Tile - y));
        return (MathF.Sqrt(dx * dx + dy * dy), y < Tile / 2 && dx <= dy);
    });

    Picture Paint(int size, Func<float, float, (float Inside, bool Above)> depth)
    {
        var picture = new Picture(size, size);
        for (var y = 0; y < size; y++)
            for (var x = 0; x < size; x++)
            {
                var (inside, above) = depth(x + 0.5f, y + 0.5f);
                var rim = above ? Bank : Rim;
                var step = (int)(inside - Stray(above ? x : y));
                var letter = inside < Stray(above ? x : y) ? '.' : step < rim.Length ? rim[step] : ' ';
                picture[x, y] = letter == ' ' ? Fill[x % Tile, y % Tile] : Palette.Colour(letter);
            }
        return picture;
    }

    /// <summary>The same at every tile's border, so that the pieces meet.</summary>
    float Stray(int along) => Wild * (0.5f + 0.3f * MathF.Sin(along * 2 * MathF.PI / Tile) + 0.2f * MathF.Sin(along * 6 * MathF.PI / Tile + 1));
}
