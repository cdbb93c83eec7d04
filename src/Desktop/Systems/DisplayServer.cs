using System.Runtime.InteropServices;

namespace Fernway.Desktop.Systems;

/// <summary>
/// A line of our own to the X server. It tells before the window opens whether there is a display at all, without which the window
/// library would crash. And it hears mouse buttons that go down and up within one frame, which that library forgets.
/// </summary>
sealed unsafe partial class DisplayServer : IDisposable
{
    const string X11 = "libX11.so.6", Xi = "libXi.so.6";
    const int GenericEvent = 35, RawButtonRelease = 16, AllMasterDevices = 1;

    /// <summary>Where the data of a raw event tells the button, with pointers of 64 bits.</summary>
    const int ButtonOffset = 56;

    readonly nint _display;
    readonly int _inputExtension;

    DisplayServer(nint display)
    {
        _display = display;
        int major = 2, minor = 2;
        if (!XQueryExtension(display, "XInputExtension", out _inputExtension, out _, out _) || XIQueryVersion(display, ref major, ref minor) != 0)
            return;
        Span<byte> wanted = [0, 0, 1 << RawButtonRelease % 8];
        fixed (byte* bits = wanted)
        {
            var mask = new EventMask { Device = AllMasterDevices, Length = wanted.Length, Bits = bits };
            XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
        }
    }

    /// <summary>Null when no display can be reached.</summary>
    public static DisplayServer? Connect()
    {
        try
        {
            return XOpenDisplay(null) is var display and not 0 ? new DisplayServer(display) : null;
        }
        catch (DllNotFoundException)
        {
            return null;
        }
    }

    /// <summary>Which mouse buttons were let go since the last call, anywhere on the display.</summary>
    public (bool Left, bool Right) TakeReleases()
    {
        var (left, right) = (false, false);
        while (XPending(_display) > 0)
        {
            XNextEvent(_display, out var happened);
            if (happened.Type != GenericEvent || happened.Extension != _inputExtension || !XGetEventData(_display, ref happened))
                continue;
            var button = happened.EventType == RawButtonRelease ? *(int*)(happened.Data + ButtonOffset) : 0;
            left |= button == 1;
            right |= button == 3;
            XFreeEventData(_display, ref happened);
        }
        return (left, right);
    }

    public void Dispose() => XCloseDisplay(_display);

    struct EventMask
    {
        public int Device, Length;
        public byte* Bits;
    }

    /// <summary>The beginning of every event of an extension.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    struct Happened
    {
        public int Type;
        public nuint Serial;
        public int SentByProgram;
        public nint Display;
        public int Extension, EventType;
        public uint Cookie;
        public nint Data;
    }

    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport(X11)]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport(X11)]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool XQueryExtension(nint display, string name, out int number, out int firstEvent, out int firstError);

    [LibraryImport(X11)]
    private static partial int XPending(nint display);

    [LibraryImport(X11)]
    private static partial int XNextEvent(nint display, out Happened happened);

    [LibraryImport(X11)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool XGetEventData(nint display, ref Happened happened);

    [LibraryImport(X11)]
    private static partial void XFreeEventData(nint display, ref Happened happened);

    [LibraryImport(Xi)]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport(Xi)]
    private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}
