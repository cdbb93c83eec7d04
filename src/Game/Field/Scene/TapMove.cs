using System.Numerics;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Ui;
using static Fernway.Field.BaseCharacterController;

namespace Fernway.Field;

/// <summary>A click on the map sends the leader there. Guides show the chip under the pointer, and the goal.</summary>
sealed class TapMove(SceneObject field)
{
    const float GUIDE_FIX_EFF_TIME = 0.3f, GUIDE_FIX_EFF_SCALE = 3;

    /// <summary>The height of a door, or of a dragon that sleeps, and how far the frame of the door stands out beside its chip.</summary>
    const float MostHeight = 0.72f, DoorFrame = 0.08f;

    /// <summary>The mark's own picture is made for the screen, not for a chip.</summary>
    const float MarkScale = 0.3f;

    readonly SpriteRenderer m_move_guide_moving = Mark(field, "Pointed chip"),
        m_move_guide_fix = Mark(field, "Goal"), m_move_guide_fix_eff = Mark(field, "Goal ring");
    double _effectEnd;
    bool m_move_touch_began;

    /// <summary>What a tap on the sign under the touch would do.</summary>
    Action? _signTouched;

    /// <summary>Turns the leader to what was clicked, once the walk is over.</summary>
    Action? _arrival;

    /// <summary>What the last walk led to.</summary>
    IUsable? _goal;

    static bool Flies => SaveDataManager.Instance.User_GetRiderType() == eRider.Sora;

    /// <summary>The point of the map under the touch.</summary>
    public static Vector2 TouchedPlace() => Camera.Main!.ToWorld(TouchManager.Instance.Position);

    public void Move_Click(MainPlayerController leader)
    {
        ShrinkRing();
        if (!leader.Tgt_CheckEnable())
        {
            m_move_guide_fix.Enabled = false;
            if (leader.Tgt_CheckArrived)
                _arrival?.Invoke();
            _arrival = null;
        }
        var touch = TouchManager.Instance;
        if (_signTouched != null)
        {
            FollowOnSign(touch);
            return;
        }
        if (!m_move_touch_began)
        {
            if (!touch.CheckTouch(eTouch.Began, uiTouchCancel: true))
                return;
            _signTouched = SignAt(leader, TouchedPlace());
            if (_signTouched != null)
                return;
            m_move_touch_began = true;
            Move_SetGuideSpritePos(m_move_guide_moving, TouchedPlace());
        }
        else if (touch.CheckTouch(eTouch.Touch_Move, uiTouchCancel: true))
            Move_SetGuideSpritePos(m_move_guide_moving, TouchedPlace());
        else if (!touch.CheckTouch(eTouch.Touch_Stop, uiTouchCancel: true))
        {
            m_move_touch_began = m_move_guide_moving.Enabled = false;
            if (touch.CheckTouch(eTouch.Ended, uiTouchCancel: true))
                Walk(leader, TouchedPlace());
        }
    }

    /// <summary>Clicks don't count any more, and no mark is left.</summary>
    public void Move_SetGuideSpriteDisable()
    {
        _signTouched = _arrival = null;
        m_move_touch_began = m_move_guide_moving.Enabled = m_move_guide_fix.Enabled = m_move_guide_fix_eff.Enabled = false;
    }

    /// <summary>A tap means the sign at that point, else that of who or what stands there in front.</summary>
    Action? SignAt(MainPlayerController leader, Vector2 place)
    {
        var people = CharacterManager.Instance;
        if (leader.CheckTouchEmotion(place))
            return () => people.MainPlayer_SetFrontCheck(true);
        var thing = people.Event_CheckTouchEmotions(place) ?? people.Treasure_CheckTouchEmotions(place)
            ?? Target(leader, FootOf(leader, place))?.Thing;
        if (thing is not { IsNear: true })
            return null;
        // Else the leader, who is just running past, would only turn for a moment.
        if (thing != _goal)
            LeaderInput.EndClickedRoute(leader);
        return () =>
        {
            // He need not run on to the other side of what is near already.
            if (thing.IsNear)
                LeaderInput.EndClickedRoute(leader);
            if (!thing.StartTouchEmotion(dirOnly: false))
                Walk(leader, thing.Area.Center);
        };
    }

    /// <summary>Only a short tap counts: a touch that is dragged away starts nothing.</summary>
    void FollowOnSign(TouchManager touch)
    {
        if (touch.CheckTouch(eTouch.Click, uiTouchCancel: true))
            _signTouched!();
        if (!touch.CheckTouch(eTouch.Touch, uiTouchCancel: false))
            _signTouched = null;
    }

    void Walk(MainPlayerController leader, Vector2 click)
    {
        var (place, thing) = Target(leader, FootOf(leader, click)) ?? (click, null);
        var goal = ChipOf(place);
        if (!leader.Root_Search(goal + ToCentre, skip: Flies))
            return;
        leader.Tgt_Register();
        _goal = thing;
        _arrival = () =>
        {
            // Only straight ahead one can land or put to sea.
            var way = goal - leader.Place;
            leader.Face(MathF.Abs(way.X) > MathF.Abs(way.Y) ? new Vector2(way.X, 0) : new Vector2(0, way.Y));
            thing?.StartTouchEmotion(dirOnly: true);
        };
        Move_SetGuideSpritePos(m_move_guide_fix, place);
        Move_SetGuideSpritePos(m_move_guide_fix_eff, place);
        _effectEnd = Engine.Current.Time.Now + GUIDE_FIX_EFF_TIME;
    }

