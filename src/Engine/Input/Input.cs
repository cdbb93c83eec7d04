using System.Numerics;

namespace Engine2D;

/// <summary>
/// What the player does, the same for the whole frame: one pad that keyboard and game pad drive together, Escape, one touch,
/// and typed text while a text field has the focus.
/// </summary>
public sealed class Input
{
    const Keys ComposingKeys = Keys.Enter | Keys.Escape | Keys.Backspace | Keys.Space | Keys.Arrows;

    Keys _held, _muted;
    Touch _finger;
    bool _leftWasDown, _composing, _toolHasFinger;

    internal Input() { }

    /// <summary>Keyboard, right mouse button and first game pad as one.</summary>
    public Pad Pad { get; private set; }
    public bool Escape { get; private set; }

    /// <summary>The right mouse button by itself, to tell it from the key for which it stands.</summary>
    public bool MouseRight { get; private set; }

    /// <summary>The name of the first real game pad, "" when there is none: the keyboard is none.</summary>
    public string PadName { get; private set; } = "";

    public Touch Touch { get; private set; }
    public Vector2 Mouse { get; private set; }
    public float Wheel { get; private set; }

    /// <summary>Where a tool lies over the game: the wheel there, and a touch that begins there, are for the tool alone.</summary>
    internal Func<Vector2, bool>? ToolCovers { get; set; }
    internal Touch ToolTouch { get; private set; }
    internal float ToolWheel { get; private set; }

    /// <summary>A text field has the focus, and the keyboard feeds nothing else.</summary>
    public bool Typing { get; private set; }

    /// <summary>The text for the field with the focus.</summary>
    public string Text { get; private set; } = "";

    /// <summary>The editing keys for the field with the focus, repeats included.</summary>
    public Keys TypedKeys { get; private set; }

    /// <summary>The keyboard belongs to a text field from the next frame on: what was typed until now is not for it.</summary>
    public void BeginTyping()
    {
        Typing = true;
        ForgetTyped();
    }

    /// <summary>Gives the keyboard back. The key that ended the editing counts as up until it is released.</summary>
    public void EndTyping()
    {
        if (!Typing)
            return;
        Typing = false;
        _muted = _held;
        _composing = false;
        ForgetTyped();
    }

    internal void Sample(in InputFrame frame)
    {
        _held = frame.Keys;
        _muted &= _held;
        ForgetTyped();
        if (Typing)
            SampleText(frame);

        var heard = Typing ? Keys.None : _held & ~_muted;
        Pad = Pad.Merge(KeyTable.ToPad(heard), frame.Pad);
        MouseRight = frame.MouseRight;
        if (MouseRight)
            Pad = Pad with { Buttons = Pad.Buttons | PadButtons.East };
        Escape = (heard & Keys.Escape) != 0;
        PadName = frame.PadName ?? "";

        // A press that began on a black bar stays without effect, wherever it moves.
        var touches = frame.MouseLeft && !_leftWasDown && !frame.FocusLost && Screen.Contains(frame.Mouse);
        _leftWasDown = frame.MouseLeft;
        _finger = _finger.Next(frame, touches);
        Mouse = frame.Mouse;
        var onTool = ToolCovers?.Invoke(frame.Mouse) ?? false;
        if (_finger.Phase is TouchPhase.None or TouchPhase.Began)
            _toolHasFinger = onTool;
        Touch = _toolHasFinger ? default : _finger;
        ToolTouch = _toolHasFinger ? _finger : default;
        Wheel = onTool ? 0 : frame.Wheel;
        ToolWheel = onTool ? frame.Wheel : 0;
    }

    /// <summary>
    /// A letter key without a character tells that an input method is composing. Its keys are not for the field until the text
    /// arrives, or the Enter that confirms a word would end the editing; Enter and Escape are the last ones that it gets.
    /// </summary>
    void SampleText(in InputFrame frame)
    {
        Text = frame.Text ?? "";
        TypedKeys = _composing ? frame.Typed & ~ComposingKeys : frame.Typed;
        if (Text.Length > 0 || (frame.Typed & (Keys.Enter | Keys.Escape)) != 0)
            _composing = false;
        else if ((frame.Typed & Keys.Letters) != 0 && (frame.Keys & (Keys.Control | Keys.Alt)) == 0)
            _composing = true;
    }

    void ForgetTyped() => (Text, TypedKeys) = ("", Keys.None);
}
