/*
 * Answers through kernel32 and user32 what the game asks of Windows: the language, the message box
 * and the room for a window. The largest part is FreeArea, which takes the window's own frame off
 * the monitor's work area; Window fits itself into the result. The structs below are filled by
 * those calls, so their fields must keep the native order and size.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Fernway.Desktop.Systems;

/// <summary>Windows. The program has no console there, so a start that fails is told in a message box.</summary>
sealed partial class WindowsHost : Host
{
    const int PrimaryLanguage = 0x3FF, Japanese = 0x11;
    const uint ErrorIcon = 0x10, NearestMonitor = 2;

    /// <summary>
    /// The low ten bits hold the language, the rest the region: 0x0411 &amp; 0x3FF gives 0x11.
    /// </summary>
    public override bool SpeaksJapanese => (GetUserDefaultUILanguage() & PrimaryLanguage) == Japanese;
    public override string FontAdvice => "Add \"Japanese Supplemental Fonts\" under Settings, Optional features.";

    public override void Complain(string title, string message) => _ = MessageBoxW(0, message, title, ErrorIcon);

    public override Rectangle? FreeArea(nint window)
    {
        // GetMonitorInfoW fails unless Size is filled in beforehand.
        var monitor = new MonitorInfo { Size = Marshal.SizeOf<MonitorInfo>() };
        var corner = default(Corner);
        // When one call fails the answer is null, and Window takes the whole monitor instead.
        // ClientToScreen turns the inside's corner (0, 0) into screen pixels in place.
        if (!GetMonitorInfoW(MonitorFromWindow(window, NearestMonitor), ref monitor) || !GetWindowRect(window, out var outside)
            || !GetClientRect(window, out var inside) || !ClientToScreen(window, ref corner))
            return null;
        // Thickness of the frame at the left and the top. With the outside at (100, 100), 816 by
        // 639, and an inside of 800 by 600 at (108, 131), it is 8 and 31; a work area of 1920 by
        // 1040 at (0, 0) then gives (8, 31), 1904 by 1001.
        var (left, top) = (corner.X - outside.Left, corner.Y - outside.Top);
        var free = monitor.WorkArea;
        return new Rectangle(free.Left + left, free.Top + top,
            free.Width - (outside.Width - inside.Width), free.Height - (outside.Height - inside.Height));
    }

    /// <summary>
    /// Without the shell, Process.Start would look for a program file named like the address.
    /// </summary>
    protected override ProcessStartInfo Opener(string url) => new(url) { UseShellExecute = true };

    [LibraryImport("kernel32")]
    private static partial ushort GetUserDefaultUILanguage();

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string caption, uint kind);

    struct Corner
    {
        public int X, Y;
    }

    struct Edges
    {
        public int Left, Top, Right, Bottom;
        public readonly int Width => Right - Left;
        public readonly int Height => Bottom - Top;
    }

    struct MonitorInfo
    {
        public int Size;
        public Edges Monitor, WorkArea;
        public uint Flags;
    }

    [LibraryImport("user32")]
    private static partial nint MonitorFromWindow(nint window, uint otherwise);

    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool GetMonitorInfoW(nint monitor, ref MonitorInfo info);

    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool GetWindowRect(nint window, out Edges edges);

    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool GetClientRect(nint window, out Edges edges);

    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool ClientToScreen(nint window, ref Corner corner);
}
