/*
 * Tests that game time is capped per frame and then scaled, while real time counts in full: with a
 * cap of 0.1, a frame of 0.5 at scale 2 gives 0.1 * 2 = 0.2.
 */
namespace Engine2D.Tests;

public class TimeTests
{
    [Theory]
    [InlineData(0.05f, 1, 0.05f)]
    [InlineData(0.5f, 2, 0.2f)]
    [InlineData(0.5f, 0, 0)]
    public void Game_time_is_scaled_and_never_leaps_while_real_time_goes_on(float seconds, float scale, float expected)
    {
        using var engine = new Engine();
        (engine.Time.LongestFrame, engine.Time.Scale) = (0.1, scale);
        engine.Step(seconds);
        engine.Step(seconds);
        Assert.Equal((expected, seconds), (engine.Time.Delta, engine.Time.RealDelta));
        Assert.Equal(2 * expected, engine.Time.Now, 1e-6);
        Assert.Equal(2 * seconds, engine.Time.Real, 1e-6);
    }
}
