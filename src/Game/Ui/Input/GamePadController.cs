using static Fernway.Ui.GamePadController.Key;

namespace Fernway.Ui;

/// <summary>
/// The keys as screens ask for them. PRESS: held; PUSH: went down in this frame or repeats; PUSH ... ONE: went down in this frame.
/// Circle confirms, Cross cancels; the back key counts as Cross.
/// </summary>
public static class GamePadController
{
    public enum Key
    {
        Cross, Circle, Square, Triangle, L1, R1, L2, R2,
        /// <summary>Up to <see cref="Left"/>: the d-pad or the left stick.</summary>
        Down, Right, Up, Left,
        DpadDown, DpadRight, DpadUp, DpadLeft,
        StickLDown, StickLRight, StickLUp, StickLLeft,
        StickRDown, StickRRight, StickRUp, StickRLeft,
    }

    static KeyStates Keys => GamePadManager.Instance.Keys;

    public static bool PRESS_KEY(Key key) => Keys.Held(key);
    public static bool PRESS_CIRCLE() => Keys.Held(Circle);
    public static bool PRESS_SQUARE() => Keys.Held(Square);
    public static bool PRESS_TRIANGLE() => Keys.Held(Triangle);
    public static bool PRESS_L1() => Keys.Held(L1);
    public static bool PRESS_R1() => Keys.Held(R1);
    public static bool PRESS_L2() => Keys.Held(L2);
    public static bool PRESS_R2() => Keys.Held(R2);
    public static bool PRESS_LEFT() => Keys.Held(Left);
    public static bool PRESS_RIGHT() => Keys.Held(Right);
    public static bool PRESS_UP() => Keys.Held(Up);
    public static bool PRESS_DOWN() => Keys.Held(Down);
    public static bool PRESS_StickR_UP() => Keys.Held(StickRUp);
    public static bool PRESS_StickR_DOWN() => Keys.Held(StickRDown);

    public static bool PUSH_LEFT() => Keys.DownOrRepeats(Left);
    public static bool PUSH_RIGHT() => Keys.DownOrRepeats(Right);
    public static bool PUSH_UP() => Keys.DownOrRepeats(Up);
    public static bool PUSH_DOWN() => Keys.DownOrRepeats(Down);

    public static bool PUSH_CIRCLE_ONE() => Keys.WentDown(Circle);
    public static bool PUSH_CROSS_ONE() => Keys.WentDown(Cross);
    public static bool PUSH_SQUARE_ONE() => Keys.WentDown(Square);
    public static bool PUSH_TRIANGLE_ONE() => Keys.WentDown(Triangle);
    public static bool PUSH_L1_ONE() => Keys.WentDown(L1);
    public static bool PUSH_R1_ONE() => Keys.WentDown(R1);
    public static bool PUSH_L2_ONE() => Keys.WentDown(L2);
    public static bool PUSH_R2_ONE() => Keys.WentDown(R2);
    public static bool PUSH_UP_ONE() => Keys.WentDown(Up);
    public static bool PUSH_DOWN_ONE() => Keys.WentDown(Down);
    public static bool PUSH_LEFT_ONE() => Keys.WentDown(Left);
    public static bool PUSH_RIGHT_ONE() => Keys.WentDown(Right);
    public static bool PUSH_ANY_ONE() => Keys.AnyWentDown;

    /// <summary>For the debug tool: the names of the keys that are held or were just let go, each followed by a slash.</summary>
    public static string KeyStateLog() =>
        string.Concat(Enum.GetValues<Key>().Where(key => Keys.Held(key) || Keys.WasReleased(key)).Select(key => $"{key}/"));

    /// <summary>How far the pad is pushed along an axis, whichever way: callers take the way from a PRESS query.</summary>
    public static float AXIS_LEFT() => Strength(static pad => (pad.Directions.X, pad.LeftStick.X));
    public static float AXIS_RIGHT() => AXIS_LEFT();
    public static float AXIS_UP() => Strength(static pad => (pad.Directions.Y, pad.LeftStick.Y));
    public static float AXIS_DOWN() => AXIS_UP();

    /// <summary>The back key, as long as it is held.</summary>
    public static bool GetNowKey_Android_Back() => GamePadManager.Instance.BackKeyHeld;

    static float Strength(Func<Pad, (float Directions, float Stick)> axis)
    {
        var (directions, stick) = axis(GamePadManager.Instance.Pad);
        return MathF.Max(MathF.Abs(directions), MathF.Abs(stick));
    }
}
