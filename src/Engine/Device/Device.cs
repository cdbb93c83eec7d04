using System.Reflection;

namespace Engine2D;

/// <summary>The computer round the game. What it asks for is done by the program that owns the window.</summary>
public sealed class Device
{
    /// <summary>As if the picture were a hand-held screen: a length in millimetres keeps its share of the picture in any window.</summary>
    public const float Dpi = 400;

    const float MillimetresPerInch = 25.4f;

    internal Device() { }

    public static float Pixels(float millimetres) => millimetres * Dpi / MillimetresPerInch;

    /// <summary>Does the player's system speak Japanese?</summary>
    public bool IsJapanese { get; set; }

    public string Version { get; } = Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "";

    /// <summary>In KB.</summary>
    public static long UsedMemory => Environment.WorkingSet / 1024;

    /// <summary>The log: one line for each fault.</summary>
    public Action<string> Log { get; set; } = Console.Error.WriteLine;

    /// <summary>A picture at every display refresh (1), at every second one (2), or at <see cref="TargetRate"/> pictures a second (0).</summary>
    public int SyncCount { get; set; } = 1;
    public int TargetRate { get; set; } = 60;

    public bool QuitAsked { get; private set; }
    public int ExitCode { get; private set; }

    /// <summary>The address to open in a browser; taken by reading it.</summary>
    public string? TakeUrl() => Interlocked.Exchange(ref _url, null);
    string? _url;

    /// <summary>The player closes the window. Who hears it ends the program by <see cref="Quit()"/>, after a last question perhaps.</summary>
    public event Action? Closing;

    public void Close() => (Closing ?? Quit)();
    public void Quit() => Quit(0);
    public void Quit(int exitCode) => (QuitAsked, ExitCode) = (true, exitCode);
    public void OpenUrl(string url) => _url = url;
}
