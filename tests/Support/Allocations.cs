namespace Fernway.Tests;

/// <summary>Tells what frames cost that should cost nothing.</summary>
public static class Allocations
{
    /// <summary>Bytes that the calling thread takes.</summary>
    public static long Of(Action frames)
    {
        // The runtime hands memory out in blocks of 8 KB. When another test's collection takes one back, its unused rest counts as taken.
        GC.Collect(0);
        var before = GC.GetAllocatedBytesForCurrentThread();
        frames();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
