using Fernway.Desktop;
using Fernway.Desktop.Sound;
using Fernway.Desktop.Systems;
using Fernway.Roads;

const string Name = "Fernway";

using var host = Host.OfThisComputer();
try
{
    host.Prepare();
    using var engine = new Engine { Storage = Storage.ForProgram("fernway") };
    if (!engine.Storage.Write("check", [], out var fault) || !engine.Storage.Delete("check", out fault))
        throw new StartupException($"The game cannot keep its saves. {fault}");
    if (!Directory.Exists(engine.ContentFolder))
        throw new StartupException($"The game's files are missing. They belong in {engine.ContentFolder}.");
    engine.Device.IsJapanese = host.SpeaksJapanese;
    engine.Assets.InBackground = true;
    _ = engine.Font;

    using var window = new Window(Name, host);
    var pictures = Path.Combine(engine.ContentFolder, "Texture");
    Window.SetIcon(Path.Combine(pictures, "window_icon.png"), Path.Combine(pictures, "window_icon_small.png"));
    using var loudspeaker = new Loudspeaker(engine.Device.Log);
    var input = new InputReader(host);
    try
    {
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
    host.Complain(Name, e switch
    {
        StartupException => e.Message,
        FontMissingException => $"{e.Message} {host.FontAdvice}",
        _ => e.ToString(),
    });
    return 1;
}
