namespace Fernway.Tests;

public class FPSManagerTests
{
    [Fact]
    public void Time_played_counts_in_whole_seconds_and_not_over_a_pause()
    {
        using var engine = new Engine();
        var seconds = 0;
        engine.Tree.Persistent.Add<FPSManager>().SecondsPlayed += more => seconds += more;
        engine.Step(2.5);
        Assert.Equal(2, seconds);
        engine.Step(0.5);
        Assert.Equal(3, seconds);
        engine.Resume();
        engine.Step(60);
        Assert.Equal(3, seconds);
    }
}
