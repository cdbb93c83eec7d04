/*
 * Plays a running game by key presses and scripts, and checks who hears a press while a window
 * stands over the field. Open brings up a window by a script, a direct request or a key, and
 * returns the key that closes it. Close presses that key and counts the frames until IsOpen turns
 * false, and can push a second key in a chosen frame. xUnit makes a new instance, and so a new
 * game, for each test case, and Dispose ends it; the static managers are read for the state of
 * that game.
 */
using static Fernway.Script.EventNames;
using static Fernway.Tests.Script.ScriptContent;

namespace Fernway.Tests.Field;

/// <summary>The windows over the field: every press belongs to one of them or to the field, and a script's window to its script.</summary>
public sealed class WindowTests : IDisposable
{
    public enum Window { Notice, NoticeWithoutControls, Choice, Name, Reward, Shop, Jobs, Map, Party, Title, Saves }

    /// <summary>
    /// Indices into the event flags. Once both are true the field shows Praise without a key being
    /// pressed, so a test can start a script beneath an open window.
    /// </summary>
    const int PlateSeen = 1272, FlameSeen = 1273;
    const string Praise = "You have tried the whole east wing.";

    /// <summary>Before the second clerk of the Show Room, so that Enter has something to do on the field.</summary>
    readonly PlayedGame _game = PlayedGame.On("Test_1 4,5");

    /// <summary>
    /// The field initialiser has started the game before this body runs, so there is a leader to
    /// turn.
    /// </summary>
    public WindowTests() => CharacterManager.Instance.MainPlayer_SetDirection(ePlayDir.Up);

    public void Dispose() => _game.Dispose();

    MapScene Field => _game.Field!;
    Player Player => _game.Player;
    static EventManager Events => EventManager.Instance;
    static UIManager Ui => UIManager.Instance;

    /// <summary>
    /// A busy script counts as open even if it shows no window. A test that ends with this being
    /// false has thus also shown that no stray press started a talk.
    /// </summary>
    bool AnythingIsOpen => Field.WindowIsOpen || _game.ScriptIsBusy;

    /// <summary>Opens a window and goes up to the key that closes it.</summary>
    Keys Open(Window window)
    {
        // The scripts stop at their WAIT command until the window is answered, and so reach
        // EV_FINISH after the closing key. The other windows have no script behind them.
        switch (window)
        {
            case Window.Notice: Play(EV_SYS_MES, 1, "Hello.", EV_SYS_MES_WAIT, EV_FINISH); break;
            case Window.NoticeWithoutControls:
                // The controls come back after the wait, so the key that closes this notice is
                // pressed while the script still holds them.
                Play(EV_C_INPUT_DISABLE, EV_SYS_MES, 1, "Hello.", EV_SYS_MES_WAIT, EV_C_INPUT_ENABLE, EV_FINISH);
                break;
            case Window.Choice: Play(EV_SELECT_PLAIN, "Well?", 2, 0, "Yes", "No", EV_SELECT_WAIT, EV_FINISH); break;
            case Window.Name: Play(EV_MAP_NAME, 0, EV_MAP_NAME_WAIT, EV_FINISH); break;
            case Window.Reward: Play(EV_MAP_ITEM_GET, LoadDataManager.eTreasureType.Gold, 0, 500L, EV_MAP_ITEM_GET_WAIT, EV_FINISH); break;
            case Window.Shop: Field.Shop_RequestProcStart(0); break;
            case Window.Jobs: Field.Job_RequestProcStart(); break;
            case Window.Map: _game.Press(Keys.Q); break;
            case Window.Title: _game.Press(Keys.Escape); break;
            case Window.Saves: Play(EV_MAP_SAVE, 0, EV_MAP_SAVE_WAIT, EV_FINISH); break;
            case Window.Party: Play(EV_PARTY_EDIT, EV_PARTY_EDIT_END, EV_FINISH); break;
        }
        // The window gets a second to come up, as a key pressed earlier could be lost.
        Player.Wait(1);
        // Both ask whether the player is sure.
        if (window is Window.Name or Window.Party)
            _game.Press(window == Window.Name ? Keys.Enter : Keys.X, Keys.Right);
        // With the large map already open this holds by the map alone, so it does not prove that
        // the window asked for is visible yet.
        Assert.True(AnythingIsOpen);
        // Name and Party already stand at their question here, with the cursor moved by Right, so
        // Enter ends them like the script windows. The four windows without a script are left by
        // X.
        return window is Window.Shop or Window.Jobs or Window.Map or Window.Title ? Keys.X : Keys.Enter;
    }

