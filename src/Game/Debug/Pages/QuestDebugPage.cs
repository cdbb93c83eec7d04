/*
 * Shows and switches the quest states in the save. The first page passes the index of the pressed
 * kind to QuestStatePage, which uses it as the second index of m_quest_by. Switches read that
 * table directly, while changes go through Set.
 */
using Fernway.Frame;
using Fernway.Save;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Debug;

/// <summary>How far each quest is: released, cleared, rewarded, new.</summary>
public sealed class QuestDebugPage : DebugPage
{
    /// <summary>
    /// The position is the kind number, so the order must agree with the QUEST_KIND_BY_ constants.
    /// </summary>
    static readonly string[] Kinds = ["クエスト解放状況", "クエスト達成状況", "クエスト報酬状況", "クエスト新規判定"];

    protected override void Draw() => Rows(Kinds.Length, 2, kind => Button(Kinds[kind], () => Open(new QuestStatePage(kind))));
}

/// <summary>One of the four states for all quests, each to be switched.</summary>
public sealed class QuestStatePage(int kind) : DebugPage
{
    static SaveDataManager Save => SaveDataManager.Instance;

    protected override void Draw()
    {
        UseHorizontalScope(() =>
        {
            Button("全て有効", () => SetAll(true), eColorList.Red, Tenth);
            Button("全部無効", () => SetAll(false), size: Tenth);
        });
        Rows(QUEST_LENGTH, 10, id => Switch(Save.Quests.m_quest_by[id, kind] == 1, $"{id}", on => Set(id, on), Tenth));
    }

    void SetAll(bool on)
    {
        for (var id = 0; id < QUEST_LENGTH; id++)
            Set(id, on);
    }

    /// <summary>
    /// Only the "new" state is written as a raw byte; the others go through the save's own methods.
    /// Any kind not tested here counts as reward.
    /// </summary>
    void Set(int id, bool on)
    {
        if (kind == QUEST_KIND_BY_NEW)
            Save.Quests.m_quest_by[id, kind] = (byte)(on ? 1 : 0);
        else if (kind == QUEST_KIND_BY_RELEASE)
            Save.Quest_SetReleaseActive(id, on);
        else if (kind == QUEST_KIND_BY_CLEAR)
            Save.Quest_SetClearActive(id, on);
        else
            Save.Quest_SetRewardActive(id, on);
    }
}
