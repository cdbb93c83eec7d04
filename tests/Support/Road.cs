namespace Fernway.Tests;

/// <summary>The shortest ways of the story, as the chips to walk to. The journey's tests and the balance tool both take them.</summary>
public static class Road
{
    public static readonly (int X, int Y)[]
        ThroughTheMeadow = [(22, 14), (38, 14), (50, 23), (60, 5), (73, 14)],
        ToMasterEcho = [(30, 10), (30, 0), (12, 28), (7, 20), (24, 12)],
        OutOfTheCave = [(7, 20), (12, 28), (24, 35)],
        ThroughTheEastGate = [(39, 15)],
        OverTheSea = [(41, 85), (40, 85)],
        ToTheTower = [(18, 84), (18, 81)], // The door itself, where a player clicks.
        OffTowerFoot = [(12, 17)],
        OverTheCrag = [(54, 21)],
        IntoTheCrag = [(54, 18)],
        UpTheCrag = [(36, 51), (8, 40), (36, 29), (22, 21)],
        ToKingYawn = [(22, 15)];

    /// <summary>The map, Transport, the third of the four: yes.</summary>
    public static readonly Keys[] CallTheDragon = [Keys.Q, Keys.Down, Keys.Enter, Keys.Down, Keys.Down, Keys.Enter, Keys.Right, Keys.Enter];
}
