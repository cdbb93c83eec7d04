/*
 * Lets Loudspeaker steer a clip without knowing whether it is streamed or loaded whole.
 */
using System.Text;

namespace Fernway.Desktop.Sound;

/// <summary>One clip being heard.</summary>
abstract class Playback : IDisposable
{
    /// <summary>
    /// The library expects a C string, hence the closing zero.
    /// </summary>
    protected static readonly byte[] FileType = Encoding.ASCII.GetBytes(".wav\0");

    /// <summary>Once a frame.</summary>
    public abstract void Update(float volume);
    public abstract void Pause();
    public abstract void Resume();
    public abstract void Dispose();
}
