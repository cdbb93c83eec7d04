/*
 * Follows the game from its start through logos, the question about the download and the
 * installation to the title or to a quit. Tests choose the way by the argument of Begin: null goes
 * through the logos and the installation, while a save number or a map leads elsewhere. A second
 * PlayedGame built with the first as its predecessor continues from what that one stored.
 * Questions are answered by key after a short wait.
 */
using Fernway.Menus;
using Fernway.Roads;

namespace Fernway.Tests.Roads;

/// <summary>The way from the first logo to the title, with the game's own files.</summary>
public sealed class StartTests : IDisposable
{
    readonly PlayedGame _game = new();
    readonly Player _player;

    public StartTests() => _player = _game.Player;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_first_start_installs_what_is_missing_and_the_second_one_asks_nothing()
    {
        _game.Begin(null);
        _game.WaitForText("A download is required");
        Assert.True(_game.Engine.Time.Real > 3.5);
        // The cancel key moves the hand to its answer, where the hand still is afterwards.
        foreach (var refusal in (Keys[])[Keys.X, Keys.Enter])
        {
            _player.Wait(0.2);
            _player.Press(refusal);
            _game.WaitForText("Quit the game?");
            _player.Wait(0.2);
            _player.Press(Keys.X);
            _game.WaitForText("A download is required");
        }
        _player.Wait(0.2);
        // The hand is still on the refusal, so it has to move to the other answer before Enter
        // accepts.
        _player.Press(Keys.Right);
        _player.Press(Keys.Enter);
        _game.WaitForText("Downloading");
        _game.WaitForTitle();
        Assert.Equal("bgm00", AudioManager.Instance.BGM_GetPlayingName());
        Assert.All(_game.Engine.Assets.Groups.All, group => Assert.True(_game.Engine.Assets.Groups.IsInstalled(group)));

        // Starts on what the first game has installed, so the wait below must reach the title with
        // no key pressed.
        using var again = new PlayedGame(before: _game);
        // A set, since one percentage stands for many frames. Step 1 of 65 shows as 1 and step 52
        // as 80, and no two steps share a number because there are fewer than 100. Empty texts, 0
        // and 100 are left out of the comparison.
        var gauge = new HashSet<string>();
        again.Begin(null);
        again.Player.WaitUntil(() =>
        {
            if (again.Engine.Tree.First<LoadingCanvas>() is { } loading)
                gauge.Add(loading.Object.FindChild("gauge")!.FindChild("percent")!.Get<Label>()!.Text);
            return UserSceneManager.Instance.GetScene<TitleScene>() != null;
        }, "the title is reached without a question");
        // 53 of the 65 declared steps are counted; the last one comes together with the title.
        Assert.Equal(Enumerable.Range(1, 52).Select(static step => 100 * step / 65),
            gauge.Where(static text => text != "").Select(int.Parse).Where(static percent => percent is > 0 and < 100).Order());
        Assert.True(again.Engine.Get<LocalNotification>()!.m_notification_ok);
    }

    [Fact]
    public void The_field_is_reached_when_loads_take_their_time_beside_the_game()
    {
        _game.Engine.Assets.InBackground = true;
        _game.Begin("map T01_Taperton");
        // Frames without a window take no time, so the loading thread is given some.
        _player.Stepped += static () => Thread.Sleep(1);
        // Loads run on another thread here, so the number of frames they need is not fixed and the
        // limit is set explicitly.
        _player.WaitUntil(_game.Stands<MapScene>, "the party is on the field", atMost: 2000);
        _player.Wait(1);
        var start = CharacterManager.Instance.MainPlayer_GetCtrl()!.Place;
        _player.Hold(Keys.Up);
        _player.Wait(0.5);
        Assert.NotEqual(start, CharacterManager.Instance.MainPlayer_GetCtrl()!.Place);
    }

    [Fact]
    public void Who_does_not_want_to_install_quits()
    {
        _game.Begin(null);
        _game.WaitForText("A download is required");
        _player.Wait(0.2);
        _player.Press(Keys.X);
        _game.WaitForText("Quit the game?");
        _player.Wait(0.2);
        // The quit question opens with the hand on staying, so Enter alone would not quit.
        _player.Press(Keys.Right);
        _player.Press(Keys.Enter);
        _player.WaitUntil(() => _game.Engine.Device.QuitAsked, "the game quits");
    }

