namespace Fernway.Save;

/// <summary>A tile map as far as laying out a floor goes: how high each cell lies, row by row, and on which ones one can stand.</summary>
public sealed record FloorGrid(int Width, short[] Heights, Predicate<int> Walkable);

/// <summary>
/// Gives away the cells of a floor, each of them once. Whatever stands in the way is never put where it would cut off the stairs, or
/// something that already stands there, from the start.
/// </summary>
sealed class FloorCells
{
    const int GroundHeight = 4;

    readonly int _width;
    readonly IRandom _random;
    readonly bool[] _ground;
    readonly List<int> _left = [], _taken = [];

    public FloorCells(FloorGrid grid, IRandom random)
    {
        (_width, _random) = (grid.Width, random);
        _ground = new bool[grid.Heights.Length];
        for (var cell = 0; cell < _ground.Length; cell++)
            if (grid.Heights[cell] == GroundHeight)
            {
                _left.Add(cell);
                _ground[cell] = grid.Walkable(cell);
            }
    }

    /// <summary>The first one is the start. Null when none is left.</summary>
    public (int X, int Y)? Rogue_GetFloorIndex(bool blocks)
    {
        while (_left.Count > 0)
        {
            var drawn = _random.Range(0, _left.Count);
            var cell = _left[drawn];
            _left.RemoveAt(drawn);
            if (!_ground[cell])
                continue;
            _taken.Add(cell);
            _ground[cell] = !blocks;
            if (!blocks || AllInReach())
                return (cell % _width, cell / _width);
            _taken.RemoveAt(_taken.Count - 1);
            _ground[cell] = true;
        }
        return null;
    }

    bool AllInReach()
    {
        var reached = new bool[_ground.Length];
        var next = new Stack<int>([_taken[0]]);
        while (next.TryPop(out var cell))
        {
            if (cell % _width > 0)
                Reach(cell - 1);
            if (cell % _width < _width - 1)
                Reach(cell + 1);
            Reach(cell - _width);
            Reach(cell + _width);
        }
        return _taken.TrueForAll(cell => cell == _taken[0] || reached[cell]);

        void Reach(int cell)
        {
            if (cell < 0 || cell >= reached.Length || reached[cell])
                return;
            reached[cell] = true;
            if (_ground[cell])
                next.Push(cell);
        }
    }
}
