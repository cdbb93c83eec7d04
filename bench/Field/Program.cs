/*
 * Measures loads when the sole argument is "loads", otherwise runs the benchmarks.
 */
using BenchmarkDotNet.Running;
using Fernway.Bench;
using Fernway.Bench.Field;

if (args is ["loads"])
    Loads.Run();
else
    BenchmarkRunner.Run([typeof(CrowdedMap), typeof(Routes)], ShortRounds.Config);
