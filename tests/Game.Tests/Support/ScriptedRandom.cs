namespace Fernway.Tests.Support;

/// <summary>
/// Gives the draws that a test lists, each counted from the lower bound of what is asked for. Fails when a draw lies beyond the
/// range, or when there are more questions than draws.
/// </summary>
public sealed class ScriptedRandom(params int[] draws) : IRandom
{
    int _next;

    public bool Done => _next == draws.Length;

    public int Range(int from, int to)
    {
        Assert.True(_next < draws.Length, $"Draw {_next + 1} ({from} to {to}) was not expected.");
        var drawn = draws[_next++];
        Assert.True(drawn == 0 || drawn < to - from, $"Draw {_next} is {drawn}, but the range is {from} to {to}.");
        return from + drawn;
    }

    public float Range(float from, float to) => throw new NotSupportedException("Scripted draws are whole numbers.");
}
