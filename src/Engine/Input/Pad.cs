using System.Numerics;

namespace Engine2D;

/// <summary>The buttons of a pad. A button's bit is its joystick number, 0 to 9.</summary>
[Flags]
public enum PadButtons : ushort
{
    None = 0,
    South = 1 << 0, East = 1 << 1, West = 1 << 2, North = 1 << 3,
    LeftShoulder = 1 << 4, RightShoulder = 1 << 5,
    Select = 1 << 6, Start = 1 << 7, LeftStick = 1 << 8, RightStick = 1 << 9,
}

/// <summary>The state of a game pad. Sticks and directions lie between -1 and 1, down positive; a trigger at rest is 0 or less.</summary>
public record struct Pad
{
    public PadButtons Buttons;
    public Vector2 LeftStick, RightStick, Directions;
    public float LeftTrigger, RightTrigger;

    public readonly bool Button(int number) => ((int)Buttons >> number & 1) != 0;

    /// <summary>The eight joystick axes by number, from 0.</summary>
    public readonly float Axis(int number) => number switch
    {
        0 => LeftStick.X,
        1 => LeftStick.Y,
        2 => RightStick.X,
        3 => RightStick.Y,
        4 => Directions.X,
        5 => Directions.Y,
        6 => LeftTrigger,
        7 => RightTrigger,
        _ => 0,
    };

    /// <summary>Two sources as one pad: a button is held when either holds it, the larger deflection wins.</summary>
    public static Pad Merge(in Pad a, in Pad b) => new()
    {
        Buttons = a.Buttons | b.Buttons,
        LeftStick = Larger(a.LeftStick, b.LeftStick),
        RightStick = Larger(a.RightStick, b.RightStick),
        Directions = Larger(a.Directions, b.Directions),
        LeftTrigger = Math.Max(a.LeftTrigger, b.LeftTrigger),
        RightTrigger = Math.Max(a.RightTrigger, b.RightTrigger),
    };

    static Vector2 Larger(Vector2 a, Vector2 b) =>
        new(Math.Abs(a.X) >= Math.Abs(b.X) ? a.X : b.X, Math.Abs(a.Y) >= Math.Abs(b.Y) ? a.Y : b.Y);
}
