/*
 * Builds tile grids in memory, so that a test needs no map asset. Draw writes two run-encoded
 * layers, the ground below and the single tiles above it with the higher sorting order, and joins
 * them to a tile set from Set, which carries the collision kinds.
 */
namespace Fernway.Tests.Field;

/// <summary>Small maps for tests: one ground tile everywhere, and single tiles laid over it.</summary>
static class Maps
{
    static readonly Texture Atlas = new(768, 768);

    public static FieldTileSet Set(params ReadOnlySpan<(int Id, eTileCollisionType Kind)> kinds)
    {
        // Ids that are not listed keep collision kind 0; an id outside 0 to 255 throws.
        var all = new int[256];
        foreach (var (id, kind) in kinds)
            all[id] = (int)kind;
        return new FieldTileSet { m_atlasTexture = Atlas, SubTilesets = [new SubTileset()], AutotileCollType = TileRuns.Write(all) };
    }

    public static TileGrid Draw(int width, int height, int ground, params ReadOnlySpan<(int X, int Y, int Id)> tiles) =>
        Draw(width, height, ground, [], tiles);

    public static TileGrid Draw(
        int width, int height, int ground, ReadOnlySpan<(int, eTileCollisionType)> kinds, params ReadOnlySpan<(int X, int Y, int Id)> tiles)
    {
        var under = new int[width * height];
        Array.Fill(under, ground);
        var over = new int[width * height];
        Array.Fill(over, TileRuns.Empty);
        // Row by row: (5, 6) on a map 12 wide is index 77. A later tile on the same chip replaces
        // the earlier one.
        foreach (var (x, y, id) in tiles)
            over[x + y * width] = id;
        return new TileGrid(Set(kinds), new TileMapData
        {
            TileMapWidth = width,
            TileMapHeight = height,
            TileData = [new TileLayer { Tiles = TileRuns.Write(under) }, new TileLayer { Tiles = TileRuns.Write(over), SortingOrder = 1 }],
        });
    }
}
