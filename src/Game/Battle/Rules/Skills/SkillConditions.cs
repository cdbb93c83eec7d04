using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

/// <summary>What has to hold before a skill can be used, pierces defence or leads to a follow-up.</summary>
public static class SkillConditions
{
    /// <summary>Why a skill can't be used.</summary>
    public const int SKILL_CANT_SP = -1, SKILL_CANT_SILENCE = -2, SKILL_CANT_FOUND = -3, SKILL_CANT_FLAG = -4;

    /// <summary>0 when the fighter can use the skill now, else the first reason against it.</summary>
    public static int Skill_CheckCanUse(this BattleRules battle, BaseData user, int skill, bool spCheckSkip = false)
    {
        var data = battle.Data;
        if (user.Buff_CheckActive(eBuff.Silence))
            return SKILL_CANT_SILENCE;
        var fallen = data.Skill_CheckTargetDeadOnly(skill);
        if (fallen && battle.CountLiving(user.m_self_player) == battle.Side(user.m_self_player).Length)
            return SKILL_CANT_FOUND;
        var range = data.Skill_GetRange(skill, user);
        if (range is eSkillRange.Player_HumanAll or eSkillRange.Player_MonsterAll
            && !AnyMember(battle, alive: !fallen, human: range == eSkillRange.Player_HumanAll))
            return SKILL_CANT_FOUND;
        if (user.m_self_player && !spCheckSkip && user.m_sp < data.Skill_GetLostSpValue(skill))
            return SKILL_CANT_SP;
        return Holds(battle, skill, SKILL_I_USE_FLAG, SKILL_I_USE_FLAG_VALUE, user, user) ? 0 : SKILL_CANT_FLAG;
    }

    static bool AnyMember(BattleRules battle, bool alive, bool human)
    {
        foreach (var member in battle.m_player_datas)
            if (member.m_now_alive == alive && member.IsHuman == human)
                return true;
        return false;
    }

    /// <summary>Whether a hit of the skill ignores the target's defence.</summary>
    public static bool Skill_CheckTransfix(this BattleRules battle, int skill, BaseData user, BaseData target)
    {
        var data = battle.Data;
        var subject = data.m_skill_i[skill, SKILL_I_TRANSFIX_TARGET] == SKILL_I_FLG_TARGET_SELF ? user : target;
        return data.Skill_GetTransfix(skill, user) switch
        {
            eSkillTransfix.Enable => Holds(battle, skill, SKILL_I_TRANSFIX_KIND, SKILL_I_TRANSFIX_KIND_VALUE, subject, user),
            eSkillTransfix.Eff_1 => battle.Skill_CheckEffFlag(skill, 0, subject, user),
            eSkillTransfix.Eff_2 => battle.Skill_CheckEffFlag(skill, 1, subject, user),
            _ => false,
        };
    }

    /// <summary>The skill that follows on this one, -1 none.</summary>
    public static int Skill_CheckDerive(this BattleRules battle, int skill, BaseData user) =>
        battle.Data.m_skill_i[skill, SKILL_I_DERIVE_ID] is >= 0 and var next
        && Holds(battle, skill, SKILL_I_DERIVE_FLG, SKILL_I_DERIVE_FLG_VALUE, user, user) ? next : -1;

    /// <summary>Whether the condition of one of the skill's effects holds for any fighter.</summary>
    public static bool Skill_CheckEffFlag(this BattleRules battle, int skill, int effect, BaseData subject, BaseData user)
    {
        var columns = battle.Data.m_skill_eff;
        return Holds(battle, columns[skill, effect, SKILL_I_EFF_FLAG], columns[skill, effect, SKILL_I_EFF_FLAG_VALUE], subject, user);
    }

    static bool Holds(BattleRules battle, int skill, int typeColumn, int valueColumn, BaseData subject, BaseData user)
    {
        var columns = battle.Data.m_skill_i;
        return Holds(battle, columns[skill, typeColumn], columns[skill, valueColumn], subject, user);
    }

    static bool Holds(BattleRules battle, int type, int value, BaseData subject, BaseData user) =>
        new Condition((ePsv_FlagType)type, value).CheckFlag(battle, subject, EventLatches.Observer(user, EventLatches.SkillColumn), user);
}
