/*
 * Carries one fighter's action through its states. TurnCalc_Proc_Prev settles an open decision and
 * lets passives answer, TurnCalc_Proc_Main works the action out and hands over to the lasting
 * effects, and these lead on to the state for TurnCalc_Proc_After, from where the order picks the
 * next fighter. Within the main step Act chooses between being stopped, guarding and using a
 * skill, and UseSkills runs the skill with its chain of follow-ups. All steps share battle.Actor
 * and its m_action_data, which each follow-up overwrites.
 */
using Fernway.Frame;
using Fernway.Script;
using static Fernway.Battle.ActionViewKind;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

/// <summary>
/// One action from the decision to what follows on it: the fighter decides if it hasn't yet, passives answer, the action is worked
/// out, passives answer again.
/// </summary>
public sealed class ActionSteps(BattleRules battle)
{
    /// <summary>Before and after an action, as passives name it.</summary>
    public const int PSV_TIM_ACTION_PREV = 0, PSV_TIM_ACTION_NEXT = 1;

    /// <summary>More than any skill means. What follows on itself would otherwise never end.</summary>
    const int MostFollowUps = 20;

    // A party member steps forward before its label comes.
    const float PartyLabelDelay = 0.5f;

    public void TurnCalc_Proc_Prev()
    {
        var actor = battle.Actor;
        if (actor.m_actionKind == ActionKind.Auto)
        {
            battle.Auto.Take(actor, battle.Auto.Auto_CalcAction(actor, acting: true));
            // Act branches on this copy of the kind, so it must be renewed once the decision is
            // taken over; left at Auto, the fighter would do nothing.
            actor.m_actionKind = actor.m_action_data.m_action_kind;
        }
        battle.Passives.TurnCalc_PsvProc(PSV_TIM_ACTION_PREV, actor);
        battle.Passives.Psv_Proc_Start(BattleState.TURN_CALC_PROC_MAIN);
    }

    public void TurnCalc_Proc_After()
    {
        battle.Passives.TurnCalc_PsvProc(PSV_TIM_ACTION_NEXT, battle.Actor);
        battle.Passives.Psv_Proc_Start(BattleState.TURN_CALC_ORDER);
    }

    public void TurnCalc_Proc_Main()
    {
        var actor = battle.Actor;
        // The passives before the action may have felled the actor. It then doesn't act, but the
        // lasting effects still start, as they keep the round going.
        if (actor.m_now_alive && Act(actor))
            battle.Stage.TurnCalc_ViewProc();
        battle.Lasting.CalcBuff_RequestStart();
    }

    /// <summary>Works the action out; false when there is nothing to show.</summary>
    bool Act(BaseData actor)
    {
        // Asked first, so a stopping buff overrides both a guard and a chosen skill, and no SP is
        // taken.
        var stop = actor.Buff_GetActiveStop();
        if (stop != eBuff.None)
        {
            actor.m_actionKind = ActionKind.Stopped;
            battle.Stage.TurnView_Add_ActionView(actor, ACTION_VIEW_KIND_BUFF, (int)stop);
            battle.Stage.TurnView_Add_Effect(actor, stop.GetTurnEffectID());
        }
        else if (actor.m_actionKind == ActionKind.Guard)
        {
            actor.m_guard = true;
            actor.Events.Set(ePsv_FlagType.Guard);
            battle.Stage.TurnView_Add_ActionView(actor, ACTION_VIEW_KIND_GUARD);
            battle.Stage.TurnView_Add_CharaAction(actor, -1, -1);
        }
        else if (actor.m_actionKind == ActionKind.Skill && (actor is not PlayerData member || Pay(member)))
            return UseSkills(actor);
        // Also reached by a member that couldn't pay: the label with the reason still has to be
        // shown.
        return true;
    }

    /// <summary>Takes the SP of the member's skill; false when it can't be used any more, which a label explains.</summary>
    bool Pay(PlayerData member)
    {
        var skill = member.m_action_data.m_action_id;
        // The normal attack is neither checked nor charged, but it can still count for the skill
        // record below.
        if (skill != member.m_normal_id)
        {
            // Checked at the moment of acting, because SP or silence may have changed since the
            // command was given.
            var refusal = battle.Skill_CheckCanUse(member, skill);
            if (refusal < 0)
            {
                battle.Stage.TurnView_Add_ActionView(member, Reason(refusal));
                return false;
            }
            var before = member.m_sp;
            member.Status_UseSkillLostSp(skill);
            if (member.m_sp != before)
                battle.Stage.PlayerUISpGauge(member, before, withNext: true);
        }
        if (member.Skill_GetAchieveID(skill) is var quest and >= 0)
            battle.Save.Achieve_UpdateSkill(quest, 1);
        return true;
    }

