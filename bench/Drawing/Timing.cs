using System.Diagnostics;
using Raylib_cs;

namespace Fernway.Bench.Drawing;

/// <summary>Median times of one way to draw a frame: until the graphics card has its orders, and until the picture is there.</summary>
sealed class Timing(Action draw)
{
    readonly List<double> _handedOver = [], _drawn = [];

    public double HandedOver => Median(_handedOver);
    public double Drawn => Median(_drawn);
    public long Allocated { get; private set; }

    public unsafe void Run(RenderTexture2D target, bool counts)
    {
        Raylib.BeginTextureMode(target);
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        draw();
        var handedOver = Stopwatch.GetElapsedTime(start);
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        // Reading a pixel waits until everything is drawn.
        Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));
        var drawn = Stopwatch.GetElapsedTime(start);
        Raylib.EndTextureMode();
        if (!counts)
            return;
        _handedOver.Add(handedOver.TotalMilliseconds);
        _drawn.Add(drawn.TotalMilliseconds);
        Allocated += allocated;
    }

    static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);
}
