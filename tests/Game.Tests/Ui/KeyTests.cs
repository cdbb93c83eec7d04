/*
 * Checks what the static key queries report for keyboard, pad and touch. PRESS is true while a key
 * is held, PUSH also repeats, and PUSH with ONE is true only in the frame where the key goes down.
 * The queries describe the latest step, so each test feeds one frame of input and asks before the
 * next.
 */
namespace Fernway.Tests.Ui;

public class KeyTests : UiTest
{
    [Fact]
    public void A_held_key_repeats_twelve_times_a_second_after_a_while()
    {
        var (pushed, down) = (new List<int>(), new List<int>());
        Player.Hold(Keys.Right);
        for (var i = 0; i < 60; i++)
        {
            Player.Step();
            if (GamePadController.PUSH_RIGHT())
                pushed.Add(i);
            if (GamePadController.PUSH_RIGHT_ONE())
                down.Add(i);
            Assert.True(GamePadController.PRESS_RIGHT());
        }
        // The first repeat comes at frame 23 and the others every five frames, which is twelve a
        // second at 60 frames a second.
        Assert.Equal([0, 23, 28, 33, 38, 43, 48, 53, 58], pushed);
        Assert.Equal([0], down);
    }

    [Fact]
    public void Each_query_answers_to_its_own_key_alone()
    {
        (Keys Key, Func<bool> Held, Func<bool> WentDown)[] queries =
        [
            (Keys.C, GamePadController.PRESS_SQUARE, GamePadController.PUSH_SQUARE_ONE),
            (Keys.V, GamePadController.PRESS_TRIANGLE, GamePadController.PUSH_TRIANGLE_ONE),
            (Keys.Q, GamePadController.PRESS_L1, GamePadController.PUSH_L1_ONE),
            (Keys.E, GamePadController.PRESS_R1, GamePadController.PUSH_R1_ONE),
            (Keys.PageUp, GamePadController.PRESS_L2, GamePadController.PUSH_L2_ONE),
            (Keys.PageDown, GamePadController.PRESS_R2, GamePadController.PUSH_R2_ONE),
            (Keys.Up, GamePadController.PRESS_UP, GamePadController.PUSH_UP_ONE),
            (Keys.Down, GamePadController.PRESS_DOWN, GamePadController.PUSH_DOWN_ONE),
        ];
        // Each key is fed for two frames: in the first it goes down, in the second it is merely
        // held. The next key follows without an empty frame, so a change of keys must count as a
        // new press.
        foreach (var (key, _, _) in queries)
            foreach (var first in (bool[])[true, false])
            {
                Engine.Step(0.01, new InputFrame { Keys = key });
                Assert.Equal(first, GamePadController.PUSH_ANY_ONE());
                Assert.All(queries, query => Assert.Equal((query.Key == key, query.Key == key && first), (query.Held(), query.WentDown())));
            }
    }

    [Fact]
    public void Sticks_have_a_dead_zone_and_directions_count_for_both()
    {
        // A deflection of exactly 0.3 is still ignored, and 0.31 counts.
        Engine.Step(0.1, new InputFrame { Pad = new Pad { LeftStick = new(0.3f, 0) } });
        Assert.False(GamePadController.PRESS_RIGHT());
        Engine.Step(0.1, new InputFrame { Pad = new Pad { LeftStick = new(0.31f, 0), Directions = new(0, 1) } });
        Assert.True(GamePadController.PRESS_RIGHT());
        Assert.True(GamePadController.PRESS_DOWN());
        // The general query accepts stick and directions alike, while PRESS_KEY tells them apart.
        Assert.True(GamePadController.PRESS_KEY(GamePadController.Key.DpadDown));
        Assert.False(GamePadController.PRESS_KEY(GamePadController.Key.StickLDown));
        // The axis gives the raw deflection, not one rescaled to start at the edge of the dead
        // zone.
        Assert.Equal(0.31f, GamePadController.AXIS_LEFT());
    }

    [Theory]
    [InlineData("Virtual", false), InlineData("Pad", true)]
    public void Who_has_a_game_pad_sees_cursors_from_the_start(string name, bool seen)
    {
        Player.Step();
        Assert.False(GamePadManager.Instance.m_hardkey_enable);
        // No key is pressed: the name of the pad alone decides, and one called "Virtual" does not
        // count as a real pad.
        Engine.Step(0.1, new InputFrame { PadName = name });
        Assert.Equal(seen, GamePadManager.Instance.m_hardkey_enable);
    }

    [Fact]
    public void The_back_key_is_a_cross_that_goes_down_once()
    {
        Player.Hold(Keys.Escape);
        Player.Step();
        Assert.True(GamePadController.PUSH_CROSS_ONE());
        Player.Step();
        Assert.False(GamePadController.PUSH_CROSS_ONE());
        // Unlike the cross query, this one stays true for as long as the key is held.
        Assert.True(GamePadController.GetNowKey_Android_Back());
    }

    [Fact]
    public void Muted_the_game_hears_neither_keys_nor_touches()
    {
        GamePadManager.Instance.Muted = true;
        Player.Hold(Keys.Escape | Keys.Right);
        Player.Step();
        // Both keys are down in this frame, so a single query that ignored the muting would fail
        // the test.
        Assert.False(GamePadController.PUSH_CROSS_ONE() || GamePadController.PRESS_RIGHT() || GamePadController.GetNowKey_Android_Back());
        Player.FingerDown(new(500, 500));
        Player.Step();
        // The finger must not even be registered as an active touch.
        Assert.False(TouchManager.Instance.CheckTouchIDActive());
    }
}
