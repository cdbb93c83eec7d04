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
        save.SaveLoadProc(isSave: false, SaveDataManager.FILE_SHARE);
        save.Share_FirstPlayCheck();
        LocaleManager.Instance.ChooseLanguage();
    }
}
