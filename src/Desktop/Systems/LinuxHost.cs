using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Fernway.Desktop.Systems;

/// <summary>Linux with X11, or with Wayland's X server.</summary>
sealed unsafe partial class LinuxHost : Host
{
    DisplayServer? _display;

    public override bool SpeaksJapanese => IsJapanese(Environment.GetEnvironmentVariable);
    public override string FontAdvice => "Install one, for example with: sudo apt-get install fonts-noto-cjk";

    /// <summary>The first of the three variables that is set decides, as for every program here.</summary>
    public static bool IsJapanese(Func<string, string?> variable)
    {
        foreach (var name in (ReadOnlySpan<string>)["LC_ALL", "LC_MESSAGES", "LANG"])
            if (variable(name) is { Length: > 0 } locale)
                return locale.StartsWith("ja", StringComparison.Ordinal);
        return false;
    }

    public override void Prepare()
    {
        _display = DisplayServer.Connect()
            ?? throw new StartupException("There is no display to open a window on. Start the game from a desktop.");
        KeepSoundLibraryQuiet();
    }

    /// <summary>Who double-clicks a program sees no terminal: the first dialog program that the desktop has shows it as well.</summary>
    public override void Complain(string title, string message)
    {
        base.Complain(title, message);
        (string Program, string[] Arguments)[] dialogs =
        [
            ("zenity", ["--error", "--no-markup", "--title", title, "--text", message]),
            ("kdialog", ["--title", title, "--error", message]),
            ("xmessage", ["-center", "-title", title, message]),
        ];
        foreach (var (program, arguments) in dialogs)
            try
            {
                using var dialog = Process.Start(program, arguments);
                dialog.WaitForExit();
                // Closed in whatever way. One that cannot show anything ends with a higher code.
                if (dialog.ExitCode is 0 or 1)
                    return;
            }
            catch (System.ComponentModel.Win32Exception)
            {
                // This desktop does not have it.
            }
    }

    public override (bool Left, bool Right) TakeMouseReleases() => _display?.TakeReleases() ?? default;
    public override void Dispose() => _display?.Dispose();

    protected override ProcessStartInfo Opener(string url) => new("xdg-open", [url]);

    /// <summary>On a computer without sound it would fill the terminal with dozens of lines.</summary>
    static void KeepSoundLibraryQuiet()
    {
        try
        {
            SetErrorHandler(&Ignore);
        }
        catch (DllNotFoundException)
        {
            // Without the library there are no such lines either.
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }

    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetErrorHandler(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);
}
