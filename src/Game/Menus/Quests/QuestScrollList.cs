/*
 * Picks the quests of the tab in m_self_kind and describes their rows. The tab is worked out from
 * the saved flags whenever the entries are listed, with rewarded before achieved before open, so a
 * quest that has several flags appears only in the furthest tab.
 */
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The quests of one tab: open, achieved, or rewarded.</summary>
sealed class QuestScrollList : NameList
{
    public const int QUEST_TAB_RELEASE = 0, QUEST_TAB_CLEAR = 1, QUEST_TAB_REWARD = 2;

    static LoadDataManager Tables => LoadDataManager.Instance;

    /// <summary>
    /// The text ids of the tabs have to follow one another in the order of the QUEST_TAB_ values:
    /// tab 2 reads QUEST_TAB_RELEASE_ID + 2.
    /// </summary>
    public static string GetListEmptyWhenText(int tab) =>
        GetLocaleText(QUEST_NON_LIST_ID).Replace("【タブ名】", GetLocaleText(QUEST_TAB_RELEASE_ID + tab));

    public static void ClearNewFlag(int quest) => SaveDataManager.Instance.Quests.m_quest_by[quest, QUEST_KIND_BY_NEW] = 0;

    /// <summary>
    /// Stops at the table's last row if that comes before QUEST_LENGTH.
    /// </summary>
    protected override IEnumerable<int> Entries() =>
        Enumerable.Range(0, Math.Min(QUEST_LENGTH, Tables.m_quest_i.GetLength(0))).Where(quest => TabOf(quest) == m_self_kind);

    /// <summary>
    /// The quest -1 is the row of an empty tab and shows the text for it.
    /// </summary>
    protected override (string, int, bool) Describe(int quest, int position) => quest == -1
        ? (GetListEmptyWhenText(m_self_kind), -1, false)
        : (Tables.Quest_GetName(quest), IconOf(quest), m_self_kind != QUEST_TAB_REWARD && Is(quest, QUEST_KIND_BY_NEW));

    /// <summary>-1 for quests of which the player knows nothing yet.</summary>
    static int TabOf(int quest) =>
        Is(quest, QUEST_KIND_BY_REWARD) ? QUEST_TAB_REWARD
        : Is(quest, QUEST_KIND_BY_CLEAR) ? QUEST_TAB_CLEAR
        : Is(quest, QUEST_KIND_BY_RELEASE) ? QUEST_TAB_RELEASE
        : -1;

    static bool Is(int quest, int kind) => SaveDataManager.Instance.Quests.m_quest_by[quest, kind] == 1;

    static int IconOf(int quest) => Tables.m_quest_i[quest, QUEST_I_CLEAR_KIND] switch
    {
        QUEST_CLEAR_KIND_FLAG => ConstantName.SKILL_ICON_STORY,
        QUEST_CLEAR_KIND_ENEMY_KILL => ConstantName.SKILL_ICON_ENEMY,
        _ => ConstantName.SKILL_ICON_OTHER,
    };
}
