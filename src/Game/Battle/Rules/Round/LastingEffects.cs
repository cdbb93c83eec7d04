/*
 * Runs the state between an action and the passives that answer it. CalcBuff_RequestStart resets
 * the progress and requests the state; CalcBuff_Proc then does one thing per pass and requests the
 * same state again until nothing is left. _opening and _position carry the progress from pass to
 * pass, so a start without the reset would resume where the last actor ended.
 * CalcSKill_EffAfterBuffProc is a second way in, for effects that can't wait, and leaves that
 * progress alone. Both ways end in Act, which applies an effect and shows it.
 */
using Fernway.Script;
using static Fernway.Battle.ActionViewKind;
using static Fernway.Battle.NumberKind;

namespace Fernway.Battle;

/// <summary>
/// What follows on every action: the automatic revivals, then the actor's lasting effects. One strikes per pass,
/// so that each is seen by itself; at the end the actor's buffs count down.
/// </summary>
public sealed class LastingEffects(BattleRules battle)
{
    /// <summary>
    /// The order in which effects strike. AutoRevival is missing because ReviveOne handles it, for
    /// all fighters and not just the actor.
    /// </summary>
    static readonly eBuff[] Sequence = [eBuff.Poison, eBuff.Reflect, eBuff.Rage, eBuff.AutoCure, eBuff.Blood, eBuff.Death];

    bool _opening;
    int _position;

    public void CalcBuff_RequestStart()
    {
        _opening = true;
        _position = 0;
        battle.Stage.RequestTurnChange(BattleState.TURN_CALC_PROC_BUFF);
    }

    public void CalcBuff_Proc()
    {
        var next = BattleState.TURN_CALC_PROC_AFTER;
        // Revivals come before the check for a beaten side, so a side whose last fighter is about
        // to rise isn't counted as lost.
        if (ReviveOne())
            next = BattleState.TURN_CALC_PROC_BUFF;
        else if (!battle.TurnCalc_DeadCheck(turnChangeCancel: true))
        {
            if (ActOne(battle.Actor))
                next = BattleState.TURN_CALC_PROC_BUFF;
            else
                battle.Actor.Buff_TurnUpdate();
        }
        battle.Stage.RequestTurnChange(next);
    }

    bool ReviveOne()
    {
        foreach (var fighter in battle.All)
            if (!fighter.m_now_alive && fighter.Buff_CheckActive(eBuff.AutoRevival))
            {
                Act(fighter, eBuff.AutoRevival);
                // Only after Act, which does nothing once the buff is gone. Left in place, it
                // would revive the fighter again at its next fall.
                fighter.Buff_Release(eBuff.AutoRevival);
                return true;
            }
        return false;
    }

    /// <summary>The next effect of the actor that has something to do; false at the end of the sequence.</summary>
    bool ActOne(BaseData actor)
    {
        // Once per action, before the first effect: a successful roll removes the weakening buffs
        // before they can strike. With a value of 30, rolls below 30 succeed.
        if (_opening)
        {
            _opening = false;
            if (actor.Status_GetItemEffValue(eItemEff.Dispel) is var dispel and > 0 && battle.Percent() < dispel)
                actor.Buff_Release(BuffSet.Weak);
        }
        // The position moves on even when an effect isn't due, so none is tried twice. After
        // poison at 0 the next pass starts with Reflect at 1.
        while (_position < Sequence.Length)
            if (Act(actor, Sequence[_position++]))
                return true;
        return false;
    }

    /// <summary>
    /// Blood and death that an effect brought down to their last turn don't wait for the next action: the stage calls this before every
    /// change of state until it answers false.
    /// </summary>
    public bool CalcSKill_EffAfterBuffProc()
    {
        var any = false;
        foreach (var fighter in battle.All)
        {
            // The |= calls ActEarly even when any is already true; a short-circuiting || would
            // skip the remaining effects.
            any |= ActEarly(fighter, eBuff.Blood, ref fighter.m_buff_use_blood);
            any |= ActEarly(fighter, eBuff.Death, ref fighter.m_buff_use_death);
        }
        return any;
    }

    bool ActEarly(BaseData fighter, eBuff buff, ref bool due)
    {
        if (!due || !fighter.m_now_alive)
            return false;
        // Cleared before acting, so the repeated calls come to an end.
        due = false;
        Act(fighter, buff);
        fighter.Buff_Release(buff);
        battle.Stage.Buff_TurnUpdate(fighter, buff);
        return true;
    }

    bool Act(BaseData fighter, eBuff buff)
    {
        if (!IsDue(fighter, buff))
            return false;
        var amount = buff switch
        {
            eBuff.Poison => fighter.GetPoisonDamage(),
            eBuff.Reflect => fighter.Buff_TakeReflectDamage(),
            eBuff.Rage => fighter.Buff_TakeRageDamage(),
            eBuff.Blood => fighter.m_buff_blood_value,
            eBuff.Death => fighter.Status_GetHPMax(),
            eBuff.AutoRevival => fighter.CalcRevival(fighter.m_buff_revivalRate),
            _ => fighter.GetAutoCureRecovery(),
        };
        battle.Stage.TurnView_Add_ActionView(fighter, ACTION_VIEW_KIND_BUFF, (int)buff);
        var entry = battle.Stage.TurnView_Add_Effect(fighter, buff.GetTurnEffectID());
        if (buff.CheckUseTurnDamage())
        {
            // Death deals the full maximum HP, and it is the one effect here that doesn't ask to
            // keep the fighter asleep.
            fighter.CalcDamage(amount, evaded: false, keepSleep: buff != eBuff.Death);
            battle.Stage.TurnView_Add_Number(fighter, amount, NUMBER_VIEW_KIND_DAMAGE, entry);
            battle.Stage.Enc_SP_Gold_EffRegister(fighter, amount);
            if (!fighter.m_now_alive)
                fighter.Events.Set(ePsv_FlagType.Dead);
        }
        else
        {
            // Only the automatic cure is credited here. A revival's amount comes from CalcRevival
            // above and is just shown.
            if (buff == eBuff.AutoCure)
            {
                fighter.Events.Set(ePsv_FlagType.Hp_Recovery);
                fighter.CalcRecovery(amount);
            }
            battle.Stage.TurnView_Add_Number(fighter, amount, NUMBER_VIEW_KIND_HP_RECOVERY, entry);
        }
        battle.Stage.TurnCalc_ViewProc();
        return true;
    }

    /// <summary>
    /// Blood and death wait for their last turn: set to 3, they do nothing at 3 and 2 and strike at
    /// 1. The automatic cure also works from equipment alone, but then only for the living.
    /// </summary>
    static bool IsDue(BaseData fighter, eBuff buff) => buff switch
    {
        eBuff.Blood or eBuff.Death => fighter.Buff_CheckActive(buff) && fighter.Buff_GetTurn(buff) == 1,
        eBuff.AutoCure => fighter.Buff_CheckActive(buff)
            || fighter.m_now_alive && fighter.Status_GetItemEffValue(eItemEff.Recovery_Auto) > 0,
        eBuff.Reflect => fighter.m_buff_reflectActive,
        eBuff.Rage => fighter.m_buff_rageActive,
        _ => fighter.Buff_CheckActive(buff),
    };
}
