using System.Numerics;

namespace Fernway.Field;

/// <summary>A person, an animal or a thing on the map. Some wander inside their areas, some walk their rounds, most just stand.</summary>
public sealed partial class NPCController : Component
{
    /// <summary>Where hidden people are: nothing touches them there.</summary>
    public static readonly Rect Nowhere = new(-99999, 99999, 0, 0);

    /// <summary>In the order in which a random walk draws them.</summary>
    static readonly ePlayDir[] RandomDirections =
    [
        ePlayDir.Up, ePlayDir.Down, ePlayDir.Right, ePlayDir.Left,
        ePlayDir.Up_Right, ePlayDir.Up_Left, ePlayDir.Down_Right, ePlayDir.Down_Left,
    ];

    /// <summary>A tenth of a chip ahead, to see whether a walk can begin.</summary>
    const float Probe = 0.024f;

    /// <summary>Sides that lie exactly on a chip's border would feel the neighbour's tile.</summary>
    const float Slack = 0.01f;

    Vector2[] _route = [];
    Rect[] _areas = [];
    Vector2? _target;
    Vector2 _previous;
    double _restUntil;
    int _routeIndex;
    bool _active = true;

    public MapDataNPC Data { get; private set; } = null!;
    public Chara_Xml Graphic { get; private set; } = null!;
    public Vector2 Place => Object.Position.AsVector2();
    public bool IsMoving => _target != null;

    /// <summary>Whether he stands in the way of the party, which the way search must know.</summary>
    public bool BlocksParty => _active && Collides && Data.m_coll_player;

    /// <summary>Hidden people neither move nor block.</summary>
    public bool IsActive
    {
        get => _active;
        set
        {
            _active = value;
            Graphic.ViewActive = value;
        }
    }

    /// <summary>Keeps him from walking about by himself.</summary>
    public bool AutoMoveSuspended
    {
        get;
        set
        {
            field = value;
            if (value)
                Rest();
        }
    }

    public Rect Rectangle => RectangleAt(Place);

    /// <summary>Makes him the one that the record tells of.</summary>
    public void Register(MapDataNPC data, XmlAnim_Data sheet)
    {
        Data = data;
        Object.Position = new Vector3(Util_Game.ConvertGridToMapCoordinate(data.m_pos_x, data.m_pos_y), 0);
        Object.Scale = data.m_scale;
        Graphic = Object.GetOrAdd<Chara_Xml>();
        Graphic.Initialize(sheet, data.m_anim_ctrl.m_action_index, data.m_anim_ctrl.m_play_speed);

        var layers = CharaLayerManager.Instance;
        layers.RemoveList(Object);
        layers.EntryList(Object, Graphic.Renderer!, data.m_layer_type, data.m_layer_order, data.m_layer_priority);

        Speed = data.m_move_ctrl?.m_speed ?? 1;
        _target = null;
        _previous = Place;
        _restUntil = 0;
        _route = [.. (data.m_move_ctrl?.m_fix_roots ?? []).Select(chip => Util_Game.ConvertGridToMapCoordinate(chip.X, chip.Y))];
        _areas = [.. (data.m_move_ctrl?.m_can_move_rects ?? []).Select(static area => area.ToWorld())];
        _routeIndex = Array.IndexOf(_route, _route.DefaultIfEmpty().MinBy(point => Vector2.Distance(point, Place)));
    }

    public bool Overlaps(Rect box, bool hiddenToo = false) =>
        Collides && Data.m_coll_player && (_active || hiddenToo) && box.Overlaps(RectangleAt(Place, hiddenToo));

    /// <summary>Walks to a place for a script, whatever he does otherwise.</summary>
    public void Move_SetTargetPosition(Vector2 place, ePlayDir? facing = null)
    {
        _target = place;
        Face(facing?.GetVector() ?? place - Place);
    }

    public void Move_Stop(bool rest = false, bool idle = true)
    {
        _target = null;
        if (rest)
            Rest();
        if (idle)
            Graphic.SetAction(eFixActionType.Idle);
    }

