using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Fernway.Desktop.Sound;

/// <summary>Makes heard what the engine's sources play. Without a sound device it says so once and stays silent.</summary>
sealed class Loudspeaker : IDisposable
{
    /// <summary>In samples. A frame may take a third of a second before the music gets a gap.</summary>
    const int BufferSize = 16384;

    static readonly TimeSpan LongestClosing = TimeSpan.FromSeconds(1);

    sealed class Voice
    {
        public int Starts;
        public Playback? Playback;
    }

    readonly Dictionary<AudioSource, Voice> _voices = [];
    readonly Dictionary<AudioClip, Raylib_cs.Sound> _sounds = [];
    readonly bool _works;

    public Loudspeaker(Action<string> log)
    {
        SetTraceLogLevel(TraceLogLevel.None);
        InitAudioDevice();
        SetTraceLogLevel(TraceLogLevel.Warning);
        _works = IsAudioDeviceReady();
        if (_works)
            SetAudioStreamBufferSizeDefault(BufferSize);
        else
            log("There is no sound device: the game plays silently.");
    }

    /// <summary>Once a frame.</summary>
    public void Follow(Sounds sounds)
    {
        if (!_works)
            return;
        for (var i = 0; i < sounds.Sources.Count; i++)
        {
            var source = sounds.Sources[i];
            if (!_voices.TryGetValue(source, out var voice))
                _voices.Add(source, voice = new Voice());
            Follow(source, voice);
        }
    }

    void Follow(AudioSource source, Voice voice)
    {
        var clip = source.Sounding;
        if (clip == null || voice.Starts != source.Starts)
        {
            voice.Playback?.Dispose();
            voice.Playback = null;
        }
        if (clip != null && voice.Starts != source.Starts)
        {
            voice.Starts = source.Starts;
            voice.Playback = source.Loop ? new LoopPlayback(clip) : new SinglePlayback(GetSound(clip), source.Loudness);
        }
        voice.Playback?.Update(source.Loudness);
    }

    Raylib_cs.Sound GetSound(AudioClip clip) =>
        _sounds.TryGetValue(clip, out var sound) ? sound : _sounds[clip] = SinglePlayback.Load(clip);

    public void Pause()
    {
        foreach (var voice in _voices.Values)
            voice.Playback?.Pause();
    }

    public void Resume()
    {
        foreach (var voice in _voices.Values)
            voice.Playback?.Resume();
    }

    public void Dispose()
    {
        foreach (var voice in _voices.Values)
            voice.Playback?.Dispose();
        if (!_works)
            return;
        // When the sound server has ended meanwhile, the library waits for it for ever.
        var closing = new Thread(CloseAudioDevice) { IsBackground = true };
        closing.Start();
        closing.Join(LongestClosing);
    }
}
