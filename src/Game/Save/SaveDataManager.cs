using Fernway.Frame;
using Fernway.Script;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Save;

/// <summary>
/// The door to everything that outlives the program. Its operations come in families (Sys_, Slot_, User_, Chara_, Item_ ...),
/// each in a file of its own beside the class that holds the family's data. This file: what lies where, saving and loading.
/// </summary>
public sealed partial class SaveDataManager : ManagerSingleton<SaveDataManager>, IProgress
{
    /// <summary>
    /// The shared file; the slots are 1 to <see cref="SLOT_LENGTH"/>, the first of which takes the automatic saves; then the game
    /// that waits outside while the party climbs the tower.
    /// </summary>
    public const int FILE_SHARE = 0, FILE_AUTO = 1, SLOT_LENGTH = 4, FILE_ROGUE = 100;

    /// <summary>Settings and slot summaries: they belong to the player, not to one game.</summary>
    public SharedRecord Share { get; private set; } = new();

    /// <summary>The game being played. A load replaces it as a whole.</summary>
    public SavedGame Game { get; private set; } = new();

    /// <summary>Why the last save or load failed, with the name of the file; "" when it did not.</summary>
    public string Fault { get; private set; } = "";

    /// <summary>The last save has failed, and the player has not said that he goes without it.</summary>
    public bool IsUnsaved { get; set; }

    /// <summary>The automatic slot is this game's: it came from there, was saved there, or is a new one that the player has begun.</summary>
    public bool OwnsAutoSlot { get; private set; }

    /// <summary>This game was played on since its last save or load. A new one has nothing to lose before its first save.</summary>
    public bool IsPlayedOn => _kept != null && !Content().AsSpan().SequenceEqual(_kept);

    /// <summary>The game goes on without what it could not read, but not in silence.</summary>
    public static void TellUnread(int fileNumber) =>
        Toast.Show($"{GetLocaleText(CONSOLE_SAVE_MOUNT_ERROR_ID)}\n{FileName(fileNumber)}");

    /// <summary>
    /// Saves or loads one file. A load takes all of it or nothing; a file that does not exist changes nothing and is no failure.
    /// A saved slot has a new summary: save the shared file after it, but only when the slot was written.
    /// </summary>
    public bool SaveLoadProc(bool isSave, int fileNumber)
    {
        Fault = "";
        return (isSave, fileNumber) switch
        {
            (true, FILE_SHARE) => Write(FILE_SHARE, Share.Write()),
            (false, FILE_SHARE) => LoadShared(),
            (true, _) => SaveGame(fileNumber),
            (false, _) => LoadGame(fileNumber),
        };
    }

    public bool CheckSaveDataExists(int fileNumber) => Engine.Current.Storage.Exists(FileName(fileNumber));

    public bool DeleteSaveData(int fileNumber)
    {
        if (!Engine.Current.Storage.Delete(FileName(fileNumber), out var fault))
            return Fail(fault);
        if (fileNumber is > FILE_SHARE and <= SLOT_LENGTH)
            Share.Slots[fileNumber - 1] = new SlotSummary();
        return true;
    }

    protected override void Initialize() => Engine.Current.Set<IProgress>(this);

    static string FileName(int fileNumber) => fileNumber == FILE_SHARE ? "SD_SHARE.sav" : $"SD_PRIVATE_{fileNumber}.sav";

    /// <summary>What a load would refuse never takes the place of a file that it takes.</summary>
    bool Write(int fileNumber, SaveStream record)
    {
        var unfit = record.Fault ?? "";
        if (unfit == "" && fileNumber == FILE_SHARE)
            SharedRecord.Read(record.Bytes, out unfit);
        else if (unfit == "")
            SavedGame.Read(record.Bytes, out _, out unfit);
        var saved = unfit != "" ? Fail($"{FileName(fileNumber)}: {unfit}")
            : Engine.Current.Storage.Write(FileName(fileNumber), record.Bytes, out var fault) || Fail(fault);
        // The shared file alone holds no game.
        IsUnsaved = !saved || IsUnsaved && fileNumber == FILE_SHARE;
        return saved;
    }

    bool ReadFile(int fileNumber, out byte[] file) =>
        Engine.Current.Storage.Read(FileName(fileNumber), out file, out var fault) || Fail(fault);

    /// <summary>A damaged file is about to be saved over. A copy stays beside it, in case it can be mended.</summary>
    void KeepAside(int fileNumber, byte[] file, string fault)
    {
        Fail($"{FileName(fileNumber)}: {fault}");
        Engine.Current.Storage.Write(FileName(fileNumber) + ".damaged", file, out _);
    }

    bool Fail(string fault)
    {
        Fault = fault;
        Engine.Current.Device.Log(fault);
        return false;
    }
}
