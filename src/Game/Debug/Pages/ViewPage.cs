/*
 * Switches for the debug overlays. Each one reads its flag from the debug manager, its labels or
 * the gamepad manager, and writes the new value straight back, so the page holds no state.
 */
using Fernway.Ui;

namespace Fernway.Debug;

/// <summary>Which lines lie over the game.</summary>
public sealed class ViewPage : DebugPage
{
    protected override float FontSize => BTN_MAIN_FONT;

    protected override void Draw()
    {
        var (tool, labels) = (DebugManager.Instance, DebugManager.Instance.Labels);
        UseHorizontalScope(() =>
        {
            // The flag means hidden, so it is negated both when read and when written.
            Switch(!tool.m_btn_show_cancel, "デバッグボタン：表示", "デバッグボタン：非表示", on => tool.m_btn_show_cancel = !on);
            Line(labels.m_view_fps, "FPS", on => labels.m_view_fps = on);
        });
        UseHorizontalScope(() =>
        {
            Line(labels.m_view_map_data, "マップデータ", on => labels.m_view_map_data = on);
            Line(labels.m_view_memory, "メモリ", on => labels.m_view_memory = on);
        });
        UseHorizontalScope(() =>
        {
            Line(labels.m_view_key, "キーデータ", on => labels.m_view_key = on);
            // Without a gamepad manager the switch is left out, and asking this way copes with its
            // absence.
            if (GamePadManager.InstanceOrNull is { } pad)
                Switch(pad.m_hardkey_enable, "ハードキーカーソル　表示", "ハードキーカーソル 非表示", on => pad.m_hardkey_enable = on);
        });
    }

    void Line(bool on, string name, Action<bool> set) => Switch(on, $"{name} 表示", $"{name} 非表示", set);
}