    public void Move_Update()
    {
        if (!_active)
            return;
        if (_target is { } target)
            WalkTo(target);
        else if (Data.m_move_ctrl is { } move && !AutoMoveSuspended && Engine.Current.Time.Now >= _restUntil)
            ChooseWalk(move);
    }

    void WalkTo(Vector2 target)
    {
        var direction = target == Place ? Vector2.Zero : Vector2.Normalize(target - Place);
        var next = Place + direction * Speed * Engine.Current.Time.Delta;
        var arrivedX = MainPlayerController.HasArrived(next.X, target.X, direction.X);
        var arrivedY = MainPlayerController.HasArrived(next.Y, target.Y, direction.Y);
        Object.Position = new Vector3(arrivedX ? target.X : next.X, arrivedY ? target.Y : next.Y, 0);
        if (arrivedX && arrivedY)
        {
            Move_Stop(rest: true);
            if (_route.Length > 0)
                _routeIndex = (_routeIndex + 1) % _route.Length;
        }
        if (Collides && IsBlocked(Place, _previous))
        {
            Object.Position = new Vector3(_previous, 0);
            Move_Stop(rest: true, idle: Data.m_move_ctrl?.m_interval_max > 0);
        }
        _previous = Place;
    }

    void ChooseWalk(MapData_NPC_Move move)
    {
        Vector2 target;
        if (_route.Length > 0)
            target = _route[(_routeIndex + 1) % _route.Length];
        else
        {
            var random = Engine.Current.Random;
            var direction = RandomDirections[random.Range(0, move.m_eight_directions ? 8 : 4)];
            target = Place + direction.GetVector() * random.Range(move.m_can_dis_min * 0.24f, move.m_can_dis_max * 0.24f);
            if (!MayStandAt(RectangleAt(target).Center))
            {
                Rest();
                return;
            }
        }
        if (target == Place || IsBlocked(Place + Vector2.Normalize(target - Place) * Probe, Place))
        {
            Rest();
            return;
        }
        _target = target;
        Face(target - Place);
    }

    bool MayStandAt(Vector2 center)
    {
        foreach (var area in _areas)
            if (area.Contains(center))
                return true;
        return false;
    }

    void Face(Vector2 direction)
    {
        if (!Data.m_anim_ctrl.m_action_fix)
            Graphic.SetAnimationFromDirection(direction, eFixActionType.Move);
    }

    void Rest()
    {
        if (Data.m_move_ctrl is { } move)
            _restUntil = Engine.Current.Time.Now + Engine.Current.Random.Range(move.m_interval_min, move.m_interval_max);
    }

    bool IsBlocked(Vector2 place, Vector2 previous)
    {
        if (Data.m_coll_map)
        {
            var grid = FieldTileMap.Instance.Grid;
            var (box, from) = (Shrink(RectangleAt(place)), Shrink(RectangleAt(previous)));
            if (!MapBox.Inside(grid, box) || MapBox.GroundBlocks(grid, box, from, onShip: false, heightsOnly: true) || MapBox.EdgesBlock(grid, box))
                return true;
        }
        return Data.m_coll_player && CharacterManager.Instance.AnybodyOverlaps(RectangleAt(place), except: this);
    }

    Rect RectangleAt(Vector2 place, bool hiddenToo = false)
    {
        if (!_active && !hiddenToo)
            return Nowhere;
        var chips = Data.m_coll_rect;
        var size = new Vector2(chips.Width, chips.Height) * 0.24f;
        return new Rect(place + new Vector2(chips.X * 0.24f - size.X / 2, chips.Y * 0.24f), size);
    }

    static Rect Shrink(Rect box) => new(box.Min + new Vector2(Slack), box.Size - new Vector2(2 * Slack));

    protected override void Created() => CharacterManager.Instance.NPC_Entry(this);

    protected override void Destroyed()
    {
        CharacterManager.InstanceOrNull?.NPC_Remove(this);
        CharaLayerManager.InstanceOrNull?.RemoveList(Object);
    }
}
