using System.Numerics;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Ui;

namespace Fernway.Field;

/// <summary>A click on the map sends the leader there. Guides show the chip under the pointer, and the goal.</summary>
sealed class TapMove(SceneObject field)
{
    const float GUIDE_FIX_EFF_TIME = 0.3f, GUIDE_FIX_EFF_SCALE = 3;

    /// <summary>The mark's own picture is made for the screen, not for a chip.</summary>
    const float MarkScale = 0.3f;

    /// <summary>From the foot point of a chip to its middle.</summary>
    static readonly Vector2 ToCentre = new(0, 0.12f);

    readonly SpriteRenderer m_move_guide_moving = Mark(field, "Pointed chip"),
        m_move_guide_fix = Mark(field, "Goal"), m_move_guide_fix_eff = Mark(field, "Goal ring");
    double _effectEnd;
    bool m_move_touch_began;

    /// <summary>What a tap on the sign under the touch would do.</summary>
    Action? _signTouched;

    /// <summary>The point of the map under the touch.</summary>
    public static Vector2 TouchedPlace() => Camera.Main!.ToWorld(TouchManager.Instance.Position);

    public void Move_Click(MainPlayerController leader)
    {
        ShrinkRing();
        if (!leader.Tgt_CheckEnable())
            m_move_guide_fix.Enabled = false;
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
            _signTouched = SignAt(TouchedPlace());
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
        _signTouched = null;
        m_move_touch_began = m_move_guide_moving.Enabled = m_move_guide_fix.Enabled = m_move_guide_fix_eff.Enabled = false;
    }

    static Action? SignAt(Vector2 place)
    {
        var people = CharacterManager.Instance;
        if (people.Event_CheckTouchEmotions(place) is { } trigger)
            return () => trigger.StartTouchEmotion(dirOnly: false);
        return people.Treasure_CheckTouchEmotions(place) is { } chest ? chest.StartTouchEmotion : null;
    }

    /// <summary>Only a short tap counts: a touch that is dragged away starts nothing.</summary>
    void FollowOnSign(TouchManager touch)
    {
        if (touch.CheckTouch(eTouch.Click, uiTouchCancel: true))
            _signTouched!();
        if (!touch.CheckTouch(eTouch.Touch, uiTouchCancel: false))
            _signTouched = null;
    }

    void Walk(MainPlayerController leader, Vector2 place)
    {
        if (!leader.Root_Search(place, skip: SaveDataManager.Instance.User_GetRiderType() == eRider.Sora))
            return;
        leader.Tgt_Register();
        // Where no step leads any nearer, the leader still turns towards the goal.
        var goal = Util_Game.ConvertMapCoordinateToGrid(place);
        leader.UpdateDirectionAnimation(Util_Game.ConvertGridToMapCoordinate(goal.X, goal.Y) - leader.Place);
        Move_SetGuideSpritePos(m_move_guide_fix, place);
        Move_SetGuideSpritePos(m_move_guide_fix_eff, place);
        _effectEnd = Engine.Current.Time.Now + GUIDE_FIX_EFF_TIME;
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
