/*
 * Runs the list scrolling benchmark with the shared short-round settings.
 */
using BenchmarkDotNet.Running;
using Fernway.Bench;
using Fernway.Bench.Screens;

BenchmarkRunner.Run([typeof(ListScrolling)], ShortRounds.Config);
