/*
 * Plays the last chapters from one saved Moment to the next. A Traveller starts at a Moment, walks
 * the roads and presses keys, and HasReached checks the Moment where the next chapter starts, so a
 * failure stays within its own chapter.
 */
namespace Fernway.Tests.Journey;

/// <summary>How the dragon wakes, the king falls asleep, and the lamp burns again.</summary>
public sealed class CragChapters
{
    [Fact]
    public void The_shard_wakes_the_dragon_who_flies_to_the_crag()
    {
        using var traveller = new Traveller(Moment.WithShard);
        traveller.Walk(Road.OffTowerFoot);
        traveller.Press(Road.CallTheDragon);
        traveller.Walk(Road.OverTheCrag);
        traveller.Press(Keys.X);
        traveller.Walk(Road.IntoTheCrag);
        traveller.HasReached(Moment.OnTheCrag);
    }

    [Fact]
    public void The_king_falls_asleep_and_life_goes_on_after_the_ending()
    {
        using var traveller = new Traveller(Moment.OnTheCrag);
        traveller.Walk([.. Road.UpTheCrag, .. Road.ToKingYawn]);
        // The save made after the ending is opened in two ways, by Continue and later by Load.
        // Both must lead to the same morning, with someone to talk to.
        traveller.SaveAndLeave();
        traveller.Continue();
        IsTheMorningAfter();
        traveller.TalkTo(5);
        traveller.Leave();
        traveller.Load();
        IsTheMorningAfter();
        traveller.TalkTo(5);
    }

    static void IsTheMorningAfter()
    {
        Assert.Equal(Moment.World, UserCacheManager.Instance.m_map_name);
        // The place alone would not show that the ending was saved, so the flag of the finished
        // story is checked too.
        Assert.True(EventManager.Instance.Flags[(int)Deed.StoryDone]);
    }
}
