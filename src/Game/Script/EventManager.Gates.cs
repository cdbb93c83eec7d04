namespace Fernway.Script;

// Who may act while scripts run. Field and battle ask in each frame; the story's commands and balloons decide.
public sealed partial class EventManager
{
    /// <summary>The player steers the leader: no script has taken the controls.</summary>
    public bool m_chara_inputEnable => !IsHeld(Holding.Controls);

    /// <summary>A scene of the story is being played.</summary>
    public bool m_chara_event_now_proc => IsHeld(Holding.Scene);

    /// <summary>Null where scripts run without a picture.</summary>
    public IMessageWindows? Balloons { get; set; }

    public bool BalloonIsUp() => Balloons?.CheckRegistered == true;
    public bool TextIsBeingRead() => Balloons?.AnalyzingIsCheck == true;

    /// <inheritdoc cref="IMessageWindows.Talk_MainProc"/>
    public void UI_Proc(bool uiTouchCancel) => Balloons?.Talk_MainProc(uiTouchCancel);

    public bool CheckInputStop() => !m_chara_inputEnable || BalloonIsUp();
    public bool CheckPlayerStop() => BalloonIsUp();

    /// <summary>People walk on under a balloon too; a script that wants them still stops them by its commands.</summary>
    public static bool CheckNPCStop() => false;
}
