using Fernway.ContentBuilder.Tiles;
using Fernway.Field;

namespace Fernway.ContentBuilder.Maps;

/// <summary>
/// Puts tiles where they belong: the ground lowest, areas with outlines over it, things on top; what rises above its own foot covers
/// whoever walks behind.
/// </summary>
public sealed class Layers(int width, int height)
{
    /// <summary>The first layer of each kind. Where things stand close together, the nearer ones get further layers.</summary>
    const int Ground = 0, Areas = 1, Things = 50, Tops = 100;

    const int AreasOfGrid = 6;

    readonly SortedDictionary<int, int[]> _tiles = [];
    readonly int[] _steps = [.. Enumerable.Repeat((int)TileMapData.STEP_INIT_NUMBER, width * height)];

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
        ],
    };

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
