using Fernway.Script;

namespace Fernway.Battle;

// HP and SP: how they are lost and regained, how a fighter falls and rises again.
public abstract partial class BaseData
{
    public int m_hp, m_hp_max;
    /// <summary>What HP-breaking hits have taken off the maximum in this battle.</summary>
    public int m_hp_break;
    public int m_sp, m_sp_max;
    /// <summary>SP before the last change, from where the gauge moves.</summary>
    public int m_sp_prev;

    /// <summary>The maximum that counts: less what was broken off. A script that lowers it can't take the last one.</summary>
    public int Status_GetHPMax() => Math.Max(1, m_hp_max - m_hp_break);

    public float Status_GetHpRate() => (float)m_hp / Status_GetHPMax();

    public int HpPercent => (int)(Status_GetHpRate() * 100);

    /// <summary>How much of the HP is lost, in percent.</summary>
    public int Status_GetHpRate_RateUpValue() => (int)((1 - Status_GetHpRate()) * 100);

    public void Status_SetAddHpBreak(int value) => m_hp_break =
        Math.Clamp(m_hp_break + value, 0, Math.Max(0, (int)(m_hp_max * 70L / 100)));

    /// <summary>For scripts: SP above the maximum raise the maximum.</summary>
    public void Status_AddSP(int value)
    {
        m_sp_prev = m_sp;
        m_sp += value;
        m_sp_max = Math.Max(m_sp_max, m_sp);
        _battle.Stage.TurnView_Add_SpUI(this);
    }

    /// <summary>Takes damage; false when the fighter is down afterwards.</summary>
    public bool CalcDamage(int damage, bool evaded, bool keepSleep)
    {
        if (!evaded && !keepSleep && Buff_CheckActive(eBuff.Sleep))
            Buff_Release(eBuff.Sleep);
        if (!m_self_player && _battle.Encounter.GoldSpecial)
            _battle.Encounter.GoldDamage += damage;
        m_hp = Math.Clamp(m_hp - damage, 0, Status_GetHPMax());
        if (m_hp == 0)
            Fall();
        if (!m_now_alive)
            Buff_AllRelease(autoRevivalSkip: true);
        _battle.Stage.TurnView_Add_CharaDamage(this);
        _battle.Stage.TurnView_Add_HpUI(this);
        return m_now_alive;
    }

    void Fall()
    {
        m_now_alive = false;
        if (m_self_player || !m_first_dead)
            return;
        m_first_dead = false;
        _battle.m_dead_enemy_ids.Add(m_self_id);
    }

    public void CalcRecovery(int amount)
    {
        m_hp = Math.Clamp(m_hp + amount, 0, Status_GetHPMax());
        _battle.Stage.TurnView_Add_HpUI(this);
    }

    /// <summary>
    /// What a healing skill of <paramref name="healer"/> gives this fighter: percent of its HP, and a share of the healer's status.
    /// </summary>
    public int Calc_HpRecoveryValue(BaseData healer, in SkillPower power, bool psv)
    {
        var status = healer.Status_GetSkillValue(power.Status);
        var amount = (float)((long)Status_GetHPMax() * power.Percent) / 100 + (float)power.StatusPercent * status / 100;
        if (!psv)
            Events.Set(ePsv_FlagType.Hp_Recovery);
        return Buff_CheckActive(eBuff.Rec_Block) ? 0 : (int)amount;
    }

    /// <summary>Brings a fallen fighter back with that share of its HP; 0 when it can't be revived.</summary>
    public int CalcRevival(int percent)
    {
        if (m_now_alive || m_summon_active)
            return 0;
        Rise(percent);
        if (!m_self_player && !m_first_dead)
        {
            m_first_dead = true;
            _battle.m_dead_enemy_ids.Remove(m_self_id);
        }
        Events.Set(ePsv_FlagType.Revival);
        return m_hp;
    }

    /// <summary>Brings a waiting enemy on the field; 0 when it doesn't wait.</summary>
    public int CalcSummon(int percent)
    {
        if (m_now_alive || !m_summon_active)
            return 0;
        Rise(percent);
        return m_hp;
    }

    void Rise(int percent)
    {
        // A living fighter has at least one HP, however small the share.
        m_hp = (int)Math.Clamp((long)percent * Status_GetHPMax() / 100, 1, Status_GetHPMax());
        m_now_alive = true;
        _battle.Stage.TurnView_Add_HpUI(this);
        _battle.Stage.TurnView_Add_Revival(this);
    }

    /// <summary>Adds SP and answers how many were meant; <paramref name="recovery"/> lets passives notice it.</summary>
    public int Calc_SpRecovery(int amount, bool recovery)
    {
        m_sp_prev = m_sp;
        m_sp = Math.Clamp(m_sp + amount, 0, m_sp_max);
        if (recovery)
            Events.Set(ePsv_FlagType.Sp_Recovery);
        return amount;
    }

    /// <summary>The SP that come back at the end of every round.</summary>
    public int Calc_SpRecoveryTurnEnd()
    {
        float x = Status_GetStaminaValue();
        if (Buff_CheckActive(eBuff.Fight))
            x = x * 30 / 100 + x;
        if (Buff_CheckActive(eBuff.Freeze))
            x += x * -50 / 100;
        return Calc_SpRecovery((int)x, recovery: false);
    }

    public bool Status_UseSkillLostSp(int skill)
    {
        var cost = _battle.Data.Skill_GetLostSpValue(skill);
        if (m_sp < cost)
            return false;
        m_sp_prev = m_sp;
        m_sp = Math.Clamp(m_sp - cost, 0, m_sp_max);
        return true;
    }

    /// <summary>Poison bites into the armour: 120 percent of the fighter's own defence.</summary>
    public int GetPoisonDamage() => CalcDamageBuff((int)(m_guard_default * 120L / 100));

    public int GetAutoCureRecovery()
    {
        if (Buff_CheckActive(eBuff.Rec_Block))
            return 0;
        var amount = 0f;
        if (Buff_CheckActive(eBuff.AutoCure))
            amount += (float)Status_GetHPMax() * 15 / 100;
        if (Status_GetItemEffValue(eItemEff.Recovery_Auto) is var percent and >= 1)
            amount += (float)Status_GetHPMax() * percent / 100;
        return (int)amount;
    }
}
