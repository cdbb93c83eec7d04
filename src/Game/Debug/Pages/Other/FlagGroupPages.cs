/*
 * Groups the pages that switch event flags for one feature each. The base class reads a condition
 * with Holds and writes conditions with Set, and Column gathers flag numbers from a table for
 * switching them in bulk. Where a set flag closes a feature, the pages invert both the reading and
 * the writing, so that "on" still means available.
 */
using Fernway.Script;
using static Fernway.Frame.ConstantName;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Debug;

/// <summary>A page that switches the flags behind one feature of the game.</summary>
public abstract class FlagGroupPage : DebugPage
{
    protected static LoadDataManager Tables => LoadDataManager.Instance;

    protected static bool Holds(int condition) => EventManager.Instance.CheckFlag(condition);

    /// <summary>A table's condition is a flag, or the minus of one that has to be clear; 0 always holds.</summary>
    protected static void Set(bool holds, params IEnumerable<int> conditions)
    {
        // The flag becomes true when the wish and the sign agree: Set(true, -5) clears flag 5,
        // Set(false, -5) sets it, and Set(true, 5) sets it. A 0 is skipped, as it names no flag to
        // write.
        foreach (var condition in conditions)
            if (condition != 0)
                EventManager.Instance.Flags[Math.Abs(condition)] = holds == condition > 0;
    }

    /// <summary>
    /// One entry per row in table order, so an index into the result is also the row number.
    /// </summary>
    protected static int[] Column(int[,] table, int column) =>
        [.. Enumerable.Range(0, table.GetLength(0)).Select(row => table[row, column])];
}

public sealed class MapIconFlagsPage : FlagGroupPage
{
    /// <summary>
    /// The map icon column goes to Set unchanged, so negative entries and zeros are handled there.
    /// </summary>
    protected override void Draw() => OnAndOff("全アイコン表示", "全アイコン非表示", on => Set(on, Column(Tables.m_map_icon, MAP_ICON_FLAG)));
}

/// <summary>A lesson is shown while its flag is clear.</summary>
public sealed class TutorialFlagsPage : FlagGroupPage
{
    protected override void Draw()
    {
        // Turning lessons on clears their flags, hence the negation.
        OnAndOff("メニューチュートリアル 有効", "メニューチュートリアル 無効",
            on => Set(!on, FLAG_TUTO_PSV, FLAG_TUTO_STR, FLAG_TUTO_ITEM, FLAG_TUTO_WARP));
        OnAndOff("戦闘チュートリアル 有効", "戦闘チュートリアル 無効", on => Set(!on, FLAG_TUTO_BTL, FLAG_TUTO_BTL_GOLD, FLAG_TUTO_BTL_KEEPER));
    }
}

/// <summary>The escape, warping as such, and each destination are open while their flag is clear.</summary>
public sealed class WarpFlagsPage : FlagGroupPage
{
    protected override void Draw()
    {
        // Row numbers index both these flags and the warp names.
        var flags = Column(Tables.m_warp_i, WARP_I_FLAG);
        UseHorizontalScope(() =>
        {
            Switch(!Holds(FLAG_ESC_CANCEL), "脱出 有効", "脱出 無効", on => Set(!on, FLAG_ESC_CANCEL));
            Switch(!Holds(FLAG_WARP_CANCEL), "ワープ 有効", "ワープ 無効", on => Set(!on, FLAG_WARP_CANCEL));
        });
        // Covers only the destinations; the flags for escaping and for warping as such keep their
        // state.
        OnAndOff("全ワープ判定 有効", "全ワープ判定 無効", on => Set(!on, flags));
        Rows(flags.Length, 2, row => Switch(!Holds(flags[row]), Tables.m_warp_text[row], on => Set(!on, flags[row])));
    }
}

public sealed class RiderFlagsPage : FlagGroupPage
{
    /// <summary>
    /// These flags are used as they are: set means the vehicle is available.
    /// </summary>
    static readonly (int Flag, string Name)[] Riders = [(FLAG_RIDER_RIKU, "陸"), (FLAG_RIDER_UMI, "海"), (FLAG_RIDER_SORA, "空")];

    protected override void Draw() => Rows(Riders.Length, 2, i =>
    {
        var (flag, name) = Riders[i];
        Switch(Holds(flag), $"{name} 有効", $"{name} 無効", on => Set(on, flag));
    });
}

public sealed class StoryFlagsPage : FlagGroupPage
{
    protected override void Draw()
    {
        var flags = Column(Tables.m_story_i, STORY_I_FLAG);
        OnAndOff("全て有効", "全て無効", on => Set(on, flags));
        // The label is the row in the story table, not the flag number.
        Rows(flags.Length, 8, row => Switch(Holds(flags[row]), $"{row}", on => Set(on, flags[row]), Eighth));
    }
}
