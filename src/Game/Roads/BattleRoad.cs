namespace Fernway.Roads;

/// <summary>The ways into a battle and out of it again. Whom the party meets is said before, to <see cref="UserCacheManager"/>.</summary>
public static class BattleRoad
{
    const float FadeTime = 0.1f;

    static LoadingManager Loading => LoadingManager.Instance;

    /// <summary>Into the battle that was arranged.</summary>
    public static void Enter() => Loading.LoadStart(EnterBattle, steps: 1, showGauge: false);

    public static void Leave(BattleScene battle, eBattleExit exit)
    {
        AudioManager.Instance.BGM_Stop();
        if (exit == eBattleExit.Retry)
            Loading.LoadStart(EnterBattle, steps: 1);
        else if (exit == eBattleExit.Title)
            Loading.LoadStart(GoToTitle, steps: 2);
        else
            Loading.LoadStart(() => ReturnToField(battle.m_rogue_like_dead), MapScene.LoadSteps + 1);
    }

    static IEnumerator<float> EnterBattle()
    {
        // Nothing is heard until the curtain opens.
        AudioManager.Instance.SE_SetMuteRoot(true);
        for (var fade = FadeToBlack(); fade.MoveNext();)
            yield return -1;
        UserSceneManager.Instance.ChangeScene(eUserSceneKind.Battle);
        while (UserSceneManager.Instance.GetScene<BattleScene>() == null)
            yield return -1;
        Loading.AddProgress();
        var music = LoadDataManager.Instance.m_enc_tbl_i[UserCacheManager.Instance.m_enc_table_index, LoadDataManager.ENC_TBL_I_BGM];
        AudioManager.Instance.BGM_Play(BgmNames.GetFileName(music), -1, -1, true);
    }

    /// <summary>The game goes back to where it was last saved by itself: nothing of the lost battle remains.</summary>
    static IEnumerator<float> GoToTitle()
    {
        for (var fade = FadeToBlack(); fade.MoveNext();)
            yield return -1;
        Loading.AddProgress();
        SaveDataManager.Instance.SaveLoadProc(isSave: false, SaveDataManager.FILE_AUTO);
        EventManager.Instance.DeleteAllEventer();
        UserSceneManager.Instance.ChangeScene(eUserSceneKind.Title);
        Loading.AddProgress();
    }

    static IEnumerator<float> ReturnToField(bool towerLost)
    {
        FadeManager.Instance.FadeOut(0, _color: Color.Black);
        var (cache, tables) = (UserCacheManager.Instance, LoadDataManager.Instance);
        if (cache.m_map_name == "")
        {
            // A battle that was begun without a field has nowhere to return to.
            UserSceneManager.Instance.ChangeScene(eUserSceneKind.Title);
            yield break;
        }
        UserSceneManager.Instance.ChangeScene(eUserSceneKind.Map);
        MapScene? field;
        while ((field = UserSceneManager.Instance.GetScene<MapScene>()) == null)
            yield return -1;
        Loading.AddProgress();
        var load = towerLost
            ? field.Load_MapData(tables.Map_GetResName(tables.m_rogue_goto_map), tables.m_rogue_goto_locat, _use_save_data: false, Loading.AddProgress)
            : field.Load_MapData(cache.m_map_name, -1, _use_save_data: false, Loading.AddProgress, _come_back_btl: true);
        while (load.MoveNext())
            yield return load.Current;
    }

    static IEnumerator<float> FadeToBlack()
    {
        var covered = false;
        FadeManager.Instance.FadeOut(FadeTime, () => covered = true, Color.Black);
        while (!covered && FadeManager.Instance.CheckNowFadeProc())
            yield return -1;
    }
}
