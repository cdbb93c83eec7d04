using System.Numerics;
using Fernway.Script;

namespace Fernway.Battle;

// Buffs and ailments: how a kind comes on, counts down and goes. A kind sits at most once in the slots of its group.
public abstract partial class BaseData
{
    /// <summary>In <see cref="m_buff_add_list"/>: an ailment was resisted, good kinds were taken away.</summary>
    public const int BUFF_ADD_RESIST = -1, BUFF_ADD_DISPEL = -2;

    /// <summary>From here on a duration is 100 too long and means: past immunity and every resistance.</summary>
    const int Forced = 100;

    ulong _kinds;
    ulong _skipCountdown;

    /// <summary>The slots of the four groups, in the order in which the fighter's display shows them; None is a free one.</summary>
    public readonly eBuff[][] m_buffs = [.. Enumerable.Range(0, eBuff_Ex.BUFF_TYPE_LENGTH)
        .Select(group => Enumerable.Repeat(eBuff.None, eBuff_Ex.Buff_GetArrayLength(group)).ToArray())];
    /// <summary>Per kind, the actions it still lasts, or how many are stacked.</summary>
    public readonly int[] m_buff_turns = new int[(int)eBuff.None + 1];
    /// <summary>What was put on since the display last looked, in order.</summary>
    public readonly List<int> m_buff_add_list = new(15);
    /// <summary>Kinds or counts have changed since the display last looked.</summary>
    public bool m_buff_turnActive;

    /// <summary>An effect has brought Blood or Death to its last turn: it strikes before the battle goes on.</summary>
    public bool m_buff_use_blood, m_buff_use_death;
    public int m_buff_blood_value, m_buff_shieldValue, m_buff_revivalRate;
    /// <summary>Damage that comes back to this fighter after its action.</summary>
    public bool m_buff_reflectActive, m_buff_rageActive;
    public int m_buff_reflectDamage, m_buff_rageDamage;

    /// <summary>The kinds that are on, as a <see cref="BuffSet"/>.</summary>
    public ulong Buff_Kinds => _kinds;
    public bool Buff_CheckActive(eBuff e) => (_kinds & BuffSet.Of(e)) != 0;
    /// <summary>Whether any kind of a <see cref="BuffSet"/> is on.</summary>
    public bool Buff_CheckActive(ulong kinds) => (_kinds & kinds) != 0;
    public int Buff_GetCount(ulong kinds) => BitOperations.PopCount(_kinds & kinds);
    public int Buff_GetTurn(eBuff e) => m_buff_turns[(int)e];
    public int Buff_GetStackCount(eBuff e) => e.CheckStack() && Buff_CheckActive(e) ? m_buff_turns[(int)e] : 0;

    /// <summary>The ailment that keeps the fighter from acting, or None.</summary>
    public eBuff Buff_GetActiveStop() =>
        Buff_CheckActive(eBuff.Faint) ? eBuff.Faint : Buff_CheckActive(eBuff.Sleep) ? eBuff.Sleep : eBuff.None;

    /// <summary>
    /// Puts a kind on, if nothing speaks against it. With <paramref name="nextUpdateSkip"/>, what a fighter puts on itself keeps its
    /// full duration past the countdown at the end of the same action.
    /// </summary>
    public bool Buff_SetActive(eBuff e, int turn, int value, BaseData user, bool nextUpdateSkip)
    {
        if (!m_now_alive || e.GetArrayIndex() < 0)
            return false;
        if (turn >= Forced)
            turn -= Forced;
        else if (e.CheckWeak() && Resists(e))
        {
            m_buff_add_list.Add(BUFF_ADD_RESIST);
            return false;
        }
        if (e.CheckStrength() && Buff_CheckActive(eBuff.Buff_Block))
            return false;
        if (!(e.CheckStack() ? Stack(e, turn) : Replace(e, turn)))
            return false;

        m_buff_add_list.Add((int)e);
        m_buff_turnActive = true;
        _skipCountdown &= ~BuffSet.Of(e);
        if (nextUpdateSkip && user == this && !e.CheckTurnSkipCancel())
            _skipCountdown |= BuffSet.Of(e);

        if (e == eBuff.Blood)
            m_buff_blood_value = (int)((float)value * user.Status_GetAttackValue() / 100);
        else if (e == eBuff.Shield)
            m_buff_shieldValue = (int)((long)value * Status_GetHPMax() / 100);
        else if (e == eBuff.AutoRevival)
            m_buff_revivalRate = value;
        return true;
    }

    bool Resists(eBuff e)
    {
        if (Buff_CheckActive(eBuff.Immune))
            return true;
        var resist = Status_GetSplitValue() + Psv(eSkillEff.C_Rst_Weak);
        if (e.CheckStop())
            resist += Psv(eSkillEff.C_Rst_Stop);
        if (e.CheckSplit())
            resist += Psv(eSkillEff.C_Rst_Split);
        if (!m_self_player)
            resist += _battle.Data.Enemy_GetWeakResist(m_self_id, e);
        if (e.GetResistType() is var passive and not eSkillEff.None_0)
            resist += Psv(passive);
        return _battle.Percent() < resist;
    }

    bool Stack(eBuff e, int count)
    {
        if (Buff_CheckActive(e))
            count += m_buff_turns[(int)e];
        else if (!Buff_Add(e))
            return false;
        m_buff_turns[(int)e] = Math.Min(count, e.GetStackLimit());
        return true;
    }

    bool Replace(eBuff e, int turn)
    {
        if (!Buff_CheckActive(e))
        {
            if (!Buff_Add(e))
                return false;
        }
        else if (e.GetTurnOverSign() ? turn < m_buff_turns[(int)e] : turn > m_buff_turns[(int)e])
            return false;
        m_buff_turns[(int)e] = turn;
        return true;
    }

