using System.Collections;
using System.Numerics;
using Fernway.Frame;

namespace Fernway.Effects;

/// <summary>
/// One effect of <see cref="SpriteEffectManager"/>: waits unseen until it is started, plays, and ends in its own way. Callers keep this
/// record as the effect's handle; once the effect is gone, its operations change nothing that can be seen.
/// </summary>
public sealed class EffectViewCtrl
{
    /// <summary>World units of depth for each step of <see cref="OrderSet"/>.</summary>
    const float OrderDepth = 0.001f;

    readonly SpriteEffectManager _manager;
    readonly SpriteAnimRoot _player;
    readonly float m_delay;
    EffectEnd _end;
    (int Action, int TimesPlay)? _restore;
    SceneObject? m_tracking_target;
    Vector2 m_tracking_prev_pos, m_tracking_init_dis;
    bool m_is_play_end, m_is_pause, m_tracking_pause, _pausedInPlace;

    internal EffectViewCtrl(SpriteEffectManager manager, SpriteAnimRoot player, int type, EffectPlay play)
    {
        (_manager, _player, m_type, _end, m_delay) = (manager, player, type, play.End, play.Delay);
        (player.IndexAnimation, player.TimesPlay, player.RateSpeedInitial) = (play.Action, play.Loop ? 0 : 1, play.Speed);
        (player.Layer, player.Order, player.OverCamera) = (play.Layer, play.Order, play.OverCamera);
        player.Invisible = true;
        player.Ended = End;
        player.CuePassed = cue => manager.GetUserData(this, cue);
        // It stands on its first picture, so that callers can measure it.
        player.AnimationPlay();
        player.AnimationStop();
    }

    /// <summary>The kind of scene that it belongs to, one of the manager's TYPE_ numbers.</summary>
    public int m_type { get; private set; }

    /// <summary>Made, but not started.</summary>
    public bool m_is_waiting { get; private set; } = true;

    /// <summary>The tag that its maker finds again when the effect reaches a cue.</summary>
    public int m_user_entry_kind { get; private set; } = -1;
    public int m_user_entry_id { get; private set; } = -1;

    public bool Alive => _player.Alive;

    /// <summary>In world space.</summary>
    public Vector2 Position => At(GetEffectObject());

    public SceneObject GetEffectObject() => _player.Object;
    public Renderer GetMeshRenderer() => _player;

    /// <summary>Whether a call for a kind of scene reaches it. The map's kind takes along what scripts have put on the map.</summary>
    public bool IsCheckType(int type) =>
        type == m_type || type == SpriteEffectManager.TYPE_ALL || m_type == SpriteEffectManager.TYPE_ALL
        || type == SpriteEffectManager.TYPE_MAP
        && m_type is (SpriteEffectManager.TYPE_EVENT_MAP or SpriteEffectManager.TYPE_EVENT_MAP_NON_DESTROY);

    public void ChangeSceneKind(int type) => m_type = type;
    public void SetUserEntryID(int kind, int id) => (m_user_entry_kind, m_user_entry_id) = (kind, id);

    public void PlayWaiting()
    {
        if (!m_is_waiting || !Alive)
            return;
        m_is_waiting = false;
        // The manager counts the delay: a routine of the effect's own would end when the effect is paused.
        if (m_delay > 0)
            _manager.Run(Util.DelayMethodTime(m_delay, false, Start));
        else
            Start();
    }

    /// <summary>The animation has played out, or the effect is gone.</summary>
    public bool PlayEndCheck() => m_is_play_end || !Alive;

    /// <summary>Still plays this animation, which has an end.</summary>
    public bool EndWaitAtAction(int action) => !PlayEndCheck() && _player.IndexAnimation == action && _player.TimesPlay > 0;

    /// <summary>Plays one more pass unseen, and then ends as it was made to.</summary>
    public void RequestDestroy()
    {
        m_is_waiting = false;
        (_player.TimesPlay, _player.Invisible) = (1, true);
        _player.AnimationPlay();
    }

    /// <summary>Plays from its beginning, unless it still waits for its start.</summary>
    public void PlayRestart()
    {
        if (!m_is_waiting)
            _player.AnimationPlay();
    }

    /// <summary>Counts from the next start on.</summary>
    public void SetLoop(bool loop) => _player.TimesPlay = loop ? 0 : 1;

    /// <summary>Plays once more from its beginning, somewhere else.</summary>
    public void PlayUpdatePosition(Vector3 position)
    {
        SetPosition(position);
        m_is_play_end = false;
        _player.AnimationPlay();
    }

    /// <summary>Another animation from now on.</summary>
    public void SetAction(int action)
    {
        _player.IndexAnimation = action;
        m_is_play_end = false;
        Start();
    }

