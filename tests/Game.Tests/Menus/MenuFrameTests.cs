/*
 * Checks how the menu changes its pages and what the pages without item lists show and clean up.
 * The constructor opens the menu in a new game for each test case, and Open asks for a page and
 * waits until it stands. Sprite effects live in a manager shared by the whole game and not below
 * the menu, so several tests count them to see that a closed page or window has removed its own.
 */
using Fernway.Menus;
using static Fernway.Menus.MenuScene;

namespace Fernway.Tests.Menus;

/// <summary>The menu's frame and the pages that only show something: camp, lessons, help and monster book.</summary>
public sealed class MenuFrameTests : IDisposable
{
    readonly PlayedGame _game = PlayedGame.On("Test_1");
    readonly MenuScene _menu;

    public MenuFrameTests()
    {
        _menu = _game.Field!.Get<MenuScene>()!;
        _game.Press(Keys.V);
        WaitForPage();
    }

    public void Dispose() => _game.Dispose();

    static SaveDataManager Save => SaveDataManager.Instance;

    /// <summary>
    /// Both conditions are needed: a page may count as open while the fade still runs.
    /// </summary>
    void WaitForPage() => _game.Player.WaitUntil(() => _menu.IsOpen && !FadeManager.Instance.CheckNowFadeProc(), "a page stands");

    void Open(int page)
    {
        _menu.RequestChangeMenu(page);
        WaitForPage();
    }

    /// <summary>
    /// Finds a visible component only; without one the result is null despite the return type, and
    /// the test fails where it is used.
    /// </summary>
    T Shown<T>() where T : Component => _menu.Object.Below<T>(withHidden: false)!;

    static int Effects(int type) => SpriteEffectManager.Instance.Matching(type).Count();

    /// <summary>
    /// The character page replaces the top page, whose label dies. The item page lies on a higher
    /// layer: it opens in exactly five frames and the label lives on beneath it. In both cases
    /// input is off during the change, and X leads back to a working top page.
    /// </summary>
    [Theory]
    [InlineData(MENU_CHAR, false)]
    [InlineData(MENU_ITEM, true)]
    public void Only_a_page_of_a_higher_layer_leaves_the_top_page_waiting(int page, bool kept)
    {
        var top = _game.Labels().Single(label => label.Text == "Save / Load");
        _menu.RequestChangeMenu(page);
        var frames = 0;
        for (; !_menu.IsOpen; frames++)
        {
            Assert.False(UIManager.Instance.GetEventSystemEnable());
            _game.Player.Step();
        }
        Assert.Equal(kept, frames == 5);
        Assert.Equal(kept, top.Alive);

        _game.Player.Wait(0.2);
        _game.Press(Keys.X);
        WaitForPage();
        Assert.True(_game.Shows("Save / Load") && UIManager.Instance.GetEventSystemEnable());
    }

    [Fact]
    public void A_choice_that_a_change_of_tab_cuts_off_does_not_stay_lit()
    {
        Open(MENU_CONFIG);
        var slow = _game.Labels().Single(label => label.Text == "Slow").Object.Above<ButtonSelectColorAnimation>()!;
        _game.Player.Press(Keys.E);
        // Two steps are enough to start the change of tab but not to finish it, so the click hits
        // a button that is about to be hidden.
        _game.Player.Step(2);
        UIManager.RequestBtnClick(slow.Object);
        Assert.True(slow.IsPushed);
        _game.Player.Wait(0.5);
        _game.Press(Keys.Q);
        // Back on the first tab, the button must be visible but no longer pushed, and the talk
        // speed must not have been saved.
        Assert.True(slow.Object.ActiveInTree && !slow.IsPushed && Save.Sys_GetTalkSpeed() != slow.SelectIndex);
    }

    [Fact]
    public void A_lesson_is_given_once_and_forgets_the_presses_of_its_first_moments()
    {
        // Asking also marks the lesson as given, so the same question is answered differently the
        // second time.
        Assert.True(Tuto_CheckNeed(TUTO_TYPE_WARP));
        Assert.False(Tuto_CheckNeed(TUTO_TYPE_WARP));
        _menu.Tuto_SetActive(true, TUTO_TYPE_WARP);
        // These presses come too early and must not close the lesson. After a second X closes it,
        // and only it: the menu stays open on its top page.
        _game.Press(Keys.Enter, Keys.X);
        _game.Player.Wait(1);
        Assert.True(_game.Shows("You can warp back"));
        _game.Press(Keys.X);
        Assert.False(_game.Shows("You can warp back"));
        Assert.True(_menu.IsOpen && _menu.m_menu_state == MENU_TOP);
    }

    [Fact]
    public void The_camp_follows_the_party_and_goes_with_the_menu()
    {
        Assert.Equal([true, false, false, false], Seated());
        Open(MENU_PARTY);
        // Character 8 joins while another page is open, so the camp has to take in the party anew
        // when the top page returns. It sits in the third place, the first companion's, and the
        // heroine's stays empty.
        Save.Chara_NewEntry(8);
        Save.Party_Entry(8, overwrite: false);
        Open(MENU_TOP);
        Assert.Equal([true, false, true, false], Seated());

        var cards = Shown<CampCards>().Get<CanvasGroup>()!;
        _game.Player.Tap(new System.Numerics.Vector2(1200, 700));
        // The cards are still fully visible one second after the tap and gone after 2.7 seconds.
        _game.Player.Wait(1);
        Assert.Equal(1, cards.Alpha);
        _game.Player.Wait(1.7);
        Assert.Equal(0, cards.Alpha);

        Assert.Equal(Camp.EFF_LENGTH, Effects(SpriteEffectManager.TYPE_MENU));
        _game.Press(Keys.X);
        Assert.Equal(0, Effects(SpriteEffectManager.TYPE_MENU));

        // By their shadows: the hero, the heroine, the first and the second companion.
        bool[] Seated() =>
            [.. Enumerable.Range(5, 4)
                .Select(i => _menu.Object.FindChild("Camp")!.FindChild("effect_space")!.FindChild($"shadows_{i}")!.Active)];
    }

