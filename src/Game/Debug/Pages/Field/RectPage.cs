namespace Fernway.Debug;

/// <summary>Switches the rectangles of <see cref="DebugRects"/>, which stay over the field when the tool is closed.</summary>
public sealed class RectPage : DebugPage
{
    protected override void Draw()
    {
        var shown = DebugManager.Instance.Rects;
        UseHorizontalScope(() =>
        {
            Kind(shown.m_rect_map, "マップ", on => shown.m_rect_map = on);
            Kind(shown.m_rect_player, "プレイヤー", on => shown.m_rect_player = on);
        });
        UseHorizontalScope(() => Kind(shown.m_rect_warp, "ワープ", on => shown.m_rect_warp = on));
        UseHorizontalScope(() => Kind(shown.m_rect_event, "イベント", on => shown.m_rect_event = on));
    }

    void Kind(bool on, string name, Action<bool> set) => Switch(on, $"{name} 矩形ON", $"{name} 矩形OFF", set);
}
