using Fernway.Script;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Save;

/// <summary>How far the player is with each quest, and which chapters of the story log are open.</summary>
public sealed class Quests
{
    public readonly byte[,] m_quest_by = new byte[QUEST_LENGTH, QUEST_KIND_BY_LENGTH];

    /// <summary>News that the player has not been told yet; nobody saves them.</summary>
    internal bool Released, Cleared, StoryOpened;
}

// Quests go forward only: released by flags, cleared by deeds or flags, then rewarded.
public sealed partial class SaveDataManager
{
    public const int QUEST_LENGTH = 100;

    /// <summary>QUEST_KIND_BY_STORY_NEW speaks of the chapter of that number: 1 open, 2 open and read.</summary>
    public const int QUEST_KIND_BY_RELEASE = 0, QUEST_KIND_BY_CLEAR = 1, QUEST_KIND_BY_REWARD = 2, QUEST_KIND_BY_NEW = 3,
        QUEST_KIND_BY_STORY_NEW = 4, QUEST_KIND_BY_LENGTH = 5;

    public Quests Quests => Game.Quests;

    bool QuestIs(int id, int kind) => Quests.m_quest_by[id, kind] == 1;
    void MarkQuest(int id, int kind, bool active) => Quests.m_quest_by[id, kind] = (byte)(active ? 1 : 0);

    public void Quest_SetReleaseActive(int id, bool active)
    {
        MarkQuest(id, QUEST_KIND_BY_RELEASE, active);
        if (active)
            MarkQuest(id, QUEST_KIND_BY_NEW, true);
    }

    public void Quest_SetClearActive(int id, bool active)
    {
        MarkQuest(id, QUEST_KIND_BY_CLEAR, active);
        SetQuestFlag(id, LoadDataManager.QUEST_I_REWARD_FLAG, active);
        if (active)
            MarkQuest(id, QUEST_KIND_BY_NEW, true);
    }

    public void Quest_SetRewardActive(int id, bool active)
    {
        MarkQuest(id, QUEST_KIND_BY_REWARD, active);
        SetQuestFlag(id, LoadDataManager.QUEST_I_ACCEPT_FLAG, active);
    }

    void SetQuestFlag(int id, int column, bool active)
    {
        // A save has room for more quests than the table has rows.
        if (id < Tables.m_quest_i.GetLength(0) && Tables.m_quest_i[id, column] is var flag and not 0)
            EventManager.Instance.Flags[flag] = active;
    }

    /// <summary>Looks at every quest and chapter again; what is new is announced through the three Check operations.</summary>
    public void Quest_AllUpdate()
    {
        var quests = Tables.m_quest_i;
        for (var id = 0; id < Math.Min(QUEST_LENGTH, quests.GetLength(0)); id++)
        {
            if (QuestIs(id, QUEST_KIND_BY_CLEAR))
                continue;
            if (!QuestIs(id, QUEST_KIND_BY_RELEASE))
            {
                if (!BothHold(quests[id, LoadDataManager.QUEST_I_RELEASE_1], quests[id, LoadDataManager.QUEST_I_RELEASE_2]))
                    continue;
                Quest_SetReleaseActive(id, true);
                Quests.Released = true;
            }
            if (!IsQuestAchieved(id))
                continue;
            Quest_SetClearActive(id, true);
            Quests.Cleared = true;
        }
        Quest_AllUpdate_Story();
    }

    public void Quest_AllUpdate_Story()
    {
        var story = Tables.m_story_i;
        for (var id = 0; id < Math.Min(QUEST_LENGTH, story.GetLength(0)); id++)
        {
            ref var mark = ref Quests.m_quest_by[id, QUEST_KIND_BY_STORY_NEW];
            if (mark != 0 || !EventManager.Instance.CheckFlag(story[id, LoadDataManager.STORY_I_FLAG]))
                continue;
            mark = 1;
            Quests.StoryOpened = true;
        }
    }

    /// <summary>A quest that counts nothing is cleared as soon as it is released.</summary>
    bool IsQuestAchieved(int id)
    {
        int now = 0, target = 0;
        Quest_CheckClearProgress(id, ref now, ref target);
        return now >= target;
    }

    /// <summary>How far a quest has come. -1 when the enemy or skill has never come up; unchanged for quests that count nothing.</summary>
    public void Quest_CheckClearProgress(int id, ref int now, ref int target)
    {
        var quests = Tables.m_quest_i;
        var value1 = quests[id, LoadDataManager.QUEST_I_CLEAR_VALUE_1];
        var value2 = quests[id, LoadDataManager.QUEST_I_CLEAR_VALUE_2];
        var kind = quests[id, LoadDataManager.QUEST_I_CLEAR_KIND];
        (now, target) = kind switch
        {
            LoadDataManager.QUEST_CLEAR_KIND_FLAG => (BothHold(value1, value2) ? 1 : now, 1),
            LoadDataManager.QUEST_CLEAR_KIND_STRENGTH => (Achieve_GetBitCount(ACHIEVE_KIND_BIT_STRENGTH), value1),
            LoadDataManager.QUEST_CLEAR_KIND_GET_PSV => (Achieve_GetBitCount(ACHIEVE_KIND_BIT_GET_PSV), value1),
            LoadDataManager.QUEST_CLEAR_KIND_BUY_ITEM => (Achieve_GetBitCount(ACHIEVE_KIND_BIT_BUY_ITEM), value1),
            LoadDataManager.QUEST_CLEAR_KIND_TOTAL_KILL => (Achievements.m_achieve_i[ACHIEVE_KIND_I_ENEMY_KILL], value1),
            LoadDataManager.QUEST_CLEAR_KIND_MAX_DAMAGE => (Achievements.m_achieve_i[ACHIEVE_KIND_I_MAX_DAMAGE], value1),
            LoadDataManager.QUEST_CLEAR_KIND_ENEMY_KILL => (Achieve_GetEnemyValue(value1), value2),
            LoadDataManager.QUEST_CLEAR_KIND_USE_SKILL or LoadDataManager.QUEST_CLEAR_KIND_USE_PSV => (Achieve_GetSkillValue(value2), value1),
            _ => (now, target),
        };
    }

    static bool BothHold(int flag1, int flag2) => EventManager.Instance.CheckFlag(flag1) && EventManager.Instance.CheckFlag(flag2);

    /// <summary>Marked new and without a reward taken: of the open quests (0), of the cleared ones (1), or of both.</summary>
    public int Quest_GetNewCount(int kind)
    {
        var count = 0;
        for (var id = 0; id < QUEST_LENGTH; id++)
            if (QuestIs(id, QUEST_KIND_BY_NEW) && !QuestIs(id, QUEST_KIND_BY_REWARD)
                && (kind is not (0 or 1) || QuestIs(id, QUEST_KIND_BY_CLEAR) == (kind == 1)))
                count++;
        return count;
    }

    public int Quest_GetStoryNewCount()
    {
        var count = 0;
        for (var id = 0; id < QUEST_LENGTH; id++)
            if (QuestIs(id, QUEST_KIND_BY_STORY_NEW))
                count++;
        return count;
    }

    /// <summary>News since the last question.</summary>
    public bool Quest_CheckNewRelease() => TakeNews(ref Quests.Released);
    public bool Quest_CheckNewClear() => TakeNews(ref Quests.Cleared);
    public bool Quest_CheckStoryNew() => TakeNews(ref Quests.StoryOpened);

    static bool TakeNews(ref bool news)
    {
        var was = news;
        news = false;
        return was;
    }
}
