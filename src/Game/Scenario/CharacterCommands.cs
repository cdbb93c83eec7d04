/*
 * Runs the script commands that show or hide people by setting IsActive on those whose id matches,
 * and hands the other commands to SkippedCommands.
 */
namespace Fernway.Scenario;

/// <summary>What scripts can do with the people of a map. So far they come and go.</summary>
public sealed class CharacterCommands : ICommands
{
    const int Everybody = -1;

    readonly SkippedCommands _others = new();

    public bool Run(EventSlot slot, Command command)
    {
        switch (command)
        {
            case Command.C_SHOW or Command.C_HIDE:
                SetActive(slot.ReadShort(), command == Command.C_SHOW);
                return false;
            case Command.C_SHOW_LIST or Command.C_HIDE_LIST:
                // Here -1 ends the list, so it can't mean everybody as it does for a single C_SHOW
                // or C_HIDE.
                for (int id; (id = slot.ReadShort()) != -1;)
                    SetActive(id, command == Command.C_SHOW_LIST);
                return false;
            default:
                return _others.Run(slot, command);
        }
    }

    static void SetActive(int id, bool active)
    {
        foreach (var person in CharacterManager.Instance.People)
            if (id == Everybody || person.Data.m_self_id == id)
                person.IsActive = active;
    }
}
