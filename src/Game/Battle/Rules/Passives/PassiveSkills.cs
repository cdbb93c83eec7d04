using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

/// <summary>
/// When passives are looked at. Each examination waits in a queue that the battle works off in a state of its own; a passive that
/// shows something pauses it until that has been seen.
/// </summary>
public sealed class PassiveSkills(BattleRules battle)
{
    /// <summary>All passives of one fighter, or of everybody, at one moment.</summary>
    readonly record struct Examination(ePsv_Tim Timing, int Value, BaseData? Holder = null);

    readonly Queue<Examination> _queue = new(10);
    readonly PassiveFiring _firing = new(battle);

    // Where a paused examination goes on.
    int _fighter, _slot;
    bool _needView;

    /// <summary>The state after the last examination; a script that ends the battle puts its end here.</summary>
    public BattleState m_psv_next_turn { get; set; } = BattleState.None;

    /// <summary>The start of a round, before its commands.</summary>
    public void TurnCommandInitPrev(BattleState next, bool firstRound)
    {
        foreach (var fighter in battle.All)
            fighter.Psv_CommandInitialize();
        _queue.Enqueue(firstRound ? new(ePsv_Tim.BattleStart, 0) : new(ePsv_Tim.Turn_0, battle.m_turn_counter));
        _queue.Enqueue(new(ePsv_Tim.Always, 0));
        _queue.Enqueue(new(ePsv_Tim.Flag, 0));
        Psv_Proc_Start(next);
    }

    /// <summary>Before and after an action: the actor's own passives that wait for such an action, then those that always watch.</summary>
    public void TurnCalc_PsvProc(int phase, BaseData actor)
    {
        _queue.Enqueue(new(ePsv_Tim.Action, phase, actor));
        if (actor.m_actionKind == ActionKind.Guard)
            _queue.Enqueue(new(ePsv_Tim.Guard, phase, actor));
        else if (actor.m_actionKind == ActionKind.Skill)
        {
            if (actor.m_action_data.m_action_attack_normal)
                _queue.Enqueue(new(ePsv_Tim.NormalAttack, phase, actor));
            else if (battle.Data.Skill_GetType(actor.m_action_data.m_action_id) == eSkillType.Attack)
                _queue.Enqueue(new(ePsv_Tim.Attack, phase, actor));
        }
        _queue.Enqueue(new(ePsv_Tim.Always, 0));
        _queue.Enqueue(new(ePsv_Tim.Flag, 0));
    }

    public void Psv_Proc_Start(BattleState next)
    {
        _fighter = _slot = 0;
        m_psv_next_turn = next;
        battle.Stage.RequestTurnChange(_queue.Count > 0 ? BattleState.TURN_PSV_PROC : next);
    }

    /// <summary>Works off the queue until something must be seen first, or nothing is left.</summary>
    public void Psv_Proc_ListOrder()
    {
        while (_queue.TryPeek(out var examination))
        {
            if (!Psv_Check(examination))
                return;
            _fighter = _slot = 0;
            _queue.Dequeue();
        }
        var next = m_psv_next_turn;
        m_psv_next_turn = BattleState.None;
        battle.Stage.RequestTurnChange(next);
    }

    /// <summary>False when it paused and has to be called again.</summary>
    bool Psv_Check(Examination examination)
    {
        if (examination.Holder is { } holder)
            return Psv_Check(examination, holder);
        _needView = false;
        for (; _fighter < battle.All.Length; _fighter++)
            if (!Psv_Check(examination, battle.All[_fighter]))
                return false;
        if (_needView && examination.Timing == ePsv_Tim.BattleStart)
        {
            // What the start of the battle brings is shown together.
            battle.Stage.TurnCalc_ViewProc();
            battle.Stage.RequestTurnChange(BattleState.TURN_PSV_PROC, buffCancel: true);
        }
        return true;
    }

    bool Psv_Check(Examination examination, BaseData holder)
    {
        while (_slot < BaseData.PSV_MAX_LENGTH)
        {
            var psv = new HeldPsv(holder.m_psv_ids[_slot], holder, _slot);
            _slot++;
            if (psv.Id < 0 || !CanAct(holder, psv.Id) || !Psv_Tim_Check(examination, psv) || !_firing.Fire(psv))
                continue;
            _needView = true;
            if (examination.Timing == ePsv_Tim.BattleStart)
                continue;
            battle.Stage.TurnCalc_ViewProc();
            battle.Stage.RequestTurnChange(BattleState.TURN_PSV_PROC, buffCancel: true);
            return false;
        }
        _slot = 0;
        return true;
    }

    bool CanAct(BaseData holder, int psv)
    {
        var data = battle.Data;
        if (holder.Buff_CheckActive(eBuff.Seal) && data.Psv_CheckSealEnable(psv))
            return false;
        if (data.m_psv_i[psv, PSV_I_STAGE] is var stage and not -1 && stage != battle.Encounter.StageElement)
            return false;
        if (holder.m_self_player && holder.m_sp < data.m_psv_i[psv, PSV_I_NEED_SP])
            return false;
        return (holder.m_now_alive || data.Psv_CheckUseDead(psv))
            && (!holder.Buff_CheckActive(BuffSet.Stop) || data.Psv_CheckUseStopBuff(psv));
    }

    bool Psv_Tim_Check(Examination now, in HeldPsv psv)
    {
        var n = battle.Data.m_psv_i[psv.Id, PSV_I_VALUE];
        var round = now.Timing == ePsv_Tim.Turn_0;
        switch ((ePsv_Tim)battle.Data.m_psv_i[psv.Id, PSV_I_TIMING])
        {
            case ePsv_Tim.Always: return now.Timing == ePsv_Tim.Always;
            case ePsv_Tim.BattleStart: return now.Timing == ePsv_Tim.BattleStart;
            case ePsv_Tim.Action: return now.Timing == ePsv_Tim.Action && now.Value == n;
            case ePsv_Tim.NormalAttack: return now.Timing == ePsv_Tim.NormalAttack && now.Value == n;
            case ePsv_Tim.Attack: return now.Timing is ePsv_Tim.Attack or ePsv_Tim.NormalAttack && now.Value == n;
            case ePsv_Tim.Guard: return now.Timing == ePsv_Tim.Guard && now.Value == n;
            case ePsv_Tim.Turn_0: return round && now.Value == n;
            case ePsv_Tim.Turn_1:
                if (round && now.Value > n)
                    _firing.Psv_ProcSetDisable(psv);
                return round ? now.Value <= n : now.Timing == ePsv_Tim.BattleStart && n >= 0;
            case ePsv_Tim.Turn_2: return round && now.Value >= n;
            case ePsv_Tim.Turn_3: return round && (n == 0 ? now.Value == 0 : now.Value % n == 0);
            case ePsv_Tim.Flag: return now.Timing == ePsv_Tim.Flag && battle.Scripts.CheckFlag(n);
            default: return false;
        }
    }
}
