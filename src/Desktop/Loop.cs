using System.Diagnostics;
using Fernway.Desktop.Drawing;
using static Raylib_cs.Raylib;

namespace Fernway.Desktop;

/// <summary>Frame after frame: input goes in, the game moves on, its picture comes out. Minimised, all stands still.</summary>
sealed class Loop(Engine engine, Window window, InputReader input)
{
    const double LongestFrame = 0.1;
    const double PauseBetweenLooks = 0.05;

    readonly PictureDrawer _drawer = new();
    readonly Stopwatch _sinceLastFrame = new();

    public void Run()
    {
        engine.Time.LongestFrame = LongestFrame;
        void Draw() => _drawer.Draw(engine.Picture, (float)engine.Time.Now);

        while (!window.CloseAsked)
        {
            if (Window.Minimised)
            {
                WaitUntilRestored();
                continue;
            }
            var seconds = _sinceLastFrame.Elapsed.TotalSeconds;
            _sinceLastFrame.Restart();
            engine.Step(seconds, input.Read());
            window.Show(Draw);
        }
    }

    void WaitUntilRestored()
    {
        while (Window.Minimised && !window.CloseAsked)
        {
            WaitTime(PauseBetweenLooks);
            PollInputEvents();
        }
        _sinceLastFrame.Restart();
        engine.Resume();
    }
}
