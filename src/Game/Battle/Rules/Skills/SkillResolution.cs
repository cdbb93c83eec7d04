/*
 * Applies a skill, or a passive's effect, to one target at a time. CalcSkill_Proc turns the user's
 * action data into a SkillUse and picks damage, HP, SP or revival by its calc type; the public
 * CalcSkill methods also take a ready SkillUse. Damage is worked out strike by strike into _hits,
 * summed, and then given to the target in one piece, after which the numbers are shown and the
 * statuses of both fighters react. _hits belongs to the latest damage calculation, while
 * m_calc_temp keeps growing from target to target, as nothing in this class empties it.
 */
using Fernway.Script;
using static Fernway.Battle.NumberKind;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

/// <summary>How a skill, or an effect that acts like one, is applied to one target.</summary>
public readonly record struct SkillUse
{
    /// <summary>The skill, -1 for the effect of a passive.</summary>
    public int Skill { get; init; }
    /// <summary>The skill itself, not one of its effects: its strikes and its critical bonus count.</summary>
    public bool Main { get; init; }
    /// <summary>
    /// A passive has no row in the skill table, so this has to be tested before Skill is used as an
    /// index or passed to a lookup.
    /// </summary>
    public bool Psv => Skill < 0;
    public eSkillCalcType Calc { get; init; }
    public SkillPower Power { get; init; }
    public bool Transfix { get; init; }
    /// <summary>The shown effect that the numbers belong to, and how much later than it they come.</summary>
    public int EffEntry { get; init; }
    public float Delay { get; init; }
}

/// <summary>Applies one skill to one target: strikes, healing, SP, revival, and who is told of it.</summary>
public sealed class SkillResolution(BattleRules battle)
{
    /// <summary>What a passive can absorb besides the elements, which come first.</summary>
    const int ABSORB_KIND_NORMAL_ATTACK = 6, ABSORB_KIND_SKILL_ATTACK = 7, ABSORB_KIND_ALL = 8;

    /// <summary>
    /// Strikes refills it for each target; ShowHits and NoteFall read it afterwards, so they must
    /// run before the next call of Strikes.
    /// </summary>
    readonly List<Hit> _hits = [];

    /// <summary>Everybody whom the present skill was applied to, from whom its effects choose.</summary>
    public List<BaseData> m_calc_temp { get; } = new(20);

    /// <summary>Applies the user's action to one target; true when all of its strikes were evaded.</summary>
    public bool CalcSkill_Proc(BaseData user, BaseData target, int effEntry)
    {
        var (skill, calc) = (user.m_action_data.m_action_id, user.m_action_data.m_action_calcType);
        var columns = battle.Data.m_skill_i;
        // Power and calc type come from the action, where they were settled when the action was
        // made; the status that adds to the power is read from the skill's row. Transfix is asked
        // for damage alone, since && stops at any other calc type.
        var use = new SkillUse
        {
            Skill = skill, Main = true, Calc = calc, EffEntry = effEntry,
            Power = new(user.m_action_data.m_action_value, columns[skill, SKILL_I_POWER_STA], columns[skill, SKILL_I_POWER_STA_VALUE]),
            Transfix = calc.CheckDamage() && battle.Skill_CheckTransfix(skill, user, target),
        };
        if (calc.CheckDamage())
            return CalcSkill_Damage(user, target, use);
        // From here on nothing can be evaded, so the method ends with false. A calc type of None
        // still records the target, so that the skill's effects can choose it.
        if (calc.CheckHpRecovery())
            CalcSkill_HpRecovery(user, target, use);
        else if (calc.CheckSpRecovery())
            CalcSkill_SpRecovery(user, target, use);
        else if (calc.CheckRevival())
            CalcSkill_Revival(target, use);
        else if (calc == eSkillCalcType.None)
            m_calc_temp.Add(target);
        return false;
    }

