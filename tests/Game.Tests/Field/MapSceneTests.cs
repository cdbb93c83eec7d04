/*
 * Plays the real game and checks the field across map changes, battles, menus and the title. A
 * test starts a PlayedGame on a map, then drives it with keys, scripts or direct requests and
 * steps it through Player. Scenes take many frames to load, so GoTo and FightAndComeBack return
 * after the field stands again. Many tests are about order: what wins when a battle, a script, a
 * question or a map change falls due in the same frame or a few frames apart.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Fernway.Menus;
using Fernway.Roads;
using static Fernway.Script.EventNames;
using static Fernway.Tests.Script.ScriptContent;

namespace Fernway.Tests.Field;

/// <summary>The field of the real game between its loads, windows and battles.</summary>
public sealed class MapSceneTests : IDisposable
{
    const string Islands = "F00_Fernway", Cave = "D01_EchoCave", Village = "T01_Taperton", ShowRoom = "Test_1";

    /// <summary>
    /// Set first in each test, since the starting place differs; Dispose relies on it.
    /// </summary>
    PlayedGame _game = null!;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Looked up at each use, because there is no field while a battle stands and a kept reference
    /// could be to a scene that is gone.
    /// </summary>
    MapScene Field => _game.Field!;
    Player Player => _game.Player;
    static SaveDataManager Save => SaveDataManager.Instance;

    void GoTo(string map)
    {
        Field.Load_RequestMapChange(map, -1);
        _game.WaitForField();
    }

    /// <summary>
    /// Has to run before Btl_StartProc, which is not told the enemies itself.
    /// </summary>
    static void ChooseEnemies() =>
        UserCacheManager.Instance.SetEncounterTable(LoadDataManager.Instance.Enc_Tbl_GetEventBtlIndex(30, 1), false, false, false, -1);

    void FightAndComeBack()
    {
        ChooseEnemies();
        Field.Btl_StartProc(effSkip: true, effOnly: false);
        Player.WaitUntil(_game.Stands<BattleScene>, "the battle stands");
        // No blow is struck: coming back as soon as the battle stands tests the reload of the
        // field by itself.
        FieldRoad.ComeBack(null);
        _game.WaitForField();
    }

    [Theory]
    [InlineData(0, 240)]
    [InlineData(2, 480)]
    [InlineData(7, 320)]
    public void The_small_map_fills_its_window_at_every_size(int setting, float width)
    {
        _game = PlayedGame.On(ShowRoom);
        Save.Sys_SetMinimapSize(setting);
        GoTo(Islands);
        var (picture, window) = (Field.Ui.Map.Button.Rect.WorldBounds, Field.Ui.Map.Button.Parent!.Rect.WorldBounds);
        Assert.Equal(width, window.Width, 0.01);
        // The picture may be larger than its window, so the part inside must have the window's
        // whole area; a gap at an edge would make it smaller. The pattern always matches and just
        // names the result.
        Assert.Equal(width * window.Height, picture.Intersect(window) is var seen ? seen.Width * seen.Height : 0, 5.0);
    }

    [Theory]
    [InlineData(Cave, new Keys[0])]
    [InlineData(Islands, new[] { Keys.Q })]
    [InlineData(Islands, new[] { Keys.Q, Keys.Enter })]
    [InlineData(Islands, new[] { Keys.Q, Keys.Down, Keys.Enter })]
    [InlineData(Cave, new[] { Keys.Q, Keys.Down, Keys.Enter, Keys.Enter, Keys.Right, Keys.Enter })]
    [InlineData(Cave, new[] { Keys.Escape })]
    public void A_steady_frame_allocates_nothing(string map, Keys[] keys)
    {
        _game = PlayedGame.On(map + " travel");
        // The tool of the development start is no part of the game.
        Fernway.Debug.DebugManager.Instance.Get<DebugGui>()!.Destroy();
        Fernway.Debug.DebugManager.Instance.Destroy();
        // Events are removed and eight seconds pass around the key presses, so that first-time
        // work is over before the 60 counted steps.
        EventManager.Instance.DeleteAllEventer();
        Player.Wait(3);
        _game.Press(keys);
        Player.Wait(5);
        Assert.Equal(0, Allocations.Of(() => Player.Step(60)));
    }

    [Fact]
    public void No_icon_of_the_last_map_stays()
    {
        _game = PlayedGame.On(Village);
        var icons = Field.Ui.Map.Icons.ToList();
        GoTo(Cave);
        Assert.NotEqual(icons, Field.Ui.Map.Icons);
        GoTo(Village);
        Assert.Equal(icons, Field.Ui.Map.Icons);
    }

    [Fact]
    public void A_map_change_fills_the_gauge_in_eleven_steps_and_a_come_back_in_four()
    {
        _game = PlayedGame.On(ShowRoom);
        var seen = new List<string>();
        Player.Stepped += () =>
        {
            // Without a loading screen the chain ends in null, the pattern fails and the frame
            // adds nothing.
            if (_game.Engine.Tree.First<LoadingCanvas>()?.Object.FindChild("gauge")!.FindChild("percent")!.Get<Label>()!.Text is { } text)
                seen.Add(text);
        };
        GoTo(ShowRoom);
        // After its starting 1 the gauge shows k * 100 / 11 rounded down: 9, 18, 27 and so on to
        // 90 and 100.
        Assert.Equal("1 9 18 27 36 45 54 63 72 81 90 100", string.Join(' ', seen.Distinct()));
        seen.Clear();
        FightAndComeBack();
        // Two loads run here. The way into the battle shows 1 and 100; the way back goes by
        // quarters, and Distinct drops the values already seen.
        Assert.Equal("1 100 25 50 75", string.Join(' ', seen.Distinct()));
    }

    [Fact]
    public void The_low_load_setting_acts_when_the_menu_closes()
    {
        _game = PlayedGame.On(ShowRoom);
        _game.Press(Keys.V);
        Player.WaitUntil(() => Field.Get<MenuScene>()!.IsOpen, "the menu is open");
        Save.Sys_SetLowMode(SaveDataManager.SYS_LOW_MODE_ON);
        Field.Get<MenuScene>()!.RequestMenuEnd();
        Player.WaitUntil(() => !Field.WindowIsOpen, "the field is back");
        Assert.Equal((1024, true), (Camera.Main!.RenderSize.X, FieldTileMap.Instance.m_chip_anim_cancel));
    }

    [Fact]
    public void A_battle_keeps_the_tiles_and_what_scripts_did_to_the_lights()
    {
        _game = PlayedGame.On(Cave);
        var grid = FieldTileMap.Instance.Grid;
        PostEffectLight.Current!.Light_SetRange(1, 0.25f);
        FightAndComeBack();
        Assert.Same(grid, FieldTileMap.Instance.Grid);
        // The range is set in world units and reaches the shader in pixels, hence the factor.
        Assert.Equal(0.25f * Camera.Main!.PixelsPerUnit, Camera.Main.Post!.Get("_LightRange_1").X, 0.01);
        GoTo(Village);
        Assert.Null(Camera.Main.Post);
    }

    /// <summary>A save keeps too few decimals for somebody who stands hard against a wall.</summary>
    [Theory]
    [InlineData("D02_DrowsyCrag 33,41", 0, 0.009996f, Keys.Up)]
    [InlineData("T01_Taperton 33,4", -0.009996f, 0, Keys.Left)]
    [InlineData("T01_Taperton 31,7", 0.0099997f, 0, Keys.Right)]
    [InlineData("F00_Fernway 131,66", -0.009996f, 0.009996f, Keys.Left | Keys.Up)]
    public void After_a_battle_the_wall_beside_the_leader_still_holds_him(string place, float x, float y, Keys towards)
    {
        _game = PlayedGame.On(place);
        // Offsets just under 0.01 bring the leader hard up to the wall. The exact place is kept
        // here, so a place that was rounded on the way back, or a wall that lets him through while
        // the key is held, shows as a distance above 0.0001.
        var beside = CharacterManager.Instance.MainPlayer_GetCtrl()!.Place + new Vector2(x, y);
        CharacterManager.Instance.Party_SetPosition(beside);
        FightAndComeBack();
        Player.Hold(towards);
        Player.Wait(1);
        Assert.Equal(0, Vector2.Distance(beside, CharacterManager.Instance.MainPlayer_GetCtrl()!.Place), 0.0001f);
    }

    [Fact]
    public void After_a_battle_the_weather_goes_with_the_new_camera()
    {
        _game = PlayedGame.On(Cave);
        FightAndComeBack();
        // Both are taken after the battle, so they belong to the new camera. The leader is then
        // moved far enough for the camera to follow, which NotEqual proves.
        var (weather, before) = (Assert.Single(SpriteEffectManager.Instance.Matching(SpriteEffectManager.TYPE_MAP)), Camera.Main!.Center);
        CharacterManager.Instance.Player_SetPosition(24, 12);
        Player.Wait(1);
        Assert.NotEqual(before, Camera.Main.Center);
        Assert.True(Vector2.Distance(Camera.Main.Center, weather.Position) < 0.01f);
    }

    [Fact]
    public void A_weather_row_can_go_with_the_leader_or_a_stand_in_and_play_again()
    {
        _game = PlayedGame.On(ShowRoom);
        var (tables, actors) = (LoadDataManager.Instance, CharacterManager.Instance);
        // Row 0 is rewritten before Effect_Entry uses it: the effect follows the leader and does
        // not loop, but starts again once played out.
        tables.m_map_eff_i[0, LoadDataManager.MAP_EFF_POS_KIND] = 1;
        tables.m_map_eff_i[0, LoadDataManager.MAP_EFF_I_TRACKING_TYPE] = LoadDataManager.MAP_EFF_TRACKING_PLAYER;
        (tables.m_map_eff_b[0, LoadDataManager.MAP_EFF_B_LOOP], tables.m_map_eff_b[0, LoadDataManager.MAP_EFF_B_RESTART]) = (false, true);
        // The map may have weather running already; leaving that out singles out the new effect.
        var others = SpriteEffectManager.Instance.Matching(SpriteEffectManager.TYPE_MAP).ToList();
        actors.Effect_Entry(0, new KeyframeData { Texture = new Texture(1, 1), Animations = [new(30, [], [])] });
        var effect = SpriteEffectManager.Instance.Matching(SpriteEffectManager.TYPE_MAP).Except(others).Single();

        actors.Effect_ChangeTrackingTarget(100);
        actors.Npc_SetPosition(100, 5, 8);
        Player.Step();
        Assert.Equal(actors.NPC_GetCtrl(100)!.Place, effect.Position);
        actors.Effect_ChangeTrackingTarget(-1);
        Assert.Equal(actors.MainPlayer_GetCtrl()!.Place, effect.Position);
        Player.WaitUntil(effect.PlayEndCheck, "it has played out");
        Player.Step();
        Assert.False(effect.PlayEndCheck());
    }

    [Fact]
    public void A_battle_that_is_asked_for_during_the_melt_replaces_it()
    {
        _game = PlayedGame.On(ShowRoom);
        ChooseEnemies();
        // The first request is for the melt without a battle. The second comes 0.8 seconds later
        // and must not be lost to it.
        Field.Btl_StartProc(effSkip: false, effOnly: true);
        Player.Wait(0.8);
        Field.Btl_StartProc(effSkip: true, effOnly: false);
        Player.WaitUntil(_game.Stands<BattleScene>, "the battle stands");
    }

    [Fact]
    public void A_battle_waits_for_the_answer_to_an_open_question()
    {
        _game = PlayedGame.On(ShowRoom);
        _game.Press(Keys.Escape);
        Assert.True(Field.HoldsEnemiesBack);
        Play(EV_BATTLE_ENCOUNTER, 30, 1, EV_FINISH);
        Player.Wait(2);
        // Two seconds on, the field still stands: the script's battle is held until Enter closes
        // the question.
        Assert.NotNull(_game.Field);
        _game.Press(Keys.Enter);
        Player.WaitUntil(_game.Stands<BattleScene>, "the battle stands");
        Assert.False(UIManager.Instance.SysMes_CheckEnabled());
    }

    [Theory]
    [InlineData(0), InlineData(1), InlineData(2)]
    public void Enemies_that_are_due_on_the_stairs_let_the_party_answer(int framesLater)
    {
        _game = PlayedGame.On(LoadDataManager.RogueMapName);
        var actors = CharacterManager.Instance;
        Player.WaitUntil(() => !_game.ScriptIsBusy, "the floor's own script has ended or waits");
        // Standing on the exit brings up its question. The enemies fall due 0, 1 or 2 frames
        // later, so the two meet at different moments.
        actors.Party_SetPosition(actors.NPC_GetCtrl(SaveDataManager.ROGUE_NPC_ID_EXIT)!.Place);
        Player.Step(framesLater);
        MeetEnemies();

        Player.Wait(3);
        Assert.True(_game.Stands<MapScene>() && !Field.Btl_CheckEff() && UIManager.Instance.Select_CheckEnabled());
        // Down and Enter pick the second answer, which keeps the party on this floor, and the
        // waiting battle follows.
        _game.Press(Keys.Down, Keys.Enter);
        Player.WaitUntil(_game.Stands<BattleScene>, "the enemies come after all");
        Assert.False(UIManager.Instance.Select_CheckEnabled());
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_script_that_waits_keeps_no_enemies_away_and_goes_on_after_the_battle(bool hasJustBegun)
    {
        _game = PlayedGame.On(Cave);
        Player.WaitUntil(() => !_game.ScriptIsBusy, "the map's own script has ended or waits");
        Play(EV_WAIT_TIME, 50, EV_SYS_MES, 1, "Hello.", EV_SYS_MES_WAIT, EV_FINISH);
        if (!hasJustBegun)
            Player.Step();
        // A script set up this very moment holds enemies back; one step later it is in its wait
        // and no longer does. Either way the battle comes first and "Hello." after it.
        Assert.Equal(hasJustBegun, Field.HoldsEnemiesBack);
        MeetEnemies();
        Player.WaitUntil(_game.Stands<BattleScene>, "the battle stands");
        Assert.False(UIManager.Instance.SysMes_CheckEnabled());
        FieldRoad.ComeBack(null);
        _game.WaitForField();
        _game.WaitForText("Hello.");
    }

    /// <summary>The party has walked the last chip before a battle.</summary>
    static void MeetEnemies()
    {
        // One whole chip walked and a step count of 1 make the encounter fall due without walking
        // a random number of chips.
        Walked(CharacterManager.Instance.MainPlayer_GetCtrl()!) = Util_Game.MAP_CHIP_SIZE_UNIT;
        Areas(CharacterManager.Instance)[0].m_step = 1;

        // The private field is found by its name at run time, so renaming it still compiles but
        // throws when this is called.
        [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "m_move_total_distance")]
        static extern ref float Walked(MainPlayerController leader);

        [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "m_enc_list")]
        static extern ref EncounterController[] Areas(CharacterManager actors);
    }

    [Fact]
    public void On_the_way_into_a_battle_no_script_speaks()
    {
        _game = PlayedGame.On(ShowRoom);
        ChooseEnemies();
        Field.Btl_StartProc(effSkip: true, effOnly: false);
        // Set right after the battle request, with no step between: the talk has to wait, and must
        // still be pending when the field comes back.
        EventManager.Instance.SetEventer("ev_Test", "TALK");
        Player.WaitUntil(_game.Stands<BattleScene>, "the battle stands");
        Assert.False(EventManager.Instance.BalloonIsUp());
        FieldRoad.ComeBack(null);
        Player.WaitUntil(EventManager.Instance.BalloonIsUp, "the clerk speaks after all");
    }

    [Theory]
    [InlineData(Keys.V)]
    [InlineData(Keys.Q)]
    [InlineData(Keys.Escape)]
    public void No_key_opens_anything_in_the_frame_in_which_the_party_leaves(Keys key)
    {
        _game = PlayedGame.On(ShowRoom);
        // The dialog asks for the map change in the frame in which the key arrives, so the two
        // compete; the change must win and no window stay open.
        Field.Dialogs.Add(new Leaver(Field));
        Player.Press(key);
        Player.Wait(0.6);
        _game.WaitForField();
        Assert.Equal((Cave, false), (UserCacheManager.Instance.m_map_name, Field.WindowIsOpen));
    }

    [Theory]
    [InlineData(0), InlineData(1)]
    public void Escape_is_not_heard_between_a_melt_and_the_battle_that_follows_it(int framesLater)
    {
        _game = PlayedGame.On(Islands);
        EventManager.Instance.SetEventer("ev_F00", "THIEF");
        // The limit of 200 makes a script that does not reach the melt fail the assertion below
        // instead of looping forever.
        for (var press = 0; press < 200 && !Field.Btl_CheckEff(); press++)
        {
            Player.Press(Keys.Enter);
            Player.Step(6);
        }
        Assert.True(Field.Btl_CheckEff());
        Player.Step(framesLater);
        // Escape is pressed again and again until the field is gone, to cover the gap between the
        // melt and the battle's load.
        for (var press = 0; press < 200 && _game.Field != null; press++)
        {
            Player.Press(Keys.Escape);
            Assert.False(UIManager.Instance.SysMes_CheckEnabled());
        }
        Player.WaitUntil(_game.Stands<BattleScene>, "the battle stands");
    }

    [Fact]
    public void A_script_cannot_bring_the_buttons_back_over_the_shop()
    {
        _game = PlayedGame.On(ShowRoom);
        Field.Shop_RequestProcStart(0);
        // Switching input on again would bring the buttons back; under the shop they must stay at
        // alpha 0 until X closes it.
        Play(EV_C_INPUT_DISABLE, EV_C_INPUT_ENABLE, EV_FINISH);
        Player.Wait(0.5);
        Assert.Equal(0, Field.Ui.Panel.Object.Get<CanvasGroup>()!.Alpha);
        _game.Press(Keys.X);
        Assert.Equal(1, Field.Ui.Panel.Object.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void Nothing_of_the_field_lives_on_under_the_title()
    {
        _game = PlayedGame.On(Cave);
        Field.RequestChangeTitleScene();
        _game.WaitForTitle();
        Assert.Null(_game.Engine.Tree.First<NPCController>());
        Assert.Null(_game.Engine.Tree.First<TreasureController>());
        // Reached through a static member, so it would outlive the scene unless it is cleared.
        Assert.Null(PostEffectLight.Current);
    }

    [Fact]
    public void Loads_and_battles_leave_no_pictures_behind()
    {
        _game = PlayedGame.On(ShowRoom);
        var drawn = new HashSet<Texture>();
        // Holds on to the textures drawn in each step, so those not yet disposed can be counted
        // even when they are out of use.
        Player.Stepped += () =>
            drawn.UnionWith(_game.Engine.Picture.Passes.SelectMany(pass => pass.Batches).Select(batch => batch.Texture));
        var live = new List<int>();
        for (var round = 0; round < 3; round++)
        {
            GoTo(Village);
            FightAndComeBack();
            GoTo(ShowRoom);
            live.Add(drawn.Count(texture => !texture.Disposed));
        }
        // The first round may still fill caches; from the second on, the same trip must leave the
        // count unchanged.
        Assert.Equal(live[1], live[2]);
    }

    /// <summary>Asks for another map from the place in the frame at which a confirmed warp does.</summary>
    sealed class Leaver(MapScene field) : IFieldDialog
    {
        /// <summary>
        /// Turns the dialog off after its one request, so that the map change is not asked for
        /// again in the next frame.
        /// </summary>
        bool _left;

        public bool CheckEnable() => !_left;
        public void Dismiss() { }

        public void InputProc()
        {
            _left = true;
            field.Load_RequestMapChange(Cave, -1, useFade: true);
        }
    }
}
