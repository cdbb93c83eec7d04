/*
 * Checks the save files byte by byte and what happens when they are damaged, older, missing or
 * cannot be written. File number n of a game is SD_PRIVATE_n.sav and belongs to slot n - 1, while
 * the shared file holds the settings and a summary of each slot. SaveLoadProc does both directions
 * and leaves a message in Fault when it fails. The tests change the arrays or the bytes directly,
 * go through that call and compare the result with the state in memory.
 */
using System.Security.Cryptography;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Save;

public class SaveFileTests
{
    [Fact]
    public void The_shared_file_of_a_first_start_has_its_fixed_layout()
    {
        using var world = new GameWorld();
        world.Save.Share_AllInitialize();
        Assert.True(world.Save.Share_FirstPlayCheck());
        // Each slot gets the same marks 1, 2 and 3, so this shows the order of blocks within a
        // slot, not the order of the slots.
        foreach (var slot in world.Save.Share.Slots)
            Mark(slot.m_slot_i, slot.m_slot_chara, slot.m_slot_chara_name);
        Assert.True(world.Save.SaveLoadProc(isSave: true, FILE_SHARE));

        var file = File.ReadAllBytes(world.PathOf("SD_SHARE.sav"));
        Assert.Equal(1204, file.Length);
        // The hash covers the whole file, so a changed order, size or starting value breaks it,
        // and with it the reading of files that players already have.
        Assert.Equal("b3365d50b32f497d", Hash(file));
    }

    /// <summary>
    /// An empty name and one outside ASCII give different hashes but the same length, so the name
    /// takes a fixed space in the file.
    /// </summary>
    [Theory]
    [InlineData("", "91b3630e6039bbdf")]
    [InlineData("アレン", "eb9748356f9cbf02")]
    public void A_slot_file_has_its_fixed_layout(string name, string hash)
    {
        using var world = new GameWorld();
        // GameWorld has just 100 materials; the table must have its full size before the game is
        // initialized for the length below to hold.
        world.Data.Mat_Create(MATERIAL_SIZE);
        world.Save.Private_AllInitialize(keepTimeAndMaterials: false);
        world.Save.Characters.m_chara_s[0] = name;
        var game = world.Save.Game;
        Mark(game.User.m_user_i, world.Events.Flags.m_ef, game.Items.m_weapon_sh, game.Items.m_armor_sh, game.Items.m_ring_sh,
            game.Items.m_skill_sh, game.Items.m_mat_sh, game.Characters.m_chara_sh, game.Characters.m_chara_i, game.Party.m_party_sh,
            game.Quests.m_quest_by, game.Marks.m_treasure_i, game.Jobs.m_job_i, game.Rogue.m_rogue_i, game.Rogue.m_rogue_obj,
            game.Achievements.m_achieve_i, game.Achievements.m_achieve_bit, game.Achievements.m_achieve_enemy,
            game.Achievements.m_achieve_skill, game.Marks.m_monster_i);
        Assert.True(world.Save.SaveLoadProc(isSave: true, 2), world.Save.Fault);

        var file = File.ReadAllBytes(world.PathOf("SD_PRIVATE_2.sav"));
        Assert.Equal(8140, file.Length);
        Assert.Equal(hash, Hash(file));
    }

