using Fernway.Menus;
using Fernway.Roads;

namespace Fernway.Tests.Menus;

/// <summary>The real game, played by keys from the title on.</summary>
sealed class PlayedGame : IDisposable
{
    /// <param name="before">A game played before this one, whose saves are there. Its engine keeps them as long as it lives.</param>
    public PlayedGame(PlayedGame? before = null) : this(before, "1")
    {
        Player.WaitUntil(() => UserSceneManager.Instance.GetScene<TitleScene>() != null && !UserSceneManager.Instance.IsNowLoadingProc,
            "the title stands");
        Player.Wait(2.5);
        Press(Keys.Enter);
    }

    PlayedGame(PlayedGame? before, string place, bool japanese = false)
    {
        Engine = before == null ? new Engine() : new Engine { Storage = before.Engine.Storage };
        Engine.Device.Log = _ => { };
        Engine.Device.IsJapanese = japanese;
        Player = new Player(Engine);
        GameStart.Begin(Engine, debug: place);
    }

    /// <summary>A new game that begins on a map of choice.</summary>
    public static PlayedGame On(string map, bool japanese = false)
    {
        var game = new PlayedGame(null, $"map {map}", japanese);
        game.WaitForField();
        return game;
    }

    public Engine Engine { get; }
    public Player Player { get; }
    public MapScene? Field => UserSceneManager.Instance.GetScene<MapScene>();

    /// <summary>Keys one after the other, each given the time that a button takes to answer.</summary>
    public void Press(params ReadOnlySpan<Keys> keys)
    {
        foreach (var key in keys)
        {
            Player.Press(key);
            Player.Wait(0.6);
        }
    }

    public void WaitForField()
    {
        Player.WaitUntil(() => Field != null && !UserSceneManager.Instance.IsNowLoadingProc, "the party is on the field");
        Player.Wait(0.5);
    }

    public bool Shows(string text) => Find(text) != null;

    /// <summary>A tap on the first text that says this.</summary>
    public void Tap(string text)
    {
        Player.Tap(Find(text)!.Object);
        Player.Wait(0.6);
    }

    Label? Find(string text)
    {
        var labels = new List<Label>();
        foreach (var root in Engine.Tree.Roots)
            root.Below(labels, withHidden: false);
        return labels.Find(label => label.Text.Contains(text));
    }

    public void Dispose() => Engine.Dispose();
}
