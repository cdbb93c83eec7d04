using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

/// <summary>Whom a skill is aimed at.</summary>
public static class Targets
{
    /// <summary>A slot of that side at random, among the living or the fallen; 0 when there is none.</summary>
    public static int TgtSel_GetRndTarget(this BattleRules battle, bool party, bool deadOnly)
    {
        var side = battle.Side(party);
        var living = battle.CountLiving(party);
        var pick = battle.Random.Range(0, deadOnly ? side.Length - living : living);
        foreach (var fighter in side)
            if (fighter.m_now_alive != deadOnly && pick-- == 0)
                return fighter.m_ctrl_index;
        return 0;
    }

    /// <summary>
    /// The use of a skill as the action of a round. A skill of random range draws its target here; otherwise it is
    /// <paramref name="target"/>.
    /// </summary>
    public static sBattleActionData SkillAction(this BattleRules battle, BaseData user, int skill, bool normalAttack, int target)
    {
        var action = battle.SkillAction(user, skill);
        action.m_action_attack_normal = normalAttack;
        action.m_action_targetIndex = battle.Data.Skill_GetRangeRnd(skill, user)
            ? battle.TgtSel_GetRndTarget(action.m_action_targetPlayer, action.m_dead_select)
            : target;
        return action;
    }

    /// <summary>
    /// A skill that follows on another, which had the range <paramref name="root"/> and ended on slot <paramref name="rootTarget"/>
    /// (-1: a whole side). It stays on the same target when both can be aimed at the same kind of fighter.
    /// </summary>
    public static sBattleActionData GetDeriveSkillTarget(
        this BattleRules battle, BaseData user, int skill, eSkillRange root, int rootTarget)
    {
        var action = battle.SkillAction(user, skill);
        var range = battle.Data.Skill_GetRange(skill, user);
        action.m_action_targetIndex = range switch
        {
            eSkillRange.Player or eSkillRange.PlayerAdjacent when AimsAtOwnSide(root) => rootTarget,
            eSkillRange.Enemy or eSkillRange.EnemyAdjacent when AimsAtEnemy(root) => rootTarget,
            eSkillRange.Self => user.m_ctrl_index,
            _ when AimsAtOwnSide(range) || AimsAtEnemy(range) =>
                battle.TgtSel_GetRndTarget(action.m_action_targetPlayer, action.m_dead_select),
            _ => -1,
        };
        return action;
    }

    static bool AimsAtOwnSide(eSkillRange range) =>
        range is eSkillRange.Self or eSkillRange.Player or eSkillRange.PlayerAdjacent or eSkillRange.PlayerRnd;

    static bool AimsAtEnemy(eSkillRange range) =>
        range is eSkillRange.Enemy or eSkillRange.EnemyAdjacent or eSkillRange.EnemyRnd;

    static sBattleActionData SkillAction(this BattleRules battle, BaseData user, int skill)
    {
        var data = battle.Data;
        var calc = data.Skill_GetCalcType(skill);
        return new()
        {
            m_action_kind = ActionKind.Skill,
            m_action_id = skill,
            m_action_targetPlayer = user.m_self_player != data.Skill_CheckTargetEnemy(skill, user),
            m_action_targetAll = data.Skill_GetRangeAll(skill, user),
            m_action_value = data.Skill_GetPower(skill, user),
            m_action_calcType = calc,
            m_dead_select = calc.CheckSelectDeadCharacter(),
        };
    }
}
