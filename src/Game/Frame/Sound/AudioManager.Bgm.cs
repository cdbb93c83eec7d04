namespace Fernway.Frame;

// The music. It fades in when it starts, and out before another piece takes its place.
public sealed partial class AudioManager
{
    readonly ClipCache _bgmClips = new();
    AudioSource _bgm = null!;
    string m_bgm_now_play_name = "", m_bgm_next_play_name = "";
    bool m_bgm_now_fade_in, m_bgm_now_fade_out;
    float m_bgm_now_fade_in_speed, m_bgm_now_fade_out_speed;

    float BgmVolume => SelfData.m_bgm_volume * SelfData.m_bgmVolumeRate;

    /// <summary>
    /// Starts a piece, or changes to it when another one is playing; one that is fading out goes on. Speeds are volume per second,
    /// negative ones take the usual speed. Only pieces named "bgm" can loop: a jingle is over when it is over.
    /// </summary>
    public void BGM_Play(string? bgmName, float fadInSpeed, float fadOutSpeed, bool loopEnable)
    {
        if (bgmName is null or "" or "none")
            return;
        if (!_bgm.IsPlaying)
        {
            m_bgm_now_play_name = bgmName;
            m_bgm_next_play_name = "";
            // Of a piece that was stopped while it faded. It would stop this one, too, as long as it is being loaded.
            m_bgm_now_fade_out = false;
            BGM_Load(bgmName, clip => StartMusic(bgmName, clip, fadInSpeed, loopEnable));
        }
        else if (m_bgm_now_play_name != bgmName)
        {
            m_bgm_next_play_name = bgmName;
            BGM_FadeOut(fadOutSpeed < 0 ? SelfData.m_bgm_playFadeOutSpeedOld : fadOutSpeed, fadInSpeed);
        }
        else if (m_bgm_now_fade_out)
        {
            m_bgm_next_play_name = "";
            FadeIn(fadInSpeed, from: _bgm.Volume);
        }
    }

    /// <summary>Fades the music out. When another piece is waiting, it starts then.</summary>
    public void BGM_FadeOut(float fadOutSpeed, float fadInSpeed)
    {
        var speed = fadOutSpeed < 0 ? SelfData.m_bgm_playFadeOutSpeedNow : fadOutSpeed;
        if (SelfData.m_bgm_playFadeOut && speed > 0)
        {
            m_bgm_now_fade_in = false;
            m_bgm_now_fade_out = true;
            (m_bgm_now_fade_out_speed, m_bgm_now_fade_in_speed) = (speed, fadInSpeed);
            return;
        }
        BGM_Stop();
        BGM_Play(m_bgm_next_play_name, fadInSpeed, fadOutSpeed, true);
    }

    public void BGM_Stop()
    {
        m_bgm_now_play_name = "";
        _bgm.Stop();
        BGM_UpdateVolume();
    }

    /// <summary>"" when there is no music.</summary>
    public string BGM_GetPlayingName() => _bgm.IsPlaying ? m_bgm_now_play_name : "";

    public void BGM_Load(string bgmName, Action<AudioClip?>? playMethod) =>
        _bgmClips.Load(bgmName, SelfData.m_bgm_loadMaxCount, playMethod);

    /// <summary>Loads pieces that will be needed soon. More than can be kept are not loaded at all.</summary>
    public void BGM_Load(string[] bgmNames, bool isReset)
    {
        if (bgmNames.Length > SelfData.m_bgm_loadMaxCount)
            return;
        if (isReset)
            _bgmClips.Clear();
        _bgmClips.MakeRoom(bgmNames.Length, SelfData.m_bgm_loadMaxCount);
        foreach (var name in bgmNames)
            BGM_Load(name, null);
    }

    public void BGM_Delete(int deleteCount) => _bgmClips.MakeRoom(deleteCount, SelfData.m_bgm_loadMaxCount);
    public void BGM_Reset() => _bgmClips.Clear();
    public void BGM_SetLoadMaxCount(int value) => SelfData.m_bgm_loadMaxCount = value;

    public bool BGM_CheckMute() => SelfData.m_bgm_mute;
    public void BGM_SetMute(bool active) => _bgm.Mute = SelfData.m_bgm_mute = active;

    public float BGM_GetVolume() => SelfData.m_bgm_volume;
    public void BGM_SetVolume(float volume)
    {
        SelfData.m_bgm_volume = volume;
        BGM_UpdateVolume();
    }

    public void BGM_UpdateVolume() => _bgm.Volume = BgmVolume;

    void StartMusic(string name, AudioClip? clip, float fadeInSpeed, bool loop)
    {
        // Stopped, or replaced, while it was loading.
        if (m_bgm_now_play_name != name)
            return;
        _bgm.Clip = clip;
        _bgm.Loop = loop && name.Contains("bgm");
        _bgm.Play();
        FadeIn(fadeInSpeed, from: 0);
    }

    void FadeIn(float speed, float from)
    {
        m_bgm_now_fade_in_speed = speed < 0 ? SelfData.m_bgm_playFadeInSpeed : speed;
        m_bgm_now_fade_in = SelfData.m_bgm_playFadeIn && m_bgm_now_fade_in_speed > 0;
        m_bgm_now_fade_out = false;
        _bgm.Volume = m_bgm_now_fade_in ? from : BgmVolume;
    }

    void BGM_Update(float delta)
    {
        if (m_bgm_now_fade_in)
        {
            _bgm.Volume = Math.Min(_bgm.Volume + delta * m_bgm_now_fade_in_speed, BgmVolume);
            m_bgm_now_fade_in = _bgm.Volume < BgmVolume;
        }
        if (!m_bgm_now_fade_out)
            return;
        _bgm.Volume -= delta * m_bgm_now_fade_out_speed;
        if (_bgm.Volume > 0)
            return;
        m_bgm_now_fade_out = false;
        BGM_Stop();
        BGM_Play(m_bgm_next_play_name, m_bgm_now_fade_in_speed, -1, true);
    }
}
