using Fernway.Script;

namespace Fernway.Battle;

// The values of a fighter: fixed at the set-up, then raised and lowered by passives and buffs each time they are read.
// All arithmetic is single precision in the order written, cut toward zero at the end: players compare these numbers.
public abstract partial class BaseData
{
    /// <summary>The status that a skill's power can grow with.</summary>
    public const int STA_POWER_NONE = 0, STA_POWER_LEVEL = 1, STA_POWER_HP_MAX = 2, STA_POWER_HP = 3, STA_POWER_HP_RATE = 4,
        STA_POWER_SP = 5, STA_POWER_AT = 6, STA_POWER_DF = 7, STA_POWER_SPEED = 8, STA_POWER_SPLIT = 9, STA_POWER_BTL = 10,
        STA_POWER_HP_DOWN = 11;

    /// <summary>What a passive of the kinds C_RateUp_1 and C_RateUp_5 raises while HP are lost.</summary>
    public const int RATE_UP_KIND_ATTACK = 0, RATE_UP_KIND_GUARD = 1, RATE_UP_KIND_SPEED = 2, RATE_UP_KIND_SPLIT = 3,
        RATE_UP_KIND_STAMINA = 4, RATE_UP_KIND_CRITICAL_RATE = 5, RATE_UP_KIND_CRITICAL_DAMAGE = 6, RATE_UP_KIND_AVOID = 7;

    public int m_attack_default, m_guard_default, m_speed_default, m_stamina_default;
    /// <summary>Resistance to ailments, evasion, critical rate and what a critical hit adds, all in percent.</summary>
    public int m_split_default, m_avoid_default, m_critical_rate_default, m_critical_damage_default;
    public eElement m_element_default = eElement.Normal;

    public int Status_GetAttackValue()
    {
        var x = Percent(m_attack_default, eSkillEff.C_Plus_AT);
        x = Buffed(x, eBuff.Attack_Buff, 40, eBuff.Attack_Debuff, 30);
        return (int)LostHpPercent(x, RATE_UP_KIND_ATTACK);
    }

    public int Status_GetGuardValue()
    {
        var x = Percent(m_guard_default, eSkillEff.C_Plus_DF);
        x = Buffed(x, eBuff.Guard_Buff, 80, eBuff.Guard_Debuff, 60);
        return (int)LostHpPercent(x, RATE_UP_KIND_GUARD);
    }

    public int Status_GetSpeedValue()
    {
        var x = Percent(m_speed_default, eSkillEff.C_Plus_Speed);
        x = Buffed(x, eBuff.Speed_Buff, 50, eBuff.Speed_Debuff, 50);
        return (int)LostHpPercent(x, RATE_UP_KIND_SPEED);
    }

    public int Status_GetSplitValue() =>
        (int)LostHpPercent(m_split_default + Psv(eSkillEff.C_Plus_Split), RATE_UP_KIND_SPLIT);

    public int Status_GetStaminaValue() =>
        Math.Max(0, (int)LostHpPercent(m_stamina_default + Psv(eSkillEff.C_Plus_Stamina), RATE_UP_KIND_STAMINA));

    public int Status_GetCriticalRateValue()
    {
        var x = m_critical_rate_default + Psv(eSkillEff.C_Plus_CR);
        if (Buff_CheckActive(eBuff.Critical_Buff))
            x += 30;
        return x + LostHpPoints(RATE_UP_KIND_CRITICAL_RATE);
    }

    public int Status_GetCriticalDamageValue() =>
        (int)LostHpPercent(m_critical_damage_default + Psv(eSkillEff.C_Plus_CR_Dmg), RATE_UP_KIND_CRITICAL_DAMAGE);

    public int Status_GetAvoidValue()
    {
        if (Buff_CheckActive(eBuff.Freeze))
            return 0;
        var x = m_avoid_default + Psv(eSkillEff.C_Plus_Avoid);
        if (Buff_CheckActive(eBuff.Secret))
            x += 20;
        return x + LostHpPoints(RATE_UP_KIND_AVOID);
    }

    /// <summary>The status that feeds a skill's power; <paramref name="kind"/> is a STA_POWER_ value.</summary>
    public int Status_GetSkillValue(int kind) => kind switch
    {
        STA_POWER_LEVEL => m_level,
        STA_POWER_HP_MAX => Status_GetHPMax(),
        STA_POWER_HP => m_hp,
        STA_POWER_HP_RATE => HpPercent,
        STA_POWER_SP => m_sp,
        STA_POWER_AT => Status_GetAttackValue(),
        STA_POWER_DF => Status_GetGuardValue(),
        STA_POWER_SPEED => Status_GetSpeedValue(),
        STA_POWER_SPLIT => Status_GetSplitValue(),
        STA_POWER_BTL => GetBtlPower(),
        STA_POWER_HP_DOWN => (int)(Status_GetAttackValue() * (100 - Math.Clamp(HpPercent, 0, 100)) / 100f),
        _ => 0,
    };

    /// <summary>The weight of this fighter as a target, for an attacker of the given element that decides by itself.</summary>
    public int CalcAttackTargetValue(eElement element)
    {
        var weight = Buff_CheckActive(eBuff.Sleep) ? -2 : 1;
        if (element.Element_CheckGood(m_element_default))
            weight += 2;
        if (Buff_CheckActive(eBuff.Guard_Debuff))
            weight++;
        var rate = Status_GetHpRate();
        if (rate < 0.5f)
            weight++;
        if (rate < 0.3f)
            weight++;
        if (Buff_CheckActive(eBuff.Provoke))
            weight += 15;
        if (Buff_CheckActive(eBuff.Target))
            weight += 15;
        return weight;
    }

    /// <summary>What the passives in force add up to for this fighter.</summary>
    public int Psv(eSkillEff e) => _battle.InForce.Psv_Active_CheckEffValue(e, this);

    float Percent(float x, eSkillEff passive) => Psv(passive) is var p and not 0 ? x * p / 100 + x : x;

    float Buffed(float x, eBuff up, int rise, eBuff down, int fall)
    {
        if (Buff_CheckActive(up))
            x += x * rise / 100;
        if (Buff_CheckActive(down))
            x += x * -fall / 100;
        return x;
    }

    float LostHpPercent(float x, int kind)
    {
        if (_battle.InForce.Psv_Active_CheckEffCount(eSkillEff.C_RateUp_1, kind, this) is var slow and > 0)
            x += x * (Status_GetHpRate_RateUpValue() * slow) / 100;
        if (_battle.InForce.Psv_Active_CheckEffCount(eSkillEff.C_RateUp_5, kind, this) is var fast and > 0)
            x += x * (Status_GetHpRate_RateUpValue() * fast * 5) / 100;
        return x;
    }

    int LostHpPoints(int kind)
    {
        var slow = _battle.InForce.Psv_Active_CheckEffCount(eSkillEff.C_RateUp_1, kind, this);
        var fast = _battle.InForce.Psv_Active_CheckEffCount(eSkillEff.C_RateUp_5, kind, this);
        return slow + fast > 0 ? Status_GetHpRate_RateUpValue() * (slow + fast * 5) : 0;
    }
}
