namespace Fernway.Script;

/// <summary>What scripts take from the player.</summary>
[Flags]
public enum Holding
{
    None = 0,
    Controls = 1,

    /// <summary>The end of a staged scene does not give the controls back.</summary>
    KeptControls = 2,

    /// <summary>The field's buttons.</summary>
    Buttons = 4,

    /// <summary>A staged scene, from its first curtain to its last.</summary>
    Scene = 8,

    /// <summary>The screen is covered, or is to be.</summary>
    Picture = 16,

    /// <summary>The party is hidden.</summary>
    Party = 32,
}

/// <summary>
/// A script and all that it starts. What one of them takes, another one may give back; when the last one has ended, it is the player's.
/// </summary>
public sealed class ScriptLine
{
    /// <summary>Something about a battle that has not begun yet: its row, or what winning it changes in the story.</summary>
    public readonly record struct Plan(EventSlot By, (int Row, bool TowerBoss)? Battle = null, (int Flag, bool On)? Victory = null);

    public Holding Held { get; set; }

    /// <summary>Who has staged their scene.</summary>
    public EventSlot? Stager { get; set; }

    public List<Plan> Plans { get; } = [];

    /// <summary>How many of them run.</summary>
    internal int Running { get; set; }

    /// <summary>With the last of them all that they held is the player's.</summary>
    public bool Holds(Holding what) => Running > 0 && (Held & what) != 0;

    /// <summary>Is it this script's own scene that is played, or that of one that it comes from?</summary>
    public static bool IsInScene(EventSlot script) =>
        script.Line.Holds(Holding.Scene) && (script.Line.Stager is not { Active: true } stager || script.ComesFrom(stager));

    /// <summary>Whoever has staged the scene ends it, or after him any of the line.</summary>
    public bool MayEndScene(EventSlot script) => Stager is not { Active: true } stager || script == stager;

    /// <summary>What a script, or one that it comes from or has started, has planned for its battle. Others of the line fight theirs themselves.</summary>
    public Plan[] TakePlans(EventSlot fighter)
    {
        var own = Plans.FindAll(plan => !plan.By.Active || fighter.ComesFrom(plan.By) || plan.By.ComesFrom(fighter));
        Plans.RemoveAll(own.Contains);
        return [.. own];
    }
}
