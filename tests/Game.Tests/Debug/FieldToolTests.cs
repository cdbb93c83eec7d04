/*
 * Starts the real game on a map and checks that the debug tool does there what its buttons offer
 * and leaves the rest alone. The constructor waits for the field and two seconds more, and Dispose
 * ends the game after each test. Most changes go through PressOn, which opens a page, confirms one
 * row, closes the tool and then gives the game a second to act.
 */
using System.Numerics;
using Fernway.Debug;

namespace Fernway.Tests.Debug;

/// <summary>The tool in the real game, from a development start on.</summary>
public sealed class FieldToolTests : IDisposable
{
    readonly PlayedGame _game = new();
    readonly Player _player;

    public FieldToolTests()
    {
        _player = _game.Player;
        _game.Begin("map T01_Taperton");
        _game.WaitForField();
        _player.Wait(2);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Looked up at each use and not kept, and null while there is no CharacterManager.
    /// </summary>
    static MainPlayerController? Leader => CharacterManager.InstanceOrNull?.MainPlayer_GetCtrl();

    /// <summary>Opens a page, presses its button in the first column of a row, and closes the tool again.</summary>
    void PressOn(DebugPage page, int row)
    {
        var tool = DebugManager.Instance;
        tool.Open(page);
        _player.Step();
        // The cursor starts on the first row, so row 1 needs no step and row 4 needs three.
        for (var i = 1; i < row; i++)
            _player.Press(Keys.Down);
        _player.Press(Keys.Enter);
        // The tool may still be open on one page or several, so Back is repeated until it has
        // closed. The wait comes after that, because the leader stands still while the tool is
        // open.
        while (tool.IsOpen)
            tool.Back();
        _player.Wait(1);
    }

    [Fact]
    public void Looking_at_its_pages_changes_nothing()
    {
        var (camera, speed) = (_game.Engine.Tree.First<MoveCamera>()!, Leader!.m_move_ctrl);
        // As on the world map: below what the page would set.
        (speed.SpeedMin, speed.SpeedMax) = (0.3f, 0.5f);
        var log = new List<string>();
        _game.Engine.Device.Log = log.Add;
        var rects = DebugManager.Instance.Rects;
        // Turning the rectangles on brings their drawing into the check too.
        rects.m_rect_map = rects.m_rect_player = rects.m_rect_warp = rects.m_rect_event = true;
        foreach (var page in (DebugPage[])[new FieldPage(), new MapListPage(), new CameraPage(), new MovementPage(), new RectPage()])
        {
            DebugManager.Instance.Open(page);
            _player.Step(3);
        }
        Assert.Equal((0.3f, 0.5f), (speed.SpeedMin, speed.SpeedMax));
        Assert.Equal(3.5f, camera.m_zoom, 5);
        // A page that throws is closed and logged, so an empty log shows that the pages were drawn
        // without failing.
        Assert.Empty(log);
    }

    [Fact]
    public void The_leader_stands_while_the_tool_is_open_though_his_way_was_clicked()
    {
        _player.Tap(Camera.Main!.ToScreen(Leader!.Place + new Vector2(0.6f, 0.1f)));
        _player.Step(5);
        // He has to be on his way first, or his standing still later would show nothing.
        Assert.True(Leader.Tgt_CheckEnable());
        var place = Leader.Place;
        DebugManager.Instance.RequestDebugON();
        _player.Wait(1);
        Assert.InRange(Vector2.Distance(place, Leader.Place), 0, 0.1);
    }

    [Fact]
    public void A_floor_button_begins_a_climb_there_and_the_game_outside_is_kept()
    {
        var save = SaveDataManager.Instance;
        // Adding the difference sets the gold to exactly 777, whatever the game began with.
        save.User_AddGold(777 - save.User_GetGold());
        // Row r leads to floor 10 * (r - 1) + 1, so row 4 gives 31 and row 2 gives 11. The second
        // climb begins during the first, and must not replace the kept outside game with the one
        // in the tower.
        foreach (var (row, floor) in ((int, int)[])[(4, 31), (2, 11)])
        {
            PressOn(new TowerFloorsPage(), row);
            _player.Wait(3);
            Assert.Equal((true, floor), (save.Rogue_CheckEnable(), save.Rogue_GetLevel()));
        }
        save.Rogue_Reset();
        Assert.Equal(777, save.User_GetGold());
    }

    [Fact]
    public void The_keepers_battle_is_stored_for_the_stage_of_its_defeats()
    {
        SaveDataManager.Instance.User_Enc_SP_SetKillCount(6);
        var cache = UserCacheManager.Instance;
        PressOn(new SpecialEncounterPage(keeper: true), row: 2);
        // Six defeats come to stage 4, so the expected table is looked up with 4 and not with the
        // count.
        Assert.Equal(LoadDataManager.Instance.Enc_SP_GetTable_Keeper(4), cache.m_enc_table_index);
    }

    [Fact]
    public void A_saved_moment_can_be_taken_up_again()
    {
        var place = Leader!.Place;
        PressOn(new SaveFilesPage(SaveDebugPage.Save), row: 7);
        Assert.True(SaveDataManager.Instance.CheckSaveDataExists(7));
        // Gold and place are both changed after the save, so that loading has something to take
        // back.
        SaveDataManager.Instance.User_AddGold(500);
        _player.Hold(Keys.Right);
        _player.Wait(1);
        _player.Release(Keys.Right);
        Assert.True(Leader.Place.X > place.X + 0.3f);

        PressOn(new SaveFilesPage(SaveDebugPage.Load), row: 7);
        Assert.Equal(0, Vector2.Distance(place, Leader.Place), 1e-3);
        Assert.NotEqual(500, SaveDataManager.Instance.User_GetGold());
    }
}
