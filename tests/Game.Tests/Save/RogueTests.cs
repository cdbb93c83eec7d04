/*
 * Checks the tower mode, in which a fresh game runs while the old one waits in a file of its own,
 * SD_PRIVATE_100.sav. Rogue_Setup puts the old game aside and Rogue_Revert or Rogue_Reset brings
 * it back with the materials that may leave the tower. Rogue_Create lays out a floor into the
 * numbers and object rows of the save, and Rogue_CreateObject turns those rows into people and
 * events of a map. BeforeTheTower prepares the old game and tables of a single row, and scripted
 * or seeded random numbers make each layout repeatable.
 */
using Fernway.Tests.Support;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Save;

public class RogueTests
{
    const int Charm = 98, Nut = 1;

    [Fact]
    public void The_old_game_waits_outside_and_gets_what_the_tower_lets_go()
    {
        using var world = BeforeTheTower();
        var save = world.Save;

        Assert.True(save.Rogue_Setup(nextLevel: false, new ScriptedRandom(0, 0)));
        Assert.Equal((0, 1, 1), (save.User_GetGold(), save.Chara_GetLevel(0), save.Chara_GetLevel(1)));
        // Character 4 was in the party outside but does not enter the tower.
        Assert.Equal([0, 1, -1, -1], Enumerable.Range(0, 4).Select(p => save.Party_GetID(p)));
        Assert.Equal((74, 75, 120, 121), (save.Item_GetID(ITEM_KIND_WEAPON, 0), save.Item_GetID(ITEM_KIND_WEAPON, 1),
            save.Item_GetID(ITEM_KIND_ARMOR, 0), save.Item_GetID(ITEM_KIND_ARMOR, 1)));
        // The charm is marked as a tower material, so its 250 pieces come along and the setup adds
        // one. The nuts stay outside.
        Assert.Equal((251, 0), (Count(save, Charm), Count(save, Nut)));
        world.Events.Flags[ConstantName.FLAG_ROGUE_FIRST_CLEAR] = true;
        // Flag 50 is set inside the tower and has to vanish on return, whereas the first clear is
        // carried out and flag 51 comes back with the old game.
        world.Events.Flags[50] = true;
        save.Rogue_AddScoreEnemy();

        save.Rogue_Revert();
        Assert.Equal(10, save.Sys_GetRogueHighScore());
        Assert.Equal((5000, 30), (save.User_GetGold(), save.Chara_GetLevel(0)));
        Assert.Equal([0, 1, 4, -1], Enumerable.Range(0, 4).Select(p => save.Party_GetID(p)));
        // 501 is the 250 charms of the old game plus the 251 from the tower. The nuts are simply
        // the old 12 again.
        Assert.Equal((501, 12), (Count(save, Charm), Count(save, Nut)));
        Assert.Equal((true, false, true), (world.Events.Flags[ConstantName.FLAG_ROGUE_FIRST_CLEAR], world.Events.Flags[50], world.Events.Flags[51]));
        Assert.False(save.Rogue_CheckEnable());
    }

    [Fact]
    public void A_full_disk_does_not_cost_the_game_outside()
    {
        using var world = BeforeTheTower();
        var save = world.Save;
        // A directory under the temporary name blocks the file in which the old game is put aside.
        var inTheWay = world.PathOf("SD_PRIVATE_100.sav.new");
        Directory.CreateDirectory(inTheWay);
        save.Rogue_Setup(nextLevel: false, new ScriptedRandom(0, 0));
        // The running game must not be saved while the old one has not reached the disk, or a
        // later load would have nothing to go back to. The old game therefore has to stay in
        // memory until a save succeeds.
        Assert.False(save.SaveLoadProc(isSave: true, FILE_AUTO));

        Directory.Delete(inTheWay);
        Assert.True(save.SaveLoadProc(isSave: true, FILE_AUTO));
        // After this load the old game can only be had from its file, so the reset below proves
        // that the second attempt really wrote it.
        Assert.True(save.SaveLoadProc(isSave: false, FILE_AUTO));
        save.Rogue_Reset();
        Assert.Equal((5000, 501), (save.User_GetGold(), Count(save, Charm)));
    }

