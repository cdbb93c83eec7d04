/*
 * Checks the change between chips of the map and points in the world, in both directions. A chip
 * is 0.24 wide and high, and world Y falls as the row number grows.
 */
using System.Numerics;

namespace Fernway.Tests.Frame;

public class GridTests
{
    /// <summary>
    /// A place is the middle of the lower edge: for chip 2, 3 that is 2 * 0.24 + 0.12 = 0.60 and
    /// -(3 * 0.24 + 0.24) = -0.96. With corner set, both additions are left out.
    /// </summary>
    [Theory]
    [InlineData(2, 3, false, 0.60f, -0.96f)]
    [InlineData(-2, 3, false, 0.48f, -0.96f)]
    [InlineData(2, -3, false, 0.60f, -0.84f)]
    [InlineData(2, 3, true, 0.48f, -0.72f)]
    public void Chips_have_their_place_in_the_world(int x, int y, bool corner, float worldX, float worldY)
    {
        var place = Util_Game.ConvertGridToMapCoordinate(x, y, corner);
        Assert.Equal(worldX, place.X, 5);
        Assert.Equal(worldY, place.Y, 5);
    }

    [Theory]
    [InlineData(1.34f, -1.34f, 5, 5)]
    [InlineData(1.35f, -1.30f, 6, 5)]
    [InlineData(1.32f, -1.56f, 5, 6)]
    [InlineData(-0.05f, -0.10f, 0, 0)]
    [InlineData(-0.30f, -0.10f, -1, 0)]
    [InlineData(0.60f, -0.84f, 2, 3)]
    public void A_point_belongs_to_a_chip(float x, float y, int chipX, int chipY) =>
        Assert.Equal((chipX, chipY), Util_Game.ConvertMapCoordinateToGrid(new Vector2(x, y)));

    [Fact]
    public void Whoever_stands_on_a_chip_belongs_to_it()
    {
        // Half a chip up leads from the lower edge to the middle, for row 3 from -0.96 to -0.84.
        // Going up to 2000 also catches float errors that grow with distance.
        for (var chip = 0; chip < 2000; chip++)
            Assert.Equal((chip, chip), Util_Game.ConvertMapCoordinateToGrid(Util_Game.ConvertGridToMapCoordinate(chip, chip) + new Vector2(0, 0.12f)));
    }
}
