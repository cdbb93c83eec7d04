using Fernway.Script;

namespace Fernway.Battle;

/// <summary>In a battle without a picture: what a script would say or show is passed over.</summary>
sealed class UnseenCommands : ICommands
{
    public bool Run(EventSlot slot, EventNames command)
    {
        slot.SkipOperands(command);
        return false;
    }
}
