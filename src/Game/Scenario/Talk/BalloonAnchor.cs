using System.Numerics;
using Fernway.Frame;

namespace Fernway.Scenario;

/// <summary>Where the speaker is at a balloon: one that hangs at its right edge lies to the speaker's left.</summary>
public enum eAnchorX { Left, Center, Right }

/// <summary>Top lies above the speaker.</summary>
public enum eAnchorY { Top, Bottom }

/// <summary>How a balloon hangs at its speaker.</summary>
public readonly record struct BalloonAnchor(eAnchorX X, eAnchorY Y)
{
    /// <summary>As scripts number them; what they don't know lies above, to the left.</summary>
    public static BalloonAnchor Of(int number) => number is < 0 or > 5
        ? new BalloonAnchor(eAnchorX.Right, eAnchorY.Top)
        : new BalloonAnchor(eAnchorX.Right - number % 3, number < 3 ? eAnchorY.Top : eAnchorY.Bottom);

    /// <summary>The point of the balloon that stays where it is while it grows.</summary>
    public Vector2 Pivot => new((int)X / 2f, (int)Y);

    /// <summary>From the speaker's feet to the near edge of the balloon, in its own units.</summary>
    public float Height => Y == eAnchorY.Top ? ConstNames.HUKIDASHI_WINDOW_POS_Y_TOP : ConstNames.HUKIDASHI_WINDOW_POS_Y_BOTTOM;

    /// <summary>The place that a balloon takes.</summary>
    public Rect Around(Vector2 speaker, Vector2 size, float scale) =>
        new(speaker + new Vector2(0, Height * scale) - Pivot * size * scale, size * scale);

    /// <summary>How far the balloon has to move to lie in view: its speaker may stand outside.</summary>
    public Vector2 WayInto(Rect view, Vector2 speaker, Vector2 size, float scale)
    {
        var at = Around(speaker, size, scale);
        return Vector2.Max(view.Min - at.Min, Vector2.Zero) + Vector2.Min(view.Max - at.Max, Vector2.Zero);
    }

    /// <summary>Turns it so that the balloon can be read whole, if that can be.</summary>
    public BalloonAnchor FitInto(Rect view, Vector2 speaker, Vector2 size, float scale)
    {
        var fitting = this;
        for (var pass = 0; pass < 2; pass++)
        {
            var (before, at) = (fitting, fitting.Around(speaker, size, scale));
            var (left, right) = (at.X < view.X, at.Right > view.Right);
            if (left || right)
                fitting = fitting with { X = pass == 1 ? eAnchorX.Center : left ? eAnchorX.Left : eAnchorX.Right };
            if (at.Y < view.Y)
                fitting = fitting with { Y = eAnchorY.Top };
            else if (at.Top > view.Top)
                fitting = fitting with { Y = eAnchorY.Bottom };
            if (fitting == before)
                break;
        }
        return fitting;
    }
}
