using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;

namespace Fernway.Battle;

/// <summary>Everything that decides what a victory is worth, besides the tables and luck.</summary>
public sealed record RewardTerms
{
    /// <summary>The row of the encounter table.</summary>
    public int Encounter { get; init; }
    /// <summary>The ids of the enemies felled, in that order.</summary>
    public IReadOnlyList<int> Enemies { get; init; } = [];

    /// <summary>In the tower, where levels make the experience: the level of each enemy, by its slot.</summary>
    public IReadOnlyList<int>? RogueLevels { get; init; }
    public bool RogueBoss { get; init; }

    /// <summary>The damage that the gold special has taken, and the hero's level, which says what it pays.</summary>
    public int GoldDamage { get; init; }
    public int HeroLevel { get; init; }

    /// <summary>The story gives nothing for this battle.</summary>
    public bool Nothing { get; init; }

    // In percent, from equipment and owned materials.
    public int DropBonus { get; init; }
    public int GoldBonus { get; init; }
    public int ExpBonus { get; init; }
    public bool DoubleGold { get; init; }
    public bool TripleExp { get; init; }

    /// <summary>How many of a material (by its item id) are held.</summary>
    public Func<int, int> Held { get; init; } = static _ => 0;
    public Func<Goods, bool> HasRoom { get; init; } = static _ => true;

    /// <summary>The terms of a battle that was just won.</summary>
    public static RewardTerms Of(BattleRules battle)
    {
        var (save, encounter) = (battle.Save, battle.Encounter);
        var element = encounter.StageElement;
        int Bonus(eItemEff e) => save.ItemEff_GetValue(e, -1, element) + battle.m_player_datas.Sum(x => x.Status_GetItemEffValue(e));
        return new()
        {
            Encounter = encounter.Row,
            Enemies = battle.m_dead_enemy_ids,
            RogueLevels = save.Rogue_CheckEnable() ? [.. battle.m_enemy_datas.Select(x => x.m_level)] : null,
            RogueBoss = encounter.RogueBoss,
            GoldDamage = encounter.GoldDamage,
            HeroLevel = save.Chara_GetLevel(0),
            Nothing = battle.Scripts.CheckFlag(ConstantName.FLAG_EDIT_CANCEL),
            DropBonus = save.ItemEff_GetValue(eItemEff.Drop, -1, element),
            GoldBonus = Bonus(eItemEff.Gold),
            ExpBonus = Bonus(eItemEff.Exp),
            DoubleGold = save.Sys_CheckCanUseBonus(SaveDataManager.SYS_BONUS_GOLD),
            TripleExp = save.Sys_CheckCanUseBonus(SaveDataManager.SYS_BONUS_EXP),
            Held = static item => Goods.Item(item).Held,
            HasRoom = static goods => goods.HasRoom,
        };
    }
}
