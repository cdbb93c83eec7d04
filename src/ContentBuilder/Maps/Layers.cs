using Fernway.ContentBuilder.Tiles;
using Fernway.Field;

namespace Fernway.ContentBuilder.Maps;

/// <summary>
/// Puts tiles where they belong: the ground lowest, areas with outlines over it, things on top; what rises above its own tile covers
/// whoever walks behind.
/// </summary>
public sealed class Layers(int width, int height)
{
    const int Ground = 0, Area = 1, UpperArea = 2, Thing = 3, Tops = 4;
    const int FirstWholeTile = 128;

    static readonly string[] Names = ["ground", "area", "upper area", "things", "tops"];

    readonly int[][] _tiles = [.. Names.Select(_ => Enumerable.Repeat(TileRuns.Empty, width * height).ToArray())];
    readonly int[] _steps = new int[width * height];

    public void Lay(Legend.Entry entry, int x, int y)
    {
        _steps[x + y * width] = entry.Step;
        for (var i = 0; i < entry.Tiles.Length; i++)
        {
            var tile = Choose(entry.Tiles[i], x, y, i);
            if (tile.Id < FirstWholeTile)
                Put(_tiles[Area][x + y * width] == TileRuns.Empty ? Area : UpperArea, x, y, tile.Id);
            else if (i == 0)
                Put(Ground, x, y, tile.Id);
            else
                for (var row = 0; row < tile.Rows; row++)
                    for (var column = 0; column < tile.Columns; column++)
                        Put(row == tile.Rows - 1 ? Thing : Tops, x + column, y - (tile.Rows - 1) + row, tile.Id + row * 8 + column);
        }
    }

    public TileMapData ToData() => new()
    {
        TileMapWidth = width,
        TileMapHeight = height,
        m_tiles_step = TileRuns.Write(_steps),
        TileData =
        [
            .. _tiles.Index().Where(layer => layer.Item.Any(tile => tile != TileRuns.Empty)).Select(layer => new TileLayer
            {
                Name = Names[layer.Index],
                LayerType = layer.Index == Tops ? eLayerType.Overlay : eLayerType.Ground,
                SortingOrder = layer.Index,
                Tiles = TileRuns.Write(layer.Item),
            }),
        ],
    };

    void Put(int layer, int x, int y, int tile)
    {
        if ((uint)x < (uint)width && (uint)y < (uint)height)
            _tiles[layer][x + y * width] = tile;
    }

    /// <summary>By chance, but the same for the same place.</summary>
    static TileName Choose(TileName[] variants, int x, int y, int layer)
    {
        var bits = (uint)(x * 73856093 ^ y * 19349663 ^ layer * 83492791);
        bits = (bits ^ bits >> 15) * 0x2C1B3C6D;
        return variants[(bits ^ bits >> 13) % variants.Length];
    }
}
