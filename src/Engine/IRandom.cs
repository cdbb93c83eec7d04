namespace Engine2D;

/// <summary>Where chance comes from. Rules get it passed in, so a test can script every draw.</summary>
public interface IRandom
{
    /// <summary>A whole number from <paramref name="from"/> up to but not including <paramref name="to"/>; from itself when both are equal.</summary>
    int Range(int from, int to);
    float Range(float from, float to);
}

public sealed class SeededRandom(int seed) : IRandom
{
    readonly Random _random = new(seed);

    public int Range(int from, int to) => from == to ? from : _random.Next(from, to);
    public float Range(float from, float to) => from + (to - from) * _random.NextSingle();
}