    [Fact]
    public void A_help_topic_opens_at_the_second_tap_and_comes_back_where_it_was_left()
    {
        Open(MENU_HELP);
        _game.Tap("Battles - Basics");
        Assert.False(_game.Shows("【Retreat】"));
        _game.Tap("Battles - Basics");
        Assert.True(_game.Shows("【Retreat】"));
        // Five steps with the key held scroll by 100, which is 20 a step. Reopening the same topic
        // keeps that position, while the neighbouring topic starts at 0.
        _game.Player.Hold(Keys.Down);
        _game.Player.Step(5);
        _game.Player.Release(Keys.Down);
        _game.Press(Keys.X, Keys.Enter);
        Assert.Equal(100, Shown<ScrollViewCustom>().Scrolled);
        _game.Press(Keys.X, Keys.Up, Keys.Enter);
        Assert.Equal(0, Shown<ScrollViewCustom>().Scrolled);

        for (var kind = 0; kind < HelpTopics.Count; kind++)
        {
            Assert.DoesNotContain("置換", HelpTopics.GetText(kind));
            Assert.NotNull(HelpTopics.GetHeader(kind));
        }
    }

    [Fact]
    public void The_book_shows_only_monsters_that_were_met()
    {
        var tables = LoadDataManager.Instance;
        // A sort number of -1 keeps a monster out of the book; the lowest of the others is its
        // first entry, where the page opens.
        var first = Enumerable.Range(0, tables.m_monster_length).Where(row => tables.Monster_GetSort(row) != -1)
            .MinBy(tables.Monster_GetSort);
        Save.Monster_SetRelease(first);
        Open(MENU_MONSTER);
        _game.Player.Wait(0.5);
        Assert.Equal(1, Effects(SpriteEffectManager.TYPE_MONSTER_ALBUM));
        _game.Press(Keys.V);
        Assert.False(_game.Shows("Habitat"));
        // X first brings the text back instead of leaving the page; it leaves only when the text
        // is on show, as at the end of this test.
        _game.Press(Keys.X);
        Assert.True(_game.Shows("Habitat"));

        _game.Press(Keys.Down, Keys.V);
        Assert.True(_game.Shows("haven't met"));
        // For a monster not yet met the effect may exist, but it has to be invisible.
        Assert.All(SpriteEffectManager.Instance.Matching(SpriteEffectManager.TYPE_MONSTER_ALBUM),
            effect => Assert.True(((SpriteAnimRoot)effect.GetMeshRenderer()).Invisible));
        _game.Press(Keys.Up, Keys.X);
        Assert.Equal(0, Effects(SpriteEffectManager.TYPE_MONSTER_ALBUM));
    }

    [Fact]
    public void A_click_on_a_quest_takes_no_reward()
    {
        Save.Quest_SetClearActive(1, true);
        Open(MENU_QUEST);
        _game.Press(Keys.E);
        // The tap on the name may only choose the quest; the reward needs its own button. X
        // afterwards closes the reward window and removes its effect, but not the page.
        _game.Tap(LoadDataManager.Instance.Quest_GetName(1));
        Assert.False(_game.Shows("You received"));
        _game.Tap("Get Reward");
        Assert.True(_game.Shows("You received") && !_game.Shows("Objective"));
        Assert.Equal(1, Effects(SpriteEffectManager.TYPE_REWARD));
        _game.Press(Keys.X);
        Assert.Equal((0, MENU_QUEST), (Effects(SpriteEffectManager.TYPE_REWARD), _menu.m_menu_state));
    }

    /// <summary>
    /// 137 enemies at 10 points each make 1,370. A best of 1,369 is beaten, while an equal best is
    /// no record; the stored high score is 1,370 either way.
    /// </summary>
    [Theory]
    [InlineData(1_369, true)]
    [InlineData(1_370, false)]
    public void The_tower_result_counts_a_record_and_takes_no_press_while_it_fades_in(int best, bool record)
    {
        Save.Sys_SetRogueHighScore(best);
        for (var i = 0; i < 137; i++)
            Save.Rogue_AddScoreEnemy();
        _game.Press(Keys.X);
        var (result, ended) = (_game.Field!.Object.Add<RogueUIController>(), false);
        // With the field switched off, the test itself polls the result window after each step.
        // The flag keeps a true answer even if later steps return false.
        _game.Field.Enabled = false;
        _game.Player.Stepped += () => ended |= result.InputProc();
        result.Register(success: false);
        // After only two steps the window is still fading in, so the first tap must be ignored and
        // the second, later one ends it.
        _game.Player.Step(2);
        _game.Tap("OK");
        Assert.False(ended);
        Assert.True(_game.Shows("1,370"));
        Assert.Equal((record, 1_370), (_game.Shows("New Record"), Save.Sys_GetRogueHighScore()));
        _game.Tap("OK");
        Assert.True(ended);
    }
}
