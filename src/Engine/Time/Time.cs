namespace Engine2D;

/// <summary>The clocks. They move once a frame, before anything else happens.</summary>
public sealed class Time
{
    /// <summary>Game time in seconds: stands still at scale 0, runs fast at scale 2.</summary>
    public double Now { get; private set; }
    public float Delta { get; private set; }

    /// <summary>Real time in seconds since the start.</summary>
    public double Real { get; private set; }
    public float RealDelta { get; private set; }

    public long Frame { get; private set; }
    public float Scale { get; set; } = 1;

    /// <summary>
    /// Game time never moves further than this in one frame: movement tests only where it ends, and a long frame would carry
    /// the leader through a wall.
    /// </summary>
    public double LongestFrame { get; set; } = double.PositiveInfinity;

    internal void Advance(double seconds)
    {
        Frame++;
        RealDelta = (float)seconds;
        Real += seconds;
        var scaled = Math.Min(seconds, LongestFrame) * Scale;
        Delta = (float)scaled;
        Now += scaled;
    }
}
