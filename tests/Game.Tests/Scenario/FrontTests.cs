/*
 * Plays small scripts on a test map and checks that dialogs, scenes, fights, map changes and the
 * player's own windows take turns. Tell starts a game with the given eventers, of which INIT and
 * START run by themselves when the map begins; Start sets others going. A test then presses keys
 * or waits for a flag that a script sets at its end. Nearly all finish with PlayOn, which fails if
 * controls, party, picture or menu have not come back. _game must be set before any helper is
 * used, and Dispose relies on it too.
 */
using Fernway.Menus;
using Fernway.Roads;
using static Fernway.Script.EventNames;
using static Fernway.Tests.Script.ScriptContent;

namespace Fernway.Tests.Scenario;

/// <summary>Scripts that run at once, and the player among them: one thing at a time lies in front, and nobody is left waiting.</summary>
public sealed class FrontTests : IDisposable
{
    const string Village = "T01_Taperton";

    /// <summary>
    /// This script never ends and takes nothing from the player, so it stands for sounds that run
    /// beside everything else.
    /// </summary>
    const string Crickets = "eventer CRICKETS\nchirp:  WAIT_TIME 30\n        JUMP chirp 0\n";

    /// <summary>
    /// A whole staged scene without a FINISH, to be put into an eventer. Some tests replace its
    /// WAIT_TIME 50 by commands of their own, so that text has to stay as it is.
    /// </summary>
    const string Scene = """
                C_EVENT_INIT
                C_EVENT_INIT_WAIT
                C_EVENT_START
                C_EVENT_START_WAIT
                WAIT_TIME 50
                C_EVENT_AFTER
                C_EVENT_AFTER_WAIT
                C_EVENT_END
                C_EVENT_END_WAIT
        """;

    PlayedGame _game = null!;

    public void Dispose() => _game.Dispose();

    Player Player => _game.Player;
    MapScene Field => _game.Field!;
    static EventManager Events => EventManager.Instance;

    void Tell(string eventers) => _game = PlayedGame.Telling(eventers);
    /// <summary>
    /// A negative result means that the script has not been taken on, and the test would then wait
    /// for nothing.
    /// </summary>
    static void Start(string eventer) => Assert.True(Events.SetEventer("ev_Test", eventer) >= 0);

    void ComeBackFromBattle()
    {
        Player.WaitUntil(_game.Stands<BattleScene>, "the battle stands");
        // A battle has scripts of its own, and they take what is free.
        Assert.True(Events.PlayToEnd("ev_battle", "EB_STORY"));
        // The battle is left without being fought, so a test that needs the victory has to apply
        // it beforehand.
        FieldRoad.ComeBack(null);
        _game.WaitForField();
    }

    /// <summary>The party walks and is seen, and the buttons and the menu are there.</summary>
    void PlayOn()
    {
        Player.Wait(1);
        var leader = CharacterManager.Instance.MainPlayer_GetCtrl()!;
        var place = leader.Place;
        // A wall or a person may block one way, so three are tried. Once the leader has moved, the
        // remaining keys are let go without a step.
        foreach (var way in (Keys[])[Keys.Right, Keys.Up, Keys.Down])
        {
            Player.Hold(way);
            for (var frame = 0; frame < 20 && leader.Place == place; frame++)
                Player.Step();
            Player.Release(way);
        }
        Assert.NotEqual(place, leader.Place);
        Assert.True(leader.CheckActive());
        // A range of 0 means that no fade covers the picture.
        Assert.Equal(0, _game.Engine.Tree.First<FadeSetting>()!.Range);
        _game.Press(Keys.V);
        Assert.True(Field.Get<MenuScene>()!.IsOpen);
    }

    [Fact]
    public void On_the_way_into_a_battle_scripts_rest()
    {
        Tell("""
            eventer LATE
                    WAIT_TIME 100
                    C_INPUT_DISABLE
                    SYS_MES 1 "Late."
                    SYS_MES_WAIT
                    C_INPUT_ENABLE
                    FINISH
            eventer FIGHT
                    WAIT_TIME 50
                    BATTLE_ENCOUNTER 30 3
                    FINISH
            """);
        // LATE is due after 100 and FIGHT after 50, so LATE would speak up just while the battle
        // is being entered.
        Start("LATE");
        Start("FIGHT");
        Player.WaitUntil(_game.Stands<BattleScene>, "the battle stands", atMost: 10);
        // The limit above would also be missed if the message had come first and held up the way
        // into the battle.
        Assert.False(_game.Shows("Late."));
        ComeBackFromBattle();
        _game.WaitForText("Late.");
        Player.Wait(1);
        _game.Press(Keys.Enter);
        PlayOn();
    }

