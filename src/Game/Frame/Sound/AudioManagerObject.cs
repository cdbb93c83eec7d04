namespace Fernway.Frame;

/// <summary>How music and sound effects are played. The player's own settings overwrite volumes and mutes.</summary>
public sealed record AudioManagerObject
{
    /// <summary>How many sound effects can be heard at once.</summary>
    public int m_se_channelCount = 10;

    public bool m_bgm_mute, m_se_mute;
    public float m_bgm_volume = 1, m_se_volume = 1;
    public float m_bgmVolumeRate = 1, m_seVolumeRate = 1;

    public bool m_bgm_playFadeIn = true, m_bgm_playFadeOut = true;

    // Volume per second. A piece begins without a click, but its first note is heard: a jingle has no second chance.
    public float m_bgm_playFadeInSpeed = 20;
    public float m_bgm_playFadeOutSpeedNow = 0.5f;
    public float m_bgm_playFadeOutSpeedOld = 0.9f;

    /// <summary>How many clips are kept for the next time.</summary>
    public int m_bgm_loadMaxCount = 1, m_se_loadMaxCount = 1;
}
