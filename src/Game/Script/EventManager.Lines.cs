namespace Fernway.Script;

// Who holds what, and how scripts end. Nothing is handed on: the player has whatever no living line of scripts holds.
public sealed partial class EventManager
{
    /// <summary>The init and the start event of the present map, and what they have started.</summary>
    public ScriptLine MapLine { get; private set; } = new();

    /// <summary>Nobody may be left with what a script had open or had put away.</summary>
    public event Action? Settling;

    /// <summary>Does a living line hold any of this?</summary>
    public bool IsHeld(Holding what)
    {
        foreach (var slot in _slots)
            if (slot.Line.Holds(what))
                return true;
        return false;
    }

    /// <summary>Has somebody staged a scene that this script is no part of? Who rests until the party has arrived does not count.</summary>
    /// <param name="stages">The script wants a scene of its own.</param>
    public bool OtherSceneRuns(EventSlot? script, bool stages)
    {
        foreach (var slot in _slots)
            if (slot is { Active: true, Rests: false } && slot.Line.Holds(Holding.Scene)
                && !(script != null && slot.Line == script.Line && (stages ? script.Line.MayEndScene(script) : ScriptLine.IsInScene(script))))
                return true;
        return false;
    }

    /// <summary>Does a sub-event run that this script is no part of?</summary>
    internal bool OtherSubEventRuns(EventSlot script)
    {
        foreach (var slot in _slots)
            if (slot is { Active: true, Rests: false, IsSubEvent: true } && !script.ComesFrom(slot))
                return true;
        return false;
    }

    /// <summary>
    /// Who gives back what he has never taken gives it back for all others, as the plate does onto which another script has led the party.
    /// Only who stages a scene keeps it.
    /// </summary>
    public void GiveBack(Holding what, ScriptLine line)
    {
        if ((line.HasHeld & what) == 0)
            foreach (var slot in _slots)
                if ((slot.Line.Held & Holding.Scene) == 0)
                    slot.Line.Held &= ~what;
        line.Held &= ~what;
    }

    /// <summary>It has come back to the player by itself.</summary>
    public void Release(Holding what)
    {
        foreach (var slot in _slots)
            slot.Line.Held &= ~what;
    }

    /// <summary>Gives the player what nobody holds any more. The field asks for it as long as the party stands on it.</summary>
    public void Settle() => Settling?.Invoke();

    /// <summary>A map begins, or the same one again after a battle. What belongs to the last one ends, but for who has led the party here.</summary>
    public void BeginMap(EventSlot? guide)
    {
        CutOff(slot => slot.Line == MapLine && slot != guide);
        MapLine = new();
    }

    /// <summary>All scripts end, and nothing is left of them.</summary>
    public void DeleteAllEventer()
    {
        Btl_ClearEf();
        CutOff(static _ => true);
        Settle();
    }

    /// <summary>A script has come to its own end.</summary>
    internal void Finish(EventSlot slot)
    {
        End(slot);
        Finished?.Invoke();
    }

    void CutOff(Predicate<EventSlot> which)
    {
        foreach (var slot in _slots)
            if (slot.Active && which(slot))
                CutOff(slot);
    }

    void CutOff(EventSlot slot)
    {
        slot.IsCutOff = true;
        End(slot);
    }

    void End(EventSlot slot)
    {
        slot.End();
        foreach (var other in _slots)
            if (other.Parent == slot)
                other.Parent = slot.Parent;
    }
}
