using System.Numerics;

namespace Fernway.Effects;

/// <summary>Where a character looks, counted from down towards the right.</summary>
public enum ePlayDir { Down, Down_Right, Right, Up_Right, Up, Up_Left, Left, Down_Left }

public enum eFixActionType { None = -1, Idle, Move }

public static class eAnimDirExtension
{
    const float Diagonal = 0.70710678f;

    static readonly Vector2[] Vectors =
    [
        new(0, -1), new(Diagonal, -Diagonal), new(1, 0), new(Diagonal, Diagonal), new(0, 1), new(-Diagonal, Diagonal), new(-1, 0),
        new(-Diagonal, -Diagonal),
    ];

    public static Vector2 GetVector(this ePlayDir dir) => (uint)dir < (uint)Vectors.Length ? Vectors[(int)dir] : Vector2.Zero;

    /// <summary>The direction in whose eighth of the circle a vector points; with four directions the diagonals are up or down.</summary>
    public static ePlayDir GetPlayDirFromDirection(Vector2 direction, bool four)
    {
        // From straight down, positive towards the right. Borders belong to the sector below them.
        var angle = MathF.Atan2(direction.X, -direction.Y);
        if (four)
            return angle switch
            {
                > 1.1780972f and <= 1.9634955f => ePlayDir.Right,
                > -1.9634955f and <= -1.1780972f => ePlayDir.Left,
                > -1.1780972f and <= 1.1780972f => ePlayDir.Down,
                _ => ePlayDir.Up,
            };
        return angle switch
        {
            > -0.3926991f and <= 0.3926991f => ePlayDir.Down,
            > 0.3926991f and <= 1.1780972f => ePlayDir.Down_Right,
            > 1.1780972f and <= 1.9634955f => ePlayDir.Right,
            > 1.9634955f and <= 2.7488937f => ePlayDir.Up_Right,
            > -1.1780972f and <= -0.3926991f => ePlayDir.Down_Left,
            > -1.9634955f and <= -1.1780972f => ePlayDir.Left,
            > -2.7488937f and <= -1.9634955f => ePlayDir.Up_Left,
            _ => ePlayDir.Up,
        };
    }

    /// <summary>The animation of a sheet that shows a direction: standing first, then walking.</summary>
    public static int ConvertToAnimationNumber(ePlayDir dir, eXmlType type, eFixActionType action) => type switch
    {
        eXmlType.Other => 0,
        eXmlType.Four_Dir => (int)dir / 2 + Math.Max(0, (int)action) * 4,
        _ => (int)dir + Math.Max(0, (int)action) * 8,
    };

    /// <summary>The way back: the direction that an animation shows.</summary>
    public static ePlayDir ConvertActionNumberToDirection(int number, eXmlType type) => type switch
    {
        eXmlType.Other => ePlayDir.Down,
        eXmlType.Four_Dir => (ePlayDir)(Math.Max(0, number % 4) * 2),
        _ => (ePlayDir)Math.Max(0, number % 8),
    };
}
