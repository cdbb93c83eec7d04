using Fernway.Field;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;

namespace Fernway.Roads;

/// <summary>The ways into the field: from the title, and back from a battle.</summary>
public static class FieldRoad
{
    static LoadingManager Loading => LoadingManager.Instance;
    static int SavedMap => SaveDataManager.Instance.User.m_user_i[SaveDataManager.USER_MAP_ID];

    /// <summary>From the title into a new game, or into the one that is loaded, behind the loading screen.</summary>
    public static void StartGame(bool anew) =>
        Travel(() => BeginStory(anew ? ConstantName.MAP_FIRST_NAME : null), MapScene.LOAD_COUNT_MAP_CHANGE);

    /// <summary>From a battle back into the field: to a map, or without one to where the party and the map's people stood.</summary>
    public static void ComeBack(MapDataExit? to) => Travel(() => BeginStory(null, to, comesBack: to == null),
        to == null ? MapScene.LOAD_COUNT_BATTLE_BACK : MapScene.LOAD_COUNT_MAP_CHANGE);

    /// <summary>A loading run that changes to the map scene, which is one step more than the load itself counts.</summary>
    internal static void Travel(Func<IEnumerator<float>> way, int loadSteps)
    {
        Loading.InitAction(isGaugeShow: true, isAfterHideCancel: false);
        Loading.SetAction(way, loadSteps + 1);
        Loading.LoadStart();
    }

    /// <summary>The last step of the way from a lost battle to the title.</summary>
    internal static IEnumerator<float> EnterTitle()
    {
        AudioManager.Instance.BGM_Stop();
        EventManager.Instance.DeleteAllEventer();
        MapScene.DestroyFieldObjects();
        UserSceneManager.Instance.ChangeSceneAsync(eUserSceneKind.Title);
        while (UserSceneManager.Instance.IsNowChange)
            yield return -1;
        Loading.AddProgress();
    }

    static IEnumerator<float> BeginStory(string? newGameOn, MapDataExit? to = null, bool comesBack = false)
    {
        var way = EnterField(newGameOn, to, comesBack);
        while (MapScene.StepLoad(way))
            yield return way.Current;
        // Without a map there is nothing to play on.
        if (!FieldTileMap.Instance.IsLoaded)
            UserSceneManager.Instance.ChangeSceneAsync(eUserSceneKind.Title);
    }

    /// <param name="newGameOn">Begins a new game on this map. Without one the loaded game goes on, if there is anything in it.</param>
    /// <param name="to">Where it goes on, if not where the save says.</param>
    /// <param name="comesBack">The party has only fought a battle there.</param>
    internal static IEnumerator<float> EnterField(string? newGameOn, MapDataExit? to = null, bool comesBack = false)
    {
        AudioManager.Instance.BGM_Stop();
        var save = SaveDataManager.Instance;
        if (save.Private_FirstPlayCheck() || SavedMap == -1)
            newGameOn ??= ConstantName.MAP_FIRST_NAME;
        if (newGameOn != null)
        {
            save.Private_AllInitialize(keepTimeAndMaterials: false);
            save.Private_FirstPlaySetting();
        }

        UserSceneManager.Instance.ChangeSceneAsync(eUserSceneKind.Map);
        while (UserSceneManager.Instance.IsNowChange)
            yield return -1;
        var field = UserSceneManager.Instance.GetScene<MapScene>()!;
        Loading.AddProgress();
        var map = to?.m_goto_map_name ?? newGameOn ?? LoadDataManager.Instance.Map_GetResName(SavedMap);
        var useSaveData = (newGameOn, to, comesBack) is (null, null, false);
        for (var load = field.Load_MapData(map, to?.m_goto_locat_number ?? -1, comesBack, useSaveData); load.MoveNext();)
            yield return load.Current;
    }
}
