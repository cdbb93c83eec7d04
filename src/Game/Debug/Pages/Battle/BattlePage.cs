/*
 * Offers buttons that act on the running battle or open pages about it. The page can outlive the
 * battle, so the actions that need one look up LiveBattle when pressed instead of keeping it.
 * Names given to Unsettled lead to an empty page.
 */
using System.Numerics;
using Fernway.Frame;

namespace Fernway.Debug;

/// <summary>Ends the running battle, and leads to the editors of its fighters. The page stays open when the battle is over.</summary>
public sealed class BattlePage : DebugPage
{
    /// <summary>
    /// The back button is 0 and has its row to itself, so the first button is 101; the cursor
    /// starts at 1, and Down takes it there.
    /// </summary>
    protected override bool BackInRow => true;

    protected override void Draw()
    {
        UseHorizontalScope(() => Button("戦闘終了", () => LiveBattle?.Debug_BattleEnd(), eColorList.Brown));
        UseHorizontalScope(() => Editor("ステータス設定", () => new StatusFightersPage()));
        UseHorizontalScope(() =>
        {
            Editor("スキル設定", () => new SlotFightersPage(passives: false));
            Editor("パッシブ設定", () => new SlotFightersPage(passives: true));
        });
        UseHorizontalScope(() => Editor("属性設定", () => new ElementFightersPage()));
        Unsettled("無敵設定", "即死攻撃設定");
        Unsettled("ダメージ計算式設定", "ドロップデータ設定");
        UseHorizontalScope(() => Button("敵エフェクト座標調整", () => Open(new EnemyPlacePage())));
        Unsettled("オート思考設定");
        // An empty row still uses up its numbers: Down from 801 asks for 901, which is not drawn,
        // and lands on the last widget, 1001.
        UseHorizontalScope(() => { });
        UseHorizontalScope(() => Button("戦闘背景を緑にする", MakeGreenScreen));
    }

    void Editor(string name, Func<DebugPage> page) => Button(name, () =>
    {
        if (LiveBattle != null)
            Open(page());
    });

    void Unsettled(params string[] names) => Rows(names.Length, 2, i => Button(names[i], OpenEmpty));

    /// <summary>For filming effects: a plain green ground without enemies, for the rest of the battle.</summary>
    static void MakeGreenScreen()
    {
        if (LiveBattle is not { } battle)
            return;
        var picture = battle.BG_GetImg();
        (picture.Texture, picture.Color) = (null, new Color(0, 1, 0));
        battle.View.m_group_enemy.Alpha = 0;
        foreach (var enemy in battle.m_enemy_uis)
            enemy.Figure?.SetAlpha(0);
    }

    /// <summary>
    /// A key press on its button is used up without effect, as the action is null.
    /// </summary>
    sealed class EnemyPlacePage : DebugPage
    {
        protected override void Draw()
        {
            if (LiveBattle != null)
                UseHorizontalScope(() => Button("※ 補正値は 100分の1 の値が使用されます（ここの数値はﾃﾞｰﾀﾘｽﾄで使う値です）", null, size: new Vector2(1468.8f, 130)));
        }
    }
}
