/*
 * Lays coloured rectangles over the field, with one switch for each kind. DebugManager calls
 * Rect_Draw in each drawing pass; it reads the map grid and the characters afresh, and Draw turns
 * each rectangle from field into screen coordinates. Nothing but the switches is kept between
 * passes.
 */
using Fernway.Field;
using Fernway.Frame;

namespace Fernway.Debug;

/// <summary>Rectangles over the field: the chips that block, where the leader reaches, and where warps and events are set off.</summary>
public sealed class DebugRects
{
    /// <summary>Tiles block in quarters.</summary>
    const float Step = Util_Game.MAP_CHIP_SIZE_UNIT_HALF;

    public bool m_rect_map { get; set; }
    public bool m_rect_player { get; set; }
    public bool m_rect_warp { get; set; }
    public bool m_rect_event { get; set; }

    internal void Rect_Draw(DebugGui gui)
    {
        if (!(m_rect_map || m_rect_player || m_rect_warp || m_rect_event) || Camera.Main is not { } camera)
            return;
        // Without a loaded map nothing is drawn, not even warps and events, which don't use the
        // grid.
        if (FieldTileMap.InstanceOrNull is not { IsLoaded: true, Grid: var grid })
            return;
        if (m_rect_map)
            DrawBlocked(gui, camera, grid);
        var characters = CharacterManager.Instance;
        // The leader's own rectangle, moved one chip along the direction: for (1, 0) it lies one
        // chip further right, in the same size.
        if (m_rect_player && characters.MainPlayer_GetCtrl() is { } leader && leader.Coll_GetRect() is var here)
            Draw(gui, camera, new Rect(here.Min + leader.GetAnimDirection() * Util_Game.MAP_CHIP_SIZE_UNIT, here.Size), eColorList.Gray);
        if (m_rect_warp)
            foreach (var warp in characters.Warps)
                Draw(gui, camera, warp.m_coll_rect, eColorList.SkyBlue);
        if (m_rect_event)
            foreach (var trigger in characters.Events)
                Draw(gui, camera, trigger.GetCollRect(), eColorList.Orange);
    }

    static void DrawBlocked(DebugGui gui, Camera camera, TileGrid grid)
    {
        var (width, height) = (grid.Width * grid.CellSize, grid.Height * grid.CellSize);
        var view = camera.View.Intersect(new Rect(0, -height, width, height));
        // Rounding down starts on a whole quarter: an edge at -2.3 steps starts at -3, where a
        // cast would give -2 and leave a strip out. The centre decides for the whole quarter.
        for (var y = MathF.Floor(view.Y / Step) * Step; y < view.Top; y += Step)
            for (var x = MathF.Floor(view.X / Step) * Step; x < view.Right; x += Step)
                if (new Rect(x, y, Step, Step) is var quarter && !grid.IsPassable(quarter.Center))
                    Draw(gui, camera, quarter, eColorList.Red);
    }

    static void Draw(DebugGui gui, Camera camera, Rect area, eColorList color) =>
        gui.Rectangle(Rect.Between(camera.ToScreen(area.Min), camera.ToScreen(area.Max)), color.GetColor().WithAlpha(DebugManager.Alpha));
}
