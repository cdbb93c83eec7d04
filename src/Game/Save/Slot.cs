using Fernway.Frame;
using Fernway.Script;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Save;

/// <summary>What the load and save screens show of a slot.</summary>
public sealed class SlotSummary
{
    /// <summary>Sixteen such names always fit into the shared file.</summary>
    const int LongestName = 24;

    public readonly int[] m_slot_i = new int[SLOT_I_LENGTH];
    public readonly short[,] m_slot_chara = new short[PARTY_MAX, SLOT_CHARA_LENGTH];
    public readonly string[] m_slot_chara_name = new string[PARTY_MAX];

    public SlotSummary()
    {
        Array.Fill(m_slot_chara_name, "");
        for (var p = 0; p < PARTY_MAX; p++)
            m_slot_chara[p, SLOT_CHARA_ID] = -1;
    }

    public SlotSummary(SavedGame game, EventFlags flags) : this()
    {
        m_slot_i[SLOT_I_ACTIVE] = 1;
        m_slot_i[SLOT_I_MAP_ID] = game.User.m_user_i[USER_MAP_ID];
        m_slot_i[SLOT_I_GOLD] = game.User.m_user_i[USER_GOLD];
        m_slot_i[SLOT_I_GEM] = game.Rogue.m_rogue_i[ROGUE_ENABLE] == 1 ? game.Rogue.m_rogue_i[ROGUE_STAGE_LEVEL] : 0;
        m_slot_i[SLOT_I_TIME] = game.User.m_user_i[USER_PLAY_TIME];
        m_slot_i[SLOT_I_CLEAR] = flags[ConstantName.FLAG_GAME_CLEAR] ? 1 : 0;
        var next = 0;
        for (var p = 0; p < PARTY_MAX; p++)
        {
            var id = game.Party.m_party_sh[p, PARTY_KIND_SH_ID];
            if (id == -1)
                continue;
            m_slot_chara[next, SLOT_CHARA_ID] = id;
            m_slot_chara[next, SLOT_CHARA_LEVEL] = game.Characters.m_chara_sh[id, CHARA_KIND_SH_LEVEL];
            var name = game.Characters.NameShown(id, flags);
            m_slot_chara_name[next++] = name[..Math.Min(name.Length, LongestName)];
        }
    }
}

public sealed partial class SaveDataManager
{
    /// <summary>SLOT_I_GEM holds the floor when the game was saved inside the tower, else 0.</summary>
    public const int SLOT_I_ACTIVE = 0, SLOT_I_MAP_ID = 1, SLOT_I_GOLD = 2, SLOT_I_GEM = 3, SLOT_I_TIME = 4, SLOT_I_CLEAR = 5,
        SLOT_I_LENGTH = 6;
    public const int SLOT_CHARA_ID = 0, SLOT_CHARA_LEVEL = 1, SLOT_CHARA_LENGTH = 2;

    /// <summary>Slots count from 0 here: slot 0 is file 1. With the check, a slot whose file has gone is none.</summary>
    public bool Slot_CheckExist(int index, bool checkDataExist)
    {
        if (checkDataExist && SlotWord(index, SLOT_I_ACTIVE) != 0 && !CheckSaveDataExists(index + 1))
            Share.Slots[index].m_slot_i[SLOT_I_ACTIVE] = 0;
        return SlotWord(index, SLOT_I_ACTIVE) != 0;
    }

    public int Slot_GetMapID(int index) => SlotWord(index, SLOT_I_MAP_ID);
    public int Slot_GetGold(int index) => SlotWord(index, SLOT_I_GOLD);
    public int Slot_GetRogueLevel(int index) => SlotWord(index, SLOT_I_GEM);
    public int Slot_GetPlayTime(int index) => SlotWord(index, SLOT_I_TIME);
    public bool Slot_GetGameClear(int index) => SlotWord(index, SLOT_I_CLEAR) != 0;

    public int Slot_GetCharaID(int index, int p) => Share.Slots[index].m_slot_chara[p, SLOT_CHARA_ID];
    public int Slot_GetCharaLevel(int index, int p) => Share.Slots[index].m_slot_chara[p, SLOT_CHARA_LEVEL];
    public string Slot_GetCharaName(int index, int p) => Share.Slots[index].m_slot_chara_name[p];

    /// <summary>
    /// Brings the summaries in line with the slot files. They differ when the program ended between writing the one and the
    /// other, or when the shared file was lost.
    /// </summary>
    public void Slot_AllRepair()
    {
        for (var index = 0; index < SLOT_LENGTH; index++)
            if (!CheckSaveDataExists(index + 1))
                Share.Slots[index] = new SlotSummary();
            else if (ReadGame(index + 1, out var flags) is { } game)
                Share.Slots[index] = new SlotSummary(game, flags);
    }

    int SlotWord(int index, int word) => Share.Slots[index].m_slot_i[word];
}
