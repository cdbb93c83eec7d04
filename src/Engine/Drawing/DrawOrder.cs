using System.Runtime.InteropServices;

namespace Engine2D;

/// <summary>Live renderers from back to front. Little changes from one frame to the next, so the last order is where sorting starts.</summary>
sealed class DrawOrder
{
    /// <summary>Moves per renderer after which sorting anew is cheaper than shifting.</summary>
    const int Patience = 8;

    /// <summary>The screen lies in front of every layer of the camera's image.</summary>
    const long Screen = 1L << 62;

    internal record struct Entry(Renderer Renderer, long Rank = 0, float Depth = 0)
    {
        public readonly bool LiesBehind(in Entry other) =>
            Rank != other.Rank ? Rank < other.Rank
            : Depth != other.Depth ? Depth > other.Depth
            : Renderer.Age < other.Renderer.Age;
    }

    static readonly Comparison<Entry> FromBack = static (a, b) => a.LiesBehind(b) ? -1 : b.LiesBehind(a) ? 1 : 0;

    readonly List<Entry> _entries = [];

    /// <summary>How many of the sorted ones lie in the camera's image; the screen's come after them.</summary>
    public int InWorld { get; private set; }

    public void Add(Renderer renderer)
    {
        if (renderer.IsListed)
            return;
        renderer.IsListed = true;
        _entries.Add(new Entry(renderer));
    }

    public ReadOnlySpan<Entry> FromBackToFront()
    {
        var live = 0;
        InWorld = 0;
        var entries = CollectionsMarshal.AsSpan(_entries);
        foreach (var (renderer, _, _) in entries)
        {
            if (!renderer.Live)
                renderer.IsListed = false;
            else if (renderer.OnScreen)
                entries[live++] = new Entry(renderer, Screen + renderer.Order);
            else
            {
                entries[live++] = new Entry(renderer, ((long)renderer.Layer << 32) + renderer.Order, renderer.Depth);
                InWorld++;
            }
        }
        _entries.RemoveRange(live, entries.Length - live);
        Sort(entries[..live]);
        return entries[..live];
    }

    static void Sort(Span<Entry> entries)
    {
        var moves = entries.Length * Patience;
        for (var i = 1; i < entries.Length; i++)
        {
            if (!entries[i].LiesBehind(entries[i - 1]))
                continue;
            var moved = entries[i];
            var to = i;
            for (; to > 0 && moved.LiesBehind(entries[to - 1]); to--)
                entries[to] = entries[to - 1];
            entries[to] = moved;
            moves -= i - to;
            if (moves < 0)
            {
                entries.Sort(FromBack);
                return;
            }
        }
    }
}
