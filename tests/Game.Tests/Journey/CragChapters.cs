namespace Fernway.Tests.Journey;

/// <summary>How the dragon wakes, the king falls asleep, and the lamp burns again.</summary>
public sealed class CragChapters
{
    [Fact]
    public void The_shard_wakes_the_dragon_who_flies_to_the_crag()
    {
        using var traveller = new Traveller(Moment.WithShard);
        traveller.Walk((12, 17));
        // The map, Transport, the third of the four: yes.
        traveller.Press(Keys.Q, Keys.Down, Keys.Enter, Keys.Down, Keys.Down, Keys.Enter, Keys.Right, Keys.Enter);
        traveller.Walk((54, 21));
        traveller.Press(Keys.X);
        traveller.Walk((54, 19));
        traveller.HasReached(Moment.OnTheCrag);
    }

    [Fact]
    public void The_king_falls_asleep_and_life_goes_on_after_the_ending()
    {
        using var traveller = new Traveller(Moment.OnTheCrag);
        traveller.Walk((36, 51), (8, 40), (36, 29), (22, 21), (22, 15));
        traveller.SaveAndLeave();
        traveller.Load();
        Assert.Equal(Moment.World, UserCacheManager.Instance.m_map_name);
        Assert.True(EventManager.Instance.Flags[(int)Deed.StoryDone]);
        traveller.TalkTo(5);
    }
}
