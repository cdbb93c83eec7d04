/*
 * Checks where the party may change between land and sea, and where the dragon may land. The
 * constructor writes step values into a bare map, in vertical bands of land, coast and sea; Stand
 * then puts the leader at an exact spot facing left or right, and RiderController judges from
 * there. The dragon's rule is tested on four corner steps alone.
 */
using System.Numerics;

namespace Fernway.Tests.Field;

public sealed class RidingTests : IDisposable
{
    const int Coast = 4, Sea = 6;

    readonly TestField _field;

    public RidingTests()
    {
        var grid = Maps.Draw(12, 12, 128);
        // The remainder is the column: 0 to 3 are land, 4 and 5 coast, 6 to 11 sea. With chips of
        // 0.24 the sea begins at x = 1.44.
        for (var i = 0; i < grid.m_tiles_step.Length; i++)
            grid.m_tiles_step[i] = (short)(i % grid.Width >= Sea ? TileMapData.STEP_UMI : i % grid.Width >= Coast ? TileMapData.STEP_KAIGAN : 7);
        _field = new TestField(grid);
    }

    public void Dispose() => _field.Dispose();

    void Stand(float x, int direction)
    {
        _field.Leader.Move_SetPosition(new Vector2(x, -1.2f));
        _field.Leader.GetAnimController().SetAnimationFromDirection(new Vector2(direction, 0), eFixActionType.Idle, force: true);
    }

    [Theory]
    [InlineData(1.28f, 1, false)] // still too far from the sea
    [InlineData(1.30f, 1, true)]
    [InlineData(1.32f, 1, true)]
    [InlineData(1.34f, 1, false)] // a foot in the water
    [InlineData(1.32f, -1, false)]
    public void Bobkin_is_called_from_the_coast_with_the_sea_ahead(float x, int direction, bool comes)
    {
        // The accepted 1.30 and 1.32 lie 0.14 and 0.12 before the edge of the sea at 1.44.
        Stand(x, direction);
        Assert.Equal(comes, RiderController.Rider_CheckUmiProc(up: true));
    }

    [Theory]
    [InlineData(1.58f, -1, true)]
    [InlineData(1.58f, 1, false)]
    [InlineData(2, -1, false)]
    public void He_is_left_where_the_coast_lies_ahead(float x, int direction, bool lands)
    {
        // Here 1.58 is 0.14 past the edge, while 2 is too far out.
        Stand(x, direction);
        Assert.Equal(lands, RiderController.Rider_CheckUmiProc(up: false));
    }

    [Theory]
    [InlineData(4, 4, 5, 5, true)]
    [InlineData(4, 4, 6, 6, false)]
    [InlineData(8, 8, 8, 9, false)]
    [InlineData(4, 4, 4, -1, false)]
    public void The_dragon_lands_on_even_ground(int upperLeft, int upperRight, int lowerLeft, int lowerRight, bool lands) =>
        Assert.Equal(lands, new CornerSteps(upperLeft, upperRight, lowerLeft, lowerRight).CanStand);
}
