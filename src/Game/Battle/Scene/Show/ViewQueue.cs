using Fernway.Frame;

namespace Fernway.Battle;

/// <summary>
/// The battle's animations as an ordered list of small jobs. A job is set up once and then stepped every frame until it is done; it lets
/// the next job run beside it, or makes it wait. The battle changes its state only when all jobs are done.
/// </summary>
public sealed class ViewQueue
{
    sealed class BattleViewData(bool next, Action? begin, Func<bool>? step)
    {
        bool PlayPermit;

        public bool PlayEnd { get; private set; }

        public void PlayPermitOn()
        {
            if (PlayPermit)
                return;
            PlayPermit = true;
            begin?.Invoke();
            PlayEnd = step == null;
        }

        /// <returns>Whether the next one may run, too.</returns>
        public bool Play()
        {
            if (PlayPermit && !PlayEnd)
                PlayEnd = step!();
            return PlayEnd || PlayPermit && next;
        }
    }

    readonly List<BattleViewData> m_view_list = [];

    /// <summary>The number of jobs added so far, finished ones included.</summary>
    public int Added { get; private set; }

    public bool Busy
    {
        get
        {
            foreach (var job in m_view_list)
                if (!job.PlayEnd)
                    return true;
            return false;
        }
    }

    /// <summary>Queues a job that ends as soon as it starts.</summary>
    public void Do(Action what) => Add(new BattleViewData(true, what, null));

    /// <summary>Queues a timed job. <paramref name="show"/> gets its progress every frame, and exactly 1 at the end.</summary>
    public void Over(float seconds, Action<float> show, bool next = true, Action? begin = null)
    {
        var end = 0d;
        Add(new BattleViewData(next, () =>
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

    /// <summary>
    /// Queues staggered moves; <paramref name="show"/> gets the index and progress of each. All count from the same start, so a late
    /// one begins part of the way along.
    /// </summary>
    public void OneByOne(int count, float seconds, float delay, Action<int, float> show, bool next = true, Action? begin = null)
    {
        var all = seconds + delay * (count - 1);
        Over(all, progress =>
        {
            for (var i = 0; i < count; i++)
                if (progress >= 1)
                    show(i, 1);
                else if (progress * all >= delay * i)
                    show(i, seconds <= 0 ? 1 : Math.Min(progress * all / (delay * i + seconds), 1));
        }, next, begin);
    }

    public void Wait(float seconds) => Over(seconds, static _ => { }, next: false);

    /// <summary>Holds all later jobs back until <paramref name="done"/> is true.</summary>
    public void Until(Func<bool> done, Action? begin = null) => Add(new BattleViewData(false, begin, done));

    /// <summary>Starts the first job. Until a change of state asks for that, the queue lies still.</summary>
    public void Begin()
    {
        if (m_view_list.Count > 0)
            m_view_list[0].PlayPermitOn();
    }

    public void ViewDataProc()
    {
        var may = false;
        foreach (var job in m_view_list)
        {
            if (may)
                job.PlayPermitOn();
            may = job.Play();
        }
        m_view_list.RemoveAll(static job => job.PlayEnd);
    }

    void Add(BattleViewData job)
    {
        m_view_list.Add(job);
        Added++;
    }
}
