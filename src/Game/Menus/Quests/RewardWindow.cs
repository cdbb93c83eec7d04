/*
 * Shows the rewards of one quest over the page with a single button to confirm. QuestPage opens it
 * once the rewards are given, steps only this window while IsOpen is true, and closes it when it
 * reads the press.
 */
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>Tells what the party got for a quest. The page's body makes way, so that the reward effect is seen around it.</summary>
sealed class RewardWindow
{
    readonly UiRect _space;
    readonly RewardList _rewards;
    readonly BtnConnector m_quest_hk_get;

    public RewardWindow(UiRect screen)
    {
        _space = screen.Box("dialog_space").Fill();
        var window = _space.Box("window").Sized(720, 490).Window();
        window.Box("title").Pin(0.5f, 1).At(0, -Kit.Margin).Sized(640, 60).Text(QUEST_REWARD_GET_TITLE_ID, color: Kit.Orange);
        _rewards = new RewardList(window.Box("reward_space").Pin(0.5f, 1).At(0, -116).Sized(640, RewardList.Height));
        var ok = window.Box("ok").Pin(0.5f, 0).At(0, Kit.Margin).Sized(320, Kit.ButtonHeight).Button(eButtonUniqueType.Menu_Common_Yes);
        ok.Caption(QUEST_REWARD_GET_BTN_ID);
        m_quest_hk_get = _space.Cursor();
        m_quest_hk_get.Links.Add(ok);
        // The window is built active, so it has to be hidden until the first Open.
        Close();
    }

    public bool IsOpen => _space.Object.Active;

    public void Open(int quest)
    {
        _space.Object.Active = true;
        _rewards.Quest_SetRewardIcon(quest);
        m_quest_hk_get.Initialize();
    }

    public void Close() => _space.Object.Active = false;

    /// <summary>
    /// Only moves the keys along; the press comes out as Menu_Common_Yes in the page's button
    /// events.
    /// </summary>
    public void KeyProc() => m_quest_hk_get.KeyProc();
}
