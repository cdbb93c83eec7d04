namespace Fernway.Tests.Journey;

/// <summary>Over land and sea to the Far Tower, and up to its first guard.</summary>
public sealed class IslandChapters
{
    [Fact]
    public void Friends_wait_in_the_mud_and_on_the_jetty()
    {
        using var traveller = new Traveller(Moment.GateOpen);
        traveller.TalkTo(1, 1); // Ploddle: plait ferns.
        traveller.TalkTo(2, 0); // Bobkin: put to sea.
        traveller.Walk(Road.OverTheSea);
        traveller.Press(Keys.Enter);
        traveller.Walk(Road.ToTheTower);
        traveller.HasReached(Moment.AtTheTower);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Five_floors_up_the_warden_guards_a_shard(bool looksAround)
    {
        using var traveller = new Traveller(Moment.AtTheTower);
        traveller.TalkTo(1, 1, 2); // Cinder: about the tower, nothing else.
        traveller.LookAt(12, 7);
        Traveller.Train();
        for (var floor = 1; floor < 5; floor++)
        {
            Assert.Equal(floor, SaveDataManager.Instance.Rogue_GetLevel());
            traveller.WalkTo(SaveDataManager.ROGUE_NPC_ID_EXIT);
        }
        traveller.TalkTo(SaveDataManager.ROGUE_NPC_ID_BOSS, looksAround ? 2 : 0); // Take it down, at once or later by the stairs.
        if (looksAround)
        {
            EventManager.Instance.SetEventer("ev_RogueLike", "EV_EXIT");
            traveller.ReadOn(2);
        }
        traveller.HasReached(Moment.WithShard);
    }
}