    static ActionViewKind Reason(int refusal) => refusal switch
    {
        SkillConditions.SKILL_CANT_SP => ACTION_VIEW_KIND_SP_SHORT,
        SkillConditions.SKILL_CANT_SILENCE => ACTION_VIEW_KIND_SILENCE,
        SkillConditions.SKILL_CANT_FOUND => ACTION_VIEW_KIND_NOT_FOUND,
        _ => ACTION_VIEW_KIND_NOT_FLAG,
    };

    /// <summary>The skill, then whatever follows on it. False when it found no target.</summary>
    bool UseSkills(BaseData actor)
    {
        var skill = actor.m_action_data.m_action_id;
        // Range and target of the first skill are kept for the whole chain, so every follow-up is
        // aimed with them and not with those of its predecessor.
        var root = battle.Data.Skill_GetRange(skill, actor);
        var rootTarget = -1;
        var delay = 0f;
        // Only the first skill can set this, as a later one that finds no target assigns first,
        // which is false by then.
        var foundNobody = false;

        AddName(actor, skill, delay);
        // One motion entry serves the whole chain; follow-ups add effects to it, not motions of
        // their own.
        var motion = AddMotion(actor);
        for (var followUps = 0; ; followUps++)
        {
            var first = followUps == 0;
            battle.Skills.m_calc_temp.Clear();
            var step = new SkillStep(battle, actor, motion, delay);
            if (actor.m_action_data.m_action_targetAll)
                step.OnSide();
            else if (foundNobody)
                foundNobody = false; // The first follow-up doesn't look again.
            else if (!step.OnTarget())
                foundNobody = first;
            // Stays -1 when the first skill aims at a whole side.
            if (first && !actor.m_action_data.m_action_targetAll)
                rootTarget = actor.m_action_data.m_action_targetIndex;

            battle.Effects.CalcSkill_CheckEff(actor, motion, step.AllMissed);
            battle.Skills.CalcSkill_StackLost(actor);
            // Asked after the effects are worked out, so what the skill has just done can decide
            // whether another follows.
            var next = battle.Skill_CheckDerive(skill, actor);
            // The first skill and 20 follow-ups make 21 passes at most.
            if (next < 0 || followUps == MostFollowUps)
                return !foundNobody;

            actor.m_action_data = battle.GetDeriveSkillTarget(actor, next, root, rootTarget);
            // Delays add up along the chain: 0.5 and then 0.25 puts the second follow-up at 0.75.
            delay += battle.Data.Skill_GetDriveDelayTime(next);
            // The skill that is followed decides on the label, not the one that follows, so skill
            // may move on only after this.
            if (battle.Data.Skill_CheckDeriveShowText(skill))
                AddName(actor, next, delay);
            skill = next;
        }
    }

    void AddName(BaseData actor, int skill, float delay) => battle.Stage.TurnView_Add_ActionView(
        actor, ACTION_VIEW_KIND_SKILL, skill, actor.m_self_player ? PartyLabelDelay + delay : delay);

    /// <summary>
    /// Returns the stage's entry for an enemy's motion, to which effects can be tied, and -1 for
    /// the party. An enemy without a motion for the skill, marked by a negative number, uses the
    /// common attack motion.
    /// </summary>
    int AddMotion(BaseData actor)
    {
        var action = actor.m_action_data;
        if (actor.m_self_player)
        {
            battle.Stage.TurnView_Add_CharaAction(actor, -1, action.m_action_id);
            return -1;
        }
        var motion = action.m_action_attack_normal
            ? battle.Data.m_enemy_i[actor.m_self_id, ENEMY_I_NORMAL_MOTION]
            : battle.Data.Enemy_GetSkillMotion(actor.m_self_id, action.m_action_id);
        return battle.Stage.TurnView_Add_CharaAction(actor, motion < 0 ? ConstantName.ENEMY_MOTION_ATTACK : motion, -1);
    }
}
