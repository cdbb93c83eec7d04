/*
 * Drives the item, equipment and strengthening pages with keys, taps and drags, then reads the
 * outcome from the visible labels and from the save. The constructor gives each test case a new
 * game with the menu already open; Open changes to a page and waits until it can take presses.
 * Save tables refer to an item by its row, which Item_NewAdd returns, while the constants here are
 * item IDs, so the two must not be mixed.
 */
using Fernway.Menus;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Menus;

/// <summary>The item, equipment and strengthening pages, played in a game with two heroes and one spare pole.</summary>
public sealed class ItemPageTests : IDisposable
{
    const int BrassPole = 2, PlainRing = 201;

    readonly PlayedGame _game = PlayedGame.On("Test_1");
    readonly MenuScene _menu;
    readonly int _spare;

    public ItemPageTests()
    {
        Save.Chara_NewEntry(1);
        Save.Party_Entry(1, overwrite: false);
        _spare = Save.Item_NewAdd(ITEM_KIND_WEAPON, BrassPole);
        // The lessons are marked as given before the menu opens, so that they do not take the
        // presses meant for a page.
        foreach (var lesson in (int[])[ConstantName.FLAG_TUTO_STR, ConstantName.FLAG_TUTO_ITEM])
            EventManager.Instance.Flags[lesson] = true;
        _menu = _game.Field!.Get<MenuScene>()!;
        _game.Press(Keys.V);
        _game.Player.WaitUntil(() => _menu.IsOpen, "the menu is open");
    }

    static SaveDataManager Save => SaveDataManager.Instance;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Gives the row of the worn item, or -1 for an empty slot.
    /// </summary>
    static int Worn(int character, int slot) => Save.Characters.m_chara_sh[character, slot];

    void Open(MenuPage page)
    {
        _menu.RequestChangeMenu(page);
        _game.Player.Wait(0.6);
    }

    void OpenActionsOfSpare()
    {
        Open(new ItemPage());
        // One press up from the row chosen at first lands on the spare pole, and Enter opens its
        // actions.
        _game.Press(Keys.Up, Keys.Enter);
    }

    [Fact]
    public void Equipping_from_the_item_page_moves_the_holders_face_to_the_new_row()
    {
        OpenActionsOfSpare();
        _game.Press(Keys.Enter);
        Assert.True(_game.Shows("ATK"));
        _game.Press(Keys.Enter);
        Assert.Equal(_spare, Worn(0, CHARA_KIND_SH_WEAPON));
        var images = new List<Image>();
        _menu.Object.Below<ItemScrollList>(withHidden: false)!.Object.Below(images, withHidden: false);
        // Exactly one visible image may carry the hero's face: a face left behind on the old row
        // would make two, and a new row without it none.
        Assert.Single(images, image => image.Enabled && image.Sprite == Skin.Current["face_0"]);
    }

    [Fact]
    public void A_ring_goes_to_the_face_that_is_pressed_twice_and_the_tab_stays_open()
    {
        var ring = Save.Item_NewAdd(ITEM_KIND_RING, PlainRing);
        Save.Chara_SetEquip(0, CHARA_KIND_SH_RING, ring);
        Open(new ItemPage());
        // Two presses of E lead from the weapons to the rings; the first Enter opens the actions,
        // the second starts equipping.
        _game.Press(Keys.E, Keys.E, Keys.Enter, Keys.Enter);
        var name = LoadDataManager.Instance.Chara_GetName(1, true);
        var face = _game.Labels().Find(label => label.Text == name)!.Object;
        for (var press = 0; press < 2; press++)
        {
            // Checked before each tap, so the second round proves that the first tap moved
            // nothing.
            Assert.Equal(ring, Worn(0, CHARA_KIND_SH_RING));
            _game.Player.Tap(face);
            _game.Player.Wait(0.3);
        }
        Assert.Equal((-1, ring), (Worn(0, CHARA_KIND_SH_RING), Worn(1, CHARA_KIND_SH_RING)));
        Assert.True(_game.Shows("Plain Ring"));
    }

