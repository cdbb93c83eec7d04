using System.Collections;

namespace Fernway.Scenario;

/// <summary>
/// A scene that a script plays on the map. The screen goes dark and everybody leaves; the script puts up its actors; the curtain
/// rises. At the end it falls once more, and everybody is back where he was.
/// </summary>
sealed class StagedScene(EventManager events, EffectCommands effects)
{
    public const float FAD_B_TIME = 1;
    const float EventFade = 0.1f;

    /// <summary>The actor who plays the leader.</summary>
    public const int CHARA_MAIN_NPC_ID = 100;

    Routine? _change;
    bool m_chara_input_disable_keep;

    /// <summary>How long the next curtain takes to rise.</summary>
    public float m_fad_b_time { get; set; } = FAD_B_TIME;

    /// <summary>Somebody joined or left since the last scene.</summary>
    public bool m_party_changed { get; set; }

    /// <summary>A curtain is on its way: the script waits for it.</summary>
    public bool Changes => _change is { Running: true };

    static CharacterManager People => CharacterManager.Instance;
    static MapUi? Buttons => UserSceneManager.Instance.GetScene<MapScene>()?.Ui;

    public void AllowInput()
    {
        events.m_chara_inputEnable = true;
        m_chara_input_disable_keep = false;
        Buttons?.UI_ShowProc(fadeSkip: false, inputActiveSkip: false);
    }

    public void StopInput()
    {
        events.m_chara_inputEnable = false;
        People.Player_Stop();
        Buttons?.UI_HideProc(fadeSkip: false, inputActiveSkip: false);
    }

    /// <summary>The player does not get the leader back when the scene ends.</summary>
    public void KeepInputStopped() => m_chara_input_disable_keep = true;

    /// <summary>The screen goes dark, and everybody leaves.</summary>
    public void Begin()
    {
        events.m_chara_event_now_proc = true;
        events.m_chara_inputEnable = false;
        People.Player_Stop();
        foreach (var person in People.People)
        {
            person.Move_Stop();
            person.AutoMoveSuspended = true;
        }
        FadeManager.Instance.FadeOut(EventFade);
        AfterFade(() =>
        {
            People.CharacterAllSetActive(false);
            People.HideEmotion(false);
            Buttons?.MapUISetActive(false);
            People.NPC_EventAfter();
        });
    }

    /// <summary>The curtain rises on what the script has put up.</summary>
    public void Raise()
    {
        People.EffectTarget = People.NPC_Search(CHARA_MAIN_NPC_ID)?.Object;
        FadeManager.Instance.FadeIn(m_fad_b_time);
        AfterFade(() => m_fad_b_time = FAD_B_TIME);
    }

    /// <summary>The curtain falls. Whoever is new in the party gets dressed behind it.</summary>
    public void Lower()
    {
        FadeManager.Instance.FadeOut(EventFade);
        if (m_party_changed)
            UserCacheManager.Instance.PartyXmls_Load();
        AfterFade(static () => { });
    }

    public bool PartyIsDressing => m_party_changed && UserCacheManager.Instance.PartyXmls_CheckLoading();

    /// <summary>Everybody is back, and the screen clear.</summary>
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
        Return();
        Finish();
    }

    /// <summary>The scripts were thrown away: nobody else would end their scene.</summary>
    public void Reset()
    {
        _change?.Stop();
        events.m_chara_event_now_proc = m_chara_input_disable_keep = false;
        events.m_chara_inputEnable = true;
        m_fad_b_time = FAD_B_TIME;
    }

    void Return()
    {
        People.NPC_EventAfter();
        effects.EndScene();
        People.EffectTarget = null;
        People.CharacterAllSetActive(true);
        People.ResetEmoHideKeep();
        if (!m_chara_input_disable_keep)
            Buttons?.MapUISetActive(true);
    }

    void Finish()
    {
        events.m_chara_event_now_proc = false;
        foreach (var person in People.People)
            person.AutoMoveSuspended = false;
        events.m_chara_inputEnable |= !m_chara_input_disable_keep;
    }

    // Not by the fade's own callback: that is dropped when another fade takes its place, and the game would stand still for good.
    void AfterFade(Action then) => _change = events.Run(WaitForFade(then));

    static IEnumerator WaitForFade(Action then)
    {
        while (FadeManager.Instance.CheckNowFadeProc())
            yield return null;
        then();
    }
}
