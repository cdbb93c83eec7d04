using System.Numerics;
using Fernway.Frame;

namespace Fernway.Field;

/// <summary>
/// Finds ways over the map, chip by chip in eight directions. A diagonal costs no more than a straight step, never cuts a blocked
/// corner, and a goal that can't be reached leads to the nearest chip that can. There is one, on the persistent root.
/// </summary>
public sealed class AStar : Component
{
    const int OPEN_RES_NOT_MOVE = -2, Known = -1, Nothing = -1;

    readonly PriorityQueue<int, long> _open = new();
    readonly List<(int Chip, int Score)> _taken = [];
    readonly List<int> _route = [];
    readonly List<Vector2> _positions = [];

    TileGrid? _grid;
    bool[] m_map_colls = [];
    bool[] m_obj_colls = [];

    // What a search finds out about a chip holds only while its stamp is that search's number: nothing is cleared in between.
    int[] _stamps = [];
    int[] _costs = [];
    int[] _parents = [];
    int _search;
    int _order;

    int m_goal_x, m_goal_y;
    bool m_coll_skip, m_step_skip, m_root_success;

    /// <summary>The places to walk to, one a chip, without the start.</summary>
    public IReadOnlyList<Vector2> ROOTS_POS => _positions;

    /// <summary>Whether the last search found a route.</summary>
    public bool CheckSuccess() => m_root_success;

    /// <summary>Whether a route could start on a chip, with the marks as they are.</summary>
    public bool CanEnter((int X, int Y) chip, bool collSkip) => _grid?.Contains(chip.X, chip.Y) == true
        && chip.X + chip.Y * _grid.Width is var at && !m_obj_colls[at] && (collSkip || !m_map_colls[at]);

    /// <summary>Learns a new map. A chip counts as blocked when its middle, its upper left or its lower right corner is.</summary>
    public void CacheCreate(TileGrid grid)
    {
        _grid = grid;
        var count = grid.Width * grid.Height;
        m_map_colls = new bool[count];
        m_obj_colls = new bool[count];
        _stamps = new int[count];
        _costs = new int[count];
        _parents = new int[count];
        _search = 0;
        for (var i = 0; i < count; i++)
        {
            var corner = new Vector2(i % grid.Width, -(i / grid.Width)) * Util_Game.MAP_CHIP_SIZE_UNIT;
            foreach (var eighths in (ReadOnlySpan<int>)[1, 4, 7])
                m_map_colls[i] |= !grid.IsPassable(corner + new Vector2(eighths, -eighths) * (Util_Game.MAP_CHIP_SIZE_UNIT / 8));
        }
        m_root_success = false;
    }

    public void ResetObjectColls() => Array.Clear(m_obj_colls);

    /// <summary>Takes the mark off a chip: whoever stands there can leave, however close somebody else is.</summary>
    public void FreeObjectColl((int X, int Y) chip)
    {
        if (_grid!.Contains(chip.X, chip.Y))
            m_obj_colls[chip.X + chip.Y * _grid.Width] = false;
    }

    /// <summary>Marks chips that a person, a chest or a warp takes. The place is the upper left corner, the size counts chips.</summary>
    public void SetObjectColl(Vector2 pos, int sizeW, int sizeH)
    {
        // A corner that lies on a chip's border by its numbers may lie a hair before it in single precision.
        var left = (int)MathF.Floor((pos.X + 0.001f) / Util_Game.MAP_CHIP_SIZE_UNIT);
        var top = (int)MathF.Floor((-pos.Y + 0.001f) / Util_Game.MAP_CHIP_SIZE_UNIT);
        if (left < 0 || top < 0)
            return;
        for (var y = top; y < Math.Min(top + sizeH, _grid!.Height); y++)
            for (var x = left; x < Math.Min(left + sizeW, _grid.Width); x++)
                m_obj_colls[x + y * _grid.Width] = true;
    }

    /// <summary>Searches a route between two chips. The skips let a flyer pass over tiles and heights; people stand in every way.</summary>
    public bool RootSearch((int X, int Y) start, (int X, int Y) goal, bool collSkip = false, bool stepSkip = false)
    {
        m_root_success = false;
        _route.Clear();
        if (_grid is not { } grid || start.X < 0 || start.Y < 0 || goal.X < 0 || goal.Y < 0 || start.X >= grid.Width)
            return false;
        (m_goal_x, m_goal_y) = goal;
        (m_coll_skip, m_step_skip) = (collSkip, stepSkip);
        _search++;
        _order = 0;
        _open.Clear();
        _taken.Clear();

        var first = start.X + start.Y * grid.Width;
        if (OpenNode(first, first, 0, Nothing) < 0)
            return false;
        for (var at = Search(first); at != Nothing; at = _parents[at])
            _route.Add(at);
        _route.Reverse();
        return m_root_success = true;
    }

