/*
 * Turns one strike into a Hit and leaves on both fighters the traces that passives and later
 * damage go by. Calc_AttackDmg first lets the target evade, then strike.Calc chooses the path: a
 * fixed amount, a share of the target's HP, or Blow with the full chain of factors. Blow and
 * ShareOfHp both pass through Worsened, CalcDamageBuff and SendBack, and Note ends a strike that
 * was not evaded. The order of the factors matters, because clamps, truncations and the Veil's
 * zero stand between them.
 */
using Fernway.Script;

namespace Fernway.Battle;

/// <summary>
/// How a strike becomes damage. Each factor works on what the one before left, in single precision, and only whole numbers reach the
/// target.
/// </summary>
public static class DamageFormula
{
    const int VarianceFrom = 90, VarianceTo = 100;
    const int BlindPercent = 25, ElementPercent = 30, TargetPercent = 15, ReflectPercent = 30;

    public static Hit Calc_AttackDmg(BattleRules battle, BaseData attacker, BaseData target, in Strike strike)
    {
        if (strike.SkillAttack)
            attacker.Events.SetSkillElement(strike.Element);
        if (!strike.Sure && Evades(battle, attacker, target))
        {
            // Avoid_Set goes to the fighter that did the evading, Avoid_Get to the one whose
            // strike failed. The return skips Note, so no Attack flags arise.
            target.Events.Set(ePsv_FlagType.Avoid_Set, strike.Kind);
            attacker.Events.Set(ePsv_FlagType.Avoid_Get, strike.Kind);
            return new(0, Evaded: true);
        }
        var hit = strike.Calc switch
        {
            // Nothing protects from this one.
            eSkillCalcType.Damage_FixHP => new(target.m_hp - 1),
            eSkillCalcType.DamageRate => new(ShareOfHp(battle, attacker, target, strike.Power.Percent)),
            _ => Blow(battle, attacker, target, strike),
        };
        Note(attacker, target, strike, hit);
        return hit;
    }

    /// <summary>
    /// Blindness of the attacker adds to the target's evasion: with a value of 10 the target then
    /// evades on any draw below 35.
    /// </summary>
    static bool Evades(BattleRules battle, BaseData attacker, BaseData target) =>
        battle.Percent() < target.Status_GetAvoidValue() + (attacker.Buff_CheckActive(eBuff.Blind) ? BlindPercent : 0);

    /// <summary>The ordinary strike: force, then everything that suits or protects the target.</summary>
    static Hit Blow(BattleRules battle, BaseData attacker, BaseData target, in Strike strike)
    {
        var good = strike.Element.Element_CheckGood(target.m_element_default);
        var bad = strike.Element.Element_CheckBad(target.m_element_default);

        var damage = Force(battle, attacker, target, strike, out var critical);
        damage = Raise(damage, good ? ElementPercent : bad ? -ElementPercent : 0);
        damage = AgainstThisTarget(battle, attacker, target, strike.Element, damage);
        damage = Defended(target, damage);
        damage = Worsened(battle, attacker, target, damage);
        // A limit of 20 on a maximum of 5000 HP keeps the blow at 1000 or less; values below 1
        // mean no limit. CalcDamageBuff comes after it and works on the limited amount.
        if (target.Psv(eSkillEff.C_Dmg_Limit) is var limit and >= 1)
            damage = Math.Clamp(damage, 0, (float)limit / 100 * target.Status_GetHPMax());
        damage = target.CalcDamageBuff((int)damage);
        damage -= SendBack(attacker, target, damage, keepsOff: true);
        return new((int)damage, critical, good, bad);
    }

    /// <summary>So many percent of the target's HP, whatever its defence.</summary>
    static int ShareOfHp(BattleRules battle, BaseData attacker, BaseData target, int percent)
    {
        // The product is taken as long, since 30,000,000 HP times 100 percent would already
        // overflow an int.
        var damage = Worsened(battle, attacker, target, (float)((long)target.Status_GetHPMax() * percent) / 100);
        damage = target.CalcDamageBuff((int)damage);
        SendBack(attacker, target, damage, keepsOff: false);
        return (int)damage;
    }

