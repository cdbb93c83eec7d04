using static Fernway.Script.LocaleTextNames;

namespace Fernway.Script;

/// <summary>What an effect of a skill does, to whom, how likely, how long, how much.</summary>
public readonly record struct SkillEffect(eSkillEff Kind, LoadDataManager.eSkillTarget Target, int Rate, int Turns, int Value);

// Skills grow with their user: from the first star on (star level 2) a party member's skill is stronger or changes.
// useLevel is on for the party and off for enemies, who know nothing of stars.
public sealed partial class LoadDataManager
{
    public string Skill_GetName(int id, bool useLevel = false, int chara = -1) =>
        NameWithStars(m_skill_s[id, SKILL_S_NAME], SkillStars(id, useLevel, chara));

    public string Skill_GetText(int id) => m_skill_s[id, SKILL_S_TEXT];
    public int Skill_GetLostSpValue(int id) => m_skill_i[id, SKILL_I_SP];
    public int Skill_GetViewPower(int id) => m_skill_i[id, SKILL_I_VIEW_POWER];
    public float Skill_GetDriveDelayTime(int id) => m_skill_i[id, SKILL_I_DERIVE_WAIT] / 100f;
    public bool Skill_CheckDeriveShowText(int id) => m_skill_b[id, SKILL_B_DERIVE_NAME_SHOW];

    public int Skill_GetPower(int id, bool useLevel, int chara) => Raised(id, SKILL_I_POWER, SKILL_I_ADD_POWER, useLevel, chara);
    public int Skill_GetHit(int id, bool useLevel, int chara) => Raised(id, SKILL_I_HIT, SKILL_I_ADD_HIT, useLevel, chara);
    public int Skill_GetCritical(int id, bool useLevel, int chara) => Raised(id, SKILL_I_CR, SKILL_I_ADD_CR, useLevel, chara);

    public eSkillRange Skill_GetRange(int id, bool useLevel, int chara) =>
        (eSkillRange)Changed(id, SKILL_I_RANGE, SKILL_I_CHANGE_RANGE, useLevel, chara);

    public bool Skill_GetAvoidDisable(int id, bool useLevel, int chara)
    {
        var changed = (eSkillAvoid)m_skill_i[id, SKILL_I_CHANGE_AVOID];
        return changed != eSkillAvoid.None && SkillStars(id, useLevel, chara) > 1
            ? changed == eSkillAvoid.Enable
            : m_skill_b[id, SKILL_B_AVOID_DISABLE];
    }

    /// <summary>The rule by which a hit ignores the target's defence.</summary>
    public eSkillTransfix Skill_GetTransfix(int id, bool useLevel, int chara) =>
        (eSkillTransfix)Changed(id, SKILL_I_TRANSFIX, SKILL_I_CHANGE_TRANSFIX, useLevel, chara);

    public SkillEffect Skill_GetEffData(int id, bool useLevel, int chara, int effect)
    {
        var stars = SkillStars(id, useLevel, chara);
        int Column(int column) => m_skill_eff[id, effect, column];
        return new SkillEffect(
            (eSkillEff)Changed(Column(SKILL_I_EFF_TYPE), Column(SKILL_I_EFF_CHANGE_TYPE), stars),
            (eSkillTarget)Changed(Column(SKILL_I_EFF_TARGET), Column(SKILL_I_EFF_CHANGE_TARGET), stars),
            Raised(Column(SKILL_I_FLAG_RATE), Column(SKILL_I_EFF_ADD_RATE), stars),
            Raised(Column(SKILL_I_EFF_TURN), Column(SKILL_I_EFF_ADD_TURN), stars),
            Column(SKILL_I_EFF_CHANGE_VALUE) is >= 0 and var value && stars > 1 ? value : Column(SKILL_I_EFF_VALUE));
    }

    /// <summary>How the main effect is worked out: each kind of skill knows only some ways.</summary>
    public eSkillCalcType Skill_GetCalcType(int id)
    {
        var calc = (eSkillCalcType)m_skill_i[id, SKILL_I_CALC];
        return (eSkillType)m_skill_i[id, SKILL_I_KIND] switch
        {
            eSkillType.Attack => calc is >= 0 and <= eSkillCalcType.DamageRate or eSkillCalcType.Dmg_HpBreak_25 or eSkillCalcType.Damage_FixHP
                or eSkillCalcType.Damage_FixSP ? calc : eSkillCalcType.Damage,
            eSkillType.Recovery or eSkillType.Buff =>
                calc is eSkillCalcType.HpRecovery or eSkillCalcType.SpRecovery ? calc : eSkillCalcType.None,
            eSkillType.Revival => eSkillCalcType.Revival,
            _ => eSkillCalcType.None,
        };
    }

