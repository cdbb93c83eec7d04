using Fernway.Field;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Menus.QuestScrollList;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What the party was asked for, how far it is, and what it gets for it.</summary>
sealed class QuestPage : MenuPage
{
    /// <summary>The tab of the rewarded quests has none.</summary>
    readonly Badge[] _news = new Badge[2];

    UiRect _main = null!;
    TabRow _tabs = null!;
    ListChoice _choice = null!;
    QuestWindow _quest = null!;
    RewardWindow _reward = null!;

    public override int Id => MenuScene.MENU_QUEST;

    static SaveDataManager Save => SaveDataManager.Instance;
    MapScene Field => Menu.Get<MapScene>()!;

    public override void Step()
    {
        if (_reward.IsOpen)
        {
            Quest_RewardWindowProc();
            return;
        }
        if (MenuMessage.Step())
            return;
        if (!_quest.KeyProc())
            _choice.KeyProc();
        _tabs.KeyProc();
        var (quest, button) = ReadPress();
        var left = _tabs.Open;
        if (_choice.Press(quest) == RowPress.Moved)
            return;
        if (button == eButtonUniqueType.Menu_Quest_Get)
            TakeReward();
        else if (_tabs.Changes(button))
            Quest_SetList(left);
    }

    protected override void Build(UiRect screen)
    {
        AddHeader(screen, GetLocaleText(MENU_QUEST_HEADER_ID));
        _main = screen.Box("panel_main").Fill();
        _tabs = new TabRow(_main.ListTabs(), QUEST_TAB_RELEASE_ID, QUEST_TAB_CLEAR_ID, QUEST_TAB_REWARD_ID);
        // Each badge ends with its tab, or the next one would cover it.
        for (var tab = 0; tab < _news.Length; tab++)
            _news[tab] = new Badge(_tabs.BoxOf(tab).Box("news").Fill(right: 12));
        var view = NameList.View(_main.ListPane());
        var list = view.List(new QuestScrollList { SelfData = NameList.Setting(view) });
        _quest = new QuestWindow(_main.DetailPane());
        _choice = new ListChoice(_main, list, ShowQuest);
        _reward = new RewardWindow(screen);
    }

    protected override void Opened()
    {
        Quest_SetHukidashi(QUEST_TAB_CLEAR);
        Quest_SetList(left: QUEST_TAB_RELEASE);
    }

    /// <summary>Shows the open tab.</summary>
    /// <param name="left">The tab that was shown before; the quests that the player saw there no longer count as new.</param>
    void Quest_SetList(int left)
    {
        Quest_SetHukidashi(left);
        _choice.Fill(_tabs.Open);
        _quest.Quest_SetRewardBtnEnable(_tabs.Open == QUEST_TAB_CLEAR);
    }

    void Quest_SetHukidashi(int tab)
    {
        if (tab < _news.Length)
            _news[tab].Count = Save.Quest_GetNewCount(tab);
    }

    void ShowQuest(int quest)
    {
        if (quest != -1)
            ClearNewFlag(quest);
        _quest.Quest_SetViewData(quest, _tabs.Open);
    }

    void TakeReward()
    {
        if (Quest_CheckGetReward() is { } refusal)
            MenuMessage.Tell(refusal, QUEST_REWARD_CANT_GET_BTN_ID);
        else
            Quest_SetRewardWindowActive(true);
    }

    /// <summary>Gives all rewards of the chosen quest, or none of them and says why.</summary>
    string? Quest_CheckGetReward()
    {
        var rewards = QuestReward.Of(_choice.Chosen);
        if (QuestReward.Refusal(rewards) is { } refusal)
            return refusal;
        foreach (var reward in rewards)
        {
            reward.Give();
            if (reward.Kind == LoadDataManager.QUEST_REWARD_KIND_PSV)
                Menu.SetQuestUpdate();
        }
        Save.Quest_SetRewardActive(_choice.Chosen, true);
        Menu.SetDataChanged();
        return null;
    }

    void Quest_SetRewardWindowActive(bool active)
    {
        _main.Object.Active = !active;
        if (active)
        {
            // The way back stays in view, but a press on it that is still being shown was meant for the list.
            Back.EndPress();
            Field.Reward_RequestEffShow(MapScene.REWARD_KIND_TREASURE);
            _reward.Open(_choice.Chosen);
        }
        else
        {
            _reward.Close();
            Quest_SetList(left: _tabs.Open);
            Field.Reward_RequestEffHide();
        }
    }

    void Quest_RewardWindowProc()
    {
        _reward.KeyProc();
        Back.PressWithCross();
        UIManager.Instance.GetButtonEventAll(out _, out var pressed, out _);
        if (pressed is eButtonUniqueType.Menu_Common_Yes or eButtonUniqueType.Menu_Back)
            Quest_SetRewardWindowActive(false);
    }
}
