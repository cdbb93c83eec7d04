/*
 * Works out which fighters one skill of the actor's action reaches, and hands each in turn to
 * battle.Skills.CalcSkill_Proc. OnSide and OnTarget are the two ways in; both end in Apply, which
 * draws the effect and counts who was reached and who was missed. AllMissed reads those counts, so
 * it means something only after one of them has run. The counts live in the struct itself, so a
 * copy goes on counting for itself.
 */
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

/// <summary>One skill of an action on all the fighters that it reaches.</summary>
struct SkillStep(BattleRules battle, BaseData actor, int motion, float delay)
{
    readonly sBattleActionData _action = actor.m_action_data;
    readonly BaseData[] _side = battle.Side(actor.m_action_data.m_action_targetPlayer);
    readonly bool _once = battle.Data.m_skill_b[actor.m_action_data.m_action_id, SKILL_B_ONE_DRAW];
    readonly int _effect = battle.Data.m_skill_i[actor.m_action_data.m_action_id, SKILL_I_EFF_ID];
    /// <summary>
    /// Stays -1 until an effect is drawn; with _once the first fighter's entry is passed on for
    /// everybody after it.
    /// </summary>
    int _entry = -1;
    int _reached, _missed;

    /// <summary>Everybody evaded every strike.</summary>
    public readonly bool AllMissed => _reached > 0 && _missed == _reached;

    public void OnSide()
    {
        var range = battle.Data.Skill_GetRange(_action.m_action_id, actor);
        foreach (var fighter in _side)
            if (Fits(fighter) && range switch
                {
                    eSkillRange.Player_HumanAll => fighter.IsHuman,
                    eSkillRange.Player_MonsterAll => !fighter.IsHuman,
                    _ => true,
                })
                Apply(fighter, ownEffect: true);
    }

    /// <summary>On the chosen target, or on the first living fighter of its side; false when there is none.</summary>
    public bool OnTarget()
    {
        var slot = _action.m_action_targetIndex;
        // A fallen fighter is accepted only as the chosen slot of an action with m_dead_select;
        // the search takes the living, and gives null when nobody is left.
        var target = slot >= 0 && slot < _side.Length && Fits(_side[slot]) ? _side[slot] : Array.Find(_side, x => x.m_now_alive);
        if (target == null)
            return false;
        // The action is turned to the fighter found, so that whoever reads it later sees the slot
        // really struck.
        actor.m_action_data.m_action_targetIndex = target.m_ctrl_index;
        Apply(target, ownEffect: true);
        if (battle.Data.Skill_GetRangeAdjacent(_action.m_action_id, actor))
        {
            ApplyBeside(target, -1);
            ApplyBeside(target, +1);
        }
        return true;
    }

    readonly bool Fits(BaseData fighter) => _action.m_dead_select || fighter.m_now_alive;

    void ApplyBeside(BaseData target, int step)
    {
        if (battle.Neighbour(target, step) is { } neighbour && Fits(neighbour))
            Apply(neighbour, ownEffect: !_once);
    }

    void Apply(BaseData target, bool ownEffect)
    {
        // An effect that is drawn once belongs to everybody.
        if (_effect >= 0 && ownEffect && !(_once && _reached > 0))
            _entry = battle.Stage.TurnView_Add_Effect(target, _effect, _once, motion, delay);
        // Counted only after the drawing, which takes a _reached of 0 as the sign of the first
        // fighter.
        _reached++;
        if (battle.Skills.CalcSkill_Proc(actor, target, _entry))
            _missed++;
    }
}
