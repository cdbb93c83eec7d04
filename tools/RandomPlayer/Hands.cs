/*
 * Turns a random sequence into one frame of input at a time. Next is called once a frame: it lets
 * ChangeMood pick a new mood when the old one has run out, clears what lasts a single frame, and
 * lets the mood's method alter the rest of _input, which carries held keys, mouse and pad over to
 * the next frame. The Random is shared with the session, so adding, dropping or reordering a draw
 * changes what a seed plays.
 */
using System.Numerics;
using Fernway.Field;

namespace Fernway.RandomPlayer;

/// <summary>
/// Makes up what a player does, frame by frame. Pure noise would never get far, so the hands have moods that last some seconds:
/// they hammer on everything, travel, talk to people, work through a menu, click on buttons, drag, or use the pad.
/// </summary>
sealed class Hands(Random random)
{
    enum Mood { Hammer, Travel, Talk, Menu, Confirm, Click, Drag, Pad, Type, Leave }

    /// <summary>
    /// Repeats are weights: Talk fills 4 of the 19 places, Drag one. Leave is missing because only
    /// WantOut brings it on.
    /// </summary>
    static readonly Mood[] Moods =
    [
        Mood.Hammer, Mood.Hammer, Mood.Travel, Mood.Travel, Mood.Travel, Mood.Talk, Mood.Talk, Mood.Talk, Mood.Talk, Mood.Menu,
        Mood.Menu, Mood.Menu, Mood.Confirm, Mood.Click, Mood.Click, Mood.Click, Mood.Drag, Mood.Pad, Mood.Type,
    ];

    static readonly Keys[] Arrows = [Keys.Left, Keys.Right, Keys.Up, Keys.Down];
    /// <summary>
    /// Static fields are set in the order they are written, so Arrows must stand above this and
    /// this above AllKeys.
    /// </summary>
    static readonly Keys[] MenuKeys = [.. Arrows, .. Arrows, Keys.Enter, Keys.Enter, Keys.Enter, Keys.Enter, Keys.X, Keys.C, Keys.V, Keys.Q, Keys.E];
    static readonly Keys[] LeavingKeys =
        [Keys.X, Keys.X, Keys.X, Keys.X, Keys.X, Keys.X, Keys.Enter, Keys.Enter, Keys.Enter, Keys.Left, Keys.Right, Keys.Down];
    static readonly Keys[] AllKeys =
    [
        .. MenuKeys, Keys.Escape, Keys.Backspace, Keys.Space, Keys.Shift, Keys.PageUp, Keys.PageDown, Keys.I, Keys.J, Keys.K, Keys.L,
        Keys.Home, Keys.End, Keys.Delete,
    ];

    static readonly string[] Letters = ["a", "N", "A", "M", "E", "_", "NAME_", "%", "%r", "<b>", "<", " ", "　", "あ", "灯", "😀", "【"];

    readonly List<Button> _buttons = [];
    InputFrame _input;
    Mood _mood;
    int _moodFrames, _pace, _somebody;
    double _shortest, _longest;

    /// <summary>The hands only try to get back to the field: they cancel, confirm, and now and then choose the other answer.</summary>
    public bool WantOut
    {
        get;
        // Setting it, even to the same value, ends the mood, so that the next frame already picks
        // a fitting one.
        set => (field, _moodFrames) = (value, 0);
    }

    public (double Seconds, InputFrame Input) Next()
    {
        // A mood drawn with 30 frames lasts 31: the frame that picks it, then the count from 29
        // down to 0.
        if (--_moodFrames < 0)
            ChangeMood();
        (_input.Typed, _input.Text, _input.Wheel, _input.FocusLost) = (Keys.None, null, 0, false);
        switch (_mood)
        {
            case Mood.Hammer: Hammer(); break;
            case Mood.Travel: Travel(); break;
            case Mood.Talk: Talk(); break;
            case Mood.Menu: Tap(MenuKeys); break;
            case Mood.Confirm: Tap([Keys.Enter]); break;
            case Mood.Leave: Tap(LeavingKeys); break;
            case Mood.Click: Click(); break;
            case Mood.Drag: Drag(); break;
            case Mood.Pad: UsePad(); break;
            case Mood.Type: Type(); break;
        }
        return (double.Lerp(_shortest, _longest, random.NextDouble()), _input);
    }

    void ChangeMood()
    {
        // Lets go of all keys, buttons and the pad, but leaves the mouse where it was.
        _input = new InputFrame { Mouse = _input.Mouse };
        _mood = WantOut ? Mood.Leave : Pick(Moods);
        _moodFrames = random.Next(30, 400);
        // The chance of a press is one in _pace per frame. It must stay above 1, or the loop in
        // Hammer would never end.
        _pace = WantOut ? 6 : Pick([2, 4, 8, 16, 30]);
        (_shortest, _longest) = random.Next(10) switch
        {
            0 when !WantOut => (0.001, 0.004),
            1 => (0.001, 0.25),
            2 or 3 => (1 / 30.0, 1 / 30.0),
            _ => (Player.FrameTime, Player.FrameTime),
        };
    }

    void Hammer()
    {
        _input.Keys &= OneIn(3) ? Keys.None : _input.Keys;
        // May press several keys in one frame: at pace 2 one on average, at pace 30 hardly any.
        while (OneIn(_pace))
            Hold(Pick(AllKeys));
        if (OneIn(2))
            Click();
        _input.MouseRight = OneIn(40);
        _input.FocusLost = OneIn(500);
    }

