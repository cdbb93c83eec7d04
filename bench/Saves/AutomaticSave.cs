namespace Fernway.Bench.Saves;

/// <summary>A whole automatic save, as every map change writes it, against writing the same two files with their bytes at hand.</summary>
[MemoryDiagnoser]
public class AutomaticSave
{
    SaveDataManager _save = null!;
    Engine _engine = null!;
    byte[][] _files = null!;

    [GlobalSetup]
    public void SetUp()
    {
        (_save, _engine) = (PlayedGame.Make(), Engine.Current);
        _save.Auto_All(true, true);
        _files = [.. Directory.EnumerateFiles(_engine.Storage.Folder).Select(File.ReadAllBytes)];
    }

    [GlobalCleanup]
    public void CleanUp() => _engine.Dispose();

    [Benchmark(Baseline = true)]
    public void TheFilesAlone()
    {
        _engine.Storage.Write("first", _files[0], out _);
        _engine.Storage.Write("second", _files[1], out _);
    }

    [Benchmark]
    public void Auto_All() => _save.Auto_All(true, true);
}
