namespace Fernway.Battle;

/// <summary>How the digits of one kind of number move, in pixels. Every curve runs over the progress of the motion, from 0 to 1.</summary>
/// <param name="PlayTime">Multiplied by the battle's speed factor.</param>
/// <param name="MarginX">From the middle of one digit to that of the next.</param>
public sealed record BattleNumberMotionData(float PlayTime, float SizeWidth, float SizeHeight, float MarginX)
{
    static readonly Curve Pops = new((0, 1.6f), (0.12f, 1), (1, 1));

    public float MoveXDiff { get; init; }
    public Curve MoveXCurve { get; init; } = new();
    public float MoveYDiff { get; init; }
    public Curve MoveYCurve { get; init; } = new((0, 0), (0.12f, 1), (0.3f, 0.55f), (0.4f, 0.7f), (0.5f, 0.55f), (1, 0.6f));
    public bool IsAlphaUse { get; init; } = true;
    public Curve AlphaCurve { get; init; } = new((0, 1), (0.75f, 1), (1, 0));
    public bool IsScaleUse { get; init; } = true;
    public Curve ScaleXCurve { get; init; } = Pops;
    public Curve ScaleYCurve { get; init; } = Pops;
}

/// <summary>The settings of the numbers that jump off a fighter.</summary>
public sealed record BattleNumberCreatorObject
{
    static readonly Curve Slows = new((0, 0), (0.2f, 0.7f), (0.5f, 0.95f), (1, 1));

    /// <summary>Between two digits of a number that the queue starts.</summary>
    public float DigitDelayTime { get; init; } = 0.1f;

    /// <summary>
    /// By motion kind: damage and healing bounce, a miss slips aside, the critical mark flares. SP leap from their gauge over the panel and
    /// are seen only there, so that they hide neither the name nor a gauge.
    /// </summary>
    public BattleNumberMotionData[] MotionList { get; init; } =
    [
        new(2.1f, 56, 72, 48) { MoveYDiff = 70 },
        new(1.8f, 186, 54, 0) { MoveXDiff = 70, MoveXCurve = Slows, IsScaleUse = false },
        new(2.1f, 96, 96, 0) { MoveYDiff = 110, ScaleXCurve = new((0, 0.3f), (0.1f, 1.5f), (0.25f, 1), (1, 1)) },
        new(2.1f, 77, 99, 66) { MoveYDiff = 70 },
        new(2.1f, 42, 54, 36)
        {
            MoveYDiff = 156, MoveYCurve = new((0, 0), (0.12f, 0.97f), (1, 1)), IsScaleUse = false,
            AlphaCurve = new((0, 0), (0.12f, 0), (0.16f, 1), (0.8f, 1), (1, 0)),
        },
    ];
}
