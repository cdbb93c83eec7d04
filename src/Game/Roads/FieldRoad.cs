namespace Fernway.Roads;

/// <summary>The ways into the field: from the title, and from map to map.</summary>
public static class FieldRoad
{
    static LoadingManager Loading => LoadingManager.Instance;
    static int SavedMap => SaveDataManager.Instance.User.m_user_i[SaveDataManager.USER_MAP_ID];

    /// <summary>From the title into a new game, or into the one that is loaded, behind the loading screen.</summary>
    public static void StartGame(bool anew) =>
        Loading.LoadStart(() => BeginStory(anew ? ConstantName.MAP_FIRST_NAME : null), MapScene.LoadSteps + 1);

    /// <summary>From a battle back into the field: to a map, or without one to where the party and everybody else stood.</summary>
    public static void ComeBack(MapDataExit? to) => Loading.LoadStart(() => BeginStory(null, to, comesBack: to == null), MapScene.LoadSteps + 1);

    /// <summary>
    /// Goes to another map, or without one to where the save says. A map that cannot be read is told to the player, who stays where
    /// he is.
    /// </summary>
    public static void ChangeMap(MapScene field, MapDataExit? to) => Loading.LoadStart(() => EnterMap(field, to), MapScene.LoadSteps);

    /// <summary>Leaves the game as it is and goes to the title.</summary>
    public static void ReturnToTitle() => Loading.LoadStart(EnterTitle, steps: 1);

    internal static IEnumerator<float> EnterTitle()
    {
        AudioManager.Instance.BGM_Stop();
        EventManager.Instance.DeleteAllEventer();
        UserSceneManager.Instance.ChangeScene(eUserSceneKind.Title);
        while (UserSceneManager.Instance.GetScene<TitleScene>() == null)
            yield return -1;
        Loading.AddProgress();
    }

    static IEnumerator<float> BeginStory(string? newGameOn, MapDataExit? to = null, bool comesBack = false)
    {
        var way = EnterField(newGameOn, to, comesBack);
        while (TakeStep(way))
            yield return way.Current;
        // Without a map there is nothing to play on.
        if (!FieldTileMap.Instance.IsLoaded)
            UserSceneManager.Instance.ChangeScene(eUserSceneKind.Title);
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

        UserSceneManager.Instance.ChangeScene(eUserSceneKind.Map);
        MapScene? field;
        while ((field = UserSceneManager.Instance.GetScene<MapScene>()) == null)
            yield return -1;
        Loading.AddProgress();
        var map = to?.m_goto_map_name ?? newGameOn ?? LoadDataManager.Instance.Map_GetResName(SavedMap);
        var load = field.Load_MapData(map, to?.m_goto_locat_number ?? -1,
            _use_save_data: (newGameOn, to, comesBack) is (null, null, false), Loading.AddProgress, comesBack);
        while (load.MoveNext())
            yield return load.Current;
    }

    static IEnumerator<float> EnterMap(MapScene field, MapDataExit? to)
    {
        var map = to?.m_goto_map_name ?? LoadDataManager.Instance.Map_GetResName(SavedMap);
        var load = field.Load_MapData(map, to?.m_goto_locat_number ?? -1, _use_save_data: to == null, Loading.AddProgress);
        while (TakeStep(load))
            yield return load.Current;
    }

    static bool TakeStep(IEnumerator<float> load)
    {
        try
        {
            return load.MoveNext();
        }
        catch (Exception fault) when (fault is ContentFault or InvalidDataException)
        {
            Engine.Current.Device.Log(fault.Message);
            Toast.Show(fault.Message);
            // A climb that could not begin is none: the party is itself again.
            if (UserCacheManager.Instance.m_map_name != LoadDataManager.RogueMapName)
                SaveDataManager.Instance.Rogue_Reset();
            return false;
        }
    }
}
