using System.Collections;

namespace Engine2D;

/// <summary>Work that is spread over frames, told as one method that yields. See <see cref="Component.Run"/>.</summary>
public sealed class Routine
{
    readonly Component _owner;
    readonly IEnumerator _steps;
    readonly int _rests;
    bool _running = true;
    internal long SteppedIn;

    internal Routine(Component owner, IEnumerator steps) => (_owner, _steps, _rests) = (owner, steps, owner.Object.Rests);

    /// <summary>False once it has ended, also when it was over within <see cref="Component.Run"/>.</summary>
    public bool Running => _running && _owner.Alive && _owner.Object.ActiveInTree && _owner.Object.Rests == _rests;

    public void Stop() => _running = false;

    internal void Step(long frame)
    {
        SteppedIn = frame;
        if (!Running || _steps.Current is Routine { Running: true })
            return;
        if (!_steps.MoveNext())
            _running = false;
    }
}

/// <summary>Steps the running routines once a frame, in the order in which they were started.</summary>
sealed class Routines(Time time)
{
    readonly List<Routine> _running = [];

    public Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        var place = _running.Count;
        routine.Step(time.Frame);
        // Started before whatever its own first step started.
        if (routine.Running)
            _running.Insert(place, routine);
        return routine;
    }

    public void Step()
    {
        for (var i = 0; i < _running.Count; i++)
            if (_running[i] is { Running: true } routine && routine.SteppedIn != time.Frame)
                routine.Step(time.Frame);
        _running.RemoveAll(static r => !r.Running);
    }
}
