using Fernway.Frame;
using Fernway.Script;
using static Fernway.Battle.ActionViewKind;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

/// <summary>What happens when a passive's moment has come: its condition, then its one or two effects.</summary>
sealed class PassiveFiring(BattleRules battle)
{
    readonly PassiveCondition _condition = new(battle);
    bool _viewRequest, _announced;

    /// <summary>True when the passive did something that has to be seen.</summary>
    public bool Fire(in HeldPsv psv)
    {
        _viewRequest = _announced = false;
        for (var n = 0; n < PSB_DATA_LENGTH; n++)
        {
            var effect = Read(psv, n);
            if (!_condition.Psv_Flag_Check(psv, effect.Target))
            {
                // The second judgement may differ from the first; it ends nothing unless the second effect is a persistent one.
                if (n == 0 || effect.Kind.GetEffType() == SkillEffFamily.Persistent)
                    Psv_ProcSetDisable(psv);
                break;
            }
            if (Psv_Proc(psv, n, effect))
                continue;
            Psv_ProcSetDisable(psv, n);
            if (n == 0 && effect.SecondTarget == ePsv_FlagTarget.FlagTarget)
            {
                Psv_ProcSetDisable(psv, 1);
                break;
            }
        }
        _condition.ForgetEvents(psv);
        return _viewRequest;
    }

    PassiveEffect Read(in HeldPsv psv, int n) => battle.Data.Psv_GetEff(psv.Id, psv.Holder, n);

    /// <summary>Ends the passive's persistent effects, those that are meant to end with their condition.</summary>
    public void Psv_ProcSetDisable(in HeldPsv psv)
    {
        for (var n = 0; n < PSB_DATA_LENGTH; n++)
            Psv_ProcSetDisable(psv, n);
    }

    void Psv_ProcSetDisable(in HeldPsv psv, int n)
    {
        if (battle.Data.m_psv_eff_b[psv.Id, n, PSV_EFF_B_REMOVE]
            && battle.InForce.Psv_Active_Check(psv.Holder, psv.Slot, n) is var place and >= 0)
            battle.InForce.Psv_Active_Remove(place);
    }

    /// <summary>Fires one effect; false when its chance or its uses stop it.</summary>
    bool Psv_Proc(in HeldPsv psv, int n, in PassiveEffect effect)
    {
        var onSubjects = effect.SecondTarget == ePsv_FlagTarget.FlagTarget;
        if (n == 1 && onSubjects)
            return true; // It went together with the first.
        if (!battle.Chance(effect.Rate))
            return false;
        var limit = battle.Data.m_psv_eff_i[psv.Id, n, PSV_I_EFF_COUNT];
        if (limit > 0 && psv.Holder.m_psv_counts[psv.Slot, n] >= limit)
            return false;
        psv.Holder.m_psv_counts[psv.Slot, n]++;
        Psv_ProcSetEffect(psv, n, effect);
        if (n == 0 && onSubjects)
            Psv_ProcSetEffect(psv, 1, Read(psv, 1));
        return true;
    }

    void Psv_ProcSetEffect(in HeldPsv psv, int n, in PassiveEffect effect)
    {
        var (holder, data) = (psv.Holder, battle.Data);
        var seen = data.m_psv_b[psv.Id, PSV_B_VIEW_ONCE] && holder.m_psv_now_turn_use[psv.Slot, n];
        if (effect.Kind is eSkillEff.B_Event or eSkillEff.B_Event_NonView)
        {
            RunScript(psv, n, silent: seen || effect.Kind == eSkillEff.B_Event_NonView);
            return;
        }
        if (!FindReceivers(effect.Target, holder))
            return;

        Announce(psv, silent: seen);
        if (holder.m_self_player && holder.Psv_GetAchieveID(psv.Id) is var quest and >= 0)
            battle.Save.Achieve_UpdateSkill(quest, 1);

        var family = effect.Kind.GetEffType();
        if (family == SkillEffFamily.Persistent)
            PutInForce(psv, n, effect);
        else if (family != SkillEffFamily.None)
        {
            battle.Effects.CalcSkill_EffProc(holder, _condition.Subjects.Found, new()
            {
                Skill = -1, Eff = effect.Kind, Turn = effect.Turns, ActionEntry = -1,
                Power = new(effect.Value,
                    data.m_psv_eff_i[psv.Id, n, PSV_I_EFF_POWER_STA], data.m_psv_eff_i[psv.Id, n, PSV_I_EFF_POWER_STA_VALUE]),
                EffId = seen ? -1 : data.m_psv_eff_i[psv.Id, n, PSV_I_EFF_ID],
                EffOnce = !seen && data.m_psv_eff_b[psv.Id, n, PSV_EFF_B_EFF_ONCE],
                Delay = data.m_psv_eff_i[psv.Id, n, PSV_I_DELAY] / 100f,
            });
            _viewRequest = true;
        }
        holder.m_psv_now_turn_use[psv.Slot, n] = true;
    }

    /// <summary>A script that cannot start is skipped without a banner. What it changes has to be seen, banner or not.</summary>
    void RunScript(HeldPsv psv, int n, bool silent) => _viewRequest |=
        battle.Scripts.PlayToEnd(ConstantName.BTL_EV_NAME, battle.Data.m_psv_s[psv.Id, PSV_S_EV_0 + n], () => Announce(psv, silent));

    /// <summary>Names the passive over its holder, once for both of its effects.</summary>
    void Announce(in HeldPsv psv, bool silent)
    {
        if (!silent && !_announced)
        {
            _viewRequest = true;
            battle.Stage.TurnView_Add_ActionView(psv.Holder, ACTION_VIEW_KIND_PSV, psv.Id);
            battle.Stage.TurnView_Add_Effect(psv.Holder, ConstantName.EFF_PSV_ACTIVE_ID);
        }
        _announced = true;
    }

    /// <summary>The subjects of the condition, those beside them, or the fighters that the effect names.</summary>
    bool FindReceivers(ePsv_FlagTarget target, BaseData holder) => target switch
    {
        ePsv_FlagTarget.FlagTarget => _condition.Subjects.Found.Count > 0,
        ePsv_FlagTarget.TargetAdjacent => _condition.Subjects.TakeNeighbours(),
        _ => _condition.Subjects.Psv_Flag_GetTargetData(target, holder, effect: true),
    };

    void PutInForce(in HeldPsv psv, int n, in PassiveEffect effect)
    {
        var place = battle.InForce.Psv_Active_Check(psv.Holder, psv.Slot, n);
        if (place >= 0)
        {
            if (battle.Data.m_psv_eff_b[psv.Id, n, PSV_EFF_B_DUPLICATE])
                battle.InForce.Psv_Active_Duplicate(place, effect.Value);
            return;
        }
        var named = effect.Target == ePsv_FlagTarget.FlagTarget ? _condition.SubjectsOf(psv) : effect.Target;
        var (party, all) = PassiveSubjects.SideOf(named, psv.Holder);
        battle.InForce.Psv_Active_Add(new()
        {
            Holder = psv.Holder, Slot = psv.Slot, Effect = n, m_eff = effect.Kind, m_value = effect.Value,
            m_target_player = party, m_target_p = all ? -1 : _condition.Subjects.Found[0].m_ctrl_index,
        });
    }
}
