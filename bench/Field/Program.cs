using BenchmarkDotNet.Running;
using Fernway.Bench;
using Fernway.Bench.Field;

BenchmarkRunner.Run([typeof(CrowdedMap), typeof(Routes)], ShortRounds.Config);
