using System.Collections;

namespace Fernway.Battle;

/// <summary>
/// What scripts want to show in a battle: talk, effects, pauses. A script runs through within one frame; what it asks for waits here and
/// comes one after the other, while the battle stands still.
/// </summary>
public sealed class EventEntries
{
    readonly Queue<IEnumerator> _entries = [];

    public void EvtKeep_Register(IEnumerator entry) => _entries.Enqueue(entry);

    /// <summary>One frame; false when there is nothing to show.</summary>
    public bool Step()
    {
        while (_entries.TryPeek(out var entry))
        {
            if (entry.MoveNext())
                return true;
            _entries.Dequeue();
        }
        return false;
    }
}