    [Fact]
    public void A_start_event_that_has_led_the_party_away_goes_on_and_gives_the_controls_back()
    {
        Tell($"""
            eventer START
            ask:    SELECT_PLAIN "Go?" 2 0 "No" "Yes"
                    SELECT_WAIT
                    CHECK_NUMBER 2 no go
            go:     C_INPUT_DISABLE
                    MAP_CHANGE "{Village}"
                    NULL
                    SYS_MES 1 "Here we are."
                    SYS_MES_WAIT
                    C_INPUT_ENABLE
                    FINISH
            no:     JUMP ask 0
            """);
        // Down before the last Enter chooses Yes, which leads to the label go; No would ask again.
        _game.Press(Keys.Enter, Keys.Down, Keys.Enter);
        _game.WaitForText("Here we are.");
        // START belongs to the map that was left, and yet its message appears in the village.
        Assert.Equal(Village, UserCacheManager.Instance.m_map_name);
        Player.Wait(1);
        _game.Press(Keys.Enter);
        PlayOn();
    }

    [Theory]
    [InlineData("loop:   CALL_BLOCK rest 0\n        JUMP loop 0\nrest:   WAIT_TIME 50\n        BACK_BLOCK")]
    [InlineData("        WAIT_TIME 30000")]
    public void What_a_start_event_leaves_running_ends_with_its_map(string endless)
    {
        // Both scripts run without end, and OTHER holds the controls all the while, so only the
        // end of its map can free them.
        Tell($"eventer START\n        START_EVENT \"\" \"OTHER\" 0\n{endless}\n        FINISH\neventer OTHER\n        C_INPUT_DISABLE\n{endless}\n        FINISH");
        for (var battle = 0; battle < 3; battle++)
        {
            UserCacheManager.Instance.SetEncounterTable(LoadDataManager.Instance.Enc_Tbl_GetEventBtlIndex(30, 1), false, false, false, -1);
            Field.Btl_StartProc(effSkip: true, effOnly: false);
            ComeBackFromBattle();
            // After each battle both are there exactly once: neither has been lost, and START has
            // not been begun a second time.
            Assert.Equal(["OTHER", "START"], Events.Slots.Where(static slot => slot.Active).Select(static slot => slot.Eventer).Order());
        }
        Field.Load_RequestMapChange(Village, -1);
        _game.WaitForField();
        PlayOn();
    }

    /// <summary>A boss is met out of an open scene, and another scene tells how it ends. A fight in between is none of his.</summary>
    [Fact]
    public void A_fight_leaves_nothing_of_its_scene_and_only_its_own_victory_counts()
    {
        // Flag 1201 is the victory over the boss. INIT hides person 1 once it is set, and START
        // then changes to AFTER, whose scene ends by setting 1202.
        Tell($"""
            eventer INIT
                    C_SHOW -1
                    JUMP gone 1201
                    FINISH
            gone:   C_HIDE 1
                    FINISH
            eventer START
                    START_EVENT "" "CRICKETS" 0
                    JUMP won 1201
                    FINISH
            won:    CHANGE_EVENT "" "AFTER" 0
            eventer AFTER
            {Scene}
                    EF_ON 1202
                    FINISH
            eventer BOSS
                    BATTLE_WIN_FLAG_ON 1201
                    BATTLE_SET 30 1
                    WAIT_TIME 100
                    C_EVENT_INIT
                    C_EVENT_INIT_WAIT
                    BATTLE_START
                    FINISH
            {Crickets}
            """);
        Start("BOSS");
        // This other fight begins while BOSS still waits, although BOSS has already named its flag
        // for a victory.
        UserCacheManager.Instance.SetEncounterTable(LoadDataManager.Instance.Enc_Tbl_GetEventBtlIndex(30, 2), false, false, false, -1);
        Field.Btl_StartProc(effSkip: true, effOnly: false);
        foreach (var isBoss in (bool[])[false, true])
        {
            Player.WaitUntil(_game.Stands<BattleScene>, "the battle stands");
            // Both fights are won, but the flag may be set by the second one alone.
            Events.Btl_UseWinEf();
            Assert.Equal(isBoss, Events.Flags[1201]);
            ComeBackFromBattle();
        }
        Player.WaitUntil(static () => Events.Flags[1202], "the closing scene is over");
        // INIT has hidden person 1 after the victory, and the closing scene must not bring him
        // back.
        Assert.False(CharacterManager.Instance.NPC_GetCtrl(1)!.CheckActive());
        PlayOn();
    }

