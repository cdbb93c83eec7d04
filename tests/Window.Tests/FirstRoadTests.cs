using System.Diagnostics;
using System.Numerics;
using Engine2D;
using Fernway.Save;
using Fernway.Script;

namespace Fernway.Tests;

/// <summary>The real program, played by real keys. What it has done is read from its automatic save, as the next start would.</summary>
public sealed class FirstRoadTests : IDisposable
{
    /// <summary>Reads on while there is talk. Once Escape is heard, it opens the question about the title, which starts on Cancel.</summary>
    const string BackToTitle = "Escape . . RightIfAsked Return . .";

    const int YesX = 603, YesY = 346;

    readonly string _home = Directory.CreateTempSubdirectory("fernway").FullName;
    readonly Engine _reader = new() { ContentFolder = StartedGame.Content };

    public FirstRoadTests()
    {
        _reader.Tree.Persistent.Add<EventManager>();
        for (var tables = _reader.Tree.Persistent.Add<LoadDataManager>().DataListLoading(); tables.MoveNext();) { }
    }

    public void Dispose()
    {
        _reader.Dispose();
        Directory.Delete(_home, recursive: true);
    }

    sealed record Saved(int Map, Vector2 Place, int Gold, int Seconds, bool Won, bool WithHarebell);

    [Fact]
    public void A_new_player_wins_the_first_battle_closes_the_window_and_continues_there()
    {
        using (var game = new StartedGame(dataFolder: _home))
        {
            var groups = Path.Combine(_home, "fernway", "Groups");
            PressUntil(game, () => Directory.Exists(groups), "the download has begun", "Return");
            // The terms start on Read, so the mouse agrees.
            PressUntil(game, () => Read() != null, "a new game has begun", "Return . . . Yes .");
            // The question about the name starts on Cancel. In a fixed order the key could be the first to reach it every time.
            var random = new Random(1);
            var keysAndClicks = string.Join(' ', random.GetItems<string>(["Return", "Return", "Yes"], 1000));
            PressUntil(game, () => Read()!.Won, "the first battle is won", keysAndClicks);
            PressUntil(game, () => Read()!.WithHarebell, "the way to the title has saved", BackToTitle);
            game.Close();
            Assert.Equal(0, game.ExitCode);
        }
        var first = Read()!;
        Assert.True(first.Gold > 0);

        using (var game = new StartedGame(dataFolder: _home))
        {
            PressUntil(game, () => IsDaylight(game), "Continue has led to the meadow", "Return");
            Thread.Sleep(2000);
            game.EndSession();
            Assert.Equal(0, game.ExitCode);
        }
        Assert.True(Read()!.Seconds > first.Seconds);
        Assert.Equal(first, Read()! with { Seconds = first.Seconds });
    }

    /// <summary>Logos, loading screen and title are all darker than the meadow.</summary>
    static bool IsDaylight(StartedGame game) => game.Look(8, 4).Count(static field => field > 120) > 24;

    /// <param name="keys">By their X names, round and round. A dot is a pause, "Yes" a click where a window has its right button.</param>
    static void PressUntil(StartedGame game, Func<bool> done, string what, string keys)
    {
        for (var waited = Stopwatch.StartNew(); ;)
            foreach (var key in keys.Split(' '))
            {
                if (done())
                    return;
                Assert.True(game.Runs && waited.Elapsed.TotalMinutes < 5, $"There is no sign that {what}. The game said: {game.Said}");
                if (key == "Yes")
                    game.Click(YesX, YesY);
                else if (key == "RightIfAsked")
                {
                    // The question darkens the meadow.
                    if (!IsDaylight(game))
                        game.Press("Right");
                }
                else if (key != ".")
                    game.Press(key);
                Thread.Sleep(200);
            }
    }

    Saved? Read()
    {
        if (!new Storage(Path.Combine(_home, "fernway")).Read("SD_PRIVATE_1.sav", out var file, out _))
            return null;
        var game = SavedGame.Read(file, out var flags, out var fault) ?? throw new InvalidDataException(fault);
        var words = game.User.m_user_i;
        return new Saved(words[SaveDataManager.USER_MAP_ID], game.User.Position, words[SaveDataManager.USER_GOLD],
            words[SaveDataManager.USER_PLAY_TIME], flags[(int)Deed.FirstWin], flags[(int)Deed.HarebellJoined]);
    }
}
