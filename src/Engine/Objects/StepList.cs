using System.Runtime.InteropServices;

namespace Engine2D;

/// <summary>Live components by order number, then age. Newcomers join before the next pass, so a pass never changes under way.</summary>
sealed class StepList(Func<Component, int> order)
{
    readonly record struct Entry(int Order, Component Component);

    static readonly Comparison<Entry> ByOrderThenAge = static (a, b) =>
        a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Component.Age.CompareTo(b.Component.Age);

    readonly List<Entry> _entries = [];
    readonly List<Entry> _newcomers = [];
    Component[] _due = [];

    public void Add(Component component) => _newcomers.Add(new Entry(order(component), component));

    public ReadOnlySpan<Component> Due()
    {
        var gone = _entries.RemoveAll(static e => !e.Component.Live);
        if (_newcomers.Count > 0)
        {
            _entries.AddRange(_newcomers);
            _newcomers.Clear();
            _entries.Sort(ByOrderThenAge);
            RemoveRepeats();
            gone = 1;
        }
        if (gone > 0)
            CopyOut();
        return _due.AsSpan(0, _entries.Count);
    }

    // A component that was hidden and shown again between two passes is listed twice.
    void RemoveRepeats()
    {
        var kept = 0;
        var entries = CollectionsMarshal.AsSpan(_entries);
        foreach (var entry in entries)
            if (kept == 0 || entries[kept - 1].Component != entry.Component)
                entries[kept++] = entry;
        _entries.RemoveRange(kept, _entries.Count - kept);
    }

    void CopyOut()
    {
        if (_due.Length < _entries.Count)
            _due = new Component[Math.Max(_entries.Count, _due.Length * 2)];
        for (var i = 0; i < _entries.Count; i++)
            _due[i] = _entries[i].Component;
        Array.Clear(_due, _entries.Count, _due.Length - _entries.Count);
    }
}
