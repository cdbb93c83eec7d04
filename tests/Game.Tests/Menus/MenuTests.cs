/*
 * Drives the field menu by keys and taps in a game started on map Test_1, then compares the labels
 * on screen with the state in SaveDataManager. The constructor fills the party before each test,
 * because xUnit builds a new instance of the class per test, and Dispose shuts that game's engine
 * down. A test usually prepares the save data directly, opens the menu, sends keys through
 * PlayedGame.Press and reads the singleton afterwards. Press waits 0.6 seconds after each key, so
 * tests about inputs that come close together call Player.Press or Player.Tap instead, which leave
 * no such pause.
 */
using Fernway.Menus;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Menus;

/// <summary>The menu over the field, by keys.</summary>
public sealed class MenuTests : IDisposable
{
    readonly PlayedGame _game = PlayedGame.On("Test_1");

    public MenuTests()
    {
        foreach (var id in (int[])[1, 2, 3, 8])
        {
            // The entry has to exist before the party can take it. Character 0 already holds a
            // place, so 1, 2 and 3 fill the party of four, and 8 finds no free place and stays in
            // reserve.
            Save.Chara_NewEntry(id);
            Save.Party_Entry(id, overwrite: false);
        }
    }

    public void Dispose() => _game.Dispose();

    static SaveDataManager Save => SaveDataManager.Instance;

    /// <summary>
    /// GetLastWriteTimeUtc does not throw for a file that is missing but gives a fixed time far in
    /// the past, so a first write also counts as later than the value read before it.
    /// </summary>
    DateTime Saved => File.GetLastWriteTimeUtc(Path.Combine(_game.Engine.Storage.Folder, "SD_PRIVATE_1.sav"));

    void Open() => _game.Press(Keys.V);
    /// <summary>
    /// The number of pages is the number of times the cancel key is needed to get back to the
    /// field: 1 from the top page, 3 from the choice of a weapon. Too small a number fails on the
    /// assertion, since the window is then still open.
    /// </summary>
    void Close(int pages)
    {
        for (; pages > 0; pages--)
            _game.Press(Keys.X);
        _game.Player.Wait(0.5);
        Assert.False(_game.Field!.WindowIsOpen);
    }

    [Fact]
    public void The_field_waits_and_only_changes_are_saved()
    {
        var before = Saved;
        var place = CharacterManager.Instance.MainPlayer_GetCtrl()!.Place;
        Open();
        Assert.True(_game.Shows("Characters"));
        // On a running field half a second of Right would walk the party away, so an unchanged
        // place proves that the menu holds the field back.
        _game.Player.Hold(Keys.Right);
        _game.Player.Wait(0.5);
        _game.Player.Release(Keys.Right);
        Close(1);
        // The file time is compared together with the place: opening and closing without a change
        // must not write the save.
        Assert.Equal((before, place), (Saved, CharacterManager.Instance.MainPlayer_GetCtrl()!.Place));
        Assert.False(_game.Shows("Characters"));

        // The second pole of Bracken's, in place of the first.
        Save.Item_NewAdd(ITEM_KIND_WEAPON, 2);
        Open();
        _game.Press(Keys.Enter, Keys.Enter, Keys.Enter);
        Assert.True(_game.Shows("Remove Equipment"));
        _game.Press(Keys.Down, Keys.Down, Keys.Enter);
        Assert.Equal(2, Save.Chara_GetEquipID(0, CHARA_KIND_SH_WEAPON));
        Close(3);
        Assert.True(Saved > before);
    }

    [Fact]
    public void A_tap_beside_an_open_choice_closes_it_and_the_next_one_counts_at_once()
    {
        Open();
        _game.Press(Keys.Down, Keys.Down, Keys.Down, Keys.Enter);
        Assert.True(_game.Shows("Story"));
        // The label is looked up while the choice is open, and both taps go to this same object.
        // The first only closes the choice, so neither Story nor Treasure may show; the second
        // opens the page of items.
        var items = _game.Labels().Find(static label => label.Text == "Items")!.Object;
        _game.Player.Tap(items);
        // Shorter than the 0.6 seconds that Press allows, so that the second tap comes soon after
        // the choice has closed.
        _game.Player.Wait(0.2);
        Assert.False(_game.Shows("Story") || _game.Shows("Treasure"));
        _game.Player.Tap(items);
        _game.Player.Wait(0.6);
        Assert.True(_game.Shows("Treasure"));
    }

