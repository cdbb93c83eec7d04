using System.Numerics;

namespace Fernway.Effects;

/// <summary>One effect of <see cref="SpriteEffectManager"/>: waits unseen until it is started, plays, and ends in its own way.</summary>
public sealed class EffectViewCtrl
{
    readonly KeyframePlayer _player;
    readonly eEffectEnd _end;
    readonly float _delay;
    (int Action, int PlayCount)? _restore;
    SceneObject? _target;
    Vector2 _targetBefore, _offset;

    internal EffectViewCtrl(KeyframePlayer player, int handle, int type, EffectPlay play)
    {
        (_player, Handle, m_type, _end, _delay) = (player, handle, type, play.End, play.Delay);
        (player.AnimationIndex, player.PlayCount, player.Speed) = (play.Action, play.Loop ? 0 : 1, play.Speed);
        (player.Layer, player.Order) = (play.Layer, play.Order);
        player.PlaysAtStart = false;
        player.Invisible = true;
        player.Ended = End;
        player.CuePassed = cue => Told?.Invoke(this, cue);
        // It stands on its first picture, for whoever measures it.
        player.Play();
        player.Stop();
    }

    public int Handle { get; }

    /// <summary>The kind of scene that it belongs to, one of the manager's TYPE_ numbers.</summary>
    public int m_type { get; set; }

    /// <summary>Made, but not started.</summary>
    public bool m_is_waiting { get; private set; } = true;
    public bool m_is_play_end { get; private set; }

    /// <summary>Whatever its maker wants to find when the effect tells something.</summary>
    public (int Kind, int Id) UserEntry { get; set; } = (-1, -1);

    public SceneObject Object => _player.Object;
    public bool Alive => _player.Alive;

    internal Action<EffectViewCtrl, KeyframeData.Cue>? Told { get; set; }

    public void PlayWaiting()
    {
        if (!m_is_waiting || !Alive)
            return;
        m_is_waiting = false;
        if (_delay > 0)
            _player.Run(Util.DelayMethodTime(_delay, false, Start));
        else
            Start();
    }

    /// <summary>Plays once more from its beginning, somewhere else.</summary>
    public void PlayUpdatePosition(Vector3 position)
    {
        Object.WorldPosition = position;
        m_is_play_end = false;
        _player.Play();
    }

    /// <summary>Another animation from now on.</summary>
    public void SetAction(int action)
    {
        _player.AnimationIndex = action;
        m_is_play_end = false;
        Start();
    }

    /// <summary>Another animation; with <paramref name="after_restore"/> the present one comes back when it has played out.</summary>
    public void SetAction(int action, float play_speed, bool loop, bool after_restore)
    {
        // Interrupted on its way back, it still returns to where it first came from.
        _restore = after_restore ? _restore ?? (_player.AnimationIndex, _player.PlayCount) : null;
        (_player.AnimationIndex, _player.PlayCount, _player.Speed) = (action, loop ? 0 : 1, play_speed);
        _player.Play();
    }

    /// <summary>Still plays this animation, which has an end.</summary>
    public bool EndWaitAtAction(int action) =>
        Alive && !m_is_play_end && _player.AnimationIndex == action && _player.PlayCount > 0;

    public void SetPlaySpeed(float speed) => _player.Speed = speed;

    /// <summary>Everything about it stands still, and it is not seen.</summary>
    public void Pause(bool on)
    {
        if (!m_is_waiting)
            Object.Active = !on;
    }

    public void SetAlpha(float alpha)
    {
        _player.Opacity = Math.Clamp(alpha, 0, 1);
        _player.Invisible = _player.Opacity < 0.01f;
    }

    /// <summary>Lays a colour over all of it, as strong as its alpha.</summary>
    public void ColorOn(Color color) => _player.Mix = color;
    public void ColorOff() => _player.Mix = Color.Clear;

    public void SetLayer(int layer, int order) => (_player.Layer, _player.Order) = (layer, order);
    public void SetSortingOrder(int order) => _player.Order = order;

    /// <summary>Keeps its distance from something that moves, from now on; null lets go.</summary>
    public void TrackingSet(SceneObject? target)
    {
        _target = target;
        Tracking_PositionReset();
    }

    /// <summary>Where both stand now is the distance to keep.</summary>
    public void Tracking_PositionReset()
    {
        if (_target.Live() is not { } target)
            return;
        _targetBefore = At(target);
        _offset = _targetBefore - At(Object);
    }

    internal void Follow()
    {
        if (_target.Live() is not { } target || !Alive || At(target) is var at && Util.ApproximatelyEqual(at, _targetBefore))
            return;
        _targetBefore = at;
        Object.WorldPosition = new Vector3(at - _offset, Object.WorldPosition.Z);
    }

    static Vector2 At(SceneObject thing) => thing.WorldPlace.Matrix.Translation;

    void Start()
    {
        _player.Invisible = false;
        _player.Play();
    }

    bool End()
    {
        if (_restore is { } before)
        {
            _restore = null;
            (_player.AnimationIndex, _player.PlayCount) = before;
            _player.Play();
            return true;
        }
        m_is_play_end = true;
        _player.Invisible |= _end == eEffectEnd.Hide;
        return _end != eEffectEnd.Destroy;
    }
}
