/*
 * Checks how a hero's status adds up from level growth, materials in the bag and worn equipment.
 * LevelTwelve fills the data tables of a fresh GameWorld by hand, enters the hero and hands the
 * world to the first two tests; the third builds a world with materials alone. Equip only writes a
 * row of the equipment table, whereas Material also puts the item into the bag. The rows have to
 * be written before the save is asked, because the expected numbers rest on them.
 */
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Save;

public class StatusTests
{
    const int Hero = 0;

    [Theory]
    [InlineData(STATUS_PHYSICAL, 97)]
    [InlineData(STATUS_HP, 704)]
    [InlineData(STATUS_AT, 162)]
    public void Level_materials_and_equipment_add_up_in_their_order(int status, int value)
    {
        using var world = LevelTwelve();
        Assert.Equal(value, world.Save.Chara_GetStatus(Hero, status));
    }

    [Fact]
    public void Equipment_can_be_left_out_or_tried_on()
    {
        using var world = LevelTwelve();
        var save = world.Save;
        // Against the full 162 this lacks 50: the weapon's 30, the armour's 3, and 17 that come
        // from the weapon's rate of 12 percent.
        Assert.Equal(112, save.Chara_GetStatus(Hero, STATUS_AT, calcEquip: false));
        // Without the weapon only the armour's 3 stay.
        Assert.Equal(115, save.Chara_GetStatus(Hero, STATUS_AT, weapon: EQUIP_NOTHING));

        // Weapon 2 has no effect of its own, so 112 + 50 + 3 = 165, whether it is named by what
        // Item_NewAdd returns or by its id.
        Equip(world, ITEM_KIND_WEAPON, id: 2, value: 50);
        Assert.Equal(165, save.Chara_GetStatus(Hero, STATUS_AT, weapon: save.Item_NewAdd(ITEM_KIND_WEAPON, 2)));
        Assert.Equal(165, save.Chara_GetStatus(Hero, STATUS_AT, data: 2));
        // Trying something on changes nothing that is worn, so weapon 1 counts again.
        Assert.Equal(162, save.Chara_GetStatus(Hero, STATUS_AT));
    }

    [Fact]
    public void Materials_bound_to_a_job_a_stage_or_the_tower_count_only_there()
    {
        using var world = new GameWorld();
        var save = world.Save;
        // Each amount fills a decimal place of its own, so a sum tells which materials counted:
        // 101 is the first and the third.
        Material(world, 1, eItemEff.AT, 1);
        Material(world, 2, eItemEff.AT, 10, MAT_FLAG_JOB, 3);
        Material(world, 3, eItemEff.AT, 100, MAT_FLAG_ELEMENT, 4);
        Material(world, 4, eItemEff.AT, 1000, MAT_FLAG_ROGUELIKE);
        // Job 5 passes for job 3 from here on, so the material bound to job 3 counts for it as
        // well.
        world.Data.m_job_i[5, JOB_I_OVERWRITE_ID] = 3;

        Assert.Equal(1, save.ItemEff_GetValue(eItemEff.AT));
        Assert.Equal(11, save.ItemEff_GetValue(eItemEff.AT, job: 3));
        Assert.Equal(11, save.ItemEff_GetValue(eItemEff.AT, job: 5));
        Assert.Equal(101, save.ItemEff_GetValue(eItemEff.AT, job: 4, element: 4));
        save.Rogue.m_rogue_i[ROGUE_ENABLE] = 1;
        Assert.Equal(1001, save.ItemEff_GetValue(eItemEff.AT));
        // The tower is still on, so the fall from 1001 to 1 comes from the material's leaving the
        // bag.
        save.Item_Release(ITEM_KIND_MATERIAL, 4);
        Assert.Equal(1, save.ItemEff_GetValue(eItemEff.AT));
    }

    static GameWorld LevelTwelve()
    {
        var world = new GameWorld();
        var data = world.Data;
        data.m_grow_up = new[,] { { 3, 4, 0, 0 } };
        // Level 12 lies in the second range, so the change of factor from 1.5 to 2 falls within
        // the hero's growth.
        data.m_grow_range = new[,] { { 1, 10 }, { 11, 99 } };
        data.m_grow_factor = new[,] { { 1.5f, 0, 0, 0, 0 }, { 2f, 0, 0, 0, 0 } };
        for (var status = 0; status < GROW_UP_TYPE_LENGTH; status++)
            data.m_chara_grow[Hero, status, CHARA_GROW_STATUS] = 1;
        data.m_chara_i[Hero, CHARA_I_HP] = 40;
        data.m_chara_i[Hero, CHARA_I_AT] = 20;
        data.m_chara_i[Hero, CHARA_I_LEVEL] = 12;

        Equip(world, ITEM_KIND_WEAPON, id: 1, value: 30, eItemEff.AT_Rate, 12);
        Equip(world, ITEM_KIND_ARMOR, id: 101, value: 0, eItemEff.AT, 3);
        Equip(world, ITEM_KIND_RING, id: 201, value: 0, eItemEff.HP_Rate, 5);
        // The row is given directly here, so 1 has to be the row that Equip_GetIndex finds for
        // ring 201.
        data.m_equip_i[ITEM_KIND_RING][1, EQUIP_I_STR_EFF_KIND] = (int)eItemEff.HP;
        data.m_equip_i[ITEM_KIND_RING][1, EQUIP_I_STR_EFF_VALUE_2] = 12;
        (data.m_chara_i[Hero, CHARA_I_WEAPON], data.m_chara_i[Hero, CHARA_I_ARMOR], data.m_chara_i[Hero, CHARA_I_RING]) = (1, 101, 201);
        world.Save.Chara_NewEntry(Hero);
        // This needs a ring at index 0 of the bag, and so it follows Chara_NewEntry.
        world.Save.Item_AddStrengthLevel(ITEM_KIND_RING, 0, 2);

        Material(world, 1, eItemEff.HP_Rate, 10);
        Material(world, 2, eItemEff.HP, 30);
        Material(world, 3, eItemEff.AT_Rate, 10);
        Material(world, 4, eItemEff.AT, 7);
        return world;
    }

    static void Equip(GameWorld world, int kind, int id, int value, eItemEff effect = eItemEff.None, int amount = 0)
    {
        var (table, row) = (world.Data.m_equip_i[kind], Equip_GetIndex(kind, id));
        (table[row, EQUIP_I_VALUE], table[row, EQUIP_I_EFF], table[row, EQUIP_I_EFF_VALUE_2]) = (value, (int)effect, amount);
    }

    /// <summary>
    /// The index serves both as the row to fill and as the id to add, so a second call with the
    /// same index overwrites the first one's effect.
    /// </summary>
    static void Material(GameWorld world, int index, eItemEff effect, int amount, int flag = MAT_FLAG_NONE, int flagValue = 0)
    {
        var table = world.Data.m_mat_i;
        (table[index, MAT_I_EFF_TYPE], table[index, MAT_I_EFF_VALUE]) = ((int)effect, amount);
        (table[index, MAT_I_FLAG], table[index, MAT_I_FLAG_VALUE]) = (flag, flagValue);
        world.Save.Item_NewAdd(ITEM_KIND_MATERIAL, index);
    }
}
