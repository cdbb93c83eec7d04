using System.Numerics;

namespace Fernway.Field;

/// <summary>
/// The whole map as one small picture, a quarter of the size in which one walks on it. Of a world only the islands are shown, with some
/// water around them.
/// </summary>
/// <param name="Area">What it shows, in chips.</param>
sealed record MapPicture(Texture Texture, ChipRect Area)
{
    const int Shrink = 4, Water = 5;

    public float Width => Texture.Width;
    public float Height => Texture.Height;
    public Vector2 Size => Texture.Size;

    public static MapPicture Draw(TileGrid grid)
    {
        var atlas = Smaller(grid.Atlas.Set.m_atlasTexture);
        var tile = grid.Atlas.Set.TileWidth / Shrink;
        var area = Land(grid);
        var picture = new Texture(area.Width * tile, area.Height * tile, sharp: true, "map");
        foreach (var layer in grid.Layers)
            if (layer.Stored.Visible)
                for (var y = 0; y < area.Height; y++)
                    for (var x = 0; x < area.Width; x++)
                        DrawTile(picture, atlas, grid, layer, area.X + x + (area.Y + y) * grid.Width, x * tile, y * tile, tile);
        picture.Changed();
        return new MapPicture(picture, area);
    }

    /// <summary>Where on the picture a place of the world lies, as a share of its size from the upper left corner, y upwards.</summary>
    public Vector2 PointOf(Vector2 place)
    {
        var world = Area.ToWorld();
        var point = (place - new Vector2(world.X, world.Top)) / world.Size;
        // Who sails beyond the picture is seen at its edge.
        return new Vector2(Math.Clamp(point.X, 0, 1), Math.Clamp(point.Y, -1, 0));
    }

    static ChipRect Land(TileGrid grid)
    {
        var (left, top, right, bottom) = (grid.Width, grid.Height, 0, 0);
        for (var i = 0; i < grid.m_tiles_step.Length; i++)
        {
            if (grid.m_tiles_step[i] == TileMapData.STEP_UMI)
                continue;
            var (y, x) = Math.DivRem(i, grid.Width);
            (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x), Math.Max(bottom, y));
        }
        (left, top) = (Math.Max(0, left - Water), Math.Max(0, top - Water));
        return new ChipRect(left, top, Math.Min(grid.Width, right + 1 + Water) - left, Math.Min(grid.Height, bottom + 1 + Water) - top);
    }

    static void DrawTile(Texture picture, Texture atlas, TileGrid grid, MapLayer layer, int at, int x, int y, int size)
    {
        if (layer.Tiles[at] < 0)
            return;
        var whole = grid.Atlas.TypeOf(layer.Tiles[at]) is eTileType.NORMAL or eTileType.OBJECTS;
        var part = whole ? size : size / 2;
        for (var quarter = 0; quarter < (whole ? 1 : 4); quarter++)
        {
            var (fromX, fromY) = grid.Atlas.AutoTileRects[layer.TilePartsIdx[at * 4 + quarter]];
            var (toX, toY) = (x + (quarter & 1) * part, y + (quarter >> 1) * part);
            for (var row = 0; row < part; row++)
                for (var column = 0; column < part; column++)
                {
                    var color = atlas.Pixels[fromX / Shrink + column + (atlas.Height - 1 - fromY / Shrink - row) * atlas.Width];
                    ref var pixel = ref picture.Pixels[toX + column + (picture.Height - 1 - toY - row) * picture.Width];
                    pixel = Color.Lerp(pixel, (Color)color with { A = 1 }, color.A / 255f);
                }
        }
    }

    /// <summary>Each pixel is the mean of those that it stands for.</summary>
    static Texture Smaller(Texture atlas)
    {
        var small = new Texture(atlas.Width / Shrink, atlas.Height / Shrink);
        for (var i = 0; i < small.Pixels.Length; i++)
        {
            var (y, x) = Math.DivRem(i, small.Width);
            var (red, green, blue, alpha) = (0, 0, 0, 0);
            for (var pixel = 0; pixel < Shrink * Shrink; pixel++)
            {
                var color = atlas.Pixels[x * Shrink + pixel % Shrink + (y * Shrink + pixel / Shrink) * atlas.Width];
                (red, green, blue, alpha) = (red + color.R * color.A, green + color.G * color.A, blue + color.B * color.A, alpha + color.A);
            }
            if (alpha > 0)
                small.Pixels[i] = new Color32((byte)(red / alpha), (byte)(green / alpha), (byte)(blue / alpha), (byte)(alpha / (Shrink * Shrink)));
        }
        return small;
    }
}