    /// <summary>Another animation; with <paramref name="afterRestore"/> the present one comes back when that has played out.</summary>
    public void SetAction(int action, float playSpeed, bool loop, bool afterRestore)
    {
        // Interrupted on its way back, it still returns to the animation that it first came from.
        _restore = afterRestore ? _restore ?? (_player.IndexAnimation, _player.TimesPlay) : null;
        (_player.IndexAnimation, _player.TimesPlay, _player.RateSpeedInitial) = (action, loop ? 0 : 1, playSpeed);
        _player.AnimationPlay();
    }

    public void SetPlaySpeed(float speed) => _player.RateSpeedInitial = speed;

    /// <summary>
    /// Hides and stops it. With <paramref name="replaySkip"/>, here and in <see cref="PauseOff"/>, it will go on where it stood;
    /// without, it will start from its beginning.
    /// </summary>
    public void PauseOn(bool replaySkip)
    {
        // One that a script has switched off must not come back with the end of the pause.
        if (m_is_waiting || m_is_pause || !Alive || !GetEffectObject().Active)
            return;
        (m_is_pause, _pausedInPlace) = (true, replaySkip);
        if (replaySkip)
            GetEffectObject().Active = false;
        else
        {
            _player.Invisible = true;
            _player.AnimationStop();
        }
    }

    /// <summary>Ends a pause of the same form only: closing the menu must not start an effect that a script has paused.</summary>
    public void PauseOff(bool replaySkip)
    {
        if (!m_is_pause || !Alive || replaySkip != _pausedInPlace)
            return;
        m_is_pause = false;
        if (replaySkip)
            GetEffectObject().Active = true;
        else
            Start();
    }

    public void SetAlpha(float alpha)
    {
        _player.AlphaCorrect = Math.Clamp(alpha, 0, 1);
        _player.Invisible = _player.AlphaCorrect < 0.01f;
    }

    /// <summary>Lays a colour over all of it, as strong as its alpha.</summary>
    public void ColorOn(Color color) => _player.Mix = color;
    public void ColorOff() => _player.Mix = Color.Clear;

    public void SetLayer(int layer, int order) => (_player.Layer, _player.Order) = (layer, order);
    public void SetSortingLayer(int layer) => _player.Layer = layer;
    public void SetSortingOrder(int order) => _player.Order = order;

    /// <summary>Among effects of one layer and sorting order, the smaller number is in front.</summary>
    public void OrderSet(int order) => SetPosition(new Vector3(Position, order * OrderDepth));

    public void SetPosition(Vector3 position) => GetEffectObject().WorldPosition = position;

    /// <summary>Keeps its depth.</summary>
    public void SetPosition(Vector2 position) => SetPosition(new Vector3(position, GetEffectObject().WorldPosition.Z));
    public void ShiftPosition(Vector2 shift) => SetPosition(Position + shift);
    public void MulScale(Vector2 factor) => GetEffectObject().Scale *= factor;

    /// <summary>Moves it evenly to a place. The caller runs the routine.</summary>
    public IEnumerator MovePositionAtRoutine(Vector2 to, float seconds)
    {
        var (time, from) = (Engine.Current.Time, Position);
        for (var end = time.Now + seconds; Alive && time.Now < end;)
        {
            SetPosition(from + (1 - Util.Remaining(end, time.Now, seconds)) * (to - from));
            yield return null;
        }
        if (Alive)
            SetPosition(to);
    }

    /// <summary>From now on it keeps its distance from a target: the camera, the leader or a person.</summary>
    public void TrackingSet(SceneObject? target)
    {
        (m_tracking_target, m_tracking_pause) = (target, false);
        Tracking_PositionReset();
    }

    public void TrackingRelease() => m_tracking_target = null;

    /// <summary>It stays behind for a while; afterwards it takes up the old distance again.</summary>
    public void TrackingPauseOn() => m_tracking_pause = true;
    public void TrackingPauseOff() => m_tracking_pause = false;

    /// <summary>Where the effect and its target stand now is the distance to keep.</summary>
    internal void Tracking_PositionReset()
    {
        if (m_tracking_target.Live() is not { } target)
            return;
        m_tracking_prev_pos = At(target);
        m_tracking_init_dis = m_tracking_prev_pos - Position;
    }

    internal void Follow()
    {
        if (m_is_waiting || m_is_pause || m_tracking_pause || m_tracking_target.Live() is not { } target
            || At(target) is var at && Util.ApproximatelyEqual(at, m_tracking_prev_pos))
            return;
        m_tracking_prev_pos = at;
        SetPosition(at - m_tracking_init_dis);
    }

    static Vector2 At(SceneObject thing) => thing.WorldPlace.Matrix.Translation;

    void Start()
    {
        _player.Invisible = false;
        _player.AnimationPlay();
    }

    bool End()
    {
        if (_restore is { } before)
        {
            _restore = null;
            if (_end == EffectEnd.Hide)
                _end = EffectEnd.Keep;
            (_player.IndexAnimation, _player.TimesPlay) = before;
            _player.AnimationPlay();
            return true;
        }
        m_is_play_end = true;
        _player.Invisible |= _end == EffectEnd.Hide;
        return _end != EffectEnd.Destroy;
    }
}