    [Fact]
    public void Strengthening_costs_gold_and_ends_at_the_top()
    {
        Save.User_AddGold(100_000);
        var kind = ITEM_KIND_WEAPON;
        Open();
        _game.Press(Keys.Down, Keys.Enter, Keys.Enter, Keys.Down, Keys.Enter);
        Assert.True(_game.Shows("strengthen weapons"));
        _game.Player.Wait(1.5);
        _game.Press(Keys.Enter);
        var cost = 0;
        // The price depends on the level before the step, so the prices of levels 0 to 4 are
        // summed while the weapon in row 0 goes from +0 to +5.
        for (var level = 0; level < 5; level++)
        {
            cost += LoadDataManager.Instance.Equip_GetGoldNeedStrength(kind, Save.Item_GetDataListIndex(kind, 0), level);
            _game.Press(Keys.Enter, Keys.Enter);
        }
        // The sum works out only because a new game starts without gold: what is left must be
        // 100,000 less the five prices.
        Assert.Equal((5, 100_000 - cost), (Save.Item_GetStrengthLevel(kind, 0), Save.User_GetGold()));
        Assert.True(_game.Shows("Hook Pole+5"));
        _game.Press(Keys.Enter);
        Assert.True(_game.Shows("fully strengthened"));
    }

    [Fact]
    public void A_reward_is_given_once_and_only_when_there_is_room()
    {
        // Takes the first quest whose first reward is gold, so the test is not tied to a quest
        // number. First throws if the tables hold none.
        var quest = Enumerable.Range(0, LoadDataManager.Instance.m_quest_i.GetLength(0)).First(id =>
            LoadDataManager.Instance.m_quest_reward[id, 0, 0] == LoadDataManager.QUEST_REWARD_KIND_GOLD);
        // A quest is listed as achieved once it is both released and cleared, and both flags are
        // set here without playing it.
        Save.Quest_SetReleaseActive(quest, true);
        Save.Quest_SetClearActive(quest, true);
        Open();
        _game.Press(Keys.Down, Keys.Down, Keys.Down, Keys.Enter, Keys.Enter, Keys.E);
        var gold = Save.User_GetGold();
        _game.Press(Keys.Enter);
        Assert.True(_game.Shows("You received a reward!"));
        _game.Press(Keys.Enter, Keys.Enter);
        Assert.Equal(gold + LoadDataManager.Instance.m_quest_reward[quest, 0, 1], Save.User_GetGold());
        // Once paid, the quest leaves the list, so there is nothing left on which a second press
        // could collect again.
        Assert.True(_game.Shows("No quests in Achieved."));
    }

