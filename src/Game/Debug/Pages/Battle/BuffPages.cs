using Fernway.Battle;
using Fernway.Frame;
using Fernway.Script;

namespace Fernway.Debug;

/// <summary>Every status effect, coloured by its kind; the last entry takes all of them off.</summary>
public sealed class BuffListPage : DebugPage
{
    protected override void Draw() => Rows((int)eBuff.None + 1, 5, value =>
    {
        var buff = (eBuff)value;
        Button(buff == eBuff.None ? "状態異常を解除" : buff.GetName(), () =>
        {
            if (LiveBattle != null)
                Open(new BuffTargetPage(buff));
        }, buff.GetGUIBtnColor(), Fifth);
    });
}

/// <summary>Puts a status effect on one fighter or on a whole side, by the battle's usual rules: it may be resisted.</summary>
public sealed class BuffTargetPage(eBuff buff) : DebugPage
{
    const int Turns = 3, Strength = 100;

    protected internal override bool StandsAlone => true;

    protected override void Draw()
    {
        if (LiveBattle is not { } battle)
            return;
        DrawSide(battle, battle.Rules.m_player_datas, "プレイヤー全員", eColorList.Red);
        DrawSide(battle, battle.Rules.m_enemy_datas, "敵全員", eColorList.Blue);
    }

    void DrawSide(BattleScene battle, BaseData[] side, string all, eColorList color)
    {
        Rows(side.Length, 2, slot => Button($"{slot + 1} : {side[slot].m_self_name}", () => Apply(battle, side[slot]), color));
        UseHorizontalScope(() => Button(all, () => Array.ForEach(side, fighter => Apply(battle, fighter)), color));
    }

    void Apply(BattleScene battle, BaseData fighter)
    {
        if (buff == eBuff.None)
            fighter.Buff_AllRelease(false);
        else
            fighter.Buff_SetActive(buff, Turns, Strength, fighter, false);
        battle.HudOf(fighter).Buffs.Buff_Update();
    }
}
