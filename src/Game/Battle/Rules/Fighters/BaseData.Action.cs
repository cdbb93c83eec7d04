using Fernway.Script;

namespace Fernway.Battle;

public enum ActionKind
{
    /// <summary>An attack or skill.</summary>
    Skill = 0,
    Guard = 2,
    /// <summary>Left to the fighter, who decides when it acts.</summary>
    Auto = 3,
    /// <summary>An ailment kept it from acting.</summary>
    Stopped = 99,
}

/// <summary>What a fighter has chosen to do in this round.</summary>
public struct sBattleActionData
{
    public ActionKind m_action_kind;
    /// <summary>The skill, -1 none.</summary>
    public int m_action_id;
    public bool m_action_attack_normal;
    /// <summary>The target's side: the party, not the enemies.</summary>
    public bool m_action_targetPlayer;
    public bool m_action_targetAll;
    /// <summary>The target's slot, -1 none.</summary>
    public int m_action_targetIndex;
    /// <summary>The skill's power.</summary>
    public int m_action_value;
    public eSkillCalcType m_action_calcType;
    /// <summary>It is meant for the fallen.</summary>
    public bool m_dead_select;

    public static sBattleActionData Guard => Without(ActionKind.Guard);
    public static sBattleActionData Undecided => Without(ActionKind.Auto);

    static sBattleActionData Without(ActionKind kind) => new()
    {
        m_action_kind = kind, m_action_id = -1, m_action_targetIndex = -1, m_action_value = -1, m_action_calcType = eSkillCalcType.None,
    };
}

// The action of the round, what scripts force on a fighter, and the key that says who comes first.
public abstract partial class BaseData
{
    /// <summary>Added to the speed in the order of turns: a guard comes before all, and some skills strike first or last.</summary>
    const int SPEED_ADD_GUARD = 1_000_000, SPEED_ADD_SKILL_FIRST = 500_000, SPEED_ADD_SKILL_LAST = -500_000;

    /// <summary>How a script forces the next action.</summary>
    public const int FIX_ATTACK = 0, FIX_GUARD = 1, FIX_SKILL = 2;

    /// <summary>The forced targets: of the action itself, and of the two effects of its skill.</summary>
    public const int TARGET_MAIN = 0, TARGET_LENGTH = 3;

    public sBattleActionData m_action_data;
    /// <summary>What it does in this round; unlike the record above it tells of a decision put off and of an action lost.</summary>
    public ActionKind m_actionKind;
    /// <summary>It has acted, or takes no part in this round.</summary>
    public bool m_actionEnd;

    public bool m_action_fix;
    public int m_action_fix_type, m_action_fix_id;

    readonly bool[] _fixedTargetParty = new bool[TARGET_LENGTH];
    // Bit n for slot n of that side; no bit: nothing forced.
    readonly int[] _fixedTargets = new int[TARGET_LENGTH];

    int m_action_re_count;

    /// <summary>This is not its first action of the round.</summary>
    public bool m_action_re_proc { get; private set; }

    public void SetActionFix(int type, int id)
    {
        m_action_fix = true;
        m_action_fix_type = type;
        m_action_fix_id = id;
    }

    /// <summary>The forced action has become the fighter's action: it is used up, with its target.</summary>
    public void ActionFixReset()
    {
        m_action_fix = false;
        ResetActionFixTarget(TARGET_MAIN);
    }

    public void SetActionFixTarget(int n, bool player, int slot)
    {
        _fixedTargetParty[n] = player;
        _fixedTargets[n] |= 1 << slot;
    }

    public bool CheckActionFixTarget(int n) => _fixedTargets[n] != 0;

    public bool CheckActionFixTarget(int n, BaseData target) =>
        _fixedTargetParty[n] == target.m_self_player && (_fixedTargets[n] & 1 << target.m_ctrl_index) != 0;

    public void ResetActionFixTarget(int n) => _fixedTargets[n] = 0;

    /// <summary>Grants that many extra actions in this round.</summary>
    public void SetActionReCount(int count) => m_action_re_count = count;

    /// <summary>False while the fighter has an extra action left, which this uses up.</summary>
    public bool CheckActionReCount()
    {
        m_action_re_proc = m_action_re_count > 0;
        if (m_action_re_proc)
            m_action_re_count--;
        return !m_action_re_proc;
    }

    /// <summary>The larger key acts first: guards, then skills that strike first, then by speed, then skills that strike last.</summary>
    public int CheckActionOrder()
    {
        float key = Status_GetSpeedValue();
        if (m_action_data.m_action_kind == ActionKind.Guard)
            key += SPEED_ADD_GUARD;
        else if (m_action_data.m_action_kind == ActionKind.Skill)
            key += _battle.Data.m_skill_i[m_action_data.m_action_id, LoadDataManager.SKILL_I_TIMING] switch
            {
                LoadDataManager.SKILL_I_TIMING_FIRST => SPEED_ADD_SKILL_FIRST,
                LoadDataManager.SKILL_I_TIMING_LAST => SPEED_ADD_SKILL_LAST,
                _ => 0,
            };
        return (int)key;
    }
}
