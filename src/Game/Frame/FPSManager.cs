namespace Fernway.Frame;

/// <summary>Sets the pace of the frames, and measures how the game runs: pictures a second, and the time that the player has played.</summary>
public sealed class FPSManager : Component
{
    double m_next_time;
    int m_frame_count, m_prev_frame_count;
    float m_duration;
    bool m_resume;

    public FPSManagerObject m_self { get; init; } = new();

    /// <summary>Told whole seconds of real time; a pause does not count.</summary>
    public event Action<int>? SecondsPlayed;

    /// <summary>The pictures of the last whole second.</summary>
    public int GetFPS() => m_prev_frame_count;

    protected override void Started()
    {
        UpdateSyncCount();
        UpdateTargetFrameRate();
        UpdateTimeScale();
        m_next_time = Engine.Current.Time.Real + 1;
    }

    void UpdateSyncCount() => Engine.Current.Device.SyncCount = (int)m_self.SyncType;
    void UpdateTimeScale() => Engine.Current.Time.Scale = m_self.GameSpeed;

    void UpdateTargetFrameRate()
    {
        if (m_self.SyncType == eFpsSyncType.NonSync)
            Engine.Current.Device.TargetRate = m_self.TargetFrameRate;
    }

    protected override void Resumed() => m_resume = true;

    protected override void Step()
    {
        CountPlayTime();
        m_frame_count++;
        if (Engine.Current.Time.Real < m_next_time)
            return;
        m_next_time++;
        (m_prev_frame_count, m_frame_count) = (m_frame_count, 0);
    }

    void CountPlayTime()
    {
        if (m_resume)
        {
            m_resume = false;
            return;
        }
        m_duration += Engine.Current.Time.RealDelta;
        if (m_duration < 1)
            return;
        var whole = (int)m_duration;
        m_duration -= whole;
        SecondsPlayed?.Invoke(whole);
    }
}
