using Fernway.Battle;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Menus;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.RandomPlayer;

/// <summary>
/// One seed's worth of random play, over several starts of the program on the same saves. An exception or a logged fault ends it.
/// So does a game that stands but cannot be played: from time to time the hands must find back to a leader who can walk.
/// </summary>
public sealed class Session(int seed) : IDisposable
{
    public const int UsualFrames = 25_000;

    const double LongestFrame = 0.1, LongestLoad = 60;
    const int FramesToGetOut = 100_000, CalmFrames = 90, MostPatience = 800;

    static readonly Keys[] Ways = [Keys.Left, Keys.Up, Keys.Right, Keys.Down];

    readonly Random _random = new(seed);
    readonly string _folder = Directory.CreateTempSubdirectory("random-player-").FullName;
    PlayedGame _game = null!;
    Hands _hands = null!;
    double _loadingSince;
    int _windowFrames, _patience;

    public long Frames { get; private set; }
    public int Restarts { get; private set; }

    /// <summary>Where the frames were spent: a player who never leaves the title finds no faults.</summary>
    public Dictionary<string, long> Places { get; } = [];

    /// <returns>What went wrong and how to repeat it; null when nothing did.</returns>
    public string? Play(int frames)
    {
        var beginning = "";
        try
        {
            _hands = new Hands(_random);
            StartProgram();
            beginning = Beginning.Make(_game, _random);
            while (Frames < frames)
            {
                for (var stretch = _random.Next(500, 6000); stretch > 0; stretch--)
                    PlayOn();
                // The window is closed in whatever frame it happens to be.
                if (_random.Next(8) == 0)
                {
                    CloseWindow();
                    Restart();
                }
                else
                    GetOut();
            }
            _game.Dispose();
            return null;
        }
        catch (Exception fault)
        {
            return $"Seed {seed} ({beginning}), frame {Frames}: {fault}\nOn the screen: {OnTheScreen()}";
        }
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    void StartProgram()
    {
        _game = new PlayedGame(_random.Next(), japanese: _random.Next(2) == 0);
        _game.Engine.Storage = new Storage(_folder);
        _game.Engine.Time.LongestFrame = LongestFrame;
        _game.Player.Stepped += () => Frames++;
        _loadingSince = 0;
    }

    void Restart()
    {
        Restarts++;
        _game.Dispose();
        StartProgram();
        _game.Begin(null, agreed: false);
    }

    void Step()
    {
        var (seconds, input) = _hands.Next();
        _game.Player.Step(seconds, input);
        if (_game.Engine.Device.QuitAsked)
            Restart();
        else
            Watch();
    }

    /// <summary>Every button of a window leads deeper into it: without an end to their patience the hands would see little else.</summary>
    void PlayOn()
    {
        Step();
        _windowFrames = PlayedGame.ScreenIsOpen ? _windowFrames + 1 : 0;
        if (_windowFrames == 1)
            _patience = _random.Next(MostPatience);
        if (_hands.WantOut != _windowFrames > _patience)
            _hands.WantOut = !_hands.WantOut;
    }

    /// <summary>In a game that was loaded by hand there is a question first. Half of the time the hands think better of it, and then leave.</summary>
    void CloseWindow()
    {
        for (var stays = _random.Next(2) == 0; ; stays = false)
        {
            _game.Engine.Device.Close();
            if (_game.Engine.Device.QuitAsked)
                return;
            Require(_game.Shows(LocaleTextNames.GetLocaleText(LocaleTextNames.SAVE_ERROR_LEAVE_ID)), "the window neither closes nor asks");
            // What the hands still hold is let go first.
            _game.Player.Wait(0.6);
            _game.Press(stays ? [Keys.Enter] : [Keys.Right, Keys.Enter]);
            if (stays)
                PlayOn();
            else
                break;
        }
        Require(_game.Engine.Device.QuitAsked, "the window does not close");
    }

    /// <summary>What must hold in every frame.</summary>
    void Watch()
    {
        var (loading, now) = (LoadingManager.Instance.IsNowLoadingProc(), _game.Engine.Time.Real);
        Places[Place(loading)] = Places.GetValueOrDefault(Place(loading)) + 1;
        if (!loading)
            _loadingSince = now;
        Require(now - _loadingSince < LongestLoad, "the loading screen does not go");
        if (!loading && _game.Scene<BattleScene>() == null)
            return;
        var ui = UIManager.Instance;
        Require(ui.Get<SelectController>() is not { IsOpen: true } && ui.Get<InputFieldManager>() is not { IsOpen: true },
            "a question lies over a battle or a load");
        // The battle asks its own questions in the message window, but never before its first command.
        if (loading && now - _loadingSince > 0.3)
            Require(ui.Get<SysMesController>() is not { IsOpen: true }, "a message lies over a load");
    }

    string Place(bool loading) =>
        loading ? "loading" : _game.Scene<BattleScene>() != null ? "battle" : _game.Field is not { } field ? "title"
        : field.Get<MenuScene>()!.IsOpen ? "menu" : PlayedGame.ScreenIsOpen ? "dialog"
        : EventManager.Instance.CheckNowEvtPlaying() ? "talk" : "field";

    /// <summary>Leaves whatever is open, until the leader is free or the game has shown in another way that it is alive.</summary>
    void GetOut()
    {
        _hands.WantOut = true;
        var (restarts, battle) = (Restarts, _game.Scene<BattleScene>());
        for (int frame = 0, calm = 0; Restarts == restarts; frame++)
        {
            Require(frame < FramesToGetOut, "no key leads back to the field");
            // A battle that is lost and tried again for ever is alive, too.
            if (battle != null && _game.Scene<BattleScene>() is { } next && next != battle)
                break;
            battle ??= _game.Scene<BattleScene>();
            calm = IsFree() ? calm + 1 : 0;
            if (calm == CalmFrames)
            {
                TryToWalk();
                break;
            }
            if (calm > 0)
                _game.Player.Step();
            else
                Step();
        }
        _hands.WantOut = false;
    }

    bool IsFree() => _game.Stands<MapScene>() && _game.Field is { TakesKeys: true } field && !field.LiesInFront(Layer.Way)
        && !EventManager.Instance.CheckInputStop() && !_game.ScriptIsBusy && !FadeManager.Instance.CheckNowFadeProc();

    void TryToWalk()
    {
        var leader = CharacterManager.Instance.MainPlayer_GetCtrl()!;
        Require(_game.Engine.Tree.First<FadeSetting>()!.Range == 0, "the screen stays covered");
        Require(Camera.Main!.View.Contains(leader.Coll_GetRect().Center), $"the leader at {leader.Place} is out of view");
        var start = leader.Place;
        // Twice round, since people may stand in the way for a moment.
        foreach (var way in Ways.Concat(Ways))
        {
            _game.Player.Hold(way);
            for (var frame = 0; frame < 30 && IsFree() && leader.Place == start; frame++)
                _game.Player.Step();
            _game.Player.Release(way);
            if (!IsFree() || leader.Place != start)
                return;
        }
        Require(false, $"the leader at {start} on {UserCacheManager.Instance.m_map_name} cannot walk");
    }

    static void Require(bool holds, string otherwise)
    {
        if (!holds)
            throw new InvalidOperationException(otherwise);
    }

    string OnTheScreen() => string.Join(" | ", _game.Labels()
        .Where(static label => label.Text != "" && label.Object.Above<Canvas>() is { Enabled: true })
        .Select(static label => label.Text.ReplaceLineEndings(" ")).TakeLast(25));
}
