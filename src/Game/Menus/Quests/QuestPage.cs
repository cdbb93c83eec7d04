using System.Numerics;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What the party was asked for, how far it is, and what it gets for it.</summary>
sealed class QuestPage : LinePage
{
    const int QUEST_TAB_RELEASE = 0, QUEST_TAB_CLEAR = 1, QUEST_TAB_REWARD = 2;

    static readonly Vector2 Left = new(0, 0.5f);
    static readonly int[] TabNames = [QUEST_TAB_RELEASE_ID, QUEST_TAB_CLEAR_ID, QUEST_TAB_REWARD_ID];

    readonly Badge[] _news = new Badge[2];
    SceneObject _data = null!;
    Label _title = null!, _progressText = null!;
    FittingText _text = null!;
    Image _progress = null!;
    RewardList _rewards = null!;
    ButtonDownAnimation _get = null!;
    RewardWindow _window = null!;

    static SaveDataManager Save => SaveDataManager.Instance;
    static LoadDataManager Tables => LoadDataManager.Instance;

    public override int Id => MenuScene.MENU_QUEST;

    protected override string Title => GetLocaleText(MENU_QUEST_HEADER_ID);
    protected override ReadOnlySpan<int> TabTexts => TabNames;

    protected override IEnumerable<ListLine> Lines(int tab) => Enumerable.Range(0, Math.Min(QUEST_LENGTH, Tables.m_quest_i.GetLength(0)))
        .Where(quest => TabOf(quest) == tab).Select(Line);

    protected override string EmptyText(int tab) => GetLocaleText(QUEST_NON_LIST_ID).Replace("【タブ名】", GetLocaleText(TabNames[tab]));

    /// <summary>-1 for quests of which the player knows nothing yet.</summary>
    static int TabOf(int quest) =>
        Is(quest, QUEST_KIND_BY_REWARD) ? QUEST_TAB_REWARD
        : Is(quest, QUEST_KIND_BY_CLEAR) ? QUEST_TAB_CLEAR
        : Is(quest, QUEST_KIND_BY_RELEASE) ? QUEST_TAB_RELEASE
        : -1;

    static bool Is(int quest, int kind) => Save.Quests.m_quest_by[quest, kind] == 1;

    static ListLine Line(int quest) => new(quest, Tables.Quest_GetName(quest))
    {
        Picture = ItemIcons.Current[Tables.m_quest_i[quest, QUEST_I_CLEAR_KIND] switch
        {
            QUEST_CLEAR_KIND_FLAG => ConstantName.SKILL_ICON_STORY,
            QUEST_CLEAR_KIND_ENEMY_KILL => ConstantName.SKILL_ICON_ENEMY,
            _ => ConstantName.SKILL_ICON_OTHER,
        }],
        IsNew = TabOf(quest) != QUEST_TAB_REWARD && Is(quest, QUEST_KIND_BY_NEW),
    };

    protected override void Build(UiRect screen)
    {
        base.Build(screen);
        for (var tab = 0; tab < _news.Length; tab++)
            _news[tab] = new Badge(Tabs!.BoxOf(tab));
        CountNews();
        _window = new RewardWindow(screen);
    }

    protected override void BuildDetail(UiRect screen)
    {
        var pane = screen.DetailPane();
        var width = pane.Size.X - 2 * Kit.Margin;
        _title = pane.Box("title").Pin(0, 1).At(Kit.Margin, -Kit.Margin).Sized(width, 56).Text("", color: Kit.Orange, alignment: Left);
        var data = pane.Box("quest_data").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin + 72);
        _data = data.Object;
        Caption("flag_title", QUEST_FLAG_TITLE_ID, 0);
        var text = data.Box("flag_text").Pin(0, 1).At(0, -50).Sized(width, 180);
        text.Text("", alignment: new(0, 1));
        _text = text.Object.Add<FittingText>();
        var gauge = data.Box("flag_gauge").Pin(0, 1).At(0, -240).Sized(width, 42);
        _progress = gauge.Gauge("gauge_exp");
        _progressText = data.Box("flag_gauge_text").Pin(0, 1).At(0, -286).Sized(width, 44).Text("", Kit.TextSmall, alignment: new(1, 0.5f));
        Caption("reward_title", QUEST_REWARD_TITLE_ID, 330);
        _rewards = new RewardList(data.Box("reward_space").Pin(0, 1).At(0, -380).Sized(width, RewardList.Height));
        _get = data.Box("get_btn").Pin(0.5f, 0).Sized(420, Kit.ButtonHeight).Button(eButtonUniqueType.Menu_Quest_Get);
        _get.Caption(QUEST_REWARD_BTN_ID);

        void Caption(string name, int caption, float down) =>
            data.Box(name).Pin(0, 1).At(0, -down).Sized(width, 46).Text(caption, Kit.TextSmall, Kit.Green, Left);
    }

    protected override void ShowDetail(int id)
    {
        _title.Text = id == -1 ? EmptyText(Tab) : Tables.Quest_GetName(id);
        _data.Active = id != -1;
        if (id == -1)
            return;
        Save.Quests.m_quest_by[id, QUEST_KIND_BY_NEW] = 0;
        List.Update(Line(id));
        _text.SetText(Tables.m_quest_s[id, QUEST_S_TEXT]);
        int now = 0, target = 0;
        Save.Quest_CheckClearProgress(id, ref now, ref target);
        (now, target) = (Math.Max(now, 0), Math.Max(target, 1));
        _progress.ShowShare((float)now / target);
        _progressText.Text = GetLocaleText(MENU_CHARA_EXP_ID).Replace("【現在の経験値】", $"{now}").Replace("【必要経験値】", $"{target}");
        _rewards.Show(QuestReward.Of(id));
        _get.Object.Active = Tab == QUEST_TAB_CLEAR;
        // In the tower nothing of the world outside changes.
        _get.Get<Button>()!.Interactable = !Save.Rogue_CheckEnable();
    }

    public override void Step()
    {
        if (!_window.IsOpen)
            base.Step();
        else if (_window.Step())
            Fill();
    }

    protected override void Act()
    {
        if (Tab == QUEST_TAB_CLEAR && !Save.Rogue_CheckEnable())
            TakeReward();
    }

    protected override void Press(eButtonUniqueType button)
    {
        if (button == eButtonUniqueType.Menu_Quest_Get)
            TakeReward();
    }

    void TakeReward()
    {
        var rewards = QuestReward.Of(Chosen);
        if (QuestReward.FindFullPocket(rewards) is var full and not -1)
        {
            MenuMessage.Tell(GetLocaleText(QUEST_REWARD_CANT_GET_ID).Replace("【アイテム】", ShownItem.GetKindName(full)),
                QUEST_REWARD_CANT_GET_BTN_ID);
            return;
        }
        foreach (var reward in rewards)
            reward.Give();
        Save.Quest_SetRewardActive(Chosen, true);
        Menu.SetDataChanged();
        if (Array.Exists(rewards, static reward => reward.Kind == QUEST_REWARD_KIND_PSV))
            Menu.SetQuestUpdate();
        _window.Open(rewards);
    }

    protected override void TabChanged() => CountNews();

    void CountNews()
    {
        for (var tab = 0; tab < _news.Length; tab++)
            _news[tab].Count = Save.Quest_GetNewCount(tab);
    }
}