    [Fact]
    public void Many_waiting_scripts_keep_no_map_from_beginning_and_what_init_starts_goes_on_in_view()
    {
        Tell($"""
            eventer INIT
                    C_SHOW -1
                    START_EVENT "" "CRICKETS" 0
                    FINISH
            eventer START
                    EF_ON 1201
                    FINISH
            eventer LEAVES
                    EF_OFF 1201
                    MAP_CHANGE "Test_1"
                    NULL
                    WAIT_TIME 30000
                    FINISH
            eventer WAITS
                    WAIT_TIME 30000
                    FINISH
            {Crickets}
            """);
        // As many scripts as PLAY_COUNT are set waiting, and LEAVES comes on top of them.
        for (var script = 0; script < EventManager.PLAY_COUNT; script++)
            Start("WAITS");
        Start("LEAVES");
        // START has set the flag once already, so it must be seen to go off before its return can
        // prove that the new map has begun.
        Player.WaitUntil(static () => !Events.Flags[1201], "the party leaves");
        Player.WaitUntil(static () => Events.Flags[1201], "the map has begun");
        Player.Wait(0.5);
        // The crickets started by INIT never end, so the picture must not wait for them before it
        // opens.
        Assert.False(FadeManager.Instance.IsCovered);
        Assert.True(CharacterManager.Instance.NPC_GetCtrl(1)!.CheckActive());
        PlayOn();
    }

    [Fact]
    public void People_answer_whatever_sounds_a_map_has()
    {
        // The map's own sounds alone come to PLAY_COUNT, and a talk still has to find room.
        var sounds = string.Concat(Enumerable.Repeat("        START_EVENT \"\" \"CRICKETS\" 0\n", EventManager.PLAY_COUNT));
        Tell($"eventer START\n{sounds}        FINISH\n{Crickets}");
        // From this spot, facing up, Enter speaks to somebody.
        CharacterManager.Instance.Party_SetPosition(Util_Game.ConvertGridToMapCoordinate(4, 5), ePlayDir.Up);
        Player.Wait(0.5);
        _game.Press(Keys.Enter);
        Assert.True(Events.BalloonIsUp());
    }

    [Fact]
    public void A_script_leads_the_party_on_under_a_balloon_that_stays()
    {
        // Nobody else may end, as that closes all balloons.
        Tell("""
            eventer PLATE_ON
                    WAIT_TIME 30000
                    FINISH
            eventer LEADS
                    TALK_PLAYER 200 0 "Me" "This way.%k"
                    PLAYER_MOVE_DIR Right 2
                    PLAYER_MOVE_WAIT
                    EF_ON 1201
                    FINISH
            """);
        Start("LEADS");
        // The flag follows PLAYER_MOVE_WAIT, and no key is pressed. It is set in time only if the
        // walk does not wait for the balloon to be closed.
        Player.WaitUntil(static () => Events.Flags[1201], "they have arrived", atMost: 5);
    }

    /// <summary>The first one keeps the controls for longer than his scene, and by then the second scene has begun.</summary>
    [Theory]
    [InlineData("FIRST", "SECOND", "")]
    [InlineData("FIRST", "SECOND", "C_INPUT_DISABLE_KEEP")]
    [InlineData("SECOND", "FIRST", "C_INPUT_DISABLE_KEEP\n        WAIT 8")]
    public void What_was_kept_after_one_scene_comes_back_with_the_next(string begins, string follows, string second)
    {
        // START begins both scripts in the given order and then turns into the crickets. FIRST
        // holds the controls for 50 beyond its scene, and SECOND sets the flag right after its
        // own.
        Tell($"""
            eventer START
                    START_EVENT "" "{begins}" 0
                    START_EVENT "" "{follows}" 0
                    CHANGE_EVENT "" "CRICKETS" 0
            eventer FIRST
                    C_INPUT_DISABLE_KEEP
            {Scene}
                    WAIT_TIME 50
                    C_INPUT_ENABLE
                    FINISH
            eventer SECOND
                    {second}
            {Scene}
                    EF_ON 1201
                    WAIT_TIME 50
                    C_INPUT_ENABLE
                    FINISH
            {Crickets}
            """);
        Player.WaitUntil(static () => Events.Flags[1201], "both scenes are over");
        // With no command of its own SECOND holds nothing, and the controls are free at once. If
        // it has kept them, they stay taken until its C_INPUT_ENABLE, 50 later.
        Assert.Equal(second == "", Events.m_chara_inputEnable);
        PlayOn();
    }

