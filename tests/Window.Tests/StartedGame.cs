using System.Diagnostics;
using System.Reflection;
using System.Text;

namespace Fernway.Tests;

/// <summary>The real program on a screen of its own, with a data folder of its own.</summary>
sealed class StartedGame : IDisposable
{
    const int Patience = 60_000;

    static readonly string Program = Assembly.GetExecutingAssembly().GetCustomAttributes<AssemblyMetadataAttribute>()
        .Single(a => a.Key == "Program").Value!;

    readonly TestScreen? _screen;
    readonly Process _game;
    readonly StringBuilder _said = new();

    public StartedGame(bool withScreen = true, string? dataFolder = null, string? place = null, string? openGL = null)
    {
        _screen = withScreen ? new TestScreen() : null;
        _game = Start(Program, "", new()
        {
            ["DISPLAY"] = Display, ["XDG_DATA_HOME"] = dataFolder ?? DataFolder, ["FERNWAY_DEBUG"] = place, ["LC_ALL"] = "en_US.UTF-8",
            ["MESA_GL_VERSION_OVERRIDE"] = openGL,
            // It must not find a dialog program, which would wait for somebody to close it.
            ["PATH"] = "",
        });
        _game.OutputDataReceived += Listen;
        _game.ErrorDataReceived += Listen;
        _game.BeginOutputReadLine();
        _game.BeginErrorReadLine();
    }

    public string DataFolder { get; } = Directory.CreateTempSubdirectory("fernway").FullName;

    /// <summary>The content that lies beside the program.</summary>
    public static string Content => Path.Combine(Path.GetDirectoryName(Program)!, "content");

    public bool Runs => !_game.HasExited;

    string? Display => _screen?.Name;

    public string Said
    {
        get { lock (_said) return _said.ToString(); }
    }

    /// <summary>Waits for the program's end, and for its last words.</summary>
    public int ExitCode
    {
        get
        {
            if (!_game.WaitForExit(Patience))
                throw new TimeoutException("The game does not end. It said: " + Said);
            _game.WaitForExit();
            return _game.ExitCode;
        }
    }

    public void WaitUntilItSays(string words)
    {
        for (var waited = Stopwatch.StartNew(); !Said.Contains(words); Thread.Sleep(50))
            if (_game.HasExited || waited.ElapsedMilliseconds > Patience)
                throw new TimeoutException($"The game never says \"{words}\", but: {Said}");
    }

    /// <summary>A key by its X name, down and up again.</summary>
    public void Press(string key) => Run("xdotool", $"keydown {key} sleep 0.05 keyup {key}");

    public void Click(int x, int y) => Run("xdotool", $"mousemove {x} {y} sleep 0.1 mousedown 1 sleep 0.1 mouseup 1");

    public void Close() => WindowClosing.Ask(Display!, nuint.Parse(Encoding.ASCII.GetString(Run("xdotool", "search --name Fernway")).Split('\n')[0]));

    /// <summary>Asks the program to end, as the desktop does when its session ends.</summary>
    public void EndSession() => Run("sh", $"-c \"kill -TERM {_game.Id}\"");

    /// <summary>The brightness of the picture, 0 to 255, in a grid of so many fields.</summary>
    public byte[] Look(int columns, int rows) => Run("import", $"-window root -colorspace gray -resize {columns}x{rows}! -depth 8 gray:-");

    public void Dispose()
    {
        if (!_game.HasExited)
            _game.Kill();
        _screen?.Dispose();
        Directory.Delete(DataFolder, recursive: true);
    }

    byte[] Run(string tool, string arguments)
    {
        using var process = Start(tool, arguments, new() { ["DISPLAY"] = Display });
        using var output = new MemoryStream();
        process.StandardOutput.BaseStream.CopyTo(output);
        process.WaitForExit();
        return output.ToArray();
    }

    void Listen(object sender, DataReceivedEventArgs line)
    {
        lock (_said)
            _said.AppendLine(line.Data);
    }

    static Process Start(string program, string arguments, Dictionary<string, string?> environment)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        foreach (var (name, value) in environment)
            if (value == null)
                start.Environment.Remove(name);
            else
                start.Environment[name] = value;
        return Process.Start(start)!;
    }
}
