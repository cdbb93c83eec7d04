using Fernway.Frame;
using Fernway.Script;

namespace Fernway.Save;

// The game in progress: new, saved, loaded.
public sealed partial class SaveDataManager
{
    /// <summary>The <see cref="Content"/> of the last save or load, or with what the player has let go since.</summary>
    byte[]? _kept;

    static EventFlags Flags => EventManager.Instance.Flags;

    /// <summary>Starts everything from nothing; a new game after the end may keep play time and materials.</summary>
    public void Private_AllInitialize(bool keepTimeAndMaterials)
    {
        var before = Game;
        Game = new SavedGame { Items = keepTimeAndMaterials ? new Inventory(before.Items) : new Inventory() };
        Game.User.m_user_i[USER_FIRST_PLAY] = before.User.m_user_i[USER_FIRST_PLAY];
        if (keepTimeAndMaterials)
            Game.User.m_user_i[USER_PLAY_TIME] = before.User.m_user_i[USER_PLAY_TIME];
        Array.Clear(Flags.m_ef);
        (_kept, IsUnsaved, OwnsAutoSlot) = (null, false, true);
    }

    /// <summary>True when this game had never been prepared for play; it is now.</summary>
    public bool Private_FirstPlayCheck()
    {
        if (Game.User.m_user_i[USER_FIRST_PLAY] != 0)
            return false;
        Private_AllInitialize(keepTimeAndMaterials: false);
        Game.User.m_user_i[USER_FIRST_PLAY] = 1;
        return true;
    }

    /// <summary>How a new game begins: the hero alone, no way out of dungeons yet, and every warp still to be found.</summary>
    public void Private_FirstPlaySetting()
    {
        Chara_NewEntry(0);
        Party_Entry(0, 0, -1);
        Flags[ConstantName.FLAG_OPENING] = true;
        Flags[ConstantName.FLAG_ESC_CANCEL] = true;
        Flags[ConstantName.FLAG_WARP_CANCEL] = true;
        Tables.Warp_SetAllFlag(true);
    }

    bool SaveGame(int fileNumber)
    {
        OwnsAutoSlot |= fileNumber == FILE_AUTO;
        // A game saved inside the tower is worth nothing without the one outside.
        if (!SaveGameOutside() || !Write(fileNumber, Game.Write(Flags)))
            return false;
        _kept = Content();
        if (fileNumber <= SLOT_LENGTH)
            Share.Slots[fileNumber - 1] = new SlotSummary(Game, Flags);
        return true;
    }

    bool LoadGame(int fileNumber)
    {
        if (!CheckSaveDataExists(fileNumber))
            return true;
        if (ReadGame(fileNumber, out var flags) is not { } game)
            return false;
        ReplaceGame(game, flags);
        OwnsAutoSlot = fileNumber == FILE_AUTO;
        _kept = Content();
        return true;
    }

    /// <summary>The player goes without what no file holds.</summary>
    public void LetGo() => (IsUnsaved, _kept) = (false, Content());

    /// <summary>What a file would hold now, but for what nobody misses: the play time, and the steps towards the rare enemies.</summary>
    byte[] Content()
    {
        var words = User.m_user_i;
        int[] now = [.. words];
        words[USER_PLAY_TIME] = words[USER_ENC_SP_GOLD_COUNT] = words[USER_ENC_SP_KEEPER_COUNT] = 0;
        var content = Game.Write(Flags).Bytes;
        now.CopyTo(words, 0);
        return content;
    }

    void ReplaceGame(SavedGame game, EventFlags flags)
    {
        Game = game;
        flags.m_ef.CopyTo(Flags.m_ef, 0);
        IsUnsaved = false;
    }

    SavedGame? ReadGame(int fileNumber, out EventFlags flags)
    {
        flags = null!;
        if (!ReadFile(fileNumber, out var file))
            return null;
        var game = SavedGame.Read(file, out flags, out var fault);
        if (game == null)
            KeepAside(fileNumber, file, fault);
        return game;
    }
}
