/*
 * Checks what happens when two things overlap on the field: a held key and a closing menu, the pad
 * and the menu, two talking scripts, a walk and a talk. The constructor brings a fresh game to the
 * map Test_1 for each test, since xunit builds a new instance per test, and Dispose ends it. The
 * tests start menus and scripts through the game's own managers, act as the player through
 * _player, and then read the state of the live scene objects.
 */
using System.Numerics;
using Fernway.Menus;

namespace Fernway.Tests.Scenario;

/// <summary>Things that happen at once in the real game: none of them is lost, and none does more than was asked for.</summary>
public sealed class InterruptionTests : IDisposable
{
    readonly PlayedGame _game = new();
    readonly Player _player;

    public InterruptionTests()
    {
        _player = _game.Player;
        _game.Begin("map Test_1");
        _game.WaitForField();
        _player.Wait(1);
    }

    public void Dispose() => _game.Dispose();

    static bool OnField => UserSceneManager.InstanceOrNull?.GetScene<MapScene>() != null && !LoadingManager.Instance.IsNowLoadingProc();
    /// <summary>
    /// The exclamation mark only quiets the compiler: this is null unless a MapScene exists, so
    /// read it after the constructor's wait for the field.
    /// </summary>
    static MapScene Field => UserSceneManager.Instance.GetScene<MapScene>()!;

    [Fact]
    public void The_key_that_closes_the_menu_asks_for_nothing_on_the_field()
    {
        var menu = Field.Get<MenuScene>()!;
        UIManager.Instance.m_btns = new sButtonData { InputUnique = true, UniqueType = eButtonUniqueType.Map_GotoMenu };
        _player.WaitUntil(() => menu.IsOpen, "the menu is open");
        _player.Wait(0.5);
        // Escape is held and not released, so it is still down when the field takes over from the
        // menu. A field that reacted to it would open the system message, which the last line
        // rules out.
        _player.Hold(Keys.Escape);
        _player.WaitUntil(() => !Field.WindowIsOpen, "the menu is closed");
        _player.Wait(0.5);
        Assert.False(UIManager.Instance.m_sysmes_ctrl.IsOpen);
    }

    [Fact]
    public void The_pad_is_away_during_the_menu_and_comes_back_as_it_was_set_there()
    {
        var settings = SaveDataManager.Instance;
        settings.Sys_SetMoveType(SaveDataManager.SYS_MOVE_TYPE_PAD);
        settings.Sys_SetPadKind(SaveDataManager.SYS_PAD_E_FIXED);
        _player.Wait(1);
        // Three nested objects are involved: a "Pad" that holds the controller, the controller's
        // own "Pad" with the CanvasGroup, and in it the "pad" whose width is measured.
        var pad = Field.Object.FindChild("Pad")!.Below<PadController>()!.Object.FindChild("Pad")!;
        var (menu, shown, width) = (Field.Get<MenuScene>()!, pad.Get<CanvasGroup>()!, pad.FindChild("pad")!.Rect.Size.X);
        Assert.True(shown.Alpha > 0);
        UIManager.Instance.m_btns = new sButtonData { InputUnique = true, UniqueType = eButtonUniqueType.Map_GotoMenu };
        _player.WaitUntil(() => menu.IsOpen, "the menu is open");
        _player.Wait(1);
        Assert.Equal(0, shown.Alpha);
        // The size is changed while the pad is hidden, so the greater width at the end shows that
        // the setting was taken over on return.
        settings.Sys_SetPadSize(SaveDataManager.SYS_PAD_SIZE_EX);
        menu.RequestMenuEnd();
        _player.Wait(1);
        Assert.True(shown.Alpha > 0 && pad.FindChild("pad")!.Rect.Size.X > width);
    }

    [Fact]
    public void When_two_scripts_talk_both_are_heard()
    {
        var (heard, balloons) = (new HashSet<string>(), new List<HukidashiController>());
        EventManager.Instance.SetEventer("ev_Test", "TALK");
        EventManager.Instance.SetEventer("ev_Test", "SOUND");
        // The condition also plays: each time a balloon waits, it notes the texts on show and
        // presses Enter to go on. The set keeps texts from earlier rounds, so the two lines may
        // come in either order, together or apart, with others between them.
        _player.WaitUntil(() =>
        {
            if (!HukidashiManager.Instance.CheckNowWaiting())
                return false;
            balloons.Clear();
            HukidashiManager.Instance.Object.Below(balloons);
            heard.UnionWith(balloons.Select(static balloon => balloon.GetMessage.Text));
            _player.Press(Keys.Enter);
            return heard.IsSupersetOf(["A plain balloon.", "This is the sound booth. Music first."]);
        }, "both have spoken");
    }

    [Fact]
    public void A_talk_ends_the_way_to_a_click_and_takes_its_mark_away()
    {
        var goal = Field.Object.FindChild("Goal")!.Get<SpriteRenderer>()!;
        var leader = CharacterManager.Instance.MainPlayer_GetCtrl()!;
        _player.Tap(Camera.Main!.ToScreen(leader.Place + new Vector2(0.6f, 0.1f)));
        // Makes sure that the walk and its mark really began; without this the last check would
        // also pass if the tap had done nothing.
        Assert.True(leader.Tgt_CheckEnable() && goal.Enabled);
        EventManager.Instance.SetEventer("ev_Test", "TALK");
        _player.Step(2);
        Assert.False(leader.Tgt_CheckEnable() || goal.Enabled);
    }
}