    [Fact]
    public void A_damaged_game_is_refused_and_the_running_one_goes_on()
    {
        using var world = new GameWorld();
        var save = world.Save;
        save.Chara_NewEntry(3);
        save.User_AddGold(5000);
        world.Events.Flags[40] = true;
        Assert.True(save.SaveLoadProc(isSave: true, 2));
        var file = File.ReadAllBytes(world.PathOf("SD_PRIVATE_2.sav"));

        // Makes the running game differ from the file, so that a refused load that still changed
        // something would show up as 5,000 gold or a cleared flag 41.
        save.User_AddGold(1);
        world.Events.Flags[41] = true;
        foreach (var damaged in Damaged(file))
        {
            File.WriteAllBytes(world.PathOf("SD_PRIVATE_2.sav"), damaged);
            Assert.False(save.SaveLoadProc(isSave: false, 2));
            Assert.StartsWith("SD_PRIVATE_2.sav: ", save.Fault);
            Assert.Equal(5001, save.User_GetGold());
            Assert.True(world.Events.Flags[41]);
            // The refused bytes are also kept unchanged under a second name, and each new attempt
            // replaces the copy of the one before.
            Assert.Equal(damaged, File.ReadAllBytes(world.PathOf("SD_PRIVATE_2.sav.damaged")));
        }

        File.WriteAllBytes(world.PathOf("SD_PRIVATE_2.sav"), file);
        Assert.True(save.SaveLoadProc(isSave: false, 2));
        Assert.Equal((5000, true), (save.User_GetGold(), save.Chara_CheckEntry(3)));
        // A good load replaces the whole state: flag 41, set after the save, is off again.
        Assert.Equal((true, false), (world.Events.Flags[40], world.Events.Flags[41]));
    }

    static IEnumerable<byte[]> Damaged(byte[] file)
    {
        yield return [];
        yield return file[..1000];
        // Numbers are stored with the high byte first, so + 3 reaches the low byte of a four-byte
        // number and the + 1 below that of a two-byte one.
        yield return With(4 + 2 * 4 + 3, 101);   // more weapons than fit
        yield return With(404 + 1, 200);         // a ring among the weapons
        yield return With(3804 + 1, 100);        // a level beyond the last
        // GameWorld has 32 characters, 0 to 31, so 32 is the first id without a row.
        yield return With(4700 + 1, 32);         // a party member that nobody knows

        byte[] With(int offset, byte value)
        {
            // Each case works on a fresh copy; otherwise the damages would pile up and a later one
            // could be refused for an earlier reason.
            var changed = (byte[])file.Clone();
            (changed[offset - 1], changed[offset]) = (0, value);
            return changed;
        }
    }

    [Fact]
    public void A_file_with_smaller_tables_fills_the_front_of_ours()
    {
        using var world = new GameWorld();
        // 124 bytes come before the data, followed by six numbers of four bytes each.
        var old = SaveStream.ToWrite(124 + 6 * 4);
        old.Sizes(1, 0);
        old.Sizes(30, 6);
        old.Numbers([1, 0, 0, 0, 3600, 77], 6);
        world.Engine.Storage.Write("SD_PRIVATE_1.sav", old.Bytes, out _);
        world.Save.Chara_NewEntry(2);

        Assert.True(world.Save.SaveLoadProc(isSave: false, FILE_AUTO), world.Save.Fault);
        // The six stored numbers fill the start of the player block. The map id lies behind them
        // and keeps its starting value of -1.
        Assert.Equal((77, 3600, -1), (world.Save.User_GetGold(), world.Save.User_GetPlayTime(), world.Save.User.m_user_i[USER_MAP_ID]));
        // The old file holds no characters, and what it lacks is reset, so character 2 from the
        // running game must not survive.
        Assert.False(world.Save.Chara_CheckEntry(2));
    }

