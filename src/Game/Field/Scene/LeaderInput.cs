using System.Numerics;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Ui;

namespace Fernway.Field;

/// <summary>
/// Turns keys, game pad and mouse into the leader's direction. By the settings the mouse pulls the pad on the screen, clicks a goal, or
/// is followed while held. Keys and game pad work in all three.
/// </summary>
sealed class LeaderInput(SceneObject field)
{
    /// <summary>Pushed this far, the stick makes the leader run.</summary>
    const float RunFrom = 0.5f;

    /// <summary>This close to a held pointer the leader stands still, rather than run to and fro across it.</summary>
    const float Arrived = 0.06f;

    readonly PadController m_pad = field.Add("Pad").Add<PadController>();
    readonly TapMove _tap = new(field);
    double m_move_se_prev_time = -1;

    /// <summary>Footsteps are heard on this map.</summary>
    public bool m_move_step_se_enable { get; set; } = true;

    public void Move_PlayerMove(MainPlayerController leader, bool frontCheck)
    {
        CharacterManager.Instance.MainPlayer_SetFrontCheck(frontCheck);
        m_pad.Rests = false;
        var (direction, strength) = Keys();
        var dash = strength >= RunFrom;
        var settings = SaveDataManager.Instance;
        var byPad = settings.Sys_CheckMoveType(SaveDataManager.SYS_MOVE_TYPE_PAD);
        var byClick = !byPad && settings.Sys_CheckTouchKind(SaveDataManager.SYS_TOUCH_KIND_CLICK);
        if (byPad)
        {
            m_pad.MainProc();
            var lever = m_pad.GetLeverVector();
            direction = new Vector2(direction.X == 0 ? lever.X : direction.X, direction.Y == 0 ? lever.Y : direction.Y);
            dash |= m_pad.GetDash();
        }
        if (direction != Vector2.Zero)
            EndClickedRoute(leader);
        if (byClick)
            _tap.Move_Click(leader);
        else
            _tap.Move_SetGuideSpriteDisable();
        if (m_move_step_se_enable && (direction != Vector2.Zero || leader.Tgt_CheckEnable()))
            Move_SeProc(dash || byClick);

        // After a held pointer the leader runs, without footsteps.
        if (!byPad && !byClick && TouchManager.Instance.CheckTouch(eTouch.Touch, uiTouchCancel: true))
            (direction, dash) = (Towards(TapMove.TouchedPlace() - leader.Place), true);
        CharacterManager.Instance.SetMainPlayerMoveDirection(direction, dash);
    }

    /// <summary>The player has no say for now: the leader goes no further for him, and the pad and the guides of a click go.</summary>
    public void Rest()
    {
        CharacterManager.Instance.SetMainPlayerMoveDirection(Vector2.Zero, dash: false);
        if (CharacterManager.Instance.MainPlayer_GetCtrl() is { } leader)
            EndClickedRoute(leader);
        m_pad.Rests = true;
        _tap.Move_SetGuideSpriteDisable();
    }

    /// <summary>The menu may have changed the settings of the pad.</summary>
    public void ApplySettings() => m_pad.SettingChange();

    /// <summary>A route that a script has ordered goes on.</summary>
    public static void EndClickedRoute(MainPlayerController leader)
    {
        if (leader is { Tgt_CheckOrdered: false } && leader.Tgt_CheckEnable())
            leader.Tgt_Stop();
    }

    static Vector2 Towards(Vector2 way) => way.Length() < Arrived ? Vector2.Zero : Vector2.Normalize(way);

    static (Vector2 Direction, float Strength) Keys()
    {
        var (x, y) = (0, 0);
        if (GamePadController.PRESS_UP())
            y = 1;
        else if (GamePadController.PRESS_DOWN())
            y = -1;
        if (GamePadController.PRESS_RIGHT())
            x = 1;
        else if (GamePadController.PRESS_LEFT())
            x = -1;
        var across = x > 0 ? GamePadController.AXIS_RIGHT() : x < 0 ? GamePadController.AXIS_LEFT() : 0;
        var upright = y > 0 ? GamePadController.AXIS_UP() : y < 0 ? GamePadController.AXIS_DOWN() : 0;
        return (new Vector2(x, y), Math.Max(across, upright));
    }

    void Move_SeProc(bool dash)
    {
        var now = Engine.Current.Time.Now;
        if (m_move_se_prev_time > 0 && now - m_move_se_prev_time < (dash ? ConstantName.RUN_SE_INTERVAL : ConstantName.WALK_SE_INTERVAL))
            return;
        AudioManager.Instance.SE_Play(dash ? ConstantName.RUN_SE : ConstantName.WALK_SE);
        m_move_se_prev_time = now;
    }
}
