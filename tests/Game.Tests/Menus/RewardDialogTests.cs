/*
 * Checks the window that tells of a found treasure or a gift, once requested directly from the
 * field and once through a script. The first test goes into the details and back out again, with
 * Treasure_CheckProc telling whether the window is still at work. The second fills the weapon rows
 * to a known rest, lets a script hand over a gift and compares the message with the rows that are
 * left.
 */
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.EventNames;
using static Fernway.Script.LoadDataManager;
using static Fernway.Tests.Script.ScriptContent;

namespace Fernway.Tests.Menus;

public sealed class RewardDialogTests
{
    [Theory]
    [InlineData(eTreasureType.Item, 2, "Brass Pole", "Can Be Equipped By")]
    [InlineData(eTreasureType.Skill, 3, "Fireproof", "Resists fire.")]
    [InlineData(eTreasureType.Friend, 8, "Ploddle", "Stand Fast")]
    [InlineData(eTreasureType.Job, 2, "Gardener", "Itch Powder")]
    [InlineData(eTreasureType.Gold, 0, "1234", null)]
    [InlineData(eTreasureType.None, 0, "It's empty.", null)]
    public void Triangle_tells_more_and_cross_leads_back_step_by_step(eTreasureType type, int id, string name, string? more)
    {
        using var game = PlayedGame.On("Test_1");
        SaveDataManager.Instance.Chara_NewEntry(8);
        var field = game.Field!;
        field.Treasure_RequestProcStart(type, id, count: 1234, saveP: -1);
        Assert.True(field.Treasure_CheckProc());
        game.WaitForText(name);

        game.Press(Keys.V);
        // OK goes out of sight while the details are open. Gold and an empty chest have no
        // details, so there the key must change nothing.
        Assert.Equal(more == null, game.Shows("OK"));
        if (more != null)
        {
            Assert.True(game.Shows(more));
            game.Press(Keys.X);
            // The first X only leaves the details: the window is still at work and its OK is back.
            // The X after this block ends it.
            Assert.True(field.Treasure_CheckProc() && game.Shows("OK") && !game.Shows(more));
        }
        game.Press(Keys.X);
        Assert.False(field.Treasure_CheckProc() || game.Shows(name));
    }

    [Theory]
    [InlineData(eTreasureType.Item, 3, 3, "You can't carry any more Weapons.", 2)]
    [InlineData(eTreasureType.Item, 3, 2, "You got something!", 0)]
    [InlineData(eTreasureType.Item, 300, 3, "You got something!", 2)]
    [InlineData(eTreasureType.Skill, 3, 1, "You already have Fireproof.", 2)]
    public void A_script_gives_the_whole_of_its_gift_or_says_why_not(eTreasureType type, int id, long count, string told, int freeRows)
    {
        using var game = PlayedGame.On("Test_1");
        var save = SaveDataManager.Instance;
        // Stops when three weapons no longer fit, which leaves two free rows. Three of weapon 3
        // are then refused and 2 rows stay free, two of them fit and leave 0, and the three of
        // item 300 take no weapon row.
        while (save.Item_CheckEquipFreeSpace(ITEM_KIND_WEAPON, 3))
            save.Item_NewAdd(ITEM_KIND_WEAPON, 1);
        save.Item_NewAdd(ITEM_KIND_SKILL, 3);
        Play(EV_MAP_ITEM_GET, type, id, count, EV_MAP_ITEM_GET_WAIT, EV_FINISH);
        game.WaitForText(told);
        Assert.Equal(told.StartsWith("You got"), game.Shows("You got something!"));
        // A row whose id is -1 is free. Counting them shows that a refused gift was not given in
        // part.
        Assert.Equal(freeRows, Enumerable.Range(0, WEAPON_SIZE).Count(row => save.Item_GetID(ITEM_KIND_WEAPON, row) == -1));
        game.Player.Wait(1);
        game.Press(Keys.Enter);
        Assert.True(game.Field!.TakesKeys && !game.Shows(told) && !EventManager.Instance.CheckNowEvtPlaying());
    }
}
