/*
 * Sorts the ways of working out a skill's effect into damage, HP recovery, SP recovery and revival
 * through extension checks that look only at the enum value.
 */
namespace Fernway.Script;

/// <summary>How a skill's main effect is worked out.</summary>
public enum eSkillCalcType
{
    Damage, Dmg_Blood_30, Dmg_Blood_50, Dmg_Blood_100, DamageRate, HpRecovery, SpRecovery, Dmg_HpBreak_25, None,
    DamageMindEye, SpRecoveryAlive, SpRecoveryBuff, Revival, Death, Damage_FixHP, Damage_FixSP, Sp_Recovery_KillCount,
}

public static class eSkillCalcTypeExtension
{
    /// <summary>
    /// The range relies on declaration order: it takes in Damage to DamageRate, values 0 to 4, so a
    /// member inserted there counts as damage. Damage_FixHP and Damage_FixSP give false.
    /// </summary>
    public static bool CheckDamage(this eSkillCalcType e) =>
        e is <= eSkillCalcType.DamageRate or eSkillCalcType.Dmg_HpBreak_25 or eSkillCalcType.DamageMindEye;

    public static bool CheckHpRecovery(this eSkillCalcType e) => e is eSkillCalcType.HpRecovery;

    public static bool CheckSpRecovery(this eSkillCalcType e) =>
        e is eSkillCalcType.SpRecovery or eSkillCalcType.SpRecoveryAlive or eSkillCalcType.SpRecoveryBuff
            or eSkillCalcType.Sp_Recovery_KillCount;

    public static bool CheckRevival(this eSkillCalcType e) => e is eSkillCalcType.Revival;

    /// <summary>Revival is the one type that aims at the fallen.</summary>
    public static bool CheckSelectDeadCharacter(this eSkillCalcType e) => e is eSkillCalcType.Revival;
}
