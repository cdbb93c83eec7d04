namespace Fernway.Desktop;

/// <summary>Something that the game needs from this computer is missing. The message tells the player what to do.</summary>
sealed class StartupException(string message) : Exception(message);
