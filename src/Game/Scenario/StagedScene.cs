using System.Collections;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Script;

namespace Fernway.Scenario;

/// <summary>
/// A scene that a script plays on the map. The screen goes dark, party and people leave, the script puts up its actors, and the curtain
/// rises. At the end it falls once more, and all are there whom the story wants there.
/// </summary>
sealed class StagedScene(EventManager events)
{
    public const float FAD_B_TIME = 1;
    const float EventFade = 0.1f;

    /// <summary>The actor who plays the leader.</summary>
    public const int CHARA_MAIN_NPC_ID = 100;

    Routine? _change;

    /// <summary>From the first curtain until all are back.</summary>
    bool _stands;

    /// <summary>How long the next curtain takes to rise.</summary>
    public float m_fad_b_time { get; set; } = FAD_B_TIME;

    /// <summary>A party command has run since the last scene.</summary>
    public bool m_party_changed { get; set; }

    /// <summary>A curtain is on its way: the script waits for it.</summary>
    public bool Changes => _change is { Running: true };

    static CharacterManager People => CharacterManager.Instance;

    /// <summary>A script that has no scene of its own cannot end somebody else's.</summary>
    public bool IsForeign(EventSlot slot) => events.IsHeld(Holding.Scene) && !slot.Line.Holds(Holding.Scene);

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

    /// <summary>
    /// The buttons come back with the controls; those of a scene when it ends. In a scene, only who has staged it gives them back. What another
    /// one has kept from the scene before comes back with the end of this one.
    /// </summary>
    public void AllowInput(EventSlot slot)
    {
        var (line, inScene) = (slot.Line, slot.Line.Holds(Holding.Scene));
        if (!inScene || line.MayEndScene(slot))
        {
            events.GiveBack(Holding.Controls | Holding.KeptControls | (inScene ? Holding.None : Holding.Buttons), line);
            line.Keepers.Clear();
            return;
        }
        line.Keepers.Remove(slot);
        if (!line.Keepers.Contains(line.Stager!))
            line.Held &= ~Holding.KeptControls;
    }

    public static void KeepInput(EventSlot slot)
    {
        slot.Line.Held |= Holding.KeptControls;
        slot.Line.Keepers.Add(slot);
    }

    public static void StopInput(EventSlot slot)
    {
        slot.Line.Held |= Holding.Controls | (ScriptLine.IsInScene(slot) ? Holding.None : Holding.Buttons);
        People.Player_Stop();
    }

    /// <summary>On its own stage a script puts the party up like any actor. Elsewhere it hides the party, and gives it back.</summary>
    public void ShowParty(EventSlot slot, bool shown)
    {
        if (ScriptLine.IsInScene(slot) && People.MainPlayer_GetCtrl()?.IsOnStage == true)
        {
            People.Player_AllSetActive(shown);
            if (shown)
                slot.Line.Held &= ~Holding.Party;
        }
        else if (shown)
            events.GiveBack(Holding.Party, slot.Line);
        else
            slot.Line.Held |= Holding.Party;
        People.Player_SetHidden(events.IsHeld(Holding.Party));
    }

    /// <summary>The screen goes dark, and party and people leave.</summary>
    public void Begin(EventSlot stager)
    {
        var line = stager.Line;
        line.Stager = stager;
        line.Held |= Holding.Scene | Holding.Controls | Holding.Picture;
        _stands = true;
        People.Player_Stop();
        People.NPC_Stop(CharacterManager.AllPeople);
        People.Npc_SetAutoCancel(CharacterManager.AllPeople, true);
        FadeManager.Instance.FadeOut(EventFade);
        AfterFade(() =>
        {
            People.CharacterAllSetActive(false);
            People.HideEmotion(false);
            line.Held |= Holding.Buttons;
            SkipButtonFade();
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
    public void Lower(ScriptLine line)
    {
        line.Held |= Holding.Picture;
        FadeManager.Instance.FadeOut(EventFade);
        if (m_party_changed)
            UserCacheManager.Instance.PartyXmls_Load();
        AfterFade(static () => { });
    }

    public bool PartyIsDressing => m_party_changed && UserCacheManager.Instance.PartyXmls_CheckLoading();

    /// <summary>Party and people are back, and the screen clears.</summary>
    public void End(ScriptLine line)
    {
        if (m_party_changed)
            People.Player_AllAnimSetting();
        m_party_changed = false;
        Return(line);
        FadeManager.Instance.FadeIn(EventFade);
        AfterFade(() => Finish(line));
    }

    /// <summary>Without a curtain: if the screen is dark, the script clears it.</summary>
    public void EndNow(ScriptLine line)
    {
        _change?.Stop();
        Return(line);
        Finish(line);
    }

    /// <summary>A scene ends with the scripts that have played it.</summary>
    public void Settle()
    {
        if (_stands && !events.IsHeld(Holding.Scene))
        {
            m_fad_b_time = FAD_B_TIME;
            EndNow(new());
        }
        People.Player_SetHidden(events.IsHeld(Holding.Party));
    }

    void Return(ScriptLine line)
    {
        People.NPC_EventAfter();
        events.Map_Effect_Destroy(nonDestroyCancel: true);
        Chara_ChangeTrackingTarget_Player();
        People.CharacterAllSetActive(true);
        People.ResetEmoHideKeep();
        if ((line.Held & Holding.KeptControls) == 0)
            line.Held &= ~Holding.Buttons;
        SkipButtonFade();
    }

    void Finish(ScriptLine line)
    {
        _stands = false;
        People.Npc_SetAutoCancel(CharacterManager.AllPeople, false);
        line.Held &= ~Holding.Scene;
        if ((line.Held & Holding.KeptControls) == 0)
            line.Held &= ~(Holding.Controls | Holding.Buttons);
    }

    /// <summary>Behind the curtain the buttons come and go at once.</summary>
    static void SkipButtonFade() => UserSceneManager.Instance.GetScene<MapScene>()?.Ui.SkipFade();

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
