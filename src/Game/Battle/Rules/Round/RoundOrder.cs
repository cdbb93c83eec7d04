using Fernway.Script;
using static Fernway.Battle.NumberKind;

namespace Fernway.Battle;

/// <summary>
/// Prepares a round once the commands are in, and says who acts next. The order isn't sorted in advance: after each action the
/// fastest of those left comes, as fast as it is by then.
/// </summary>
public sealed class RoundOrder(BattleRules battle)
{
    const int SPEED_CHECK_MIN_DEF = -5_000_000;

    /// <summary>Fixes what must be known before the first action: guards, and skills that strike first or last.</summary>
    public void TurnCalcInitialize()
    {
        foreach (var enemy in battle.m_enemy_datas)
            enemy.m_action_data = sBattleActionData.Undecided;
        foreach (var fighter in battle.All)
        {
            fighter.TurnInitialize();
            fighter.m_actionEnd = !fighter.m_now_alive;
            if (fighter.m_now_alive && fighter.m_action_data.m_action_kind == ActionKind.Auto)
                Enemy_AutoActionSetting(fighter);
            fighter.m_actionKind = fighter.m_action_data.m_action_kind;
        }
    }

    /// <summary>
    /// Takes over a decision that changes the order. Any other is forgotten: the fighter decides again when it acts, on the
    /// battle as it stands then.
    /// </summary>
    void Enemy_AutoActionSetting(BaseData fighter)
    {
        var decision = battle.Auto.Auto_CalcAction(fighter, acting: false);
        if (decision.Kind == ActionKind.Skill
            && battle.Data.m_skill_i[decision.Skill, LoadDataManager.SKILL_I_TIMING] == LoadDataManager.SKILL_I_TIMING_DEFAULT)
            return;
        battle.Auto.Take(fighter, decision);
    }

    /// <summary>Starts the next action, or ends the round or the battle.</summary>
    public void TurnCalcOrder()
    {
        battle.Stage.Order_AlignOrder();
        var next = Fastest();
        if (battle.TurnCalc_DeadCheck(turnChangeCancel: false))
            return;
        if (next == null)
        {
            EndRound();
            return;
        }
        if (battle.Auto.m_auto_mode != AutoMode.AUTO_OFF)
            battle.Stage.Cmd_SetAllEnemyBtnActive();
        if (next is EnemyData && next.m_action_re_proc)
        {
            next.m_action_data = sBattleActionData.Undecided;
            Enemy_AutoActionSetting(next);
            next.m_actionKind = next.m_action_data.m_action_kind;
        }
        battle.Actor = next;
        battle.Stage.RequestTurnChange(BattleState.TURN_CALC_PROC_PREV);
        next.m_actionEnd = next.CheckActionReCount();
    }

    BaseData? Fastest()
    {
        BaseData? fastest = null;
        var best = SPEED_CHECK_MIN_DEF;
        foreach (var fighter in battle.All)
        {
            if (fighter.m_actionEnd)
                continue;
            if (!fighter.m_now_alive)
                fighter.m_actionEnd = true;
            else if (fighter.CheckActionOrder() is var key && key > best)
                (fastest, best) = (fighter, key);
        }
        return fastest;
    }

    /// <summary>The party regains SP; then the next round begins.</summary>
    void EndRound()
    {
        var left = battle.CountLiving(party: true);
        foreach (var member in battle.m_player_datas)
        {
            if (!member.m_now_alive)
                continue;
            var before = member.m_sp;
            var gained = member.Calc_SpRecoveryTurnEnd();
            battle.Stage.PlayerUISpGauge(member, before, withNext: --left > 0);
            battle.Stage.TurnView_Add_Number(member, gained, NUMBER_VIEW_KIND_SP_RECOVERY);
        }
        battle.Stage.TurnCalc_ViewProc();
        battle.Stage.RequestTurnChange(BattleState.TURN_COMMAND_INIT_PREV);
    }
}
