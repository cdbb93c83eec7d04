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
    public Holding Held
    {
        get;
        set
        {
            field = value;
            HasHeld |= value;
        }
    }

    /// <summary>What it has taken at any time, and perhaps given back.</summary>
    public Holding HasHeld { get; private set; }

    /// <summary>Who has staged their scene.</summary>
    public EventSlot? Stager { get; set; }

    /// <summary>Who wants to keep the controls after his scene.</summary>
    public HashSet<EventSlot> Keepers { get; } = [];

    /// <summary>The battles that they have chosen, until they begin them.</summary>
    public List<(EventSlot By, (int Row, bool TowerBoss) Battle)> Battles { get; } = [];

    /// <summary>What winning them changes in the story.</summary>
    public List<(EventSlot By, (int Flag, bool On) Change)> Victories { get; } = [];

    /// <summary>How many of them run.</summary>
    internal int Running { get; set; }

    /// <summary>With the last of them all that they held is the player's.</summary>
    public bool Holds(Holding what) => Running > 0 && (Held & what) != 0;

    /// <summary>Is it this script's own scene that is played, or that of one that it comes from?</summary>
    public static bool IsInScene(EventSlot script) =>
        script.Line.Holds(Holding.Scene) && (script.Line.Stager is not { Active: true } stager || script.ComesFrom(stager));

    /// <summary>Whoever has staged the scene ends it, or after him any of the line.</summary>
    public bool MayEndScene(EventSlot script) => Stager is not { Active: true } stager || script == stager;

    /// <summary>
    /// What a script has planned for its battle. Who has planned nothing takes what those have planned that he comes from or has started, and
    /// those that have ended. Others of the line fight battles of their own.
    /// </summary>
    public static List<T> Take<T>(List<(EventSlot By, T What)> plans, EventSlot fighter)
    {
        var taken = plans.FindAll(plan => plan.By == fighter);
        if (taken.Count == 0)
            taken = plans.FindAll(plan => !plan.By.Active || fighter.ComesFrom(plan.By) || plan.By.ComesFrom(fighter));
        plans.RemoveAll(taken.Contains);
        return taken.ConvertAll(static plan => plan.What);
    }
}
