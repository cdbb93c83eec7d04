using BenchmarkDotNet.Columns;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Perfolizer.Horology;

namespace Fernway.Bench;

/// <summary>Many short rounds: on a busy computer their median says more than a few long ones.</summary>
static class ShortRounds
{
    public static IConfig Config => DefaultConfig.Instance
        .AddJob(Job.Default.WithToolchain(InProcessEmitToolchain.Instance)
            .WithWarmupCount(15).WithIterationCount(40).WithIterationTime(TimeInterval.FromMilliseconds(100)))
        .AddColumn(StatisticColumn.Min, StatisticColumn.Median);
}
