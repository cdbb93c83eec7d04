namespace Engine2D;

/// <summary>
/// Something that sounds, one clip at a time. The clock and the clip's length tell whether it still does, so the game runs the
/// same without a loudspeaker; the loudspeaker follows <see cref="Sounding"/>, <see cref="Starts"/> and <see cref="Loudness"/>.
/// </summary>
public sealed class AudioSource
{
    readonly Time _time;
    double _startedAt;

    internal AudioSource(Time time) => _time = time;

    /// <summary>What <see cref="Play"/> plays. Taking it away stops it.</summary>
    public AudioClip? Clip
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Stop();
        }
    }

    public bool Loop { get; set; }
    public float Volume { get; set; } = 1;
    public bool Mute { get; set; }
    public bool IsPlaying => Sounding != null;

    /// <summary>What is to be heard now.</summary>
    public AudioClip? Sounding
    {
        get => field != null && (Loop || _time.Real - _startedAt < field.Seconds) ? field : null;
        private set;
    }

    /// <summary>Grows with each start: the same clip from its beginning once more.</summary>
    public int Starts { get; private set; }
    public float Loudness => Mute ? 0 : Math.Clamp(Volume, 0, 1);

    public void Play() => Start(Clip);

    /// <summary>Plays a clip without keeping it.</summary>
    public void PlayOnce(AudioClip? clip) => Start(clip);

    public void Stop() => Sounding = null;

    void Start(AudioClip? clip)
    {
        Sounding = clip;
        _startedAt = _time.Real;
        Starts++;
    }
}
