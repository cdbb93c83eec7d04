using Fernway.Desktop;

try
{
    using var display = DisplayServer.Connect()
        ?? throw new StartupException("There is no display to open a window on. Start the game from a desktop.");
    using var engine = new Engine();
    _ = engine.Font;
    using var window = new Window("Fernway");
    new Loop(engine, window, new InputReader(display)).Run();
    return 0;
}
catch (Exception e) when (e is StartupException or FontMissingException)
{
    Console.Error.WriteLine($"Fernway: {e.Message}");
    return 1;
}
catch (Exception e)
{
    Console.Error.WriteLine($"Fernway has stopped because of a fault in the game. {e}");
    return 1;
}
