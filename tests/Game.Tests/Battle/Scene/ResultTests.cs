/*
 * Plays battles through to their end and checks the result screen: that waiting allocates nothing,
 * the announcements, the places of characters and drops, and the way on. A test begins a battle
 * from a line that gives the battle, the party, the level and, in some, the enemies. Win then
 * fells the enemies and takes the battle to TURN_RESULT. From there the tests press keys or tap,
 * and read the labels on the screen. Window belongs to the running battle, so it is of use only
 * after the result screen has come.
 */
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Battle.Scene;

/// <summary>The result screen and its announcements.</summary>
public sealed class ResultTests : PlayedBattle
{
    const int Wickling = 3;

    static ResultWindow Window => Battle.m_result_ctrl!.Window;

    /// <summary>Wins at once, with a character one point short of its next level.</summary>
    void Win(int chara)
    {
        var need = LoadDataManager.Instance.Exp_GetNextNeedValue(Save.Chara_GetLevel(chara), chara);
        // One missing point lets even a small reward raise the level, and the new level is what
        // brings the announcements.
        Save.Characters.m_chara_i[chara, CHARA_KIND_I_EXP] = need - 1;
        foreach (var enemy in Enemies)
            Fell(enemy);
        // The win is asked for by hand once the enemies have fallen, and the short wait gives the
        // screen time before keys are sent.
        Battle.RequestTurnChange(BattleState.TURN_WIN);
        WaitFor(BattleState.TURN_RESULT);
        Player.Wait(0.3);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_result_allocates_nothing_while_it_waits(bool announcing)
    {
        Begin($"1.0 0,{Wickling} 7 1");
        // Until it has arrived, the development start looks around in every frame, and allocates.
        Player.Wait(2);
        Win(Wickling);
        // The first confirm completes the count-up and the second brings an announcement, so the
        // two cases measure the bare screen and the open message.
        Press(Keys.Enter, announcing ? Keys.Enter : Keys.None);
        AssertWaitingAllocatesNothing();
    }

    [Fact]
    public void Whoever_came_with_the_Moon_Watchman_leaves_when_he_falls()
    {
        Begin("91.1 0 50");
        Fell(Enemies[0]);
        Battle.RequestTurnChange(BattleState.TURN_WIN);
        WaitFor(BattleState.TURN_RESULT);
        // Only the first enemy was felled by the test, so the others must have been faded out by
        // the battle itself.
        Assert.All(Enemies[1..], lantern => Assert.Equal(0, Battle.HudOf(lantern).GetBtn().Above<CanvasGroup>()!.Alpha));
    }

    [Fact]
    public void A_new_star_is_announced_with_its_character_and_its_level_before_anything_is_saved()
    {
        Begin($"1.0 0,{Wickling} 7 1");
        Win(Wickling);
        // Cancel is no click here; the first confirm only completes the count-up.
        Press(Keys.X);
        Assert.False(UIManager.Instance.SysMes_CheckEnabled());
        Press(Keys.Enter);
        Assert.False(UIManager.Instance.SysMes_CheckEnabled());
        Press(Keys.Enter);
        Assert.True(Game.Shows("Wickling unlocked a passive slot!"));
        Press(Keys.Enter, Keys.None);
        var shown = Game.Labels().ConvertAll(label => label.Text);
        Assert.Contains("Wickling learned a skill!", shown);
        Assert.Contains("Kindle Lv.2", shown);
        // The save still holds level 7 although the news of the next level has been shown; one
        // more confirm leaves the screen.
        Assert.Equal(7, Save.Chara_GetLevel(Wickling));
        Press(Keys.Enter);
        Game.WaitForTitle();
    }

    [Fact]
    public void A_click_that_comes_with_an_announcement_does_not_dismiss_it_unread()
    {
        Begin($"1.0 0,{Wickling} 7 1");
        Win(Wickling);
        Press(Keys.Enter);
        Player.Press(Keys.Enter);
        var button = Game.Labels().Single(label => label.Object.Parent!.Name == "btn_yes").Object.Parent!;
        // This tap follows at once on the confirm that opened the message and must be ignored. A
        // second later the same button takes the tap, and the next message comes.
        Tap(button);
        Player.Wait(1);
        Assert.True(Game.Shows("Wickling unlocked a passive slot!"));
        Tap(button);
        Player.Wait(0.3);
        Assert.True(Game.Shows("Wickling learned a skill!"));
    }

    [Fact]
    public void Announcements_come_as_slots_then_skills_then_passives()
    {
        Begin("1.0 0 1");
        var data = LoadDataManager.Instance;
        // Characters 2 to 13 are taken from level 0 to 99. News without a subject counts as 0, a
        // skill as 1 and the rest as 2, so a right order is a row that never falls, such as 0, 0,
        // 1, 2.
        var kinds = Enumerable.Range(2, 12).Select(chara => Announcement.Of(data, chara, 0, 99)
            .Select(news => news.Subject == null ? 0 : news.Text.Contains("skill") ? 1 : 2).ToArray()).ToArray();
        Assert.All(kinds, order => Assert.Equal(order.Order(), order));
        // Empty lists would pass the check above, so each of the three kinds must occur at least
        // once.
        Assert.Equal([0, 1, 2], kinds.SelectMany(order => order).Distinct().Order());
    }

    [Fact]
    public void Every_character_at_home_has_a_place_of_its_own()
    {
        Begin($"1.0 {string.Join(',', Enumerable.Range(0, 32))} 99 1");
        Win(0);
        // Four of the 32 characters are in the battle, which leaves 28 for m_sub.
        Assert.Equal(28, Window.m_sub.Length);
        var places = Game.Labels().Where(label => label.Text == "Lv.99" && label.Object.Above<ScrollView>() != null)
            .Select(label => label.Object.Rect.WorldBounds).ToArray();
        Assert.Equal(32, places.Length);
        // A centre that lies in two rectangles would mean two characters on one place, so only its
        // own rectangle may contain it.
        Assert.All(places, place => Assert.Single(places, other => other.Contains(place.Center)));
        // At the highest level nothing counts up.
        Player.Wait(2);
        Assert.Equal(4, Game.Labels().Count(label => label.Text == "+0"));
    }

    [Fact]
    public void Keys_scroll_to_drops_that_a_full_reserve_has_pushed_out_of_sight()
    {
        Begin($"1.0 {string.Join(',', Enumerable.Range(0, 32))} 99 1,2,3,4,5");
        var table = LoadDataManager.Instance.m_enemy_i;
        // Each kind of enemy gets an item of its own at a rate of 100, 301 for the enemy with id
        // 1, so that there are drops to list below the reserve.
        foreach (var id in Enemies.Select(enemy => enemy.m_self_id))
            (table[id, LoadDataManager.ENEMY_I_DROP_ID], table[id, LoadDataManager.ENEMY_I_DROP_RATE]) = (300 + id, 100);
        Win(0);
        Player.Hold(Keys.Down);
        Player.Wait(0.5);
        // With a range of 0 the next check would hold without any scrolling.
        Assert.True(Window.m_scroll.Range > 0);
        Assert.Equal(Window.m_scroll.Range, Window.m_scroll.Scrolled);
    }

    [Fact]
    public void The_boss_of_the_top_floor_leads_to_the_panel_of_the_tower()
    {
        // Begun through Game and not by the shared Begin, because the boss flag is set after the
        // battle exists and before its first command.
        Game.Begin("battle 1.0 0 9 1");
        Player.WaitUntil(() => Battle != null, "the battle begins");
        UserCacheManager.Instance.m_enc_rogue_boss = true;
        WaitFor(BattleState.TURN_COMMAND);
        (Save.Rogue.m_rogue_i[ROGUE_ENABLE], Save.Rogue.m_rogue_i[ROGUE_STAGE_LEVEL]) = (1, 50);
        Win(0);
        Press(Keys.Enter);
        Player.Press(Keys.Enter);
        // The way on takes about a second: the state is still TURN_RESULT after 0.9 and has
        // changed by 1.1.
        Player.Wait(0.9);
        Assert.Equal(BattleState.TURN_RESULT, Battle.State);
        Player.Wait(0.2);
        Assert.Equal(BattleState.TURN_ROGUE, Battle.State);
        Assert.False(Window.m_scroll.Object.ActiveInTree);
    }
}
