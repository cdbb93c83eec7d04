namespace Fernway.Battle;

/// <summary>
/// What there is to see, in order: small jobs, each told when to begin and then once a frame until it is done. A job lets the next one
/// run beside it, or makes it wait. The battle goes on when all are done.
/// </summary>
public sealed class ViewQueue
{
    sealed class Job(bool next, Action? begin, Func<bool>? step)
    {
        bool _begun;

        public bool Done { get; private set; }

        public void Begin()
        {
            if (_begun)
                return;
            _begun = true;
            begin?.Invoke();
            Done = step == null;
        }

        /// <returns>Whether the next one may run, too.</returns>
        public bool Step()
        {
            if (_begun && !Done)
                Done = step!();
            return Done || _begun && next;
        }
    }

    readonly List<Job> _jobs = [];

    /// <summary>How many were ever added.</summary>
    public int Added { get; private set; }

    public bool Busy
    {
        get
        {
            foreach (var job in _jobs)
                if (!job.Done)
                    return true;
            return false;
        }
    }

    /// <summary>Something that is done at once.</summary>
    public void Do(Action what) => Add(new Job(true, what, null));

    /// <summary>Something that changes over time; told how far it is, and at the end exactly 1.</summary>
    public void Over(float seconds, Action<float> show, bool next = true, Action? begin = null)
    {
        var end = 0d;
        Add(new Job(next, () =>
        {
            end = Engine.Current.Time.Now + seconds;
            begin?.Invoke();
        }, () =>
        {
            var left = Util.Remaining(end, Engine.Current.Time.Now, seconds);
            show(1 - left);
            return left <= 0;
        }));
    }

    /// <summary>Several things of which each begins a little later than the one before it; told which, and how far that is.</summary>
    public void OneByOne(int count, float seconds, float delay, Action<int, float> show, bool next = true, Action? begin = null)
    {
        var all = seconds + delay * (count - 1);
        Over(all, progress =>
        {
            for (var i = 0; i < count; i++)
                show(i, seconds <= 0 ? 1 : Math.Clamp((progress * all - delay * i) / seconds, 0, 1));
        }, next, begin);
    }

    public void Wait(float seconds) => Over(seconds, static _ => { }, next: false);

    /// <summary>Nothing goes on before this holds.</summary>
    public void Until(Func<bool> done, Action? begin = null) => Add(new Job(false, begin, done));

    /// <summary>The first one begins. Jobs that nobody waits for lie still.</summary>
    public void Begin()
    {
        if (_jobs.Count > 0)
            _jobs[0].Begin();
    }

    public void Step()
    {
        var may = false;
        foreach (var job in _jobs)
        {
            if (may)
                job.Begin();
            may = job.Step();
        }
        _jobs.RemoveAll(static job => job.Done);
    }

    void Add(Job job)
    {
        _jobs.Add(job);
        Added++;
    }
}