    [Fact]
    public void Without_the_game_outside_nothing_is_given_twice()
    {
        using var world = BeforeTheTower();
        world.Save.Rogue_Setup(nextLevel: false, new ScriptedRandom(0, 0));
        Assert.True(world.Save.SaveLoadProc(isSave: true, FILE_AUTO));
        File.Delete(world.PathOf("SD_PRIVATE_100.sav"));
        world.Save.Rogue_Revert();
        // The run ends even though there is nothing to return to. The charms stay at 251: without
        // an old game to add them to, they must not be counted again.
        Assert.Equal((false, 251), (world.Save.Rogue_CheckEnable(), Count(world.Save, Charm)));
        Assert.Contains("SD_PRIVATE_100.sav", world.Engine.Tree.First<Toast>()?.Text);
    }

    [Theory]
    [InlineData(15, 9, 1, 8_055)]
    [InlineData(60, 1, 0, 100_000)]
    public void A_strong_boss_is_worth_more_to_a_weak_hero(int boss, int hero, int escapes, int score)
    {
        using var world = BeforeTheTower();
        var save = world.Save;
        // Stage level 1 reads row 0 of the level table, where the boss level is set below.
        save.Rogue.m_rogue_i[ROGUE_STAGE_LEVEL] = 1;
        save.Rogue.m_rogue_i[ROGUE_ESCAPE] = escapes;
        world.Data.m_rogue_level[0, ROGUE_LV_BOSS] = boss;
        save.Characters.m_chara_sh[0, CHARA_KIND_SH_LEVEL] = (short)hero;
        save.Rogue_AddScoreBoss();
        Assert.Equal(score, save.Rogue_GetScoreBoss());
    }

    [Fact]
    public void A_climb_goes_on_with_a_score_above_the_highest_record()
    {
        using var world = BeforeTheTower();
        var save = world.Save;
        save.Rogue_Setup(nextLevel: false, new ScriptedRandom(0, 0));
        // The run's own score must pass through the file uncut, even above the limit for the
        // total; a load that refused or trimmed it would spoil the climb.
        save.Rogue.m_rogue_i[ROGUE_SCORE_BOSS] = ConstantName.ROGUE_SCORE_TOTAL_MAX + 1;
        Assert.True(save.SaveLoadProc(isSave: true, FILE_AUTO));
        Assert.True(save.SaveLoadProc(isSave: false, FILE_AUTO), save.Fault);
        Assert.Equal(ConstantName.ROGUE_SCORE_TOTAL_MAX + 1, save.Rogue_GetScoreBoss());
    }

