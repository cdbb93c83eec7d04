namespace Fernway.Debug;

/// <summary>Rectangles over the field: where nobody can walk, and how much room everybody takes.</summary>
public sealed class DebugRects
{
    /// <summary>Tiles block in quarters.</summary>
    const float Step = Util_Game.MAP_CHIP_SIZE_UNIT_HALF;
    const float Alpha = 0.5f;

    public bool Map { get; set; }
    public bool Party { get; set; }
    public bool People { get; set; }

    internal void Draw(DebugGui gui)
    {
        if (!(Map || Party || People) || Camera.Main is not { } camera)
            return;
        if (FieldTileMap.InstanceOrNull is not { IsLoaded: true, Grid: var grid })
            return;
        if (Map)
            DrawBlocked(gui, camera, grid);
        var characters = CharacterManager.Instance;
        if (Party && characters.MainPlayer_GetCtrl() is { } leader)
            Draw(gui, camera, leader.Coll_GetRect(), eColorList.Gray);
        if (People)
            foreach (var person in characters.People)
                Draw(gui, camera, person.Coll_GetRect(), eColorList.Orange);
    }

    static void DrawBlocked(DebugGui gui, Camera camera, TileGrid grid)
    {
        var view = camera.View.Intersect(new Rect(0, -grid.Height * grid.CellSize, grid.Width * grid.CellSize, grid.Height * grid.CellSize));
        for (var y = MathF.Floor(view.Y / Step) * Step; y < view.Top; y += Step)
            for (var x = MathF.Floor(view.X / Step) * Step; x < view.Right; x += Step)
                if (new Rect(x, y, Step, Step) is var quarter && !grid.IsPassable(quarter.Center))
                    Draw(gui, camera, quarter, eColorList.Red);
    }

    static void Draw(DebugGui gui, Camera camera, Rect area, eColorList color) =>
        gui.Rectangle(Rect.Between(camera.ToScreen(area.Min), camera.ToScreen(area.Max)), color.GetColor().WithAlpha(Alpha));
}
