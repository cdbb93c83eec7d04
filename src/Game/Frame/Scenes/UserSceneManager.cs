namespace Fernway.Frame;

/// <summary>Knows which scenes are live, and changes them.</summary>
public sealed class UserSceneManager : ManagerSingleton<UserSceneManager>
{
    SceneLoad? _change;

    /// <summary>Live controllers, oldest first: one, or two while one scene lies on top of another.</summary>
    public List<BaseScene> SceneList { get; } = [];

    /// <summary>The kind of the newest scene, also while a change has taken it away.</summary>
    public eUserSceneKind NowOpenScene { get; private set; }

    /// <summary>The newest scene if it is a <typeparamref name="T"/>; null also while a change is under way.</summary>
    public T? GetScene<T>() where T : BaseScene => NowOpenIndex >= 0 ? SceneList[NowOpenIndex] as T : null;

    /// <summary>No scene makes a step: a question comes before whatever goes on there.</summary>
    public bool StandsStill { get; set; }

    /// <summary>A scene was asked for and has not opened yet.</summary>
    public bool IsNowChange => _change is { Progress: < 1 };

    int NowOpenIndex => SceneList.Count - 1;

    /// <summary>Opens a scene in the next frame, instead of the others or on top of them. The old scene's sounds end.</summary>
    public void ChangeSceneAsync(eUserSceneKind e, bool onTop = false)
    {
        AudioManager.InstanceOrNull?.SE_AllStop(true);
        _change = Engine.Current.Scenes.Load(e.GetPath(), onTop);
        _change.MayOpen = true;
    }

    internal void EntryList(BaseScene scene)
    {
        SceneList.Add(scene);
        NowOpenScene = scene.SelfKind;
    }

    internal void RemoveList(BaseScene scene) => SceneList.Remove(scene);
}
