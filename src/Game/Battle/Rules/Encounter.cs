namespace Fernway.Battle;

/// <summary>What is special about a battle, as the field hands it over.</summary>
public sealed class Encounter
{
    /// <summary>The row of the encounter table.</summary>
    public int Row { get; init; }

    /// <summary>The element of the place; passives may want one.</summary>
    public eElement StageElement { get; init; } = eElement.None;

    /// <summary>The boss of a generated floor.</summary>
    public bool RogueBoss { get; init; }

    /// <summary>The enemy that keeps its wounds from one battle to the next.</summary>
    public bool KeeperSpecial { get; init; }

    /// <summary>The rare enemy that pays gold for the damage it takes, which adds up here.</summary>
    public bool GoldSpecial { get; init; }
    public int GoldDamage { get; set; }
}
