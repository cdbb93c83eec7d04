/*
 * Buys and sells in shop 1 by keys, and checks gold, items and the lists on screen. InShop starts
 * a game with a given amount of gold and opens the shop over the field; the tests then read the
 * outcome from the save data. The last test leaves the keys out and works on a Trade directly,
 * with prices and limits written into the tables.
 */
using Fernway.Menus;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Menus;

public sealed class ShopTests
{
    /// <summary>
    /// Fern and IronNut are numbers as the shop counts them. Less MAT_ID_SUB they give the row in
    /// the table of materials, which is also the id that Item_NewAdd takes.
    /// </summary>
    const int Shop = 1, HandBell = 11, CowBell = 12, Fern = 300, IronNut = 301;

    static SaveDataManager Save => SaveDataManager.Instance;

    static PlayedGame InShop(int gold)
    {
        var game = PlayedGame.On("Test_1");
        Save.User_AddGold(gold);
        game.Field!.Shop_RequestProcStart(Shop);
        // One step lets the field take up the request before the first key is pressed.
        game.Player.Step();
        return game;
    }

    [Fact]
    public void Keys_buy_a_weapon_and_several_of_a_material_and_the_game_is_saved()
    {
        using var game = InShop(gold: 570);
        game.Press(Keys.Enter, Keys.Down, Keys.Enter, Keys.Enter);
        Assert.True(Save.Item_CheckHave(ITEM_KIND_WEAPON, CowBell));
        // The Cow Bell costs 130: 570 - 130 = 440.
        Assert.Equal(440, Save.User_GetGold());

        game.Press(Keys.Q, Keys.Down, Keys.Enter);
        // From one the way down leads to the most that the gold is enough for.
        game.Press(Keys.Down, Keys.Enter, Keys.Enter);
        // With 440 gold at 80 each, five nuts are the most that can be paid: 5 * 80 = 400, which
        // leaves 40.
        Assert.Equal((5, 40), (ShownItem.Offered(IronNut).Count, Save.User_GetGold()));

        game.Press(Keys.X, Keys.X);
        Assert.False(game.Field!.WindowIsOpen);
        // These 1,000 exist only in memory. Loading slot 1 brings back 40, so the shop itself must
        // have saved after the purchases.
        Save.User_AddGold(1000);
        Assert.True(Save.SaveLoadProc(isSave: false, 1));
        Assert.Equal(40, Save.User_GetGold());
    }

    [Fact]
    public void A_quest_achieved_by_a_purchase_is_announced_on_leaving()
    {
        const int Shopping = 5;
        using var game = InShop(gold: 1_000);
        Save.Quest_SetReleaseActive(Shopping, true);
        game.Press(Keys.Enter);
        // Three purchases are made before leaving. The message must wait until the two X have
        // closed the shop.
        for (var purchase = 0; purchase < 3; purchase++)
            game.Press(Keys.Enter, Keys.Enter, Keys.Down);
        game.Press(Keys.X, Keys.X);
        game.WaitForText(LocaleTextNames.GetLocaleText(LocaleTextNames.QUEST_NEW_CLEAR_DIALOG_ID));
    }

    [Fact]
    public void Too_little_gold_is_told_and_nothing_is_paid()
    {
        using var game = InShop(gold: 59);
        game.Press(Keys.Enter, Keys.Enter);
        Assert.True(game.Shows("You don't have enough gold."));
        game.Press(Keys.Enter, Keys.X);
        Assert.True(game.Shows("Sell"));
        Assert.Equal(59, Save.User_GetGold());
    }

    [Fact]
    public void What_is_sold_out_leaves_the_list_and_what_is_worn_is_not_in_it()
    {
        using var game = InShop(gold: 0);
        Save.Item_NewAdd(ITEM_KIND_WEAPON, HandBell);
        Save.Item_NewAdd(ITEM_KIND_MATERIAL, Fern - LoadDataManager.MAT_ID_SUB, 2);
        game.Press(Keys.Right, Keys.Enter);
        Assert.True(game.Shows("Hand Bell"));
        // The Hook Pole is worn, so it may not be offered for sale.
        Assert.False(game.Shows("Hook Pole"));
        game.Press(Keys.Enter, Keys.Enter);
        Assert.False(game.Shows("Hand Bell"));
        // The player had nothing before, so the 30 gold are the price paid for the Hand Bell.
        Assert.Equal(30, Save.User_GetGold());
    }

