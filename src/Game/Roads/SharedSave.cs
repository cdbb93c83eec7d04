namespace Fernway.Roads;

/// <summary>
/// Reads what all games of a player share: settings, summaries of the slots, the language. Whichever scene comes first does it first,
/// or the next automatic save would write empty settings over the player's own.
/// </summary>
public static class SharedSave
{
    public static void Load()
    {
        var save = SaveDataManager.Instance;
        save.Share_AllInitialize();
        var read = save.SaveLoadProc(isSave: false, SaveDataManager.FILE_SHARE);
        // A mouse does what a finger would: it points to where the party shall go.
        if (save.Share_FirstPlayCheck())
            save.Sys_SetMoveType(SaveDataManager.SYS_MOVE_TYPE_TOUCH);
        save.Share_AllUpdate();
        LocaleManager.Instance.Initialize();
        if (!read)
            save.TellFault();
    }
}
