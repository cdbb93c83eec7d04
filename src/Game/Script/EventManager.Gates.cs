namespace Fernway.Script;

// Who may act while scripts run. Field and battle ask in each frame; the story's commands and balloons decide.
public sealed partial class EventManager
{
    /// <summary>The player steers: no script has taken that from him.</summary>
    public bool m_chara_inputEnable { get; set; } = true;

    /// <summary>A scene of the story is being set up, or cleared away.</summary>
    public bool m_chara_event_now_proc { get; set; }

    /// <summary>Asked each frame: is a balloon up?</summary>
    public Func<bool> BalloonIsUp { get; set; } = static () => false;

    /// <summary>One frame of keys and taps for the balloons. True: taps on buttons are not meant for them.</summary>
    public Action<bool> UI_Proc { get; set; } = static _ => { };

    public bool CheckInputStop() => !m_chara_inputEnable || BalloonIsUp();
    public bool CheckPlayerStop() => BalloonIsUp();
}
