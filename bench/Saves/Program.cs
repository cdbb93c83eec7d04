/*
 * Runs the three save benchmarks with the shared short-round settings.
 */
using BenchmarkDotNet.Running;
using Fernway.Bench;
using Fernway.Bench.Saves;

BenchmarkRunner.Run([typeof(EncodeSlot), typeof(AutomaticSave), typeof(PartyStatus)], ShortRounds.Config);
