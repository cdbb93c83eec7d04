/*
 * Turns the held keys into a pad state by testing bit masks, keeping nothing between calls; Input
 * merges the result with the real pad.
 */
using System.Numerics;

namespace Engine2D;

/// <summary>Plays the pad on the keyboard.</summary>
static class KeyTable
{
    const float WalkingDeflection = 0.4f;

    static readonly (Keys Keys, PadButtons Button)[] Buttons =
    [
        (Keys.Z | Keys.Enter | Keys.Space, PadButtons.South),
        (Keys.X | Keys.Backspace, PadButtons.East),
        (Keys.C, PadButtons.West),
        (Keys.V, PadButtons.North),
        (Keys.Q, PadButtons.LeftShoulder),
        (Keys.E, PadButtons.RightShoulder),
    ];

    public static Pad ToPad(Keys held)
    {
        var pad = new Pad
        {
            LeftStick = Stick(held, Keys.Left | Keys.A, Keys.Right | Keys.D, Keys.Up | Keys.W, Keys.Down | Keys.S),
            RightStick = Stick(held, Keys.J, Keys.L, Keys.I, Keys.K),
            LeftTrigger = One(held, Keys.PageUp),
            RightTrigger = One(held, Keys.PageDown),
        };
        // Slows the left stick alone: Right with Shift gives 0.4 instead of 1.
        if ((held & Keys.Shift) != 0)
            pad.LeftStick *= WalkingDeflection;
        foreach (var (keys, button) in Buttons)
            if ((held & keys) != 0)
                pad.Buttons |= button;
        return pad;
    }

    /// <summary>
    /// Opposite keys cancel to 0, and down counts positive as on a pad. A diagonal stays (1, 1),
    /// longer than 1.
    /// </summary>
    static Vector2 Stick(Keys held, Keys left, Keys right, Keys up, Keys down) =>
        new(One(held, right) - One(held, left), One(held, down) - One(held, up));

    /// <summary>
    /// Any key of the mask is enough, so Left and A together still give 1.
    /// </summary>
    static float One(Keys held, Keys keys) => (held & keys) != 0 ? 1 : 0;
}
