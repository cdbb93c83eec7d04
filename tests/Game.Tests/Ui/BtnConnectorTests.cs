/*
 * Checks how a key-driven cursor travels over linked buttons, which ones it skips, and where its
 * hand points. The constructor makes four buttons in a row whose select index equals their
 * position, and each test links them as it needs before it calls Initialize. Key tests then go
 * through Push, which plays the frames and lets the connector act on the key.
 */
namespace Fernway.Tests.Ui;

public class BtnConnectorTests : UiTest
{
    readonly BtnConnector _keys;
    readonly List<Button> _buttons = [];

    public BtnConnectorTests()
    {
        _keys = Canvas.Rect.Cursor();
        for (var i = 0; i < 4; i++)
        {
            // A copy for each round, because a lambda that captured i itself would see its later
            // values.
            var index = i;
            var button = Add<ButtonController>(i * 100, 0, b => (b.ActionType, b.SelectIndex) = (eButtonActionType.Select, index));
            _buttons.Add(button.Get<Button>()!);
        }
    }

    /// <summary>
    /// KeyProc must run right after the step that brings the key in. The release gets a step of its
    /// own, so the next Push counts as a new press.
    /// </summary>
    void Push(Keys key)
    {
        Player.Hold(key);
        Player.Step();
        _keys.KeyProc();
        Player.Release(key);
        Player.Step();
    }

    [Theory]
    [InlineData(true, 5), InlineData(false, 20)]
    public void A_hand_that_swings_up_and_down_points_from_above_with_the_offset_of_the_language(bool japanese, float aside)
    {
        Engine.Device.IsJapanese = japanese;
        Engine.Tree.Persistent.Add<SaveDataManager>();
        Engine.Tree.Persistent.Add<LocaleManager>().Initialize();
        GamePadManager.Instance.m_hardkey_enable = true;
        var keys = Canvas.Rect.Cursor(new CursorRegister
        {
            m_anim_type = BtnConnector.eCursorAnim.Pingpong_Y, m_add_pos = new(5, 0), m_add_pos_en = new(20, 0),
        });
        keys.Links.Add(_buttons[2]);
        keys.Initialize();
        Player.Step();
        var (target, tip) = (_buttons[2].Object.Rect.WorldBounds, keys.Cursor.Object.WorldPosition);
        // The tip sits above the middle of the button, moved by 5 in Japanese and by 20 otherwise.
        Assert.Equal((target.Center.X + aside, target.Top), (tip.X, tip.Y));
    }

    [Fact]
    public void Keys_move_the_cursor_past_what_is_out_of_use_and_click()
    {
        _keys.Links.AddRow([.. _buttons]);
        _buttons[1].Interactable = false;
        _keys.Initialize();
        Assert.False(_keys.Cursor.Visible);
        Push(Keys.Right);
        Assert.Equal(2, _keys.GetCursorP());
        Assert.True(_keys.Cursor.Visible);
        Assert.Equal(_buttons[2].Object.Rect, _keys.Cursor.Target);
        // Enter that arrives together with a direction does not confirm.
        Push(Keys.Right | Keys.Enter);
        Assert.False(_keys.GetKeyConfirm());
        Push(Keys.Right);
        Assert.Equal(3, _keys.GetCursorP());
        Push(Keys.Enter);
        Assert.True(_keys.GetKeyConfirm());
        Assert.Equal(3, Latch.GetButtonEvent(eButtonActionType.Select, false));
        Assert.Equal(2, SoundsPlayed);
    }

    [Fact]
    public void A_tap_takes_the_cursor_along()
    {
        _keys.Links.AddRow([.. _buttons]);
        _keys.Initialize();
        Player.Tap(_buttons[2].Object);
        Assert.Equal(2, _keys.GetCursorP());
    }

    [Fact]
    public void A_start_out_of_use_gives_way_to_its_neighbour()
    {
        _keys.Links.AddRow([.. _buttons]);
        _buttons[3].Interactable = false;
        _keys.Initialize(3);
        Assert.Equal(2, _keys.GetCursorP());
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 0)]
    public void Another_group_is_searched_ahead_and_to_its_sides(bool below, int reached)
    {
        _keys.Links.Add(_buttons[0]);
        _keys.Links.Add(_buttons[1], BtnLinks.eAttach.B);
        _keys.Links.Add(_buttons[2], BtnLinks.eAttach.B);
        _keys.Links.Link(0, right: 1);
        // Right from button 0 meets button 1, which is out of use. The search goes on through its
        // down link to 2, but not through its left link, which leads backwards, so the cursor
        // stays on 0.
        _keys.Links.Link(1, down: below ? 2 : -1, left: below ? -1 : 2);
        _buttons[1].Interactable = false;
        _keys.Initialize();
        Push(Keys.Right);
        Assert.Equal(reached, _keys.GetCursorP());
    }
}
