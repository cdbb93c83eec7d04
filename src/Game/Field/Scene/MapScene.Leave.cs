using Fernway.Effects;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Field;

// The ways out of a map: to another one, to a saved place, and to the title.
public sealed partial class MapScene
{
    const float MAP_CHANGE_FADE_TIME = 0.5f, TitleFadeTime = 0.1f;
    const int TitleSteps = 2;

    bool m_rogue_like_next;

    /// <summary>The script that leads the party away; null when the player does.</summary>
    EventSlot? _guide;

    /// <summary>Whether a way that is asked for now is taken: not from the menu, nor while a map is being built.</summary>
    public bool TakesMapChange => !IsLoading && !InMenu;

    /// <summary>Takes the party to another map behind the loading screen.</summary>
    /// <param name="locatNumber">Where the party arrives; -1 is the map's first location.</param>
    /// <param name="useFade">The old map fades out before the loading screen comes.</param>
    /// <param name="rogueLikeNext">In the tower: one floor up.</param>
    public void Load_RequestMapChange(string mapName, int locatNumber, bool useFade = false, bool rogueLikeNext = false)
    {
        if (!SetOut(TURN_INIT))
            return;
        m_rogue_like_next = rogueLikeNext;
        m_load_proc = true;
        if (!useFade)
        {
            StartLoading();
            return;
        }
        // Should the other map be damaged, the party sees this one again.
        m_load_after_fade_out = true;
        FadeManager.Instance.FadeOut(MAP_CHANGE_FADE_TIME, color: Color.Black);
        Run(AfterFade());

        System.Collections.IEnumerator AfterFade()
        {
            while (FadeManager.Instance.CheckNowFadeProc())
                yield return null;
            StartLoading();
        }

        void StartLoading() => StartRun(() => Load_MapChangeProc(mapName, locatNumber, useSaveData: false), LOAD_COUNT_MAP_CHANGE);
    }

    /// <summary>Takes the party to another map, out of whatever a script is doing with it.</summary>
    /// <param name="rogueLikeNext">In the tower: one floor up.</param>
    public void Load_RequestJump(string mapName, bool rogueLikeNext = false)
    {
        EventManager.Instance.DeleteAllEventer();
        Load_RequestMapChange(mapName, -1, rogueLikeNext: rogueLikeNext);
    }

    /// <summary>A map change to a chip of the sea, where the sea vehicle carries the party.</summary>
    public void Load_RequestSeaArrival(string mapName, int x, int y)
    {
        _seaArrival = new MapDataLocation { m_pos_x = x, m_pos_y = y };
        Load_RequestMapChange(mapName, -1);
    }

    /// <summary>A save file was just read: its game goes on, behind a black screen. The scripts of the old game are thrown away.</summary>
    public void Load_RequestSavedPlace()
    {
        if (!SetOut(TURN_INIT))
            return;
        EventManager.Instance.DeleteAllEventer();
        FadeManager.Instance.FadeOut(0, color: Color.Black);
        m_load_after_fade_out = true;
        m_rogue_like_next = false;
        m_load_proc = true;
        var map = SaveDataManager.Instance.User.m_user_i[SaveDataManager.USER_MAP_ID];
        Run(Load_MapChangeProc(LoadDataManager.Instance.Map_GetResName(map), -1, useSaveData: true));
    }

    /// <summary>To the title. The caller saves before, if that is wanted.</summary>
    public void RequestChangeTitleScene(bool coveredAtOnce = false)
    {
        if (m_turn_state == TURN_TITLE_BACK_AFTER)
            return;
        WayOut.Take(() =>
        {
            if (!SetOut(TURN_TITLE_BACK_AFTER))
                return;
            if (coveredAtOnce)
                FadeManager.Instance.FadeOut(0, color: Color.Black);
            StartRun(ChangeTitleScene, TitleSteps);
        });
    }

