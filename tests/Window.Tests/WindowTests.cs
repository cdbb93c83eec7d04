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
        game.WaitUntilItSays("The game has stopped");
        for (var waited = Stopwatch.StartNew(); game.Look(16, 9)[3 * 16 + 4] == 0; Thread.Sleep(100))
            Assert.True(waited.Elapsed.TotalSeconds < 20, "the first line of the message can be seen");
        game.Close();
        Assert.Equal(1, game.ExitCode);
    }

    [Fact]
    public void Without_a_display_it_says_so()
    {
        using var game = new StartedGame(withScreen: false);
        Assert.Equal(1, game.ExitCode);
        Assert.Contains("no display", game.Said);
    }

    [Fact]
    public void Without_a_place_for_saves_it_says_so()
    {
        using var game = new StartedGame(dataFolder: "/proc/nowhere");
        Assert.Equal(1, game.ExitCode);
        Assert.Contains("/proc/nowhere", game.Said);
    }
}
