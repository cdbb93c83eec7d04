/*
 * Leaves a played game by the roads in Way and checks whether the player was asked first and what
 * the disk holds afterwards. Gold is the marker: a test gives an amount, lets Take walk the road,
 * and loads FILE_AUTO back to see which game was kept. That load replaces the gold in memory, so
 * it has to come last. FillDisk provokes the question by making a save fail; in other tests it
 * comes from what is being played at that moment.
 */
using Fernway.Menus;
using Fernway.Roads;
using static Fernway.Script.EventNames;
using static Fernway.Tests.Script.ScriptContent;

namespace Fernway.Tests.Field;

/// <summary>The ways out of a running game, with room on the disk and without: nobody loses anything that he was not told about.</summary>
public sealed class LeavingTests : IDisposable
{
    public enum Way { BackKey, Settings, Load, Script, Slots, Window, WindowUnderMenu, WindowUnderQuestion }

    const string Unsaved = "Leave anyway?";

    readonly PlayedGame _game = PlayedGame.On("T01_Taperton 19,18");

    public void Dispose() => _game.Dispose();

    static SaveDataManager Save => SaveDataManager.Instance;

    /// <summary>Nothing can be written where a folder stands.</summary>
    string Blockade => Path.Combine(_game.Engine.Storage.Folder, "SD_PRIVATE_1.sav.new");

    /// <summary>
    /// A loaded game may end in neither state, which is why the full-disk test also looks at the
    /// gold.
    /// </summary>
    bool HasLeft => _game.Engine.Device.QuitAsked || _game.Scene<TitleScene>() != null;

    void FillDisk()
    {
        _game.Expect("SD_PRIVATE_1.sav");
        // No space is used up: a file cannot be created under a name that a folder already has, so
        // the write fails.
        Directory.CreateDirectory(Blockade);
    }

    void Take(Way way)
    {
        switch (way)
        {
            case Way.BackKey:
                _game.Press(Keys.Escape, Keys.Right, Keys.Enter);
                break;
            case Way.Settings:
                _game.Press(Keys.V);
                foreach (var button in (string[])["System", "Settings", "Other"])
                    _game.Tap(button);
                _game.Press(Keys.Enter, Keys.Right, Keys.Enter);
                break;
            case Way.Load:
                _game.Press(Keys.V);
                _game.Tap("Save / Load");
                // The cursor waits on the slot that was used last.
                _game.Press(Keys.Down, Keys.Enter, Keys.Enter, Keys.Right, Keys.Enter);
                break;
            case Way.Script:
                Play(EV_MAP_TITLE, EV_FINISH);
                break;
            case Way.Slots:
                Play(EV_MAP_SAVE, 2, EV_MAP_SAVE_WAIT, EV_FINISH);
                _game.Player.Wait(1);
                _game.Press(Keys.X, Keys.Right, Keys.Enter);
                break;
            case Way.WindowUnderMenu or Way.WindowUnderQuestion:
                _game.Press(way == Way.WindowUnderMenu ? Keys.V : Keys.Escape);
                // The menu or the question is left open on purpose, and the window is then closed
                // on top of it.
                goto case Way.Window;
            case Way.Window:
                _game.Engine.Device.Close();
                break;
        }
        _game.Player.Wait(3);
    }

    /// <summary>
    /// Eight ways with two answers give 16 cases. A new member of Way joins them by itself and
    /// needs its case in Take, or nothing is pressed.
    /// </summary>
    public static MatrixTheoryData<Way, bool> Decisions => new(Enum.GetValues<Way>(), [false, true]);

    [Theory, MemberData(nameof(Decisions))]
    public void On_a_full_disk_every_way_waits_for_the_player(Way way, bool leaves)
    {
        // Slot 2 is written first, while saving still works and there is no gold. Index 1 then
        // puts the cursor one above it, so the single Down in Take reaches it.
        Assert.True(Save.SaveLoadProc(isSave: true, 2));
        Save.Sys_SetSaveSlotIndex(1);
        Save.User_AddGold(50);
        FillDisk();
        Save.Auto_All(slot: true, share: true);

        Take(way);
        Assert.Equal((true, false), (_game.Shows(Unsaved), HasLeft));
        // The cursor starts on staying, so Enter alone keeps the game and Right before it leaves.
        if (leaves)
            _game.Press(Keys.Right);
        _game.Press(Keys.Enter);
        _game.Player.Wait(5);
        Assert.Equal((false, leaves), (_game.Shows(Unsaved), HasLeft || Save.User_GetGold() == 0));
    }

    [Theory]
    [InlineData(Way.BackKey), InlineData(Way.Settings), InlineData(Way.Window), InlineData(Way.WindowUnderMenu)]
    [InlineData(Way.WindowUnderQuestion)]
    public void Who_leaves_finds_everything_again(Way way)
    {
        Save.User_AddGold(50);
        Take(way);
        Assert.True(HasLeft);
        // Reads the file back over the game in memory; without this the 50 would be found even if
        // nothing had been saved.
        Assert.True(Save.SaveLoadProc(isSave: false, SaveDataManager.FILE_AUTO));
        Assert.Equal(50, Save.User_GetGold());
    }

