using Fernway.Script;

namespace Fernway.Battle;

/// <summary>How strong a skill is: percent, and the status that adds to it with its weight in percent.</summary>
public readonly record struct SkillPower(int Percent, int Status = BaseData.STA_POWER_NONE, int StatusPercent = 0);

/// <summary>One strike as the damage formula takes it.</summary>
public readonly record struct Strike
{
    public eSkillCalcType Calc { get; init; }
    public SkillPower Power { get; init; }
    public eElement Element { get; init; }
    /// <summary>It ignores defence.</summary>
    public bool Transfix { get; init; }
    /// <summary>It can't be evaded.</summary>
    public bool Sure { get; init; }
    public int CriticalBonus { get; init; }
    public bool NormalAttack { get; init; }
    /// <summary>It comes from a skill, not from a passive. Normal attacks are skills, too.</summary>
    public bool SkillAttack { get; init; }
    /// <summary>Passives take it as an attack.</summary>
    public bool Noticed { get; init; }

    public int Kind => (NormalAttack ? EventLatches.ATTACK_KIND_NORMAL : 0) | (SkillAttack ? EventLatches.ATTACK_KIND_SKILL : 0);
}

/// <summary>What a strike came to, and whether its element was strong or weak against the target.</summary>
public readonly record struct Hit(
    int Damage, bool Critical = false, bool ElementGood = false, bool ElementBad = false, bool Evaded = false);