    /// <summary>Turns the last route into places to walk to; without one, straight to the goal.</summary>
    public void CreateRootsPos(Vector2 goal)
    {
        _positions.Clear();
        if (!m_root_success)
        {
            _positions.Add(goal);
            return;
        }
        for (var i = Math.Min(1, _route.Count - 1); i < _route.Count; i++)
            _positions.Add(Util_Game.ConvertGridToMapCoordinate(X(_route[i]), Y(_route[i])));
    }

    /// <summary>Where the route ends: the goal, or the nearest chip within twice the straight way.</summary>
    int Search(int first)
    {
        if (Distance(first) == 0)
            return first;
        _open.Clear();
        for (var at = first; ; at = _open.Dequeue())
        {
            if (at != first)
            {
                _taken.Add((at, Score(at)));
                if (X(at) == m_goal_x && Y(at) == m_goal_y)
                    return at;
            }
            OpenAround(at);
            if (_open.Count == 0)
                break;
        }
        var nearest = first;
        foreach (var (chip, score) in _taken)
        {
            if (score > 2 * Distance(first))
                break;
            if (Distance(chip) < Distance(nearest))
                nearest = chip;
        }
        return nearest;
    }

    void OpenAround(int at)
    {
        var width = _grid!.Width;
        var x = X(at);
        var cost = _costs[at] + 1;
        var right = x < width - 1 ? OpenNode(at + 1, at, cost, at) : OPEN_RES_NOT_MOVE;
        var left = x > 0 ? OpenNode(at - 1, at, cost, at) : OPEN_RES_NOT_MOVE;
        var below = OpenNode(at + width, at, cost, at);
        var above = OpenNode(at - width, at, cost, at);
        if (above != OPEN_RES_NOT_MOVE)
        {
            OpenDiagonal(at, right, at + 1, at - width);
            OpenDiagonal(at, left, at - 1, at - width);
        }
        if (below != OPEN_RES_NOT_MOVE)
        {
            OpenDiagonal(at, right, at + 1, at + width);
            OpenDiagonal(at, left, at - 1, at + width);
        }
    }

    void OpenDiagonal(int at, int sideResult, int side, int vertical)
    {
        if (sideResult == OPEN_RES_NOT_MOVE)
            return;
        var diagonal = side + vertical - at;
        if (m_step_skip || StepsMeet(diagonal, side) && StepsMeet(diagonal, vertical))
            OpenNode(diagonal, at, _costs[at] + 1, at);
    }

    int OpenNode(int chip, int from, int cost, int parent)
    {
        if ((uint)chip >= (uint)m_map_colls.Length || m_obj_colls[chip] || m_map_colls[chip] && !m_coll_skip
            || !m_step_skip && !StepsMeet(chip, from))
            return OPEN_RES_NOT_MOVE;
        if (_stamps[chip] == _search)
            return Known;
        _stamps[chip] = _search;
        _costs[chip] = cost;
        _parents[chip] = parent;

        // The lowest score first, then the fewest steps so far, then the chip that was opened first.
        _open.Enqueue(chip, (long)Score(chip) << 42 | (long)cost << 21 | (uint)_order++);
        return chip;
    }

    /// <summary>Walkers stay out of the sea, and the ship on it.</summary>
    bool StepsMeet(int a, int b)
    {
        var (from, to) = (_grid!.m_tiles_step[a], _grid.m_tiles_step[b]);
        return (from == TileMapData.STEP_UMI) == (to == TileMapData.STEP_UMI) && Math.Abs(from - to) < TileMapData.STEP_SURPASS_NUMBER;
    }

    int Score(int chip) => _costs[chip] + Distance(chip);
    int Distance(int chip) => Math.Abs(m_goal_x - X(chip)) + Math.Abs(m_goal_y - Y(chip));
    int X(int chip) => chip % _grid!.Width;
    int Y(int chip) => chip / _grid!.Width;
}
