/*
 * Tunes the leader's movement on the live objects. Three sources are edited side by side: the
 * control type in the save data, the speed control of the leader, and the walking data held by
 * CharacterManager. Draw reads them afresh and writes the result of each Tuner straight back.
 */
using System.Numerics;
using Fernway.Field;
using Fernway.Save;
using Fernway.Ui;

namespace Fernway.Debug;

/// <summary>How the leader walks. The next map sets the two speeds again.</summary>
public sealed class MovementPage : DebugPage
{
    protected override float FontSize => BTN_MAIN_FONT;

    protected override void Draw()
    {
        if (LiveLeader is not { m_move_ctrl: var speed } leader)
            return;
        var (settings, walking) = (SaveDataManager.Instance, CharacterManager.Instance.GetSelfData());
        UseHorizontalScope(() => Switch(settings.Sys_CheckMoveType(SaveDataManager.SYS_MOVE_TYPE_PAD), "Pad 移動", "Touch 移動", on =>
        {
            // The setting is stored first, so that the pad controller finds the new type when told
            // of the change. Then the direction is cleared and the leader's target stopped, so
            // that no movement begun under the old control goes on.
            settings.Sys_SetMoveType(on ? SaveDataManager.SYS_MOVE_TYPE_PAD : SaveDataManager.SYS_MOVE_TYPE_TOUCH);
            Engine.Current.Tree.First<PadController>()?.SettingChange();
            CharacterManager.Instance.SetMainPlayerMoveDirection(Vector2.Zero, dash: false);
            leader.Tgt_Stop();
        }));
        UseHorizontalScope(() =>
        {
            Switch(walking.IsMoveDirectionEight, "８方向移動", "３６０度移動", on => walking.IsMoveDirectionEight = on);
            Switch(leader.GetIsCollision(), "衝突判定 有効", "衝突判定 無効", leader.SetIsCollision);
        });
        UseHorizontalScope(() =>
        {
            // Each speed bounds the other, so the minimum can't pass the maximum. The second line
            // already sees the minimum just set.
            speed.SpeedMin = Tuner("移動速度 最小値：", speed.SpeedMin, 0.5f, speed.SpeedMax);
            speed.SpeedMax = Tuner("移動速度 最大値：", speed.SpeedMax, speed.SpeedMin, 3);
        });
        UseHorizontalScope(() => walking.DashSpeedRate = Tuner("ダッシュ補正値：", walking.DashSpeedRate, 1, 3));
        UseHorizontalScope(() =>
        {
            // The ranges keep acceleration above 1 and braking below it.
            speed.AccelRate = Tuner("加速値：", speed.AccelRate, 1.01f, 3);
            speed.BrakeRate = Tuner("減速値：", speed.BrakeRate, 0, 0.99f);
        });
        UseHorizontalScope(() =>
        {
            Switch(speed.IsAccel, "加速処理 有効", "加速処理 無効", on => speed.IsAccel = on);
            Switch(speed.IsBrake, "減速処理 有効", "減速処理 無効", on => speed.IsBrake = on);
        });
        UseHorizontalScope(() =>
        {
            // The tuner works in fractions while the animation speed is whole, so the cast cuts:
            // 7.9 becomes 7.
            walking.NormalAnimSpeed = (int)Tuner("通常時のアニメーション速度：", walking.NormalAnimSpeed, 1, 20);
            walking.DashAnimSpeed = (int)Tuner("ダッシュ時のアニメーション速度：", walking.DashAnimSpeed, 1, 20);
        });
    }
}
