namespace Fernway.Debug;

/// <summary>All pages by name. Every room of the game has its pages here; one that needs a field or a battle opens only there.</summary>
public sealed class DebugMenu : DebugPage
{
    static readonly (string Name, Func<DebugPage?> Page)[] Entries =
    [
        ("データ表示", () => new ViewPage()), ("フラグ管理", () => new FlagPage()),
        ("Audio デバッグ", () => new AudioPage()), ("セーブデバッグ", () => new SavePage()),
        ("キャラクターデバッグ", () => new CharaPage()), ("パーティーデバッグ", () => new PartyPage()),
        ("アイテムデバッグ", () => new ItemPage()), ("職業デバッグ", () => new JobPage()),
        ("その他のデータ", () => new OtherPage()), ("クエスト・実績 デバッグ", () => new QuestPage()),
        ("ハードキー デバッグ", () => new HardkeyPage()),
        ("フィールドデバッグ", () => UserSceneManager.InstanceOrNull?.GetScene<MapScene>() != null ? new FieldPage() : null),
    ];

    protected override string BackText => "閉じる";

    protected override void Draw() => Rows(Entries.Length, 2, i => Button(Entries[i].Name, () =>
    {
        if (Entries[i].Page() is { } page)
            Open(page);
    }));
}