    /// <summary>Strikes the target as often as the skill does; true when it evaded every strike.</summary>
    public bool CalcSkill_Damage(BaseData user, BaseData target, in SkillUse use)
    {
        // A fallen target is neither struck nor recorded in m_calc_temp, and it doesn't count as
        // having evaded.
        if (!target.m_now_alive)
            return false;
        var strike = StrikeOf(user, use);
        var total = Strikes(user, target, strike, use);
        // One evaded strike is enough for evaded, while missed needs all of them. Of three strikes
        // with one evaded, evaded is true and missed is false, so the drain below still takes
        // place.
        var evaded = _hits.Exists(x => x.Evaded);
        var missed = _hits.TrueForAll(x => x.Evaded);

        // Absorption is decided once for the whole attack: the sum of the strikes heals the target
        // instead of hurting it, and no SP or gold effect is registered.
        var absorbed = CheckDamageAbsorb(target, strike);
        if (absorbed)
            target.CalcRecovery(total);
        else
        {
            target.CalcDamage(total, evaded, keepSleep: false);
            battle.Stage.Enc_SP_Gold_EffRegister(target, total);
        }
        ShowHits(user, target, absorbed, use);

        if (strike.NormalAttack)
            user.Status_AttackRunEffProc(target);
        // The branch is chosen after the damage and the attacker's own effects: a target still
        // standing reacts to the blow, a fallen one is noted as a kill.
        if (target.m_now_alive)
            target.Status_DamageRunEffProc(user);
        else
            NoteFall(user, target);
        // The target is recorded whether it evaded, absorbed or fell.
        m_calc_temp.Add(target);

        // The user's life is checked again here because the status effects above have run in
        // between.
        if (user.m_now_alive && !missed)
            Drain(user, total, use);
        // A quarter of the summed damage, cut to a whole number: 250 gives 62.
        if (use.Calc == eSkillCalcType.Dmg_HpBreak_25)
            target.Status_SetAddHpBreak((int)(total * 25f / 100));
        return missed;
    }

    /// <summary>
    /// Gathers what the damage formula needs to know about the attack. The result is the same for
    /// all strikes on this target, so it is built once.
    /// </summary>
    Strike StrikeOf(BaseData user, in SkillUse use)
    {
        var data = battle.Data;
        var element = use.Psv ? eElement.None : (eElement)data.m_skill_i[use.Skill, SKILL_I_ELEMENT];
        // The element is looked for in three steps: the skill's own, then that of a player's
        // weapon, then the user's default. A passive starts at the second step. A negative
        // WeaponId fails the pattern and leaves the element at None.
        if (element == eElement.None && user is PlayerData { WeaponId: >= 0 and var weapon })
            element = (eElement)data.Equip_GetElement(weapon);
        // The critical bonus goes to the skill itself, not to its effects. In Sure, && binds
        // before ||: the two fixed kinds of damage can't be evaded even when they come from a
        // passive, while other skills ask their own table entry.
        return new()
        {
            Calc = use.Calc,
            Power = use.Power,
            Transfix = use.Transfix,
            Element = element == eElement.None ? user.m_element_default : element,
            CriticalBonus = use.Main ? data.Skill_GetCritical(use.Skill, user) : 0,
            NormalAttack = !use.Psv && user.m_action_data.m_action_attack_normal,
            SkillAttack = !use.Psv,
            Noticed = !use.Psv && data.Skill_GetType(use.Skill) == eSkillType.Attack,
            Sure = use.Calc is eSkillCalcType.DamageRate or eSkillCalcType.Damage_FixHP
                || !use.Psv && data.Skill_GetAvoidDisable(use.Skill, user),
        };
    }

    /// <summary>
    /// Fills _hits and returns the sum. An effect or a passive strikes once. The target's HP isn't
    /// touched until all strikes are worked out, so a target that the first one would fell still
    /// receives the rest.
    /// </summary>
    int Strikes(BaseData user, BaseData target, in Strike strike, in SkillUse use)
    {
        _hits.Clear();
        var total = 0;
        for (var n = use.Main ? battle.Data.Skill_GetHit(use.Skill, user) : 1; n > 0; n--)
        {
            var hit = DamageFormula.Calc_AttackDmg(battle, user, target, strike);
            total += hit.Damage;
            _hits.Add(hit);
        }
        return total;
    }