    /// <summary>
    /// Where a click leads that hits something, and what can be used there. People are taller than their chip: a click at the head means
    /// them, too.
    /// </summary>
    static (Vector2 Place, IUsable? Thing)? Target(MainPlayerController leader, Vector2 click)
    {
        var actors = CharacterManager.Instance;
        foreach (var trigger in actors.Events)
            if (trigger.GoalOf(click) is { } place)
                return (place, trigger);
        foreach (var chest in actors.Chests)
            if (chest.IsClosed && (chest.Blocks || chest.IsNear) && chest.IsAt(click))
                return (chest.Area.Center, chest);
        foreach (var warp in actors.Warps)
            if (!Flies && warp.IsOpen && warp.m_coll_rect.Contains(click))
                return (Entrance(leader, warp.m_coll_rect, click), null);
        return null;
    }

    /// <summary>The chip of a way out that is nearest to a click and has room: a house may stand on the others.</summary>
    static Vector2 Entrance(MainPlayerController leader, Rect area, Vector2 click)
    {
        const float Chip = Util_Game.MAP_CHIP_SIZE_UNIT, Half = Util_Game.MAP_CHIP_SIZE_UNIT_HALF;
        var (entrance, nearest) = (click, float.MaxValue);
        for (var x = area.X + Half; x < area.Right; x += Chip)
            for (var y = area.Y + Half; y < area.Top; y += Chip)
                if (new Vector2(x, y) is var middle && Vector2.Distance(middle, click) is var distance && distance < nearest
                    && leader.Coll_GetFourCornerStep(middle - ToCentre).CanStand)
                    (entrance, nearest) = (middle, distance);
        return entrance;
    }

    /// <summary>Signs and doors are taller than their chips: a click at the upper part means these, unless it hits something else.</summary>
    static Vector2 FootOf(MainPlayerController leader, Vector2 click)
    {
        if (Flies || Target(leader, click) != null)
            return click;
        foreach (var trigger in CharacterManager.Instance.Events)
            if (trigger.Foot is { } own && (new Rect(own.X, own.Y, own.Width, EventController.FigureSize.Y).Contains(click)
                || new Rect(own.X - DoorFrame, own.Y, own.Width + 2 * DoorFrame, MostHeight).Contains(click) && IsSolid(leader, click, own.Top)))
                return ChipOf(own.Center) + ToCentre;
        return click;
    }

    /// <summary>Nobody can stand where the click is, nor anywhere from there down to the chips of the thing.</summary>
    static bool IsSolid(MainPlayerController leader, Vector2 click, float thing)
    {
        do
        {
            if (leader.Coll_GetFourCornerStep(ChipOf(click)).CanStand)
                return false;
            click.Y -= Util_Game.MAP_CHIP_SIZE_UNIT;
        }
        while (click.Y > thing);
        return true;
    }

    /// <summary>
    /// Where one stands on the chip of a point. The next chip begins early, but not outside the map, nor across a shore.
    /// </summary>
    static Vector2 ChipOf(Vector2 point)
    {
        var (chip, grid) = (Util_Game.ConvertMapCoordinateToGrid(point), FieldTileMap.Instance.Grid);
        if (IsSea(Util_Game.ConvertGridToMapCoordinate(chip.X, chip.Y) + ToCentre) != IsSea(point))
            chip = MapBox.ChipAt(point);
        return Util_Game.ConvertGridToMapCoordinate(Math.Clamp(chip.X, 0, grid.Width - 1), Math.Clamp(chip.Y, 0, grid.Height - 1));

        bool IsSea(Vector2 place) => grid.GetStep(place) == TileMapData.STEP_UMI;
    }

    void ShrinkRing()
    {
        if (!m_move_guide_fix_eff.Enabled)
            return;
        var left = (float)Math.Clamp((_effectEnd - Engine.Current.Time.Now) / GUIDE_FIX_EFF_TIME, 0, 1);
        m_move_guide_fix_eff.Color = Color.White with { A = left };
        m_move_guide_fix_eff.Object.Scale = new Vector2(MarkScale * GUIDE_FIX_EFF_SCALE * left);
        m_move_guide_fix_eff.Enabled = left > 0;
    }

    static void Move_SetGuideSpritePos(SpriteRenderer mark, Vector2 place)
    {
        mark.Object.Position = new Vector3(ChipOf(place) + ToCentre, 0);
        mark.Enabled = true;
    }

    static SpriteRenderer Mark(SceneObject field, string name)
    {
        var mark = field.Add(name, o => o.Scale = new Vector2(MarkScale));
        return mark.Add(new SpriteRenderer { Sprite = Skin.Current["tap"], Layer = SortingLayers.MapUnder, Order = 100, Enabled = false });
    }
}
