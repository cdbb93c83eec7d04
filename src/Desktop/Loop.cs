/*
 * Drives an engine until its device asks to quit. Each round first deals with requests to close,
 * then either waits while the window is minimised or paces, steps, sounds and shows one frame.
 * Signal handlers only set flags, which the loop reads at its next look. Program runs one Loop for
 * the game and, after a fault, another for the notice, with the same window, input and
 * loudspeaker.
 */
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
    /// <summary>
    /// Volatile because the signal handlers set them on another thread.
    /// </summary>
    volatile bool _endAsked, _sessionEnds;

    bool CloseAsked => _endAsked || _sessionEnds || window.CloseAsked;

    public void Run()
    {
        using var sessionEnds = On(PosixSignal.SIGTERM, () => _sessionEnds = true);
        using var terminalCloses = On(PosixSignal.SIGHUP, () => _endAsked = true);
        using var interrupted = On(PosixSignal.SIGINT, () => _endAsked = true);
        engine.Time.LongestFrame = LongestFrame;
        Action draw = () => _drawer.Draw(engine.Picture, (float)engine.Time.Now);

        while (!engine.Device.QuitAsked)
        {
            if (CloseAsked)
            {
                // Cleared so that one request is passed on once; _sessionEnds stays set, since it
                // cannot be refused.
                _endAsked = false;
                engine.Device.Close();
                // There is nobody left to answer a question.
                if (_sessionEnds)
                    engine.Device.Quit();
                if (engine.Device.QuitAsked)
                    break;
                // There is a question to be seen.
                if (Window.Minimised)
                    RestoreWindow();
            }
            if (Window.Minimised)
            {
                WaitUntilRestored();
                // Back to the top, because the wait also ends when closing is asked for, and that
                // must be handled before a frame is drawn.
                continue;
            }
            _pace.Keep(engine.Device);
            // Zero in the first round, as the stopwatch has not been started yet.
            var seconds = _sinceLastFrame.Elapsed.TotalSeconds;
            _sinceLastFrame.Restart();
            engine.Step(seconds, input.Read());
            loudspeaker.Follow(engine.Sounds);
            window.Show(draw);
            if (engine.Device.TakeUrl() is { } url)
                OpenInBrowser(url);
        }
    }

    /// <summary>The signal ends the program as the window's cross does, not at once.</summary>
    static PosixSignalRegistration On(PosixSignal signal, Action ask) => PosixSignalRegistration.Create(signal, context =>
    {
        // Without this the runtime would go on to the signal's default action and end the process.
        context.Cancel = true;
        ask();
    });

    void WaitUntilRestored()
    {
        loudspeaker.Pause();
        do
        {
            WaitTime(PauseBetweenLooks);
            // No frame is drawn here that would fetch the window's events, so without this call
            // the loop would not notice that the window is restored or closed.
            PollInputEvents();
        }
        while (Window.Minimised && !CloseAsked);
        loudspeaker.Resume();
        // Keeps the time spent minimised out of the next step.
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
            // A link that fails to open is logged and the game goes on.
            engine.Device.Log($"{url} cannot be opened: {e.Message}");
        }
    }
}
