/*
 * Checks how the save manager stores what the player owns and who wears it. Equipment lies in
 * numbered rows that Item_NewAdd hands out and the later calls take back as their handle, whereas
 * a material has a fixed row and only its count changes. Characters refer to equipment by row, so
 * one piece can have one wearer at a time. Each test sets the few table cells it needs in its own
 * GameWorld.
 */
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Save;

public class InventoryTests
{
    [Fact]
    public void A_piece_takes_the_first_empty_row()
    {
        using var world = new GameWorld();
        var save = world.Save;
        // The same id may fill many rows; the returned row, not the id, tells the pieces apart.
        for (var i = 0; i < WEAPON_SIZE; i++)
            Assert.Equal(i, save.Item_NewAdd(ITEM_KIND_WEAPON, 7));
        Assert.Equal((-1, false), (save.Item_NewAdd(ITEM_KIND_WEAPON, 7), save.Item_CheckEquipFreeSpace(ITEM_KIND_WEAPON, 1)));
        save.Item_Release(ITEM_KIND_WEAPON, 2);
        // One row was released, so a request for one fits and a request for two does not.
        Assert.Equal((true, false), (save.Item_CheckEquipFreeSpace(ITEM_KIND_WEAPON, 1), save.Item_CheckEquipFreeSpace(ITEM_KIND_WEAPON, 2)));
        Assert.Equal(2, save.Item_NewAdd(ITEM_KIND_WEAPON, 8));
        Assert.Equal((8, true), (save.Item_GetID(ITEM_KIND_WEAPON, 2), save.Item_GetNewFlag(ITEM_KIND_WEAPON, 2)));
    }

    [Fact]
    public void Materials_stay_within_their_limit_and_are_remembered()
    {
        using var world = new GameWorld();
        var save = world.Save;
        save.Item_NewAdd(ITEM_KIND_MATERIAL, 5, 97);
        save.Item_ClearNewFlag(ITEM_KIND_MATERIAL, 5);
        save.Item_NewAdd(ITEM_KIND_MATERIAL, 5, 5);
        // 97 + 5 would be 102, but GameWorld sets the limit to 99. The second gain does not raise
        // the new flag again, because the material was already known.
        Assert.Equal((99, false), (save.Items.m_mat_sh[5, MAT_SH_COUNT], save.Item_GetNewFlag(ITEM_KIND_MATERIAL, 5)));
        save.Item_Release(ITEM_KIND_MATERIAL, 5);
        Assert.False(save.Item_CheckHave(ITEM_KIND_MATERIAL, 5));
        // Row 5 still answers 300 + 5 after its count fell to zero, while row 6, never obtained,
        // answers -1.
        Assert.Equal((305, -1), (save.Item_GetID(ITEM_KIND_MATERIAL, 5), save.Item_GetID(ITEM_KIND_MATERIAL, 6)));
    }

    [Fact]
    public void Strength_shows_in_the_name_and_ends_at_five()
    {
        using var world = new GameWorld();
        var save = world.Save;
        world.Data.m_equip_s[ITEM_KIND_ARMOR][3, EQUIP_S_NAME] = "Coat";
        // Armor ids start at 100, so id 103 reads its name from row 3 of the armor table.
        var row = save.Item_NewAdd(ITEM_KIND_ARMOR, 103);
        Assert.Equal("Coat", save.Item_GetName(ITEM_KIND_ARMOR, row));
        Assert.False(save.Item_AddStrengthLevel(ITEM_KIND_ARMOR, row, 3));
        Assert.Equal("Coat+3", save.Item_GetName(ITEM_KIND_ARMOR, row));
        Assert.True(save.Item_CheckHave(ITEM_KIND_ARMOR, 103, checkLevel: true, 3));
        // The result is true once the top level is reached: 0 + 3 gives false, 3 + 3 is cut to 5
        // and gives true.
        Assert.True(save.Item_AddStrengthLevel(ITEM_KIND_ARMOR, row, 3));
        Assert.Equal(5, save.Item_GetStrengthLevel(ITEM_KIND_ARMOR, row));
        Assert.Equal(5, save.Item_GetStrengthLevel(ITEM_KIND_ARMOR, row, useNextLevel: true));
    }

    [Fact]
    public void What_one_puts_on_another_takes_off()
    {
        using var world = new GameWorld();
        var save = world.Save;
        save.Chara_NewEntry(3);
        save.Chara_NewEntry(5);
        var skill = save.Item_NewAdd(ITEM_KIND_SKILL, 1);
        save.Chara_SetEquip(3, CHARA_KIND_SH_SKILL_1, skill);
        Assert.Equal(3, save.Chara_CheckOtherCharacterEquip(5, CHARA_KIND_SH_SKILL_0, skill));

        save.Chara_SetEquip(5, CHARA_KIND_SH_SKILL_0, skill);
        Assert.Equal((false, 5), (save.Chara_CheckEquip(3, CHARA_KIND_SH_SKILL_1), save.Item_GetEquipUserID(ITEM_KIND_SKILL, skill)));
        // Moving a skill between two slots of one character must also empty the old slot, or the
        // same row would be worn twice.
        save.Chara_SetEquip(5, CHARA_KIND_SH_SKILL_1, skill);
        Assert.False(save.Chara_CheckEquip(5, CHARA_KIND_SH_SKILL_0));
    }

    [Fact]
    public void A_slot_that_opens_later_is_empty_but_its_skill_is_there()
    {
        using var world = new GameWorld();
        // The 8 keeps the second slot shut for a newcomer. His skill 5 must then go to the
        // inventory without being worn.
        var (data, save) = (world.Data, world.Save);
        (data.m_chara_i[2, CHARA_I_SKILL_0], data.m_chara_i[2, CHARA_I_SKILL_1], data.m_chara_i[2, CHARA_I_SLOT_RELEASE_1]) = (4, 5, 8);
        save.Chara_NewEntry(2);
        Assert.Equal((4, -1), (save.Chara_GetEquipID(2, CHARA_KIND_SH_SKILL_0), save.Chara_GetEquipID(2, CHARA_KIND_SH_SKILL_1)));
        Assert.True(save.Item_CheckHave(ITEM_KIND_SKILL, 5));
        Assert.Equal(0, save.Achieve_GetBitCount(ACHIEVE_KIND_BIT_GET_PSV));
    }
}
