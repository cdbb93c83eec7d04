namespace Fernway.Field;

/// <summary>How fast the leader walks: he gathers speed frame by frame, and loses it again when he stops.</summary>
public sealed class CharacterMoveCustom
{
    const float AccelRate = 1.2f, BrakeRate = 0.8f;

    float _nowSpeed;

    public float SpeedMin { get; set; } = 0.8f;
    public float SpeedMax { get; set; } = 0.8f;

    public float MoveSpeed => Math.Max(_nowSpeed, SpeedMin);
    public bool AtMinSpeed => _nowSpeed <= SpeedMin;

    /// <summary>Once a frame, whatever its length.</summary>
    public void SetMoveSpeed(bool moving) => _nowSpeed = Math.Clamp(
        moving ? Math.Max(_nowSpeed, SpeedMin) * AccelRate : Math.Min(_nowSpeed, SpeedMax) * BrakeRate, SpeedMin, SpeedMax);
}
