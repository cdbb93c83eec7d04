using BenchmarkDotNet.Attributes;

namespace Fernway.Bench;

/// <summary>A command that turns a flag on, in a slot that has run before, against a call through a delegate.</summary>
[InProcess, WarmupCount(5), IterationCount(15), MemoryDiagnoser]
public class ControlCommand
{
    const int Commands = 1000;

    Engine _engine = null!;
    EventManager _events = null!;

    // Several, or the runtime would guess the one and only target and call it directly.
    readonly Func<int, int>[] _calls = [static value => value + 1, static value => value + 2, static value => value + 3, static value => value + 4];

    [GlobalSetup]
    public void Open()
    {
        _engine = new Engine { ContentFolder = Directory.CreateTempSubdirectory("bench-").FullName };
        _events = _engine.Tree.Persistent.Add<EventManager>();

        // A thousand times EF_ON 5, then the end of the frame and back to the start.
        var code = new byte[4 * Commands + 4];
        for (var i = 0; i < Commands; i++)
            (code[4 * i + 1], code[4 * i + 3]) = ((byte)EventNames.EV_EF_ON, 5);
        code[^1] = (byte)EventNames.EV_BACK_BLOCK;
        var folder = Directory.CreateDirectory(Path.Combine(_engine.ContentFolder, "Bin")).FullName;
        File.WriteAllBytes(Path.Combine(folder, "ev.bytes"), new EventFile("ev", [new("LOOP", [], code)]).Write());
        File.WriteAllBytes(Path.Combine(folder, "ev_str_ev_jp.bytes"), StringFile.Write([]));
        _events.SetEventer("ev", "LOOP");
        _events.PlayEventAll();
    }

    [GlobalCleanup]
    public void Close() => Directory.Delete(_engine.ContentFolder, recursive: true);

    [Benchmark(Baseline = true, OperationsPerInvoke = Commands)]
    public int IndirectCall()
    {
        var value = 0;
        for (var i = 0; i < Commands; i++)
            value = _calls[i & 3](value);
        return value;
    }

    [Benchmark(OperationsPerInvoke = Commands)]
    public void TurnFlagOn() => _events.PlayEventAll();
}
