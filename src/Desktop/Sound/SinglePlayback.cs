using static Raylib_cs.Raylib;

namespace Fernway.Desktop.Sound;

/// <summary>A sound that is heard once. The library would cut the end off a short one if it were streamed.</summary>
sealed class SinglePlayback : Playback
{
    readonly Raylib_cs.Sound _sound;

    /// <param name="original">Lends its samples.</param>
    public SinglePlayback(Raylib_cs.Sound original, float volume)
    {
        _sound = LoadSoundAlias(original);
        SetSoundVolume(_sound, volume);
        PlaySound(_sound);
    }

    public static unsafe Raylib_cs.Sound Load(AudioClip clip)
    {
        fixed (byte* type = FileType, bytes = clip.Wav)
        {
            var wave = LoadWaveFromMemory((sbyte*)type, bytes, clip.Wav.Length);
            var sound = LoadSoundFromWave(wave);
            UnloadWave(wave);
            return sound;
        }
    }

    public override void Update(float volume) => SetSoundVolume(_sound, volume);
    public override void Pause() => PauseSound(_sound);
    public override void Resume() => ResumeSound(_sound);
    public override void Dispose() => UnloadSoundAlias(_sound);
}
