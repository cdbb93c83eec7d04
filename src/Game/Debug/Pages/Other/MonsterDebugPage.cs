/*
 * Opens and closes the monster book's entries, one by one or all together. Both ways go through
 * Set, and the switches read their state from the save data.
 */
using Fernway.Save;
using Fernway.Script;

namespace Fernway.Debug;

/// <summary>Which pages of the monster book are open.</summary>
public sealed class MonsterDebugPage : DebugPage
{
    static SaveDataManager Save => SaveDataManager.Instance;
    static int Count => LoadDataManager.Instance.m_monster_length;

    protected override void Draw()
    {
        OnAndOff("全て有効", "全て無効", open =>
        {
            for (var i = 0; i < Count; i++)
                Set(i, open);
        });
        Rows(Count, 5, i => Switch(Save.Monster_CheckRelease(i), $"{i}  {LoadDataManager.Instance.Monster_GetName(i)}",
            open => Set(i, open), Fifth with { Y = Eighth.Y }));
    }

    /// <summary>
    /// Opening and closing are separate calls in the save data, so the switch's value picks between
    /// them.
    /// </summary>
    static void Set(int page, bool open)
    {
        if (open)
            Save.Monster_SetRelease(page);
        else
            Save.Monster_SetClose(page);
    }
}
