/*
 * Carries out the effects that a skill has besides its strikes, and those of passives. For a
 * skill, CalcSkill_CheckEff goes through the rows of the effect table, lets EffectReceivers find
 * the receivers and passes an EffectUse to CalcSkill_EffProc; passives call the latter directly
 * with Skill at -1. There Show draws first, then the effect's family decides between PutOn for
 * buffs and Act for what happens at once. The rows run in order, so the second already sees what
 * the first has changed.
 */
using Fernway.Script;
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
    /// <summary>
    /// The same number as the power's percent; depending on the effect it is read as an amount, an
    /// element, a number of turns or a choice of buff.
    /// </summary>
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
    readonly EffectReceivers _receivers = new(battle);

    /// <summary>On how many fighters the last lasting effect took hold; a later effect may pay SP for each.</summary>
    public int m_buff_success_count { get; private set; }

    /// <summary>Applies both effects of the user's skill after its targets were treated.</summary>
    public void CalcSkill_CheckEff(BaseData user, int acEntryId, bool allMiss)
    {
        var (data, skill) = (battle.Data, user.m_action_data.m_action_id);
        for (var row = 0; row < SKILL_EFF_LENGTH; row++)
        {
            // When all the targets evaded, only the rows marked for a miss still act.
            if (allMiss && !data.m_skill_eff_b[skill, row, SKILL_EFF_B_MISS_SHOT])
                continue;
            var effect = data.Skill_GetEffData(skill, user, row);
            if (effect.Kind.GetEffType() == SkillEffFamily.None || effect.Rate < 1)
                continue;
            var receivers = _receivers.Find(user, skill, row, effect);
            // Leaving here also keeps m_buff_success_count as it was, since only PutOn resets it.
            if (receivers.Count == 0)
                continue;
            CalcSkill_EffProc(user, receivers, new()
            {
                Skill = skill, Eff = effect.Kind, Turn = effect.Turns, ActionEntry = acEntryId,
                Power = new(effect.Value,
                    data.m_skill_eff[skill, row, SKILL_I_EFF_POWER_STA], data.m_skill_eff[skill, row, SKILL_I_EFF_POWER_STA_VALUE]),
                EffId = data.m_skill_eff[skill, row, SKILL_I_EFF_SUB_ID],
                EffOnce = data.m_skill_eff_b[skill, row, SKILL_EFF_B_EFF_ONCE],
                Delay = data.m_skill_eff_f[skill, row, SKILL_EFF_F_EFF_DELAY],
            });
        }
    }

    /// <summary>Applies one effect to its receivers. Passives act through this too.</summary>
    public void CalcSkill_EffProc(BaseData user, List<BaseData> receivers, in EffectUse use)
    {
        // Runs parallel to receivers: entries[n] belongs to receivers[n], and Act later hands it
        // on as EffEntry.
        Span<int> entries = stackalloc int[receivers.Count];
        // Has to come before the effect acts, because it asks who is alive now; after a revival
        // the fighter would no longer count as fallen.
        Show(receivers, use, entries);
        switch (use.Eff.GetEffType())
        {
            case SkillEffFamily.Lasting:
                PutOn(user, receivers, use);
                break;
            case SkillEffFamily.Instant:
                // A passive follows no treated targets of its own, so the list left by an earlier
                // skill is emptied; a skill's effects keep it, as the next row takes its
                // candidates from there.
                if (use.Psv)
                    battle.Skills.m_calc_temp.Clear();
                for (var n = 0; n < receivers.Count; n++)
                    Act(user, receivers[n], use, entries[n]);
                break;
        }
    }

    void Show(List<BaseData> receivers, in EffectUse use, Span<int> entries)
    {
        // -1 stands for no shown effect and remains for each receiver that is passed over below.
        entries.Fill(-1);
        if (use.EffId < 0)
            return;
        for (var n = 0; n < receivers.Count; n++)
        {
            // A revival is shown only on the fallen, any other effect only on the living.
            if (receivers[n].m_now_alive == (use.Eff == eSkillEff.B_Revival))
                continue;
            entries[n] = battle.Stage.TurnView_Add_Effect(receivers[n], use.EffId, use.EffOnce, use.ActionEntry, use.Delay);
            // Ends at the first receiver on whom it was really shown, not simply the first in the
            // list: if he has fallen, the second gets it.
            if (use.EffOnce)
                return;
        }
    }

    void PutOn(BaseData user, List<BaseData> receivers, in EffectUse use)
    {
        var buff = use.Eff.GetBuffType(use.Value);
        // A stacking buff takes a count from its effect where others take their turns.
        var turns = buff.CheckStack() ? use.Eff.GetStackCount() : use.Turn;
        // Starts again for each lasting effect, so the count speaks only of the latest: if the
        // buff takes hold on two of three receivers, it is 2.
        m_buff_success_count = 0;
        foreach (var fighter in receivers)
            if (fighter.Buff_SetActive(buff, turns, use.Value, user, nextUpdateSkip: !use.Psv))
                m_buff_success_count++;
    }

    void Act(BaseData user, BaseData target, in EffectUse use, int entry)
    {
        // Built for each effect, though only recovery, damage, SP and revival use it; the cases
        // after those work on the target directly.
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
            // Without a living target or a real change of element the whole case is skipped, so
            // nothing is added to the stage either.
            case eSkillEff.B_ElementChange when target.m_now_alive && target.m_element_default != (eElement)use.Value:
                target.m_element_default = (eElement)use.Value;
                battle.Stage.TurnView_Add_Element(target);
                break;
            case eSkillEff.B_Stack_Lost:
                // The value counts on from the first stack: 0 releases Stack_01, 2 the buff two
                // places after it.
                target.Buff_Release(eBuff.Stack_01 + use.Value);
                break;
            case eSkillEff.B_Buff_Str_Good_Turn:
                target.Buff_TurnAdd_Str_Good(use.Value);
                break;
            case eSkillEff.B_Buff_Weak_Bad_Turn:
                target.Buff_TurnAdd_Weak_Bad(use.Value);
                break;
            // 0 chooses Blood and 1 Death; with another value nothing happens.
            case eSkillEff.B_Buff_TurnLost when use.Value is 0 or 1:
                target.Buff_TurnLost(use.Value == 0 ? eBuff.Blood : eBuff.Death);
                break;
        }
    }
}
