using System.Numerics;
using Fernway.Frame;

namespace Fernway.Field;

/// <summary>Whether a walker's box finds room on the map. People and leader ask the same way.</summary>
static class MapBox
{
    /// <summary>Points a side at which the ground is tested.</summary>
    const int Samples = 6;

    /// <summary>Sides that lie exactly on a border would feel what is beyond it.</summary>
    const float Slack = 0.01f;

    /// <summary>The box with which somebody of this size looks for room.</summary>
    public static Rect Within(Rect size) => new(size.Min + new Vector2(Slack), size.Size - new Vector2(2 * Slack));

    public static (int X, int Y) ChipAt(Vector2 point) =>
        ((int)(point.X / Util_Game.MAP_CHIP_SIZE_UNIT), (int)(-point.Y / Util_Game.MAP_CHIP_SIZE_UNIT));

    public static bool Inside(TileGrid grid, Rect box) =>
        box.X >= 0 && box.Top <= 0 && box.Right <= grid.Width * grid.CellSize && box.Y >= -grid.Height * grid.CellSize;

    /// <summary>
    /// Whether the ground blocks a step from one place of the box to another: a tile in the way, or a height that is too great. Columns
    /// and rows can be narrowed from both sides. <paramref name="overTiles"/> lets the leader walk off a tile that it was put on.
    /// </summary>
    public static bool GroundBlocks(
        TileGrid grid, Rect box, Rect previous, bool onShip, bool heightsOnly, bool overTiles = false, int narrowX = 0, int narrowY = 0)
    {
        for (var column = narrowX; column < Samples - narrowX; column++)
            for (var row = narrowY; row < Samples - narrowY; row++)
            {
                var point = PointOf(box, column, row);
                if (!grid.IsPassable(point))
                {
                    if (!overTiles)
                        return true;
                }
                else if (!grid.CheckSurpassStep(point, PointOf(previous, column, row), onShip, heightsOnly))
                    return true;
            }
        return false;
    }

    /// <summary>Whether a side of the box would stand on two heights that are too far apart.</summary>
    public static bool EdgesBlock(TileGrid grid, Rect box)
    {
        var (lowerRight, upperLeft) = (new Vector2(box.Right, box.Y), new Vector2(box.X, box.Top));
        return !Level(box.Min, lowerRight) || !Level(upperLeft, box.Max) || !Level(box.Min, upperLeft) || !Level(lowerRight, box.Max);

        bool Level(Vector2 from, Vector2 to) => grid.CheckSurpassStep(from, to, umiEnable: false, umiSkip: true);
    }

    public static bool StandsOnBlocked(TileGrid grid, Rect box)
    {
        for (var column = 0; column < Samples; column++)
            for (var row = 0; row < Samples; row++)
                if (!grid.IsPassable(PointOf(box, column, row)))
                    return true;
        return false;
    }

    static Vector2 PointOf(Rect box, int column, int row) => new(
        float.Lerp(box.X, box.Right, column / (Samples - 1f)), float.Lerp(box.Y, box.Top, row / (Samples - 1f)));
}