    /// <summary>
    /// Asks for the window alone and not for the script behind it, which can still be finishing.
    /// Callers therefore wait before they expect AnythingIsOpen to be false. The question of Title
    /// is a system message, hence its place beside the notices.
    /// </summary>
    bool IsOpen(Window window) => window switch
    {
        Window.Choice => Ui.m_sel_ctrl.IsOpen,
        Window.Name => Ui.m_input_field_ctrl.IsOpen,
        Window.Notice or Window.NoticeWithoutControls or Window.Title => Ui.SysMes_CheckEnabled(),
        _ => Field.WindowIsOpen,
    };

    /// <summary>Closes a window by its key, and pushes another one in one of the frames that this takes.</summary>
    /// <returns>The frames until the window was closed.</returns>
    int Close(Window window, Keys other = Keys.None, int frame = 0)
    {
        var closes = Open(window);
        // Counting starts at 1, so the default frame 0 never matches and no other key is pushed.
        for (var passed = 1; ; passed++)
        {
            // The closing key is down in the first frame alone. If frame is 1 too, both keys go
            // down together, as Enter and V would.
            var keys = (passed == 1 ? closes : Keys.None) | (passed == frame ? other : Keys.None);
            Player.Hold(keys);
            Player.Step();
            Player.Release(keys);
            if (!IsOpen(window))
                return passed;
            // A window that ignores its key fails here after 600 frames instead of hanging the
            // run.
            Assert.True(passed < 600, $"{window} does not close.");
        }
    }

    [Theory]
    [InlineData(Window.Notice), InlineData(Window.NoticeWithoutControls), InlineData(Window.Choice), InlineData(Window.Name)]
    [InlineData(Window.Reward), InlineData(Window.Shop), InlineData(Window.Jobs), InlineData(Window.Map), InlineData(Window.Title)]
    [InlineData(Window.Party)]
    public void No_key_reaches_the_field_before_the_window_has_gone(Window window)
    {
        // The first closing, with no other key, measures how long this window takes. If it is 12
        // frames, each key below is pushed once in frame 11 and once in frame 12, the last moments
        // in which the window still owns the keys. A window gone after one frame is tried in frame
        // 1 alone.
        var frames = Close(window);
        // Each of these has an effect on a free field: Escape asks about the title, V opens the
        // menu, Q the map, and Enter speaks to the clerk.
        foreach (var key in (Keys[])[Keys.Escape, Keys.V, Keys.Q, Keys.Enter])
            for (var frame = Math.Max(1, frames - 1); frame <= frames; frame++)
            {
                Player.Wait(1);
                Assert.False(AnythingIsOpen);
                Close(window, key, frame);
                Player.Wait(1);
                Assert.False(AnythingIsOpen, $"{key} in frame {frame} of {frames} was heard on the field.");
            }
        Close(window);
        Player.Step(10);
        // The counterpart to the silence above: soon after a closing the field must hear a key
        // again, or a field that had gone deaf would pass as well.
        _game.Press(Keys.Escape);
        Assert.True(Ui.SysMes_CheckEnabled());
    }

    [Fact]
    public void A_message_over_the_large_map_is_answered_for_its_script_alone()
    {
        // The map has to be open before the flags are set, so that the message comes up over it.
        _game.Press(Keys.Q);
        (Events.Flags[PlateSeen], Events.Flags[FlameSeen]) = (true, true);
        _game.WaitForText(Praise);
        Player.Wait(1);
        _game.Press(Keys.Enter);
        // Enter has ended the message and its script but left the map open. X then goes to the
        // map, which shows that one press was not used twice.
        Assert.Equal((false, false, true), (_game.Shows(Praise), Events.CheckNowEvtPlaying(), Field.WindowIsOpen));
        _game.Press(Keys.X);
        Assert.False(Field.WindowIsOpen);
    }

    [Fact]
    public void A_reward_waits_until_the_large_map_is_closed()
    {
        _game.Press(Keys.Q);
        // The returned key is not used, because the map is still in front and needs X first.
        Open(Window.Reward);
        _game.Press(Keys.X);
        // The amount is looked for after the map has gone; the reward must have waited for that
        // and not been lost.
        _game.WaitForText("500");
        _game.Press(Keys.Enter);
        Assert.False(AnythingIsOpen);
    }