    /// <summary>Attack against defence, with its variance and the chance of a critical hit.</summary>
    static float Force(BattleRules battle, BaseData attacker, BaseData target, in Strike strike, out bool critical)
    {
        var defence = strike.Transfix ? 0f : target.Status_GetGuardValue();
        float attack = attacker.Status_GetAttackValue(), status = attacker.Status_GetSkillValue(strike.Power.Status);
        float power = strike.Power.Percent;
        var variance = battle.Random.Range(VarianceFrom, VarianceTo + 1);
        var draw = battle.Percent();

        // With power 120, attack 1000, defence 500, no status and variance 100: 1500 / 2000 * 1000
        // = 750, times 1200 - 250 = 950, over 1000, gives 712.5. Defence works twice, as a divisor
        // and with half its value taken off; the second can push the result below zero, hence the
        // Math.Max.
        var damage = 1500 / (defence + 1500) * 1000
            * (power * attack / 100 + strike.Power.StatusPercent * status / 100 * power / 100 - defence * 0.5f)
            / 1000 * variance / 100;
        damage = Math.Max(damage, 0);

        critical = draw < strike.CriticalBonus + attacker.Status_GetCriticalRateValue();
        return critical ? Raise(damage, attacker.Status_GetCriticalDamageValue()) : damage;
    }

    /// <summary>What the target has against the element, and the attacker's equipment against such a target.</summary>
    static float AgainstThisTarget(BattleRules battle, BaseData attacker, BaseData target, eElement element, float damage)
    {
        if (element.GetResistType() is var resist and not eSkillEff.None_0)
            damage = Raise(damage, -Math.Clamp(target.Psv(resist), 0, 100));
        if (target.m_element_default != eElement.None)
            damage = Raise(damage, Math.Max(0, attacker.Status_GetItemEffValue(eItemEff.Dmg_Plus_Element, (int)target.m_element_default)));
        // An enemy's resistance comes from the data and isn't clamped: above 100 the Math.Max
        // stops the damage at 0, and a negative one raises it.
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
        if (target.m_guard)
            damage *= 0.5f;
        if (target.Buff_CheckActive(eBuff.Protect))
            damage *= 0.5f;
        // Each blow that gets this far uses up a turn of the Veil, even if no damage was left to
        // stop. Evaded strikes, fixed amounts and shares of HP don't come here.
        if (target.Buff_CheckActive(eBuff.Veil))
        {
            target.Buff_TurnAdd(eBuff.Veil, -1);
            damage = 0;
        }
        return Raise(damage, -Math.Clamp(target.Psv(eSkillEff.C_Dmg_Cut), 0, 100));
    }

    /// <summary>A passive that lets the target suffer more, and the bonus that the player may give the party.</summary>
    static float Worsened(BattleRules battle, BaseData attacker, BaseData target, float damage)
    {
        // In a Blow this works on what the cut has left, so the two don't cancel out: 1000 cut by
        // 50 percent and raised by 50 comes to 750.
        damage = Raise(damage, Math.Clamp(target.Psv(eSkillEff.C_Dmg_Add), 0, 999));
        return battle.DamageBonus && attacker.m_self_player && !target.m_self_player ? damage + damage : damage;
    }

    /// <summary>
    /// Notes what the attacker will suffer for the blow after its action, and answers how much of it a reflecting target
    /// <paramref name="keepsOff"/>.
    /// </summary>
    static int SendBack(BaseData attacker, BaseData target, float damage, bool keepsOff)
    {
        if (attacker == target)
            return 0;
        if (target.Status_GetItemEffValue(eItemEff.Reflect) is var percent and >= 1)
            attacker.Buff_ReflectSet((int)(damage * percent / 100));
        var keptOff = 0;
        if (target.Buff_CheckActive(eBuff.Reflect))
        {
            // Of 1000, 300 go back. A Blow then costs the target 700 and Rage notes the same 700,
            // while ShareOfHp leaves both at 1000. The equipment's reflection above takes nothing
            // off the target's damage.
            var reflected = (int)(damage * ReflectPercent / 100);
            attacker.Buff_ReflectSet(reflected);
            keptOff = keepsOff ? reflected : 0;
        }
        if (target.Buff_CheckActive(eBuff.Rage))
            attacker.Buff_RageSet((int)(damage - keptOff));
        return keptOff;
    }

    /// <summary>Tells passives and skills that wait for such a strike.</summary>
    static void Note(BaseData attacker, BaseData target, in Strike strike, in Hit hit)
    {
        if (strike.Noticed)
        {
            var kind = strike.Kind
                | (hit.ElementGood ? EventLatches.ATTACK_KIND_EL_GOOD : 0) | (hit.ElementBad ? EventLatches.ATTACK_KIND_EL_BAD : 0);
            attacker.Events.Set(ePsv_FlagType.Attack_Set, kind);
            target.Events.Set(ePsv_FlagType.Attack_Get, kind);
        }
        if (hit.Critical)
        {
            attacker.Events.Set(ePsv_FlagType.Critical_Set, strike.Kind);
            target.Events.Set(ePsv_FlagType.Critical_Get, strike.Kind);
        }
        target.Events.SetAttackerBuffs(attacker.Buff_Kinds);
        if (strike.Element != eElement.None)
            target.Events.SetElement(strike.Element);
    }

    static float Raise(float value, int percent) => value + value * percent / 100;
}
