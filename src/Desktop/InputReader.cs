/*
 * Gathers one InputFrame per call from the library's state and event queues, and from the mouse
 * releases that the host reports. Read is meant to run once a frame: it empties the queues of keys
 * and letters, and compares focus and mouse buttons with what the previous call left in the
 * fields. The two tables translate the library's keys and buttons into the engine's flags.
 */
using System.Numerics;
using Fernway.Desktop.Systems;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Fernway.Desktop;

/// <summary>Reads keyboard, mouse and game pad once a frame, and misses nothing that went down and up in between.</summary>
sealed class InputReader(Host host)
{
    const int MostPads = 4;

    /// <summary>
    /// Several keys may share a meaning, as both Shift keys do. Letters take the lowest 26 bits in
    /// order, so C, with i = 2, becomes 1 &lt;&lt; 2 = 4; Keys has to number its letters the same
    /// way.
    /// </summary>
    static readonly (KeyboardKey Key, Keys As)[] KeyTable =
    [
        .. Enumerable.Range(0, 26).Select(i => (KeyboardKey.A + i, (Keys)(1UL << i))),
        (KeyboardKey.Left, Keys.Left), (KeyboardKey.Right, Keys.Right), (KeyboardKey.Up, Keys.Up), (KeyboardKey.Down, Keys.Down),
        (KeyboardKey.Enter, Keys.Enter), (KeyboardKey.KpEnter, Keys.Enter), (KeyboardKey.Space, Keys.Space),
        (KeyboardKey.Backspace, Keys.Backspace), (KeyboardKey.Escape, Keys.Escape), (KeyboardKey.Delete, Keys.Delete),
        (KeyboardKey.PageUp, Keys.PageUp), (KeyboardKey.PageDown, Keys.PageDown), (KeyboardKey.Home, Keys.Home), (KeyboardKey.End, Keys.End),
        (KeyboardKey.LeftShift, Keys.Shift), (KeyboardKey.RightShift, Keys.Shift),
        (KeyboardKey.LeftControl, Keys.Control), (KeyboardKey.RightControl, Keys.Control),
        (KeyboardKey.LeftAlt, Keys.Alt), (KeyboardKey.RightAlt, Keys.Alt),
    ];

    static readonly (GamepadButton Button, PadButtons As)[] ButtonTable =
    [
        (GamepadButton.RightFaceDown, PadButtons.South), (GamepadButton.RightFaceRight, PadButtons.East),
        (GamepadButton.RightFaceLeft, PadButtons.West), (GamepadButton.RightFaceUp, PadButtons.North),
        (GamepadButton.LeftTrigger1, PadButtons.LeftShoulder), (GamepadButton.RightTrigger1, PadButtons.RightShoulder),
        (GamepadButton.MiddleLeft, PadButtons.Select), (GamepadButton.MiddleRight, PadButtons.Start),
        (GamepadButton.LeftThumb, PadButtons.LeftStick), (GamepadButton.RightThumb, PadButtons.RightStick),
    ];

    bool _wasLeft, _wasRight, _wasFocused;
    /// <summary>
    /// MostPads stands for no pad, so the first pad found counts as a change and has its name
    /// fetched.
    /// </summary>
    int _pad = MostPads;
    string? _padName;

    public InputFrame Read()
    {
        var frame = new InputFrame { Text = ReadText(), Mouse = Window.Mouse, Wheel = GetMouseWheelMove() };
        ReadKeys(ref frame);
        ReadMouseButtons(ref frame);
        ReadPad(ref frame);
        var focused = IsWindowFocused();
        // True for just the one frame in which focus goes. As _wasFocused starts false, the first
        // frame reports no loss.
        frame.FocusLost = _wasFocused && !focused;
        _wasFocused = focused;
        return frame;
    }

    static string? ReadText()
    {
        string? text = null;
        // The queue gives 0 when it is empty. A code point above 0xFFFF becomes two chars, and the
        // text stays null if nothing was typed.
        while (GetCharPressed() is > 0 and var letter)
            text += char.ConvertFromUtf32(letter);
        return text;
    }

    static void ReadKeys(ref InputFrame frame)
    {
        // The queue also holds keys that are already up again, which IsKeyDown would miss.
        while (GetKeyPressed() is > 0 and var pressed)
            foreach (var (key, meaning) in KeyTable)
                if ((int)key == pressed)
                    frame.Typed |= meaning;
        // A key tapped between two frames thus counts as held for one frame. Repeats are added to
        // Typed alone, further down.
        frame.Keys = frame.Typed;
        foreach (var (key, meaning) in KeyTable)
        {
            if (IsKeyDown(key))
                frame.Keys |= meaning;
            if (IsKeyPressedRepeat(key))
                frame.Typed |= meaning;
        }
    }

    void ReadMouseButtons(ref InputFrame frame)
    {
        // Asked for before focus is looked at, so the call is made in every frame. A release may
        // belong to another window, which is why "ours" is needed.
        var released = host.TakeMouseReleases();
        var ours = IsWindowFocused() && IsCursorOnScreen();
        // A release without a press seen in the frame before means a whole click in between, and
        // shows as one frame of being down. If _wasLeft is true, the release merely ends that
        // known press. A button that is held counts even outside the window.
        frame.MouseLeft = IsMouseButtonDown(MouseButton.Left) || ours && released.Left && !_wasLeft;
        frame.MouseRight = IsMouseButtonDown(MouseButton.Right) || ours && released.Right && !_wasRight;
        (_wasLeft, _wasRight) = (frame.MouseLeft, frame.MouseRight);
    }

    void ReadPad(ref InputFrame frame)
    {
        // The lowest available number wins; reaching MostPads means that there is none, and the
        // frame's pad data stays untouched.
        var number = 0;
        while (number < MostPads && !IsGamepadAvailable(number))
            number++;
        // The name is fetched only when the number changes, and kept for the frames after.
        if (number != _pad)
            (_pad, _padName) = (number, number < MostPads ? GetGamepadName_(number) : null);
        if (number == MostPads)
            return;
        frame.PadName = _padName;
        foreach (var (button, meaning) in ButtonTable)
            if (IsGamepadButtonDown(number, button))
                frame.Pad.Buttons |= meaning;
        frame.Pad.LeftStick = Stick(number, GamepadAxis.LeftX, GamepadAxis.LeftY);
        frame.Pad.RightStick = Stick(number, GamepadAxis.RightX, GamepadAxis.RightY);
        // Right and down are positive, and opposite directions cancel out: left with down gives
        // (-1, 1).
        frame.Pad.Directions = new Vector2(
            Pressed(number, GamepadButton.LeftFaceRight) - Pressed(number, GamepadButton.LeftFaceLeft),
            Pressed(number, GamepadButton.LeftFaceDown) - Pressed(number, GamepadButton.LeftFaceUp));
        frame.Pad.LeftTrigger = GetGamepadAxisMovement(number, GamepadAxis.LeftTrigger);
        frame.Pad.RightTrigger = GetGamepadAxisMovement(number, GamepadAxis.RightTrigger);
    }

    static Vector2 Stick(int pad, GamepadAxis x, GamepadAxis y) => new(GetGamepadAxisMovement(pad, x), GetGamepadAxisMovement(pad, y));

    static float Pressed(int pad, GamepadButton button) => IsGamepadButtonDown(pad, button) ? 1 : 0;
}
