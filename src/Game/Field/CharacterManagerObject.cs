namespace Fernway.Field;

/// <summary>How the party walks. The manager keeps these for the whole run, so what the debug pages tune outlives the leader.</summary>
public sealed record CharacterManagerObject
{
    /// <summary>The leader keeps to the eight directions in which it can look; off, it goes exactly where the stick points.</summary>
    public bool IsMoveDirectionEight { get; set; } = true;

    public float DashSpeedRate { get; set; } = 2;

    /// <summary>How fast the party's sheets play; 12 is as they were drawn.</summary>
    public int NormalAnimSpeed { get; set; } = 6;
    public int DashAnimSpeed { get; set; } = 12;
}
