using System.Numerics;

namespace Fernway.Field;

/// <summary>
/// Turns keys, pads and mouse into the way the leader goes. As the player has set it, he pulls the pad on the screen, or points: a click
/// sends the leader somewhere, or he follows the held button. Keys and game pad work at all times.
/// </summary>
sealed class LeaderInput(SceneObject field)
{
    /// <summary>Pushed this far, the stick makes him run.</summary>
    const float RunFrom = 0.5f;

    /// <summary>This close to the held button he stands still; nearer he would run to and fro across it.</summary>
    const float Arrived = 0.06f;

    readonly PadController _pad = field.Add("Pad").Add<PadController>();
    readonly TapMove _tap = new(field);
    double _lastStep = -1;

    /// <summary>Footsteps are heard on this map.</summary>
    public bool StepSounds { get; set; } = true;

    public void Move_PlayerMove(MainPlayerController leader, bool frontCheck)
    {
        CharacterManager.Instance.MainPlayer_SetFrontCheck(frontCheck);
        _pad.Rests = false;
        var (direction, strength) = Keys();
        var dash = strength >= RunFrom;
        var settings = SaveDataManager.Instance;
        var byPad = settings.Sys_CheckMoveType(SaveDataManager.SYS_MOVE_TYPE_PAD);
        var byClick = !byPad && settings.Sys_CheckTouchKind(SaveDataManager.SYS_TOUCH_KIND_CLICK);
        if (byPad)
        {
            _pad.MainProc();
            var lever = _pad.GetLeverVector();
            direction = new Vector2(direction.X == 0 ? lever.X : direction.X, direction.Y == 0 ? lever.Y : direction.Y);
            dash |= _pad.GetDash();
        }
        if (direction != Vector2.Zero && leader.Tgt_CheckEnable())
            leader.Tgt_Stop();
        if (byClick)
            _tap.Step(leader);
        else
            _tap.Hide();
        if (StepSounds && (direction != Vector2.Zero || leader.Tgt_CheckEnable()))
            PlayStep(dash || leader.Tgt_CheckEnable());

        // Whoever follows the held button runs, and nobody hears him.
        if (!byPad && !byClick && TouchManager.Instance.CheckTouch(eTouch.Touch, _ui_touch_cancel: true))
            (direction, dash) = (Towards(TapMove.TouchedPlace() - leader.Place), true);
        CharacterManager.Instance.SetMainPlayerMoveDirection(direction, dash);
    }

    /// <summary>Something else has the stage: neither the pad nor the mark of a click is left on it.</summary>
    public void Rest()
    {
        _pad.Rests = true;
        _tap.Hide();
    }

    /// <summary>The menu may have changed the settings of the pad.</summary>
    public void ApplySettings() => _pad.SettingChange();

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
        return (new Vector2(x, y), Math.Max(x == 0 ? 0 : GamePadController.AXIS_LEFT(), y == 0 ? 0 : GamePadController.AXIS_UP()));
    }

    void PlayStep(bool dash)
    {
        var now = Engine.Current.Time.Now;
        if (_lastStep > 0 && now - _lastStep < (dash ? ConstantName.RUN_SE_INTERVAL : ConstantName.WALK_SE_INTERVAL))
            return;
        AudioManager.Instance.SE_Play(dash ? ConstantName.RUN_SE : ConstantName.WALK_SE);
        _lastStep = now;
    }
}
