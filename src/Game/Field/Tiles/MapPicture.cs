namespace Fernway.Field;

/// <summary>
/// Draws a whole map as one small picture, a quarter of its size, for the small map and the large one. The last picture is kept for
/// as long as the map stays the same, and released when another is asked for.
/// </summary>
sealed class MapPicture
{
    const int Shrink = 4;

    /// <summary>A picture wider than the largest small map is seen reduced, which hard pixel edges would make grainy.</summary>
    const int WidestSharp = 480;

    static readonly Color32 Fog = new(32, 32, 32);

    readonly Dictionary<Texture, Texture> _smallAtlases = [];
    TileGrid? _grid;
    Texture? _picture;

    public static Texture Of(TileGrid grid) => Engine.Current.GetOrMake(static _ => new MapPicture()).Get(grid);

    Texture Get(TileGrid grid)
    {
        if (grid == _grid)
            return _picture!;
        var set = grid.Atlas.Set;
        if (!_smallAtlases.TryGetValue(set.m_atlasTexture, out var atlas))
            _smallAtlases.Add(set.m_atlasTexture, atlas = Smaller(set.m_atlasTexture));
        var tile = set.TileWidth / Shrink;
        _picture?.Dispose();
        (_grid, _picture) = (grid, new Texture(grid.Width * tile, grid.Height * tile, sharp: grid.Width * tile <= WidestSharp, "map"));
        foreach (var layer in grid.Layers.Where(static layer => layer.Stored.Visible))
            for (var at = 0; at < layer.Tiles.Length; at++)
                if (layer.IsFog ? layer.Tiles[at] != 0 : layer.Tiles[at] >= 0)
                    DrawTile(_picture, atlas, grid, layer, at, tile);
        _picture.Changed();
        return _picture;
    }

    static void DrawTile(Texture picture, Texture atlas, TileGrid grid, MapLayer layer, int at, int size)
    {
        var (y, x) = Math.DivRem(at, grid.Width);
        var whole = !layer.IsFog && grid.Atlas.IsWhole(layer.Tiles[at]);
        var part = whole ? size : size / 2;
        for (var quarter = 0; quarter < (whole ? 1 : 4); quarter++)
        {
            var (fromX, fromY) = layer.IsFog ? default : grid.Atlas.AutoTileRects[grid.PartAt(layer, x, y, quarter)];
            var (toX, toY) = (x * size + (quarter & 1) * part, y * size + (quarter >> 1) * part);
            for (var row = 0; row < part; row++)
            {
                var from = atlas.Pixels.AsSpan(fromX / Shrink + (atlas.Height - 1 - fromY / Shrink - row) * atlas.Width, part);
                var to = picture.Pixels.AsSpan(toX + (picture.Height - 1 - toY - row) * picture.Width, part);
                for (var column = 0; column < part; column++)
                    to[column] = Over(to[column], layer.IsFog ? Fog with { A = layer.FogAlpha(at, quarter) } : from[column]);
            }
        }
    }

    static Color32 Over(Color32 below, Color32 color) => color.A switch
    {
        0 => below,
        byte.MaxValue => color,
        _ => Color.Lerp(below, (Color)color with { A = 1 }, color.A / 255f),
    };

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
                small.Pixels[i] = new Color32(
                    (byte)(red / alpha), (byte)(green / alpha), (byte)(blue / alpha), (byte)(alpha / (Shrink * Shrink)));
        }
        return small;
    }
}
