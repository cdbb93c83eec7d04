/*
 * Lists the pages as buttons and opens the one pressed. The table pairs each caption with a
 * function that makes the page, and Draw lays out each inner array as a row of its own. The page
 * is made on the press, so each opening starts with a new one.
 */
using Fernway.Field;

namespace Fernway.Debug;

/// <summary>All pages by name. A page that needs a field or a battle opens only there.</summary>
public sealed class DebugMenu : DebugPage
{
    /// <summary>
    /// The checks for a field, battle or leader run on the press, so a button is drawn even where
    /// its function gives null.
    /// </summary>
    static readonly (string Name, Func<DebugPage?> Page)[][] Entries =
    [
        [("データ表示", () => new ViewPage()), ("フラグ管理", () => new FlagPage())],
        [("Audio デバッグ", () => new AudioPage()), ("セーブデバッグ", () => new SaveDebugPage())],
        [("キャラクターデバッグ", () => new CharaDebugPage()), ("パーティーデバッグ", () => new PartyDebugPage())],
        [("アイテムデバッグ", () => new ItemDebugPage()), ("職業デバッグ", () => new JobPage())],
        [("その他のデータ", () => new OtherPage())],
        [
            ("フィールドデバッグ", () => LiveField == null ? null : new FieldPage()),
            ("エンカウント デバッグ", () => LiveField == null ? null : new EncounterPage()),
        ],
        [
            ("戦闘デバッグ", () => LiveBattle == null ? null : new BattlePage()),
            ("状態効果デバッグ", () => LiveBattle == null ? null : new BuffListPage()),
        ],
        [
            ("矩形・衝突デバッグ", () => FieldTileMap.InstanceOrNull == null ? null : new RectPage()),
            ("プレイヤー移動設定", () => LiveLeader == null ? null : new MovementPage()),
        ],
        [("クエスト・実績 デバッグ", () => new QuestDebugPage()), ("ハードキー デバッグ", () => new HardkeyPage())],
    ];

    protected override string BackText => "閉じる";
    protected override float FontSize => BTN_MAIN_FONT;

    protected override void Draw()
    {
        foreach (var row in Entries)
            Rows(row.Length, 2, i => Button(row[i].Name, () =>
            {
                // On null nothing opens and the menu stays.
                if (row[i].Page() is { } page)
                    Open(page);
            }));
    }
}
