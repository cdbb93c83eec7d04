namespace Fernway.Tests;

/// <summary>Tells what frames cost that should cost nothing.</summary>
public static class Allocations
{
    /// <summary>Bytes that the calling thread takes each time. What happens once does not count, be it the runtime's own.</summary>
    public static long Of(Action frames)
    {
        var least = long.MaxValue;
        for (var time = 0; time < 5 && least > 0; time++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            frames();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
