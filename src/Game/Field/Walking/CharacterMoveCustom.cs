namespace Fernway.Field;

/// <summary>How fast the leader walks: he gathers speed frame by frame, and loses it again when he stops.</summary>
public sealed class CharacterMoveCustom
{
    float _nowSpeed;

    public float SpeedMin { get; set; } = 0.8f;
    public float SpeedMax { get; set; } = 0.8f;
    public float AccelRate { get; set; } = 1.2f;
    public float BrakeRate { get; set; } = 0.8f;

    /// <summary>Without these he walks at once as fast as he can, and stops at once.</summary>
    public bool IsAccel { get; set; } = true;
    public bool IsBrake { get; set; } = true;

    public float MoveSpeed => Math.Max(_nowSpeed, SpeedMin);
    public bool AtMinSpeed => _nowSpeed <= SpeedMin;

    /// <summary>Once a frame, whatever its length.</summary>
    public void SetMoveSpeed(bool moving) => _nowSpeed = Math.Clamp(
        moving ? IsAccel ? Math.Max(_nowSpeed, SpeedMin) * AccelRate : SpeedMax
        : IsBrake ? Math.Min(_nowSpeed, SpeedMax) * BrakeRate : SpeedMin, SpeedMin, SpeedMax);
}
