using System.Numerics;

namespace Fernway.Field;

/// <summary>A click on the map sends the leader there. Marks show the chip under the pointer, and the one he walks to.</summary>
sealed class TapMove(SceneObject field)
{
    const float GUIDE_FIX_EFF_TIME = 0.3f, GUIDE_FIX_EFF_SCALE = 3;

    /// <summary>The mark's own picture is made for the screen, not for a chip.</summary>
    const float MarkScale = 0.3f;

    /// <summary>From where somebody stands on a chip to its middle.</summary>
    static readonly Vector2 ToCentre = new(0, 0.12f);

    readonly SpriteRenderer _pointed = Mark(field, "Pointed chip"), _goal = Mark(field, "Goal"), _ring = Mark(field, "Goal ring");
    double _ringUntil;
    bool _following;

    /// <summary>The point of the map under the touch.</summary>
    public static Vector2 TouchedPlace() => Camera.Main!.ToWorld(TouchManager.Instance.Position);

    public void Step(MainPlayerController leader)
    {
        ShrinkRing();
        if (!leader.OnRoute)
            _goal.Enabled = false;
        var touch = TouchManager.Instance;
        if (!_following)
        {
            if (!touch.CheckTouch(eTouch.Began, _ui_touch_cancel: true))
                return;
            _following = true;
            Show(_pointed, TouchedPlace());
        }
        else if (touch.CheckTouch(eTouch.Touch_Move, _ui_touch_cancel: true))
            Show(_pointed, TouchedPlace());
        else if (!touch.CheckTouch(eTouch.Touch_Stop, _ui_touch_cancel: true))
        {
            _following = _pointed.Enabled = false;
            if (touch.CheckTouch(eTouch.Ended, _ui_touch_cancel: true))
                Walk(leader, TouchedPlace());
        }
    }

    /// <summary>Clicks don't count any more, and no mark is left.</summary>
    public void Hide() => _following = _pointed.Enabled = _goal.Enabled = _ring.Enabled = false;

    void Walk(MainPlayerController leader, Vector2 place)
    {
        var route = Engine.Current.Tree.Persistent.Get<AStar>()!;
        CharacterManager.Instance.CreateObjColls(route);
        var start = Util_Game.ConvertMapCoordinateToGrid(leader.Place + ToCentre);
        var goal = Util_Game.ConvertMapCoordinateToGrid(place);
        var flies = leader.Rider == eRider.Sora;
        if (!route.RootSearch(start, goal, flies, flies))
            return;
        route.CreateRootsPos(place);
        leader.Tgt_Register(route.ROOTS_POS);
        // Where no step leads any nearer, he still looks there.
        leader.UpdateDirectionAnimation(Util_Game.ConvertGridToMapCoordinate(goal.X, goal.Y) - leader.Place);
        Show(_goal, place);
        Show(_ring, place);
        _ringUntil = Engine.Current.Time.Now + GUIDE_FIX_EFF_TIME;
    }

    void ShrinkRing()
    {
        if (!_ring.Enabled)
            return;
        var left = (float)Math.Clamp((_ringUntil - Engine.Current.Time.Now) / GUIDE_FIX_EFF_TIME, 0, 1);
        _ring.Color = Color.White with { A = left };
        _ring.Object.Scale = new Vector2(MarkScale * GUIDE_FIX_EFF_SCALE * left);
        _ring.Enabled = left > 0;
    }

    static void Show(SpriteRenderer mark, Vector2 place)
    {
        var chip = Util_Game.ConvertMapCoordinateToGrid(place);
        mark.Object.Position = new Vector3(Util_Game.ConvertGridToMapCoordinate(chip.X, chip.Y) + ToCentre, 0);
        mark.Enabled = true;
    }

    static SpriteRenderer Mark(SceneObject field, string name)
    {
        var mark = field.Add(name, o => o.Scale = new Vector2(MarkScale));
        return mark.Add(new SpriteRenderer { Sprite = Skin.Current["tap"], Layer = SortingLayers.MapUnder, Order = 100, Enabled = false });
    }
}
