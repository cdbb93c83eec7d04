using System.Numerics;

namespace Fernway.Frame;

// Numbers between bounds.
public static partial class Util
{
    const float Epsilon = 1.1920929e-7f;

    /// <summary>Carries a value over from one range to another; outside the first it lands outside the second.</summary>
    public static float Map(float _val, float _s_1, float _e_1, float _s_2, float _e_2) =>
        (_val - _s_1) / (_e_1 - _s_1) * (_e_2 - _s_2) + _s_2;

    public static float Map_Clamp(float _val, float _s_1, float _e_1, float _s_2, float _e_2) =>
        Map(Math.Clamp(_val, _s_1, _e_1), _s_1, _e_1, _s_2, _e_2);

    public static Vector2 Map_Clamp(float _val, float _s_1, float _e_1, Vector2 _s_2, Vector2 _e_2) =>
        _s_2 + Map_Clamp(_val, _s_1, _e_1, 0, 1) * (_e_2 - _s_2);

    public static bool ApproximatelyEqual(float _a, float _b) => _a >= _b - Epsilon && _a <= _b + Epsilon;
    public static bool ApproximatelyEqual(Vector2 _a, Vector2 _b) => ApproximatelyEqual(_a.X, _b.X) && ApproximatelyEqual(_a.Y, _b.Y);

    /// <summary>The share of a span of time that is left, from 1 to 0. No span has nothing left.</summary>
    public static float Remaining(double end, double now, double span) => span > 0 ? (float)Math.Clamp((end - now) / span, 0, 1) : 0;

    /// <summary>Rises from 0 to a height, falls back, and begins again.</summary>
    public static float PingPong(double way, float height) => height - Math.Abs((float)(way % (2 * height)) - height);

    /// <summary>Thousands are parted by commas. Negative numbers stay plain.</summary>
    public static string ConvertSeparator_1000(int _value) => _value < 1000 ? _value.ToString() : _value.ToString("N0");
}
