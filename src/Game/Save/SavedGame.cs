/*
 * Turns a game into the bytes of a slot file and back. Write and Read both go through ReadWrite,
 * so one list of calls fixes the layout for both directions. Read then has the blocks check their
 * values against the loaded tables, which must therefore be there first, and tries a save of the
 * result. The stream keeps only the first fault, and any fault makes Read return null.
 */
using Fernway.Script;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Save;

/// <summary>One game in progress: all that a slot file holds, but for the story's flags, which the event manager owns.</summary>
public sealed class SavedGame
{
    /// <summary>
    /// Files have this fixed size: data that outgrows it makes the save fail, so a longer block may
    /// need a larger Size.
    /// </summary>
    const int Size = 8140, SizeTableLength = 30;

    public PlayerBlock User { get; } = new();
    public Inventory Items { get; set; } = new();
    public Characters Characters { get; set; } = new();
    public Party Party { get; set; } = new();
    public Jobs Jobs { get; set; } = new();
    public Quests Quests { get; } = new();
    public Achievements Achievements { get; } = new();
    public Marks Marks { get; } = new();
    public RogueRun Rogue { get; } = new();

    public SaveStream Write(EventFlags flags)
    {
        var stream = SaveStream.ToWrite(Size);
        ReadWrite(stream, flags);
        return stream;
    }

    /// <summary>Null when the file is damaged; <paramref name="fault"/> then says how.</summary>
    public static SavedGame? Read(byte[] file, out EventFlags flags, out string fault)
    {
        // Filled apart from the game being played, which a damaged file thus leaves as it was.
        var game = new SavedGame();
        flags = new EventFlags();
        var stream = SaveStream.ToRead(file);
        game.ReadWrite(stream, flags);
        if (stream.Fault == null)
            game.Check(stream, LoadDataManager.Instance);
        // Names with broken letters may have grown: a game that cannot be saved again would be lost an hour later.
        fault = stream.Fault ?? game.Write(flags).Fault ?? "";
        return fault == "" ? game : null;
    }

    void ReadWrite(SaveStream stream, EventFlags flags)
    {
        stream.Sizes(1, 0); // a version that nobody has needed yet
        // A count's place here is its index in n, so one put in between would shift the rest, in
        // existing files too. The 29 counts fill 0 to 28; entry 29 is written as 0.
        var n = stream.Sizes(SizeTableLength,
            /*  0 */ USER_DATA_SIZE, EventFlags.EF_LENGTH,
            /*  2 */ WEAPON_SIZE, ARMOR_SIZE, RING_SIZE, EQUIP_SH_DATA_SIZE,
            /*  6 */ SKILL_SIZE, SKILL_SH_DATA_SIZE, MATERIAL_SIZE, MAT_SH_DATA_SIZE,
            /* 10 */ LoadDataManager.CHARA_MAX, CHARA_KIND_SH_LENGTH, CHARA_KIND_I_LENGTH, PARTY_KIND_SH_LENGTH,
            /* 14 */ QUEST_LENGTH, QUEST_KIND_BY_LENGTH, TREASURE_DATA_SIZE,
            /* 17 */ ACHIEVE_KIND_I_LENGTH, ACHIEVE_KIND_BIT_DATA_SIZE, ACHIEVE_KIND_BIT_LENGTH,
            /* 20 */ ACHIEVE_KIND_ENEMY_LENGTH, ACHIEVE_KIND_ENEMY_DATA_SIZE, ACHIEVE_KIND_ENEMY_LENGTH, ACHIEVE_KIND_ENEMY_DATA_SIZE,
            /* 24 */ JOB_DATA_SIZE, ROGUE_LENGTH, ROGUE_OBJ_LIMIT, ROGUE_OBJ_LENGTH, MONSTER_DATA_SIZE);

        // The order of these calls is the order in the file, and it is not that of the counts: 24
        // to 27 come before 17. Swapping two calls would misread existing files.
        stream.Numbers(User.m_user_i, n[0]);
        stream.Numbers(flags.m_ef, n[1]);
        stream.Rows(Items.m_weapon_sh, n[2], n[5]);
        stream.Rows(Items.m_armor_sh, n[3], n[5]);
        stream.Rows(Items.m_ring_sh, n[4], n[5]);
        stream.Rows(Items.m_skill_sh, n[6], n[7]);
        stream.Rows(Items.m_mat_sh, n[8], n[9]);
        stream.Rows(Characters.m_chara_sh, n[10], n[11]);
        stream.Rows(Characters.m_chara_i, n[10], n[12]);
        stream.Texts(Characters.m_chara_s, n[10]);
        // The number of rows is not in the table of sizes, so another PARTY_MAX would shift all
        // that follows in existing files.
        stream.Rows(Party.m_party_sh, PARTY_MAX, n[13]);
        stream.Rows(Quests.m_quest_by, n[14], n[15]);
        stream.Numbers(Marks.m_treasure_i, n[16]);
        stream.Numbers(Jobs.m_job_i, n[24]);
        stream.Numbers(Rogue.m_rogue_i, n[25]);
        stream.Rows(Rogue.m_rogue_obj, n[26], n[27]);
        stream.Numbers(Achievements.m_achieve_i, n[17]);
        stream.Rows(Achievements.m_achieve_bit, n[18], n[19]);
        stream.Rows(Achievements.m_achieve_enemy, n[20], n[21]);
        // Has counts of its own, 22 and 23, though they are saved from the same constants as the
        // enemies' 20 and 21.
        stream.Rows(Achievements.m_achieve_skill, n[22], n[23]);
        stream.Numbers(Marks.m_monster_i, n[28]);
    }

    void Check(SaveStream stream, LoadDataManager tables)
    {
        User.Check(stream, tables);
        Items.Check(stream, tables);
        Characters.Check(stream, tables);
        Party.Check(stream, tables, onMap: User.m_user_i[USER_MAP_ID] != -1);
        Rogue.Check(stream, tables);
    }
}