    [Fact]
    public void A_script_takes_the_party_away_when_the_large_map_is_closed_and_the_last_loading_screen_gone()
    {
        _game.Press(Keys.Q);
        Play(EV_MAP_CHANGE, "T01_Taperton", EV_FINISH);
        Player.Wait(1);
        // After a whole second the party is still on the old map, since the open map holds the
        // script back.
        Assert.Equal("Test_1", UserCacheManager.Instance.m_map_name);
        _game.Press(Keys.X);
        // The second change is ordered the moment the village begins, without WaitForField, so
        // that it can meet the loading screen of the first one.
        Player.WaitUntil(() => UserCacheManager.Instance.m_map_name == "T01_Taperton" && Field.CheckMapFirstEventEnd(), "the village begins");
        Play(EV_MAP_CHANGE, "Test_1", EV_FINISH);
        Player.WaitUntil(static () => UserCacheManager.Instance.m_map_name == "Test_1", "the party is back");
    }

    [Fact]
    public void Two_scripts_are_answered_one_after_the_other()
    {
        // All three scripts are handed over before any key is pressed. The loop then finds their
        // words in the same order, each after the one before was answered by Enter.
        Play(EV_SELECT_PLAIN, "First?", 2, 0, "Yes", "No", EV_SELECT_WAIT, EV_FINISH);
        Play(EV_SYS_MES, 1, "Second.", EV_SYS_MES_WAIT, EV_FINISH);
        Play(EV_TALK_PLAYER, 200, 0, "Me", "Third.%w%F", EV_FINISH);
        foreach (var words in (string[])["First?", "Second.", "Third."])
        {
            _game.WaitForText(words);
            Player.Wait(1);
            _game.Press(Keys.Enter);
        }
        Player.WaitUntil(() => !AnythingIsOpen, "all is said");
    }

    [Fact]
    public void Who_still_runs_when_a_question_opens_chooses_no_answer_by_it()
    {
        // Right is never released, so it is still down when Escape opens the question. Had it
        // moved the cursor, Enter would give the other answer and the field would not be free half
        // a second later.
        Player.Hold(Keys.Right);
        Player.Wait(1);
        _game.Press(Keys.Escape, Keys.Enter);
        Player.Wait(0.5);
        Assert.True(Field.TakesKeys && !AnythingIsOpen);
    }

    [Fact]
    public void A_question_of_the_player_can_be_answered_although_a_script_takes_the_controls()
    {
        _game.Press(Keys.Escape);
        // The script takes the controls while the player's own question is still open. X must
        // answer that one all the same, and Enter then the question of the script.
        Play(EV_C_INPUT_DISABLE, EV_SELECT_PLAIN, "Well?", 2, 0, "Yes", "No", EV_SELECT_WAIT, EV_C_INPUT_ENABLE, EV_FINISH);
        Player.Wait(0.5);
        _game.Press(Keys.X, Keys.Enter);
        Player.Wait(0.5);
        Assert.False(AnythingIsOpen);
    }

    [Theory]
    [InlineData(EV_TALK_PLAYER), InlineData(EV_SYS_MES), InlineData(EV_MAP_ITEM_GET), InlineData(EV_MAP_SAVE), InlineData(EV_WAIT)]
    public void A_script_that_goes_on_over_a_map_change_leaves_no_map_black(EventNames next)
    {
        // The arguments that the command under test needs, with the WAIT that belongs to it where
        // there is one.
        object[] rest = next switch
        {
            EV_TALK_PLAYER => [200, 0, "Me", "Here we are.%w%F"],
            EV_SYS_MES => [1, "Here we are.", EV_SYS_MES_WAIT],
            EV_MAP_ITEM_GET => [LoadDataManager.eTreasureType.Gold, 0, 500L, EV_MAP_ITEM_GET_WAIT],
            EV_MAP_SAVE => [0, EV_MAP_SAVE_WAIT],
            _ => [600],
        };
        Play([EV_MAP_CHANGE, "T01_Taperton", EV_NULL, next, .. rest, EV_FINISH]);
        Player.WaitUntil(static () => UserCacheManager.Instance.m_map_name == "T01_Taperton", "the party has left");
        _game.WaitForField();
        Player.Wait(1);
        // The script must still be at its next command while the cover is already gone. If the
        // cover were lifted at the script's end, the player would face a black map here.
        Assert.Equal((true, false), (Events.CheckNowEvtPlaying(), FadeManager.Instance.IsCovered));
        _game.Press(next == EV_MAP_SAVE ? Keys.X : Keys.Enter);
        // No key answers a plain wait, so it gets ten seconds to run out.
        Player.Wait(next == EV_WAIT ? 10 : 1);
        Assert.False(AnythingIsOpen);
    }

