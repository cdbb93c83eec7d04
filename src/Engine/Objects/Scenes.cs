namespace Engine2D;

/// <summary>Scenes are builder methods by path. A change is asked for here and happens at a fixed moment of a later frame.</summary>
public sealed class Scenes
{
    readonly Tree _tree;
    readonly Dictionary<string, Action<SceneObject>> _builders = [];
    readonly List<SceneLoad> _loads = [];

    internal Scenes(Tree tree) => _tree = tree;

    public void Register(string path, Action<SceneObject> build) => _builders.Add(path, build);

    /// <summary>Prepares a scene. It opens in the frame after <see cref="SceneLoad.MayOpen"/> is set, on top of the others or instead of them.</summary>
    public SceneLoad Load(string path, bool onTop = false)
    {
        if (!_builders.TryGetValue(path, out var build))
            throw new ArgumentException($"There is no scene \"{path}\".", nameof(path));
        var load = new SceneLoad(path, onTop, build);
        _loads.Add(load);
        return load;
    }

    internal void MakeDueChange()
    {
        if (_loads.Find(static l => l.MayOpen) is not { } due)
            return;
        _loads.Remove(due);
        if (!due.OnTop)
            while (_tree.Roots.Count > 1)
                _tree.RemoveRoot(_tree.Roots[1]);
        var root = _tree.AddRoot(due.Path);
        SceneObject.Make(root, due.Path, due.Build);
        due.Progress = 1;
    }
}

/// <summary>A scene on its way in.</summary>
public sealed class SceneLoad
{
    internal SceneLoad(string path, bool onTop, Action<SceneObject> build) => (Path, OnTop, Build) = (path, onTop, build);

    public string Path { get; }
    public bool OnTop { get; }
    internal Action<SceneObject> Build { get; }

    /// <summary>0.9 when everything is ready, 1 once the scene is open.</summary>
    public float Progress { get; internal set; } = 0.9f;
    public bool MayOpen { get; set; }
}
