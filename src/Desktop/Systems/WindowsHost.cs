using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Fernway.Desktop.Systems;

/// <summary>Windows. The program has no console there, so a start that fails is told in a message box.</summary>
sealed partial class WindowsHost : Host
{
    const int PrimaryLanguage = 0x3FF, Japanese = 0x11;
    const uint ErrorIcon = 0x10;

    public override bool SpeaksJapanese => (GetUserDefaultUILanguage() & PrimaryLanguage) == Japanese;
    public override string FontAdvice => "Add \"Japanese Supplemental Fonts\" under Settings, Optional features.";

    public override void Complain(string title, string message) => _ = MessageBoxW(0, message, title, ErrorIcon);

    protected override ProcessStartInfo Opener(string url) => new(url) { UseShellExecute = true };

    [LibraryImport("kernel32")]
    private static partial ushort GetUserDefaultUILanguage();

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string caption, uint kind);
}
