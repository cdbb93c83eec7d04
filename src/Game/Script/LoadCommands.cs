namespace Fernway.Script;

/// <summary>The commands that fill a table: what follows them in the script is the table itself.</summary>
sealed class LoadCommands : ICommands
{
    public bool Run(EventSlot slot, EventNames command)
    {
        foreach (var table in LoadDataManager.Tables)
            if (table.Command == command)
            {
                LoadDataManager.Instance.Load(table, slot);
                return false;
            }
        throw ScriptFault.Unhandled(command);
    }
}