    /// <summary>Whether the skill is aimed at the other side. An enemy turns what helps all humans or all creatures against the party.</summary>
    public bool Skill_CheckTargetEnemy(int id, bool useLevel, int chara) => Skill_GetRange(id, useLevel, chara) switch
    {
        eSkillRange.Enemy or eSkillRange.EnemyAdjacent or eSkillRange.EnemyAll or eSkillRange.EnemyRnd => true,
        eSkillRange.Player_HumanAll or eSkillRange.Player_MonsterAll => !useLevel,
        _ => false,
    };

    public bool Skill_CheckTargetSelfOnly(int id, bool useLevel, int chara) => Skill_GetRange(id, useLevel, chara) == eSkillRange.Self;

    public bool Skill_CheckTargetHumanOnly(int id, bool useLevel, int chara) =>
        Skill_GetRange(id, useLevel, chara) == eSkillRange.Player_HumanAll;

    public bool Skill_CheckTargetMonsterOnly(int id, bool useLevel, int chara) =>
        Skill_GetRange(id, useLevel, chara) == eSkillRange.Player_MonsterAll;

    public bool Skill_CheckTargetDeadOnly(int id) => (eSkillType)m_skill_i[id, SKILL_I_KIND] == eSkillType.Revival;

    public bool Skill_GetRangeAll(int id, bool useLevel, int chara) => Skill_GetRange(id, useLevel, chara)
        is eSkillRange.EnemyAll or eSkillRange.PlayerAll or eSkillRange.Player_HumanAll or eSkillRange.Player_MonsterAll;

    public bool Skill_GetRangeRnd(int id, bool useLevel, int chara) =>
        Skill_GetRange(id, useLevel, chara) is eSkillRange.EnemyRnd or eSkillRange.PlayerRnd;

    public bool Skill_GetRangeAdjacent(int id, bool useLevel, int chara) =>
        Skill_GetRange(id, useLevel, chara) is eSkillRange.EnemyAdjacent or eSkillRange.PlayerAdjacent;

    public string Skill_GetTypeName(int id) =>
        m_skill_i[id, SKILL_I_KIND] is >= 0 and <= (int)eSkillType.Other and var kind ? GetLocaleText(SKILL_TYPE_ATTACK_ID + kind) : "";

    public string Skill_GetTargetName(int id, bool useLevel, int chara) => Skill_GetRange(id, useLevel, chara) switch
    {
        eSkillRange.None => "",
        eSkillRange.Self => GetLocaleText(SKILL_TARGET_SELF_ID),
        _ => GetLocaleText(Skill_CheckTargetEnemy(id, useLevel, chara) ? SKILL_TARGET_ENEMY_ID : SKILL_TARGET_FRIEND_ID),
    };

    public string Skill_GetRangeName(int id, bool useLevel, int chara) => GetLocaleText(
        Skill_GetRangeAdjacent(id, useLevel, chara) ? SKILL_RANGE_ADJACENT_ID
        : Skill_GetRangeAll(id, useLevel, chara) ? SKILL_RANGE_ALL_ID
        : SKILL_RANGE_SINGLE_ID);

    int SkillStars(int id, bool useLevel, int chara) => useLevel && chara != -1 ? Chara_GetSkillStar(chara, id).Level : 1;

    int Raised(int id, int column, int added, bool useLevel, int chara) => m_skill_i[id, added] > 0
        ? Raised(m_skill_i[id, column], m_skill_i[id, added], SkillStars(id, useLevel, chara))
        : m_skill_i[id, column];

    int Changed(int id, int column, int changed, bool useLevel, int chara) => m_skill_i[id, changed] != -1
        ? Changed(m_skill_i[id, column], m_skill_i[id, changed], SkillStars(id, useLevel, chara))
        : m_skill_i[id, column];

    static int Raised(int value, int added, int stars) => added > 0 && stars > 1 ? value + added * stars : value;
    static int Changed(int value, int changed, int stars) => changed != -1 && stars > 1 ? changed : value;

    static string NameWithStars(string name, int stars) => stars < 2 ? name
        : GetLocaleText(UTIL_SKILL_FORMAT_ID).Replace("【名前】", name)
            .Replace("【レベル】", GetLocaleText(UTIL_LEVEL_ID).Replace("【レベル】", stars.ToString()));
}