    bool Buff_Add(eBuff e)
    {
        var slots = m_buffs[e.GetArrayIndex()];
        var free = Array.IndexOf(slots, eBuff.None);
        if (free < 0)
            return false;
        slots[free] = e;
        _kinds |= BuffSet.Of(e);
        return true;
    }

    void Remove(eBuff e)
    {
        m_buff_turnActive = true;
        if (!Buff_CheckActive(e))
            return;
        var slots = m_buffs[e.GetArrayIndex()];
        slots[Array.IndexOf(slots, e)] = eBuff.None;
        _kinds &= ~BuffSet.Of(e);
    }

    /// <summary>The countdown at the end of the fighter's own action. What came with 0 turns stays until it is released.</summary>
    public void Buff_TurnUpdate()
    {
        for (var kinds = _kinds; kinds != 0; kinds &= kinds - 1)
        {
            var e = (eBuff)BitOperations.TrailingZeroCount(kinds);
            if (e.CheckTurnCancel())
                continue;
            if ((_skipCountdown & BuffSet.Of(e)) != 0)
            {
                _skipCountdown &= ~BuffSet.Of(e);
                continue;
            }
            m_buff_turnActive = true;
            if (--m_buff_turns[(int)e] == 0)
                Remove(e);
        }
    }

    public void Buff_TurnAdd(eBuff e, int count)
    {
        m_buff_turnActive = true;
        if ((m_buff_turns[(int)e] += count) <= 0)
            Remove(e);
    }

    public void Buff_Release(eBuff e)
    {
        m_buff_turns[(int)e] = 0;
        Remove(e);
    }

    public void Buff_AllRelease(bool autoRevivalSkip)
    {
        m_buff_use_blood = m_buff_use_death = false;
        Buff_Release(autoRevivalSkip ? ~BuffSet.Of(eBuff.AutoRevival) : ulong.MaxValue);
    }

    /// <summary>Takes off every kind of a <see cref="BuffSet"/>.</summary>
    public void Buff_Release(ulong kinds)
    {
        for (kinds &= _kinds; kinds != 0; kinds &= kinds - 1)
            Buff_Release((eBuff)BitOperations.TrailingZeroCount(kinds));
    }

    public void Buff_ReleaseWeak(int n) => ReleaseFirst(n, BuffSet.Weak);

    public void Buff_ReleaseStrength(int n)
    {
        if (ReleaseFirst(n, BuffSet.Strength))
            m_buff_add_list.Add(BUFF_ADD_DISPEL);
    }

    bool ReleaseFirst(int n, ulong kinds)
    {
        var any = false;
        foreach (var slots in m_buffs)
            foreach (var e in slots)
                if (n > 0 && (BuffSet.Of(e) & kinds) != 0)
                {
                    Buff_Release(e);
                    n--;
                    any = true;
                }
        return any;
    }

    public void Buff_TurnAdd_Str_Good(int count)
    {
        for (var kinds = _kinds & BuffSet.Strength; kinds != 0; kinds &= kinds - 1)
            Buff_TurnAdd((eBuff)BitOperations.TrailingZeroCount(kinds), count);
    }

    /// <summary>Bad kinds last longer, but Blood and Death come closer to the turn in which they strike.</summary>
    public void Buff_TurnAdd_Weak_Bad(int count)
    {
        for (var kinds = _kinds & BuffSet.Weak; kinds != 0; kinds &= kinds - 1)
        {
            var e = (eBuff)BitOperations.TrailingZeroCount(kinds);
            if (e is not (eBuff.Blood or eBuff.Death))
                Buff_TurnAdd(e, count);
            else if ((m_buff_turns[(int)e] = Math.Max(1, m_buff_turns[(int)e] - count)) == 1)
                StrikeEarly(e);
        }
    }

    /// <summary>Brings Blood or Death to its last turn at once.</summary>
    public void Buff_TurnLost(eBuff e)
    {
        if (e is not (eBuff.Blood or eBuff.Death) || !Buff_CheckActive(e))
            return;
        m_buff_turns[(int)e] = 1;
        StrikeEarly(e);
    }

    void StrikeEarly(eBuff e)
    {
        if (e == eBuff.Blood)
            m_buff_use_blood = true;
        else
            m_buff_use_death = true;
    }

    public void Buff_ReflectSet(int damage)
    {
        m_buff_reflectActive = true;
        m_buff_reflectDamage += damage;
    }

    public void Buff_RageSet(int damage)
    {
        m_buff_rageActive = true;
        m_buff_rageDamage += damage;
    }

    /// <summary>Collects the damage that others sent back; a shield may stop it and be used up.</summary>
    public int Buff_TakeReflectDamage()
    {
        var damage = CalcDamageBuff(m_buff_reflectDamage);
        m_buff_reflectActive = false;
        m_buff_reflectDamage = 0;
        return damage;
    }

    public int Buff_TakeRageDamage()
    {
        var damage = CalcDamageBuff(m_buff_rageDamage);
        m_buff_rageActive = false;
        m_buff_rageDamage = 0;
        return damage;
    }

    /// <summary>What invincibility or a shield lets through. The shield is used up by it: ask once per blow.</summary>
    public int CalcDamageBuff(int damage)
    {
        if (Buff_CheckActive(eBuff.Invincible))
            return 0;
        if (damage <= 0 || !Buff_CheckActive(eBuff.Shield))
            return damage;
        m_buff_shieldValue -= damage;
        if (m_buff_shieldValue > 0)
            return 0;
        Buff_Release(eBuff.Shield);
        return -m_buff_shieldValue;
    }
}
