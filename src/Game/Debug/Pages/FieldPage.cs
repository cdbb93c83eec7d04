/*
 * Gathers the debug pages for a walked map: camera, movement and rectangles, with FieldPage as
 * their menu. Each page fetches its live object when drawn, and CameraPage and MovementPage draw
 * nothing if it isn't there. Sliders return the value to use, which is assigned back at each
 * drawing, while switches write through a callback when used. The labels of the sliders share
 * FieldPage.Decimal.
 */
using System.Globalization;

namespace Fernway.Debug;

/// <summary>What there is to see and change while the party walks a map.</summary>
public sealed class FieldPage : DebugPage
{
    protected override void Draw()
    {
        Row(() =>
        {
            Button("マップ変更", () => Open(new MapListPage()));
            Button("カメラ設定", () => Open(new CameraPage()));
        });
        Row(() =>
        {
            Button("プレイヤー移動設定", () => Open(new MovementPage()));
            Button("矩形・衝突デバッグ", () => Open(new RectPage()));
        });
        // The manager is looked up at each drawing, not at the press, because the method is passed
        // as a delegate bound to it.
        Row(() => Button("宝箱を全て初期化", CharacterManager.Instance.Treasure_AllClose));
    }

    /// <summary>
    /// Seven significant digits hide the noise of float, and the invariant culture keeps the point
    /// as decimal sign on every system: 1.2345678 reads "1.234568" and 0.5 stays "0.5".
    /// </summary>
    internal static string Decimal(float value) => value.ToString("G7", CultureInfo.InvariantCulture);
}

/// <summary>
/// Changes go straight to the camera in the scene tree; the page holds no copy of them.
/// </summary>
public sealed class CameraPage : DebugPage
{
    protected override void Draw()
    {
        if (Engine.Current.Tree.First<MoveCamera>() is not { } camera)
            return;
        Row(() =>
        {
            Button("マップ判定用矩形リセット", camera.SetTrackingPosition);
            // The zoom goes through SetZoom instead of the field the slider reads, and is called
            // at each drawing, even with an unchanged value.
            camera.SetZoom(Slider($"ズーム値：{FieldPage.Decimal(camera.m_zoom)}", camera.m_zoom, 0.5f, 5));
        });
        Row(() =>
        {
            Switch(camera.m_tracking_enable, "追尾 有効", "追尾 無効", on => camera.m_tracking_enable = on);
            camera.m_tracking_late_time = Slider($"追尾遅延速度：{FieldPage.Decimal(camera.m_tracking_late_time)}", camera.m_tracking_late_time, 0, 1.5f);
        });
        Row(() => Switch(camera.m_tracking_keep_inside, "カメラをマップ内に収める", "カメラをマップ内に収めない", on => camera.m_tracking_keep_inside = on));
    }
}

/// <summary>How the leader walks. The next map sets his speed again.</summary>
public sealed class MovementPage : DebugPage
{
    protected override void Draw()
    {
        // The pattern checks for a leader and takes out his speed control in one go. Without a
        // leader none of the settings is drawn, not even those of the save data.
        if (CharacterManager.Instance.MainPlayer_GetCtrl() is not { m_move_ctrl: var speed } leader)
            return;
        var (settings, walking) = (SaveDataManager.Instance, CharacterManager.Instance.GetSelfData());
        Row(() => Switch(settings.Sys_CheckMoveType(SaveDataManager.SYS_MOVE_TYPE_PAD), "Pad 移動", "Touch 移動", on =>
        {
            // The type must be stored before the pad controller is told, so that it can pick up
            // the new one; a scene without that controller is passed over. Stopping the leader's
            // target ends a walk begun under the old control.
            settings.Sys_SetMoveType(on ? SaveDataManager.SYS_MOVE_TYPE_PAD : SaveDataManager.SYS_MOVE_TYPE_TOUCH);
            Engine.Current.Tree.First<PadController>()?.SettingChange();
            leader.Tgt_Stop();
        }));
        Row(() =>
        {
            Switch(walking.IsMoveDirectionEight, "８方向移動", "３６０度移動", on => walking.IsMoveDirectionEight = on);
            Switch(leader.GetIsCollision(), "衝突判定 有効", "衝突判定 無効", leader.SetIsCollision);
        });
        Row(() =>
        {
            // The maximum is the upper end for the minimum, and the minimum just set is the lower
            // end for the maximum. With 1 and 2, the first slider runs from 0.5 to 2 and the
            // second from 1 to 3, so the two can meet but not cross.
            speed.SpeedMin = Slider($"移動速度 最小値：{FieldPage.Decimal(speed.SpeedMin)}", speed.SpeedMin, 0.5f, speed.SpeedMax);
            speed.SpeedMax = Slider($"移動速度 最大値：{FieldPage.Decimal(speed.SpeedMax)}", speed.SpeedMax, speed.SpeedMin, 3);
        });
        Row(() => walking.DashSpeedRate = Slider($"ダッシュ補正値：{FieldPage.Decimal(walking.DashSpeedRate)}", walking.DashSpeedRate, 1, 3));
        Row(() =>
        {
            // Acceleration starts just above 1 and braking ends just below it, so neither slider
            // can reach 1 itself.
            speed.AccelRate = Slider($"加速値：{FieldPage.Decimal(speed.AccelRate)}", speed.AccelRate, 1.01f, 3);
            speed.BrakeRate = Slider($"減速値：{FieldPage.Decimal(speed.BrakeRate)}", speed.BrakeRate, 0, 0.99f);
        });
        Row(() =>
        {
            Switch(speed.IsAccel, "加速処理 有効", "加速処理 無効", on => speed.IsAccel = on);
            Switch(speed.IsBrake, "減速処理 有効", "減速処理 無効", on => speed.IsBrake = on);
        });
    }
}

/// <summary>What blocks, drawn over the field until it is switched off.</summary>
public sealed class RectPage : DebugPage
{
    protected override void Draw()
    {
        // The switches change the object held by DebugManager, not the page, so the choice remains
        // after the page is left.
        var shown = DebugManager.Instance.Rects;
        Row(() =>
        {
            Switch(shown.Map, "マップ 矩形ON", "マップ 矩形OFF", on => shown.Map = on);
            Switch(shown.Party, "プレイヤー 矩形ON", "プレイヤー 矩形OFF", on => shown.Party = on);
        });
        Row(() => Switch(shown.People, "NPC 矩形ON", "NPC 矩形OFF", on => shown.People = on));
    }
}