    /// <summary>
    /// Shows one number per strike, with n as its place in the series. An evaded strike reads as a
    /// miss even when the attack is absorbed.
    /// </summary>
    void ShowHits(BaseData user, BaseData target, bool absorbed, in SkillUse use)
    {
        for (var n = 0; n < _hits.Count; n++)
        {
            var hit = _hits[n];
            var kind = hit.Evaded ? NUMBER_VIEW_KIND_MISS : absorbed ? NUMBER_VIEW_KIND_HP_RECOVERY : NUMBER_VIEW_KIND_DAMAGE;
            battle.Stage.TurnView_Add_Number(target, hit.Damage, kind, use.EffEntry, n, hit.Critical, use.Delay);
            // The record is kept for single strikes, not for their sum, and for users on the
            // player's side.
            if (kind == NUMBER_VIEW_KIND_DAMAGE && user.m_self_player)
                battle.Save.Achieve_UpdateMaxDamage(hit.Damage);
        }
    }

    /// <summary>Whether a passive turns this attack into healing.</summary>
    bool CheckDamageAbsorb(BaseData target, in Strike strike) =>
        Absorbs(target, ABSORB_KIND_ALL)
        || strike.NormalAttack && Absorbs(target, ABSORB_KIND_NORMAL_ATTACK)
        || strike.SkillAttack && Absorbs(target, ABSORB_KIND_SKILL_ATTACK)
        || strike.Element != eElement.None && Absorbs(target, (int)strike.Element);

    /// <summary>
    /// The kind is either the number of an element or one of the constants above; a single passive
    /// in force is enough.
    /// </summary>
    bool Absorbs(BaseData target, int kind) =>
        battle.InForce.Psv_Active_CheckEffCount(eSkillEff.C_Dmg_Absorb, kind, target) > 0;

    /// <summary>
    /// Marks the fall for the passives of both fighters. The critical and the strong element may
    /// come from different strikes: if the first was critical and the second had the good element,
    /// all three kill bits are set. An ordinary kill passes 0.
    /// </summary>
    void NoteFall(BaseData user, BaseData target)
    {
        var critical = _hits.Exists(x => x.Critical);
        var good = _hits.Exists(x => x.ElementGood);
        target.Events.Set(ePsv_FlagType.Dead);
        user.Events.Set(ePsv_FlagType.Kill, (critical ? EventLatches.KILL_KIND_CR : 0) | (good ? EventLatches.KILL_KIND_EL : 0)
            | (critical && good ? EventLatches.KILL_KIND_CR_EL : 0));
        // Sp_Recovery_KillCount multiplies its SP by this count.
        user.Events.KillCount++;
    }

    /// <summary>
    /// Heals the user by a share of the damage dealt.
    /// </summary>
    void Drain(BaseData user, int damage, in SkillUse use)
    {
        // The switch binds tighter than the plus, so the item's percent and the skill's are added:
        // 10 from an item and 30 from the skill make 40, and 250 damage gives back 100 HP.
        var percent = user.Status_GetItemEffValue(eItemEff.Blood) + use.Calc switch
        {
            eSkillCalcType.Dmg_Blood_30 => 30,
            eSkillCalcType.Dmg_Blood_50 => 50,
            eSkillCalcType.Dmg_Blood_100 => 100,
            _ => 0,
        };
        if (percent <= 0)
            return;
        // Multiplying as float keeps a large product from overflowing int; the cast then drops the
        // fraction.
        var amount = (int)((float)percent * damage / 100);
        user.CalcRecovery(amount);
        battle.Stage.TurnView_Add_Number(user, amount, NUMBER_VIEW_KIND_HP_RECOVERY, use.EffEntry, addDelay: use.Delay);
    }

