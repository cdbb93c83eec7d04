/*
 * Checks the meshes that FieldTileMap hands to the picture: fog, texture insets, layer order and
 * tile animation. Load builds a map one chip high from the given layers, and Drawn steps the
 * engine once and returns the meshes in drawing order. The tests then read vertex counts, colours
 * and texture coordinates, four vertices to a quad. Texture v grows upwards, against the rows of
 * the atlas.
 */
using System.Numerics;

namespace Fernway.Tests.Field;

/// <summary>What the tile map puts into the picture.</summary>
public sealed class TileDrawingTests : IDisposable
{
    const float AtlasSize = 768;

    readonly Engine _engine = new();
    readonly FieldTileMap _map;

    public TileDrawingTests()
    {
        SceneObject.Make(null, "camera", o => o.Add<Camera>());
        _map = SceneObject.Make(null, "map", o => o.Add<FieldTileMap>()).Get<FieldTileMap>()!;
    }

    public void Dispose() => _engine.Dispose();

    void Load(int width, params TileLayer[] layers) => _map.LoadMap(new TileGrid(
        Maps.Set((16, eTileCollisionType.BLOCK)), new TileMapData { TileMapWidth = width, TileMapHeight = 1, TileData = layers }));

    List<Mesh> Drawn(double seconds = 0)
    {
        // Without a step there is no new picture; zero seconds draw one without moving the
        // animation on.
        _engine.Step(seconds);
        return [.. _engine.Picture.Passes[0].Batches.Select(batch => batch.Mesh!)];
    }

    [Fact]
    public void Fog_is_black_by_the_bytes_of_its_value_and_never_blocks()
    {
        // The second value would be a blocking tile's id, the third chip has no value.
        Load(3, new TileLayer { LayerType = eLayerType.FogOfWar, Tiles = TileRuns.WriteFog([unchecked((int)0xF0302010), 16]) });
        // Each chip has four quads, and their alphas are the bytes of its value in the order
        // lowest, third, second, highest: 0xF0302010 gives 10, 30, 20, F0. The chip without a
        // value is fully black.
        var quads = Drawn().Single().Vertices.Chunk(4).Select(corners => corners[0].Color).ToList();
        Assert.Equal([0x10, 0x30, 0x20, 0xF0, 16, 0, 0, 0, 255, 255, 255, 255], quads.Select(color => (int)color.A));
        Assert.All(quads, color => Assert.Equal(0, color.R + color.G + color.B));
        // x = 0.3 lies in the second chip, from 0.24 to 0.48, whose fog value 16 is the id of the
        // blocking tile.
        Assert.True(_map.Grid.IsPassable(new Vector2(0.3f, -0.1f)));
        Assert.Equal([int.MaxValue], TileRuns.WriteFog([-1]));
    }

    [Fact]
    public void New_insets_show_after_a_refresh()
    {
        Load(1, new TileLayer { Tiles = [137] });
        var before = Drawn().Single();
        // The tile spans 408 to 432 in the atlas, 24 wide; 0.0001 is the inset in force before the
        // change.
        Assert.Equal(408 / AtlasSize + 0.0001f, before.Vertices[0].Uv.X, 1e-6);
        _map.SetTileMeshCorrect_u1(-0.01f);
        _map.SetTileMeshCorrect_v1(0.02f);
        // The setters alone rebuild nothing: the same mesh is drawn until the refresh, which
        // replaces it and disposes of the old one.
        Assert.Same(before, Drawn().Single());

        _map.RefreshAllTiles();
        var lowerRight = Drawn().Single().Vertices[2].Uv;
        Assert.Equal(0, Vector2.Distance(new Vector2(432 / AtlasSize - 0.01f, 1 - 48 / AtlasSize + 0.02f), lowerRight), 1e-6);
        Assert.True(before.Disposed);
    }

    [Fact]
    public void Of_layers_with_one_order_the_deeper_lies_behind()
    {
        // One tile against two makes the layers known by their vertex counts, 4 and 8. The one
        // with depth 1 is drawn first, though it is given second.
        Load(2, new TileLayer { Tiles = [128], Depth = -1 }, new TileLayer { Tiles = [128, 128], Depth = 1 });
        Assert.Equal([8, 4], Drawn().Select(mesh => mesh.Vertices.Length));
    }

    [Theory]
    [InlineData(0, 48, 0)] // water: the next picture lies two tiles to the right
    [InlineData(3, 0, 12)] // a waterfall: each quarter shows the row above
    [InlineData(1, 0, 0)]
    public void Tiles_move_until_the_animation_is_cancelled(int id, float right, float up)
    {
        Load(1, new TileLayer { Tiles = [id] });
        Vector2 Corner(double seconds) => Drawn(seconds).Single().Vertices[0].Uv * AtlasSize;
        // The order counts: the first call fixes the starting picture, the second lets 0.17
        // seconds pass, enough for one change. After the cancel, the tile keeps the picture it has
        // reached and does not return to the first.
        var first = Corner(0);
        var second = Corner(0.17);
        Assert.Equal(0, Vector2.Distance(new Vector2(right, up), second - first), 0.01);
        _map.m_chip_anim_cancel = true;
        Assert.Equal(second, Corner(0.17));
    }

    [Fact]
    public void A_tile_beyond_the_set_is_its_last_and_a_run_beyond_the_map_is_dropped()
    {
        var log = new List<string>();
        // Set before Load, because the message comes while the layer is read.
        _engine.Device.Log = log.Add;
        Load(2, new TileLayer { Name = "ground", Tiles = [-9, 128, 999] });
        // -9, 128 means nine times tile 128, more than the two chips of the map, and is dropped.
        // So 999 takes the first chip, as the last tile 255, and the second stays empty at -1.
        Assert.Equal([255, -1], _map.Grid.Layers[0].Tiles);
        Assert.Equal(["Tile layer ground: repeat count 9 is above 2"], log);
    }
}
