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
    public Holding Held { get; set; }

    /// <summary>The battle that one of them has chosen, until they begin it.</summary>
    public (int Row, bool TowerBoss)? Battle { get; set; }

    /// <summary>What winning their next battle changes in the story.</summary>
    public List<(int Flag, bool On)> WinFlags { get; } = [];
}
