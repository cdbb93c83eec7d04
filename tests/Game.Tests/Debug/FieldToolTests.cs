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

    static MainPlayerController? Leader => CharacterManager.InstanceOrNull?.MainPlayer_GetCtrl();

    /// <summary>Opens a page, presses its button in the first column of a row, and closes the tool again.</summary>
    void PressOn(DebugPage page, int row)
    {
        var tool = DebugManager.Instance;
        tool.Open(page);
        _player.Step();
        for (var i = 1; i < row; i++)
            _player.Press(Keys.Down);
        _player.Press(Keys.Enter);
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
        DebugManager.Instance.Rects.Map = DebugManager.Instance.Rects.Party = DebugManager.Instance.Rects.People = true;
        foreach (var page in (DebugPage[])[new FieldPage(), new MapListPage(), new CameraPage(), new MovementPage(), new RectPage()])
        {
            DebugManager.Instance.Open(page);
            _player.Step(3);
        }
        Assert.Equal((0.3f, 0.5f), (speed.SpeedMin, speed.SpeedMax));
        Assert.Equal(3.5f, camera.m_zoom, 5);
        Assert.Empty(log);
    }

    [Fact]
    public void A_saved_moment_can_be_taken_up_again()
    {
        var place = Leader!.Place;
        PressOn(new SaveFilesPage(SavePage.Save), row: 7);
        Assert.True(SaveDataManager.Instance.CheckSaveDataExists(7));
        SaveDataManager.Instance.User_AddGold(500);
        _player.Hold(Keys.Right);
        _player.Wait(1);
        _player.Release(Keys.Right);
        Assert.True(Leader.Place.X > place.X + 0.3f);

        PressOn(new SaveFilesPage(SavePage.Load), row: 7);
        Assert.Equal(0, Vector2.Distance(place, Leader.Place), 1e-3);
        Assert.NotEqual(500, SaveDataManager.Instance.User_GetGold());
    }
}
