/*
 * Gives fighters known speeds in a running battle and compares the order bar and the situation
 * screen with the order of turns that should follow. Seen turns the bar into text such as "p1 e1
 * p0*", so a whole order can be compared at once. Speeds are written straight into the fighters
 * after the battle has begun, so a test lets a round start or calls AlignRequest_AllSpeed before
 * it relies on the new order.
 */
namespace Fernway.Tests.Battle.Scene;

/// <summary>The order bar, and the situation screen that pages through it.</summary>
public sealed class TurnOrderTests : PlayedBattle
{
    static OrderUIController Bar => Battle.m_order_ui_ctrl;
    static SituationUIController Situation => Battle.Commands.m_situ_ctrl;

    /// <summary>The bar from the left as the player sees it; a star marks a dimmed icon.</summary>
    static string Seen => string.Join(' ', Battle.Rules.All.Where(fighter => Bar.IconOf(fighter).Object.Active)
        .OrderBy(fighter => Bar.IconOf(fighter).Object.WorldPosition.X)
        .Select(fighter => (fighter.m_self_player ? "p" : "e") + fighter.m_ctrl_index + (Bar.IconOf(fighter).Material != null ? "*" : "")));

    /// <summary>
    /// The speeds go to Rules.All in its own order, the party before the enemies: 30, 50, 40, 50
    /// gives p0 30, p1 50, e0 40 and e1 50.
    /// </summary>
    void BeginWithSpeeds(params int[] speeds)
    {
        BeginLong("0,1", enemies: 2);
        foreach (var (fighter, speed) in Battle.Rules.All.Zip(speeds))
            fighter.m_speed_default = speed;
    }

    [Fact]
    public void A_guard_comes_first_and_is_dimmed_like_any_other_when_it_has_acted()
    {
        BeginWithSpeeds(30, 50, 40, 50);
        Press(Keys.Up, Keys.Enter, Keys.Enter);
        Player.Press(Keys.Enter);
        List<string> seen = [];
        for (var action = 0; action < 4; action++)
        {
            WaitFor(BattleState.TURN_CALC_PROC_MAIN);
            Player.Wait(0.25);
            seen.Add(Seen);
        }
        // p0 leads by its guard in spite of its speed of 30, and p1 stands before e1 at an equal
        // 50. Whoever has acted moves to the right end and gets a star.
        Assert.Equal(["p0 p1 e1 e0", "p1 e1 e0 p0*", "e1 e0 p0* p1*", "e0 p0* p1* e1*"], seen);
        Fell(Enemies[0]);
        WaitFor(BattleState.TURN_COMMAND);
        Player.Wait(0.25);
        // The new round drops the stars and the lead of the guard, so p0 with 30 now stands behind
        // e1 with 50.
        Assert.Equal("p1 e1 p0", Seen);
    }

    [Fact]
    public void The_first_order_knows_the_passives_that_began_the_battle()
    {
        Begin("2.1 0,1 1 4,2");
        Assert.Equal(Battle.Rules.All.OrderByDescending(fighter => fighter.Status_GetSpeedValue()), Bar.InOrder);
        // If the default speeds gave the same order, the check above would show nothing about
        // passives.
        Assert.NotEqual(Battle.Rules.All.OrderByDescending(fighter => fighter.m_speed_default), Bar.InOrder);
    }

    [Fact]
    public void The_cursor_of_the_situation_screen_visits_fallen_members_but_no_fallen_enemy()
    {
        BeginLong("0,1", enemies: 3);
        Fell(Enemies[0]);
        Fell(Party[1]);
        Press(Keys.C);
        List<BaseData> visited = [Situation.Selected];
        foreach (var key in (Keys[])[Keys.Left, Keys.Left, Keys.Up, Keys.Right, Keys.Right])
        {
            Press(key);
            visited.Add(Situation.Selected);
        }
        // The selection runs through p0, p1, e1, e2 and round again: left from e1 passes over the
        // fallen e0 to the fallen p1, and right from e2 comes back to p0.
        Assert.Equal([Enemies[1], Party[1], Party[0], Enemies[1], Enemies[2], Party[0]], visited);
        Press(Keys.C);
        Assert.False(Situation.CheckEnable());
        Assert.All(Hands(Battle.Rules.All), hand => Assert.Equal(0, hand));
    }

    [Fact]
    public void The_details_page_through_the_order_of_turns_and_keep_a_fallen_member_selected()
    {
        BeginWithSpeeds(30, 50, 40, 60);
        Fell(Party[1]);
        Bar.AlignRequest_AllSpeed();
        Press(Keys.C);
        Tap(Party[1]);
        Assert.False(Situation.Details.IsOpen);
        // The first tap only selects the member; a second one on the same member opens the
        // details.
        Tap(Party[1]);
        Assert.True(Situation.Details.IsOpen);
        Assert.Same(Party[1], Situation.Selected);

        List<BaseData> paged = [];
        foreach (var key in (Keys[])[Keys.E, Keys.E, Keys.E, Keys.Q])
        {
            Press(key);
            paged.Add(Situation.Selected);
        }
        // By speed the order is e1 60, p1 50, e0 40, p0 30. E goes on from the fallen p1 to e0 and
        // p0, then wraps to e1, and Q wraps back to p0.
        Assert.Equal([Enemies[0], Party[0], Enemies[1], Party[0]], paged);
        Press(Keys.X);
        Assert.Equal((true, false), (Situation.CheckEnable(), Situation.Details.IsOpen));
    }

    [Fact]
    public void The_panels_take_turns_between_hp_and_attack_and_end_on_hp()
    {
        Begin("1.0 0 1");
        Press(Keys.C);
        Player.WaitUntil(() => Game.Shows("ATK") && !Game.Shows("HP"), "attack and defence are shown", atMost: 1.1);
        // The screen is closed while attack and defence are up, so HP has to come back without it.
        Press(Keys.X);
        Player.Wait(2);
        Assert.True(Game.Shows("HP") && !Game.Shows("ATK"));
    }
}
