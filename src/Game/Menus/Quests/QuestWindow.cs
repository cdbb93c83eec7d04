/*
 * Lays out the detail pane once and refills it for each chosen quest. Quest_SetViewData writes the
 * texts, the gauge and the rewards, Quest_SetRewardBtnEnable sets the button for the open tab, and
 * KeyProc passes the keys to it. A press is only reported here: QuestPage reads the button's event
 * and gives the reward.
 */
using System.Numerics;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>One quest: what is asked, how far the party is, the rewards, and the button that takes them.</summary>
sealed class QuestWindow
{
    static readonly Vector2 Left = new(0, 0.5f);

    readonly SceneObject _data;
    readonly Label _title, _progressText;
    readonly FittingText _text;
    readonly Image _progress;
    readonly RewardList _rewards;
    readonly ButtonController _get;
    readonly BtnConnector m_quest_hk_reward;

    public QuestWindow(UiRect window)
    {
        var width = window.Size.X - 2 * Kit.Margin;
        _title = window.Box("title").Pin(0, 1).At(Kit.Margin, -Kit.Margin).Sized(width, 56).Text("", color: Kit.Orange, alignment: Left);
        // The extra 72 keeps the title's line free above the data.
        var data = window.Box("quest_data").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin + 72);
        _data = data.Object;
        AddCaption("flag_title", QUEST_FLAG_TITLE_ID, 0);
        var text = data.Box("flag_text").Pin(0, 1).At(0, -58).Sized(width, 170);
        text.Text("", alignment: new(0, 1));
        _text = text.Object.Add<FittingText>();
        _progress = data.Box("flag_gauge").Pin(0, 1).At(0, -240).Sized(width - 260, 42).Gauge("gauge_exp");
        _progressText = data.Box("flag_gauge_text").Pin(1, 1).At(0, -238).Sized(244, 44).Text("", Kit.TextSmall, alignment: new(1, 0.5f));
        AddCaption("reward_title", QUEST_REWARD_TITLE_ID, 310);
        _rewards = new RewardList(data.Box("reward_space").Pin(0, 1).At(0, -372).Sized(width, RewardList.Height));
        _get = data.Box("get_btn").Pin(0.5f, 0).Sized(420, Kit.ButtonHeight).Button(eButtonUniqueType.Menu_Quest_Get);
        _get.Caption(QUEST_REWARD_BTN_ID);
        m_quest_hk_reward = data.ConfirmKey(_get);

        // down is counted from the top of the data box, and the rule lies right under the caption:
        // the reward caption at 310 has its rule at 356.
        void AddCaption(string name, int caption, float down)
        {
            data.Box(name).Pin(0, 1).At(0, -down).Sized(width, 46).Text(caption, Kit.TextSmall, Kit.Green, Left);
            data.Box("line").Pin(0, 1).At(0, -down - 46).Sized(width, 3).Fill(Kit.Rule);
        }
    }

    /// <param name="quest">-1 for a tab without quests.</param>
    public void Quest_SetViewData(int quest, int tab)
    {
        // It was meant for the quest that was shown before.
        _get.EndPress();
        var tables = LoadDataManager.Instance;
        _title.SetFitted(quest == -1 ? QuestScrollList.GetListEmptyWhenText(tab) : tables.Quest_GetName(quest), Kit.TextNormal);
        // Hides the reward button too, since it lies in this box, and KeyProc then returns false.
        _data.Active = quest != -1;
        if (quest == -1)
            return;
        _text.SetScrollText_ScrollHideTextMinimum(tables.m_quest_s[quest, LoadDataManager.QUEST_S_TEXT]);
        int now = 0, target = 0;
        SaveDataManager.Instance.Quest_CheckClearProgress(quest, ref now, ref target);
        (now, target) = (Math.Max(now, 0), Math.Max(target, 1));
        // The target is at least 1 by now, so the division holds even when the quest reports 0.
        // The cast keeps the fraction: 3 of 4 gives 0.75, where whole numbers would give 0.
        _progress.ShowShare((float)now / target);
        // Borrows the text of the experience display, so its two placeholders are filled with the
        // quest's numbers.
        _progressText.SetFitted(GetLocaleText(MENU_CHARA_EXP_ID).Replace("【現在の経験値】", $"{now}").Replace("【必要経験値】", $"{target}"),
            Kit.TextSmall);
        _rewards.Quest_SetRewardIcon(quest);
    }

    public void Quest_SetRewardBtnEnable(bool enable)
    {
        _get.Object.Active = enable;
        // During a climb of the tower nothing of the world outside changes.
        _get.SetUsable(!SaveDataManager.Instance.Rogue_CheckEnable());
        m_quest_hk_reward.Initialize();
    }

    /// <summary>One frame of keys. True while the reward button is being pressed.</summary>
    public bool KeyProc()
    {
        // ActiveInTree also covers a hidden parent, as when the tab has no quests or the reward
        // window has replaced the page's body.
        if (!_get.Object.ActiveInTree)
            return false;
        m_quest_hk_reward.KeyProc();
        // While this is true, QuestPage gives the list no keys, so they cannot move the choice
        // during the press.
        return m_quest_hk_reward.IsPressing;
    }
}