    /// <summary>
    /// Amounts are pulled to the nearest bound, as -50 to 0, but a talk speed of 9 and the largest
    /// int come back untouched. A bound added to those two would break their rows.
    /// </summary>
    [Theory]
    [InlineData(FILE_SHARE, SYS_PAD_ALPHA, -50, 0)]
    [InlineData(FILE_SHARE, SYS_PAD_SIZE, 1000, SYS_PAD_SIZE_EX)]
    [InlineData(FILE_SHARE, SYS_SAVE_SLOT_INDEX, -1, 0)]
    [InlineData(FILE_SHARE, SYS_TALK_SPEED, 9, 9)]
    [InlineData(FILE_AUTO, USER_ENC_SP_KEEPER_KILL_COUNT, -3, 0)]
    [InlineData(FILE_AUTO, USER_ENC_SP_KEEPER_COUNT, int.MaxValue, int.MaxValue)]
    public void Amounts_come_back_within_their_range_and_everything_else_as_it_was(int file, int word, int stored, int loaded)
    {
        using var world = new GameWorld();
        Words()[word] = stored;
        Assert.True(world.Save.SaveLoadProc(isSave: true, file));
        Assert.True(world.Save.SaveLoadProc(isSave: false, file), world.Save.Fault);
        Assert.Equal(loaded, Words()[word]);

        // Asked anew each time instead of being kept in a variable, so that the comparison reads
        // whatever array the load has left in place.
        int[] Words() => file == FILE_SHARE ? world.Save.Share.Sys.m_sys_i : world.Save.User.m_user_i;
    }

    [Fact]
    public void A_missing_file_changes_nothing()
    {
        using var world = new GameWorld();
        world.Save.User_AddGold(10);
        // A missing file counts as success, so true does not prove that anything was loaded;
        // callers who need to know must ask CheckSaveDataExists.
        Assert.True(world.Save.SaveLoadProc(isSave: false, 3));
        Assert.Equal(10, world.Save.User_GetGold());
    }

    [Fact]
    public void Summaries_follow_the_files()
    {
        using var world = new GameWorld();
        var save = world.Save;
        save.Chara_NewEntry(5);
        save.Party_Entry(2, 5, -1);
        save.User_AddGold(100);
        Assert.True(save.SaveLoadProc(isSave: true, 2));
        Assert.Equal((true, 100, 5, "chara 5", -1), (save.Slot_CheckExist(1, true), save.Slot_GetGold(1),
            save.Slot_GetCharaID(1, 0), save.Slot_GetCharaName(1, 0), save.Slot_GetCharaID(1, 1)));

        // A save that fails leaves the summary of what still lies there.
        Directory.CreateDirectory(world.PathOf("SD_PRIVATE_2.sav.new"));
        save.User_AddGold(100);
        Assert.False(save.SaveLoadProc(isSave: true, 2));
        // The running game has 200 gold by now, but the file still holds 100, and the summary has
        // to describe the file.
        Assert.Equal(100, save.Slot_GetGold(1));

        // The shared file is lost: the slots tell what it held.
        save.Share_AllInitialize();
        // With false the answer comes from the summary in memory, which was just wiped; with true
        // the file itself is looked at, as the end of this test shows.
        Assert.False(save.Slot_CheckExist(1, false));
        // Rebuilds the summaries by reading the slot files, which is why the gold is 100 and not
        // the 200 of the running game.
        save.Slot_AllRepair();
        Assert.Equal((true, 100), (save.Slot_CheckExist(1, false), save.Slot_GetGold(1)));

        File.Delete(world.PathOf("SD_PRIVATE_2.sav"));
        Assert.False(save.Slot_CheckExist(1, true));
    }

    /// <summary>Puts a number of its own into the last place of each block, so that none can be left out or change places unnoticed.</summary>
    static void Mark(params Array[] blocks)
    {
        for (var i = 0; i < blocks.Length; i++)
        {
            // One index for each dimension, so that a table of 100 by 4 is marked at [99, 3]. The
            // last place also reveals a block that was written too short.
            var last = Enumerable.Range(0, blocks[i].Rank).Select(blocks[i].GetUpperBound).ToArray();
            // The blocks differ in their element type, and SetValue does not narrow an int to a
            // short or byte by itself.
            blocks[i].SetValue(Convert.ChangeType(i + 1, blocks[i].GetType().GetElementType()!), last);
        }
    }

    /// <summary>Short enough for a failed test to show the whole of it.</summary>
    static string Hash(byte[] file) => Convert.ToHexStringLower(SHA256.HashData(file))[..16];
}