    [Fact]
    public void Whoever_has_given_the_controls_back_keeps_them_in_no_later_scene()
    {
        // TWICE keeps the controls for its first scene only and gives them back before its second,
        // while ONCE still has a scene and a hold of its own to get through.
        Tell($"""
            eventer START
                    START_EVENT "" "TWICE" 0
                    START_EVENT "" "ONCE" 0
                    CHANGE_EVENT "" "CRICKETS" 0
            eventer TWICE
                    C_INPUT_DISABLE_KEEP
            {Scene}
                    WAIT_TIME 50
                    C_INPUT_ENABLE
            {Scene}
                    EF_ON 1201
                    FINISH
            eventer ONCE
                    C_INPUT_DISABLE_KEEP
            {Scene}
                    WAIT_TIME 50
                    C_INPUT_ENABLE
                    FINISH
            {Crickets}
            """);
        Player.WaitUntil(static () => Events.Flags[1201], "all scenes are over");
        PlayOn();
    }

    /// <summary>Who gives back what he has taken frees nobody else's; who has taken nothing frees all.</summary>
    [Theory]
    [InlineData("C_INPUT_DISABLE\n        C_INPUT_ENABLE", false)]
    [InlineData("C_EVENT_INIT\n        C_EVENT_INIT_WAIT\n        C_EVENT_END_NOW\n        C_INPUT_ENABLE", false)]
    [InlineData("C_INPUT_ENABLE", true)]
    public void Controls_are_given_back_for_whoever_has_taken_them(string other, bool free)
    {
        Tell($"eventer TAKES\n        C_INPUT_DISABLE\n        WAIT_TIME 300\n        FINISH\neventer GIVES\n        {other}\n        FINISH");
        Start("TAKES");
        Player.Wait(0.5);
        Start("GIVES");
        Player.Wait(0.5);
        // TAKES is still waiting here, so the controls are free only if GIVES was able to free
        // what somebody else had taken.
        Assert.Equal(free, Events.m_chara_inputEnable);
        // TAKES runs out in this time, so in all cases the controls are back for the player.
        Player.Wait(3);
        PlayOn();
    }

    /// <summary>Whom another script hides or shows during a scene is so afterwards; whom the scene puts up is as before.</summary>
    [Fact]
    public void A_scene_ends_with_those_whom_the_story_wants()
    {
        // PLAYS hides person 3 before its scene and shows 1 and 3 within it. HIDES hides 1 and
        // shows 2 in the meantime, from outside the scene.
        Tell($"""
            eventer PLAYS
                    C_HIDE 3
            {Scene.Replace("WAIT_TIME 50", "C_SHOW_LIST 1 3 -1\n        WAIT_TIME 200")}
                    FINISH
            eventer HIDES
                    PLAYER_PARTY_HIDE
                    WAIT_TIME 200
                    C_HIDE 1
                    C_SHOW 2
                    PLAYER_PARTY_SHOW
                    FINISH
            """);
        // Person 2 begins hidden, so that being shown by HIDES makes a difference.
        CharacterManager.Instance.NPC_SetActive(2, false);
        Start("HIDES");
        Start("PLAYS");
        Player.WaitUntil(static () => !Events.CheckNowEvtPlaying(), "both are over", atMost: 20);
        // Person 1 stays hidden and 2 stays shown, as HIDES wants it; 3 is hidden again, as he was
        // before the scene put him up.
        Assert.Equal([false, true, false], ((int[])[1, 2, 3]).Select(static id => CharacterManager.Instance.NPC_GetCtrl(id)!.CheckActive()));
        PlayOn();
    }

