using Fernway.Battle;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Scenario;
using Fernway.Script;

namespace Fernway.Roads;

/// <summary>The ways into a battle and out of it again. <see cref="UserCacheManager"/> holds the encounter.</summary>
public static class BattleRoad
{
    const float FadeTime = 0.1f;

    static LoadingManager Loading => LoadingManager.Instance;

    static MapDataExit TowerExit
    {
        get
        {
            var tables = LoadDataManager.Instance;
            return new(tables.Map_GetResName(tables.m_rogue_goto_map), tables.m_rogue_goto_locat);
        }
    }

    /// <summary>Into the battle that was arranged, or into the same one again.</summary>
    public static void Enter() => Start(ChangeBattleScene, steps: 1);

    public static void Leave(BattleScene battle, BattleExit exit)
    {
        AudioManager.Instance.BGM_Stop();
        HukidashiManager.InstanceOrNull?.RemoveForciblyAll();
        if (exit != BattleExit.Title)
            SaveDataManager.Instance.Sys_SetBattleSpeed(battle.Speed.m_btl_speed);
        if (exit == BattleExit.Retry)
        {
            Enter();
            return;
        }
        EventManager.Instance.Btl_ClearEf();
        // A battle that the development start began has no field to return to.
        if (exit == BattleExit.Title || UserCacheManager.Instance.m_map_name == "")
            Start(ChangeTitleScene, steps: 2);
        else
            ChangeFieldScene(battle.m_rogue_like_dead);
    }

    static void Start(Func<IEnumerator<float>> way, int steps)
    {
        Loading.InitAction(isGaugeShow: true, isAfterHideCancel: false);
        Loading.SetAction(way, steps);
        Loading.LoadStart();
    }

    static void ChangeFieldScene(bool leavesTower)
    {
        // The tower's panel has uncovered the screen, and the battle lies behind it.
        FadeManager.Instance.FadeOut(0, null, Color.Black);
        FieldRoad.ComeBack(leavesTower ? TowerExit : null);
    }

    static IEnumerator<float> ChangeBattleScene()
    {
        // The battle's opening lifts this.
        AudioManager.Instance.SE_SetMuteRoot(true);
        for (var fade = FadeToBlack(); fade.MoveNext();)
            yield return -1;
        UserSceneManager.Instance.ChangeSceneAsync(eUserSceneKind.Battle);
        while (UserSceneManager.Instance.IsNowChange)
            yield return -1;
        Loading.AddProgress();
        LoadDataManager.Instance.Enc_Tbl_PlayBtlBGM();
    }

    /// <summary>The game goes back to its last automatic save: nothing of a lost battle remains.</summary>
    static IEnumerator<float> ChangeTitleScene()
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
        FadeManager.Instance.FadeOut(FadeTime, color: Color.Black);
        while (FadeManager.Instance.CheckNowFadeProc())
            yield return -1;
    }
}
