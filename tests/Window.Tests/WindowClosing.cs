/*
 * Sends a window the WM_DELETE_WINDOW message through Xlib, so that the program behind it can
 * close in its own way instead of being killed. Ask opens a connection of its own to the named
 * display, looks up both atoms there, sends one event and closes the connection again.
 */
using System.Runtime.InteropServices;

namespace Fernway.Tests;

/// <summary>Asks a window to close, as the cross in its frame does.</summary>
static partial class WindowClosing
{
    const string X11 = "libX11.so.6";
    const int ClientMessage = 33;

    /// <summary>The part of an X event that a message to a client fills; events are larger.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    struct Message
    {
        /// <summary>
        /// The fields follow the order of XClientMessageEvent in Xlib. Size pads them to the 24
        /// longs of a whole XEvent, 24 * 8 = 192 bytes.
        /// </summary>
        public int Type;
        public nuint Serial;
        public int SendEvent;
        public nint Display;
        public nuint Window;
        public nuint MessageType;
        public int Format;
        public nuint Wish;
    }

    public static void Ask(string display, nuint window)
    {
        var server = XOpenDisplay(display);
        var message = new Message
        {
            Type = ClientMessage, Window = window, Format = 32,
            MessageType = XInternAtom(server, "WM_PROTOCOLS", 0), Wish = XInternAtom(server, "WM_DELETE_WINDOW", 0),
        };
        // With an empty mask the event goes to the client that created the window.
        _ = XSendEvent(server, window, 0, 0, ref message);
        // Closing also flushes the request, which might otherwise stay in Xlib's buffer.
        _ = XCloseDisplay(server);
    }

    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)] private static partial nint XOpenDisplay(string name);
    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)] private static partial nuint XInternAtom(nint display, string name, int onlyIfExists);
    [LibraryImport(X11)] private static partial int XSendEvent(nint display, nuint window, int propagate, nint mask, ref Message message);
    [LibraryImport(X11)] private static partial int XCloseDisplay(nint display);
}
