namespace Fernway.Battle;

/// <summary>What is special about a battle, as the field hands it over.</summary>
public sealed class Encounter
{
    /// <summary>The row of the encounter table.</summary>
    public int Row { get; init; }

    /// <summary>The element of the place, 0 to 10 or -1 for none: places have more kinds than fighters. Passives may want one.</summary>
    public int StageElement { get; init; } = -1;

    /// <summary>The boss of a generated floor.</summary>
    public bool RogueBoss { get; init; }

    /// <summary>The enemy that keeps its wounds from one battle to the next.</summary>
    public bool KeeperSpecial { get; init; }

    /// <summary>The rare enemy that pays gold for the damage it takes, which adds up here.</summary>
    public bool GoldSpecial { get; init; }
    public int GoldDamage { get; set; }
}
