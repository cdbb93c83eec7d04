namespace Fernway.Field;

/// <summary>
/// The live map: which tiles lie where, what blocks, how high the ground is. It stands with its
/// upper left corner at the world's origin; tile y counts downwards.
/// </summary>
public sealed partial class TileGrid
{
    /// <summary>The longest side of a map whose small picture still fits into a texture.</summary>
    const int MostTiles = 680;

    public TileGrid(FieldTileSet set, TileMapData map)
    {
        if (map.TileMapWidth is < 1 or > MostTiles || map.TileMapHeight is < 1 or > MostTiles)
            throw new FormatException($"A map of {map.TileMapWidth} x {map.TileMapHeight} tiles cannot be shown.");
        Atlas = new TileAtlas(set);
        Map = map;
        var count = map.TileMapWidth * map.TileMapHeight;
        m_tiles_step = new short[count];
        var steps = new int[count];
        Array.Fill(steps, TileMapData.STEP_INIT_NUMBER);
        TileRuns.Read(map.m_tiles_step, steps);
        for (var i = 0; i < count; i++)
            m_tiles_step[i] = (short)steps[i];
        Layers = [.. map.TileData.Select(layer => new MapLayer(layer, count, Atlas.TileCount))];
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

    /// <summary>
    /// The part of the atlas that shows one quarter of a chip, or the whole of a whole tile. The layer must have a tile there.
    /// </summary>
    /// <param name="quarter">0 upper left, 1 upper right, 2 lower left, 3 lower right.</param>
    public int PartAt(MapLayer layer, int x, int y, int quarter)
    {
        var id = layer.Tiles[x + y * Width];
        return Atlas.IsWhole(id)
            ? Autotiles.WholeTile(Atlas, id, Atlas.TypeOf(id))
            : Autotiles.Part(Atlas, id, Atlas.TypeOf(id), quarter, ShapeAt(layer, x, y, quarter));
    }

    /// <summary>
    /// Worked out from the three neighbours that touch the quarter; a neighbour outside the map counts as the same tile.
    /// </summary>
    eTilePartType ShapeAt(MapLayer layer, int x, int y, int quarter)
    {
        var id = layer.Tiles[x + y * Width];
        var (besideX, besideY) = (x + (quarter & 1) * 2 - 1, y + (quarter >> 1) * 2 - 1);
        return Autotiles.Shape(Same(x, besideY), Same(besideX, y), Same(besideX, besideY));

        bool Same(int otherX, int otherY) => !Contains(otherX, otherY) || layer.Tiles[otherX + otherY * Width] == id;
    }
}
