/*
 * Sets up one source for music and several for effects, then moves the music's fades on with each
 * step.
 */
namespace Fernway.Frame;

/// <summary>Plays the music, one piece at a time, and the sound effects.</summary>
public sealed partial class AudioManager : ManagerSingleton<AudioManager>
{
    public AudioManagerObject SelfData { get; set; } = new();

    protected override void Initialize()
    {
        var sounds = Engine.Current.Sounds;
        _bgm = sounds.AddSource();
        for (var i = 0; i < SelfData.m_se_channelCount; i++)
            _effects.Add(new Channel(sounds.AddSource()));
        // Volumes and mutes are written into the sources, so these must exist first.
        UpdateVolume();
        BGM_SetMute(SelfData.m_bgm_mute);
        SE_SetMute(SelfData.m_se_mute);
    }

    protected override void Step()
    {
        BGM_Update(Engine.Current.Time.Delta);
        // SE_Play refuses numbers still in this set; uncleared, an effect would play only once.
        _playedInThisFrame.Clear();
    }

    public void UpdateVolume()
    {
        BGM_UpdateVolume();
        SE_UpdateVolume();
    }
}
