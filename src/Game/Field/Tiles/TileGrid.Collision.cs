using System.Numerics;

namespace Fernway.Field;

public sealed partial class TileGrid
{
    /// <summary>The collision at a world position. Outside the map nothing blocks.</summary>
    public eTileCollisionType GetAutotileCollisionAtPosition(Vector2 position)
    {
        if (!ToPixel(position, out var x, out var y))
            return eTileCollisionType.PASSABLE;
        var size = Atlas.Set.TileWidth;
        var (tileX, tileY) = (x / size, y / size);
        if (tileX >= Width || tileY >= Height)
            return eTileCollisionType.PASSABLE;
        // The topmost ground tile with a say decides: a bridge carries over the river below it.
        for (var i = Layers.Length - 1; i >= 0; i--)
            if (Layers[i].Stored.LayerType == eLayerType.Ground
                && GetAutotileCollision(Layers[i], tileX, tileY, x % size, y % size)
                    is var kind and not (eTileCollisionType.EMPTY or eTileCollisionType.OVERLAY))
                return kind;
        return eTileCollisionType.PASSABLE;
    }

    public bool IsPassable(Vector2 position) => GetAutotileCollisionAtPosition(position) == eTileCollisionType.PASSABLE;

    /// <summary>The height of the ground at a place, -1 outside the map.</summary>
    public int GetStep(Vector2 position)
    {
        if (!ToPixel(position, out var x, out var y))
            return -1;
        var (tileX, tileY) = (x / Atlas.Set.TileWidth, y / Atlas.Set.TileHeight);
        return tileX < Width && tileY < Height ? m_tiles_step[tileX + tileY * Width] : -1;
    }

    /// <summary>
    /// Whether the step from one place to another is low enough. Walkers never step into the sea, the ship never leaves it this way;
    /// <paramref name="umiSkip"/> looks at the heights alone.
    /// </summary>
    public bool CheckSurpassStep(Vector2 nextPos, Vector2 prevPos, bool umiEnable, bool umiSkip)
    {
        var next = GetStep(nextPos);
        var previous = GetStep(prevPos);
        if (next == -1 || previous == -1)
            return true;
        return (umiSkip || next == TileMapData.STEP_UMI == umiEnable) && Math.Abs(next - previous) < TileMapData.STEP_SURPASS_NUMBER;
    }

    eTileCollisionType GetAutotileCollision(MapLayer layer, int tileX, int tileY, int x, int y)
    {
        var id = layer.Tiles[tileX + tileY * Width];
        if (id < 0)
            return eTileCollisionType.EMPTY;
        var kind = Atlas.CollisionOf(id);
        if (kind is not (eTileCollisionType.WALL or eTileCollisionType.FENCE))
            return kind;
        var half = Atlas.Set.TileWidth / 2;
        var whole = Atlas.IsWhole(id);
        var quarter = whole ? 0 : x / half + 2 * (y / half);
        var shape = whole ? eTilePartType.EXT_CORNER : ShapeAt(layer, tileX, tileY, quarter);
        return BlocksInQuarter(kind, shape, quarter, x % half, y % half, half) ? kind : eTileCollisionType.PASSABLE;
    }

    /// <summary>Walls block the outer half of a quarter, fences the inner half of an upright one.</summary>
    static bool BlocksInQuarter(eTileCollisionType kind, eTilePartType shape, int quarter, int x, int y, int half)
    {
        var thin = half / 2;
        var (right, lower) = ((quarter & 1) != 0, quarter > 1);
        if (kind == eTileCollisionType.FENCE)
            return shape is not (eTilePartType.V_SIDE or eTilePartType.EXT_CORNER) || (right ? x <= thin : x >= thin);

        // Mirrored, so that larger values lie nearer to the middle of the tile.
        var inwardX = (right ? half - 1 - x : x) >= thin;
        var inwardY = (lower ? half - 1 - y : y) >= thin;
        return shape switch
        {
            eTilePartType.INTERIOR => false,
            eTilePartType.V_SIDE => !inwardX,
            eTilePartType.H_SIDE => !inwardY,
            eTilePartType.EXT_CORNER => !(inwardX && inwardY),
            _ => !(inwardX || inwardY),
        };
    }

    bool ToPixel(Vector2 position, out int x, out int y)
    {
        var right = position.X * Atlas.Set.TileWidth / CellSize;
        var down = -position.Y * Atlas.Set.TileHeight / CellSize;
        (x, y) = ((int)right, (int)down);
        return right >= 0 && down >= 0;
    }
}
