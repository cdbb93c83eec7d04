using Fernway.Debug;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Menus;
using Fernway.Roads;
using Fernway.Script;

namespace Fernway.Tests;

/// <summary>
/// The whole game without a window, started as the program starts it. The seed is fixed, so a run repeats itself, and a fault in
/// the game's log ends the run in the frame in which it is written.
/// </summary>
public sealed class PlayedGame : IDisposable
{
    /// <summary>Seconds from a press until its button has answered and the next window stands.</summary>
    const double PressTime = 0.6;

    /// <summary>A map's own script that has only waited for so many seconds is its crickets, and nobody who waits before his scene.</summary>
    const double CricketsAfter = 2;

    readonly List<string> _expected = [], _faults = [], _log = [];

    /// <summary>By eventer, since when it has only waited, and when it was last there. Falling leaves, one after the other, are all the same.</summary>
    readonly Dictionary<string, (double Since, double Seen)> _waiters = [];
    DirectoryInfo? _ownContent;

    /// <summary>A game that has not begun yet: its files and settings can still be prepared.</summary>
    /// <param name="before">A game played before this one, whose saves are there. Its engine keeps them as long as it lives.</param>
    public PlayedGame(int seed = 1, bool japanese = false, PlayedGame? before = null)
    {
        Engine = before == null ? new Engine(seed) : new Engine(seed) { Storage = before.Engine.Storage };
        Engine.Device.IsJapanese = japanese;
        Engine.Device.Log = Hear;
        Player = new Player(Engine);
        Player.Stepped += FailOnFaults;
        Player.Stepped += WatchScripts;
    }

    /// <summary>A game whose title menu is open.</summary>
    public static PlayedGame AtTitleMenu(PlayedGame? before = null)
    {
        var game = new PlayedGame(before: before);
        game.Begin("1");
        game.WaitForTitle();
        game.Player.Wait(2.5);
        game.Press(Keys.Enter);
        return game;
    }

    /// <summary>A new game that begins on a map of choice: its name, or its name and a chip.</summary>
    public static PlayedGame On(string map, bool japanese = false)
    {
        var game = new PlayedGame(japanese: japanese);
        game.Begin($"map {map}");
        game.WaitForField();
        return game;
    }

    /// <summary>A game in the Show Room, where these eventers take the place of its own.</summary>
    public static PlayedGame Telling(string eventers)
    {
        var game = new PlayedGame();
        game.Engine.ContentFolder = (game._ownContent = ShowRoom.Furnish(game.Engine.ContentFolder, eventers)).FullName;
        game.Begin("map " + ShowRoom.Map);
        game.WaitForField();
        return game;
    }

    /// <summary>Gets what was looked for in vain, and all that there was.</summary>
    public static Action<string>? InVain { get; set; }

    public Engine Engine { get; }
    public Player Player { get; }

    /// <summary>The faults that were logged after <see cref="Expect"/> had allowed them.</summary>
    public IReadOnlyList<string> Log => _log;

    public MapScene? Field => Scene<MapScene>();

    /// <summary>The menu, a dialog of the field, the save slots or the party editor: something to leave, also while it asks a question.</summary>
    public static bool ScreenIsOpen => UserSceneManager.InstanceOrNull?.GetScene<MapScene>() is { WindowIsOpen: true } map
        && (!map.LiesInFront(Layer.Question) || map.Menu_CheckEnable() || map.Dialogs.Exists(static dialog => dialog.CheckEnable())
            || map.Object.Below<SaveUIController>() != null || map.Object.Below<PartyUIController>() != null);

    /// <summary>Does a script run of which more may come?</summary>
    public bool ScriptIsBusy => EventManager.Instance.Slots.Any(slot => slot.Active && !(slot.Line == EventManager.Instance.MapLine
        && _waiters.TryGetValue(slot.Eventer, out var waiter) && Engine.Time.Now >= waiter.Since + CricketsAfter));

    /// <summary>For those who wait for one of them in vain.</summary>
    public static string RunningScripts =>
        $"Scripts: {string.Join(", ", EventManager.Instance.Slots.Where(static slot => slot.Active).Select(static slot => $"{slot.File} {slot.Eventer}"))}.";

