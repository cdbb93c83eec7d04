namespace Fernway.Field;

/// <summary>How fast the leader walks: speed is gathered frame by frame, and lost again after the input ends.</summary>
public sealed class CharacterMoveCustom
{
    float NowSpeed;

    public float SpeedMin { get; set; } = 0.8f;
    public float SpeedMax { get; set; } = 0.8f;
    public float AccelRate { get; set; } = 1.2f;
    public float BrakeRate { get; set; } = 0.8f;

    /// <summary>Without these the leader is at top speed at once, and stops at once.</summary>
    public bool IsAccel { get; set; } = true;
    public bool IsBrake { get; set; } = true;

    public float GetMoveSpeed() => Math.Max(NowSpeed, SpeedMin);
    public bool CheckMinSpeed() => NowSpeed <= SpeedMin;

    /// <summary>Once a frame, whatever its length.</summary>
    public void SetMoveSpeed(bool moving) => NowSpeed = Math.Clamp(
        moving ? IsAccel ? Math.Max(NowSpeed, SpeedMin) * AccelRate : SpeedMax
        : IsBrake ? Math.Min(NowSpeed, SpeedMax) * BrakeRate : SpeedMin, SpeedMin, SpeedMax);
}
