/*
 * Pins down how tile numbers become drawn quarters and walkable ground. Small maps are drawn by
 * hand, PartsAt reads the quarter numbers of a chip, and the atlas turns such a number into a
 * pixel position. Other tests ask the grid whether a point or a step is passable, or check the run
 * coding of tile lists. A chip is 0.24 units wide, and world Y falls as rows go down.
 */
using System.Numerics;

namespace Fernway.Tests.Field;

public class TileGridTests
{
    static readonly int[] Lone = [832, 835, 928, 931];

    [Fact]
    public void Autotiles_are_put_together_from_their_neighbours()
    {
        var grid = Maps.Draw(5, 5, 0, (1, 1, 16), (1, 2, 16), (1, 3, 16), (2, 1, 16), (2, 2, 16), (2, 3, 16), (3, 1, 16), (3, 2, 16), (3, 3, 16));
        Assert.Equal([832, 833, 864, 865], PartsAt(grid, 1, 1));
        // Part numbers advance by 32 per row of pieces, so the centre chip, 898, 897, 866, 865,
        // takes the inner pieces at rows 2 and 1, columns 2 and 1, counted from 832.
        Assert.Equal([898, 897, 866, 865], PartsAt(grid, 2, 2));

        var lone = Maps.Draw(3, 3, 0, (1, 1, 16));
        Assert.Equal(Lone, PartsAt(lone, 1, 1));
        Assert.Equal([(0, 216), (36, 216), (0, 252), (36, 252)], Lone.Select(part => lone.Atlas.AutoTileRects[part]));
    }

    [Fact]
    public void Whole_tiles_and_animated_ones_lie_where_the_template_has_them()
    {
        var grid = Maps.Draw(1, 1, 128, (0, 0, 137));
        Assert.Equal(3017, PartsAt(grid, 0, 0)[0]);
        Assert.Equal((408, 24), grid.Atlas.AutoTileRects[3017]);
        Assert.Equal(3136, grid.Atlas.AutoTileRects.Count);
        Assert.Equal([0, 3, 4, 7, 8, 11, 32, 271], new[] { 0, 1, 2, 3, 4, 5, 16, 255 }.Select(TileAtlas.MappedIdx));
    }

    [Fact]
    public void Runs_read_and_write_tiles()
    {
        var tiles = new int[6];
        TileRuns.Read([-3, 5, 7, -2, -1], tiles);
        // A count of -2 or less repeats the value after it, so -3, 5 gives three fives, while a
        // lone -1 is a tile of its own.
        Assert.Equal([5, 5, 5, 7, -1, -1], tiles);
        Assert.Equal([-3, 5, 7, -2, -1], TileRuns.Write(tiles));
        Assert.Throws<FormatException>(() => TileRuns.Read([-7, 5], new int[6]));
    }

    // Pixel columns (and rows) of a lone tile at which a walker stands in the way of the wall or fence, seen through its upper left quarter.
    [Theory]
    [InlineData(eTileCollisionType.WALL, 5, 8, true)]
    [InlineData(eTileCollisionType.WALL, 6, 8, false)]
    [InlineData(eTileCollisionType.WALL, 6, 5, true)]
    [InlineData(eTileCollisionType.WALL, 18, 8, true)]
    [InlineData(eTileCollisionType.FENCE, 5, 8, false)]
    [InlineData(eTileCollisionType.FENCE, 6, 8, true)]
    [InlineData(eTileCollisionType.FENCE, 18, 8, true)]
    [InlineData(eTileCollisionType.FENCE, 19, 8, false)]
    public void Walls_and_fences_block_a_part_of_their_tile(eTileCollisionType kind, int x, int y, bool blocks)
    {
        var grid = Maps.Draw(3, 3, 128, kinds: [(16, kind)], (1, 1, 16));
        // The half pixel aims at a pixel's centre, at 100 pixels to the unit.
        Assert.Equal(!blocks, grid.IsPassable(new Vector2(0.24f + (x + 0.5f) / 100, -0.24f - (y + 0.5f) / 100)));
    }

    [Fact]
    public void The_topmost_ground_tile_with_a_say_decides()
    {
        var river = new TileLayer { Tiles = [16, 16, 16] };
        var bridge = new TileLayer { Tiles = [-1, 128, 129], SortingOrder = 1 };
        var grid = new TileGrid(Maps.Set((16, eTileCollisionType.BLOCK), (129, eTileCollisionType.OVERLAY)),
            new TileMapData { TileMapWidth = 3, TileMapHeight = 1, TileData = [river, bridge] });
        // The points fall on chips 0, 1 and 2: the gap shows the river, 128 covers it, and the
        // overlay 129 leaves the decision to the river.
        Assert.Equal([false, true, false], new[] { 0.1f, 0.3f, 0.6f }.Select(x => grid.IsPassable(new Vector2(x, -0.1f))));
        Assert.True(grid.IsPassable(new Vector2(-1, -0.1f)));
    }

    [Theory]
    [InlineData(4, 5, false, false, true)]
    [InlineData(4, 6, false, false, false)]
    [InlineData(8, 9, false, false, false)]
    [InlineData(8, 9, true, false, true)]
    [InlineData(9, 8, true, false, false)]
    [InlineData(8, 9, false, true, true)]
    public void Steps_pass_when_low_enough(int from, int to, bool onShip, bool heightsOnly, bool passes)
    {
        var grid = new TileGrid(Maps.Set(), new TileMapData { TileMapWidth = 2, TileMapHeight = 1, m_tiles_step = [from, to] });
        // The destination comes first, the origin second.
        Assert.Equal(passes, grid.CheckSurpassStep(new Vector2(0.36f, -0.12f), new Vector2(0.12f, -0.12f), onShip, heightsOnly));
        // Here the destination, 0.6, lies beyond the two chips, which end at 0.48, and that passes
        // whatever the heights.
        Assert.True(grid.CheckSurpassStep(new Vector2(0.6f, -0.12f), new Vector2(0.36f, -0.12f), onShip, heightsOnly));
    }

    /// <summary>
    /// Reads the last layer, quarters in the order upper left, upper right, lower left, lower
    /// right.
    /// </summary>
    static int[] PartsAt(TileGrid grid, int x, int y) => [.. Enumerable.Range(0, 4).Select(i => grid.PartAt(grid.Layers[^1], x, y, i))];
}