    [Fact]
    public void A_scene_that_goes_on_elsewhere_leaves_those_whom_the_story_wants_there()
    {
        // The scene crosses to another map and there hides 1 and 2 and shows 100, the reverse of
        // what that map's INIT has set.
        Tell($"""
            eventer INIT
                    C_SHOW -1
                    C_HIDE 100
                    FINISH
            eventer TRAVELS
            {Scene.Replace("WAIT_TIME 50", "MAP_CHANGE \"Test_1\"\n        NULL\n        C_HIDE_LIST 1 2 -1\n        C_SHOW 100")}
                    EF_ON 1201
                    FINISH
            """);
        Start("TRAVELS");
        Player.WaitUntil(static () => Events.Flags[1201], "the scene is over");
        // What counts at the end is the wish of INIT on the map arrived at, not the scene's own
        // arrangement.
        Assert.Equal([true, true, false], ((int[])[1, 2, 100]).Select(static id => CharacterManager.Instance.NPC_GetCtrl(id)!.CheckActive()));
        PlayOn();
    }

    /// <summary>The player looks at the party that he has chosen, and the script has more to say about it. Taps are meant for that.</summary>
    [Theory]
    [InlineData("TALK_PLAYER 200 0 \"Me\" \"Off we go.%w%F\"", "Off we go.")]
    [InlineData("TELOP 0 \"Off they go.\" 0.1 0.1 0.4 0.2\n        TELOP_WAIT", "Off they go.")]
    [InlineData("MAP_ITEM_GET Gold 0 500\n        MAP_ITEM_GET_WAIT", "500")]
    public void A_script_goes_on_over_the_screen_that_it_has_opened(string words, string text)
    {
        Tell($"eventer EDITS\n        PARTY_EDIT\n        PARTY_EDIT_WAIT\n        {words}\n        PARTY_EDIT_END\n        FINISH");
        Start("EDITS");
        Player.Wait(0.5);
        // These keys finish the choice of the party, but the editor stays until PARTY_EDIT_END,
        // and the words come up over it.
        _game.Press(Keys.X, Keys.Right, Keys.Enter);
        _game.WaitForText(text);
        Player.Wait(1);
        // Status is a button of the screen underneath. The tap on it has to carry the words on, or
        // the script would not come to its end.
        _game.Tap(text == "500" ? "OK" : "Status");
        Player.WaitUntil(static () => !Events.CheckNowEvtPlaying(), "the editor is gone");
        PlayOn();
    }

    [Fact]
    public void Words_wait_for_the_large_map_and_are_read_wherever_the_player_goes_from_there()
    {
        Tell("eventer TELLS\n        WAIT_TIME 100\n        TALK_PLAYER 200 0 \"Me\" \"Listen.%w%F\"\n        EF_ON 1201\n        FINISH");
        Start("TELLS");
        // The large map is opened before the script's wait is over, so the words find it in front.
        _game.Press(Keys.Q);
        Player.Wait(2);
        Field.Load_RequestMapChange(Village, -1, useFade: true);
        _game.WaitForText("Listen.");
        // The words are up in the village, but the flag behind them is not yet set: the script
        // still waits for the player to read.
        Assert.Equal((Village, false), (UserCacheManager.Instance.m_map_name, Events.Flags[1201]));
        Player.Wait(1);
        _game.Press(Keys.Enter);
        PlayOn();
    }

    [Fact]
    public void A_command_whose_window_the_front_does_not_know_is_named()
    {
        Tell("eventer OPENS\n        JOB_ON 1\n        FINISH");
        _game.Expect("EV_JOB_ON opens a window");
        // The handler for the job commands is exchanged for one that opens a screen of its own.
        Events.Plug(CommandFamily.Job, CommandFamily.End, new Opening());
        Start("OPENS");
        Player.Wait(0.5);
        // The script goes on for half a second, and the window is still told of just once.
        Assert.Single(_game.Log);
    }

    sealed class Opening : ICommands
    {
        public bool Run(EventSlot slot, EventNames command)
        {
            Kit.Screen(null, "New", FrontOrder.Dialog, static screen => screen.Cover());
            // Passing over the command lets the script go on at once, so nothing in it waits for
            // the screen.
            return slot.PassOver(command);
        }
    }

