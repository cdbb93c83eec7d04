using Fernway.Script;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Save;

/// <summary>
/// What the shared file holds: the player's settings, and a summary of each slot so that nobody has to open the slots to list them.
/// </summary>
public sealed class SharedRecord
{
    const int Size = 1004 + 4 * SYS_LENGTH, SizeTableLength = 10;

    public readonly SystemSettings Sys = new();
    public readonly SlotSummary[] Slots = [new(), new(), new(), new()];

    public SaveStream Write()
    {
        var stream = SaveStream.ToWrite(Size);
        ReadWrite(stream);
        return stream;
    }

    /// <summary>Null when the file is damaged; <paramref name="fault"/> then says how.</summary>
    public static SharedRecord? Read(byte[] file, out string fault)
    {
        var record = new SharedRecord();
        var stream = SaveStream.ToRead(file);
        record.ReadWrite(stream);
        record.Sys.Limit();
        foreach (var slot in record.Slots)
            for (var p = 0; p < PARTY_MAX; p++)
                stream.Check(slot.m_slot_chara[p, SLOT_CHARA_ID], -1, LoadDataManager.CHARA_MAX, "character");
        fault = stream.Fault ?? record.Write().Fault ?? "";
        return fault == "" ? record : null;
    }

    void ReadWrite(SaveStream stream)
    {
        stream.Sizes(1, 0); // a version that nobody has needed yet
        var sizes = stream.Sizes(SizeTableLength, SYS_LENGTH, Slots.Length, SLOT_I_LENGTH, PARTY_MAX, SLOT_CHARA_LENGTH);
        var slots = stream.Count(sizes[1], Slots.Length, "the slot summaries");
        stream.Numbers(Sys.m_sys_i, sizes[0]);
        for (var i = 0; i < slots; i++)
            stream.Numbers(Slots[i].m_slot_i, sizes[2]);
        for (var i = 0; i < slots; i++)
            stream.Rows(Slots[i].m_slot_chara, sizes[3], sizes[4]);
        for (var i = 0; i < slots; i++)
            stream.Texts(Slots[i].m_slot_chara_name, sizes[3]);
    }
}

public sealed partial class SaveDataManager
{
    public void Share_AllInitialize() => Share = new SharedRecord();

    /// <summary>True at the very first start, whose settings are the defaults.</summary>
    public bool Share_FirstPlayCheck()
    {
        if (Share.Sys.m_sys_i[SYS_FIRST_PLAY] != 0)
            return false;
        Share_AllInitialize();
        Share.Sys.m_sys_i[SYS_FIRST_PLAY] = 1;
        return true;
    }

    bool LoadShared()
    {
        if (!CheckSaveDataExists(FILE_SHARE))
            return true;
        if (!ReadFile(FILE_SHARE, out var file))
            return false;
        if (SharedRecord.Read(file, out var fault) is { } record)
            Share = record;
        else
            KeepAside(FILE_SHARE, file, fault);
        return Fault == "";
    }
}
