using Fernway.Desktop;
using Fernway.Desktop.Sound;
using Fernway.Desktop.Systems;
using Fernway.Roads;

var content = Path.Combine(AppContext.BaseDirectory, "content");
// From inside a zip the system takes out the program alone, without even its libraries.
var filesMissing = $"""
    ゲームのファイルが見つかりません。zip の中から開いたときは、先にフォルダーごと展開してください。
    The game's files are missing. If you have opened it inside a zip, extract the whole folder first.
    {content}
    """;
using var host = Host.OfThisComputer();
try
{
    host.Prepare();
    using var engine = new Engine { Storage = Storage.ForProgram("fernway"), ContentFolder = content };
    engine.Device.IsJapanese = host.SpeaksJapanese;
    engine.Device.Log = Log;
    _ = engine.Font;

    using var window = new Window(host);
    using var loudspeaker = new Loudspeaker(engine.Device.Log);
    var input = new InputReader(host);
    try
    {
        // Two copies that start at the same moment must not trip over each other's file.
        var check = $"check{Environment.ProcessId}";
        if (!engine.Storage.Write(check, [], out var fault) || !engine.Storage.Delete(check, out fault))
        {
            engine.Device.Log(fault);
            throw new StartupException($"""
                ここにセーブデータを保存できません。空き容量を確認してください。
                The game cannot keep its saves here. Check your free space.
                {engine.Storage.Folder}
                """);
        }
        using var alone = engine.Storage.Lock() ?? throw new StartupException("ゲームはすでに起動しています。\nThe game is already running.");
        if (!Directory.Exists(content))
            throw new StartupException(filesMissing);

        var pictures = Path.Combine(content, "Texture");
        Window.SetIcon(Path.Combine(pictures, "window_icon.png"), Path.Combine(pictures, "window_icon_small.png"));
        engine.Assets.InBackground = true;
        GameStart.Begin(engine, Environment.GetEnvironmentVariable("FERNWAY_DEBUG"));
        new Loop(engine, window, input, loudspeaker, host).Run();
        return engine.Device.ExitCode;
    }
    catch (Exception e)
    {
        loudspeaker.Pause();
        using var notice = FaultNotice.Make(e, engine);
        new Loop(notice, window, input, loudspeaker, host).Run();
        return 1;
    }
}
catch (Exception e)
{
    // Without a font or a window, only the system can show it.
    host.Complain(Window.Title, !Directory.Exists(content) ? filesMissing
        : e is FontMissingException ? $"{e.Message} {host.FontAdvice}"
        : e.GetBaseException() is DllNotFoundException ? $"""
            ゲームに必要なライブラリーが見つかりません。フォルダーの中身がそろっているか確認してください。
            A library that the game needs is missing. Check that the game's folder is complete.

            {e}
            """
        : e is StartupException ? e.Message : e.ToString());
    return 1;
}

static void Log(string line)
{
    try
    {
        Console.Error.WriteLine(line);
    }
    catch (IOException)
    {
        // The terminal has been closed, and the game still has to save, or to ask.
    }
}
