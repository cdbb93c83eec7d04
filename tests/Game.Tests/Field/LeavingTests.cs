namespace Fernway.Tests.Field;

/// <summary>The ways out of a running game, with room on the disk and without: nobody loses anything that he was not told about.</summary>
public sealed class LeavingTests : IDisposable
{
    const string Unsaved = "Leave anyway?";

    readonly PlayedGame _game = PlayedGame.On("T01_Taperton");

    public void Dispose() => _game.Dispose();

    static SaveDataManager Save => SaveDataManager.Instance;

    string Blockade => Path.Combine(_game.Engine.Storage.Folder, "SD_PRIVATE_1.sav.new");

    /// <summary>Nothing can be written where a folder stands.</summary>
    void FillDisk()
    {
        _game.Expect("SD_PRIVATE_1.sav");
        Directory.CreateDirectory(Blockade);
    }

    /// <summary>The gold in the file from which the title continues.</summary>
    int SavedGold()
    {
        Assert.True(Save.SaveLoadProc(isSave: false, SaveDataManager.FILE_AUTO));
        return Save.User_GetGold();
    }

    [Fact]
    public void On_a_full_disk_the_way_to_the_title_waits_for_the_player()
    {
        Save.User_AddGold(50);
        FillDisk();

        _game.Press(Keys.Escape, Keys.Right, Keys.Enter);
        Assert.True(_game.Shows(Unsaved));
        _game.Press(Keys.Escape);
        Assert.False(_game.Shows(Unsaved) || _game.Field!.WindowIsOpen);

        Directory.Delete(Blockade);
        _game.Press(Keys.Escape, Keys.Right, Keys.Enter);
        _game.WaitForTitle();
        Assert.Equal(50, SavedGold());
    }
}
