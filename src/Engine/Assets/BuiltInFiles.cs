namespace Engine2D;

/// <summary>What comes with the program. Names are looked up among the files found at the start, so none leads out of the folder.</summary>
sealed class BuiltInFiles : AssetFiles
{
    readonly string _folder;
    readonly HashSet<string> _files = [];

    public BuiltInFiles(string folder)
    {
        _folder = folder;
        if (Directory.Exists(folder))
            foreach (var path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
                _files.Add(AssetPath.Relative(folder, path));
    }

    protected override byte[]? Read(string file) => _files.Contains(file) ? File.ReadAllBytes(Path.Combine(_folder, file)) : null;
    protected override string Where(string file) => Path.Combine(_folder, file);
}
