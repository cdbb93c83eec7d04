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

    /// <summary>What a tap on the sign under the touch would do.</summary>
    Action? _signTouched;

    /// <summary>The point of the map under the touch.</summary>
    public static Vector2 TouchedPlace() => Camera.Main!.ToWorld(TouchManager.Instance.Position);

    public void Step(MainPlayerController leader)
    {
        ShrinkRing();
        if (!leader.Tgt_CheckEnable())
            _goal.Enabled = false;
        var touch = TouchManager.Instance;
        if (_signTouched != null)
        {
            FollowOnSign(touch);
            return;
        }
        if (!_following)
        {
            if (!touch.CheckTouch(eTouch.Began, _ui_touch_cancel: true))
                return;
            _signTouched = SignAt(TouchedPlace());
            if (_signTouched != null)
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
    public void Hide()
    {
        _signTouched = null;
        _following = _pointed.Enabled = _goal.Enabled = _ring.Enabled = false;
    }

    static Action? SignAt(Vector2 place)
    {
        var people = CharacterManager.Instance;
        if (people.Event_CheckTouchEmotions(place) is { } trigger)
            return () => trigger.StartTouchEmotion(dirOnly: false);
        return people.Treasure_CheckTouchEmotions(place) is { } chest ? chest.StartTouchEmotion : null;
    }

    /// <summary>Only a short tap counts; whoever drags the finger away has thought better of it.</summary>
    void FollowOnSign(TouchManager touch)
    {
        if (touch.CheckTouch(eTouch.Click, _ui_touch_cancel: true))
            _signTouched!();
        if (!touch.CheckTouch(eTouch.Touch, _ui_touch_cancel: false))
            _signTouched = null;
    }

    void Walk(MainPlayerController leader, Vector2 place)
    {
        if (!leader.Root_Search(place, skip: SaveDataManager.Instance.User_GetRiderType() == eRider.Sora))
            return;
        leader.Tgt_Register();
        // Where no step leads any nearer, he still looks there.
        var goal = Util_Game.ConvertMapCoordinateToGrid(place);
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
