/*
 * Turns readings of the pad and the back key into key states that screens can query. Update has to
 * run once a frame before the queries: for each key it takes a reading, leaves out muted presses,
 * ends what the last frame began and then applies the reading. A key goes from 0 to Down with
 * Held, to Held alone while it stays down, to Released for one frame, and back to 0.
 */
namespace Fernway.Ui;

/// <summary>
/// What each of the 24 keys does in this frame, and when a held one repeats: first after 0.4 seconds, then twelve times a second.
/// Single precision decides in which frame exactly.
/// </summary>
public sealed class KeyStates
{
    /// <summary>
    /// Has to cover the highest number in GamePadController.Key, because the queries use the key's
    /// number as an index.
    /// </summary>
    public const int Length = 24;
    const float StickDeadZone = 0.3f;
    const float FirstRepeat = 0.4f;
    /// <summary>
    /// A twelfth of a second below FirstRepeat: 0.4 - 0.0833 = 0.3167.
    /// </summary>
    const float AfterRepeat = 0.31666666f;

    [Flags]
    enum State : byte { Down = 1, Held = 2, Released = 4 }

    readonly State[] _states = new State[Length];
    readonly float[] _timers = new float[Length];
    readonly bool[] _unheard = new bool[Length];

    public bool Held(GamePadController.Key key) => (_states[(int)key] & State.Held) != 0;
    public bool WentDown(GamePadController.Key key) => (_states[(int)key] & State.Down) != 0;
    public bool DownOrRepeats(GamePadController.Key key) => WentDown(key) || _timers[(int)key] >= FirstRepeat;
    public bool WasReleased(GamePadController.Key key) => (_states[(int)key] & State.Released) != 0;

    /// <summary>Some key was pressed just now.</summary>
    public bool AnyWentDown => Array.Exists(_states, static state => (state & State.Down) != 0);

    /// <param name="muted">All keys are up; one that is held counts as up until it is let go.</param>
    public void Update(in Pad pad, bool escape, float seconds, bool muted = false)
    {
        for (var i = 0; i < Length; i++)
        {
            var pressed = IsPressed((GamePadController.Key)i, pad, escape);
            // A key held during muting stays unheard afterwards until a reading finds it up. If it
            // was already down when muting began, it passes through Released like a key let go.
            _unheard[i] = pressed && (muted || _unheard[i]);
            // Has to come before Sample, or a new Down would be cleared before a screen could see
            // it.
            EndFrame(i);
            Sample(i, pressed && !_unheard[i], seconds);
        }
    }

    /// <summary>No key that is held now repeats before it is pressed again.</summary>
    public void EndRepeats() => Array.Fill(_timers, float.NegativeInfinity);

    /// <summary>
    /// The timer goes back to a fixed value, so a long frame gives one repeat and the excess is
    /// lost.
    /// </summary>
    void EndFrame(int i)
    {
        ref var state = ref _states[i];
        if ((state & State.Down) != 0)
            state &= ~State.Down;
        else if ((state & State.Held) != 0 && _timers[i] >= FirstRepeat)
            _timers[i] = AfterRepeat;
        else if ((state & State.Released) != 0)
            (state, _timers[i]) = (0, 0);
    }

    void Sample(int i, bool pressed, float seconds)
    {
        ref var state = ref _states[i];
        if ((state & State.Released) != 0)
            return;
        if (pressed)
        {
            // The frame of the press counts: at 60 frames a second the timer starts at 1/60 and
            // nears 0.4 in the 24th frame. After EndRepeats it stays at minus infinity whatever is
            // added, until a new press starts it again.
            _timers[i] = state == 0 ? seconds : _timers[i] + seconds;
            state |= state == 0 ? State.Down | State.Held : State.Held;
        }
        else if (state != 0)
            (state, _timers[i]) = (State.Released, 0);
    }

    /// <summary>
    /// A stick has to pass 0.3, not just reach it, while a trigger counts from the slightest pull.
    /// Positive Y is down, so a left stick at (0.5, 0.5) presses Down, Right, StickLDown and
    /// StickLRight together.
    /// </summary>
    static bool IsPressed(GamePadController.Key key, in Pad pad, bool escape) => key switch
    {
        GamePadController.Key.Cross => pad.Button(1) || escape,
        GamePadController.Key.Circle => pad.Button(0),
        GamePadController.Key.Square => pad.Button(2),
        GamePadController.Key.Triangle => pad.Button(3),
        GamePadController.Key.L1 => pad.Button(4),
        GamePadController.Key.R1 => pad.Button(5),
        GamePadController.Key.L2 => pad.LeftTrigger > 0,
        GamePadController.Key.R2 => pad.RightTrigger > 0,
        GamePadController.Key.Down => pad.Directions.Y > 0 || pad.LeftStick.Y > StickDeadZone,
        GamePadController.Key.Right => pad.Directions.X > 0 || pad.LeftStick.X > StickDeadZone,
        GamePadController.Key.Up => pad.Directions.Y < 0 || pad.LeftStick.Y < -StickDeadZone,
        GamePadController.Key.Left => pad.Directions.X < 0 || pad.LeftStick.X < -StickDeadZone,
        GamePadController.Key.DpadDown => pad.Directions.Y > 0,
        GamePadController.Key.DpadRight => pad.Directions.X > 0,
        GamePadController.Key.DpadUp => pad.Directions.Y < 0,
        GamePadController.Key.DpadLeft => pad.Directions.X < 0,
        GamePadController.Key.StickLDown => pad.LeftStick.Y > StickDeadZone,
        GamePadController.Key.StickLRight => pad.LeftStick.X > StickDeadZone,
        GamePadController.Key.StickLUp => pad.LeftStick.Y < -StickDeadZone,
        GamePadController.Key.StickLLeft => pad.LeftStick.X < -StickDeadZone,
        GamePadController.Key.StickRDown => pad.RightStick.Y > StickDeadZone,
        GamePadController.Key.StickRRight => pad.RightStick.X > StickDeadZone,
        GamePadController.Key.StickRUp => pad.RightStick.Y < -StickDeadZone,
        GamePadController.Key.StickRLeft => pad.RightStick.X < -StickDeadZone,
        _ => false,
    };
}
