using System.Numerics;

namespace Fernway.Effects;

/// <summary>What becomes of an effect that has played out.</summary>
public enum EffectEnd { Destroy, Keep, Hide }

/// <summary>How an effect is shown.</summary>
public sealed record EffectPlay
{
    /// <summary>In world space; the parent only takes the effect along.</summary>
    public Vector3 Position { get; init; }

    /// <summary>Relative to the parent.</summary>
    public Vector2 Scale { get; init; } = Vector2.One;
    public int Layer { get; init; }
    public int Order { get; init; }
    public int Action { get; init; }
    public float Speed { get; init; } = 1;

    /// <summary>Seconds between the start and the moment in which it is seen.</summary>
    public float Delay { get; init; }
    public bool Loop { get; init; }
    public EffectEnd End { get; init; }

    /// <summary>Drawn among the screen canvases by its order; its position is then a pixel of the screen.</summary>
    public bool OverCamera { get; init; }
}
