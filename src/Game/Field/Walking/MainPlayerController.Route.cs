using System.Numerics;

namespace Fernway.Field;

// Walking a route that the way search found, point by point.
public sealed partial class MainPlayerController
{
    /// <summary>Seconds that he runs against whoever got in his way before he looks for another one; after as many more he gives up.</summary>
    const float Patience = 0.5f;

    readonly List<Vector2> _route = [];
    int _nextPoint;
    float _stuck;

    public bool OnRoute { get; private set; }

    /// <summary>Finds a way to a place and goes there. False when there is none.</summary>
    public bool Tgt_Register(Vector2 place)
    {
        var search = Engine.Current.Tree.Persistent.Get<AStar>()!;
        var goal = Util_Game.ConvertMapCoordinateToGrid(place);
        CharacterManager.Instance.CreateObjColls(search, goal);
        var start = Util_Game.ConvertMapCoordinateToGrid(Place + new Vector2(0, Util_Game.ChipSize / 2));
        var flies = Rider == eRider.Sora;
        if (!search.RootSearch(start, goal, flies, flies))
            return false;
        search.CreateRootsPos(place);
        Tgt_Register(search.ROOTS_POS);
        return true;
    }

    public void Tgt_Register(IReadOnlyList<Vector2> route)
    {
        _route.Clear();
        for (var i = 0; i < route.Count; i++)
            _route.Add(route[i]);
        _nextPoint = 0;
        OnRoute = route.Count > 0;
    }

    public void Tgt_Stop()
    {
        OnRoute = false;
        _stuck = 0;
        AnimStop();
    }

    void WatchProgress(Vector2 before)
    {
        var stuckBefore = _stuck;
        _stuck = Place == before ? _stuck + Engine.Current.Time.Delta : 0;
        if (stuckBefore < Patience && _stuck >= Patience)
            Tgt_Register(_route[^1] + new Vector2(0, Util_Game.ChipSize / 2));
        else if (_stuck >= 2 * Patience)
            Tgt_Stop();
    }

    Vector2 DirectionToRoutePoint()
    {
        var direction = _route[_nextPoint] - Place;
        if (direction == Vector2.Zero)
            Tgt_Stop();
        return direction;
    }

    /// <summary>Each axis arrives for itself and then keeps its value; the next point follows when both have.</summary>
    Vector2 NextOnRoute(float speed)
    {
        var goal = _route[_nextPoint];
        var direction = Vector2.Normalize(goal - Place);
        var next = Place + Step(direction, speed);
        var (arrivedX, arrivedY) = (HasArrived(next.X, goal.X, direction.X), HasArrived(next.Y, goal.Y, direction.Y));
        if (arrivedX && arrivedY && ++_nextPoint == _route.Count)
            Tgt_Stop();
        return new Vector2(arrivedX ? goal.X : next.X, arrivedY ? goal.Y : next.Y);
    }

    internal static bool HasArrived(float at, float goal, float direction) => direction > 0 ? at >= goal : direction == 0 || at <= goal;
}
