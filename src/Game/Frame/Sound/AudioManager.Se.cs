using static Fernway.Frame.AssetNames;

namespace Fernway.Frame;

// The sound effects, by number. A few of them can be heard at once; when all channels are busy, a new one is not heard.
public sealed partial class AudioManager
{
    sealed class Channel(AudioSource source)
    {
        public readonly AudioSource Source = source;
        public string Name = "";
    }

    /// <summary>Confirming, cancelling, changing and saving lead from scene to scene: their sounds may end.</summary>
    static readonly string[] SE_CANCEL_ENTRY = ["se000", "se001", "se072", "se097"];

    readonly List<Channel> _effects = [];
    readonly HashSet<int> _playedInThisFrame = [];
    readonly ClipCache _effectClips = new();
    bool m_se_mute_root;

    /// <summary>Plays an effect once, and in one frame only once, however many ask for it.</summary>
    public void SE_Play(int seName)
    {
        if (seName < 0 || m_se_mute_root || !_playedInThisFrame.Add(seName))
            return;
        SE_Load(seName, clip =>
        {
            if (clip == null || IdleChannel() is not { } channel)
                return;
            channel.Source.PlayOnce(clip);
            channel.Name = clip.Name;
        });
    }

    public void SE_PlayLoop(int seName)
    {
        if (seName < 0)
            return;
        SE_Load(seName, clip =>
        {
            if (clip == null || IdleChannel() is not { } channel)
                return;
            (channel.Source.Clip, channel.Source.Loop, channel.Name) = (clip, true, clip.Name);
            channel.Source.Play();
        });
    }

    public void SE_StopLoop()
    {
        foreach (var channel in _effects)
            if (channel.Source.Loop)
                StopLoop(channel);
    }

    /// <summary>Stops all effects, or all but those that lead from one scene to the next.</summary>
    public void SE_AllStop(bool entrySeCancel)
    {
        foreach (var channel in _effects)
        {
            if (channel.Source.Loop)
                StopLoop(channel);
            else if (!entrySeCancel || !Array.Exists(SE_CANCEL_ENTRY, channel.Name.StartsWith))
            {
                channel.Source.Stop();
                channel.Name = "";
            }
        }
    }

    /// <summary>The effects that come with the program are there at once.</summary>
    public void SE_Load(int seName, Action<AudioClip?>? funcPlay)
    {
        if (SeNames.CheckRes(seName))
            funcPlay?.Invoke(Engine.Current.Assets.Get<AudioClip>(SeNames.GetResPath(seName)));
        else if (SeNames.GetFileName(seName) is { Length: > 0 } key)
            _effectClips.Load(key, SelfData.m_se_loadMaxCount, funcPlay);
    }

    public void SE_Delete(int delCount) => _effectClips.MakeRoom(delCount, SelfData.m_se_loadMaxCount);
    public void SE_Reset() => _effectClips.Clear();
    public void SE_SetLoadMaxCount(int value) => SelfData.m_se_loadMaxCount = value;

    public bool SE_CheckMute() => SelfData.m_se_mute;
    public void SE_SetMute(bool enable)
    {
        SelfData.m_se_mute = enable;
        foreach (var channel in _effects)
            channel.Source.Mute = enable;
    }

    public float SE_GetVolume() => SelfData.m_se_volume;
    public void SE_SetVolume(float volume)
    {
        SelfData.m_se_volume = volume;
        SE_UpdateVolume();
    }

    public void SE_UpdateVolume()
    {
        foreach (var channel in _effects)
            channel.Source.Volume = SelfData.m_se_volume * SelfData.m_seVolumeRate;
    }

    /// <summary>While it is set, no new effect is played: nothing is to be heard between the field and a battle.</summary>
    public void SE_SetMuteRoot(bool enable) => m_se_mute_root = enable;

    Channel? IdleChannel() => _effects.Find(static channel => !channel.Source.IsPlaying);

    static void StopLoop(Channel channel)
    {
        (channel.Source.Loop, channel.Source.Clip, channel.Name) = (false, null, "");
    }
}
