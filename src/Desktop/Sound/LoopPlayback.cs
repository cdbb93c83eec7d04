/*
 * Streams a looping clip straight from its managed bytes. The constructor pins them and starts the
 * music, Update refills the stream each frame, and Dispose ends both.
 */
using System.Runtime.InteropServices;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Fernway.Desktop.Sound;

/// <summary>Music that goes round and round, streamed from the clip's bytes.</summary>
sealed unsafe class LoopPlayback : Playback
{
    readonly Music _music;
    /// <summary>
    /// Not readonly, because Free changes the struct and would otherwise work on a copy.
    /// </summary>
    GCHandle _bytes;

    public LoopPlayback(AudioClip clip)
    {
        _bytes = GCHandle.Alloc(clip.Wav, GCHandleType.Pinned);
        fixed (byte* type = FileType)
            _music = LoadMusicStreamFromMemory((sbyte*)type, (byte*)_bytes.AddrOfPinnedObject(), clip.Wav.Length);
        PlayMusicStream(_music);
    }

    public override void Update(float volume)
    {
        SetMusicVolume(_music, volume);
        UpdateMusicStream(_music);
    }

    public override void Pause() => PauseMusicStream(_music);
    public override void Resume() => ResumeMusicStream(_music);

    public override void Dispose()
    {
        // The stream reads from the pinned bytes, so it must go before they are let loose.
        UnloadMusicStream(_music);
        _bytes.Free();
    }
}
