namespace Fernway.Field;

/// <summary>
/// The live map as everybody on the field knows it: which tiles lie where, what blocks, how high the ground is. It stands with its
/// upper left corner at the world's origin; tile y counts downwards.
/// </summary>
public sealed partial class TileGrid
{
    /// <summary>Longest side of a map.</summary>
    const int MostTiles = 1024;

    public TileGrid(FieldTileSet set, TileMapData map)
    {
        if (map.TileMapWidth is < 1 or > MostTiles || map.TileMapHeight is < 1 or > MostTiles)
            throw new FormatException($"A map of {map.TileMapWidth} x {map.TileMapHeight} tiles cannot be shown.");
        Atlas = new TileAtlas(set);
        Map = map;
        var count = map.TileMapWidth * map.TileMapHeight;
        m_tiles_step = new short[count];
        Array.Fill(m_tiles_step, TileMapData.STEP_INIT_NUMBER);
        var steps = new int[count];
        Array.Fill(steps, TileMapData.STEP_INIT_NUMBER);
        TileRuns.Read(map.m_tiles_step, steps);
        for (var i = 0; i < count; i++)
            m_tiles_step[i] = (short)steps[i];
        Layers = [.. map.TileData.Select(layer => new MapLayer(layer, count))];
        Array.ForEach(Layers, Compose);
    }

    public TileAtlas Atlas { get; }
    public TileMapData Map { get; }
    public int Width => Map.TileMapWidth;
    public int Height => Map.TileMapHeight;

    /// <summary>The lowest layer first.</summary>
    public MapLayer[] Layers { get; }
    public short[] m_tiles_step { get; }

    /// <summary>World size of a tile.</summary>
    public float CellSize => Atlas.Set.TileWidth / 100f;

    public bool Contains(int x, int y) => (uint)x < (uint)Width && (uint)y < (uint)Height;

    void Compose(MapLayer layer)
    {
        for (var y = 0; y < Height; y++)
            for (var x = 0; x < Width; x++)
            {
                var at = x + y * Width;
                var id = layer.Tiles[at];
                if (id < 0)
                    continue;
                if (id >= Atlas.TileCount)
                    throw new FormatException($"Layer \"{layer.Stored.Name}\" has tile {id} at {x},{y}, the tile set ends at {Atlas.TileCount - 1}.");
                var type = Atlas.TypeOf(id);
                if (type is eTileType.NORMAL or eTileType.OBJECTS)
                {
                    layer.TilePartsIdx[at * 4] = Autotiles.WholeTile(Atlas, id, type);
                    layer.TilePartsType[at * 4] = eTilePartType.EXT_CORNER;
                    continue;
                }
                for (var quarter = 0; quarter < 4; quarter++)
                {
                    // Above for the upper quarters, left for the left ones; a neighbour outside counts as the same tile.
                    var (besideX, besideY) = (x + (quarter & 1) * 2 - 1, y + (quarter >> 1) * 2 - 1);
                    var shape = Autotiles.Shape(Same(x, besideY), Same(besideX, y), Same(besideX, besideY));
                    layer.TilePartsType[at * 4 + quarter] = shape;
                    layer.TilePartsIdx[at * 4 + quarter] = Autotiles.Part(Atlas, id, type, quarter, shape);
                }

                bool Same(int otherX, int otherY) =>
                    !Contains(otherX, otherY) || layer.Tiles[otherX + otherY * Width] == id;
            }
    }
}
