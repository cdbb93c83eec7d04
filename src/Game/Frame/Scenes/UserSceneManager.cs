namespace Fernway.Frame;

/// <summary>Knows which scenes are live, and changes them.</summary>
public sealed class UserSceneManager : ManagerSingleton<UserSceneManager>
{
    /// <summary>Live controllers, oldest first: one, or two while one scene lies on top of another.</summary>
    public List<BaseScene> SceneList { get; } = [];

    /// <summary>The kind of the newest scene, also while a change has taken it away.</summary>
    public eUserSceneKind NowOpenScene { get; private set; }

    /// <summary>The newest scene if it is a <typeparamref name="T"/>; null also while a change is under way.</summary>
    public T? GetScene<T>() where T : BaseScene => SceneList.Count > 0 ? SceneList[^1] as T : null;

    /// <summary>Opens a scene in the next frame, instead of the others or on top of them. Sounds that belong to the old scene end.</summary>
    public void ChangeScene(eUserSceneKind _e, bool onTop = false)
    {
        AudioManager.InstanceOrNull?.SE_AllStop(true);
        Engine.Current.Scenes.Load(_e.GetPath(), onTop).MayOpen = true;
    }

    internal void EntryList(BaseScene _scene)
    {
        SceneList.Add(_scene);
        NowOpenScene = _scene.SelfKind;
    }

    internal void RemoveList(BaseScene _scene) => SceneList.Remove(_scene);
}
