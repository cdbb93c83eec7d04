/*
 * Checks the route search of AStar on maps drawn as text. Search turns the characters into tiles
 * and step values and caches the grid; RootSearch then finds the chips, and CreateRootsPos, called
 * after it, turns them into positions in ROOTS_POS. Expected ways are written as chips, start
 * included.
 */
namespace Fernway.Tests.Field;

public class RouteTests
{
    const string Open5 = "..... ..... ..... ..... .....";

    // '#' blocks, '|' is a fence, '^' is two steps higher than the rest; 'c' is the coast of the sea '~'.
    [Theory]
    [InlineData(Open5, "0,0", "3,2", "0,0 1,1 2,2 3,2")]
    [InlineData("..#.. ..#.. ..#.. .....", "0,0", "4,0", "0,0 1,1 1,2 1,3 2,3 3,3 4,2 4,1 4,0")]
    [InlineData("..... .###. .....", "1,0", "3,2", "1,0 2,0 3,0 4,0 4,1 4,2 3,2")]
    [InlineData(".. .# ..", "0,0", "1,2", "0,0 0,1 0,2 1,2")]
    [InlineData("..#.. ..#.. ..#..", "0,1", "4,1", "0,1 1,1")]
    [InlineData("... .^. ...", "0,0", "2,2", "0,0 1,0 2,0 2,1 2,2")]
    [InlineData(".... .... ....", "0,1", "4,1", "0,1 1,1 2,1 3,1")]
    [InlineData(Open5, "2,2", "2,2", "2,2")]
    [InlineData("..|.. ..|.. ..|..", "0,1", "4,1", "0,1 1,1")]
    [InlineData("cc~~ cc~~", "0,0", "3,0", "0,0 1,0")]
    [InlineData("~~cc ~~cc", "0,0", "3,0", "0,0 1,0")]
    [InlineData("#.", "0,0", "1,0", "")]
    public void The_way_leads_around_what_blocks(string map, string from, string to, string way)
    {
        var search = Search(map);
        // Only a blocked start makes the search fail in these cases. A goal out of reach still
        // succeeds, with a way that ends early: before the wall, (0,1) to (4,1) stops at (1,1).
        Assert.Equal(way != "", search.RootSearch(Chip(from), Chip(to)));
        search.CreateRootsPos(default);
        // After a failed search the position handed to CreateRootsPos is the only entry.
        if (way == "")
            Assert.Equal([default], search.ROOTS_POS);
        else
        {
            var chips = way.Split(' ').Select(Chip).ToArray();
            // The start is left out of the positions unless it is the whole way: "0,0 1,1 2,2 3,2"
            // gives three, "2,2" gives one.
            Assert.Equal(chips.Skip(chips.Length > 1 ? 1 : 0).Select(c => Util_Game.ConvertGridToMapCoordinate(c.X, c.Y)), search.ROOTS_POS);
        }
    }

    [Fact]
    public void A_flyer_passes_over_everything_but_people()
    {
        var search = Search("..#.. ..#.. ..#..");
        // The person stands in the wall, on the straight line to the goal.
        search.SetObjectColl(Util_Game.ConvertGridToMapCoordinate(2, 1, true), 1, 1);
        Assert.True(search.RootSearch((0, 1), (4, 1), collSkip: true, stepSkip: true));
        search.CreateRootsPos(default);
        // A straight flight would also have four positions, so the count shows that the detour is
        // no longer, and the next line that it is taken.
        Assert.Equal(4, search.ROOTS_POS.Count);
        Assert.DoesNotContain(Util_Game.ConvertGridToMapCoordinate(2, 1), search.ROOTS_POS);
    }

    static AStar Search(string map)
    {
        // Spaces part the rows, which must be of equal length, as the width is read from the
        // first.
        var rows = map.Split(' ');
        var (width, height) = (rows[0].Length, rows.Length);
        var chips = rows.SelectMany(row => row).ToArray();
        var search = new AStar();
        // Ids 16 and 17 get their collision kinds here and are laid for '#' and '|' below; the
        // rest is ground 128. Steps are kept apart from tiles, so '^' at 6 is plain ground two
        // above the usual 4.
        search.CacheCreate(new TileGrid(Maps.Set((16, eTileCollisionType.BLOCK), (17, eTileCollisionType.FENCE)), new TileMapData
        {
            TileMapWidth = width,
            TileMapHeight = height,
            m_tiles_step = TileRuns.Write([.. chips.Select(c => c switch { '^' => 6, 'c' => 8, '~' => 9, _ => 4 })]),
            TileData = [new TileLayer { Tiles = TileRuns.Write([.. chips.Select(c => c switch { '#' => 16, '|' => 17, _ => 128 })]) }],
        }));
        return search;
    }

    /// <summary>
    /// Reads one digit on either side of the comma, so coordinates go from 0 to 9.
    /// </summary>
    static (int X, int Y) Chip(string text) => (text[0] - '0', text[2] - '0');
}
