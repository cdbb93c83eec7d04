namespace Fernway.Field;

/// <summary>How high the ground is under the corners of the leader's box; -1 where a tile or a person blocks.</summary>
public readonly record struct CornerSteps(int UpperLeft, int UpperRight, int LowerLeft, int LowerRight)
{
    public static readonly CornerSteps None = new(-1, -1, -1, -1);

    public bool AreAll(int step) => this == new CornerSteps(step, step, step, step);

    /// <summary>Land, and even enough.</summary>
    public bool CanStand =>
        IsLand(UpperLeft) && IsLand(UpperRight) && IsLand(LowerLeft) && IsLand(LowerRight)
        && Meet(UpperLeft, UpperRight) && Meet(LowerLeft, LowerRight) && Meet(UpperLeft, LowerLeft) && Meet(UpperRight, LowerRight);

    static bool IsLand(int step) => step is not (-1 or TileMapData.STEP_UMI);
    static bool Meet(int a, int b) => Math.Abs(a - b) < TileMapData.STEP_SURPASS_NUMBER;
}
