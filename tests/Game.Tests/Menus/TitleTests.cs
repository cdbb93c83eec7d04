/*
 * Plays the title menu: continuing, loading, starting anew, the settings and quitting. SavedGames
 * makes a first game with two different saves, and a test hands it to AtTitleMenu to start another
 * game on the same storage. The first game has to stay undisposed until then, because its engine
 * keeps the saves. The amounts of gold tell which save was loaded: 77 from the automatic one,
 * 1,077 from the other, 0 from a new game.
 */
using System.Numerics;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Menus;

public sealed class TitleTests
{
    static SaveDataManager Save => SaveDataManager.Instance;

    /// <summary>A game with some gold in the automatic slot, and another one in slot 2.</summary>
    static PlayedGame SavedGames()
    {
        var game = PlayedGame.AtTitleMenu();
        // With no save yet, Continue is missing, so the first entry is the one for a new game.
        Assert.False(game.Shows("Continue"));
        game.Press(Keys.Enter);
        game.WaitForField();
        Save.User_AddGold(77);
        // The automatic save has to come before the next 1,000 gold, or both saves would hold the
        // same amount.
        Save.Auto_All(true, true);
        Save.User_AddGold(1000);
        Assert.True(Save.SaveLoadProc(isSave: true, 3) && Save.SaveLoadProc(isSave: true, FILE_SHARE));
        return game;
    }

    [Fact]
    public void A_saved_game_can_be_continued_or_another_one_loaded()
    {
        using var before = SavedGames();
        // The inner game is disposed at the end of its block, while `before` lives on and keeps
        // the saves for the next one.
        using (var game = PlayedGame.AtTitleMenu(before))
        {
            game.Press(Keys.Enter);
            game.WaitForField();
            Assert.Equal(77, Save.User_GetGold());
        }
        using (var game = PlayedGame.AtTitleMenu(before))
        {
            game.Press(Keys.Right, Keys.Right, Keys.Enter);
            // The amount is already shown in the list of slots, before anything is loaded.
            Assert.True(game.Shows("1,077"));
            // An empty slot has nothing to load; the one below has.
            game.Press(Keys.Enter);
            Assert.True(game.Shows("No saved data."));
            game.Press(Keys.Enter, Keys.Down, Keys.Enter, Keys.Right, Keys.Enter);
            game.WaitForField();
            Assert.Equal(1077, Save.User_GetGold());
        }
    }

    [Fact]
    public void Continue_goes_on_from_the_automatic_save_and_not_from_a_game_that_was_left_unsaved()
    {
        using var game = SavedGames();
        // Goes back to the title with 1,077 gold still in memory. Continue must replace them with
        // the 77 of the automatic save.
        game.Field!.RequestChangeTitleScene();
        game.WaitForTitle();
        game.Player.Wait(2.5);
        game.Press(Keys.Enter, Keys.Enter);
        game.WaitForField();
        Assert.Equal(77, Save.User_GetGold());
    }

    [Fact]
    public void A_new_game_asks_before_it_takes_the_place_of_a_saved_one()
    {
        using var before = SavedGames();
        using var game = PlayedGame.AtTitleMenu(before);
        game.Press(Keys.Right, Keys.Enter);
        Assert.True(game.Shows("auto-save slot will be overwritten"));
        // The first answer offered is no, so Enter alone overwrites nothing. Yes needs Right
        // before it.
        game.Press(Keys.Enter);
        Assert.False(game.Shows("auto-save slot will be overwritten"));
        game.Press(Keys.Enter, Keys.Right, Keys.Enter);
        game.WaitForField();
        Assert.Equal(0, Save.User_GetGold());
    }

    [Fact]
    public void A_damaged_slot_is_told_and_leaves_the_player_on_the_title()
    {
        using var before = SavedGames();
        using var game = PlayedGame.AtTitleMenu(before);
        game.Expect("SD_PRIVATE_3.sav");
        // Three bytes are no complete save. They are written after the title has opened, and the
        // slot is read when it is chosen.
        Assert.True(game.Engine.Storage.Write("SD_PRIVATE_3.sav", [1, 2, 3], out _));
        game.Press(Keys.Right, Keys.Right, Keys.Enter, Keys.Down, Keys.Enter, Keys.Right, Keys.Enter);
        Assert.Contains("SD_PRIVATE_3.sav", game.Engine.Tree.First<Toast>()?.Text);
        Assert.True(game.Shows("Continue"));
    }

    [Fact]
    public void A_save_that_has_gone_meanwhile_cannot_be_continued()
    {
        using var before = SavedGames();
        using var game = PlayedGame.AtTitleMenu(before);
        // Deleted while the menu already offers Continue, so the entry is still there to be
        // pressed and has to look for the save again.
        Assert.True(Save.DeleteSaveData(FILE_AUTO));
        game.Press(Keys.Enter);
        Assert.True(game.Shows("No saved data."));
        game.Press(Keys.Enter, Keys.Right, Keys.Enter);
        game.WaitForField();
        Assert.Equal(0, Save.User_GetGold());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Settings_act_at_once_and_are_there_at_the_next_start(bool closesWindow)
    {
        using var game = PlayedGame.AtTitleMenu();
        game.Press(Keys.Right, Keys.Enter);
        Assert.True(game.Shows("Game Settings"));
        game.Press(Keys.Enter, Keys.Down, Keys.Enter);
        Assert.Equal((60, true), (Save.Sys_GetBgmVolume(), Save.Sys_GetBgmMute()));
        Assert.True(game.Shows("60%"));
        // Both ways out have to store the settings: closing the window of the program, and leaving
        // the page with X.
        if (closesWindow)
            game.Engine.Device.Close();
        else
            game.Press(Keys.X);
        // Closing asks the device to quit and does not lead back to the menu; X does the reverse.
        Assert.Equal((closesWindow, !closesWindow), (game.Engine.Device.QuitAsked, game.Shows("New Game")));

        // A second engine on the same storage, so the values must come from what was stored.
        using var again = PlayedGame.AtTitleMenu(game);
        Assert.Equal((60, true), (Save.Sys_GetBgmVolume(), Save.Sys_GetBgmMute()));
    }

    [Fact]
    public void A_slider_is_taken_by_any_part_of_its_handle()
    {
        using var game = PlayedGame.AtTitleMenu();
        game.Press(Keys.Right, Keys.Enter);
        var volume = game.Engine.Tree.First<Slider>()!;
        // At 100 the handle stands at the end of the slider. It is taken off its middle, at an
        // offset of 12 and 25 pixels, and dragged to the middle of the slider, which has to give
        // 50.
        volume.Value = 100;
        game.Player.Drag(Player.PixelOf(volume.Handle.Object) + new Vector2(12, 25), Player.PixelOf(volume.Object));
        Assert.Equal(50, Save.Sys_GetBgmVolume());
    }

    [Fact]
    public void Whoever_quits_is_asked_first()
    {
        using var game = PlayedGame.AtTitleMenu();
        // The question starts on no, so Enter keeps the game open. Only with Right before it does
        // Enter quit.
        game.Press(Keys.X, Keys.Enter);
        Assert.False(game.Engine.Device.QuitAsked);
        game.Press(Keys.X, Keys.Right, Keys.Enter);
        Assert.True(game.Engine.Device.QuitAsked);
    }
}
