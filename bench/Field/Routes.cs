namespace Fernway.Bench.Field;

/// <summary>The longest of all searches: the goal cannot be reached, so every chip of an open plain is tried.</summary>
[MemoryDiagnoser]
public class Routes
{
    readonly AStar _search = new();

    [Params(45, 90, 180)]
    public int Side { get; set; }

    [GlobalSetup]
    public void SetUp() => _search.CacheCreate(new TileGrid(
        new FieldTileSet { m_atlasTexture = new Texture(768, 768), SubTilesets = [new SubTileset()], AutotileCollType = [-256, 0] },
        new TileMapData { TileMapWidth = Side, TileMapHeight = Side, TileData = [new TileLayer { Tiles = [-Side * Side, 128] }] }));

    [Benchmark]
    public bool Whole_plain() => _search.RootSearch((Side / 2, Side / 2), (Side / 2 + 3, Side));
}
