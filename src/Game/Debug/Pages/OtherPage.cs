/*
 * Offers a menu of small tools, most of which open a general page set up for the purpose.
 * AmountPage takes a text source and an adding function, and FlagListPage takes pairs of condition
 * and name, so a new counter or flag group needs only another entry. Conditions carry their
 * meaning in their sign: a minus makes the switch read as on while the flag is clear. MonsterPage
 * works on the save data instead of flags.
 */
using System.Numerics;
using static Fernway.Frame.ConstantName;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Debug;

/// <summary>Small things without a page of their own: money, time, the flags behind warps, vehicles, tutorials and the story log.</summary>
public sealed class OtherPage : DebugPage
{
    static SaveDataManager Save => SaveDataManager.Instance;
    static LoadDataManager Tables => LoadDataManager.Instance;

    /// <summary>
    /// Each entry's action builds its page at the press, so the tables are read then and not when
    /// the menu is made.
    /// </summary>
    readonly (string Name, Action Press)[] _entries;

    /// <summary>
    /// Flag columns are paired with their names by position, and Zip stops at the shorter of the
    /// two. The warp flags are negated first, so that "on" means unlocked.
    /// </summary>
    public OtherPage() => _entries =
    [
        ("お金", () => Open(new AmountPage(() => $"　現在の所持金：{Save.User_GetGoldString()}", Save.User_AddGold, 100, 5))),
        ("プレイ時間", () => Open(new AmountPage(() => $"　現在のプレイタイム：{Save.User_GetPlayTimeString()}", Save.User_AddPlayTime, 10, 6))),
        ("ミニマップアイコン", () => Open(new FlagListPage([.. Column(Tables.m_map_icon, MAP_ICON_FLAG).Zip(Tables.m_map_icon_name)]))),
        ("チュートリアル", () => Open(new FlagListPage(
        [
            (-FLAG_TUTO_PSV, "パッシブスキル"), (-FLAG_TUTO_STR, "強化"), (-FLAG_TUTO_ITEM, "アイテム"), (-FLAG_TUTO_WARP, "ワープ"),
            (-FLAG_TUTO_BTL, "戦闘"), (-FLAG_TUTO_BTL_GOLD, "戦闘（ゴールド）"), (-FLAG_TUTO_BTL_KEEPER, "戦闘（番人）"),
        ]))),
        // A warp is locked while its flag is set.
        ("ワープ", () => Open(new FlagListPage(
            [(-FLAG_ESC_CANCEL, "脱出"), (-FLAG_WARP_CANCEL, "ワープ"), .. Column(Tables.m_warp_i, WARP_I_FLAG).Select(flag => -flag).Zip(Tables.m_warp_text)]))),
        ("モンスター図鑑", () => Open(new MonsterPage())),
        ("乗り物", () => Open(new FlagListPage([(FLAG_RIDER_RIKU, "陸"), (FLAG_RIDER_UMI, "海"), (FLAG_RIDER_SORA, "空")]))),
        ("ストーリー", () => Open(new FlagListPage([.. Column(Tables.m_story_i, STORY_I_FLAG).Select((flag, i) => (flag, $"{i}"))]))),
    ];

    protected override void Draw()
    {
        Rows(_entries.Length, 2, i => Button(_entries[i].Name, _entries[i].Press));
        // Stands apart from the entries because it switches a value in place instead of opening a
        // page.
        Row(() => Switch(Save.Sys_GetReviewUsed(), "レビューイベント実行済み", "レビューイベント未実行", Save.Sys_SetReviewUsed));
    }

    static IEnumerable<int> Column(int[,] table, int column) => Enumerable.Range(0, table.GetLength(0)).Select(row => table[row, column]);
}

/// <summary>Something counted, and steps of ten times ten to change it by.</summary>
public sealed class AmountPage(Func<string> now, Action<int> add, int firstStep, int steps) : DebugPage
{
    static readonly Vector2 Step = new(201.96f, 130);

    /// <summary>
    /// Button without an action, used as a label; the text is fetched again on each draw and so
    /// shows the amount after a change.
    /// </summary>
    protected override void DrawHeader() => Row(() => Button(now(), null, size: new Vector2(1101.6f, 91), alignLeft: true));

    protected override void Draw()
    {
        // One row of increases, then one of decreases.
        foreach (var sign in (ReadOnlySpan<int>)[1, -1])
        {
            var way = sign;
            Row(() =>
            {
                // The step grows tenfold: a first step of 100 with 5 steps gives 100, 1,000,
                // 10,000, 100,000 and 1,000,000.
                for (int i = 0, step = firstStep; i < steps; i++, step *= 10)
                {
                    // A copy for the lambda: the loop's step is one variable shared by all rounds,
                    // and capturing it would make each button add its final value.
                    var change = way * step;
                    Button($"{change:+0;-0}", () => add(change), size: Step);
                }
            });
        }
    }
}

/// <summary>
/// Conditions by name, each on while it holds. A condition is a flag, or the minus of one for a flag that has to be clear; 0 always
/// holds.
/// </summary>
public sealed class FlagListPage((int Condition, string Name)[] conditions) : DebugPage
{
    protected override void DrawHeader() => Row(() =>
    {
        Button("全て有効", () => SetAll(true), eColorList.Red, Third);
        Button("全て無効", () => SetAll(false), size: Third);
    });

    /// <summary>
    /// The switch shows whether the condition holds, not whether the flag is set; for -5 it is on
    /// while flag 5 is clear.
    /// </summary>
    protected override void Draw() => Rows(conditions.Length, 4, i =>
    {
        var (condition, name) = conditions[i];
        Switch(EventManager.Instance.CheckFlag(condition), $"{name} 有効", $"{name} 無効", on => Set(condition, on), new Vector2(370, 117));
    });

    void SetAll(bool holds)
    {
        foreach (var (condition, _) in conditions)
            Set(condition, holds);
    }

    /// <summary>
    /// Inverse of the check in Draw: Set(-5, true) compares true with -5 &gt; 0, gets false and
    /// clears flag 5. Condition 0 has no flag behind it and is left alone.
    /// </summary>
    static void Set(int condition, bool holds)
    {
        if (condition != 0)
            EventManager.Instance.Flags[Math.Abs(condition)] = holds == condition > 0;
    }
}

/// <summary>Which pages of the monster book are open.</summary>
public sealed class MonsterPage : DebugPage
{
    static SaveDataManager Save => SaveDataManager.Instance;
    static int Count => LoadDataManager.Instance.m_monster_length;

    protected override void DrawHeader() => Row(() =>
    {
        Button("全て有効", () => SetAll(true), eColorList.Red, Third);
        Button("全て無効", () => SetAll(false), size: Third);
    });

    /// <summary>
    /// The same name serves for both states, so only the look of the switch tells open from closed.
    /// </summary>
    protected override void Draw() => Rows(Count, 5, i =>
    {
        var name = $"{i}  {LoadDataManager.Instance.Monster_GetName(i)}";
        Switch(Save.Monster_CheckRelease(i), name, name, on => Set(i, on), Fifth);
    });

    /// <summary>
    /// Goes through every entry with the same Set that the single switches use.
    /// </summary>
    static void SetAll(bool open)
    {
        for (var i = 0; i < Count; i++)
            Set(i, open);
    }

    static void Set(int page, bool open)
    {
        if (open)
            Save.Monster_SetRelease(page);
        else
            Save.Monster_SetClose(page);
    }
}
