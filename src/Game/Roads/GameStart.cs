using Fernway.Battle;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Menus;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Roads;

/// <summary>Where the game begins: the managers that are there from the first scene on, and the scenes by name.</summary>
public static class GameStart
{
    /// <summary>The one line in the log that is no fault: a development start has reached its place.</summary>
    public const string Arrived = "There.";

    /// <param name="debug">Begins without logos, and with the debug tool; "1", or a place to go to at once.</param>
    public static void Begin(Engine engine, string? debug = null)
    {
        AddManagers(engine);
        engine.Device.Closing += CloseWindow;
        if (debug?.Split(' ') is [not "1", ..] place)
            engine.Tree.Persistent.Add(new Shortcut { Place = place });
        Register<LogoScene>(eUserSceneKind.Logo);
        Register<DebugScene>(eUserSceneKind.Debug);
        Register<DLScene>(eUserSceneKind.DownLoad);
        Register<InitScene>(eUserSceneKind.Init);
        Register<TitleScene>(eUserSceneKind.Title, title => title.Left += FieldRoad.StartGame);
        Register<MapScene>(eUserSceneKind.Map, field => field.BattleWanted += BattleRoad.Enter, static field =>
        {
            field.Add<TreasureUIController>();
            field.Add<ShopUIController>();
            field.Add<StoryScreens>();
            field.Add<MenuScene>();
            field.Add<JobUIController>();
            field.Add<MapMenu>();
        });
        Register<BattleScene>(eUserSceneKind.Battle, battle => battle.Left += BattleRoad.Leave);
        UserSceneManager.Instance.ChangeSceneAsync(debug != null ? eUserSceneKind.Debug : eUserSceneKind.Logo);

        void Register<T>(eUserSceneKind kind, Action<T>? fill = null, Action<SceneObject>? addDialogs = null) where T : BaseScene, new() =>
            engine.Scenes.Register(kind.GetPath(), scene =>
            {
                scene.Add(fill);
                addDialogs?.Invoke(scene);
            });
    }

    /// <summary>In any scene the window's end is a way out like the others. The field and the title may have something to save before it.</summary>
    static void CloseWindow()
    {
        var scenes = UserSceneManager.Instance;
        scenes.GetScene<MapScene>()?.SaveBeforeClosing();
        scenes.GetScene<TitleScene>()?.SaveBeforeClosing();
        WayOut.Take(Engine.Current.Device.Quit, closes: scenes.NowOpenScene is eUserSceneKind.Map or eUserSceneKind.Battle);
    }

    internal static void AddManagers(Engine engine)
    {
        var root = engine.Tree.Persistent;
        root.Add<UserSceneManager>();
        root.Add<SaveDataManager>();
        engine.Set<IMapSizes>(new MapSizes());
        root.Add<LocaleManager>();
        root.Add<AudioManager>();
        root.Add<UIManager>();
        root.Add<GamePadManager>();
        root.Add(new LoadingManager { CanvasTemplate = LoadingCanvas.Make }).LoadingChanged +=
            static loading => UIManager.Instance.SetEventSystemEnable(!loading);
        SaveWriteIconController.Make(root);
    }
}
