namespace Engine2D;

/// <summary>
/// Pictures, sounds and records. Those that come with the program are there at once, by path; those of the installable groups
/// are loaded by key. Nothing is ever released: the same name always gives the same object, so nobody may write into one.
/// </summary>
public sealed class Assets
{
    readonly BuiltInFiles _builtIn;
    readonly Action<string> _log;
    readonly Queue<AssetLoad> _loads = [];
    BundleFiles? _bundles;
    Task _worker = Task.CompletedTask;

    /// <param name="folder">What the content builder made.</param>
    /// <param name="installFolder">Where the groups get installed.</param>
    internal Assets(string folder, string installFolder, Action<string> log)
    {
        _log = log;
        _builtIn = new BuiltInFiles(folder);
        Groups = new AssetGroups(Path.Combine(folder, "Groups"), installFolder, () => _bundles = null);
    }

    public AssetGroups Groups { get; }

    /// <summary>Loads take as long as they take, beside the game; else every load is done in the next frame.</summary>
    public bool InBackground { get; set; }

    /// <summary>An asset that comes with the program, null when there is none at this path.</summary>
    public T? Get<T>(string path) where T : class => _builtIn.Get<T>(path);

    /// <summary>
    /// Starts loading an asset of a group. Loads end in the order in which they began. A missing asset ends its load, too,
    /// with null, and is logged.
    /// </summary>
    public AssetLoad<T> Load<T>(string key, Action<T?>? whenDone = null) where T : class
    {
        var load = new AssetLoad<T>(key, whenDone);
        _loads.Enqueue(load);
        if (InBackground)
        {
            var files = _bundles ??= Groups.Open();
            load.Work = _worker = _worker.ContinueWith(_ => load.Make(files), TaskScheduler.Default);
        }
        return load;
    }

    internal void ReportLoads()
    {
        Groups.CopyNextPiece();
        for (var due = _loads.Count; due > 0 && (_loads.Peek().Work?.IsCompleted ?? true); due--)
        {
            var load = _loads.Dequeue();
            if (load.Work == null)
                load.Make(_bundles ??= Groups.Open());
            else
                load.Work.GetAwaiter().GetResult();
            if (load.Fault != null)
                _log(load.Fault);
            load.Report();
        }
    }
}