    [Theory]
    [InlineData(Window.Notice), InlineData(Window.Choice), InlineData(Window.Name), InlineData(Window.Reward)]
    [InlineData(Window.Shop), InlineData(Window.Jobs), InlineData(Window.Map), InlineData(Window.Title)]
    [InlineData(Window.Saves), InlineData(Window.Party)]
    public void Under_a_window_the_leader_stands_and_the_pad_is_away(Window window)
    {
        SaveDataManager.Instance.Sys_SetMoveType(SaveDataManager.SYS_MOVE_TYPE_PAD);
        SaveDataManager.Instance.Sys_SetPadKind(SaveDataManager.SYS_PAD_E_FIXED);
        // Two objects bear the name Pad: the outer one holds the controller, and a child of the
        // controller's object has the group whose alpha is read.
        var pad = Field.Object.FindChild("Pad")!.Below<PadController>()!.Object.FindChild("Pad")!.Get<CanvasGroup>()!;
        var leader = CharacterManager.Instance.MainPlayer_GetCtrl()!;
        Player.Hold(Keys.Right);
        Player.Wait(0.3);
        // Read while the leader runs. The alpha above zero shows that the pad was visible, so the
        // later zero is the work of the window.
        var (place, seen) = (leader.Place, pad.Alpha);
        Open(window);
        // Right is still held, so a leader who kept running would be far beyond this. The 0.05
        // allows for the last bit of a step, about a fifth of a chip of 0.24.
        Assert.InRange(leader.Place.X, place.X, place.X + 0.05f);
        Assert.True(seen > 0 && pad.Alpha == 0);
    }

    [Fact]
    public void The_buttons_of_the_field_come_back_with_the_controls_after_a_scene_that_kept_them()
    {
        // The controls are given back after the scene has ended, so the buttons must return with
        // EV_C_INPUT_ENABLE and not depend on the end of the scene.
        Play(EV_C_EVENT_INIT, EV_C_EVENT_INIT_WAIT, EV_C_INPUT_DISABLE_KEEP, EV_C_EVENT_END, EV_C_EVENT_END_WAIT, EV_C_INPUT_ENABLE, EV_FINISH);
        Player.WaitUntil(() => !AnythingIsOpen, "the scene is over");
        Player.Wait(0.5);
        _game.Press(Keys.Q);
        Assert.True(Field.WindowIsOpen);
    }

    [Fact]
    public void A_direction_key_does_not_end_a_walk_that_a_script_has_ordered()
    {
        Play(EV_PLAYER_MOVE, 8, 7, EV_PLAYER_MOVE_WAIT, EV_FINISH);
        // Left stays down for the whole walk; the leader must still end within 0.05 of the chip
        // that the script named.
        Player.Hold(Keys.Left);
        Player.WaitUntil(() => !AnythingIsOpen, "the leader has arrived");
        var place = CharacterManager.Instance.MainPlayer_GetCtrl()!.Place;
        Assert.InRange(System.Numerics.Vector2.Distance(place, Util_Game.ConvertGridToMapCoordinate(8, 7)), 0, 0.05f);
    }

    [Fact]
    public void The_list_of_vehicles_keeps_its_cursor_as_long_as_the_party_is_on_the_field()
    {
        foreach (var flag in (int[])[ConstantName.FLAG_RIDER_RIKU, ConstantName.FLAG_RIDER_SORA])
            Events.Flags[flag] = true;
        Field.Load_RequestMapChange("F00_Fernway", -1);
        _game.WaitForField();
        // Opens the list, moves the cursor down once, goes back to the field with two presses of X
        // and opens the list again. The last Enter takes what the cursor stands on, so a cursor
        // that had gone back to the top would ask about another vehicle.
        _game.Press(Keys.Q, Keys.Down, Keys.Enter, Keys.Down, Keys.X, Keys.X, Keys.Q, Keys.Down, Keys.Enter, Keys.Enter);
        Assert.True(_game.Shows("Ride the Sky Dragon?"));
    }

    [Fact]
    public void The_name_of_a_map_outlasts_a_look_at_the_menu()
    {
        Field.Load_RequestMapChange("T01_Taperton", -1);
        Player.WaitUntil(() => Field.TakesKeys && UserCacheManager.Instance.m_map_name == "T01_Taperton", "the party has arrived");
        // The menu opens as soon as the field takes keys and stays for three seconds. The caption
        // must still come within two seconds after it closes, so the time in the menu may not use
        // it up.
        _game.Press(Keys.V);
        var caption = Field.Object.FindChild("Caption")!;
        Player.Wait(3);
        _game.Press(Keys.X);
        Player.WaitUntil(() => caption.Active, "the name is shown", atMost: 2);
    }
}
