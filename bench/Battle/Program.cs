/*
 * Runs the action benchmark and hands the command line to BenchmarkDotNet.
 */
using BenchmarkDotNet.Running;
using Fernway.Bench.Battle;

BenchmarkRunner.Run<ActionBench>(args: args);
