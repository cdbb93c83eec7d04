using System.Collections;

namespace Engine2D;

/// <summary>
/// A piece of behaviour on a scene object. What it overrides is called at fixed moments:
/// <see cref="Created"/> once it stands in a scene with all its neighbours, <see cref="Started"/> before its first step,
/// <see cref="Step"/> and <see cref="LateStep"/> each frame while it is live.
/// </summary>
public abstract class Component : IAlive
{
    internal enum Phase : byte { Unborn, Born, Started }

    internal readonly Hooks Hooks;
    internal Phase Life;
    internal bool IsShown;
    internal long Age;
    bool _enabled = true;

    protected Component() => Hooks = Hooks.Of(GetType());

    public SceneObject Object { get; internal set; } = null!;
    public bool Alive { get; internal set; } = true;

    /// <summary>Lower numbers step first; among equals the oldest does.</summary>
    protected internal virtual int StepOrder => 0;
    protected internal virtual int LateStepOrder => 0;

    /// <summary>Switched on by itself, whatever its object does.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            RefreshShown();
        }
    }

    /// <summary>Alive, switched on, and on an object that is active with all its parents.</summary>
    public bool Live => IsShown && Alive;

    protected internal virtual void Created() { }
    protected internal virtual void Started() { }
    protected internal virtual void Step() { }
    protected internal virtual void LateStep() { }
    protected internal virtual void Shown() { }
    protected internal virtual void Hidden() { }
    protected internal virtual void Resumed() { }
    protected internal virtual void Destroyed() { }

    /// <summary>
    /// Runs a routine: its first step now, then one a frame. It ends with this component, or when the object becomes inactive.
    /// Yield null to wait for the next frame, or another routine to wait for its end.
    /// </summary>
    public Routine Run(IEnumerator steps) => Engine.Current.Routines.Start(this, steps);

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Dead from this call on; its last hooks run at the end of the frame.</summary>
    public void Destroy()
    {
        if (!Alive)
            return;
        Alive = false;
        Engine.Current.Tree.Bury(this);
    }

    internal void Awaken()
    {
        if (Life != Phase.Unborn || !Alive)
            return;
        Life = Phase.Born;
        Created();
        RefreshShown();
    }

    /// <summary>Puts it on the lists from which the frame calls it.</summary>
    internal virtual void Enlist(Engine engine) => engine.Tree.Enlist(this);

    /// <summary>Brings <see cref="IsShown"/> up to date and tells the component when it changed. A dead one hears it with its last hooks.</summary>
    internal void RefreshShown()
    {
        var shown = Life != Phase.Unborn && _enabled && Object.ActiveInTree;
        if (shown == IsShown || !Alive)
            return;
        IsShown = shown;
        if (shown)
        {
            Enlist(Engine.Current);
            Shown();
        }
        else
            Hidden();
    }

    internal void RunLastHooks()
    {
        if (Life == Phase.Unborn)
            return;
        if (IsShown)
        {
            IsShown = false;
            Hidden();
        }
        Life = Phase.Unborn;
        Destroyed();
    }
}
