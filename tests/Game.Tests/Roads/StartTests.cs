using Fernway.Menus;
using Fernway.Roads;

namespace Fernway.Tests.Roads;

/// <summary>The way from the first logo to the title, with the game's own files.</summary>
public sealed class StartTests : IDisposable
{
    readonly Engine _engine = new();
    readonly Player _player;
    readonly List<string> _log = [];

    public StartTests()
    {
        _engine.Device.Log = _log.Add;
        _engine.Device.IsJapanese = false;
        _player = new Player(_engine);
    }

    public void Dispose() => _engine.Dispose();

    void Begin() => GameStart.Begin(_engine);

    void WaitForText(string text) => _player.WaitUntil(() => Shows(text), $"\"{text}\" is shown");

    static bool Shows(string text)
    {
        var labels = new List<Label>();
        foreach (var root in Engine.Current.Tree.Roots)
            root.Below(labels, withHidden: false);
        return labels.Exists(label => label.Text.Contains(text));
    }

    void WaitForTitle() => _player.WaitUntil(
        () => UserSceneManager.Instance.GetScene<TitleScene>() != null && !UserSceneManager.Instance.IsNowLoadingProc, "the title is reached");

    [Fact]
    public void The_first_start_installs_what_is_missing_and_the_second_one_asks_nothing()
    {
        Begin();
        WaitForText("A download is required");
        Assert.True(_engine.Time.Real > 3.5);
        _player.Wait(0.2);
        _player.Press(Keys.X);
        WaitForText("Quit the game?");
        _player.Wait(0.2);
        _player.Press(Keys.X);
        WaitForText("A download is required");
        _player.Wait(0.2);
        _player.Press(Keys.Enter);
        WaitForText("Downloading");
        WaitForTitle();
        Assert.Equal("bgm00", AudioManager.Instance.BGM_GetPlayingName());
        Assert.All(_engine.Assets.Groups.All, group => Assert.True(_engine.Assets.Groups.IsInstalled(group)));
        Assert.Empty(_log);

        using var again = new Engine { Storage = _engine.Storage };
        var gauge = new HashSet<string>();
        GameStart.Begin(again);
        new Player(again).WaitUntil(() =>
        {
            if (again.Tree.First<LoadingCanvas>() is { } loading)
                gauge.Add(loading.Object.FindChild("gauge")!.FindChild("percent")!.Get<Label>()!.Text);
            return UserSceneManager.Instance.GetScene<TitleScene>() != null;
        }, "the title is reached without a question");
        Assert.Superset(new HashSet<string> { "1", "15", "16", "32", "76", "78", "80" }, gauge);
    }

    [Fact]
    public void Who_does_not_want_to_install_quits()
    {
        Begin();
        WaitForText("A download is required");
        _player.Wait(0.2);
        _player.Press(Keys.X);
        WaitForText("Quit the game?");
        _player.Wait(0.2);
        _player.Press(Keys.Left);
        _player.Press(Keys.Enter);
        _player.WaitUntil(() => _engine.Device.QuitAsked, "the game quits");
    }

    [Fact]
    public void An_installation_that_fails_ends_the_game_with_its_reason()
    {
        using var content = new ContentFolder();
        content.Add("Bin/ui_texts_en.bytes", File.ReadAllBytes(Path.Combine(_engine.ContentFolder, "Bin/ui_texts_en.bytes")));
        File.Delete(content.AddGroup("Audio_BGM", ("bgm00.wav", "")));
        content.Engine.Device.IsJapanese = false;
        GameStart.Begin(content.Engine);
        var player = new Player(content.Engine);
        foreach (var question in (string[])["A download is required", "did not complete"])
        {
            player.WaitUntil(() => Shows(question), $"\"{question}\" is shown");
            player.Wait(0.2);
            player.Press(Keys.Enter);
        }
        Assert.Contains("Audio_BGM", Assert.Throws<InvalidDataException>(() => player.Wait(1)).Message);
    }

    [Fact]
    public void The_development_start_keeps_what_all_games_share()
    {
        GameStart.AddManagers(_engine);
        SaveDataManager.Instance.Share_FirstPlayCheck();
        SaveDataManager.Instance.Sys_SetRogueHighScore(7);
        Assert.True(SaveDataManager.Instance.SaveLoadProc(isSave: true, SaveDataManager.FILE_SHARE));

        using var again = new Engine { Storage = _engine.Storage };
        GameStart.Begin(again, debug: "1");
        new Player(again).WaitUntil(() => UserSceneManager.Instance.GetScene<TitleScene>() != null, "the title is reached");
        Assert.Equal(7, SaveDataManager.Instance.Sys_GetRogueHighScore());
    }

    [Fact]
    public void The_player_hears_of_saves_that_cannot_be_read()
    {
        foreach (var file in (string[])["SD_SHARE.sav", "SD_PRIVATE_1.sav"])
            Assert.True(_engine.Storage.Write(file, [1, 2, 3], out _));
        GameStart.Begin(_engine, debug: "1");
        WaitForText("could not be read.\nSD_SHARE.sav");
        WaitForText("could not be read.\nSD_PRIVATE_1.sav");
        WaitForTitle();
    }

    [Fact]
    public void Logos_come_one_after_the_other()
    {
        Begin();
        var seen = new List<(string, double)> { ("", 0) };
        _player.WaitUntil(() =>
        {
            if (Logo() is var logo && logo != seen[^1].Item1)
                seen.Add((logo, Math.Round(_engine.Time.Real, 1)));
            return _engine.Tree.First<DLScene>() != null;
        }, "the logos are over");
        Assert.Equal([("", 0), ("logo_0", 0.5), ("", 1.5), ("logo_1", 1.8), ("", 2.8)], seen);

        string Logo()
        {
            var pictures = new List<RawImage>();
            _engine.Tree.Newest.Below(pictures, withHidden: false);
            return pictures.Find(p => p.Enabled && p.Texture?.Name.StartsWith("logo") == true)?.Texture!.Name ?? "";
        }
    }
}
