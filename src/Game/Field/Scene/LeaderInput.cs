using System.Numerics;

namespace Fernway.Field;

/// <summary>Turns keys, pad and mouse into the way the leader goes: a click sends him somewhere, or he follows the held button.</summary>
sealed class LeaderInput
{
    /// <summary>Pushed this far, the stick makes him run.</summary>
    const float RunFrom = 0.5f;

    /// <summary>This close to the held button he stands still; nearer he would run to and fro across it.</summary>
    const float Arrived = 0.06f;

    readonly TapMove _tap = new();
    double _lastStep = -1;

    /// <summary>Footsteps are heard on this map.</summary>
    public bool StepSounds { get; set; } = true;

    public void Move(MainPlayerController leader)
    {
        var (direction, strength) = Keys();
        var dash = strength >= RunFrom;
        if (direction != Vector2.Zero && leader.OnRoute)
            leader.Tgt_Stop();
        var byClick = SaveDataManager.Instance.Sys_CheckTouchKind(SaveDataManager.SYS_TOUCH_KIND_CLICK);
        if (byClick)
            _tap.Step(leader);
        else
            _tap.Hide();
        if (StepSounds && (direction != Vector2.Zero || leader.OnRoute))
            PlayStep(dash || leader.OnRoute);

        // Whoever follows the held button runs, and nobody hears him.
        if (!byClick && TouchManager.Instance.CheckTouch(eTouch.Touch, _ui_touch_cancel: true))
            (direction, dash) = (Towards(TapMove.TouchedPlace() - leader.Place), true);
        CharacterManager.Instance.SetMainPlayerMoveDirection(direction, dash);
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
