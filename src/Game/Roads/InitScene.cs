/*
 * Lets one step pass, then gives the loading screen one long piece of work that ends with the
 * change to the title. ChangeScene walks through GetReady a frame at a time and turns each true
 * into a step of the gauge. The order inside GetReady matters: the managers join before the tables
 * are read through one of them, and the saved game is read last.
 */
using Fernway.Effects;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Scenario;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Frame.AssetNames;

namespace Fernway.Roads;

/// <summary>Gets everything ready that the whole game needs, behind the loading screen, and goes on to the title.</summary>
public sealed class InitScene : BaseScene
{
    const int TURN_INIT = 0, TURN_SCENE_CHANGE = 1, TURN_OTHER = 2;

    /// <summary>More than there are: the rest of the gauge is filled when the title stands.</summary>
    const int DeclaredSteps = 65;

    /// <summary>What joins the managers in one frame each.</summary>
    static readonly Action<SceneObject>[] ManagerLoading =
    [
        root => root.Add<FPSManager>().SecondsPlayed += seconds => SaveDataManager.Instance.User_AddPlayTime(seconds),
        Story.Join,
        root => root.Add<TouchManager>().Object.Add<TouchEffect>(),
        root => root.Add<FadeManager>(),
        root =>
        {
            root.Add<LoadDataManager>();
            root.Add<UserCacheManager>();
        },
        root => root.Add<CharacterManager>(),
        root => root.Add<CharaLayerManager>(),
        root => root.Add<FlashManager>(),
        root => root.Add<SpriteEffectManager>(),
        root =>
        {
            root.Add<MaterialManager>();
            root.Add<ShaderBinderManager>();
        },
    ];

    public override eUserSceneKind SelfKind => eUserSceneKind.Init;

    protected override void Step()
    {
        if (IsNowSceneChange())
            return;
        if (m_turn_state == TURN_SCENE_CHANGE)
            SetLoadData();
        // Counts 0, 1, 2 and then stays at 2, so SetLoadData runs just once, in the second step
        // outside a scene change.
        m_turn_state = Math.Min(m_turn_state + 1, TURN_OTHER);
    }

    static void SetLoadData()
    {
        LoadingManager.Instance.InitAction(isGaugeShow: true, isAfterHideCancel: false);
        LoadingManager.Instance.SetAction(ChangeScene, loadCount: DeclaredSteps);
        LoadingManager.Instance.LoadStart();
    }

    static IEnumerator<float> ChangeScene()
    {
        foreach (var stepDone in GetReady(Engine.Current))
        {
            if (stepDone)
                LoadingManager.Instance.AddProgress();
            // -1 tells of no share of a step, so the gauge moves in whole steps only. Pieces that
            // are not counted give up their frame too.
            yield return -1;
        }
        LocalNotification.NotificationOK();
        // FadeManager joins during GetReady, so this cannot come before the loop.
        FadeManager.Instance.FadeOut(0, color: Color.Black);
        UserSceneManager.Instance.ChangeSceneAsync(eUserSceneKind.Title);
        LoadingManager.Instance.AddProgress();
    }

    /// <summary>A piece of work each frame; true where it ends a step that the gauge counts.</summary>
    static IEnumerable<bool> GetReady(Engine engine)
    {
        foreach (var label in AA_SizeList.LABEL_LIST)
        {
            // A group that the files lack gives null, which ends the wait at once; its step is
            // counted all the same.
            for (var install = Preload(label); install is { Done: false };)
                yield return false;
            yield return true;
        }

        foreach (var effect in SeNames.Where(SeNames.CheckRes))
            engine.Assets.Get<AudioClip>(SeNames.GetResPath(effect));
        yield return true;

        foreach (var join in ManagerLoading)
        {
            join(engine.Tree.Persistent);
            yield return true;
        }

        // Each piece of the tables is a step of its own, so the number of steps depends on them.
        for (var tables = LoadDataManager.Instance.DataListLoading(); tables.MoveNext();)
            yield return true;

        // The warm-up takes frames without moving the gauge; it shares one step with the tile sets
        // below.
        for (var warmUp = ShaderBinderManager.AllShaderWarmUp_Async(); warmUp.MoveNext();)
            yield return false;
        MapFiles.ReadWorldTileSets();
        yield return true;

        // The game that was saved last by itself lies ready for the title's "Continue".
        var save = SaveDataManager.Instance;
        // Must come before the reading, or it would wipe the game that was just read.
        save.Private_AllInitialize(keepTimeAndMaterials: false);
        // A game that cannot be read does not stop the start: it is told, and the title comes
        // anyway.
        if (!save.SaveLoadProc(isSave: false, SaveDataManager.FILE_AUTO))
            SaveDataManager.TellUnread(SaveDataManager.FILE_AUTO);
        save.Slot_AllRepair();
        yield return true;
    }

    static GroupInstall? Preload(string label)
    {
        var groups = Engine.Current.Assets.Groups;
        return groups.Find(label) is { } group ? groups.Install(group) : null;
    }
}
