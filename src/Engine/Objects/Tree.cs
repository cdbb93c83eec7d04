namespace Engine2D;

/// <summary>All objects that exist, and the lists from which the frame calls their components.</summary>
public sealed class Tree
{
    readonly List<SceneObject> _roots = [];
    readonly StepList _steps = new(c => c.StepOrder);
    readonly StepList _lateSteps = new(c => c.LateStepOrder);
    readonly List<Component> _unstarted = [];
    readonly List<IAlive> _dead = [];
    readonly List<Component> _resuming = [];
    long _age;

    internal Tree() { }

    /// <summary>What hangs here outlives scene changes.</summary>
    public SceneObject Persistent => _roots[0];

    /// <summary>The root of the newest scene: objects without a parent go here.</summary>
    public SceneObject Newest => _roots[^1];

    /// <summary>The persistent root and the root of each scene, oldest first.</summary>
    public IReadOnlyList<SceneObject> Roots => _roots;

    /// <summary>The first live component of a type over all scenes, hidden ones included.</summary>
    public T? First<T>() where T : class
    {
        foreach (var root in _roots)
            if (root.Below<T>() is { } found)
                return found;
        return null;
    }

    internal long NextAge() => ++_age;

    internal SceneObject AddRoot(string name)
    {
        var root = new SceneObject(name);
        _roots.Add(root);
        root.BecomeRoot();
        return root;
    }

    internal void RemoveRoot(SceneObject root)
    {
        root.DestroyNow();
        _roots.Remove(root);
    }

    internal void Enlist(Component component)
    {
        if (component.Life != Component.Phase.Started)
            _unstarted.Add(component);
        if (component.Hooks.Step)
            _steps.Add(component);
        if (component.Hooks.LateStep)
            _lateSteps.Add(component);
    }

    internal void Bury(IAlive dead) => _dead.Add(dead);

    /// <summary>Start hooks find their objects arranged: buttons note the place in which they rest.</summary>
    internal void RunStarts(Ui ui)
    {
        var arranged = 0;
        for (var i = 0; i < _unstarted.Count; i++)
        {
            if (i == arranged)
            {
                arranged = _unstarted.Count;
                ui.Arrange();
            }
            var component = _unstarted[i];
            if (!component.Live || component.Life == Component.Phase.Started)
                continue;
            component.Life = Component.Phase.Started;
            component.Started();
        }
        _unstarted.Clear();
    }

    internal void RunSteps()
    {
        foreach (var component in _steps.Due())
            if (component.Live && component.Life == Component.Phase.Started)
                component.Step();
    }

    internal void RunLateSteps()
    {
        foreach (var component in _lateSteps.Due())
            if (component.Live && component.Life == Component.Phase.Started)
                component.LateStep();
    }

    internal void RunResumed()
    {
        foreach (var root in _roots)
            root.Below(_resuming, withHidden: false);
        foreach (var component in _resuming)
            if (component.Hooks.Resumed && component.Live)
                component.Resumed();
        _resuming.Clear();
    }

    internal void RunDestruction()
    {
        for (var i = 0; i < _dead.Count; i++)
        {
            if (_dead[i] is SceneObject dead)
            {
                dead.RunLastHooks();
                dead.Leave();
            }
            else
            {
                var component = (Component)_dead[i];
                component.RunLastHooks();
                component.Object.Remove(component);
            }
        }
        _dead.Clear();
    }
}