    /// <param name="place">"1" for the development start, or a place as <c>tools/look</c> takes it; null for a player's start.</param>
    /// <param name="agreed">The player has agreed to the terms before; a development start agrees by itself.</param>
    public void Begin(string? place, bool agreed = true)
    {
        // A development start would first copy all the music; it finds the groups installed where they were built.
        if (place != null)
            Engine.InstallFolder = Path.Combine(Engine.ContentFolder, "Groups");
        if (agreed)
            Ui.ConsentView.UpCheckOK();
        GameStart.Begin(Engine, place);
    }

    /// <summary>From now on a logged fault that has these words is part of the test.</summary>
    public void Expect(string words) => _expected.Add(words);

    public T? Scene<T>() where T : BaseScene => Engine.Get<UserSceneManager>()?.GetScene<T>();

    /// <summary>Is a scene of this kind there, and its loading screen gone?</summary>
    public bool Stands<T>() where T : BaseScene => Scene<T>() != null && !LoadingManager.Instance.IsNowLoadingProc();

    public void WaitForTitle() => Player.WaitUntil(Stands<TitleScene>, "the title stands");
    public void WaitForText(string text) => Player.WaitUntil(() => Says(text), $"\"{text}\" is shown", instead: () => Instead(text));

    /// <summary>Until the field stands and has had a moment to fade in.</summary>
    public void WaitForField()
    {
        Player.WaitUntil(Stands<MapScene>, "the party is on the field");
        Player.Wait(0.5);
    }

    /// <summary>Keys one after the other, each given the time that a button takes to answer.</summary>
    public void Press(params ReadOnlySpan<Keys> keys)
    {
        foreach (var key in keys)
        {
            Player.Press(key);
            Player.Wait(PressTime);
        }
    }

    /// <summary>Whether any text on the screen has these words. A test that fails for it shows what there was instead.</summary>
    public bool Shows(string text)
    {
        if (Says(text))
            return true;
        InVain?.Invoke(Instead(text));
        return false;
    }

    /// <summary>A tap on the first text that says this.</summary>
    public void Tap(string text)
    {
        var label = Labels().Find(label => label.Text.Contains(text))
            ?? throw new InvalidOperationException(Instead(text));
        Player.Tap(label.Object);
        Player.Wait(PressTime);
    }

    bool Says(string text) => Labels().Exists(label => label.Text.Contains(text));
    string Instead(string text) => $"Nothing says \"{text}\". There is: {string.Join(" | ", Labels().Select(static label => label.Text))}";

    /// <summary>The texts of all objects that are not hidden.</summary>
    public List<Label> Labels()
    {
        var labels = new List<Label>();
        foreach (var root in Engine.Tree.Roots)
            root.Below(labels, withHidden: false);
        return labels;
    }

    /// <summary>Bytes that every half second of waiting takes. What happens once, as on the field behind a screen, does not count.</summary>
    public long SteadyCost()
    {
        // The tool of the development start is no part of the game.
        if (DebugManager.InstanceOrNull is { } tool)
        {
            tool.Get<DebugGui>()!.Destroy();
            tool.Destroy();
            Player.Wait(0.5);
        }
        var least = long.MaxValue;
        for (var span = 0; span < 5 && least > 0; span++)
            least = Math.Min(least, Allocations.Of(() => Player.Wait(0.5)));
        return least;
    }

    public void Dispose()
    {
        Engine.Dispose();
        _ownContent?.Delete(recursive: true);
        FailOnFaults();
    }

    void Hear(string line)
    {
        if (line != GameStart.Arrived)
            (_expected.Exists(line.Contains) ? _log : _faults).Add(line);
    }

    void WatchScripts()
    {
        var (now, slots) = (Engine.Time.Now, Engine.Get<EventManager>()?.Slots);
        for (var i = 0; i < slots?.Count; i++)
            if (slots[i] is { Active: true } slot)
            {
                var (since, seen) = _waiters.GetValueOrDefault(slot.Eventer);
                var acts = slot is { Waits: false, Position: > 0 };
                _waiters[slot.Eventer] = (acts || now > seen + CricketsAfter ? now : since, now);
            }
    }

    // Thrown from outside the frame, where the game's own catches cannot swallow it.
    void FailOnFaults()
    {
        if (_faults.Count == 0)
            return;
        var told = string.Join('\n', _faults);
        _faults.Clear();
        throw new InvalidOperationException("The game has logged a fault: " + told);
    }
}
