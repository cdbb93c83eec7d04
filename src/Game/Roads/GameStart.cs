namespace Fernway.Roads;

/// <summary>Where the game begins: the managers that are there from the first scene on, and the scenes by name.</summary>
public static class GameStart
{
    /// <param name="debug">Begins without logos, and with the debug tool.</param>
    public static void Begin(Engine engine, bool debug = false)
    {
        AddManagers(engine);
        Register<LogoScene>(eUserSceneKind.Logo);
        Register<DebugScene>(eUserSceneKind.Debug);
        Register<DLScene>(eUserSceneKind.DownLoad);
        Register<InitScene>(eUserSceneKind.Init);
        Register<TitleScene>(eUserSceneKind.Title, title => title.Left += FieldRoad.StartNewGame);
        Register<MapScene>(eUserSceneKind.Map);
        UserSceneManager.Instance.ChangeScene(debug ? eUserSceneKind.Debug : eUserSceneKind.Logo);

        void Register<T>(eUserSceneKind kind, Action<T>? fill = null) where T : BaseScene, new() =>
            engine.Scenes.Register(kind.GetPath(), scene => scene.Add(fill));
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
        SaveWriteIconController.Make(root);
    }
}
