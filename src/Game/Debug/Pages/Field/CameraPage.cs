/*
 * Edits the MoveCamera found in the scene tree directly, and stays empty when there is none.
 */
using Fernway.Field;

namespace Fernway.Debug;

/// <summary>The field's camera: its zoom and how it follows the leader. Nothing of this is saved.</summary>
public sealed class CameraPage : DebugPage
{
    protected override void Draw()
    {
        if (Engine.Current.Tree.First<MoveCamera>() is not { } camera)
            return;
        UseHorizontalScope(() =>
        {
            Button("マップ判定用矩形リセット", camera.SetTrackingPosition);
            // Tuner takes the present value and returns the one to use, so the zoom is set again
            // at each drawing, not just after a change. The delay below works the same way.
            camera.SetZoom(Tuner("ズーム値：", camera.m_zoom, 0.5f, 5));
        });
        UseHorizontalScope(() =>
        {
            Switch(camera.m_tracking_enable, "追尾 有効", "追尾 無効", on => camera.m_tracking_enable = on);
            camera.m_tracking_late_time = Tuner("追尾遅延速度：", camera.m_tracking_late_time, 0, 1.5f);
        });
        UseHorizontalScope(() => Switch(camera.m_tracking_keep_inside, "カメラをマップ内に収める", "カメラをマップ内に収めない",
            on => camera.m_tracking_keep_inside = on));
    }
}
