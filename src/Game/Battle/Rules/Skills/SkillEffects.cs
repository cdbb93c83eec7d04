using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

/// <summary>One effect of a skill or a passive, and how it is shown.</summary>
public readonly record struct EffectUse
{
    /// <summary>The skill, -1 for the effect of a passive.</summary>
    public int Skill { get; init; }
    public bool Psv => Skill < 0;
    public eSkillEff Eff { get; init; }
    /// <summary>The effect's value, and the status that adds to it where it is an amount.</summary>
    public SkillPower Power { get; init; }
    public int Value => Power.Percent;
    public int Turn { get; init; }
    /// <summary>The shown effect, -1 none; once: only on the first receiver.</summary>
    public int EffId { get; init; }
    public bool EffOnce { get; init; }
    /// <summary>The motion that the shown effect is tied to, -1 none.</summary>
    public int ActionEntry { get; init; }
    public float Delay { get; init; }
}

/// <summary>What a skill does besides its strikes: up to two effects, each with its condition, receivers and chance.</summary>
public sealed class SkillEffects(BattleRules battle)
{
    readonly List<BaseData> _candidates = new(10), _receivers = new(10);

    /// <summary>On how many fighters the last lasting effect took hold; a later effect may pay SP for each.</summary>
    public int m_buff_success_count { get; private set; }

    /// <summary>Applies both effects of the user's skill after its targets were treated.</summary>
    public void CalcSkill_CheckEff(BaseData user, int ac_entry_id, bool all_miss)
    {
        var (data, skill) = (battle.Data, user.m_action_data.m_action_id);
        for (var row = 0; row < SKILL_EFF_LENGTH; row++)
        {
            if (all_miss && !data.m_skill_eff_b[skill, row, SKILL_EFF_B_MISS_SHOT])
                continue;
            var effect = data.Skill_GetEffData(skill, user.m_self_player, user.m_self_id, row);
            var target = effect.Target;
            if (effect.Kind.GetEffType() == SkillEffFamily.None || effect.Rate < 1 || !FindCandidates(user, skill, row, ref target))
                continue;
            FindReceivers(user, target);
            DropMissed(effect.Rate);
            if (_receivers.Count == 0)
                continue;
            CalcSkill_EffProc(user, _receivers, new()
            {
                Skill = skill, Eff = effect.Kind, Turn = effect.Turns, ActionEntry = ac_entry_id,
                Power = new(effect.Value,
                    data.m_skill_eff[skill, row, SKILL_I_EFF_POWER_STA], data.m_skill_eff[skill, row, SKILL_I_EFF_POWER_STA_VALUE]),
                EffId = data.m_skill_eff[skill, row, SKILL_I_EFF_SUB_ID],
                EffOnce = data.m_skill_eff_b[skill, row, SKILL_EFF_B_EFF_ONCE],
                Delay = data.m_skill_eff_f[skill, row, SKILL_EFF_F_EFF_DELAY],
            });
        }
    }

    /// <summary>
    /// Whom the row can choose from: those a script forces, or those the skill was applied to. False when the row's condition keeps
    /// it from acting at all.
    /// </summary>
    bool FindCandidates(BaseData user, int skill, int row, ref eSkillTarget target)
    {
        _candidates.Clear();
        var forced = row + 1;
        if (user.CheckActionFixTarget(forced))
        {
            foreach (var fighter in battle.All)
                if (user.CheckActionFixTarget(forced, fighter) && battle.Skill_CheckEffFlag(skill, row, fighter, user))
                    _candidates.Add(fighter);
            user.ResetActionFixTarget(forced);
            target = eSkillTarget.Target;
            return true;
        }

        var testsUser = battle.Data.m_skill_eff[skill, row, SKILL_I_FLAG_TARGET] == SKILL_I_FLG_TARGET_SELF;
        if (testsUser && !battle.Skill_CheckEffFlag(skill, row, user, user))
            return false;
        foreach (var fighter in battle.Skills.m_calc_temp)
            if (!_candidates.Contains(fighter) && (testsUser || battle.Skill_CheckEffFlag(skill, row, fighter, user)))
                _candidates.Add(fighter);
        return testsUser || _candidates.Count > 0;
    }

    void FindReceivers(BaseData user, eSkillTarget target)
    {
        _receivers.Clear();
        var first = _candidates.Count > 0 ? _candidates[0] : null;
        switch (target)
        {
            case eSkillTarget.Target_Adjacent_Both or eSkillTarget.Target_Adjacent when first != null:
                if (target == eSkillTarget.Target_Adjacent_Both)
                    _receivers.Add(first);
                AddLiving(first, -1);
                AddLiving(first, +1);
                break;
            case eSkillTarget.Target_Rnd when first != null:
                AddRandom(first.m_self_player, 1);
                break;
            case eSkillTarget.Target_Rnd_2 or eSkillTarget.Target_Rnd_3 or eSkillTarget.Target_Rnd_4 when first != null:
                AddRandom(first.m_self_player, 2);
                break;
            case eSkillTarget.Friend_All:
                _receivers.AddRange(battle.Side(user.m_self_player));
                break;
            case eSkillTarget.Enemy_All:
                _receivers.AddRange(battle.Side(!user.m_self_player));
                break;
            case eSkillTarget.Self:
                _receivers.Add(user);
                break;
            case eSkillTarget.Friend_HpMin:
                _receivers.Add(LowestHp(battle.Side(user.m_self_player)));
                break;
            case eSkillTarget.Human_All or eSkillTarget.Monster_All:
                foreach (var member in battle.m_player_datas)
                    if (member.IsHuman == (target == eSkillTarget.Human_All))
                        _receivers.Add(member);
                break;
            default:
                _receivers.AddRange(_candidates);
                break;
        }
    }

