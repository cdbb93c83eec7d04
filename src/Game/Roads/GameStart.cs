namespace Fernway.Roads;

/// <summary>Where the game begins: the managers that are there from the first scene on, and the scenes by name.</summary>
public static class GameStart
{
    public static void Begin(Engine engine, eUserSceneKind first = eUserSceneKind.Logo)
    {
        AddManagers(engine);
        Register<LogoScene>(eUserSceneKind.Logo);
        Register<DLScene>(eUserSceneKind.DownLoad);
        Register<InitScene>(eUserSceneKind.Init);
        Register<TitleScene>(eUserSceneKind.Title);
        UserSceneManager.Instance.ChangeScene(first);

        void Register<T>(eUserSceneKind kind) where T : BaseScene, new() =>
            engine.Scenes.Register(kind.GetPath(), scene => scene.Add<T>());
    }

    internal static void AddManagers(Engine engine)
    {
        var root = engine.Tree.Persistent;
        root.Add<UserSceneManager>();
        root.Add<SaveDataManager>();
        root.Add<LocaleManager>();
        root.Add<AudioManager>();
        root.Add<UIManager>();
        root.Add<GamePadManager>();
        root.Add<LoadingManager>();
    }
}