    [Theory]
    [InlineData(LoadDataManager.QUEST_REWARD_KIND_ITEM, "You can't carry any more Weapons.")]
    [InlineData(LoadDataManager.QUEST_REWARD_KIND_PSV, "You already have Fireproof.")]
    public void Two_rewards_stay_where_they_are_when_there_is_room_for_one(int kind, string told)
    {
        // Gives quest 0 two rewards of the same kind, with the ids 2 and 3, in place of those in
        // the tables.
        for (var i = 0; i < 2; i++)
            (LoadDataManager.Instance.m_quest_reward[0, i, 0], LoadDataManager.Instance.m_quest_reward[0, i, 1]) = (kind, 2 + i);
        // Runs until two more weapons no longer fit, which leaves one free row: enough for the
        // first reward but not for both.
        while (Save.Item_CheckEquipFreeSpace(ITEM_KIND_WEAPON, 2))
            Save.Item_NewAdd(ITEM_KIND_WEAPON, 1);
        // Skill 3 is the second of the two skills, so that one is a duplicate while skill 2 would
        // still be new.
        Save.Item_NewAdd(ITEM_KIND_SKILL, 3);
        OpenTwoAchievedQuests();
        _game.Press(Keys.Enter);
        Assert.True(_game.Shows(told));
        // The first reward would have fitted on its own. That it is missing too shows that both
        // are checked before either is given.
        Assert.False(Save.Item_CheckHave(ITEM_KIND_WEAPON, 2) || Save.Item_CheckHave(ITEM_KIND_SKILL, 2));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_reward_is_never_that_of_a_quest_chosen_after_the_press(bool byTap)
    {
        OpenTwoAchievedQuests();
        if (byTap)
        {
            // Tap on the player has no wait behind it, so the tap on quest 1 follows while the
            // first is still being answered. The branch with keys does the same with Down behind
            // Enter.
            _game.Player.Tap(_game.Labels().Find(label => label.Text == "Get Reward")!.Object);
            _game.Tap(LoadDataManager.Instance.Quest_GetName(1));
        }
        else
        {
            _game.Player.Press(Keys.Enter);
            _game.Press(Keys.Down);
        }
        // By keys quest 0 is paid, by taps neither is; quest 1, chosen second, must go unpaid both
        // times.
        Assert.Equal((!byTap, false), (IsRewarded(0), IsRewarded(1)));

        static bool IsRewarded(int quest) => Save.Quests.m_quest_by[quest, QUEST_KIND_BY_REWARD] == 1;
    }

    [Fact]
    public void The_cancel_key_behind_the_one_for_a_reward_does_not_close_its_window_unseen()
    {
        OpenTwoAchievedQuests();
        _game.Player.Press(Keys.Enter);
        // This X arrives right behind Enter and must be ignored. The one after the assertion comes
        // when the window has been seen, and does close it.
        _game.Press(Keys.X);
        Assert.True(_game.Shows("You received a reward!"));
        _game.Press(Keys.X);
        Assert.True(_game.Shows("Get Reward"));
    }

    /// <summary>
    /// Leaves the menu on the list of achieved quests with quest 0 chosen. It asks the scene for
    /// the page instead of walking there by keys, so it has to wait for the change before E
    /// switches the list.
    /// </summary>
    void OpenTwoAchievedQuests()
    {
        foreach (var quest in (int[])[0, 1])
        {
            Save.Quest_SetReleaseActive(quest, true);
            Save.Quest_SetClearActive(quest, true);
        }
        Open();
        _game.Engine.Tree.First<MenuScene>()!.RequestChangeMenu(MenuScene.MENU_QUEST);
        _game.Player.Wait(0.6);
        _game.Press(Keys.E);
    }

    [Fact]
    public void The_automatic_save_is_loaded_as_it_was_and_not_as_the_menu_leaves_the_game()
    {
        // The automatic save is written at 0 gold and the 500 come after it. Finding 0 again at
        // the end proves that leaving the menu did not save the 500 over the slot before it was
        // loaded.
        Save.Auto_All(true, true);
        Save.User_AddGold(500);
        Open();
        // The settings count as changed; then the first slot is loaded.
        _game.Press(Keys.Up, Keys.Enter, Keys.Enter, Keys.X);
        _game.Press(Keys.X, Keys.Up, Keys.Enter, Keys.Down, Keys.Enter);
        Assert.True(_game.Shows("choose a data slot to load"));
        _game.Press(Keys.Up, Keys.Enter, Keys.Right, Keys.Enter);
        _game.WaitForField();
        Assert.Equal(0, Save.User_GetGold());
    }

    [Fact]
    public void Another_game_is_loaded_out_of_a_climb_only_after_a_warning()
    {
        // The slot is written before the climb is set up, so loading it must end the climb.
        Assert.True(Save.SaveLoadProc(isSave: true, 2));
        Save.Rogue_Setup(nextLevel: false, _game.Engine.Random);
        Open();
        _game.Press(Keys.Up, Keys.Up, Keys.Enter, Keys.Enter, Keys.Enter, Keys.Right, Keys.Enter);
        Assert.True(_game.Shows("progress through Far Tower 1F will be overwritten"));
        _game.Press(Keys.X);
        Assert.True(_game.Shows("choose a data slot to load") && Save.Rogue_CheckEnable());
        // Repeats the choice that was cancelled, and the last Enter accepts the warning this time.
        _game.Press(Keys.Enter, Keys.Right, Keys.Enter, Keys.Enter);
        _game.WaitForField();
        Assert.False(Save.Rogue_CheckEnable());
    }
}
