namespace Fernway.Roads;

/// <summary>The ways into a battle and out of it again. Whom the party meets is said before, to <see cref="UserCacheManager"/>.</summary>
public static class BattleRoad
{
    const float FadeTime = 0.1f;

    static LoadingManager Loading => LoadingManager.Instance;

    /// <summary>Into the battle that was arranged.</summary>
    public static void Enter() => Start(EnterBattle, steps: 1);

    public static void Leave(BattleScene battle, eBattleExit exit)
    {
        AudioManager.Instance.BGM_Stop();
        if (exit == eBattleExit.Retry)
            Enter();
        // A battle that was begun without a field has none to return to.
        else if (exit == eBattleExit.Title || UserCacheManager.Instance.m_map_name == "")
            Start(GoToTitle, steps: 2);
        else
            FieldRoad.ComeBack(battle.m_rogue_like_dead ? TowerExit : null);
    }

    static void Start(Func<IEnumerator<float>> way, int steps)
    {
        Loading.InitAction(isGaugeShow: true, isAfterHideCancel: false);
        Loading.SetAction(way, steps);
        Loading.LoadStart();
    }

    static MapDataExit TowerExit
    {
        get
        {
            var tables = LoadDataManager.Instance;
            return new(tables.Map_GetResName(tables.m_rogue_goto_map), tables.m_rogue_goto_locat);
        }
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

    /// <summary>The game goes back to where it was last saved by itself: nothing of a lost battle remains.</summary>
    static IEnumerator<float> GoToTitle()
    {
        for (var fade = FadeToBlack(); fade.MoveNext();)
            yield return -1;
        SaveDataManager.Instance.SaveLoadProc(isSave: false, SaveDataManager.FILE_AUTO);
        Loading.AddProgress();
        for (var way = FieldRoad.EnterTitle(); way.MoveNext();)
            yield return way.Current;
    }

    static IEnumerator<float> FadeToBlack()
    {
        var covered = false;
        FadeManager.Instance.FadeOut(FadeTime, () => covered = true, Color.Black);
        while (!covered && FadeManager.Instance.CheckNowFadeProc())
            yield return -1;
    }
}
