using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;

namespace Fernway.Menus;

/// <summary>The chapters that the player has reached, the newest first.</summary>
sealed class StoryList : NameList
{
    const int New = 1, Seen = 2;

    public static void ClearNewFlag(int chapter)
    {
        if (HasMark(chapter))
            Mark(chapter) = Seen;
    }

    protected override IEnumerable<int> Entries() => LoadDataManager.Instance.Story_StoreIndex();

    protected override (string, int, bool) Describe(int chapter, int position) => chapter == -1
        ? (LocaleTextNames.GetLocaleText(LocaleTextNames.UTIL_NOT_LIST_ID), -1, false)
        : (LoadDataManager.Instance.Story_GetTitle(chapter), ConstantName.SKILL_ICON_STORY, HasMark(chapter) && Mark(chapter) == New);

    /// <summary>A save keeps the marks of the chapters in the rows of the quests.</summary>
    static bool HasMark(int chapter) => chapter is >= 0 and < SaveDataManager.QUEST_LENGTH;

    static ref byte Mark(int chapter) => ref SaveDataManager.Instance.Quests.m_quest_by[chapter, SaveDataManager.QUEST_KIND_BY_STORY_NEW];
}
