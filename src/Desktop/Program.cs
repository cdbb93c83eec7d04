using Fernway.Desktop;
using Fernway.Desktop.Sound;
using Fernway.Roads;

const string Name = "Fernway";

try
{
    using var display = DisplayServer.Connect()
        ?? throw new StartupException("There is no display to open a window on. Start the game from a desktop.");
    using var engine = new Engine { Storage = Storage.ForProgram("fernway") };
    if (!engine.Storage.Write("check", [], out var fault) || !engine.Storage.Delete("check", out fault))
        throw new StartupException($"The game cannot keep its saves. {fault}");
    if (!Directory.Exists(engine.ContentFolder))
        throw new StartupException($"The game's files are missing. They belong in {engine.ContentFolder}.");
    engine.Assets.InBackground = true;
    _ = engine.Font;

    using var window = new Window(Name);
    using var loudspeaker = new Loudspeaker(engine.Device.Log);
    var input = new InputReader(display);
    try
    {
        GameStart.Begin(engine, Environment.GetEnvironmentVariable("FERNWAY_DEBUG"));
        new Loop(engine, window, input, loudspeaker).Run();
        return 0;
    }
    catch (Exception e)
    {
        loudspeaker.Pause();
        using var notice = FaultNotice.Make(e, engine);
        new Loop(notice, window, input, loudspeaker).Run();
        return 1;
    }
}
catch (Exception e)
{
    Console.Error.WriteLine($"{Name}: {(e is StartupException or FontMissingException ? e.Message : e)}");
    return 1;
}