    [Fact]
    public void The_first_floor_is_laid_out_as_the_draws_fall()
    {
        using var world = BeforeTheTower();
        var (data, save) = (world.Data, world.Save);
        data.m_rogue_obj = new[,] { { 50, 3, 2 }, { 0, 0, 0 }, { 0, 0, 0 }, { 0, 2, 1 }, { 0, 0, 0 }, { 0, 0, 0 } };
        data.m_rogue_treasure = [10, 10, 10, 70];
        // With one possible find for each type, the draws decide only the type and the place, and
        // the ids 205, 310 and 7 in the rows below are certain.
        OnlyFind(data, ROGUE_ITEM_TYPE_RING, 205);
        OnlyFind(data, ROGUE_ITEM_TYPE_MAT, 310);
        OnlyFind(data, ROGUE_ITEM_TYPE_FRIEND, 7);
        save.Rogue.m_rogue_i[ROGUE_STAGE_LEVEL] = 1;

        // Eight cells wide; the ground is six by two.
        var heights = new short[8 * 4];
        for (var y = 1; y <= 2; y++)
            heights.AsSpan(y * 8 + 1, 6).Fill(4);
        // Rogue_Create takes these numbers strictly in order. One draw more, fewer or earlier
        // shifts the meaning of all that follow, so a change there means working out this list
        // again.
        var random = new ScriptedRandom(3, 3, 99, 0, 25, 84, 30, 93, 0, 0, 0, 0, 0, 0, 99, 0, 0, 0, 0, 0);
        save.Rogue_Create(new FloorGrid(8, heights, _ => true), random);

        // Shows that the layout used up the list exactly, with no number left over.
        Assert.True(random.Done);
        Assert.Equal(1.08f, save.Rogue_GetStartPos().X, 3);
        Assert.Equal(-0.48f, save.Rogue_GetStartPos().Y, 3);
        Assert.Equal([5, 1], save.Rogue.m_rogue_i[ROGUE_NEXT_POS_X..(ROGUE_NEXT_POS_Y + 1)]);
        // The third and fourth numbers of a row are its cell, so the objects stand side by side at
        // x 1, 2 and 3 of the first ground line.
        Assert.Equal([0, 23, 1, 1, 1, 205], Row(save, 0));
        Assert.Equal([0, 34, 2, 1, 1, 310], Row(save, 1));
        Assert.Equal([3, 0, 3, 1, 1, 7], Row(save, 2));
        Assert.Equal(3, save.Rogue_TreasureGetCreateLength());
        Assert.Equal([3, 0, 0], Enumerable.Range(0, 3).Select(save.Rogue_TreasureEquipLevel));
    }

    [Fact]
    public void In_a_narrow_passage_nothing_stands_in_the_way()
    {
        using var world = BeforeTheTower();
        // The same world serves all fifty seeds, so each floor must also clear the object rows
        // that the one before it left.
        for (var seed = 0; seed < 50; seed++)
        {
            var places = PlaceFortyObjects(world, width: 12, height: 1, seed);
            var (start, exit) = (world.Save.Rogue.m_rogue_i[ROGUE_START_POS_X], world.Save.Rogue.m_rogue_i[ROGUE_NEXT_POS_X]);
            var (left, right) = (Math.Min(start, exit), Math.Max(start, exit));
            // In a passage one cell high, anything between start and exit would block the way, so
            // both ends and all cells between them stay free.
            Assert.DoesNotContain(places, x => x >= left && x <= right);
            // Whoever stands behind somebody else could not be reached.
            Assert.True(places.Count(x => x < left) <= 1 && places.Count(x => x > right) <= 1);
        }
    }

    [Fact]
    public void A_floor_holds_no_more_than_the_save_remembers()
    {
        using var world = BeforeTheTower();
        Assert.Equal(ROGUE_OBJ_LIMIT, PlaceFortyObjects(world, width: 12, height: 12, seed: 1).Count);
    }

    static List<int> PlaceFortyObjects(GameWorld world, int width, int height, int seed)
    {
        // An empty table switches off the other kinds of object; this one kind is then asked for
        // at a rate of 100 and at least 40 times, more than a floor can take.
        world.Data.m_rogue_obj = new int[6, 3];
        (world.Data.m_rogue_obj[ROGUE_OBJ_TYPE_CHANGE_JOB, ROGUE_OBJ_I_RATE], world.Data.m_rogue_obj[ROGUE_OBJ_TYPE_CHANGE_JOB, ROGUE_OBJ_I_MIN],
            world.Data.m_rogue_obj[ROGUE_OBJ_TYPE_CHANGE_JOB, ROGUE_OBJ_I_MAX]) = (100, 40, 41);
        world.Save.Rogue.m_rogue_i[ROGUE_STAGE_LEVEL] = 2;
        var heights = new short[width * height];
        Array.Fill(heights, (short)4);
        world.Save.Rogue_Create(new FloorGrid(width, heights, _ => true), new SeededRandom(seed));
        // A row whose type is -1 is unused. Only the x of the others is returned, which is enough
        // for a map one cell high.
        return [.. Enumerable.Range(0, ROGUE_OBJ_LIMIT).Select(row => Row(world.Save, row)).Where(row => row[0] != -1).Select(row => row[2])];
    }