    void Travel()
    {
        // Drops Enter after its one frame, while the arrows stay down and the leader keeps
        // walking.
        _input.Keys &= Keys.Arrows;
        if (_input.Keys == Keys.None || OneIn(50))
        {
            _input.Keys = Keys.None;
            Hold(Pick(Arrows) | (OneIn(4) ? Pick(Arrows) : Keys.None));
        }
        if (OneIn(20))
            Hold(Keys.Enter);
    }

    /// <summary>Runs up to somebody, or elsewhere when he is in a corner, and reads on whatever he says.</summary>
    void Talk()
    {
        if (CharacterManager.InstanceOrNull is not { People: [_, ..] people } actors || actors.MainPlayer_GetCtrl() is not { } leader)
        {
            Travel();
            return;
        }
        // Kept as a raw number and reduced when used, since the count of people changes from map
        // to map: 17 among 5 people means the one at index 2.
        _somebody = OneIn(300) ? random.Next() : _somebody;
        _input.Keys &= Keys.Arrows;
        if (OneIn(8))
        {
            var way = people[_somebody % people.Count].Coll_GetRect().Center - leader.Coll_GetRect().Center;
            var (across, up) = (way.X < 0 ? Keys.Left : Keys.Right, way.Y < 0 ? Keys.Down : Keys.Up);
            _input.Keys = Keys.None;
            // Goes along the longer axis first: a way of (-30, 12) gives Left. One time in six any
            // arrow will do, which helps round obstacles.
            Hold(OneIn(6) ? Pick(Arrows) : Math.Abs(way.X) > Math.Abs(way.Y) ? across : up);
        }
        if (OneIn(10))
            Hold(Keys.Enter);
    }

    /// <summary>
    /// A key is down for one frame and then up for at least one, so each tap is a new press. At
    /// pace 6 that makes a tap about every seven frames.
    /// </summary>
    void Tap(ReadOnlySpan<Keys> keys)
    {
        var wasUp = _input.Keys == Keys.None;
        _input.Keys = Keys.None;
        if (wasUp && OneIn(_pace))
            Hold(Pick(keys));
    }

    void Click()
    {
        // The button never stays down for two frames running while this mood lasts.
        _input.MouseLeft = !_input.MouseLeft && OneIn(_pace);
        // A second click on the same place confirms a row.
        if (_input.MouseLeft && !OneIn(3))
            _input.Mouse = !OneIn(5) && SomeButton() is { } button ? Player.PixelOf(button.Object) : SomePoint();
    }

    void Drag()
    {
        // The assignment inside the condition flips the button. The mouse jumps only when it goes
        // down, so that letting go happens where the drag has led.
        if (OneIn(20) && (_input.MouseLeft = !_input.MouseLeft))
            _input.Mouse = SomePoint();
        _input.Mouse += SomeDirection() * 40;
        _input.Wheel = OneIn(10) ? random.Next(-3, 4) : 0;
    }

    void UsePad()
    {
        _input.PadName = OneIn(300) ? null : "pad";
        // Half of the presses go to the two lowest bits, the others to any of the lowest ten.
        _input.Pad.Buttons = OneIn(_pace) ? (PadButtons)(1 << random.Next(OneIn(2) ? 2 : 10)) : PadButtons.None;
        (_input.Pad.LeftTrigger, _input.Pad.RightTrigger) = (OneIn(60) ? 1 : -1, OneIn(60) ? 1 : -1);
        // Sticks and directions keep their values between changes, about 25 frames on average.
        if (!OneIn(25))
            return;
        _input.Pad.LeftStick = OneIn(2) ? SomeDirection() : Vector2.Zero;
        _input.Pad.RightStick = OneIn(4) ? SomeDirection() : Vector2.Zero;
        _input.Pad.Directions = OneIn(3) ? Vector2.Round(SomeDirection()) : Vector2.Zero;
    }

    void Type()
    {
        Tap([Keys.Backspace, Keys.Delete, Keys.Left, Keys.Right, Keys.Home, Keys.Enter]);
        _input.Text = OneIn(4) ? Pick(Letters) : null;
    }

    /// <summary>
    /// Keys is what is down, Typed what was struck in this frame. A key already held is struck
    /// again.
    /// </summary>
    void Hold(Keys keys)
    {
        _input.Keys |= keys;
        _input.Typed |= keys;
    }

    Button? SomeButton()
    {
        _buttons.Clear();
        foreach (var root in Engine.Current.Tree.Roots)
            root.Below(_buttons, withHidden: false);
        // Leaves only buttons that take clicks under an enabled canvas. With none left the result
        // is null, and Click falls back to a point.
        _buttons.RemoveAll(static button => !button.TakesClicks || button.Object.Above<Canvas>() is not { Enabled: true });
        return _buttons.Count > 0 ? _buttons[random.Next(_buttons.Count)] : null;
    }

    /// <summary>Also on the black bars beside the picture.</summary>
    Vector2 SomePoint() => Screen.Size * (SomeDirection() * 0.52f + new Vector2(0.5f));

    /// <summary>
    /// Each axis runs from -1 to just under 1. SomePoint scales that by 0.52 around the middle and
    /// so reaches 2 % past each edge.
    /// </summary>
    Vector2 SomeDirection() => new Vector2(random.NextSingle(), random.NextSingle()) * 2 - Vector2.One;
    bool OneIn(int count) => random.Next(count) == 0;
    T Pick<T>(ReadOnlySpan<T> things) => things[random.Next(things.Length)];
}
