/*
 * Compares loading the game's tables with merely reading the numbers in their file. Open prepares
 * the managers and parses the file once, so the baseline measures reading alone, while Load runs
 * the whole loading anew each time.
 */
using BenchmarkDotNet.Attributes;

namespace Fernway.Bench;

/// <summary>All tables of the game, against a loop that only reads the same bytes, two at a time, with the same reader.</summary>
[InProcess, WarmupCount(5), IterationCount(15), MemoryDiagnoser]
public class TableLoading
{
    readonly EventSlot _slot = new();
    Engine _engine = null!;
    LoadDataManager _tables = null!;
    EventFile _file = null!;

    [GlobalSetup]
    public void Open()
    {
        _engine = new Engine();
        _engine.Tree.Persistent.Add<EventManager>();
        _tables = _engine.Tree.Persistent.Add<LoadDataManager>();
        _file = EventFile.Read("ev_data", _engine.Assets.Get<byte[]>("Bin/ev_data")!);
    }

    [Benchmark(Baseline = true)]
    public int PlainLoop()
    {
        var sum = 0;
        foreach (var eventer in _file.Eventers)
        {
            _slot.Start(_file.Name, eventer, []);
            // Counts the bytes left, two for each read. A single byte at the end is skipped: five
            // bytes give two reads.
            for (var left = eventer.Code.Count; left > 1; left -= 2)
                sum += _slot.ReadShort();
        }
        return sum;
    }

    [Benchmark]
    public int Load()
    {
        var tables = 0;
        // The work happens inside MoveNext, so the loop must run to the end to load everything.
        for (var loading = _tables.DataListLoading(); loading.MoveNext();)
            tables++;
        return tables;
    }
}
