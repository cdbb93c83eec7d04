namespace Fernway.Roads;

/// <summary>The way from the title into the field.</summary>
public static class FieldRoad
{
    const string StartMap = "D00_A_草原_入口";
    const int Steps = 12;

    /// <summary>Begins a new game, behind the loading screen.</summary>
    public static void StartNewGame() => LoadingManager.Instance.LoadStart(EnterField, Steps);

    static IEnumerator<float> EnterField()
    {
        AudioManager.Instance.BGM_Stop();
        var save = SaveDataManager.Instance;
        save.Private_FirstPlayCheck();
        save.Private_AllInitialize(keepTimeAndMaterials: false);
        save.Private_FirstPlaySetting();

        UserSceneManager.Instance.ChangeScene(eUserSceneKind.Map);
        MapScene? field;
        while ((field = UserSceneManager.Instance.GetScene<MapScene>()) == null)
            yield return -1;
        LoadingManager.Instance.AddProgress();
        for (var load = field.Load_MapData(StartMap, -1, _use_save_data: false, LoadingManager.Instance.AddProgress); load.MoveNext();)
            yield return load.Current;
    }
}
