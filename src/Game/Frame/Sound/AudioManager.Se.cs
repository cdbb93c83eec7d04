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
    public void SE_Play(int _se_name)
    {
        if (_se_name < 0 || m_se_mute_root || !_playedInThisFrame.Add(_se_name))
            return;
        SE_Load(_se_name, clip =>
        {
            if (clip == null || IdleChannel() is not { } channel)
                return;
            channel.Source.PlayOnce(clip);
            channel.Name = clip.Name;
        });
    }

    public void SE_PlayLoop(int _se_name)
    {
        if (_se_name < 0)
            return;
        SE_Load(_se_name, clip =>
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
    public void SE_AllStop(bool _entry_se_cancel)
    {
        foreach (var channel in _effects)
        {
            if (channel.Source.Loop)
                StopLoop(channel);
            else if (!_entry_se_cancel || !Array.Exists(SE_CANCEL_ENTRY, channel.Name.StartsWith))
            {
                channel.Source.Stop();
                channel.Name = "";
            }
        }
    }

    /// <summary>The effects that come with the program are there at once.</summary>
    public void SE_Load(int _se_name, Action<AudioClip?>? _func_play)
    {
        if (SeNames.CheckRes(_se_name))
            _func_play?.Invoke(Engine.Current.Assets.Get<AudioClip>(SeNames.GetResPath(_se_name)));
        else if (SeNames.GetFileName(_se_name) is { Length: > 0 } key)
            _effectClips.Load(key, SelfData.m_se_loadMaxCount, _func_play);
    }

    public void SE_Delete(int _del_count) => _effectClips.MakeRoom(_del_count, SelfData.m_se_loadMaxCount);
    public void SE_Reset() => _effectClips.Clear();
    public void SE_SetLoadMaxCount(int _value) => SelfData.m_se_loadMaxCount = _value;

    public bool SE_CheckMute() => SelfData.m_se_mute;
    public void SE_SetMute(bool _enable)
    {
        SelfData.m_se_mute = _enable;
        foreach (var channel in _effects)
            channel.Source.Mute = _enable;
    }

    public float SE_GetVolume() => SelfData.m_se_volume;
    public void SE_SetVolume(float _volume)
    {
        SelfData.m_se_volume = _volume;
        SE_UpdateVolume();
    }

    public void SE_UpdateVolume()
    {
        foreach (var channel in _effects)
            channel.Source.Volume = SelfData.m_se_volume * SelfData.m_seVolumeRate;
    }

    /// <summary>While it is set, no new effect is played: nothing is to be heard between the field and a battle.</summary>
    public void SE_SetMuteRoot(bool _enable) => m_se_mute_root = _enable;

    Channel? IdleChannel() => _effects.Find(static channel => !channel.Source.IsPlaying);

    static void StopLoop(Channel channel)
    {
        (channel.Source.Loop, channel.Source.Clip, channel.Name) = (false, null, "");
    }
}