    [Fact]
    public void A_passive_asks_for_its_slot_and_a_locked_one_refuses()
    {
        var tables = LoadDataManager.Instance;
        // An item with album number -1 is in no list, so the test looks for the first passive that
        // the page can show.
        var passive = Enumerable.Range(0, tables.m_psv_i.GetLength(0))
            .First(id => tables.m_psv_i[id, LoadDataManager.PSV_I_ALBUM_ID] != -1);
        var row = Save.Item_NewAdd(ITEM_KIND_SKILL, passive);
        Open(new ItemPage());
        _game.Press(Keys.Q, Keys.Enter);
        Assert.False(_game.Shows("Discard"));
        // Equip, take the hero, go down to the second slot and press it: at the hero's present
        // level that slot is locked.
        _game.Press(Keys.Enter, Keys.Enter, Keys.Down, Keys.Enter);
        Assert.True(_game.Shows("Slot is locked."));
        // The level is written straight into the table while the window is open. The first Enter
        // then closes the message and the second tries the same slot again, so the passive ends in
        // the second slot and the first stays empty.
        Save.Characters.m_chara_sh[0, CHARA_KIND_SH_LEVEL] = 50;
        _game.Press(Keys.Enter, Keys.Enter);
        Assert.Equal((-1, row), (Worn(0, CHARA_KIND_SH_SKILL_0), Worn(0, CHARA_KIND_SH_SKILL_1)));
    }

    [Fact]
    public void A_tap_beside_the_actions_only_closes_them_and_a_refused_discard_returns_to_them()
    {
        OpenActionsOfSpare();
        // Had the tap also changed the tab, the keys below would no longer reach the spare pole.
        _game.Tap("Armor");
        Assert.False(_game.Shows("Discard"));
        // Up wraps from the first action to the last, which is discarding. X refuses the question,
        // and the next Enter asks it again without another Up, so the choice must have stayed on
        // that action.
        _game.Press(Keys.Enter, Keys.Up, Keys.Enter, Keys.X, Keys.Enter);
        Assert.True(_game.Shows("Discard this?"));
        _game.Press(Keys.Right, Keys.Enter);
        Assert.Equal(-1, Save.Item_GetID(ITEM_KIND_WEAPON, _spare));
        Assert.True(_game.Shows("Hook Pole"));
        _game.Press(Keys.Enter, Keys.Up, Keys.Enter);
        Assert.True(_game.Shows("Currently equipped items can't be discarded."));
    }

    [Fact]
    public void A_second_action_pressed_before_the_first_has_answered_is_dropped()
    {
        OpenActionsOfSpare();
        _game.Press(Keys.Up);
        // No wait stands between these presses: Up and the next Enter arrive before the discard
        // has answered and would start the neighbouring action. Right and Enter then confirm the
        // discard, and the unchanged menu state shows that no other page was opened.
        _game.Player.Press(Keys.Enter);
        _game.Player.Press(Keys.Up);
        _game.Press(Keys.Enter, Keys.Right, Keys.Enter);
        Assert.Equal(-1, Save.Item_GetID(ITEM_KIND_WEAPON, _spare));
        Assert.Equal(MenuScene.MENU_ITEM, _menu.m_menu_state);
    }

    [Theory]
    [InlineData(0, 5), InlineData(-1, 4)]
    public void Each_strengthening_is_paid_and_shown_and_the_fifth_leaves_the_list(int spareGold, int level)
    {
        var costs = Enumerable.Range(0, 5)
            .Select(step => LoadDataManager.Instance.Equip_GetGoldNeedStrength(ITEM_KIND_WEAPON, BrassPole, step));
        // Subtracting the gold at hand sets the purse to the exact sum of the five costs plus
        // spareGold. With 0 the fifth step takes the last coin; with -1 it is one coin short, so
        // the pole stays at level 4 and in the list.
        Save.User_AddGold(costs.Sum() + spareGold - Save.User_GetGold());
        Open(new StrengthPage());
        _game.Press(Keys.Up, Keys.Enter, Keys.Enter, Keys.X);
        Assert.True(_game.Shows("Strengthened!"));
        // Starts at 1 because the presses above have already paid for the first step.
        for (var step = 1; step < 5; step++)
            _game.Press(Keys.Enter, Keys.Enter);
        Assert.Equal(level, Save.Item_GetStrengthLevel(ITEM_KIND_WEAPON, _spare));
        Assert.Equal(level < 5, _game.Shows("You don't have enough gold"));
        _game.Press(Keys.Enter);
        Assert.Equal(level < 5, _game.Shows("Brass Pole"));
        Assert.Equal(level == 5, Save.User_GetGold() == 0);
    }

