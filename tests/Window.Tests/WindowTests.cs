/*
 * Runs the real program and judges it from outside: by what it prints, by the brightness of its
 * screen and by its exit code. A StartedGame is disposed when its test ends, which kills a program
 * that still runs. Tests that expect a message share TellsInTheWindow, which waits for the words,
 * then for something drawn, and then closes the window.
 */
using System.Diagnostics;

namespace Fernway.Tests;

public class WindowTests
{
    [Fact]
    public void The_title_is_seen_in_the_window()
    {
        using var game = new StartedGame(place: "title");
        game.WaitUntilItSays("There.");
        var picture = game.Look(16, 9);
        // Look returns row after row, 16 bytes each: 2 * 16 + 11 = 43 is column 11 of row 2.
        Assert.True(picture[2 * 16 + 11] > picture[0 * 16 + 8] + 60, "the moon stands in the evening sky");
    }

    [Fact]
    public void Closing_the_window_ends_the_game_without_a_fault()
    {
        using var game = new StartedGame(place: "title");
        game.WaitUntilItSays("There.");
        game.Close();
        Assert.Equal(0, game.ExitCode);
    }

    [Fact]
    public void A_fault_in_the_game_is_told_in_the_window()
    {
        using var game = new StartedGame(place: "map T01_Taperton no,where");
        TellsInTheWindow(game, "The game has stopped");
    }

    [Fact]
    public void Without_a_display_or_OpenGL_it_says_so_and_ends()
    {
        using var blind = new StartedGame(withScreen: false);
        using var old = new StartedGame(openGL: "2.1");
        Assert.Equal((1, 1), (blind.ExitCode, old.ExitCode));
        Assert.Contains("no display", blind.Said);
        Assert.Contains("OpenGL 3.3", old.Said);
    }

    [Fact]
    public void Without_a_place_for_saves_it_says_so_in_the_window()
    {
        using var game = new StartedGame(dataFolder: "/proc/nowhere");
        TellsInTheWindow(game, "/proc/nowhere");
    }

    [Fact]
    public void A_second_copy_on_the_same_saves_says_so_in_the_window()
    {
        using var first = new StartedGame(place: "title");
        first.WaitUntilItSays("There.");
        // The second is disposed before the first, which deletes the folder they share.
        using var second = new StartedGame(dataFolder: first.DataFolder);
        TellsInTheWindow(second, "already running");
        Assert.True(first.Runs);
    }

    /// <summary>What it says can be read in the window, until that is closed.</summary>
    static void TellsInTheWindow(StartedGame game, string words)
    {
        game.WaitUntilItSays(words);
        // The words can be printed before they are drawn, so this polls field 4 * 16 + 7 = 71,
        // near the middle, until it is no longer black.
        for (var waited = Stopwatch.StartNew(); game.Look(16, 9)[4 * 16 + 7] == 0; Thread.Sleep(100))
            Assert.True(waited.Elapsed.TotalSeconds < 20, "the message can be seen");
        game.Close();
        Assert.Equal(1, game.ExitCode);
    }
}
