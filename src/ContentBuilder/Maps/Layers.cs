using Fernway.ContentBuilder.Tiles;
using Fernway.Field;

namespace Fernway.ContentBuilder.Maps;

/// <summary>
/// Puts tiles where they belong: the ground lowest, areas with outlines over it, things on top; what rises above its own foot covers
/// the people who walk behind it.
/// </summary>
public sealed class Layers(int width, int height)
{
    /// <summary>The first layer of each kind. Where things stand close together, the nearer ones get further layers.</summary>
    const int Ground = 0, Areas = 1, Things = 50, Tops = 100;

    const int AreasOfGrid = 6;

    /// <summary>In the layer of the characters, in front of them all.</summary>
    const int FogOrder = 30200;

    readonly SortedDictionary<int, int[]> _tiles = [];
    readonly int[] _steps = [.. Enumerable.Repeat((int)TileMapData.STEP_INIT_NUMBER, width * height)];
    int[]? _fog;

    /// <summary>
    /// Veils a rectangle of chips. The veil thins out over its two outermost rows of quarters, but not at the map's edge.
    /// </summary>
    /// <param name="percent">How dark it is inside.</param>
    public void LayFog(ChipRect area, int percent)
    {
        const int SoftQuarters = 2;
        if (percent is < 1 or > 100)
            throw new SourceFault("fog is 1 to 100 percent dark");
        var (left, top, wide, tall) = area;
        _fog ??= new int[width * height];
        for (var y = 2 * top; y < 2 * (top + tall); y++)
            for (var x = 2 * left; x < 2 * (left + wide); x++)
            {
                var inside = Math.Min(Inside(x, left, wide, width), Inside(y, top, tall, height));
                var (at, shift) = (x / 2 + y / 2 * width, MapLayer.FogShift(x % 2 + y % 2 * 2));
                var alpha = Math.Max((byte)(_fog[at] >> shift), 255 * percent * (inside + 1) / (100 * (SoftQuarters + 1)));
                _fog[at] = _fog[at] & ~(255 << shift) | alpha << shift;
            }

        static int Inside(int quarter, int first, int length, int mapLength) => Math.Min(SoftQuarters, Math.Min(
            first == 0 ? SoftQuarters : quarter - 2 * first,
            first + length == mapLength ? SoftQuarters : 2 * (first + length) - 1 - quarter));
    }

    /// <param name="grid">0 for the ground, 1 and up for what is laid over it.</param>
    public void Lay(Legend.Entry entry, int x, int y, int grid)
    {
        _steps[x + y * width] = entry.Step ?? _steps[x + y * width];
        for (var i = 0; i < entry.Tiles.Length; i++)
        {
            if (entry.Tiles[i].At(x, y) is not { } tile)
                continue;
            if (i == 0 && grid == 0 && !tile.IsArea)
                Put(Ground, x, y, tile.Id + y % tile.Rows * 8 + x % tile.Columns);
            else if (tile.Columns * tile.Rows == 1)
                Put(Areas + grid * AreasOfGrid + i, x, y, tile.Id);
            else
                Stand(tile, x, y);
        }
    }

    /// <summary>With its lower left tile on the place.</summary>
    void Stand(TileName tile, int x, int y)
    {
        for (var row = 0; row < tile.Rows; row++)
            for (var column = 0; column < tile.Columns; column++)
            {
                var (atX, atY) = (x + column, y - (tile.Rows - 1) + row);
                var layer = tile.IsFoot(row) ? Things : Tops;
                while (_tiles.TryGetValue(layer, out var tiles) && Holds(atX, atY) && tiles[atX + atY * width] != TileRuns.Empty)
                    layer++;
                Put(layer, atX, atY, tile.Id + row * 8 + column);
            }
    }

    /// <summary>The uppermost tile that says anything decides. Walls and fences leave room beside them.</summary>
    public bool Blocks(int x, int y, IReadOnlyList<int> collision) => _tiles.Where(static layer => layer.Key < Tops).Reverse()
        .Select(layer => layer.Value[x + y * width]).Where(static tile => tile != TileRuns.Empty)
        .Select(tile => (eTileCollisionType)collision[tile])
        .FirstOrDefault(static kind => kind is not (eTileCollisionType.EMPTY or eTileCollisionType.OVERLAY)) == eTileCollisionType.BLOCK;

    public TileMapData ToData() => new()
    {
        TileMapWidth = width,
        TileMapHeight = height,
        m_tiles_step = TileRuns.Write(_steps),
        TileData =
        [
            .. _tiles.Select(layer => new TileLayer
            {
                Name = layer.Key switch { Ground => "ground", < Things => "areas", < Tops => "things", _ => "tops" },
                LayerType = layer.Key < Tops ? eLayerType.Ground : eLayerType.Overlay,
                SortingOrder = layer.Key,
                Tiles = TileRuns.Write(layer.Value),
            }),
            .. FogLayer(),
        ],
    };

    TileLayer[] FogLayer() => _fog == null
        ? []
        : [new TileLayer { Name = "fog", LayerType = eLayerType.FogOfWar, SortingOrder = FogOrder, Tiles = TileRuns.WriteFog(_fog) }];

    bool Holds(int x, int y) => (uint)x < (uint)width && (uint)y < (uint)height;

    void Put(int layer, int x, int y, int tile)
    {
        if (!Holds(x, y))
            return;
        if (!_tiles.TryGetValue(layer, out var tiles))
            _tiles[layer] = tiles = [.. Enumerable.Repeat(TileRuns.Empty, width * height)];
        tiles[x + y * width] = tile;
    }
}