    [Fact]
    public void A_boss_guards_the_stairs_and_used_places_stay_away()
    {
        using var world = BeforeTheTower();
        var save = world.Save;
        var run = save.Rogue.m_rogue_i;
        (run[ROGUE_STAGE_LEVEL], run[ROGUE_NEXT_POS_X], run[ROGUE_NEXT_POS_Y]) = (5, 7, 8);
        // The fifth number tells whether an object is still there. The first job changer has 0 and
        // must not appear on the map; the second has 1 and must.
        int[][] objects = [[ROGUE_OBJ_TYPE_ITEM, 0, 0, 0, 1, 0], [ROGUE_OBJ_TYPE_CHANGE_JOB, 0, 1, 0, 0, 0], [ROGUE_OBJ_TYPE_CHANGE_JOB, 0, 2, 0, 1, 0]];
        for (var row = 0; row < objects.Length; row++)
            objects[row].CopyTo(Util.Row(save.Rogue.m_rogue_obj, row));

        var map = save.Rogue_CreateObject(new MapDataObject { m_tile_set = "", m_tile_map = "", m_locat_datas = [new()] });
        // The exit and the boss share column 7, and both come before the people from the object
        // rows. The item is not a person and is missing here.
        Assert.Equal([(ROGUE_NPC_ID_EXIT, 7), (ROGUE_NPC_ID_BOSS, 7), (ROGUE_NPC_ID_CHANGE_JOB, 2)],
            map.m_npc_datas.Select(npc => (npc.m_self_id, npc.m_pos_x)));
        Assert.Equal(4, map.m_evt_datas.Length);
    }

    static GameWorld BeforeTheTower()
    {
        var world = new GameWorld();
        var (data, save) = (world.Data, world.Save);
        data.m_rogue_map_range = [1];
        data.m_rogue_map_name = [["floor"]];
        data.m_rogue_area_s = ["moss"];
        data.m_rogue_area_i = new int[1, ROGUE_AREA_I_LENGTH];
        data.m_rogue_level = new int[1, ROGUE_LV_LENGTH];
        data.m_mat_rogue[Charm] = true;
        // GameWorld allows 99 of each material, which would cut both the 250 charms here and the
        // 501 after the return.
        data.m_mat_i[Charm, MAT_I_HAVE_LIMIT] = 999;
        foreach (var id in new[] { 0, 1, 4 })
        {
            save.Chara_NewEntry(id);
            save.Party_Entry(id, overwrite: false);
        }
        save.Chara_SetLevel(0, 30);
        save.User_AddGold(5000);
        save.Item_NewAdd(ITEM_KIND_MATERIAL, Charm, 250);
        save.Item_NewAdd(ITEM_KIND_MATERIAL, Nut, 12);
        world.Events.Flags[51] = true;
        return world;
    }

    static void OnlyFind(LoadDataManager data, int type, int id)
    {
        data.m_rogue_item_i[type] = new[,] { { id, 1, ROGUE_ITEM_TREND_NORMAL, 0 } };
        // The second table covers fewer types than the first, so a type beyond its end, such as a
        // friend, has no entry to fill.
        if (type < ROGUE_ITEM_B_ARRAY_LENGTH)
            data.m_rogue_item_b[type] = new[,] { { true, false } };
    }

    static int Count(SaveDataManager save, int material) => save.Items.m_mat_sh[material, MAT_SH_COUNT];
    static int[] Row(SaveDataManager save, int row) => [.. Enumerable.Range(0, ROGUE_OBJ_LENGTH).Select(k => save.Rogue.m_rogue_obj[row, k])];
}
