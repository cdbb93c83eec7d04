using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>Tells what the party got for a quest.</summary>
sealed class RewardWindow
{
    readonly UiRect _space;
    readonly RewardList _rewards;
    readonly ButtonController _ok;
    readonly BtnConnector _cursor;

    public RewardWindow(UiRect screen)
    {
        _space = screen.Box("dialog_space").Fill().Fill(Kit.Shade).Cover();
        var window = _space.Box("window").Sized(760, 560).Window();
        window.Box("title").Pin(0.5f, 1).At(0, -Kit.Margin).Sized(680, 60).Text(QUEST_REWARD_GET_TITLE_ID, color: Kit.Orange);
        _rewards = new RewardList(window.Box("reward_space").Pin(0.5f, 1).At(0, -120).Sized(520, RewardList.Height));
        _ok = window.Box("ok").Pin(0.5f, 0).At(0, Kit.Margin).Sized(320, Kit.ButtonHeight).Button(eButtonUniqueType.Menu_Common_Yes);
        _ok.Caption(QUEST_REWARD_GET_BTN_ID);
        _cursor = _space.Cursor();
        _cursor.Links.AddRow(_ok);
        _space.Object.Active = false;
    }

    public void Open(QuestReward[] rewards)
    {
        _rewards.Show(rewards);
        _space.Object.Active = true;
        _cursor.Initialize();
        AudioManager.Instance.SE_Play(ConstantName.SE_GET_REWARD);
    }

    public bool IsOpen => _space.Object.Active;

    /// <summary>One frame; true when the player has seen it.</summary>
    public bool Step()
    {
        _cursor.KeyProc();
        _ok.PressWithCross();
        if (UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false) != (int)eButtonUniqueType.Menu_Common_Yes)
            return false;
        _space.Object.Active = false;
        return true;
    }
}
