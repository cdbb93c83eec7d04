using System.Diagnostics;
using System.Runtime.InteropServices;
using Fernway.Desktop.Drawing;
using Fernway.Desktop.Sound;
using Fernway.Desktop.Systems;
using static Raylib_cs.Raylib;

namespace Fernway.Desktop;

/// <summary>Frame after frame: input goes in, the game moves on, its picture and its sounds come out. Minimised, all stands still.</summary>
sealed class Loop(Engine engine, Window window, InputReader input, Loudspeaker loudspeaker, Host host)
{
    const double LongestFrame = 0.1;
    const double PauseBetweenLooks = 0.05;

    readonly PictureDrawer _drawer = new();
    readonly Pace _pace = new();
    readonly Stopwatch _sinceLastFrame = new();
    volatile bool _endAsked;

    bool CloseAsked => _endAsked || window.CloseAsked;

    public void Run()
    {
        // The end of a desktop's session sends the first two, one right after the other.
        using var sessionEnds = CloseOn(PosixSignal.SIGTERM);
        using var terminalCloses = CloseOn(PosixSignal.SIGHUP);
        using var interrupted = CloseOn(PosixSignal.SIGINT);
        engine.Time.LongestFrame = LongestFrame;
        Action draw = () => _drawer.Draw(engine.Picture, (float)engine.Time.Now);

        while (!engine.Device.QuitAsked)
        {
            if (CloseAsked)
            {
                _endAsked = false;
                engine.Device.Close();
                if (engine.Device.QuitAsked)
                    break;
                // There is a question to be seen.
                if (Window.Minimised)
                    RestoreWindow();
            }
            if (Window.Minimised)
            {
                WaitUntilRestored();
                continue;
            }
            _pace.Keep(engine.Device);
            var seconds = _sinceLastFrame.Elapsed.TotalSeconds;
            _sinceLastFrame.Restart();
            engine.Step(seconds, input.Read());
            loudspeaker.Follow(engine.Sounds);
            window.Show(draw);
            if (engine.Device.TakeUrl() is { } url)
                OpenInBrowser(url);
        }
    }

    /// <summary>The signal does what the window's cross does.</summary>
    PosixSignalRegistration CloseOn(PosixSignal signal) =>
        PosixSignalRegistration.Create(signal, context => _endAsked = context.Cancel = true);

    void WaitUntilRestored()
    {
        loudspeaker.Pause();
        do
        {
            WaitTime(PauseBetweenLooks);
            PollInputEvents();
        }
        while (Window.Minimised && !CloseAsked);
        loudspeaker.Resume();
        _sinceLastFrame.Restart();
        engine.Resume();
    }

    void OpenInBrowser(string url)
    {
        try
        {
            host.Open(url);
        }
        catch (System.ComponentModel.Win32Exception e)
        {
            engine.Device.Log($"{url} cannot be opened: {e.Message}");
        }
    }
}
