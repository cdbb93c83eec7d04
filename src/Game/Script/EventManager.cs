namespace Fernway.Script;

/// <summary>Runs the event scripts and keeps the story's flags.</summary>
public sealed partial class EventManager : ManagerSingleton<EventManager>
{
}
