/*
 * Follows one audio source with a music stream over pinned bytes. Each Follow silences, restarts
 * or refreshes the stream to match the source. An allocated _bytes marks that a stream is loaded,
 * and the other methods do nothing without it.
 */
using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Fernway.Desktop.Sound;

/// <summary>What one source lets hear, streamed from the clip's bytes in memory.</summary>
sealed unsafe class Voice
{
    static readonly byte[] FileType = Encoding.ASCII.GetBytes(".wav\0");

    Music _music;
    GCHandle _bytes;
    int _starts;

    public void Follow(AudioSource source)
    {
        if (source.Sounding is not { } clip)
        {
            Silence();
            return;
        }
        // Starts differs when the source has been started anew, so even the same clip begins
        // again.
        if (_starts != source.Starts)
            Start(clip, source.Starts);
        if (!_bytes.IsAllocated)
            return;
        _music.Looping = source.Loop;
        SetMusicVolume(_music, source.Loudness);
        UpdateMusicStream(_music);
    }

    public void Pause()
    {
        if (_bytes.IsAllocated)
            PauseMusicStream(_music);
    }

    public void Resume()
    {
        if (_bytes.IsAllocated)
            ResumeMusicStream(_music);
    }

    public void Silence()
    {
        if (!_bytes.IsAllocated)
            return;
        UnloadMusicStream(_music);
        // Freed after the stream that reads from it; this also marks the voice as silent, so a
        // second call does nothing.
        _bytes.Free();
    }

    void Start(AudioClip clip, int starts)
    {
        // The old stream and its pin must go before the fields are overwritten, or both would
        // leak.
        Silence();
        _starts = starts;
        _bytes = GCHandle.Alloc(clip.Wav, GCHandleType.Pinned);
        fixed (byte* type = FileType)
            _music = LoadMusicStreamFromMemory((sbyte*)type, (byte*)_bytes.AddrOfPinnedObject(), clip.Wav.Length);
        PlayMusicStream(_music);
    }
}
