namespace Fernway.Script;

/// <summary>One family of commands. The room that can do what they ask for plugs it in.</summary>
public interface ICommands
{
    /// <summary>
    /// Reads the operands and does it. True ends the slot's frame, else its next command runs at once. To wait, a command calls
    /// <see cref="EventSlot.ReverseNowEvent"/> and ends the frame. A handler is given known commands only, and throws
    /// <see cref="ScriptFault.Unhandled"/> for one that it has no case for.
    /// </summary>
    bool Run(EventSlot slot, EventNames command);
}
