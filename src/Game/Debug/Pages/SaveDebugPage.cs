/*
 * Picks an action, then a file: SaveDebugPage hands Save, Load or Delete to SaveFilesPage, which
 * calls it with the number of the pressed file. Failures of the save manager appear as a toast
 * with its Fault text.
 */
using Fernway.Frame;
using Fernway.Save;

namespace Fernway.Debug;

/// <summary>Saves the running game into one of twenty files, loads one, or deletes one. Only on the field a game is running.</summary>
public sealed class SaveDebugPage : DebugPage
{
    protected override void Draw()
    {
        UseHorizontalScope(() =>
        {
            Button("セーブ -マップ以外で使用不可-", () => Open(new SaveFilesPage(Save)));
            Button("ロード -マップ以外で使用不可-", () => Open(new SaveFilesPage(Load)));
        });
        UseHorizontalScope(() =>
        {
            Button("削除", () => Open(new SaveFilesPage(Delete)));
            Button("オートセーブ設定", OpenEmpty);
        });
    }

    internal static void Save(int file)
    {
        if (LiveField == null)
            return;
        var save = SaveDataManager.Instance;
        // Must come before the write, so that the file holds the present place.
        save.User_UpdatePlace();
        // The shared file is written only if the first write succeeded, and the sound needs both.
        if (save.SaveLoadProc(true, file) && save.SaveLoadProc(true, SaveDataManager.FILE_SHARE))
            AudioManager.Instance.SE_Play(ConstantName.SE_SAVE_COMPLETE);
        else
            Toast.Show(save.Fault);
    }

    /// <summary>A damaged file changes nothing.</summary>
    internal static void Load(int file)
    {
        var save = SaveDataManager.Instance;
        if (!save.CheckSaveDataExists(file))
            return;
        // With a live field whose menu is enabled, the file is only registered with the field and
        // the menu asked to finish. Otherwise it is read at once, provided there is a field to
        // leave, and the saved place is requested only after a successful read.
        if (LiveField is { } field && field.Menu_CheckEnable())
        {
            field.Load_Register(file);
            field.Menu_RequestFinish();
            FadeManager.Instance.FadeOut(0, color: Color.Black);
            DebugManager.Instance.BackToMenu();
        }
        else if (FieldToLeave() is not { } left)
            return;
        else if (save.SaveLoadProc(false, file))
        {
            left.Load_RequestSavedPlace();
            DebugManager.Instance.BackToMenu();
        }
        else
            Toast.Show(save.Fault);
    }

    static void Delete(int file)
    {
        var save = SaveDataManager.Instance;
        // An absent file is passed over silently; only a failed deletion is reported.
        if (save.CheckSaveDataExists(file) && !save.DeleteSaveData(file))
            Toast.Show(save.Fault);
    }
}

/// <summary>The files that the player uses, and more of them for keeping states to try things from.</summary>
public sealed class SaveFilesPage(Action<int> act) : DebugPage
{
    const int SAVE_MAX_LENGTH = 20;

    protected override void Draw() => Rows(SAVE_MAX_LENGTH, 1, i =>
    {
        // Rows count from zero, files from FILE_AUTO, so the first row is the autosave. The action
        // receives the file number, not the row.
        var file = i + SaveDataManager.FILE_AUTO;
        Button(file == SaveDataManager.FILE_AUTO ? "オートセーブ" : $"手動セーブ_{file - 1}", () => act(file),
            SaveDataManager.Instance.CheckSaveDataExists(file) ? eColorList.Red : eColorList.Gray);
    });
}
