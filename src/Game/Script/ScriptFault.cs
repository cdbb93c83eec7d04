namespace Fernway.Script;

/// <summary>A script cannot go on. Its slot ends, the others go on, and the log says why.</summary>
public sealed class ScriptFault(string reason, Exception? cause = null) : Exception(reason, cause)
{
    /// <summary>The end of every handler's switch: a command that was added to the list, but to no handler.</summary>
    public static ScriptFault Unhandled(EventNames command) => new($"no handler carries out {command}");
}
