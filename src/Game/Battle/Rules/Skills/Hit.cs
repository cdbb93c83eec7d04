/*
 * Holds the values that go into and come out of a strike, and the calculation between them. A
 * caller fills a Strike with its SkillPower; Hit.Calc_AttackDmg checks evasion, works out the
 * damage by strike.Calc and answers with a Hit. On the way it also changes the fighters: events on
 * both, a turn of the target's Veil, and the reflection and rage noted on the attacker. A call is
 * therefore no mere preview, and a second one for the same strike draws anew and leaves its traces
 * again.
 */
namespace Fernway.Battle;

/// <summary>How strong a skill is: percent, and the status that adds to it with its weight in percent.</summary>
public readonly record struct SkillPower(int Percent, int Status = BaseData.STA_POWER_NONE, int StatusPercent = 0);

/// <summary>One strike as the damage formula takes it.</summary>
public readonly record struct Strike
{
    public eSkillCalcType Calc { get; init; }
    /// <summary>
    /// Left unset, it is all zeros: the defaults of SkillPower's parameters act only when its
    /// constructor is called.
    /// </summary>
    public SkillPower Power { get; init; }
    public eElement Element { get; init; }
    /// <summary>It ignores defence.</summary>
    public bool Transfix { get; init; }
    /// <summary>It can't be evaded.</summary>
    public bool Sure { get; init; }
    /// <summary>
    /// Points on top of the attacker's own critical rate: a bonus of 20 on a rate of 5 makes any
    /// draw below 25 critical.
    /// </summary>
    public int CriticalBonus { get; init; }
    public bool NormalAttack { get; init; }
    public bool SkillAttack { get; init; }
    /// <summary>Passives take it as an attack.</summary>
    public bool Noticed { get; init; }

    /// <summary>
    /// Comes to 0 for a strike that is neither a normal attack nor a skill attack.
    /// </summary>
    public int Kind => (NormalAttack ? EventLatches.ATTACK_KIND_NORMAL : 0) | (SkillAttack ? EventLatches.ATTACK_KIND_SKILL : 0);
}

