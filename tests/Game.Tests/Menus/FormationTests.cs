/*
 * Checks which changes of the party are refused and what an allowed change does to places and
 * equipment. Of builds a save without a played game and writes the party straight into its table.
 * Formation is handed no world, so the world has to exist before it is asked.
 */
using Fernway.Menus;
using Fernway.Tests.Save;
using static Fernway.Save.SaveDataManager;
using static Fernway.Menus.Formation;

namespace Fernway.Tests.Menus;

public sealed class FormationTests
{
    /// <summary>Everybody up to number 7 has joined.</summary>
    static GameWorld Of(params int[] party)
    {
        var world = new GameWorld();
        for (var id = 0; id < 8; id++)
            world.Save.Chara_NewEntry(id);
        // Places without an argument keep what a new save holds.
        for (var p = 0; p < party.Length; p++)
            world.Save.Party.m_party_sh[p, PARTY_KIND_SH_ID] = (short)party[p];
        return world;
    }

    /// <summary>
    /// In the party 0, 1, 2, character 1 may swap with 2 but neither leave nor give way to 5, while
    /// 2 may do both. Character 0 cannot be moved, and 6 cannot come in because it is inactive. The
    /// pair -1, -1 stands for no refusal.
    /// </summary>
    [Theory]
    [InlineData(1, Nobody, DIALOG_KIND_NOT_RELEASE, 1)]
    [InlineData(1, 5, DIALOG_KIND_NOT_RELEASE, 1)]
    [InlineData(1, 2, -1, -1)]
    [InlineData(2, Nobody, -1, -1)]
    [InlineData(2, 5, -1, -1)]
    [InlineData(2, 0, DIALOG_KIND_NOT_EDIT, 0)]
    [InlineData(3, 6, DIALOG_KIND_NOT_EDIT, 6)]
    public void Heroes_stay_in_the_party(int place, int pick, int dialog, int about)
    {
        using var world = Of(0, 1, 2, -1);
        world.Save.Chara_SetActive(6, false);
        Assert.Equal((dialog, about), new Formation(-1).Refusal(place, pick) ?? (-1, -1));
    }

    [Fact]
    public void Somebody_has_to_stay()
    {
        using var world = Of(4);
        Assert.Equal((DIALOG_KIND_NOT_RELEASE_ONE, 4), new Formation(-1).Refusal(0, Nobody));
    }

    [Fact]
    public void Members_change_places_and_others_take_them()
    {
        using var world = Of(0, 1, 2, 3);
        var party = new Formation(-1);
        Assert.False(party.CanHandOver(2, 3));
        // The places go from 0, 1, 2, 3 to 0, 1, 3, 2, then 0, 1, 3, 5, then 0, 1, -1, 5; Align
        // closes the gap.
        party.Change(2, 3);
        Assert.True(party.CanHandOver(3, 5));
        party.Change(3, 5);
        party.Change(2, Nobody);
        party.Align();
        Assert.Equal([0, 1, 5, -1], Enumerable.Range(0, PARTY_MAX).Select(place => party[place]));
    }

    [Fact]
    public void What_the_other_cannot_wear_is_taken_off()
    {
        using var world = Of(0, 1, 2, 3);
        var (save, data) = (world.Save, world.Data);
        for (var row = 0; row < 2; row++)
            data.m_equip_i[ITEM_KIND_WEAPON][row, LoadDataManager.EQUIP_I_CATEGORY] = row;
        // Character 2 may wear both categories and 3 only category 1, so the swap gives weapon 1
        // to 2 and leaves 3 with nothing.
        data.m_chara_equip[2, 0] = data.m_chara_equip[2, 1] = data.m_chara_equip[3, 1] = true;
        save.Chara_SetEquip(2, CHARA_KIND_SH_WEAPON, save.Item_NewAdd(ITEM_KIND_WEAPON, 0));
        save.Chara_SetEquip(3, CHARA_KIND_SH_WEAPON, save.Item_NewAdd(ITEM_KIND_WEAPON, 1));

        Formation.HandOver(2, 3, passives: true);
        Assert.Equal((1, -1), (save.Chara_GetEquipID(2, CHARA_KIND_SH_WEAPON), save.Chara_GetEquipID(3, CHARA_KIND_SH_WEAPON)));
    }
}
