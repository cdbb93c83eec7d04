using BenchmarkDotNet.Columns;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Fernway.Bench.Field;
using Perfolizer.Horology;

// Many short rounds: on a busy computer their median says more than a few long ones.
var job = Job.Default.WithToolchain(InProcessEmitToolchain.Instance)
    .WithWarmupCount(10).WithIterationCount(40).WithIterationTime(TimeInterval.FromMilliseconds(100));
BenchmarkRunner.Run([typeof(CrowdedMap), typeof(Routes)], DefaultConfig.Instance.AddJob(job).AddColumn(StatisticColumn.Median));
