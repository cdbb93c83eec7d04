using System.Numerics;

namespace Fernway.Field;

/// <summary>Turns keys, pad and mouse into the way the leader goes: a click sends him somewhere, or he follows the held button.</summary>
sealed class LeaderInput
{
    /// <summary>Pushed this far, the stick makes him run.</summary>
    const float RunFrom = 0.5f;

    readonly TapMove _tap = new();
    double _lastStep = -1;

    /// <summary>Footsteps are heard on this map.</summary>
    public bool StepSounds { get; set; } = true;

    public void Move(MainPlayerController leader)
    {
        var (direction, strength) = Keys();
        var dash = strength >= RunFrom;
        if (SaveDataManager.Instance.Sys_CheckTouchKind(0))
        {
            _tap.Step(leader);
            dash |= leader.OnRoute;
        }
        else if (TouchManager.Instance.CheckTouch(eTouch.Touch, _ui_touch_cancel: true))
        {
            direction = Vector2.Normalize(TapMove.TouchedPlace() - leader.Place);
            dash = true;
        }
        if (direction != Vector2.Zero && leader.OnRoute)
            leader.Tgt_Stop();
        CharacterManager.Instance.SetMainPlayerMoveDirection(direction, dash);
        if (StepSounds && (direction != Vector2.Zero || leader.OnRoute))
            PlayStep(dash);
    }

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