    /// <summary>
    /// Heals a living target; a fallen one is left out of m_calc_temp as well.
    /// </summary>
    public void CalcSkill_HpRecovery(BaseData user, BaseData target, in SkillUse use)
    {
        if (!target.m_now_alive)
            return;
        var strikes = use.Main ? battle.Data.Skill_GetHit(use.Skill, user) : 1;
        var amount = target.Calc_HpRecoveryValue(user, use.Power, use.Psv);
        // The item bonus isn't given to passives. It is cut to a whole number before the strikes
        // are multiplied, so the shown numbers add up to the amount passed on: 105 with 10 percent
        // becomes 115, and two strikes heal 230.
        if (!use.Psv)
            amount += (int)((float)amount * user.Status_GetItemEffValue(eItemEff.Recovery_Plus) / 100);
        target.CalcRecovery(amount * strikes);
        for (var n = 0; n < strikes; n++)
            battle.Stage.TurnView_Add_Number(target, amount, NUMBER_VIEW_KIND_HP_RECOVERY, use.EffEntry, n, addDelay: use.Delay);
        m_calc_temp.Add(target);
    }

    public void CalcSkill_SpRecovery(BaseData user, BaseData target, in SkillUse use)
    {
        if (!target.m_now_alive)
            return;
        // The percent is multiplied by the living on the target's side, by the count of successful
        // buffs or by the user's kills. Damage_FixSP leaves 1 SP: a target with 30 gets -29, one
        // with 1 or 0 gets 0.
        var value = use.Calc switch
        {
            eSkillCalcType.SpRecoveryAlive => use.Power.Percent * battle.CountLiving(target.m_self_player),
            eSkillCalcType.SpRecoveryBuff => use.Power.Percent * battle.Effects.m_buff_success_count,
            eSkillCalcType.Sp_Recovery_KillCount => use.Power.Percent * user.Events.KillCount,
            eSkillCalcType.Damage_FixSP => -Math.Max(0, target.m_sp - 1),
            _ => use.Power.Percent,
        };
        // Damage_FixSP is excluded by name because its value can be 0, which would otherwise pass
        // as a recovery.
        var gained = target.Calc_SpRecovery(value, recovery: value >= 0 && use.Calc != eSkillCalcType.Damage_FixSP);
        m_calc_temp.Add(target);
        // The SP display serves the player's side; enemies are recorded above before the method
        // returns.
        if (!target.m_self_player)
            return;
        battle.Stage.TurnView_Add_SpUI(target);
        battle.Stage.TurnView_Add_Number(target, gained, NUMBER_VIEW_KIND_SP_RECOVERY, use.EffEntry, addDelay: use.Delay);
    }

    /// <summary>
    /// A number appears when CalcRevival reports more than 0 HP, but the target is recorded in
    /// either case.
    /// </summary>
    public void CalcSkill_Revival(BaseData target, in SkillUse use)
    {
        if (target.CalcRevival(use.Power.Percent) is var hp and > 0)
            battle.Stage.TurnView_Add_Number(target, hp, NUMBER_VIEW_KIND_HP_RECOVERY, use.EffEntry, addDelay: use.Delay);
        m_calc_temp.Add(target);
    }

    /// <summary>Takes the stacks that the user's skill costs.</summary>
    public void CalcSkill_StackLost(BaseData user)
    {
        var skill = user.m_action_data.m_action_id;
        if (!battle.Data.m_skill_b[skill, SKILL_B_STACK_LOST])
            return;
        var kind = battle.Data.m_skill_i[skill, SKILL_I_STACK_LOST_KIND];
        // A negative kind releases all stacks, otherwise one is picked by its distance from
        // Stack_01: kind 2 means Stack_01 + 2.
        user.Buff_Release(kind < 0 ? BuffSet.Stack : BuffSet.Of(eBuff.Stack_01 + kind));
    }
}
