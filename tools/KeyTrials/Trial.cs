using Fernway.Battle;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Menus;
using Fernway.Scenario;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.KeyTrials;

/// <summary>
/// Plays one scene to its end. So many frames after each thing that happens in it (a window opens or closes, the reader presses on)
/// one more key comes, as from an impatient player. In the end the party must walk and the menu open, or the title lead back here.
/// </summary>
/// <param name="toTitle">Where the key brings up the question about the title, the answer is yes.</param>
sealed class Trial(StoryScene scene, Keys key, int delay, bool toTitle)
{
    const int ReadingTime = 30, Calm = 40, LongestScene = 60 * 60 * 10, MostKeys = 100;

    /// <summary>What closes the windows that a scene can open: some want a yes, some to be left, some to be left and then a yes.</summary>
    static readonly Keys[][] WaysOut = [[Keys.Enter], [Keys.X], [Keys.X, Keys.Right, Keys.Enter], [Keys.Down]];

    readonly Random _random = new(delay);
    readonly Queue<Keys> _wayOut = [];
    PlayedGame _game = null!;
    int _frame, _presses, _keys;

    /// <summary>The key has come for the last time: the scene is over, or it would open the same window for ever.</summary>
    bool _over;

    /// <summary>What was read on the way: two scenes that say the same need only one trial.</summary>
    public HashSet<string> Texts { get; } = [];

    public long Frames { get; private set; }

    /// <returns>What went wrong; null when nothing did.</returns>
    public string? Play()
    {
        using var game = _game = new PlayedGame();
        game.Player.Stepped += () => Frames++;
        try
        {
            scene.Begin(game);
            if (scene.Eventer is { } eventer)
            {
                // What happens on arrival has trials of its own.
                _over = true;
                Read();
                _over = false;
                EventManager.Instance.SetEventer(eventer.m_res_name, eventer.m_file_name);
                CharacterManager.Instance.Player_Stop();
            }
            Read();
            if (game.Stands<TitleScene>())
                GoOnFromTitle();
            FreeParty.WalkAndOpenTheMenu(game);
            return null;
        }
        catch (Exception fault)
        {
            return $"{scene}: {key} after {delay} frames{(toTitle ? ", to the title" : "")}: {fault}\nOn the screen: {FreeParty.OnTheScreen(game)}\n";
        }
    }

    bool IsFree => FreeParty.Stands(_game)
        // A script that only waits leaves the party free, but more may come of it.
        && !(scene.Eventer is { } eventer && EventManager.Instance.CheckSameEventPlaying(eventer.m_res_name, eventer.m_file_name));

    bool InBattle => _game.Scene<BattleScene>() != null;

    /// <summary>What is open now. Any change is something to try a key after.</summary>
    int Windows
    {
        get
        {
            var ui = UIManager.Instance;
            var balloons = HukidashiManager.Instance;
            ReadOnlySpan<bool> open =
            [
                ui.SysMes_CheckEnabled(), ui.Select_CheckEnabled(), ui.Get<InputFieldManager>() is { IsOpen: true }, balloons.CheckRegistered,
                balloons.AnalyzingIsCheck, PlayedGame.ScreenIsOpen, EventManager.Instance.CheckNowEvtPlaying(),
                LoadingManager.Instance.IsNowLoadingProc(), FadeManager.Instance.CheckNowFadeProc(),
            ];
            var bits = 0;
            foreach (var one in open)
                bits = bits << 1 | (one ? 1 : 0);
            return bits;
        }
    }

    /// <summary>Reads on until the party has been free for a moment, or the title stands.</summary>
    void Read()
    {
        var (calm, since, last) = (0, 0, Windows);
        for (; calm < Calm && !_game.Stands<TitleScene>(); _frame++)
        {
            if (_frame > LongestScene)
                throw new TimeoutException("the scene never ends");
            var windows = Windows;
            since = windows == last ? since + 1 : 0;
            last = windows;
            calm = IsFree ? calm + 1 : 0;
            // After the scene's end the key comes once more.
            if (since == delay && !_over && !InBattle && key != Keys.None)
            {
                _over = calm > 0 || ++_keys == MostKeys;
                _game.Player.Press(key);
            }
            else if (calm == 0 && _frame % ReadingTime == 0 && NextPress() is not Keys.None and var next)
            {
                since = -1;
                _game.Player.Press(next);
            }
            else
                _game.Player.Step();
        }
    }

    Keys NextPress()
    {
        foreach (var label in _game.Labels())
            if (label.Text.Length > 12)
                Texts.Add(label.Text);
        var ui = UIManager.Instance;
        if (LoadingManager.Instance.IsNowLoadingProc())
            return Keys.None;
        if (_game.Scene<BattleScene>() is { State: BattleState.TURN_COMMAND, Rules.Auto.m_auto_mode: AutoMode.AUTO_OFF })
            return Keys.PageUp;
        if (FreeParty.AsksForTitle(_game))
            return toTitle ? _presses++ % 2 == 0 ? Keys.Right : Keys.Enter : Keys.X;
        if (ui.Get<InputFieldManager>() is { IsOpen: true })
            return _presses++ % 2 == 0 ? Keys.Right : Keys.Enter;
        if (!PlayedGame.ScreenIsOpen)
            return Keys.Enter;
        if (_wayOut.Count == 0)
            Array.ForEach(WaysOut[_random.Next(WaysOut.Length)], _wayOut.Enqueue);
        return _wayOut.Dequeue();
    }

    /// <summary>Whoever has left for the title goes on from there.</summary>
    void GoOnFromTitle()
    {
        _game.Player.Wait(2.5);
        _game.Press(Keys.Enter);
        _game.Press(Keys.Enter);
        _game.Player.WaitUntil(() => _game.Stands<MapScene>(), "Continue leads back to the field");
        _over = true;
        Read();
    }
}
