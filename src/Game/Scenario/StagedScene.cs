using System.Collections;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Script;

namespace Fernway.Scenario;

/// <summary>
/// A scene that a script plays on the map. The screen goes dark, party and people are hidden, the script puts up its actors, and the
/// curtain rises. At the end it falls once more, and all are shown as they were before.
/// </summary>
sealed class StagedScene(EventManager events)
{
    public const float FAD_B_TIME = 1;
    const float EventFade = 0.1f;

    /// <summary>The actor who plays the leader.</summary>
    public const int CHARA_MAIN_NPC_ID = 100;

    Routine? _change;
    bool m_chara_input_disable_keep;

    /// <summary>How long the next curtain takes to rise.</summary>
    public float m_fad_b_time { get; set; } = FAD_B_TIME;

    /// <summary>A party command has run since the last scene.</summary>
    public bool m_party_changed { get; set; }

    /// <summary>A curtain is on its way: the script waits for it.</summary>
    public bool Changes => _change is { Running: true };

    static CharacterManager People => CharacterManager.Instance;

    /// <summary>The effects that go with the leader go with a person instead, such as the one who plays the leader's part.</summary>
    public static void Chara_ChangeTrackingTarget_NPC(int id)
    {
        People.ImgEff_TrackingChange_NPC(id);
        People.Effect_ChangeTrackingTarget(id);
    }

    public static void Chara_ChangeTrackingTarget_Player()
    {
        People.ImgEff_TrackingChange_Player();
        People.Effect_ChangeTrackingTarget(-1);
    }

    public void AllowInput()
    {
        events.m_chara_inputEnable = true;
        m_chara_input_disable_keep = false;
        Talk_RequestMapUISetActive(true);
    }

    public void StopInput()
    {
        events.Take(Holding.Controls);
        events.m_chara_inputEnable = false;
        People.Player_Stop();
        Talk_RequestMapUISetActive(false);
    }

    /// <summary>The player does not get the leader back when the scene ends.</summary>
    public void KeepInputStopped()
    {
        events.Take(Holding.Controls);
        m_chara_input_disable_keep = true;
    }

    /// <summary>The screen goes dark, and party and people are hidden.</summary>
    public void Begin()
    {
        events.Take(Holding.Controls);
        events.Take(Holding.Scene);
        events.Take(Holding.Picture);
        events.m_chara_event_now_proc = true;
        events.m_chara_inputEnable = false;
        People.Player_Stop();
        People.NPC_Stop(CharacterManager.AllPeople);
        People.Npc_SetAutoCancel(CharacterManager.AllPeople, true);
        FadeManager.Instance.FadeOut(EventFade);
        AfterFade(() =>
        {
            People.CharacterAllSetActive(false);
            People.Npc_SetAllCollProc(false);
            People.HideEmotion(false);
            ShowButtons(false);
            People.NPC_EventAfter();
        });
    }

    /// <summary>The curtain rises on what the script has put up.</summary>
    public void Raise()
    {
        Chara_ChangeTrackingTarget_NPC(CHARA_MAIN_NPC_ID);
        FadeManager.Instance.FadeIn(m_fad_b_time);
        AfterFade(() => m_fad_b_time = FAD_B_TIME);
    }

    /// <summary>The curtain falls. The sheets of a changed party load behind it.</summary>
    public void Lower()
    {
        FadeManager.Instance.FadeOut(EventFade);
        if (m_party_changed)
            UserCacheManager.Instance.PartyXmls_Load();
        AfterFade(static () => { });
    }

    public bool PartyIsDressing => m_party_changed && UserCacheManager.Instance.PartyXmls_CheckLoading();

    /// <summary>Party and people are back, and the screen clears.</summary>
    public void End()
    {
        if (m_party_changed)
            People.Player_AllAnimSetting();
        m_party_changed = false;
        Return();
        FadeManager.Instance.FadeIn(EventFade);
        AfterFade(Finish);
    }

    public void EndNow()
    {
        _change?.Stop();
        Return();
        Finish();
    }

    /// <summary>Takes back what the scripts that were cut off have left behind: no command will do it any more.</summary>
    public void TakeBack()
    {
        if (events.IsLeftBehind(Holding.Controls))
            AllowInput();
        if (!events.m_chara_event_now_proc || !events.IsLeftBehind(Holding.Scene))
            return;
        m_fad_b_time = FAD_B_TIME;
        EndNow();
    }

    /// <summary>While a scene runs, only its own start and end switch the map's buttons.</summary>
    void Talk_RequestMapUISetActive(bool active)
    {
        if (!events.m_chara_event_now_proc)
            events.ButtonsAreAway = !active;
    }

    /// <summary>Behind its curtain a scene switches them at once.</summary>
    void ShowButtons(bool shown)
    {
        events.ButtonsAreAway = !shown;
        UserSceneManager.Instance.GetScene<MapScene>()?.Ui.SkipFade();
    }

    void Return()
    {
        People.NPC_EventAfter();
        events.Map_Effect_Destroy(nonDestroyCancel: true);
        Chara_ChangeTrackingTarget_Player();
        People.CharacterAllSetActive(true);
        People.Npc_SetAllCollProc(true);
        People.ResetEmoHideKeep();
        ShowButtons(!m_chara_input_disable_keep);
    }

    void Finish()
    {
        events.m_chara_event_now_proc = false;
        People.Npc_SetAutoCancel(CharacterManager.AllPeople, false);
        if (!m_chara_input_disable_keep)
            AllowInput();
    }

    // Not by the fade's own callback: that is dropped when another fade takes its place, and the game would stand still for good.
    void AfterFade(Action then)
    {
        _change?.Stop();
        _change = events.Run(WaitForFade(then));
    }

    static IEnumerator WaitForFade(Action then)
    {
        while (FadeManager.Instance.CheckNowFadeProc())
            yield return null;
        then();
    }
}
