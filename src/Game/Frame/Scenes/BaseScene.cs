namespace Fernway.Frame;

/// <summary>
/// Base of the scenes' controllers. A scene is a small machine: a number says what it does now, and it makes one step a frame.
/// Each step begins with the question whether the scene may act yet.
/// </summary>
public abstract class BaseScene : Component
{
    public int m_turn_state;
    bool _awake;

    public abstract eUserSceneKind SelfKind { get; }

    /// <summary>
    /// True while the loading screen that brought the scene is still up, and in the frame that finds it gone. Later ones, which the
    /// scene starts itself, do not hold it. Also true while all scenes stand still.
    /// </summary>
    protected bool IsNowSceneChange()
    {
        if (_awake)
            return UserSceneManager.Instance.StandsStill;
        _awake = LoadingManager.InstanceOrNull?.IsNowLoadingProc() != true;
        return true;
    }

    protected override void Created() => UserSceneManager.InstanceOrNull?.EntryList(this);
    protected override void Destroyed() => UserSceneManager.InstanceOrNull?.RemoveList(this);
}
