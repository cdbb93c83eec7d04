/*
 * Tests the helpers for movement: keyed curves, smoothed following and noise. They are called
 * directly with their time or position, so no engine is needed.
 */
using System.Numerics;

namespace Engine2D.Tests;

public class MotionTests
{
    [Fact]
    public void A_curve_goes_straight_from_key_to_key_and_holds_its_ends()
    {
        var curve = new Curve((0, 0), (0.2f, 1), (0.8f, 1), (1, 0));
        // 0.1 lies halfway between the keys at 0 and 0.2, giving 0.5; -1 and 2 lie outside and
        // take the value of the nearest end.
        Assert.Equal([0, 0.5f, 1, 1, 0, 0], new[] { -1, 0.1f, 0.2f, 0.5f, 1, 2 }.Select(t => curve[t]));
        Assert.Equal(0, new Curve()[0.5f]);
    }

    [Fact]
    public void Following_arrives_without_swinging_over_and_the_same_at_any_frame_rate()
    {
        // With a smoothing time of 0 the target is reached in one step.
        Assert.Equal(Ten, new Follow().Step(Vector2.Zero, Ten, 0, 0.1f));
        var slow = After(frames: 10);
        var quick = After(frames: 100);
        Assert.InRange(slow.X, 8.5f, 10);
        Assert.Equal(slow.X, quick.X, 0.001f);

        static Vector2 After(int frames)
        {
            var (follow, at) = (new Follow(), Vector2.Zero);
            for (var i = 0; i < frames; i++)
            {
                // Either frame count adds up to one second. The check after it lets no step go
                // backwards or past the target.
                var next = follow.Step(at, Ten, 0.5f, 1f / frames);
                Assert.InRange(next.X, at.X, 10);
                at = next;
            }
            return at;
        }
    }

    static Vector2 Ten => new(10, 0);

    [Fact]
    public void Noise_is_smooth_and_fills_its_range()
    {
        var values = Enumerable.Range(0, 5000).Select(i => Noise.At(i * 0.05f, -3.5f)).ToArray();
        Assert.InRange(values.Min(), 0, 0.2f);
        Assert.InRange(values.Max(), 0.8f, 1);
        // Neighbouring samples are 0.05 apart and may differ by at most 0.1.
        Assert.All(values.Zip(values.Skip(1)), pair => Assert.InRange(Math.Abs(pair.First - pair.Second), 0, 0.1f));
    }
}
