using System.Diagnostics;
using Raylib_cs;

namespace Fernway.Desktop.Systems;

/// <summary>All that differs between Linux, Windows and macOS. Nothing outside this folder asks which of them it runs on.</summary>
abstract class Host : IDisposable
{
    public static Host OfThisComputer() =>
        OperatingSystem.IsWindows() ? new WindowsHost() : OperatingSystem.IsMacOS() ? new MacHost() : new LinuxHost();

    /// <summary>Is the user's language Japanese?</summary>
    public abstract bool SpeaksJapanese { get; }

    /// <summary>How the player gets a font with Japanese letters here.</summary>
    public abstract string FontAdvice { get; }

    /// <summary>Called before the window and the loudspeaker are opened.</summary>
    /// <exception cref="StartupException">The game cannot be shown here.</exception>
    public virtual void Prepare() { }

    /// <summary>Mouse buttons that were let go since the last call, where the window library would miss a very short click.</summary>
    public virtual (bool Left, bool Right) TakeMouseReleases() => default;

    /// <summary>
    /// Where a window's inside has room so that its frame is in view and covers no task bar. Null where the window manager sees to that.
    /// </summary>
    public virtual Rectangle? FreeArea(nint window) => null;

    /// <summary>Tells the player why the game does not start.</summary>
    public virtual void Complain(string title, string message) => Console.Error.WriteLine($"{title}: {message}");

    /// <summary>Hands an address to the browser or the mail program.</summary>
    /// <exception cref="System.ComponentModel.Win32Exception">No program takes it.</exception>
    public void Open(string url) => Process.Start(Opener(url))?.Dispose();

    protected abstract ProcessStartInfo Opener(string url);

    public virtual void Dispose() { }
}
