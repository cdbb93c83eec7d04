using System.Numerics;
using Fernway.Save;

namespace Fernway.Debug;

/// <summary>
/// The small tools: money, time, effects, the monster book, and the flags behind warps, vehicles, lessons and the story log.
/// </summary>
public sealed class OtherPage : DebugPage
{
    static SaveDataManager Save => SaveDataManager.Instance;

    protected override bool BackInRow => true;

    protected override void Draw()
    {
        Action[] entries =
        [
            Entry("テスト用", () => new ActionPage("古いｾｰﾌﾞﾃﾞｰﾀの座標を変換", ConvertOldPlace)),
            Entry("お金", () => new AmountPage(() => $"　現在の所持金：{Save.User_GetGoldString()}", Save.User_AddGold, 100, 5)),
            Entry("プレイ時間", () => new AmountPage(() => $"　現在のプレイタイム：{Save.User_GetPlayTimeString()}", Save.User_AddPlayTime, 10, 6)),
            Entry("エフェクトリスト確認", () => new EffectListPage()),
            Entry("ボタンアニメーション調整", () => new EmptyPage()),
            Entry("フォント設定", () => new EmptyPage()),
            () => Switch(Save.Sys_GetReviewUsed(), "レビューイベント実行済み", "レビューイベント未実行", Save.Sys_SetReviewUsed),
            Entry("ミニマップアイコン", () => new MapIconFlagsPage()),
            Entry("チュートリアル", () => new TutorialFlagsPage()),
            Entry("ワープ", () => new WarpFlagsPage()),
            Entry("モンスター図鑑", () => new MonsterDebugPage()),
            Entry("乗り物", () => new RiderFlagsPage()),
            Entry("ストーリー", () => new StoryFlagsPage()),
            Entry("キャッシュ", () => new ActionPage("メモリ開放", ReleaseMemory)),
        ];
        Rows(entries.Length, 2, i => entries[i]());
    }

    Action Entry(string name, Func<DebugPage> page) => () => Button(name, () => Open(page()));

    /// <summary>Saves count a place in 100,000ths; old ones counted it in hundredths.</summary>
    static void ConvertOldPlace()
    {
        if (LiveLeader is { } leader)
            leader.Move_SetPosition(leader.Place * 100_000f / 100f);
    }

    /// <summary>Loaded assets stay for the whole run; everything else that nothing holds goes back to the system.</summary>
    static void ReleaseMemory() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);

    sealed class ActionPage(string text, Action pressed) : DebugPage
    {
        protected override void Draw() => UseHorizontalScope(() => Button(text, pressed));
    }
}

/// <summary>Something counted, and steps of ten times ten to change it by.</summary>
public sealed class AmountPage(Func<string> now, Action<int> add, int firstStep, int steps) : DebugPage
{
    protected override void DrawHeader() => UseHorizontalScope(() => Button(now(), null, size: new Vector2(1101.6f, 91), alignLeft: true));

    protected override void Draw() => Rows(2 * steps, steps, i =>
    {
        var change = (i < steps ? firstStep : -firstStep) * PowerOfTen(i % steps);
        Button($"{change:+0;-0}", () => add(change), size: new Vector2(201.96f, 130));
    });
}
