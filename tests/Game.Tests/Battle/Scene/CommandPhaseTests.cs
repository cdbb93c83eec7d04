/*
 * Drives the command phase by keys and taps and reads the outcome from the action data of the
 * party. The path runs from the command menu, by way of the skill window if need be, to the choice
 * of a target, after which the next member is asked. Cancel goes the same way back. Hands over the
 * fighters show the choice by their alpha: 1 for the target, 0.5 for a neighbour that is hit as
 * well, 0 for nobody.
 */
using System.Numerics;

namespace Fernway.Tests.Battle.Scene;

/// <summary>The commands, the skill window and the choice of a target.</summary>
public sealed class CommandPhaseTests : PlayedBattle
{
    /// <summary>
    /// Ids of skills, as Teach stores them and m_action_id gives them back.
    /// </summary>
    const int Kindle = 2, Sweep = 3, FireRing = 5, WakeUp = 9;

    static SkillWindow Skills => Battle.Commands.Skills;

    [Fact]
    public void Cancel_steps_back_and_only_the_back_key_goes_on_to_the_escape()
    {
        Begin("1.0 0,1 5");
        Press(Keys.Up, Keys.Enter);
        Assert.Same(Party[1], Battle.Commands.Member);
        // The first X returns to member 0, and the second finds nothing further back. It must stop
        // there, whereas Escape asks about the retreat.
        Press(Keys.X, Keys.X);
        Assert.Same(Party[0], Battle.Commands.Member);
        Assert.False(Game.Shows("Retreat from the battle?"));
        Press(Keys.Escape);
        Assert.True(Game.Shows("Retreat from the battle?"));
        // Held while the question closes, it does not open the question again.
        Player.Hold(Keys.Escape);
        Player.Wait(1);
        Assert.False(Game.Shows("Retreat from the battle?"));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_command_is_carried_out_however_soon_its_second_key_comes(bool together)
    {
        Begin("1.0 0,1 5");
        // Player.Press leaves out the pause of 0.4 s that Press adds, so Enter follows while the
        // menu is still moving.
        if (!together)
            Player.Press(Keys.Up);
        Press(together ? Keys.Up | Keys.Enter : Keys.Enter);
        Assert.Equal((ActionKind.Guard, Party[1]), (Party[0].m_action_data.m_action_kind, Battle.Commands.Member));
    }

    [Fact]
    public void Keys_pass_over_a_fallen_enemy_and_around_the_ends()
    {
        BeginLong("0,1", enemies: 3);
        Fell(Enemies[1]);
        Press(Keys.Enter);
        Assert.Equal([1, 0, 0], Hands(Enemies));
        Press(Keys.Right);
        Assert.Equal([0, 0, 1], Hands(Enemies));
        Assert.True(Battle.View.m_enemy_cursor.Active);
        Assert.Equal(Player.PixelOf(Battle.HudOf(Enemies[2]).GetBtn()).X, Player.PixelOf(Battle.View.m_enemy_cursor).X, 0.5f);
        // Right goes around from 2 to 0 and Left back to 2, passing over the fallen enemy 1 both
        // times.
        Press(Keys.Right, Keys.Left, Keys.Enter);
        Assert.Equal((2, true), (Party[0].m_action_data.m_action_targetIndex, Party[0].m_action_data.m_action_attack_normal));
        Assert.Equal([0, 0, 0], Hands(Enemies));
    }

    [Fact]
    public void The_first_tap_on_an_enemy_chooses_it_and_the_second_confirms()
    {
        BeginLong("0,1", enemies: 3);
        Teach(Sweep);
        Press(Keys.Down, Keys.Enter, Keys.Enter);
        Assert.Equal([1, 0.5f, 0], Hands(Enemies));
        Tap(Enemies[1]);
        Assert.Equal([0.5f, 1, 0.5f], Hands(Enemies));
        // The cursor belongs to the keys and goes away once a tap has chosen.
        Assert.False(Battle.View.m_enemy_cursor.Active);
        // A member is no target for this skill, so the tap must neither confirm nor cancel.
        Tap(Party[1]);
        Assert.Equal(BattleState.TURN_TARGET_SELECT, Battle.State);
        Tap(Enemies[1]);
        Assert.Equal((Sweep, 1), (Party[0].m_action_data.m_action_id, Party[0].m_action_data.m_action_targetIndex));
    }

    [Fact]
    public void A_tap_on_the_wing_of_a_boss_chooses_it_and_one_on_the_plate_beside_it_the_neighbour()
    {
        Begin("1.0 0,1 5 1,12,2");
        Press(Keys.Enter);
        // The point is far to the left of the boss's centre, towards its neighbour. The picture
        // must win there, but the neighbour's plate wins up to its edge, here 2 pixels inside it.
        Player.Tap(Player.PixelOf(Battle.HudOf(Enemies[1]).GetBtn()) + new Vector2(-230, 100));
        Assert.Equal([0, 1, 0], Hands(Enemies));
        var plate = Battle.View.OnScreen(Battle.HudOf(Enemies[0]).GetBtn().Parent!.Rect);
        Player.Tap(new Vector2(plate.Max.X - 2, plate.Center.Y));
        Assert.Equal([1, 0, 0], Hands(Enemies));
    }

    [Fact]
    public void A_skill_for_all_is_confirmed_by_a_tap_on_any_of_them()
    {
        BeginLong("0,1", enemies: 3);
        Teach(FireRing);
        Press(Keys.Down, Keys.Enter, Keys.Enter);
        Assert.Equal([1, 1, 1], Hands(Enemies));
        Tap(Enemies[2]);
        // With all enemies as the target there is no index, so -1 is stored. One tap is enough
        // because there is nothing to choose first.
        Assert.Equal((FireRing, -1), (Party[0].m_action_data.m_action_id, Party[0].m_action_data.m_action_targetIndex));
    }

    [Fact]
    public void A_revival_waits_for_a_fallen_member_and_chooses_only_such()
    {
        Begin("1.0 0,1,2,8 5");
        Teach(WakeUp);
        // With everybody standing the last Enter finds no target, and the window stays open.
        Press(Keys.Down, Keys.Enter, Keys.Enter, Keys.Enter);
        Assert.True(Skills.Skill_CheckEnable());
        Fell(Party[2]);
        Press(Keys.Enter, Keys.Right);
        Assert.Equal([0, 0, 1, 0], Hands(Party));
        // Dark are the standing members 1 and 3, who cannot be revived. Member 2 can be chosen and
        // member 0 is the one acting, so both stay lit.
        Assert.Equal([false, true, false, true], Battle.m_player_uis.Select(member => member.Portrait.m_dark_enable));
    }

    [Fact]
    public void The_skill_window_comes_back_as_it_was_left_and_opens_afresh_on_the_skills()
    {
        Begin("1.0 0,1 5");
        Teach(Kindle, Sweep);
        Press(Keys.Down, Keys.Enter, Keys.Down, Keys.Enter);
        Assert.Equal(BattleState.TURN_TARGET_SELECT, Battle.State);
        Press(Keys.X);
        // Despite its name, the index holds the id of the skill: Sweep is second in the list, yet
        // 3 is expected.
        Assert.Equal((true, Sweep), (Skills.Skill_CheckEnable(), Skills.m_skill_list_index));

        Press(Keys.Q);
        Assert.Equal(SkillUseScrollList.TAB_PSV, Skills.m_skill_tab_type);
        // A passive is only explained, and the shoulder key has not reached the speed button behind the window.
        Press(Keys.Enter, Keys.Enter);
        Assert.Equal((true, 0), (Skills.Skill_CheckEnable(), Battle.Speed.m_btl_speed));
        Press(Keys.X, Keys.Enter);
        Assert.Equal((SkillUseScrollList.TAB_SKILL, Kindle), (Skills.m_skill_tab_type, Skills.m_skill_list_index));
    }

    [Fact]
    public void When_the_story_says_so_only_the_first_hero_is_asked()
    {
        BeginLong("0,1,2", enemies: 3);
        EventManager.Instance.Flags[ConstantName.FLAG_BTL_HERO_OTHER_AUTO] = true;
        Press(Keys.Up);
        // Without the usual pause, so that the short state TURN_CALC_ORDER is not missed. Waiting
        // for it first also keeps the next wait from being met by the command phase that is just
        // ending.
        Player.Press(Keys.Enter);
        WaitFor(BattleState.TURN_CALC_ORDER);
        WaitFor(BattleState.TURN_COMMAND);
        Assert.Equal((2, 0), (Battle.Rules.m_turn_counter, Battle.Commands.Member.m_self_id));
    }
}
