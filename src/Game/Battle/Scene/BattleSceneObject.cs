using System.Numerics;

namespace Fernway.Battle;

/// <summary>
/// The settings of a battle's look. Times are multiplied by <see cref="BattleSpeed.GetBtlSpeed"/>, a third at normal speed. The times
/// that are not settings are constants of the class that uses them.
/// </summary>
public sealed record BattleSceneObject
{
    /// <summary>The view comes nearer as the battle opens.</summary>
    public float InitZoomRate { get; init; } = 0.87f;
    public float InitZoomTime { get; init; } = 0.25f;

    /// <summary>In fractions of the screen. During the commands the scene moves up by the difference of the two.</summary>
    public Vector2 DefaultZoomCenterViewPort { get; init; } = new(0.5f, 0.5f);
    public Vector2 UpZoomCenterViewPort { get; init; } = new(0.5f, 0.51f);
    public float UpZoomTime { get; init; } = 0.2f;

    /// <summary>By the level that an effect asks for.</summary>
    public float[] m_zoomValues { get; init; } = [1.08f, 1.15f, 1.25f];
    public float[] m_zoomTimes { get; init; } = [0.4f, 0.4f, 0.5f];
    public float m_zoomOffTime { get; init; } = 0.5f;

    /// <summary>By level: pixels, seconds, and how often the curve runs in that time (twice at most).</summary>
    public float[] m_shakeLevels { get; init; } = [10, 20, 34];
    public float[] m_shakeTimes { get; init; } = [0.7f, 0.9f, 1.2f];
    public float[] m_shakeCurveRepeatScales { get; init; } = [1, 2, 2];
    public Curve m_shakeCurve { get; init; } = new((0, 0), (0.15f, 1), (0.4f, -1), (0.65f, 0.6f), (0.85f, -0.3f), (1, 0));

    /// <summary>How a blow throws a member's portrait about, in pixels.</summary>
    public float PlayerUIShakeTime { get; init; } = 0.9f;
    public Vector2 PlayerUIShakeLevel_1 { get; init; } = new(22, 0);
    public Curve PlayerUIShakeCurve { get; init; } =
        new((0, 0), (0.1f, 1), (0.3f, -1), (0.5f, 0.7f), (0.7f, -0.5f), (0.85f, 0.25f), (1, 0));

    public Vector2 PlayerUISelectScale { get; init; } = new(1.12f);
    public Color PlayerUIDarkColor { get; init; } = new(0.3f, 0.27f, 0.36f);

    /// <summary>Mixed into the enemies that are not chosen; its alpha is not used.</summary>
    public Color EffectDarkColor { get; init; } = new(0, 0, 0, 0.8f);

    /// <summary>The curve is read backwards, from 1 to 0, and weighs the value that the gauge comes from.</summary>
    public float m_sp_gaugeProcTime { get; init; } = 0.6f;
    public Curve m_sp_gaugeProcCurve { get; init; } = new((0, 0), (0.5f, 0.3f), (1, 1));

    /// <summary>How a label over a fighter appears and rises. It rises steadily, to make room for the next one.</summary>
    public Curve m_actionViewAlphaCurve { get; init; } = new((0, 0), (0.1f, 1), (0.85f, 1), (1, 0));
    public Curve m_actionViewMoveCurve { get; init; } = new((0, 0), (1, 1));
}
