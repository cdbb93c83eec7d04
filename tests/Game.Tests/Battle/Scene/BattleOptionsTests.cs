/*
 * Plays the option buttons of a running battle by taps and keys. Under auto there are two separate
 * values: the enemy that the keys have chosen, held by the options, and the enemy that is marked
 * for the party, held by the rules; -1 means none in both. Enter or a tap turns a choice into a
 * mark, and the icons over the enemies have to agree with the mark.
 */
namespace Fernway.Tests.Battle.Scene;

/// <summary>The option fan, and the target of the party under auto.</summary>
public sealed class BattleOptionsTests : PlayedBattle
{
    static int Marked => Battle.Rules.Auto.m_cmd_auto_target_enemy_index;
    static int Chosen => Battle.Options.AutoTarget.m_cmd_auto_target_enemy_index_select;
    static bool[] Marks => [.. Battle.m_enemy_uis.Select(enemy => enemy.m_auto_target_icon.Object.Active)];

    [Fact]
    public void The_fan_opens_by_a_tap_and_folds_with_the_next()
    {
        Begin("1.0 0 5");
        var (fan, situation) = (Battle.Options.Fan, Battle.Options.CMD_GetSituationBtn().Object);
        Assert.Equal(Player.PixelOf(fan.Object), Player.PixelOf(situation));
        Tap(fan.Object);
        Assert.True(fan.CanOutProc && UIManager.Instance.GetEventSystemEnable());
        Assert.Equal((Player.PixelOf(fan.Object) + Player.PixelOf(fan.EdgeGuide.Object)) / 2, Player.PixelOf(situation));
        Player.Wait(0.2);
        Tap(fan.Object);
        Assert.False(fan.CanOutProc);

        // The sign beside it is as good.
        Tap(fan.ObstacleGuideWindow.Object);
        Tap(situation);
        Assert.Equal((true, false), (Battle.Commands.m_situ_ctrl.CheckEnable(), fan.CanOutProc));
    }

    [Fact]
    public void Keys_first_choose_a_target_and_then_mark_it()
    {
        BeginLong("0", enemies: 3);
        // A skill could hit the neighbours, too.
        Teach();
        Press(Keys.PageUp);
        WaitFor(BattleState.TURN_CALC_PROC_MAIN);
        Press(Keys.Left, Keys.Right);
        // The first key lands on enemy 0 whatever its direction, so Left and Right end on 1. After
        // the cancel below, Right lands on 0 again and Left goes around the end to 2.
        Assert.Equal((1, -1), (Chosen, Marked));
        Press(Keys.X);
        Assert.Equal([false, false, false], Marks);
        Press(Keys.Right, Keys.Left, Keys.Enter);
        Assert.Equal((-1, 2), (Chosen, Marked));
        Assert.Equal([false, false, true], Marks);

        // The round under way may still hit others, so the hit points are noted at the start of
        // the next one.
        WaitFor(BattleState.TURN_COMMAND_INIT);
        var before = Enemies.Select(enemy => enemy.m_hp).ToArray();
        Player.WaitUntil(() => Enemies[2].m_hp < before[2], "the marked enemy is hit");
        Assert.Equal(before[..2], Enemies[..2].Select(enemy => enemy.m_hp));
    }

    [Fact]
    public void A_mark_goes_with_a_second_tap_and_with_its_enemy()
    {
        BeginLong("0", enemies: 3);
        Press(Keys.PageUp);
        WaitFor(BattleState.TURN_CALC_PROC_MAIN);
        Tap(Enemies[1]);
        Tap(Enemies[1]);
        Assert.Equal(-1, Marked);
        Tap(Enemies[0]);
        Assert.Equal([true, false, false], Marks);
        Fell(Enemies[0]);
        Player.WaitUntil(() => Marked == -1, "the rules have dropped the target");
        // The icon follows the rules a frame later.
        Player.Step();
        Assert.Equal([false, false, false], Marks);
    }
}
