using System.Numerics;
using Fernway.Frame;

namespace Fernway.Field;

// Finding a route for the leader, and walking it point by point.
public sealed partial class MainPlayerController
{
    /// <summary>Seconds without progress before another route is searched; after as many more the walk is given up.</summary>
    const float Patience = 0.5f;

    readonly List<Vector2> _route = [];
    int m_tgt_analyze_p;
    bool m_tgt_enable, _ordered, _overEverything;
    float _stuck;

    static AStar Search => Engine.Current.Tree.Persistent.GetOrAdd<AStar>();

    public bool Tgt_CheckEnable() => m_tgt_enable;

    /// <summary>The last route was the player's, and neither he nor a script has broken it off.</summary>
    public bool Tgt_CheckArrived { get; private set; }

    /// <summary>The route is a script's, and the player has no say in it.</summary>
    public bool Tgt_CheckOrdered => m_tgt_enable && _ordered;

    /// <summary>Searches a route to the chip of a point, for <see cref="Tgt_Register(bool)"/> to walk. False when there is none.</summary>
    /// <param name="skip">Tiles and heights do not count, as in flight.</param>
    public bool Root_Search(Vector2 point, bool skip)
    {
        var goal = Util_Game.ConvertMapCoordinateToGrid(point);
        Actors.CreateObjColls(Search, goal);
        _overEverything = skip;

        // Beside a fence or a person the chip that the leader counts as standing on may be taken, while the box has room.
        // Where it touches no free chip at all, its middle one lets it go.
        var box = BoxAt(Place);
        var middle = box.Center;
        var start = Util_Game.ConvertMapCoordinateToGrid(middle);
        foreach (var part in (ReadOnlySpan<Vector2>)[middle, box.Min, box.Max, new(box.X, box.Top), new(box.Right, box.Y), middle])
            if (!Search.CanEnter(start, skip))
                start = MapBox.ChipAt(part);
        Search.FreeObjectColl(start);
        Search.RootSearch(start, goal, skip, skip);
        Search.CreateRootsPos(point - ToCentre);
        return Search.CheckSuccess();
    }

    /// <summary>Walks to a place for a script: by a route, or straight there when the search finds none.</summary>
    public void Tgt_Register(Vector2 place)
    {
        Root_Search(place + ToCentre, skip: false);
        Tgt_Register(ordered: true);
    }

    /// <summary>Walks the route that was searched last.</summary>
    public void Tgt_Register(bool ordered = false)
    {
        _ordered = ordered;
        _route.Clear();
        _route.AddRange(Search.ROOTS_POS);
        (m_tgt_analyze_p, m_tgt_enable) = (0, _route.Count > 0);
    }

    /// <summary>Breaks the walk off.</summary>
    public void Tgt_Stop()
    {
        (m_tgt_enable, _stuck, Tgt_CheckArrived) = (false, 0, false);
        AnimStop();
    }

    /// <summary>The route leads no further.</summary>
    void Arrive()
    {
        Tgt_Stop();
        Tgt_CheckArrived = !_ordered;
    }

    void Tgt_CheckDirection()
    {
        // A point on which the leader stands already is no reason to end a longer route.
        while (_route[m_tgt_analyze_p] == Place && m_tgt_analyze_p < _route.Count - 1)
            m_tgt_analyze_p++;
        m_move_dir = _route[m_tgt_analyze_p] - Place;
        if (m_move_dir == Vector2.Zero)
            Arrive();
    }

    Vector2 Tgt_Update(float speed)
    {
        var goal = _route[m_tgt_analyze_p];
        var next = StraightWalk.Advance(Place, goal, speed);
        if (next == goal && ++m_tgt_analyze_p == _route.Count)
        {
            // The last step of a walk with fixed facing must not turn the party round.
            m_move_dir = Vector2.Zero;
            Arrive();
        }
        return next;
    }

    void WatchProgress(Vector2 before)
    {
        var stuckBefore = _stuck;
        _stuck = Place == before ? _stuck + Engine.Current.Time.Delta : 0;
        if (stuckBefore < Patience && _stuck >= Patience)
        {
            if (Root_Search(_route[^1] + ToCentre, _overEverything))
                Tgt_Register(_ordered);
        }
        else if (_stuck >= 2 * Patience)
            Arrive();
    }
}
