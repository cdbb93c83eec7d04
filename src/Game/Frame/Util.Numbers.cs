using System.Numerics;

namespace Fernway.Frame;

// Numbers between bounds.
public static partial class Util
{
    const float Epsilon = 1.1920929e-7f;

    /// <summary>Carries a value over from one range to another; outside the first it lands outside the second.</summary>
    public static float Map(float val, float s1, float e1, float s2, float e2) =>
        (val - s1) / (e1 - s1) * (e2 - s2) + s2;

    public static float Map_Clamp(float val, float s1, float e1, float s2, float e2) =>
        Map(Math.Clamp(val, s1, e1), s1, e1, s2, e2);

    public static Vector2 Map_Clamp(float val, float s1, float e1, Vector2 s2, Vector2 e2) =>
        s2 + Map_Clamp(val, s1, e1, 0, 1) * (e2 - s2);

    public static bool ApproximatelyEqual(float a, float b) => a >= b - Epsilon && a <= b + Epsilon;
    public static bool ApproximatelyEqual(Vector2 a, Vector2 b) => ApproximatelyEqual(a.X, b.X) && ApproximatelyEqual(a.Y, b.Y);

    /// <summary>The share of a span of time that is left, from 1 to 0. No span has nothing left.</summary>
    public static float Remaining(double end, double now, double span) => span > 0 ? (float)Math.Clamp((end - now) / span, 0, 1) : 0;

    /// <summary>Rises from 0 to a height, falls back, and begins again.</summary>
    public static float PingPong(double way, float height) => height - Math.Abs((float)(way % (2 * height)) - height);

    /// <summary>Thousands are parted by commas. Negative numbers stay plain.</summary>
    public static string ConvertSeparator_1000(int value) => value < 1000 ? value.ToString() : value.ToString("N0");
}