    [Fact]
    public void A_filter_is_asked_about_and_gone_when_the_list_is_left()
    {
        using var game = InShop(gold: 0);
        Save.Item_NewAdd(ITEM_KIND_WEAPON, HandBell);
        game.Press(Keys.Right, Keys.Enter, Keys.V);
        Assert.True(game.Shows("Unstrengthened"));
        game.Press(Keys.Enter, Keys.X, Keys.Right, Keys.Enter);
        Assert.False(game.Shows("Hand Bell"));
        // Leaves the list and enters it again. The Hand Bell is back without the filter having
        // been changed by hand.
        game.Press(Keys.X, Keys.Enter);
        Assert.True(game.Shows("Hand Bell"));
    }

    [Theory]
    [InlineData(Keys.V, Keys.C), InlineData(Keys.C, Keys.V), InlineData(Keys.C, Keys.Enter), InlineData(Keys.Enter, Keys.C)]
    public void A_press_that_arrives_under_another_window_is_not_taken_for_a_row(Keys first, Keys second)
    {
        using var game = InShop(gold: 0);
        // Row 1 is what the details button's number would name: a weapon that is worn, and so not on the list.
        Save.Chara_NewEntry(1);
        var worn = Save.Characters.m_chara_sh[1, CHARA_KIND_SH_WEAPON];
        Assert.Equal(1, worn);
        var spare = Save.Item_NewAdd(ITEM_KIND_WEAPON, HandBell);
        game.Press(Keys.Right, Keys.Enter);
        game.Player.Press(first);
        // Much shorter than the 0.6 seconds of Press, so the second key comes in while the window
        // of the first is only just opening.
        game.Player.Wait(0.05);
        game.Press(second, Keys.X, Keys.Enter, Keys.Enter);
        // The spare weapon is sold by the last two Enter, which shows that the keys still reach
        // the list. The worn one must be left.
        Assert.Equal(-1, Save.Item_GetID(ITEM_KIND_WEAPON, spare));
        Assert.NotEqual(-1, Save.Item_GetID(ITEM_KIND_WEAPON, worn));
    }

    [Fact]
    public void Only_the_count_window_names_the_owned_count_and_no_keeps_the_count()
    {
        using var game = InShop(gold: 500);
        game.Press(Keys.Enter, Keys.Q, Keys.Enter, Keys.Up, Keys.Up);
        // Single also fails if a second label says the same. The count belongs to the window for
        // the number, and the question that follows shows the name alone.
        Assert.Single(game.Labels(), label => label.Text == "Soft Fern　Owned: 0");
        game.Press(Keys.Enter);
        Assert.Single(game.Labels(), label => label.Text == "Soft Fern");
        // X answers no and Enter asks again. The count was raised from 1 to 3 by the two Up and
        // must still be 3.
        game.Press(Keys.X, Keys.Enter);
        Assert.True(game.Shows("Purchase 3 of this?"));
    }

    [Theory]
    [InlineData(5, 3_500, -1, 3), InlineData(5, 3_500, 10, 3), InlineData(5, 99_999, -1, 10), InlineData(5, 99_999, 10, 10)]
    public void A_count_stays_within_what_there_is_room_and_gold_for(int owned, int gold, int step, int count)
    {
        using var game = InShop(gold);
        var tables = LoadDataManager.Instance;
        var nut = IronNut - LoadDataManager.MAT_ID_SUB;
        // Set before the Trade is made, so that it counts with a price of 1,000 and a limit of 15.
        tables.m_mat_i[nut, LoadDataManager.MAT_I_BUY] = 1_000;
        tables.m_mat_i[nut, LoadDataManager.MAT_I_HAVE_LIMIT] = 15;
        Save.Item_NewAdd(ITEM_KIND_MATERIAL, nut, owned);
        var trade = new Trade(buying: true, ShownItem.Offered(IronNut));
        // A trade starts at 1. With 5 owned there is room for 10 more, and 3,500 gold pays for 3,
        // so the most is 3; with 99,999 gold the room decides and it is 10. A step of -1 goes
        // round from 1 to the most, a step of 10 stops there.
        trade.ChangeCount(step);
        Assert.Equal(count, trade.Count);
    }
}
