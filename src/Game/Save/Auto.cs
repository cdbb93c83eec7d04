using Fernway.Frame;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Save;

// The game saves by itself into the first slot: after a map has loaded, when the menu or a shop closes, on the way to the title.
public sealed partial class SaveDataManager
{
    /// <summary>The game begins to save by itself: the write icon shows itself now.</summary>
    public event Action? AutoSaving;

    /// <summary>A game is about to be saved: the field now enters where the leader stands.</summary>
    public event Action? AutoSavingPlace;

    /// <summary>Asks for the leader's place, before a save that the player wants.</summary>
    public void User_UpdatePlace() => AutoSavingPlace?.Invoke();

    /// <summary>Scenes that would make no sense half-way keep it away.</summary>
    public bool Auto_CheckCanProc() => !Flags[ConstantName.FLAG_AUTOSAVE_CANCEL];

    public void Auto_All(bool slot, bool share)
    {
        if (!Auto_CheckCanProc())
            return;
        AutoSaving?.Invoke();
        WriteAutomaticSave(slot, share);
    }

    /// <summary>Writes the files without the icon, and even where the story has switched automatic saves off.</summary>
    public void WriteAutomaticSave(bool slot, bool share)
    {
        if (slot)
            User_UpdatePlace();
        // Without the slot its new summary would be a lie.
        var saved = (!slot || SaveLoadProc(isSave: true, FILE_AUTO)) && (!share || SaveLoadProc(isSave: true, FILE_SHARE));
        if (!saved)
            Toast.Show(GetLocaleText(SAVE_ERROR_ID));
    }
}
