using System.Collections;

namespace Fernway.Frame;

/// <summary>Covers the whole screen and uncovers it again. A fade-out covers, a fade-in uncovers.</summary>
public sealed class FadeManager : ManagerSingleton<FadeManager>
{
    /// <summary>One of the two ways to fade. While it is under way, more requests only add what to do at its end.</summary>
    sealed class Way
    {
        public readonly List<Action> After = [];
        public Routine? Routine;
        public bool Running;

        public void Stop()
        {
            Routine?.Stop();
            Running = false;
            After.Clear();
        }
    }

    readonly Way _out = new(), _in = new();
    FadeSetting m_fade_ctrl = null!;
    float m_fade_range;

    /// <summary>While set, requests for that way are ignored.</summary>
    public bool m_in_cancel { get; set; }
    public bool m_out_cancel { get; set; }

    protected override void Initialize() => m_fade_ctrl = Object.Add("Fade", o => o.Add<FadeSetting>()).Get<FadeSetting>()!;

    /// <summary>Covers the screen from the share <paramref name="min"/> to <paramref name="max"/>, then runs the action.</summary>
    public void FadeOut(float time, Action? action = null, Color? color = null, float min = 0, float max = 1)
    {
        if (!m_out_cancel)
            Request(_out, _in, time, action, color, min, max);
    }

    /// <summary>Uncovers it from <paramref name="max"/> to <paramref name="min"/>.</summary>
    public void FadeIn(float time, Action? action = null, Color? color = null, float min = 0, float max = 1)
    {
        if (!m_in_cancel)
            Request(_in, _out, time, action, color, max, min);
    }

    public bool CheckNowFadeProc() => _out.Running || _in.Running;

    /// <summary>Nothing of the scene can be seen.</summary>
    public bool IsCovered => m_fade_range >= 1;

    public void SetFadeColor(Color color) => m_fade_ctrl.SetFadeColor(color);

    void Request(Way way, Way other, float time, Action? action, Color? color, float from, float to)
    {
        if (action != null)
            way.After.Add(action);
        if (way.Running)
            return;
        other.Stop();
        if (color is { } given)
            SetFadeColor(given);
        way.Running = true;
        way.Routine = Run(Fade(way, time, from, to));
    }

    IEnumerator Fade(Way way, float time, float from, float to)
    {
        var clock = Engine.Current.Time;
        for (var end = clock.Now + time; clock.Now < end;)
        {
            // Begun where the last fade stopped, it waits there until its own value comes along: it never goes back.
            var range = float.Lerp(to, from, (float)Math.Clamp((end - clock.Now) / time, 0, 1));
            if (to > from ? range >= m_fade_range : range <= m_fade_range)
                Apply(range);
            yield return null;
        }
        Apply(to);
        // An action may ask for a fade. One in the other direction starts; one in this direction is ignored, as this one still runs.
        foreach (var action in way.After.ToArray())
            action();
        way.After.Clear();
        way.Running = false;
    }

    void Apply(float range) => m_fade_ctrl.Range = m_fade_range = range;
}