    [Fact]
    public void Strengthening_from_the_item_page_returns_to_the_redrawn_row()
    {
        Save.User_AddGold(1000);
        OpenActionsOfSpare();
        _game.Press(Keys.Down, Keys.Enter, Keys.Enter, Keys.Enter, Keys.X);
        Assert.Equal(MenuScene.MENU_ITEM, _menu.m_menu_state);
        // Two visible labels have to carry the new name, so a row still showing the old one would
        // fail the count.
        Assert.Equal(2, _game.Labels().Count(label => label.Text == "Brass Pole+1"));
    }

    [Fact]
    public void The_equipment_page_asks_before_it_takes_a_piece_from_its_holder()
    {
        var ring = Save.Item_NewAdd(ITEM_KIND_RING, PlainRing);
        Save.Chara_SetEquip(1, CHARA_KIND_SH_RING, ring);
        Open(new EquipPage(0, CHARA_KIND_SH_RING));
        _game.Press(Keys.C);
        Assert.True(_game.Shows("It is round."));
        _game.Press(Keys.Enter, Keys.X, Keys.Enter);
        Assert.True(_game.Shows("is equipped with this."));
        // Cancel has to leave the ring with character 1; only the confirmed question below moves
        // it, and then the holder's slot becomes empty.
        _game.Tap("Cancel");
        Assert.Equal(ring, Worn(1, CHARA_KIND_SH_RING));
        _game.Press(Keys.Enter, Keys.Enter);
        Assert.Equal((ring, -1), (Worn(0, CHARA_KIND_SH_RING), Worn(1, CHARA_KIND_SH_RING)));
    }

    [Fact]
    public void A_page_or_window_that_waits_allocates_nothing()
    {
        Open(new ItemPage());
        foreach (var key in (Keys[])[Keys.Up, Keys.V, Keys.X, Keys.Enter, Keys.Enter, Keys.X, Keys.Down, Keys.Enter])
        {
            _game.Press(key);
            _game.Player.Wait(1);
            // The key is part of both tuples only so that a failure tells after which press
            // something was still allocating.
            Assert.Equal((key, 0L), (key, _game.SteadyCost()));
        }
    }

    [Fact]
    public void The_actions_open_in_view_for_a_row_that_was_scrolled_away()
    {
        for (var i = 0; i < 40; i++)
            Save.Item_NewAdd(ITEM_KIND_WEAPON, BrassPole);
        Open(new ItemPage());
        // The drags scroll the chosen row out of view without choosing another. Enter therefore
        // has to scroll back first, and the range checks that the actions end up on the screen.
        for (var i = 0; i < 3; i++)
            _game.Player.Drag(new(400, 150), new(400, 800));
        Assert.False(_game.Shows("Hand Bell"));
        _game.Player.Press(Keys.Enter);
        _game.Player.Wait(2);
        var equip = _game.Labels().Single(label => label.Text == "Equip");
        Assert.InRange(Player.PixelOf(equip.Object).Y, 600, 900);
        Assert.True(_game.Shows("Hand Bell"));
    }

    [Fact]
    public void A_filter_that_hides_everything_can_be_undone()
    {
        Open(new ItemPage());
        _game.Press(Keys.V);
        Assert.True(_game.Shows("Level 5"));
        _game.Press(Keys.Enter, Keys.V);
        // Cancel has to drop the changed filter, so the pole stays listed; the same keys followed
        // by OK hide it. The last round shows that the filter still opens over an empty list.
        _game.Tap("Cancel");
        Assert.True(_game.Shows("Brass Pole"));
        _game.Press(Keys.V, Keys.Enter, Keys.V);
        _game.Tap("OK");
        Assert.False(_game.Shows("Pole"));
        _game.Press(Keys.V, Keys.Enter, Keys.X);
        _game.Tap("OK");
        Assert.True(_game.Shows("Brass Pole"));
    }
}