    /// <summary>What the player has open, and what a script wants meanwhile.</summary>
    [Theory]
    [InlineData(Keys.Escape, "MAP_NAME 0\n        MAP_NAME_WAIT")]
    [InlineData(Keys.Escape, "SELECT_PLAIN \"Well?\" 2 0 \"Yes\" \"No\"\n        SELECT_WAIT")]
    [InlineData(Keys.Escape, "SYS_MES 1 \"Well.\"\n        SYS_MES_WAIT")]
    [InlineData(Keys.Q, "MAP_SHOP 0")]
    [InlineData(Keys.Q, "C_EVENT_INIT\n        C_EVENT_INIT_WAIT\n        C_EVENT_END_NOW")]
    [InlineData(Keys.Q, "MAP_ROGUE_START\n        NULL")]
    [InlineData(Keys.Q, "BATTLE_ENCOUNTER 30 1")]
    public void A_script_waits_for_what_the_player_has_open(Keys opens, string wanted)
    {
        Tell($"eventer WANTS\n        WAIT_TIME 100\n        {wanted}\n        FINISH");
        Start("WANTS");
        _game.Press(opens);
        // This is well beyond the script's wait, so what it wants has come due while the window is
        // open.
        Player.Wait(3);
        // The window is still there, no way has been taken, and no scene has begun.
        Assert.True(Field is { WindowIsOpen: true, IsOnItsWay: false } && !Events.m_chara_event_now_proc);
        Assert.Equal("Test_1", UserCacheManager.Instance.m_map_name);
        _game.Press(Keys.X);
        // With the window closed the script either is through already or has opened something or
        // set off. In a battle there is no field, and the pattern holds for null as well.
        Assert.True(!Events.CheckNowEvtPlaying() || Field is not { WindowIsOpen: false, IsOnItsWay: false });
    }

    [Fact]
    public void A_way_that_waits_for_the_large_map_is_taken_from_wherever_the_player_goes_meanwhile()
    {
        Tell("""
            eventer WANTS
                    WAIT_TIME 100
                    MAP_CHANGE "D01_EchoCave"
                    NULL
                    FINISH
            """);
        Start("WANTS");
        _game.Press(Keys.Q);
        Player.Wait(2);
        Field.Load_RequestMapChange(Village, -1, useFade: true);
        // The player's own way comes first, and the script's wish must survive the change of map
        // to be met after it.
        Player.WaitUntil(static () => UserCacheManager.Instance.m_map_name == Village, "the player has left");
        Player.WaitUntil(static () => UserCacheManager.Instance.m_map_name == "D01_EchoCave", "the script has its way");
        _game.WaitForField();
        PlayOn();
    }

    [Fact]
    public void In_a_battle_nothing_steps_a_question_and_the_script_passes_it_over()
    {
        _game = new PlayedGame();
        _game.Begin("battle 2.1");
        Player.WaitUntil(_game.Stands<BattleScene>, "the battle stands");
        _game.Expect("has no place in a battle");
        // The flag stands behind the question, so it is set only if the script gets past both
        // message commands.
        Play(EV_SYS_MES, 1, "Anybody there?", EV_SYS_MES_WAIT, EV_EF_ON, 1201, EV_FINISH);
        // The scripts are stepped by hand here, three rounds without a frame of the game between
        // them.
        for (var frame = 0; frame < 3; frame++)
            Events.PlayAll();
        // Two entries in the log fit the two message commands, and the question itself is never
        // shown.
        Assert.Equal((true, false, 2), (Events.Flags[1201], _game.Shows("Anybody there?"), _game.Log.Count));
    }

    [Fact]
    public void The_press_that_closes_a_caption_speaks_to_nobody()
    {
        Tell("""
            eventer READ
                    TELOP 0 "Read me." 0.1 0.1 0.3 0.2
                    TELOP_WAIT
                    FINISH
            """);
        // The party faces somebody who would answer to Enter, so a press that went on past the
        // caption would be noticed.
        CharacterManager.Instance.Party_SetPosition(Util_Game.ConvertGridToMapCoordinate(4, 5), ePlayDir.Up);
        Player.Wait(0.5);
        Start("READ");
        Player.Wait(1);
        _game.Press(Keys.Enter);
        // The first press has closed the caption and started no talk; the second one below is for
        // the person.
        Assert.False(_game.Shows("Read me.") || Events.CheckNowEvtPlaying());
        _game.Press(Keys.Enter);
        Assert.True(Events.BalloonIsUp());
    }

