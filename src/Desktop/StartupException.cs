namespace Fernway.Desktop;

/// <summary>Something keeps the game from starting on this computer. The message tells the player what, and is all there is to tell.</summary>
sealed class StartupException(string message) : Exception(message)
{
    public override string ToString() => Message;
}