    /// <summary>The player could go to the title now, if need be after closing a window of his own.</summary>
    bool TitleIsInReach => EventManager.Instance is var events && !events.CheckInputStop() && !events.IsHeld(Holding.Scene) && !IsOnItsWay
        && !Riding.m_rider_eff_enable && !LiesInFront(Layer.Words) && !(DialogIsOpen && events.MessagePlayEventer is { Active: true });

    /// <summary>
    /// The window is being closed. Where the title is in reach, that saves as the way there does, but never over another game: who only
    /// looks into an older one has not been asked.
    /// </summary>
    public void SaveBeforeClosing()
    {
        m_menu_ctrl?.LetLooksGo();
        if (TitleIsInReach)
            SaveDataManager.Instance.Auto_All(slot: SaveDataManager.Instance.OwnsAutoSlot, share: true);
    }

    /// <summary>Steps a map load. A map that cannot be read is named to the player, and the load ends.</summary>
    /// <returns>False when the load has ended, well or not.</returns>
    public static bool StepLoad(IEnumerator<float> load)
    {
        try
        {
            return load.MoveNext();
        }
        catch (Exception fault) when (fault is ContentFault or InvalidDataException)
        {
            Engine.Current.Device.Log(fault.Message);
            Toast.Show(fault.Message);
            // The tower's first floor failed to load: the game from before the climb is restored.
            if (UserCacheManager.Instance.m_map_name != LoadDataManager.RogueMapName)
                SaveDataManager.Instance.Rogue_Reset();
            return false;
        }
    }

    /// <summary>Takes away what the field has left on the persistent root, for a game that ends on the field or in a battle.</summary>
    public static void DestroyFieldObjects()
    {
        SpriteEffectManager.Instance.DataClear(SpriteEffectManager.TYPE_MAP);
        Light_Destroy();
        CharacterManager.Instance.AllDestroyRootObject();
    }

    static void StartRun(Func<IEnumerator<float>> work, int steps)
    {
        var loading = LoadingManager.Instance;
        loading.InitAction(isGaugeShow: true, isAfterHideCancel: false);
        loading.SetAction(work, steps);
        loading.LoadStart();
    }

    /// <summary>Every way out begins here. Scripts wait until it is free, and the player finds none that is not.</summary>
    /// <returns>False when it is not taken; the log tells so.</returns>
    bool SetOut(int turnState)
    {
        if (!TakesMapChange)
        {
            Engine.Current.Device.Log("The party cannot set out: it is in the menu, or on its way already.");
            return false;
        }
        _guide = EventManager.Instance.Playing;
        EventManager.Instance.Balloons?.TextAnalysisEnd(clear: true);
        Dialogs.ForEach(static dialog => dialog.Dismiss());
        EndTransition();
        m_btl_eff_start = m_btl_eff_only = false;
        m_turn_state = turnState;
        CharacterManager.Instance.Player_Stop();
        _input.Rest();
        return true;
    }

    IEnumerator<float> Load_MapChangeProc(string mapName, int locatNumber, bool useSaveData)
    {
        for (var load = Load_MapData(mapName, locatNumber, comeBackBtl: false, useSaveData); StepLoad(load);)
            yield return load.Current;
    }

    static IEnumerator<float> ChangeTitleScene()
    {
        var (time, scenes, loading) = (Engine.Current.Time, UserSceneManager.Instance, LoadingManager.Instance);
        EventManager.Instance.DeleteAllEventer();
        FadeManager.Instance.FadeOut(TitleFadeTime, color: Color.Black);
        var covered = time.Now + TitleFadeTime;
        AudioManager.Instance.BGM_Stop();
        DestroyFieldObjects();
        loading.AddProgress();
        do
            yield return -1;
        while (time.Now < covered);

        scenes.ChangeSceneAsync(eUserSceneKind.Title);
        while (scenes.IsNowChange)
            yield return -1;
        loading.AddProgress();
    }
}
