/*
 * Measures map changes and returns from battle in one running game, so later loads meet whatever
 * earlier ones left in memory. The first change to the world map is reported by itself, and the
 * repeated ones go into lists whose medians are printed.
 */
using System.Diagnostics;
using static Fernway.Bench.Field.RunningGame;

namespace Fernway.Bench.Field;

/// <summary>What map loads cost. A load is all its frames up to the first half second in view.</summary>
static class Loads
{
    /// <summary>
    /// An odd number has a true middle: index 41 / 2 = 20 has twenty samples on either side.
    /// </summary>
    const int Samples = 41;

    public static void Run()
    {
        var game = new RunningGame(Village);
        Console.WriteLine($"first change to the world map: {Measure(() => game.GoTo(World)).Megabytes:0.0} MB");
        var (village, world, change) = (new List<Cost>(), new List<Cost>(), new List<Cost>());
        for (var i = 0; i < Samples; i++)
        {
            // The order matters: each battle is entered from the map whose return is measured, and
            // the change to the world map starts in the village. Going to the village and entering
            // battles stay outside the measurements.
            game.GoTo(Village);
            game.EnterBattle();
            village.Add(Measure(game.ComeBack));
            change.Add(Measure(() => game.GoTo(World)));
            game.EnterBattle();
            world.Add(Measure(game.ComeBack));
        }
        Console.WriteLine($"change to the world map: {Median(change)}");
        Console.WriteLine($"back from a battle: village {Median(village)}, world map {Median(world)}, "
            + $"ratio {Median(world).Milliseconds / Median(village).Milliseconds:0.00}");

        // Sorted by time, so the megabytes shown are those of the median run, not a median of
        // their own.
        static Cost Median(List<Cost> costs) => costs.OrderBy(cost => cost.Milliseconds).ElementAt(costs.Count / 2);
    }

    static Cost Measure(Action load)
    {
        // Counts the allocations of all threads, not just this one.
        var (start, allocated) = (Stopwatch.GetTimestamp(), GC.GetTotalAllocatedBytes(precise: true));
        load();
        return new Cost(Stopwatch.GetElapsedTime(start).TotalMilliseconds, (GC.GetTotalAllocatedBytes(precise: true) - allocated) / 1e6);
    }

    readonly record struct Cost(double Milliseconds, double Megabytes)
    {
        public override string ToString() => $"{Milliseconds:0.0} ms and {Megabytes:0.0} MB";
    }
}
