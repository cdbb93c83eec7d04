/*
 * Draws a fighter's base values as captions with step buttons, and hands each press to the
 * fighter. Draw builds the lines through Status_GUI_ValueChange and ends with DrawShares, which
 * sets the present HP to a share of the maximum. Both ways of changing HP end in SetHp, so that
 * the fighter and the HUD get the same number.
 */
using System.Numerics;
using Fernway.Battle;

namespace Fernway.Debug;

/// <summary>The values of one fighter, each with steps down and up that know no bounds. The battle's HUD shows a change at once.</summary>
public sealed class FighterStatusPage(BattleScene battle, BaseData fighter) : DebugPage
{
    const float LineHeight = 104, Gap = 65;
    const int Tenths = 10;

    protected override void Draw()
    {
        // Once the live battle is not the one this page was opened for, nothing is drawn, so no
        // button can change the old fighter.
        if (LiveBattle != battle)
            return;
        Caption(fighter.m_self_name);
        Status_GUI_ValueChange("HP", fighter.Status_GetHPMax(), 4, smallest: 10, change: step =>
        {
            fighter.Status_AddHPMax(step);
            // The maximum is read again after the step and the fighter is filled up to it, even
            // when the step went down.
            SetHp(fighter.Status_GetHPMax());
        });
        if (fighter is PlayerData member)
            Status_GUI_ValueChange("SP", member.m_sp, 2, step =>
            {
                member.Status_AddSP(step);
                battle.HudOf(member).Sp_SetUI(member.m_sp);
            });
        Status_GUI_ValueChange("攻撃力", fighter.Status_GetDefaultAttack(), 4, fighter.Status_AddDefaultAttack);
        Status_GUI_ValueChange("防御力", fighter.Status_GetDefaultGuard(), 4, fighter.Status_AddDefaultGuard);
        Status_GUI_ValueChange("敏捷力", fighter.Status_GetDefaultSpeed(), 4, fighter.Status_AddDefaultSpeed);
        Status_GUI_ValueChange("精神力", fighter.Status_GetDefaultSplit(), 3, fighter.Status_AddDefaultSplit);
        Status_GUI_ValueChange("回避率", fighter.Status_GetDefaultAvoid(), 3, fighter.Status_AddDefaultAvoid);
        Status_GUI_ValueChange("クリティカル率", fighter.Status_GetDefaultCriticalRate(), 3, fighter.Status_AddDefaultCriticalRate);
        Status_GUI_ValueChange("クリティカルダメージ", fighter.Status_GetDefaultCriticalDamage(), 4, fighter.Status_AddDefaultCriticalDamage);
        if (fighter.m_self_player)
            Status_GUI_ValueChange("スタミナ", fighter.Status_GetDefaultStamina(), 3, fighter.Status_AddDefaultStamina);
        DrawShares();
    }

    /// <summary>A value, then so many steps down, largest first, and as many up.</summary>
    void Status_GUI_ValueChange(string name, int value, int length, Action<int> change, int smallest = 1)
    {
        UseSpace(Half.X, Gap);
        Caption($"{name}：　{value}");
        UseHorizontalScope(() =>
        {
            // Powers fall on the left and rise on the right, so the smallest steps meet in the
            // middle. A length of 2, as for SP, gives -10, -1, +1, +10; HP, with 10 as its
            // smallest, runs from 10 to 10000 each way.
            for (var power = length - 1; power >= 0; power--)
                Step(-smallest * PowerOfTen(power));
            UseSpace(257.04f, Gap);
            for (var power = 0; power < length; power++)
                Step(smallest * PowerOfTen(power));
        });

        void Step(int step) => Button($"{step:+0;-0}", () => change(step), size: Tenth with { Y = LineHeight });
    }

    void DrawShares()
    {
        UseSpace(Half.X, Gap);
        Caption("HP を選択した割合に設定");
        var max = fighter.Status_GetHPMax();
        // The product is taken in float so that a large maximum can't overflow an int, and the
        // cast drops the fraction: 30% of 255 is 76.5 and sets 76. Share 0 is the exception and
        // sets exactly 1.
        Rows(Tenths + 1, Tenths + 1, share => Button(share == 0 ? "1" : $"{share * 10}%",
            () => SetHp(share == 0 ? 1 : Math.Clamp((int)((float)max * share / Tenths), 0, max)), size: new Vector2(132.192f, LineHeight)));
    }

    void Caption(string text) => UseHorizontalScope(() => Button(text, null, size: Half with { Y = LineHeight }));

    void SetHp(int hp)
    {
        fighter.Status_SetHp(hp);
        battle.HudOf(fighter).Hp_SetNowValue(hp, hp, hp);
    }
}
