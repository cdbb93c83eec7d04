using System.Numerics;

namespace Fernway.Battle;

/// <summary>What can be tuned about how a battle looks. Times are for the slowest speed at which everything takes a third of them.</summary>
public sealed record BattleSceneObject
{
    /// <summary>The view comes nearer as the battle opens.</summary>
    public float InitZoomRate { get; init; } = 0.87f;
    public float InitZoomTime { get; init; } = 0.75f;

    /// <summary>While commands are given, the scene makes room for the party.</summary>
    public Vector2 CommandShift { get; init; } = new(0, 24);
    public float UpZoomTime { get; init; } = 0.2f;

    /// <summary>By the level that an effect asks for.</summary>
    public float[] m_zoomValues { get; init; } = [1.08f, 1.15f, 1.25f];
    public float[] m_zoomTimes { get; init; } = [0.4f, 0.4f, 0.5f];
    public float m_zoomOffTime { get; init; } = 0.5f;

    /// <summary>By level, in pixels and seconds, and how often the curve runs in that time.</summary>
    public float[] m_shakeLevels { get; init; } = [10, 20, 34];
    public float[] m_shakeTimes { get; init; } = [0.7f, 0.9f, 1.2f];
    public Curve m_shakeCurve { get; init; } = new((0, 0), (0.1f, 1), (0.3f, -1), (0.5f, 0.7f), (0.7f, -0.5f), (0.85f, 0.25f), (1, 0));

    public float PlayerUIShakeTime { get; init; } = 0.9f;
    public Vector2 PlayerUIShakeLevel { get; init; } = new(22, 0);

    public float PlayerUISelectScale { get; init; } = 1.06f;
    public float PlayerUISmallScale { get; init; } = 0.86f;
    public Color PlayerUIDarkColor { get; init; } = new(0.3f, 0.27f, 0.36f);
    public float EnemySelectOtherDark { get; init; } = 0.45f;

    public float m_sp_gaugeProcTime { get; init; } = 0.6f;

    /// <summary>How a label over a fighter appears and rises.</summary>
    public Curve m_actionViewAlphaCurve { get; init; } = new((0, 0), (0.12f, 1), (0.8f, 1), (1, 0));
    public Curve m_actionViewMoveCurve { get; init; } = new((0, 0), (0.15f, 0.35f), (1, 0.5f));
}