    void AddLiving(BaseData fighter, int step)
    {
        if (battle.Neighbour(fighter, step) is { m_now_alive: true } neighbour)
            _receivers.Add(neighbour);
    }

    void AddRandom(bool party, int count)
    {
        for (var left = battle.CountLiving(party); left > 0 && count > 0; left--, count--)
        {
            var pick = battle.Random.Range(0, left);
            foreach (var fighter in battle.Side(party))
                if (fighter.m_now_alive && !_receivers.Contains(fighter) && pick-- == 0)
                {
                    _receivers.Add(fighter);
                    break;
                }
        }
    }

    static BaseData LowestHp(BaseData[] side)
    {
        BaseData? lowest = null;
        foreach (var fighter in side)
            if (fighter.m_now_alive && (lowest == null || fighter.Status_GetHpRate() < lowest.Status_GetHpRate()))
                lowest = fighter;
        return lowest ?? side[0];
    }

    /// <summary>Each receiver has the chance for himself.</summary>
    void DropMissed(int rate)
    {
        if (rate >= 100)
            return;
        var hit = 0;
        for (var n = 0; n < _receivers.Count; n++)
            if (battle.Percent() < rate)
                _receivers[hit++] = _receivers[n];
        _receivers.RemoveRange(hit, _receivers.Count - hit);
    }

    /// <summary>Applies one effect to its receivers. Passives act through this too.</summary>
    public void CalcSkill_EffProc(BaseData user, List<BaseData> receivers, in EffectUse use)
    {
        Span<int> entries = stackalloc int[receivers.Count];
        Show(receivers, use, entries);
        switch (use.Eff.GetEffType())
        {
            case SkillEffFamily.Lasting:
                PutOn(user, receivers, use);
                break;
            case SkillEffFamily.Instant:
                if (use.Psv)
                    battle.Skills.m_calc_temp.Clear();
                for (var n = 0; n < receivers.Count; n++)
                    Act(user, receivers[n], use, entries[n]);
                break;
        }
    }

    void Show(List<BaseData> receivers, in EffectUse use, Span<int> entries)
    {
        entries.Fill(-1);
        if (use.EffId < 0)
            return;
        for (var n = 0; n < receivers.Count; n++)
        {
            if (receivers[n].m_now_alive == (use.Eff == eSkillEff.B_Revival))
                continue;
            entries[n] = battle.Stage.TurnView_Add_Effect(receivers[n], use.EffId, use.EffOnce, use.ActionEntry, use.Delay);
            if (use.EffOnce)
                return;
        }
    }

    void PutOn(BaseData user, List<BaseData> receivers, in EffectUse use)
    {
        var buff = use.Eff.GetBuffType(use.Value);
        var turns = buff.CheckStack() ? use.Eff.GetStackCount() : use.Turn;
        m_buff_success_count = 0;
        foreach (var fighter in receivers)
            if (fighter.Buff_SetActive(buff, turns, use.Value, user, next_update_skip: !use.Psv))
                m_buff_success_count++;
    }

    void Act(BaseData user, BaseData target, in EffectUse use, int entry)
    {
        var like = new SkillUse
        {
            Skill = use.Skill, Calc = use.Eff.GetCalcKind(), Power = use.Power, Transfix = use.Eff == eSkillEff.B_Dmg_Ex,
            EffEntry = entry, Delay = use.Delay,
        };
        switch (use.Eff)
        {
            case eSkillEff.B_HP_Rec:
                battle.Skills.CalcSkill_HpRecovery(user, target, like);
                break;
            case eSkillEff.B_Dmg or eSkillEff.B_Dmg_Ex or eSkillEff.B_Dmg_Rate or eSkillEff.B_Dmg_Fix_HP:
                battle.Skills.CalcSkill_Damage(user, target, like);
                break;
            case eSkillEff.B_SP_Rec or eSkillEff.B_SP_Rec_Alive or eSkillEff.B_SP_Rec_Buf or eSkillEff.B_SP_KillCount
                or eSkillEff.B_Dmg_Fix_SP:
                battle.Skills.CalcSkill_SpRecovery(user, target, like);
                break;
            case eSkillEff.B_Revival:
                battle.Skills.CalcSkill_Revival(target, like);
                break;
            case eSkillEff.B_Cure:
                target.Buff_ReleaseWeak(use.Value);
                break;
            case eSkillEff.B_Dispel:
                target.Buff_ReleaseStrength(use.Value);
                break;
            case eSkillEff.B_ElementChange when target.m_now_alive && target.m_element_default != (eElement)use.Value:
                target.m_element_default = (eElement)use.Value;
                battle.Stage.TurnView_Add_Element(target);
                break;
            case eSkillEff.B_Stack_Lost:
                target.Buff_Release(eBuff.Stack_01 + use.Value);
                break;
            case eSkillEff.B_Buff_Str_Good_Turn:
                target.Buff_TurnAdd_Str_Good(use.Value);
                break;
            case eSkillEff.B_Buff_Weak_Bad_Turn:
                target.Buff_TurnAdd_Weak_Bad(use.Value);
                break;
            case eSkillEff.B_Buff_TurnLost when use.Value is 0 or 1:
                target.Buff_TurnLost(use.Value == 0 ? eBuff.Blood : eBuff.Death);
                break;
        }
    }
}
