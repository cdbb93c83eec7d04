using System.Diagnostics;

namespace Fernway.Tests;

/// <summary>A screen that nobody sees, for one test.</summary>
sealed class TestScreen : IDisposable
{
    readonly Process _server;

    public TestScreen()
    {
        // Without -noreset it starts anew whenever its last program leaves, and refuses a game that connects just then.
        _server = Process.Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -screen 0 960x540x24 -nolisten tcp -noreset")
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        Name = ":" + _server.StandardOutput.ReadLine();
    }

    /// <summary>What programs find it by.</summary>
    public string Name { get; }

    public void Dispose() => _server.Kill();
}
