using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

/// <summary>What happens when a passive's moment has come: its condition, then its one or two effects.</summary>
sealed class PassiveFiring(BattleRules battle)
{
    /// <summary>The effect that shows a passive on its holder.</summary>
    const int EFF_PSV_ACTIVE_ID = 298;

    /// <summary>The file with the scripts that passives start.</summary>
    const string BTL_EV_NAME = "ev_battle";

    readonly PassiveSubjects _subjects = new(battle);
    // Rows of the fighters whose events the condition has used up.
    int _reactedTo;
    bool _viewRequest, _announced;

    /// <summary>The passive that is looked at now.</summary>
    readonly record struct Psv(int Id, BaseData Holder, int Slot)
    {
        public int Observer => EventLatches.Observer(Holder, Slot);
    }

    /// <summary>True when the passive did something that has to be seen.</summary>
    public bool Fire(BaseData holder, int slot, int id)
    {
        var psv = new Psv(id, holder, slot);
        _viewRequest = _announced = false;
        _reactedTo = 0;
        for (var n = 0; n < PSB_DATA_LENGTH; n++)
        {
            var effect = Read(psv, n);
            if (!Psv_Flag_Check(psv, effect.Target))
            {
                TakeOff(holder, slot, id);
                break;
            }
            if (Psv_Proc(psv, n, effect))
                continue;
            TakeOff(holder, slot, id, n);
            if (n == 0 && effect.SecondTarget == ePsv_FlagTarget.FlagTarget)
            {
                TakeOff(holder, slot, id, 1);
                break;
            }
        }
        ForgetEvents(psv);
        return _viewRequest;
    }

    /// <summary>What the passive has reacted to doesn't set it off again.</summary>
    void ForgetEvents(in Psv psv)
    {
        var condition = ConditionOf(psv);
        foreach (var fighter in battle.All)
            if ((_reactedTo & 1 << fighter.Row) != 0)
                fighter.Events.Clear(condition.Type, condition.Value, psv.Observer);
    }

    /// <summary>Ends the passive's persistent effects, those that are meant to end with their condition.</summary>
    public void TakeOff(BaseData holder, int slot, int id)
    {
        for (var n = 0; n < PSB_DATA_LENGTH; n++)
            TakeOff(holder, slot, id, n);
    }

    void TakeOff(BaseData holder, int slot, int id, int n)
    {
        if (battle.Data.m_psv_eff_b[id, n, PSV_EFF_B_REMOVE] && battle.InForce.Find(holder, slot, n) is var place and >= 0)
            battle.InForce.Remove(place);
    }

    Condition ConditionOf(in Psv psv) =>
        new((ePsv_FlagType)battle.Data.m_psv_i[psv.Id, PSV_I_FLG_KIND], battle.Data.m_psv_i[psv.Id, PSV_I_FLG_VALUE]);

    ePsv_FlagTarget SubjectsOf(in Psv psv) => (ePsv_FlagTarget)battle.Data.m_psv_i[psv.Id, PSV_I_FLG_TARGET];

    PassiveEffect Read(in Psv psv, int n) => battle.Data.Psv_GetEff(psv.Id, psv.Holder.m_self_player, psv.Holder.m_self_id, n);

    /// <summary>
    /// The passive's condition. It holds when one of its subjects meets it, or all of them where it names a whole side. Afterwards the
    /// subjects are those that an effect on <paramref name="effectTarget"/> may go to.
    /// </summary>
    bool Psv_Flag_Check(in Psv psv, ePsv_FlagTarget effectTarget)
    {
        var condition = ConditionOf(psv);
        var subjects = SubjectsOf(psv);
        if (condition.Type is < 0 or >= ePsv_FlagType.None || !_subjects.Find(subjects, psv.Holder, effect: false))
            return false;

        var found = _subjects.Found;
        var examined = 0;
        foreach (var fighter in found)
            examined |= 1 << fighter.Row;

        bool holds;
        if (condition.Type is ePsv_FlagType.Always or ePsv_FlagType.Flag or ePsv_FlagType.Stage or ePsv_FlagType.Rate)
            holds = Meets(psv, condition, psv.Holder);
        else if (IsWholeSide(subjects))
            holds = AllMeet(psv, condition);
        else if (effectTarget is ePsv_FlagTarget.FlagTarget or ePsv_FlagTarget.TargetAdjacent)
            holds = KeepMeeting(psv, condition);
        else
            holds = AnyMeets(psv, condition);

        if (holds && condition.IsEvent)
            _reactedTo |= examined;
        return holds;
    }

    bool Meets(in Psv psv, Condition condition, BaseData subject) => condition.Holds(battle, subject, psv.Observer, psv.Holder);

