/*
 * Checks the width of the gauge at its ends, where plain proportion would mislead: of 200 units, 1
 * of 500 hit points would get 0.4 but gets 9, and 480 would get 192 but gets 186. In between, 100
 * gives the proportional 40.
 */
namespace Fernway.Tests.Battle.Scene;

public class HpGaugeTests
{
    [Theory]
    [InlineData(0, 0), InlineData(1, 9), InlineData(100, 40), InlineData(480, 186), InlineData(500, 200)]
    public void A_living_fighter_never_looks_empty_and_a_hurt_one_never_whole(int hp, float width) =>
        Assert.Equal(width, HpGauge.HP_GetWidth(200, hp / 500f));
}
