namespace Fernway.Tests.Journey;

/// <summary>From the first scene to the day on which Taperton opens its gate.</summary>
public sealed class VillageChapters
{
    [Fact]
    public void Two_friends_meet_in_the_meadow()
    {
        using var traveller = new Traveller();
        traveller.ReadOn();
        traveller.HasReached(Moment.Friends);
    }

    [Fact]
    public void Taperton_needs_oil_for_the_lamp()
    {
        using var traveller = new Traveller(Moment.Friends);
        traveller.Walk(Road.ThroughTheMeadow);
        traveller.TalkTo(1, 1, 2, 0); // Maple: is it far? Tomorrow? Yes.
        traveller.TalkTo(4, 2, 0, 1); // Mofflet: poke its cheek, come along; the party stays as it is.
        traveller.HasReached(Moment.OnErrand);
        Assert.False(HasReadTheBoard());
        traveller.LookAt(21, 13);
        Assert.True(HasReadTheBoard());

        static bool HasReadTheBoard() => SaveDataManager.Instance.Quests.m_quest_by[10, SaveDataManager.QUEST_KIND_BY_CLEAR] == 1;
    }

    [Fact]
    public void Master_Echo_gives_the_oil_back_and_the_gate_opens()
    {
        using var traveller = new Traveller(Moment.OnErrand);
        traveller.Walk(Road.ToMasterEcho);
        traveller.HasReached(Moment.WithOil);
        traveller.Walk(Road.OutOfTheCave);
        traveller.TalkTo(1);
        traveller.Walk(Road.ThroughTheEastGate);
        traveller.HasReached(Moment.GateOpen);
    }

    [Fact]
    public void Nobody_gets_past_Master_Echo_along_the_upper_wall()
    {
        using var traveller = new Traveller(Moment.OnErrand with { Map = Moment.Cave, X = 31, Y = 7 });
        traveller.Walk((25, 8));
        traveller.HasReached(Moment.WithOil);
    }
}
