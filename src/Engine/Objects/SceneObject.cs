using System.Runtime.InteropServices;

namespace Engine2D;

/// <summary>
/// A node of the scene tree: a name, a place, children, and the components that make it do something.
/// Everything that a builder method puts under a new object exists before the first creation hook runs.
/// </summary>
public sealed partial class SceneObject : IAlive
{
    readonly List<SceneObject> _children = [];
    readonly List<Component> _components = [];
    bool _active = true;
    bool _born;

    public SceneObject(string name) => Name = name;

    public string Name { get; set; }
    public SceneObject? Parent { get; private set; }
    public bool Alive { get; private set; } = true;
    internal ReadOnlySpan<Component> ComponentSpan => CollectionsMarshal.AsSpan(_components);

    /// <summary>Includes destroyed children until the end of the frame in which they died.</summary>
    public int ChildCount => _children.Count;
    public SceneObject Child(int index) => _children[index];

    /// <summary>This object's own switch; see <see cref="ActiveInTree"/>.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value)
                return;
            _active = value;
            if (_born && (Parent?.ActiveInTree ?? true))
                ApplyActive(value);
        }
    }

    /// <summary>Switched on together with all its parents, and standing in a scene.</summary>
    public bool ActiveInTree { get; private set; }

    /// <summary>How often it became inactive: routines end with it, even when it is active again a moment later.</summary>
    internal int Rests { get; private set; }

    /// <summary>
    /// Builds a whole subtree unseen, puts it under the parent, then runs its creation hooks, parents first.
    /// Without a parent it belongs to the newest scene.
    /// </summary>
    public static SceneObject Make(SceneObject? parent, string name, Action<SceneObject> build)
    {
        var made = new SceneObject(name);
        build(made);
        (parent ?? Engine.Current.Tree.Newest).Attach(made);
        return made;
    }

    public SceneObject Add(string name)
    {
        var child = new SceneObject(name);
        Attach(child);
        return child;
    }

    public SceneObject Add(string name, Action<SceneObject> build) => Make(this, name, build);

    /// <summary>Adds a component; what <paramref name="fill"/> sets is there when its creation hook runs, inside this call.</summary>
    public T Add<T>(Action<T>? fill = null) where T : Component, new()
    {
        var component = new T();
        fill?.Invoke(component);
        return Add(component);
    }

    public T Add<T>(T component) where T : Component
    {
        component.Object = this;
        component.Age = Engine.Current.Tree.NextAge();
        component.Alive = Alive;
        _components.Add(component);
        if (ActiveInTree)
            component.Awaken();
        return component;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T { } found && component.Alive)
                return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>Becomes the last of its siblings: in a canvas, it then lies over them.</summary>
    public void BringToFront()
    {
        if (Parent is not { } parent)
            return;
        parent._children.Remove(this);
        parent._children.Add(this);
    }

    /// <summary>Dead from this call on, with all below it; the last hooks run at the end of the frame.</summary>
    public void Destroy()
    {
        if (!Alive)
            return;
        MarkDead();
        Engine.Current.Tree.Bury(this);
    }

    /// <summary>Destroys inside the call, last hooks included.</summary>
    public void DestroyNow()
    {
        MarkDead();
        RunLastHooks();
        Leave();
    }

    internal void RunLastHooks()
    {
        if (!_born)
            return;
        _born = false;
        for (var i = 0; i < _components.Count; i++)
            _components[i].RunLastHooks();
        for (var i = 0; i < _children.Count;)
        {
            var child = _children[i];
            child.RunLastHooks();
            i = IndexAfter(child, i);
        }
    }

    internal void Leave()
    {
        Parent?._children.Remove(this);
        Parent = null;
    }

    internal void Remove(Component component) => _components.Remove(component);

    /// <summary>The root of a scene has no parent to be attached to: it is live at once.</summary>
    internal void BecomeRoot()
    {
        _born = true;
        ApplyActive(_active);
    }

    void Attach(SceneObject child)
    {
        child.Parent = this;
        _children.Add(child);
        child.PlaceChanged();
        if (!Alive)
            child.MarkDead();
        if (!_born)
            return;
        child.MarkBorn();
        child.ApplyActive(child._active && ActiveInTree);
    }

    void MarkBorn()
    {
        if (_born)
            return;
        _born = true;
        foreach (var child in _children)
            child.MarkBorn();
    }

    void MarkDead()
    {
        Alive = false;
        foreach (var component in _components)
            component.Alive = false;
        foreach (var child in _children)
            if (child.Alive)
                child.MarkDead();
    }

    // Hooks may add and move children and components, and switch objects on and off, while this walks down: hence the indices, and
    // the second look at the state before each step.
    void ApplyActive(bool active)
    {
        if (ActiveInTree == active)
            return;
        ActiveInTree = active;
        Rests += active ? 0 : 1;
        for (var i = 0; i < _components.Count && ActiveInTree == active; i++)
        {
            if (active)
                _components[i].Awaken();
            _components[i].RefreshShown();
        }
        for (var i = 0; i < _children.Count && ActiveInTree == active;)
        {
            var child = _children[i];
            if (child._active)
                child.ApplyActive(active);
            i = IndexAfter(child, i);
        }
    }

    /// <summary>When a hook moved or removed children, the walk starts over: an object that had its turn takes no notice of a second one.</summary>
    int IndexAfter(SceneObject child, int index) => index < _children.Count && _children[index] == child ? index + 1 : 0;
}
