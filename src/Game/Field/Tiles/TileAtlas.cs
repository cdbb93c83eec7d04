namespace Fernway.Field;

/// <summary>
/// Where the tiles of a set lie in its atlas picture. Autotiles are put together from quarters, so the picture is cut into a
/// list of parts: quarter tiles where autotiles lie, whole tiles elsewhere. Positions are pixels from the upper left.
/// </summary>
public sealed class TileAtlas
{
    public const int AutoTilesPerRow = 8;

    /// <summary>A region of the picture, in tiles from where the sub-tileset starts.</summary>
    readonly record struct Region(int X, int Y, int Width, int Height, bool Quarters);

    // In the order of eTileType. The regions lie where the drawing template has them.
    static readonly Region[] WithAutotiles =
    [
        new(0, 20, 16, 12, true), new(0, 8, 16, 12, true), new(0, 0, 16, 8, true), new(16, 17, 16, 15, true), new(16, 0, 8, 16, false),
    ];
    static readonly Region[] WholeTiles = [new(0, 0, 16, 16, false)];

    readonly List<(int X, int Y)> _parts = [];
    readonly int[][] _firstParts;
    readonly eTileCollisionType[] _collisions;

    public TileAtlas(FieldTileSet set)
    {
        Set = set;
        _firstParts = [.. set.SubTilesets.Select(CutOut)];
        _collisions = new eTileCollisionType[set.SubTilesets.Length * FieldTileSet.TILES_PER_SUB_TILESET];
        var kinds = new int[_collisions.Length];
        TileRuns.Read(set.AutotileCollType, kinds);
        for (var id = 0; id < kinds.Length; id++)
            _collisions[id] = (eTileCollisionType)kinds[id];
    }

    public FieldTileSet Set { get; }
    public int TileCount => _collisions.Length;

    /// <summary>The upper left corner of each part.</summary>
    public IReadOnlyList<(int X, int Y)> AutoTileRects => _parts;

    public eTileCollisionType CollisionOf(int id) => _collisions[id];

    public eTileType TypeOf(int id)
    {
        if (!Set.SubTilesets[id / FieldTileSet.TILES_PER_SUB_TILESET].HasAutotiles)
            return eTileType.OBJECTS;
        return (id % FieldTileSet.TILES_PER_SUB_TILESET) switch
        {
            < 16 => eTileType.ANIMATED,
            < 48 => eTileType.GROUND,
            < 80 => eTileType.BUILDINGS,
            < 128 => eTileType.WALLS,
            _ => eTileType.NORMAL,
        };
    }

    /// <summary>Drawn in one piece, not put together from quarters.</summary>
    public bool IsWhole(int id) => TypeOf(id) is eTileType.NORMAL or eTileType.OBJECTS;

    /// <summary>The first part of the region that holds tiles of this type.</summary>
    public int FirstPart(int id, eTileType type) =>
        _firstParts[id / FieldTileSet.TILES_PER_SUB_TILESET][type == eTileType.OBJECTS ? 0 : (int)type];

    /// <summary>The place of an autotile in the picture: an animated one takes three, a picture each.</summary>
    public static int MappedIdx(int local) => local < 16 ? local / 2 * 4 + local % 2 * 3 : local + 16;

    int[] CutOut(SubTileset sub)
    {
        var regions = sub.HasAutotiles ? WithAutotiles : WholeTiles;
        var first = new int[regions.Length];
        for (var i = 0; i < regions.Length; i++)
        {
            first[i] = _parts.Count;
            var region = regions[i];
            var size = region.Quarters ? Set.TileWidth / 2 : Set.TileWidth;
            var (columns, rows) = (region.Width * Set.TileWidth / size, region.Height * Set.TileWidth / size);
            for (var row = 0; row < rows; row++)
                for (var column = 0; column < columns; column++)
                    _parts.Add((sub.X + region.X * Set.TileWidth + column * size, sub.Y + region.Y * Set.TileWidth + row * size));
        }
        return first;
    }
}
