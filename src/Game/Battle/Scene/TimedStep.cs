using System.Collections;
using Fernway.Frame;

namespace Fernway.Battle;

/// <summary>The running timed step of a screen: a fade, a count-up, a pause.</summary>
public sealed class TimedStep
{
    float m_proc_time;
    double m_proc_end_time;

    /// <summary>From 0 at the start to exactly 1 at the end.</summary>
    public float Progress => 1 - GetProcTime();
    public bool Ended => GetProcTime() <= 0;

    /// <summary>A routine that tells its progress once a frame, and at the end exactly 1.</summary>
    public static IEnumerator Follow(float seconds, Action<float> show)
    {
        var step = new TimedStep();
        step.SetProcTime(seconds);
        while (!step.Ended)
        {
            show(step.Progress);
            yield return null;
        }
        show(1);
    }

    public void SetProcTime(float time) => (m_proc_time, m_proc_end_time) = (time, Engine.Current.Time.Now + time);

    /// <summary>The share of the step that is left; a click ends it.</summary>
    public float GetProcTime(bool click = false)
    {
        if (click)
            m_proc_end_time = 0;
        return Util.Remaining(m_proc_end_time, Engine.Current.Time.Now, m_proc_time);
    }
}
