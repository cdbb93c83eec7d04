using System.Runtime.InteropServices;
using Fernway.Script;

namespace Fernway.Battle;

/// <summary>A persistent effect of a passive, in force until it is taken off.</summary>
public record struct sPsvData
{
    public BaseData Holder { get; init; }
    /// <summary>The holder's passive slot, and which of the passive's two effects this is.</summary>
    public int Slot { get; init; }
    public int Effect { get; init; }

    public bool m_target_player { get; init; }
    /// <summary>The slot on that side, -1 for all of it.</summary>
    public int m_target_p { get; init; }
    public eSkillEff m_eff { get; init; }
    /// <summary>An effect that adds up grows here.</summary>
    public int m_value { get; set; }

    public readonly bool AppliesTo(BaseData fighter) =>
        m_target_player == fighter.m_self_player && (m_target_p < 0 || m_target_p == fighter.m_ctrl_index);
}

/// <summary>The persistent effects in force, which damage, buffs and status values ask for. They outlive their holder.</summary>
public sealed class PassivesInForce
{
    readonly List<sPsvData> _effects = new(100);

    public void Psv_Active_Add(in sPsvData effect) => _effects.Add(effect);

    /// <summary>The place of a holder's effect, -1 when it isn't in force.</summary>
    public int Psv_Active_Check(BaseData holder, int slot, int effect)
    {
        for (var n = 0; n < _effects.Count; n++)
            if (_effects[n] is var x && x.Holder == holder && x.Slot == slot && x.Effect == effect)
                return n;
        return -1;
    }

    public void Psv_Active_Duplicate(int place, int value) => CollectionsMarshal.AsSpan(_effects)[place].m_value += value;

    public void Psv_Active_Remove(int place) => _effects.RemoveAt(place);

    /// <summary>What the effects of a kind add up to for a fighter.</summary>
    public int Psv_Active_CheckEffValue(eSkillEff e, BaseData fighter)
    {
        var sum = 0;
        foreach (ref readonly var x in CollectionsMarshal.AsSpan(_effects))
            if (x.m_eff == e && x.AppliesTo(fighter))
                sum += x.m_value;
        return sum;
    }

    /// <summary>How many effects of a kind have exactly that value, for those whose value is a choice.</summary>
    public int Psv_Active_CheckEffCount(eSkillEff e, int value, BaseData fighter)
    {
        var count = 0;
        foreach (ref readonly var x in CollectionsMarshal.AsSpan(_effects))
            if (x.m_eff == e && x.m_value == value && x.AppliesTo(fighter))
                count++;
        return count;
    }
}
