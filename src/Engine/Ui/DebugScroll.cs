namespace Engine2D;

/// <summary>How far down a scroll view of a <see cref="DebugGui"/> is. It outlives the pass.</summary>
public sealed class DebugScroll
{
    public float At { get; set; }

    /// <summary>How far it can go, as the last pass found out.</summary>
    internal float Range { get; set; }
}
