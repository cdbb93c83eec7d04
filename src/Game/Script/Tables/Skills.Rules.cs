/*
 * Answers what a skill does in the hands of a given user, from the tables that Skill_Load fills.
 * Most answers start from a base column and pass through Stars, which gives enemies level 1 and
 * asks the character tables for party members. Raise then adds to numbers, and Change replaces
 * kinds, ranges and targets. The questions about aim build on Skill_GetRange, so a range changed
 * by stars reaches them and the menu names too. Queries without a user read columns that stars
 * leave alone.
 */
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Script;

/// <summary>Who uses a skill or passive: an enemy, or a character of the party (-1: no one in particular).</summary>
public readonly record struct SkillUser(bool IsMember, int Id);

/// <summary>What an effect of a skill does, to whom, how likely, how long, how much.</summary>
public readonly record struct SkillEffect(eSkillEff Kind, LoadDataManager.eSkillTarget Target, int Rate, int Turns, int Value);

// Skills grow with their user: from the first star on (star level 2) a party member's skill is stronger or changes.
// Enemies know nothing of stars.
public sealed partial class LoadDataManager
{
    /// <summary>
    /// The default user is no party member, so leaving it out gives the plain name.
    /// </summary>
    public string Skill_GetName(int id, SkillUser user = default) => NameWithStars(m_skill_s[id, SKILL_S_NAME], SkillStars(id, user).Level);

    public eSkillType Skill_GetType(int id) => (eSkillType)m_skill_i[id, SKILL_I_KIND];
    public string Skill_GetText(int id) => m_skill_s[id, SKILL_S_TEXT];
    public int Skill_GetLostSpValue(int id) => m_skill_i[id, SKILL_I_SP];
    public int Skill_GetViewPower(int id) => m_skill_i[id, SKILL_I_VIEW_POWER];
    /// <summary>
    /// The table holds hundredths; dividing by a float keeps the fraction, so 150 becomes 1.5.
    /// </summary>
    public float Skill_GetDriveDelayTime(int id) => m_skill_i[id, SKILL_I_DERIVE_WAIT] / 100f;
    public bool Skill_CheckDeriveShowText(int id) => m_skill_b[id, SKILL_B_DERIVE_NAME_SHOW];

    /// <summary>
    /// With power 100 and an added 10, a member at star level 3 gets 130, an enemy 100.
    /// </summary>
    public int Skill_GetPower(int id, SkillUser user) => Raised(id, SKILL_I_POWER, SKILL_I_ADD_POWER, user);
    public int Skill_GetHit(int id, SkillUser user) => Raised(id, SKILL_I_HIT, SKILL_I_ADD_HIT, user);
    public int Skill_GetCritical(int id, SkillUser user) => Raised(id, SKILL_I_CR, SKILL_I_ADD_CR, user);

    /// <summary>
    /// The number is cast as it stands, so the order of eSkillRange is part of the data. Stars
    /// can't turn a range into None, since -1 in the star column means no change.
    /// </summary>
    public eSkillRange Skill_GetRange(int id, SkillUser user) => (eSkillRange)Changed(id, SKILL_I_RANGE, SKILL_I_CHANGE_RANGE, user);

    public bool Skill_GetAvoidDisable(int id, SkillUser user)
    {
        // Can't go through Changed, because the base value is a bool and the star value an enum.
        // From star level 2 on, Enable gives true and Disable false, whatever the base flag says;
        // None falls back to the flag.
        var changed = (eSkillAvoid)m_skill_i[id, SKILL_I_CHANGE_AVOID];
        return changed != eSkillAvoid.None && SkillStars(id, user).Level > 1
            ? changed == eSkillAvoid.Enable
            : m_skill_b[id, SKILL_B_AVOID_DISABLE];
    }

    /// <summary>The rule by which a hit ignores the target's defence.</summary>
    public eSkillTransfix Skill_GetTransfix(int id, SkillUser user) =>
        (eSkillTransfix)Changed(id, SKILL_I_TRANSFIX, SKILL_I_CHANGE_TRANSFIX, user);

    /// <summary>
    /// The effect is 0 or 1; another index throws. Rate and turns grow with the level, while kind,
    /// target and value are replaced outright and stay the same for all levels above 1.
    /// </summary>
    public SkillEffect Skill_GetEffData(int id, SkillUser user, int effect)
    {
        var stars = SkillStars(id, user);
        int Column(int column) => m_skill_eff[id, effect, column];
        return new SkillEffect(
            (eSkillEff)stars.Change(Column(SKILL_I_EFF_TYPE), Column(SKILL_I_EFF_CHANGE_TYPE)),
            (eSkillTarget)stars.Change(Column(SKILL_I_EFF_TARGET), Column(SKILL_I_EFF_CHANGE_TARGET)),
            stars.Raise(Column(SKILL_I_FLAG_RATE), Column(SKILL_I_EFF_ADD_RATE)),
            stars.Raise(Column(SKILL_I_EFF_TURN), Column(SKILL_I_EFF_ADD_TURN)),
            stars.Change(Column(SKILL_I_EFF_VALUE), Column(SKILL_I_EFF_CHANGE_VALUE)));
    }