    [Fact]
    public void An_installation_that_fails_ends_the_game_with_its_reason()
    {
        // A content folder with just the English texts, which the questions need, and one music
        // group whose file is deleted again, so that installing it must fail.
        using var content = new ContentFolder();
        content.Add("Bin/ui_texts_en.bytes", File.ReadAllBytes(Path.Combine(_game.Engine.ContentFolder, "Bin/ui_texts_en.bytes")));
        File.Delete(content.AddGroup("Audio_BGM", ("bgm00.wav", "")));
        _game.Engine.ContentFolder = content.Engine.ContentFolder;
        _game.Expect("Audio_BGM");
        _game.Player.Step();
        _game.Begin(null);
        // Checked on every step from here on: the progress must never get as far as 10%.
        _player.Stepped += () => Assert.False(_game.Shows("10%"));
        foreach (var question in (string[])["A download is required", "get a new copy"])
        {
            _game.WaitForText(question);
            _player.Wait(0.2);
            _player.Press(Keys.Enter);
        }
        _player.WaitUntil(() => _game.Engine.Device.QuitAsked, "the game quits");
        // The failure is told to the system by exit code 1 and logged once, not once for each try
        // or question.
        Assert.Equal(1, _game.Engine.Device.ExitCode);
        Assert.Single(_game.Log);
    }

    [Fact]
    public void The_development_start_keeps_what_all_games_share()
    {
        // The managers are added without Begin, so the shared file can be written before a game
        // has run.
        GameStart.AddManagers(_game.Engine);
        SaveDataManager.Instance.Share_FirstPlayCheck();
        SaveDataManager.Instance.Sys_SetRogueHighScore(7);
        Assert.True(SaveDataManager.Instance.SaveLoadProc(isSave: true, SaveDataManager.FILE_SHARE));

        using var again = new PlayedGame(before: _game);
        again.Begin("1");
        again.WaitForTitle();
        // Instance is asked after the second game has started, so the 7 can only have come through
        // the shared file.
        Assert.Equal(7, SaveDataManager.Instance.Sys_GetRogueHighScore());
    }

    [Fact]
    public void The_player_hears_of_saves_that_cannot_be_read()
    {
        // Three bytes are no valid save. Both files are in place before Begin, and each is
        // reported in its own message, the shared one first.
        foreach (var file in (string[])["SD_SHARE.sav", "SD_PRIVATE_1.sav"])
            Assert.True(_game.Engine.Storage.Write(file, [1, 2, 3], out _));
        _game.Expect(".sav");
        _game.Begin("1");
        _game.WaitForText("could not be read.\nSD_SHARE.sav");
        _game.WaitForText("could not be read.\nSD_PRIVATE_1.sav");
        _game.WaitForTitle();
    }

    [Fact]
    public void Logos_come_one_after_the_other()
    {
        _game.Begin(null);
        // The first entry lets the comparison with the last one work from the start, and keeps the
        // blank screen at the beginning from being noted twice.
        var seen = new List<(string, double)> { ("", 0) };
        _player.WaitUntil(() =>
        {
            if (Logo() is var logo && logo != seen[^1].Item1)
                seen.Add((logo, Math.Round(_game.Engine.Time.Real, 1)));
            return _game.Engine.Tree.First<DLScene>() != null;
        }, "the logos are over");
        // Each logo stands for one second, from 0.5 to 1.5 and from 1.8 to 2.8, with 0.3 seconds
        // of nothing between them.
        Assert.Equal([("", 0), ("logo_0", 0.5), ("", 1.5), ("logo_1", 1.8), ("", 2.8)], seen);

        // Gives the name of the first enabled logo picture in the newest part of the tree, or an
        // empty text when none is visible.
        string Logo()
        {
            var pictures = new List<RawImage>();
            _game.Engine.Tree.Newest.Below(pictures, withHidden: false);
            return pictures.Find(p => p.Enabled && p.Texture?.Name.StartsWith("logo") == true)?.Texture!.Name ?? "";
        }
    }
}
