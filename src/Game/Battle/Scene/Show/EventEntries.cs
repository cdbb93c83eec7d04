using System.Collections;

namespace Fernway.Battle;

/// <summary>
/// What scripts want to show in a battle: talk, effects, pauses. A script runs through within one frame; what it asks for waits here and
/// comes one after the other, while the battle stands still.
/// </summary>
public sealed class EventEntries
{
    readonly Queue<IEnumerator> m_evt_keeps = [];

    public void EvtKeep_Register(IEnumerator entry) => m_evt_keeps.Enqueue(entry);

    /// <summary>One frame; false when there is nothing to show.</summary>
    public bool EvtKeep_Push()
    {
        while (m_evt_keeps.TryPeek(out var entry))
        {
            if (entry.MoveNext())
                return true;
            m_evt_keeps.Dequeue();
        }
        return false;
    }
}
