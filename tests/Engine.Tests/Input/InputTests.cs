/*
 * Tests how raw input frames become the pad, typed text and touch that a game reads. Each call of
 * See or SeeMouse steps the engine by one frame with exactly the given state, so a key or button
 * left out counts as released. The tests depend on the sequence of frames, because presses, typing
 * and touches are judged against what came before.
 */
using System.Numerics;

namespace Engine2D.Tests.Devices;

public sealed class InputTests : IDisposable
{
    readonly Engine _engine = new();
    readonly Input _input;

    public InputTests() => _input = _engine.Input;

    public void Dispose() => _engine.Dispose();

    void See(Keys held = Keys.None, Keys typed = Keys.None, string? text = null, Pad pad = default) =>
        _engine.Step(0.1, new InputFrame { Keys = held, Typed = typed, Text = text, Pad = pad });

    void SeeMouse(float x, bool down, bool focusLost = false) =>
        _engine.Step(0.1, new InputFrame { Mouse = new Vector2(x, 5), MouseLeft = down, FocusLost = focusLost });

    [Fact]
    public void Keyboard_and_pad_play_one_pad_and_the_larger_deflection_wins()
    {
        // The axes are decided separately: the pad's -0.7 beats the keyboard's 0 on x, and the
        // -0.4 from W with Shift beats the pad's -0.2 on y. Buttons are joined instead, with Z as
        // South.
        See(Keys.W | Keys.Shift | Keys.Z, pad: new Pad { LeftStick = new Vector2(-0.7f, -0.2f), Buttons = PadButtons.North });

        Assert.Equal(new Vector2(-0.7f, -0.4f), _input.Pad.LeftStick);
        Assert.Equal(PadButtons.South | PadButtons.North, _input.Pad.Buttons);
        Assert.True(_input.Pad.Button(0) && _input.Pad.Button(3) && !_input.Pad.Button(1));
    }

    [Fact]
    public void A_text_field_has_the_keyboard_for_itself_and_its_last_key_is_not_heard_twice()
    {
        See(Keys.X, Keys.X, "x");
        _input.BeginTyping();
        // BeginTyping also drops the text that arrived earlier in the same frame.
        Assert.Equal("", _input.Text);

        See(Keys.Z, Keys.Z, "z");
        Assert.Equal(("z", PadButtons.None), (_input.Text, _input.Pad.Buttons));

        See(Keys.Enter, Keys.Enter);
        Assert.Equal(Keys.Enter, _input.TypedKeys);
        _input.EndTyping();
        // Enter is still down from the frame that ended the typing, so it must be released once
        // before it counts as South.
        See(Keys.Enter);
        Assert.Equal(PadButtons.None, _input.Pad.Buttons);
        See();
        See(Keys.Enter);
        Assert.Equal(PadButtons.South, _input.Pad.Buttons);
    }

    [Theory]
    [InlineData(true, "か")]
    [InlineData(false, null)]
    public void The_enter_that_confirms_a_composed_word_is_not_for_the_field(bool sameFrame, string? text)
    {
        _input.BeginTyping();
        // K and Space are typed without any text arriving, as happens while an input method
        // composes a word. The field must see neither them nor the Enter that confirms, whether
        // the text comes with that Enter or a frame later.
        See(Keys.K, Keys.K);
        See(Keys.Space, Keys.Space);
        Assert.Equal(Keys.None, _input.TypedKeys);
        See(Keys.Enter, Keys.Enter, text);
        Assert.Equal(Keys.None, _input.TypedKeys);
        if (!sameFrame)
            See(text: "か");
        See(Keys.Enter, Keys.Enter);
        Assert.Equal(Keys.Enter, _input.TypedKeys);
    }

    [Fact]
    public void The_left_button_is_a_finger_that_a_lost_focus_lifts()
    {
        SeeMouse(10, true);
        Assert.Equal(new Touch(TouchPhase.Began, new Vector2(10, 5)), _input.Touch);
        // Same place as before, hence Stationary; the 2 pixels in the next frame make it Moved.
        SeeMouse(10, true);
        Assert.Equal(TouchPhase.Stationary, _input.Touch.Phase);
        SeeMouse(12, true);
        Assert.Equal(TouchPhase.Moved, _input.Touch.Phase);
        SeeMouse(12, false);
        Assert.Equal(TouchPhase.Ended, _input.Touch.Phase);
        SeeMouse(12, false);
        Assert.False(_input.Touch.Exists);

        SeeMouse(12, true);
        SeeMouse(12, true, focusLost: true);
        Assert.Equal(TouchPhase.Canceled, _input.Touch.Phase);
        // The button is still down, but after a cancel it takes a new press to begin a touch.
        SeeMouse(12, true);
        Assert.False(_input.Touch.Exists);
    }

    [Fact]
    public void A_press_that_begins_on_a_black_bar_touches_nothing()
    {
        // x = -3 is left of the picture. Dragging into it with the button held does not begin a
        // touch either.
        SeeMouse(-3, true);
        SeeMouse(40, true);
        Assert.False(_input.Touch.Exists);
    }
}
