namespace Engine2D;

/// <summary>Chance without jumps: a smooth landscape of values from 0 to 1, the same each time.</summary>
public static class Noise
{
    public static float At(float x, float y)
    {
        var (column, row) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var (right, up) = (Ease(x - column), Ease(y - row));
        return float.Lerp(
            float.Lerp(Corner(column, row), Corner(column + 1, row), right),
            float.Lerp(Corner(column, row + 1), Corner(column + 1, row + 1), right), up);
    }

    static float Ease(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    /// <summary>The bits of the place, stirred until neighbours have nothing in common.</summary>
    static float Corner(int column, int row)
    {
        var bits = (uint)column * 0x9E3779B1 ^ (uint)row * 0x85EBCA77;
        bits = (bits ^ bits >> 15) * 0xC2B2AE3D;
        bits ^= bits >> 13;
        return (bits & 0xFFFFFF) / (float)0xFFFFFF;
    }
}