    [Fact]
    public void Two_staged_scenes_come_one_after_the_other_and_all_are_seen_again()
    {
        // Both scripts stage the same full scene, so the second has to wait until the first has
        // cleared the stage.
        Tell($"eventer ONE\n{Scene}\n        FINISH\neventer TWO\n{Scene}\n        FINISH");
        var seen = CharacterManager.Instance.NPC_GetCtrl(1)!;
        Start("ONE");
        Start("TWO");
        Player.WaitUntil(static () => !Events.CheckNowEvtPlaying(), "both are over", atMost: 20);
        Assert.True(seen.CheckActive());
        PlayOn();
    }

    /// <summary>
    /// Each case takes something, such as the picture, the controls, the people or the way into a
    /// battle, and ends or moves on without giving it back in order. Some start a second script
    /// that goes on fading, hiding or asking after the first has gone. A minus before a flag turns
    /// the jump round: JUMP wait -1201 loops until 1201 is set.
    /// </summary>
    [Theory]
    [InlineData("BATTLE_EFF\n        WAIT_TIME 120\n        MAP_CHANGE \"T01_Taperton\"\n        NULL")]
    [InlineData("BATTLE_EFF\n        BATTLE_EFF_WAIT")]
    [InlineData("BATTLE_EFF\n        BATTLE_EFF_WAIT\n        START_EVENT \"\" \"FADES\" 0\nwait:   NULL\n        JUMP wait -1201")]
    [InlineData("FAD_OUT 0.1\n        WAIT_TIME 20")]
    [InlineData("C_INPUT_DISABLE\n        MAP_CHANGE \"T01_Taperton\"\n        NULL")]
    [InlineData("C_EVENT_INIT\n        C_EVENT_INIT_WAIT\n        C_EVENT_START\n        C_EVENT_START_WAIT")]
    [InlineData("START_EVENT \"\" \"FADES\" 0\n        MAP_SAVE 0\n        MAP_SAVE_WAIT")]
    [InlineData("PLAYER_PARTY_HIDE\n        C_EVENT_INIT\n        C_EVENT_INIT_WAIT\n        PLAYER_PARTY_SHOW\n        C_EVENT_END_NOW\n        FAD_IN 0.1\n        START_EVENT \"\" \"CRICKETS\" 0")]
    [InlineData("C_HIDE 1\n        C_ANIM_WAIT 1 1\n        PLAYER_PARTY_HIDE\n        PLAYER_ANIM_WAIT 1")]
    [InlineData("C_EVENT_INIT\n        C_EVENT_INIT_WAIT\n        START_EVENT \"\" \"HIDES\" 0\n        C_EVENT_END\n        C_EVENT_END_WAIT")]
    [InlineData("START_EVENT \"\" \"FADES\" 0\n        CHANGE_EVENT \"\" \"ASKS\" 0")]
    public void After_a_script_that_gives_nothing_back_the_player_goes_on_whoever_else_runs(string script)
    {
        // Ten short fades out and in keep the picture busy before FADES sets 1201, the flag that
        // ASKS waits for by starting itself again and again.
        var flicker = string.Concat(Enumerable.Repeat("        FAD_OUT 0.1\n        WAIT 1\n        FAD_IN 0.1\n        WAIT 1\n", 10));
        Tell($"eventer TAKES\n        {script}\n        FINISH\neventer FADES\n{flicker}        EF_ON 1201\n        FINISH\n"
            + "eventer HIDES\n        PLAYER_PARTY_HIDE\n        WAIT_TIME 20\n        PLAYER_PARTY_SHOW\n        FINISH\n"
            + "eventer ASKS\n        JUMP done 1201\n        CHANGE_EVENT \"\" \"ASKS\" 0\ndone:   FINISH\n" + Crickets);
        Start("CRICKETS");
        Start("TAKES");
        // The crickets always count as one, so more than one means that others still run. At least
        // 5 and at most 20 presses are made, to close whatever has come up.
        for (var press = 0; press < 20 && (press < 5 || Events.Slots.Count(static slot => slot.Active) > 1); press++)
            _game.Press(Keys.X);
        // Some of the scripts change the map, so the field may have to be waited for.
        _game.WaitForField();
        Player.Wait(1);
        // One of the presses may have left a window open, which would keep the party from walking.
        if (Field.WindowIsOpen)
            _game.Press(Keys.X);
        PlayOn();
    }
}
