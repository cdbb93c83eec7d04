namespace Fernway.Script;

/// <summary>What a script takes for itself, from the player or from the other scripts.</summary>
public enum Holding { Controls, Scene, Picture, Way }

// How scripts end. At its own end a script has given back what it took. One that is cut off has not, and those who gave it take it back.
public sealed partial class EventManager
{
    readonly EventSlot?[] _holders = new EventSlot?[(int)Holding.Way + 1];

    /// <summary>Scripts were cut off. Whatever is now <see cref="IsLeftBehind"/> is to be taken back, and nothing else.</summary>
    public event Action? CutOff;

    /// <summary>The script that is carrying out a command.</summary>
    public EventSlot? Playing { get; private set; }

    /// <summary>Notes for whom something is taken: the script that plays, or null for the player.</summary>
    public void Take(Holding what) => _holders[(int)what] = Playing;

    public EventSlot? HolderOf(Holding what) => _holders[(int)what];

    /// <summary>The script that took it last has ended.</summary>
    public bool IsLeftBehind(Holding what) => HolderOf(what) is { Active: false };

    /// <summary>No script is left to give back what the player needs.</summary>
    public void TakeAllBack() => CutOff?.Invoke();

    public void DeleteAllEventer()
    {
        Btl_ClearEf();
        End(static _ => true);
    }

    /// <summary>
    /// Another map begins, or the same one again after a battle: what its start event has left running ends. The script that led the party
    /// away goes on, and so do those that it comes from.
    /// </summary>
    public void EndStartEvent() => End(slot => slot.Entry == MapEntry.Start && HolderOf(Holding.Way)?.ComesFrom(slot) != true);

    void EndFaulty(EventSlot faulty) => End(slot => slot == faulty);

    void End(Predicate<EventSlot> which)
    {
        foreach (var slot in _slots)
            if (slot.Active && which(slot))
                Free(slot);
        CutOff?.Invoke();
    }

    /// <summary>A script has come to its own end.</summary>
    internal void Finish(EventSlot slot)
    {
        PassOn(slot, HeirOf(slot));
        Free(slot);
        Finished?.Invoke();
    }

    /// <summary>What a script holds at its end goes to the first that it has started, else to the one that started it.</summary>
    EventSlot HeirOf(EventSlot slot)
    {
        foreach (var other in _slots)
            if (other.Active && other.Parent == slot)
                return other;
        return slot.Parent ?? slot;
    }

    /// <summary>A script goes on as another one.</summary>
    internal void Change(EventSlot slot, EventSlot? next)
    {
        PassOn(slot, next ?? slot);
        if (m_now_sub_evt == slot)
            m_now_sub_evt = next;
        Free(slot, next);
    }

    void PassOn(EventSlot slot, EventSlot heir)
    {
        foreach (ref var holder in _holders.AsSpan())
            if (holder == slot)
                holder = heir;
    }

    void Free(EventSlot slot, EventSlot? next = null)
    {
        var parent = slot.Parent;
        foreach (var child in _slots)
            if (child.Parent == slot)
                child.Parent = next ?? parent;
        next?.Parent = parent;
        slot.Free();
        if (m_now_sub_evt == slot)
            m_now_sub_evt = null;
    }
}
