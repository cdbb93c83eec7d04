using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;

namespace Fernway.Field;

// How people walk: at random inside their areas, on their rounds, or where a script sends them. They go straight, and never slide.
public sealed partial class NPCController
{
    /// <summary>In the order in which a random walk draws them.</summary>
    static readonly ePlayDir[] RandomDirections =
    [
        ePlayDir.Up, ePlayDir.Down, ePlayDir.Right, ePlayDir.Left,
        ePlayDir.Up_Right, ePlayDir.Up_Left, ePlayDir.Down_Right, ePlayDir.Down_Left,
    ];

    /// <summary>A tenth of a chip ahead, to see whether a walk can begin.</summary>
    const float Probe = 0.024f;

    Vector2[] m_move_roots = [];
    Rect[] m_move_rects = [];
    Vector2? m_move_target_pos;
    Vector2 m_move_prev_pos;
    double m_move_interval_time;
    float m_move_speed;

    /// <summary>The point of the round that was reached last, and which way round the person goes: 1, or -1 for back.</summary>
    int m_move_line_index, _way = 1;
    bool m_move_auto_cancel;

    int NextPoint => (m_move_line_index + _way + m_move_roots.Length) % m_move_roots.Length;
    MapData_NPC_Move Walks => m_data.m_move_ctrl;

    public bool Move_CheckMoving() => m_move_target_pos != null;

    /// <summary>World units a second.</summary>
    public void Move_SetSpeed(float speed) => m_move_speed = speed;

    public void Move_SetPosition(Vector2 place)
    {
        Object.Position = new Vector3(place, Object.Position.Z);
        m_move_prev_pos = place;
    }

    /// <summary>Keeps the person from walking about unbidden, or allows it again.</summary>
    public void Move_SetAutoCancel(bool on)
    {
        m_move_auto_cancel = on;
        if (on)
            Move_CalcInterval();
    }

    /// <summary>Walks straight to a place, looking there or the way that is given.</summary>
    public void Move_SetTargetPosition(Vector2 place, ePlayDir? facing = null)
    {
        m_move_target_pos = place;
        if (!m_data.m_anim_ctrl.m_action_fix)
            m_anim_ctrl.SetAnimationFromDirection(facing?.GetVector() ?? place - Place, eFixActionType.Move);
    }

    public void Move_Stop(bool setInterval = false, bool idle = true)
    {
        m_move_target_pos = null;
        if (setInterval)
            Move_CalcInterval();
        if (idle && !m_data.m_anim_ctrl.m_action_fix)
            m_anim_ctrl.SetAction(eFixActionType.Idle);
    }

    public void Move_Update()
    {
        if (!CheckActive())
            return;
        if (m_move_target_pos is { } target)
            WalkTo(target);
        else if (Walks.m_enable && !m_move_auto_cancel && Engine.Current.Time.Now >= m_move_interval_time)
        {
            if (NextTarget() is not { } next)
                Move_CalcInterval();
            else if (!IsCollisionMap(Place + Towards(next) * Probe, Place))
                Move_SetTargetPosition(next);
            else
            {
                Move_CalcInterval();
                TurnBack();
            }
        }
    }

    void Move_Register()
    {
        (m_move_speed, m_move_target_pos, m_move_interval_time, m_move_auto_cancel) = (Walks.m_speed, null, 0, false);
        m_move_rects = [.. Walks.Areas.Select(static area => area.ToWorld())];
        m_move_roots = Walks is { m_enable: true, m_move_type: eNPC_AutoMoveType.Fixed }
            ? [.. Walks.Rounds.Select(static chip => Util_Game.ConvertGridToMapCoordinate(chip.X, chip.Y))]
            : [];
        m_move_line_index = Array.IndexOf(m_move_roots, m_move_roots.DefaultIfEmpty().MinBy(point => Vector2.Distance(point, Place)));
    }

    void Move_CalcInterval()
    {
        if (Walks.m_enable)
            m_move_interval_time = Engine.Current.Time.Now + Engine.Current.Random.Range(Walks.m_interval_min, Walks.m_interval_max);
    }

    /// <summary>Null when there is no route, or the walk that was drawn would leave the areas.</summary>
    Vector2? NextTarget()
    {
        if (Walks.m_move_type == eNPC_AutoMoveType.Fixed)
            return m_move_roots.Length > 0 ? m_move_roots[NextPoint] : null;
        var random = Engine.Current.Random;
        var direction = RandomDirections[random.Range(0, Walks.m_dir_type == eNPC_MoveDirType.Eight ? 8 : 4)].GetVector();
        var target = Place + direction
            * random.Range(Walks.m_can_dis_min * Util_Game.MAP_CHIP_SIZE_UNIT, Walks.m_can_dis_max * Util_Game.MAP_CHIP_SIZE_UNIT);
        foreach (var area in m_move_rects)
            if (area.Contains(Coll_GetRect(target).Center))
                return target;
        return null;
    }

    Vector2 Towards(Vector2 target) => target == Place ? Vector2.Zero : Vector2.Normalize(target - Place);

    void WalkTo(Vector2 target)
    {
        var next = StraightWalk.Advance(Place, target, m_move_speed);
        if (next == target)
            Move_Stop(setInterval: true);
        if (_body.Now && IsCollisionMap(next, m_move_prev_pos))
        {
            Move_Stop(setInterval: true, idle: Walks.m_interval_max > 0);
            TurnBack();
            return;
        }
        Move_SetPosition(next);
        if (next == target && m_move_roots.Length > 0)
            m_move_line_index = NextPoint;
    }

    /// <summary>Whoever is blocked on a round goes back to where it came from: who is in the way may want to pass.</summary>
    void TurnBack()
    {
        if (m_move_roots.Length == 0)
            return;
        if (Place != m_move_roots[m_move_line_index])
            m_move_line_index = NextPoint;
        _way = -_way;
    }

    bool IsCollisionMap(Vector2 place, Vector2 previous)
    {
        var box = MapBox.Within(Coll_GetRect(place));
        if (m_data.m_coll_map)
        {
            var (grid, before) = (FieldTileMap.Instance.Grid, MapBox.Within(Coll_GetRect(previous)));
            if (!MapBox.Inside(grid, box) || MapBox.GroundBlocks(grid, box, before, onShip: false, heightsOnly: true)
                || MapBox.EdgesBlock(grid, box))
                return true;
        }
        var others = CharacterManager.Instance;
        return m_data.m_coll_player && (others.CheckCollCharacter(box, this, playerCheck: true) || others.Treasure_CheckCollision(box));
    }
}