    /// <summary>How the main effect is worked out: each kind of skill knows only some ways.</summary>
    public eSkillCalcType Skill_GetCalcType(int id)
    {
        var calc = (eSkillCalcType)m_skill_i[id, SKILL_I_CALC];
        // A calculation that doesn't suit the type is swapped for a default instead of failing: an
        // attack falls back to Damage, recovery and buffs to None. Revival doesn't look at the
        // column at all.
        return Skill_GetType(id) switch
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
    public bool Skill_CheckTargetEnemy(int id, SkillUser user) => Skill_GetRange(id, user) switch
    {
        eSkillRange.Enemy or eSkillRange.EnemyAdjacent or eSkillRange.EnemyAll or eSkillRange.EnemyRnd => true,
        eSkillRange.Player_HumanAll or eSkillRange.Player_MonsterAll => !user.IsMember,
        _ => false,
    };

    public bool Skill_CheckTargetSelfOnly(int id, SkillUser user) => Skill_GetRange(id, user) == eSkillRange.Self;

    public bool Skill_CheckTargetHumanOnly(int id, SkillUser user) => Skill_GetRange(id, user) == eSkillRange.Player_HumanAll;

    public bool Skill_CheckTargetMonsterOnly(int id, SkillUser user) => Skill_GetRange(id, user) == eSkillRange.Player_MonsterAll;

    /// <summary>
    /// Goes by the type and not by the range, so it needs no user and stars can't alter it.
    /// </summary>
    public bool Skill_CheckTargetDeadOnly(int id) => Skill_GetType(id) == eSkillType.Revival;

    public bool Skill_GetRangeAll(int id, SkillUser user) => Skill_GetRange(id, user)
        is eSkillRange.EnemyAll or eSkillRange.PlayerAll or eSkillRange.Player_HumanAll or eSkillRange.Player_MonsterAll;

    public bool Skill_GetRangeRnd(int id, SkillUser user) => Skill_GetRange(id, user) is eSkillRange.EnemyRnd or eSkillRange.PlayerRnd;

    public bool Skill_GetRangeAdjacent(int id, SkillUser user) =>
        Skill_GetRange(id, user) is eSkillRange.EnemyAdjacent or eSkillRange.PlayerAdjacent;

    /// <summary>
    /// Adds the type to the first locale id, so those texts must follow the order of eSkillType. A
    /// type outside the range gives an empty name.
    /// </summary>
    public string Skill_GetTypeName(int id) =>
        Skill_GetType(id) is >= 0 and <= eSkillType.Other and var type ? GetLocaleText(SKILL_TYPE_ATTACK_ID + (int)type) : "";

    /// <summary>
    /// None has to be caught first: Skill_CheckTargetEnemy is false for it, which would name it a
    /// friend.
    /// </summary>
    public string Skill_GetTargetName(int id, SkillUser user) => Skill_GetRange(id, user) switch
    {
        eSkillRange.None => "",
        eSkillRange.Self => GetLocaleText(SKILL_TARGET_SELF_ID),
        _ => GetLocaleText(Skill_CheckTargetEnemy(id, user) ? SKILL_TARGET_ENEMY_ID : SKILL_TARGET_FRIEND_ID),
    };

    /// <summary>
    /// Random ranges match neither test and are named as single.
    /// </summary>
    public string Skill_GetRangeName(int id, SkillUser user) => GetLocaleText(
        Skill_GetRangeAdjacent(id, user) ? SKILL_RANGE_ADJACENT_ID
        : Skill_GetRangeAll(id, user) ? SKILL_RANGE_ALL_ID
        : SKILL_RANGE_SINGLE_ID);

    int Raised(int id, int column, int added, SkillUser user) => SkillStars(id, user).Raise(m_skill_i[id, column], m_skill_i[id, added]);
    /// <summary>
    /// The parameter star is the column with the replacement, not a star level.
    /// </summary>
    int Changed(int id, int column, int star, SkillUser user) => SkillStars(id, user).Change(m_skill_i[id, column], m_skill_i[id, star]);

    Stars SkillStars(int id, SkillUser user) => new(this, passive: false, id, user);

    /// <summary>How well its user knows a skill or passive. That takes long to find out, and few columns depend on it.</summary>
    readonly struct Stars(LoadDataManager tables, bool passive, int id, SkillUser user)
    {
        /// <summary>
        /// Worked out anew at each reading, so a Stars value doesn't freeze the level. Enemies
        /// leave before the lookup, as their ids aren't those of characters.
        /// </summary>
        public int Level => !user.IsMember ? 1
            : (passive ? tables.Chara_GetPsvStar(user.Id, id) : tables.Chara_GetSkillStar(user.Id, id)).Level;

        /// <summary>
        /// Multiplies by the level itself, not by the stars above the first: 50 with an added 5
        /// stays 50 at level 1, is 60 at level 2 and 65 at level 3. The test of added comes first
        /// and spares the lookup where nothing can grow.
        /// </summary>
        public int Raise(int value, int added) => added > 0 && Level is var level and > 1 ? value + added * level : value;
        /// <summary>
        /// 0 is a real replacement, since the enums count from 0; a negative number keeps the base
        /// value.
        /// </summary>
        public int Change(int value, int changed) => changed >= 0 && Level > 1 ? changed : value;
    }

    /// <summary>
    /// The level text has a placeholder spelled like the one in the outer format, so it gets its
    /// number before it is put in.
    /// </summary>
    static string NameWithStars(string name, int stars) => stars < 2 ? name
        : GetLocaleText(UTIL_SKILL_FORMAT_ID).Replace("【名前】", name)
            .Replace("【レベル】", GetLocaleText(UTIL_LEVEL_ID).Replace("【レベル】", stars.ToString()));
}