/// <summary>What a strike came to.</summary>
public readonly record struct Hit(int Damage, bool Critical, bool ElementGood, bool Evaded)
{
    const int VarianceFrom = 90, VarianceTo = 100;
    const int ElementPercent = 30, TargetPercent = 15, ReflectPercent = 30;

    /// <summary>
    /// Evasion has to be read from Evaded, not from the damage: a blow that comes to 0 against high
    /// defence still counts as a hit.
    /// </summary>
    public static readonly Hit Miss = new(0, false, false, true);

    /// <summary>
    /// How a hit becomes damage, from evasion to what the target's protection leaves of it. Each factor works on what the one before
    /// left, in single precision.
    /// </summary>
    public static Hit Calc_AttackDmg(BattleRules battle, BaseData attacker, BaseData target, in Strike strike)
    {
        // Comes before the evasion, so a skill leaves its element on the attacker even when it is
        // evaded.
        if (strike.SkillAttack)
            attacker.Events.SetSkillElement(strike.Element);
        if (!strike.Sure && Evades(battle, attacker, target))
        {
            target.Events.Set(ePsv_FlagType.Avoid_Set, strike.Kind);
            attacker.Events.Set(ePsv_FlagType.Avoid_Get, strike.Kind);
            return Miss;
        }

        float damage;
        // Only the ordinary strike sets these, so fixed damage and shares of HP are never critical
        // and never count as good or bad.
        bool critical = false, good = false, bad = false;
        switch (strike.Calc)
        {
            case eSkillCalcType.Damage_FixHP:
                damage = target.m_hp - 1;
                break;
            case eSkillCalcType.DamageRate:
                damage = (float)((long)target.Status_GetHPMax() * strike.Power.Percent) / 100;
                damage = Raise(damage, Math.Clamp(target.Psv(eSkillEff.C_Dmg_Add), 0, 999));
                damage = Bonus(battle, attacker, target, damage);
                // The cast drops the fraction before the buffs work: 150.9 goes in as 150.
                damage = target.CalcDamageBuff((int)damage);
                SendBack(attacker, target, damage, keepOff: false);
                break;
            default:
                damage = Force(battle, attacker, target, strike, out critical);
                good = strike.Element.Element_CheckGood(target.m_element_default);
                bad = strike.Element.Element_CheckBad(target.m_element_default);
                // Good is asked first and would win if both held. A damage of 200 becomes 260 when
                // good and 140 when bad.
                damage = Raise(damage, good ? ElementPercent : bad ? -ElementPercent : 0);
                damage = Resisted(battle, attacker, target, strike.Element, damage);
                damage = Defended(target, damage);
                damage = Raise(damage, Math.Clamp(target.Psv(eSkillEff.C_Dmg_Add), 0, 999));
                damage = Bonus(battle, attacker, target, damage);
                // The cap comes after the doubling in Bonus, which therefore can't lift a blow
                // above it: at 10 percent of 3000 HP, 500 doubled to 1000 ends at 300.
                if (target.Psv(eSkillEff.C_Dmg_Limit) is var limit and >= 1)
                    damage = Math.Clamp(damage, 0, (float)limit / 100 * target.Status_GetHPMax());
                damage = target.CalcDamageBuff((int)damage);
                damage = SendBack(attacker, target, damage, keepOff: true);
                break;
        }

        Note(attacker, target, strike, critical, good, bad);
        return new((int)damage, critical, good, false);
    }

    static bool Evades(BattleRules battle, BaseData attacker, BaseData target) =>
        battle.Percent() < target.Status_GetAvoidValue() + (attacker.Buff_CheckActive(eBuff.Blind) ? 25 : 0);

    /// <summary>Attack against defence, with its variance and the chance of a critical hit.</summary>
    static float Force(BattleRules battle, BaseData attacker, BaseData target, in Strike strike, out bool critical)
    {
        var defence = strike.Transfix ? 0f : target.Status_GetGuardValue();
        float attack = attacker.Status_GetAttackValue(), status = attacker.Status_GetSkillValue(strike.Power.Status);
        float power = strike.Power.Percent;
        // The variance is drawn before the critical hit, and both are drawn even for a blow that
        // comes to 0; changing this shifts the random numbers of everything after it. The + 1 lets
        // 100 itself come up.
        var variance = battle.Random.Range(VarianceFrom, VarianceTo + 1);
        var draw = battle.Percent();

        // With attack 400, power 150 and a status of 200 weighted at 50, the attacking part is 600
        // + 150 = 750. A defence of 300 takes off 150 and scales the remaining 600 by 1500 / 1800,
        // which gives 500; a variance of 90 leaves 450.
        var damage = 1500 / (defence + 1500) * 1000
            * (power * attack / 100 + strike.Power.StatusPercent * status / 100 * power / 100 - defence * 0.5f)
            / 1000 * variance / 100;
        damage = Math.Max(damage, 0);

        critical = draw < strike.CriticalBonus + attacker.Status_GetCriticalRateValue();
        return critical ? Raise(damage, attacker.Status_GetCriticalDamageValue()) : damage;
    }

    /// <summary>Resistances against the element, and what the attacker's equipment has against this target.</summary>
    static float Resisted(BattleRules battle, BaseData attacker, BaseData target, eElement element, float damage)
    {
        // At 100 the passive takes off everything, and the clamp keeps a negative one from making
        // the target weaker.
        if (element.GetResistType() is var resist and not eSkillEff.None_0)
            damage = Raise(damage, -Math.Clamp(target.Psv(resist), 0, 100));
        if (target.m_element_default != eElement.None)
            damage = Raise(damage, Math.Max(0, attacker.Status_GetItemEffValue(eItemEff.Dmg_Plus_Element, (int)target.m_element_default)));
        if (!target.m_self_player)
            damage = Math.Max(0, Raise(damage, -battle.Data.Enemy_GetElementResist(target.m_self_id, element)));
        if (target.Buff_CheckActive(eBuff.Target))
            damage = Raise(damage, TargetPercent);
        if (target.m_self_boss)
            damage = Raise(damage, Math.Max(0, attacker.Status_GetItemEffValue(eItemEff.Dmg_Plus_Boss)));
        return damage;
    }

    static float Defended(BaseData target, float damage)
    {
        // Guard and Protect multiply: 800 falls to 400 with one of them and to 200 with both.
        if (target.m_guard)
            damage *= 0.5f;
        if (target.Buff_CheckActive(eBuff.Protect))
            damage *= 0.5f;
        if (target.Buff_CheckActive(eBuff.Veil))
        {
            // The Veil pays a turn for the blow but doesn't end the strike, which runs on with 0
            // and still reaches Note.
            target.Buff_TurnAdd(eBuff.Veil, -1);
            damage = 0;
        }
        return Raise(damage, -Math.Clamp(target.Psv(eSkillEff.C_Dmg_Cut), 0, 100));
    }

    static float Bonus(BattleRules battle, BaseData attacker, BaseData target, float damage) =>
        battle.DamageBonus && attacker.m_self_player && !target.m_self_player ? damage + damage : damage;

    /// <summary>
    /// What the attacker will suffer for the blow after its action. A reflecting target answers what is left for itself; with
    /// <paramref name="keepOff"/> it doesn't take the reflected part.
    /// </summary>
    static float SendBack(BaseData attacker, BaseData target, float damage, bool keepOff)
    {
        // Whoever strikes himself gets nothing back, or he would suffer for the same blow twice.
        if (attacker == target)
            return damage;
        if (target.Status_GetItemEffValue(eItemEff.Reflect) is var percent and >= 1)
            attacker.Buff_ReflectSet((int)(damage * percent / 100));
        if (target.Buff_CheckActive(eBuff.Reflect))
        {
            // The reflected part is cut to a whole number: of 999 it is 299, and with keepOff the
            // target takes the other 700.
            var reflected = (int)(damage * ReflectPercent / 100);
            attacker.Buff_ReflectSet(reflected);
            if (keepOff)
                damage -= reflected;
        }
        // Comes after the reflection, so with keepOff Rage counts only what the target really
        // keeps.
        if (target.Buff_CheckActive(eBuff.Rage))
            attacker.Buff_RageSet((int)damage);
        return damage;
    }

    static void Note(BaseData attacker, BaseData target, in Strike strike, bool critical, bool good, bool bad)
    {
        if (strike.Noticed)
        {
            // The element bits go only into the Attack flags; the Critical flags below carry the
            // bare kind.
            var kind = strike.Kind | (good ? EventLatches.ATTACK_KIND_EL_GOOD : 0) | (bad ? EventLatches.ATTACK_KIND_EL_BAD : 0);
            attacker.Events.Set(ePsv_FlagType.Attack_Set, kind);
            target.Events.Set(ePsv_FlagType.Attack_Get, kind);
        }
        if (critical)
        {
            attacker.Events.Set(ePsv_FlagType.Critical_Set, strike.Kind);
            target.Events.Set(ePsv_FlagType.Critical_Get, strike.Kind);
        }
        target.Events.SetAttackerBuffs(attacker.Buff_Kinds);
        if (strike.Element != eElement.None)
            target.Events.SetElement(strike.Element);
    }

    /// <summary>
    /// The float comes first in the product, so no integer division loses anything: 150 raised by
    /// 15 is 172.5. A negative percent lowers, and -100 gives 0.
    /// </summary>
    static float Raise(float value, int percent) => value + value * percent / 100;
}
