namespace Fernway.Field;

/// <summary>Chooses the quarters of a tile's picture, so that patches of the same tile get edges and corners.</summary>
static class Autotiles
{
    // Column and row of the part inside the autotile's block, by quarter and shape.
    static readonly (int X, int Y)[][] TILE_OFFSETS =
    [
        [(2, 0), (0, 2), (2, 4), (2, 2), (0, 4)],
        [(3, 0), (3, 2), (1, 4), (1, 2), (3, 4)],
        [(2, 1), (0, 5), (2, 3), (2, 5), (0, 3)],
        [(3, 1), (3, 5), (1, 3), (1, 5), (3, 3)],
    ];

    public static eTilePartType Shape(bool vertical, bool horizontal, bool diagonal) => (vertical, horizontal) switch
    {
        (true, true) => diagonal ? eTilePartType.INTERIOR : eTilePartType.INT_CORNER,
        (false, false) => eTilePartType.EXT_CORNER,
        (false, true) => eTilePartType.H_SIDE,
        (true, false) => eTilePartType.V_SIDE,
    };

    public static int Part(TileAtlas atlas, int id, eTileType type, int quarter, eTilePartType shape)
    {
        var (x, y) = TILE_OFFSETS[quarter][(int)shape];
        var place = TileAtlas.MappedIdx(id % FieldTileSet.TILES_PER_SUB_TILESET) - 32 * (int)type;
        var (column, row) = (place % TileAtlas.AutoTilesPerRow, place / TileAtlas.AutoTilesPerRow);
        int above;
        switch (type)
        {
            case eTileType.BUILDINGS:
                above = 4 * row;
                y = Math.Max(0, y - 2);
                break;
            case eTileType.WALLS:
                // Rows of wall tops (six parts high) and wall faces (four) take turns. Faces have no inner corners of their own.
                above = 10 * (row / 2) + row % 2 * 6;
                if (row % 2 == 1)
                    (x, y) = y >= 2 ? (x, y - 2) : (x == 3 ? 1 : 2, y == 1 ? 3 : 0);
                break;
            default:
                above = 6 * row;
                break;
        }
        return atlas.FirstPart(id, type) + (above + y) * 4 * TileAtlas.AutoTilesPerRow + 4 * column + x;
    }

    /// <summary>The ids go down the eight left columns, then down the eight right ones where there are any.</summary>
    public static int WholeTile(TileAtlas atlas, int id, eTileType type)
    {
        var local = id % FieldTileSet.TILES_PER_SUB_TILESET;
        if (type == eTileType.NORMAL)
            return atlas.FirstPart(id, type) + local - 128;
        var (column, row) = (local % 8, local / 8);
        return atlas.FirstPart(id, type) + (row > 15 ? column + 8 : column) + row % 16 * 16;
    }
}