    bool AnyMeets(in Psv psv, Condition condition)
    {
        foreach (var fighter in _subjects.Found)
            if (Meets(psv, condition, fighter))
                return true;
        return false;
    }

    bool AllMeet(in Psv psv, Condition condition)
    {
        foreach (var fighter in _subjects.Found)
            if (!Meets(psv, condition, fighter))
                return false;
        return true;
    }

    bool KeepMeeting(in Psv psv, Condition condition)
    {
        var found = _subjects.Found;
        for (var n = found.Count - 1; n >= 0; n--)
            if (!Meets(psv, condition, found[n]))
                found.RemoveAt(n);
        return found.Count > 0;
    }

    /// <summary>Fires one effect; false when its chance or its uses stop it.</summary>
    bool Psv_Proc(in Psv psv, int n, in PassiveEffect effect)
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
        Apply(psv, n, effect);
        if (n == 0 && onSubjects)
            Apply(psv, 1, Read(psv, 1));
        return true;
    }

    void Apply(in Psv psv, int n, in PassiveEffect effect)
    {
        var (holder, data) = (psv.Holder, battle.Data);
        var seen = data.m_psv_b[psv.Id, PSV_B_VIEW_ONCE] && holder.m_psv_now_turn_use[psv.Slot, n];
        if (effect.Kind is eSkillEff.B_Event or eSkillEff.B_Event_NonView)
        {
            Announce(psv, silent: seen || effect.Kind == eSkillEff.B_Event_NonView);
            battle.Scripts.PlayToEnd(BTL_EV_NAME, data.m_psv_s[psv.Id, PSV_S_EV_0 + n]);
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
            battle.Effects.CalcSkill_EffProc(holder, _subjects.Found, new()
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

    /// <summary>Names the passive over its holder, once for both of its effects.</summary>
    void Announce(in Psv psv, bool silent)
    {
        if (!silent && !_announced)
        {
            _viewRequest = true;
            battle.Stage.TurnView_Add_ActionView(psv.Holder, ActionViewKind.Psv, psv.Id);
            battle.Stage.TurnView_Add_Effect(psv.Holder, EFF_PSV_ACTIVE_ID);
        }
        _announced = true;
    }

    /// <summary>The subjects of the condition, those beside them, or whoever the effect names.</summary>
    bool FindReceivers(ePsv_FlagTarget target, BaseData holder) => target switch
    {
        ePsv_FlagTarget.FlagTarget => _subjects.Found.Count > 0,
        ePsv_FlagTarget.TargetAdjacent => _subjects.TakeNeighbours(),
        _ => _subjects.Find(target, holder, effect: true),
    };

    void PutInForce(in Psv psv, int n, in PassiveEffect effect)
    {
        var place = battle.InForce.Find(psv.Holder, psv.Slot, n);
        if (place >= 0)
        {
            if (battle.Data.m_psv_eff_b[psv.Id, n, PSV_EFF_B_DUPLICATE])
                battle.InForce.Grow(place, effect.Value);
            return;
        }
        var target = effect.Target == ePsv_FlagTarget.FlagTarget ? SubjectsOf(psv) : effect.Target;
        battle.InForce.Add(new()
        {
            Holder = psv.Holder, Slot = psv.Slot, Effect = n, m_eff = effect.Kind, m_value = effect.Value,
            m_target_player = AppliesToParty(target, psv.Holder),
            m_target_p = AppliesToSide(target, psv.Holder) ? -1 : _subjects.Found[0].m_ctrl_index,
        });
    }

    static bool AppliesToParty(ePsv_FlagTarget target, BaseData holder) => target switch
    {
        ePsv_FlagTarget.Enemy or ePsv_FlagTarget.EnemyAll or ePsv_FlagTarget.EnemyRnd or ePsv_FlagTarget.EnemyStrength =>
            !holder.m_self_player,
        ePsv_FlagTarget.Hero or ePsv_FlagTarget.Heroine or ePsv_FlagTarget.Friend_HumanAll or ePsv_FlagTarget.Friend_MonsterAll =>
            true,
        ePsv_FlagTarget.Target or ePsv_FlagTarget.TargetRnd => holder.m_action_data.m_action_targetPlayer,
        _ => holder.m_self_player,
    };

    static bool AppliesToSide(ePsv_FlagTarget target, BaseData holder) =>
        IsWholeSide(target) || target == ePsv_FlagTarget.Target && holder.m_action_data.m_action_targetAll;

    static bool IsWholeSide(ePsv_FlagTarget target) => target is
        ePsv_FlagTarget.FriendAll or ePsv_FlagTarget.EnemyAll or ePsv_FlagTarget.Friend_HumanAll or ePsv_FlagTarget.Friend_MonsterAll;
}
