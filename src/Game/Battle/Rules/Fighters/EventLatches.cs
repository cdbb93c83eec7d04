using Fernway.Script;

namespace Fernway.Battle;

/// <summary>
/// What has happened to a fighter in this round, for passives and skills that react to it. Each passive slot of each fighter, and
/// each fighter's skills, are observers of their own, and an observer that has reacted doesn't see the same event again. So an event
/// is a set of observers, a bit each: all when it happens, fewer as they react.
/// </summary>
public sealed class EventLatches
{
    /// <summary>The columns of a fighter's row: its five passive slots, then its skills.</summary>
    public const int PSV_FLAG_LENGTH = 6, SkillColumn = 5;

    /// <summary>How an attack, a critical hit or an evasion came about.</summary>
    public const int ATTACK_KIND_NORMAL = 1, ATTACK_KIND_SKILL = 2, ATTACK_KIND_EL_GOOD = 4, ATTACK_KIND_EL_BAD = 8;
    public const int KILL_KIND_CR = 1, KILL_KIND_EL = 2, KILL_KIND_CR_EL = 4;

    const int Observers = (BattleRules.PARTY_LENGTH + BattleRules.ENEMY_LENGTH) * PSV_FLAG_LENGTH;
    const ulong Everybody = (1ul << Observers) - 1;

    // Lane 0 of a type: who sees the event; lane n: who sees it with bit n - 1 of its kind.
    const int Lanes = 5;

    readonly ulong[] _events = new ulong[((int)ePsv_FlagType.Revival + 1) * Lanes];
    // Per observer, the buff kinds that attackers had on.
    readonly ulong[] _attackerBuffs = new ulong[Observers];
    ulong _seesSkillElement, _seesElement;
    eElement _skillElement, _element;

    /// <summary>How many fighters this one has felled.</summary>
    public int KillCount { get; set; }

    public static int Observer(BaseData fighter, int column) => fighter.Row * PSV_FLAG_LENGTH + column;

    public void Reset()
    {
        Array.Clear(_events);
        Array.Clear(_attackerBuffs);
        _seesSkillElement = _seesElement = 0;
        KillCount = 0;
    }

    /// <summary>Notes an event by the condition that asks for it; the bits of <paramref name="kind"/> say how it came about.</summary>
    public void Set(ePsv_FlagType type, int kind = 0)
    {
        var lanes = _events.AsSpan((int)type * Lanes, Lanes);
        lanes[0] = Everybody;
        for (var n = 1; n < Lanes; n++)
            if ((kind & 1 << n - 1) != 0)
                lanes[n] = Everybody;
    }

    public void SetSkillElement(eElement element) => (_seesSkillElement, _skillElement) = (Everybody, element);

    public void SetElement(eElement element) => (_seesElement, _element) = (Everybody, element);

    public void SetAttackerBuffs(ulong kinds)
    {
        if (kinds == 0)
            return;
        foreach (ref var seen in _attackerBuffs.AsSpan())
            seen |= kinds;
    }

    /// <summary>
    /// Whether the observer still sees the event. Of blows a value of 0 takes any, n asks for bit n - 1 of its kind.
    /// </summary>
    public bool Get(ePsv_FlagType type, int value, int observer) => type switch
    {
        ePsv_FlagType.ElementSkill_Use => (Sees(_seesSkillElement, observer) ? _skillElement : eElement.None) == (eElement)value,
        ePsv_FlagType.Element_Get => Sees(_seesElement, observer) && _element == (eElement)value,
        ePsv_FlagType.Element_Get_Other => Sees(_seesElement, observer) && _element != (eElement)value,
        // Where the value names no buff, any will do.
        ePsv_FlagType.State_Attack_Get =>
            (_attackerBuffs[observer] & (BuffSet.OfValue(value) is var kinds and not 0 ? kinds : ulong.MaxValue)) != 0,
        ePsv_FlagType.Dead or ePsv_FlagType.Guard or >= ePsv_FlagType.Hp_Recovery and <= ePsv_FlagType.Revival =>
            Sees(_events[(int)type * Lanes], observer),
        _ => value is >= 0 and < Lanes && Sees(_events[(int)type * Lanes + value], observer),
    };

    static bool Sees(ulong observers, int observer) => (observers >> observer & 1) != 0;

    /// <summary>The observer has reacted.</summary>
    public void Clear(ePsv_FlagType type, int value, int observer)
    {
        var others = ~(1ul << observer);
        if (type == ePsv_FlagType.ElementSkill_Use)
            _seesSkillElement &= others;
        else if (type is ePsv_FlagType.Element_Get or ePsv_FlagType.Element_Get_Other)
            _seesElement &= others;
        else if (type == ePsv_FlagType.State_Attack_Get)
            _attackerBuffs[observer] &= value is >= eBuff_Ex.BUFF_STRENGTH and <= eBuff_Ex.BUFF_SPLIT ? ~BuffSet.OfValue(value) : 0;
        else
            for (var n = 0; n < Lanes; n++)
                _events[(int)type * Lanes + n] &= others;
    }

    /// <summary>The conditions that wait for an event, not for a state.</summary>
    public static bool IsEvent(ePsv_FlagType type) => type is
        >= ePsv_FlagType.Kill and <= ePsv_FlagType.Avoid_Get or >= ePsv_FlagType.ElementSkill_Use and <= ePsv_FlagType.Revival
        or ePsv_FlagType.Element_Get or ePsv_FlagType.Element_Get_Other;
}
