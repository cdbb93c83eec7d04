/*
 * Steps a bare engine to check what FPSManager passes on to the device and the clock, and how it
 * counts the seconds played.
 */
namespace Fernway.Tests;

public class FPSManagerTests
{
    [Theory]
    [InlineData(eFpsSyncType.NonSync, 0, 30)]
    [InlineData(eFpsSyncType.HalfSync, 2, 60)]
    public void The_settings_reach_the_device_and_the_clock(eFpsSyncType sync, int syncCount, int rate)
    {
        using var engine = new Engine();
        engine.Tree.Persistent.Add(new FPSManager { m_self = new(sync, TargetFrameRate: 30, GameSpeed: 2) });
        engine.Step(0);
        // HalfSync yields a rate of 60 although 30 was asked for; NonSync passes the 30 on.
        Assert.Equal((syncCount, rate, 2), (engine.Device.SyncCount, engine.Device.TargetRate, engine.Time.Scale));
    }

    [Fact]
    public void Time_played_counts_in_whole_seconds_and_not_over_a_pause()
    {
        using var engine = new Engine();
        var seconds = 0;
        engine.Tree.Persistent.Add<FPSManager>().SecondsPlayed += more => seconds += more;
        engine.Step(2.5);
        // Of 2.5 seconds two are reported and the half is kept, so 0.5 more makes the third.
        Assert.Equal(2, seconds);
        engine.Step(0.5);
        Assert.Equal(3, seconds);
        // After Resume the next step, here a minute long, is taken as the pause and not counted.
        engine.Resume();
        engine.Step(60);
        Assert.Equal(3, seconds);
    }
}