    /// <summary>The newest game, of 50 gold, was left for this one, of 7, which was saved and loaded by hand.</summary>
    void LookIntoOlderGame()
    {
        Save.User_AddGold(7);
        Save.User_UpdatePlace();
        Assert.True(Save.SaveLoadProc(isSave: true, 2));
        // The cursor goes back above slot 2, and 7 + 43 makes the newest game 50, so the 7 after
        // the load proves which game runs.
        Save.Sys_SetSaveSlotIndex(1);
        Save.User_AddGold(43);
        Take(Way.Load);
        Assert.Equal(7, Save.User_GetGold());
    }

    /// <summary>Whoever goes on in the older game, here to another map, plays that one from then on.</summary>
    [Theory, InlineData(null, 50), InlineData("Settings", 50), InlineData("Items", 50), InlineData("Test_1", 7)]
    public void A_look_into_an_older_game_costs_nothing(string? goesTo, int gold)
    {
        LookIntoOlderGame();
        if (goesTo is "Settings" or "Items")
        {
            _game.Press(Keys.V);
            if (goesTo == "Settings")
                _game.Tap("System");
            _game.Tap(goesTo);
            _game.Press(Keys.X, Keys.X, Keys.X);
        }
        else if (goesTo != null)
        {
            // Changing the map makes the older game the kept one: the file then gives 7, where
            // opening menus leaves it at the newest game's 50.
            Play(EV_MAP_CHANGE, goesTo, EV_FINISH);
            _game.Player.Wait(5);
        }
        Take(Way.Window);
        Assert.True(HasLeft);
        Assert.True(Save.SaveLoadProc(isSave: false, SaveDataManager.FILE_AUTO));
        Assert.Equal(gold, Save.User_GetGold());
    }

    /// <summary>Nor does it take the newest one's place behind the question.</summary>
    [Theory, InlineData("menu"), InlineData("battle"), InlineData("way")]
    public void What_was_played_in_an_older_game_is_not_lost_unasked(string place)
    {
        LookIntoOlderGame();
        // Memory now holds 8 while the file still holds 50; the 8 is what the question is about.
        Save.User_AddGold(1);
        switch (place)
        {
            case "menu":
                // A look into it makes nobody forget what was played.
                _game.Press(Keys.V, Keys.X);
                break;
            case "battle":
                Play(EV_BATTLE_ENCOUNTER, 1, 1, EV_FINISH);
                _game.Player.WaitUntil(_game.Stands<BattleScene>, "the battle stands");
                break;
            case "way":
                Play(EV_MAP_CHANGE, "Test_1", EV_FINISH);
                _game.Player.Wait(0.1);
                break;
        }
        Take(Way.Window);
        Assert.Equal((true, false), (_game.Shows(Unsaved), HasLeft));
        // Staying must not use up the question: the second attempt has to be answered again before
        // the game ends, and the 8 is then dropped.
        _game.Press(Keys.Enter);
        Take(Way.Window);
        _game.Press(Keys.Right, Keys.Enter);
        Assert.True(HasLeft);
        Assert.True(Save.SaveLoadProc(isSave: false, SaveDataManager.FILE_AUTO));
        Assert.Equal(50, Save.User_GetGold());
    }

    /// <summary>So the window asks there. Only a map change goes on behind the question, and saves.</summary>
    [Theory]
    [InlineData(0, EV_SYS_MES, 1, "Half-way.", EV_SYS_MES_WAIT, EV_FINISH)]
    [InlineData(0, EV_C_INPUT_DISABLE, EV_WAIT_TIME, 100, EV_C_INPUT_ENABLE, EV_FINISH)]
    [InlineData(50, EV_MAP_CHANGE, "Test_1", EV_FINISH)]
    public void Half_of_a_scene_is_never_saved(int gold, params object[] scene)
    {
        // The talk and the wait leave this gold unsaved, so the file gives 0 for them, while the
        // map change carries the 50 into it.
        Save.User_AddGold(50);
        Play(scene);
        _game.Player.Wait(0.1);
        Take(Way.Window);
        Assert.Equal((true, false), (_game.Shows(Unsaved), HasLeft));
        _game.Press(Keys.Right, Keys.Enter);
        Assert.True(HasLeft);
        Assert.True(Save.SaveLoadProc(isSave: false, SaveDataManager.FILE_AUTO));
        Assert.Equal(gold, Save.User_GetGold());
    }

    /// <summary>Though the islands have noted that he came, and the rare enemies count his steps.</summary>
    [Fact]
    public void Nobody_is_asked_who_has_only_walked()
    {
        Play(EV_MAP_CHANGE, "F00_Fernway", EV_FINISH);
        _game.Player.Wait(5);
        _game.Player.Hold(Keys.Left);
        _game.Player.Wait(1);
        _game.Player.Release(Keys.Left);
        // An open message makes the window ask in the test above; here it must not, since walking
        // alone is nothing to lose.
        Play(EV_SYS_MES, 1, "Half-way.", EV_SYS_MES_WAIT, EV_FINISH);
        _game.Player.Wait(0.1);
        Take(Way.Window);
        Assert.True(HasLeft);
    }

    /// <summary>The meadow's own script has noted much by then.</summary>
    [Fact]
    public void Nobody_is_asked_before_he_has_played()
    {
        // This gold belongs to the game that is left for the title and must not make the new one
        // count as played.
        Save.User_AddGold(50);
        Play(EV_MAP_TITLE, EV_FINISH);
        _game.WaitForTitle();
        FieldRoad.StartGame(anew: true);
        _game.WaitForField();
        _game.Player.Wait(3);
        Take(Way.Window);
        Assert.True(HasLeft);
    }
}
