/*
 * Works the pages of the debug tool by keys over a running battle and checks what they change in
 * its fighters. The constructor begins a battle with two members and two enemies for each test,
 * and On opens a page and sends it keys. Cursor positions count rows in hundreds and columns from
 * 1, so 101 is the first button of the second row.
 */
using Fernway.Debug;
using Fernway.Tests.Battle.Scene;

namespace Fernway.Tests.Debug;

/// <summary>The tool's pages over a running battle.</summary>
public sealed class BattleToolTests : PlayedBattle
{
    public BattleToolTests() => Begin("1.0 0,1 5 9,8");

    void On(DebugPage page, params Keys[] keys)
    {
        DebugManager.Instance.Open(page);
        // The page has to be drawn once before the cursor has buttons to move over.
        Player.Step();
        foreach (var key in keys)
            Player.Press(key);
    }

    [Theory]
    [InlineData(2000, 7, 12_000), InlineData(2000, 0, 1)]
    public void A_step_of_the_maximum_fills_the_gauge(int max, int button, int hp)
    {
        var enemy = Enemies[0];
        enemy.m_hp_max = max;
        On(new FighterStatusPage(Battle, enemy), [Keys.Down, Keys.Down, .. Enumerable.Repeat(Keys.Right, button), Keys.Enter]);
        // The value on the HUD is read beside the fighter's own m_hp, so a page that changed the
        // fighter without its gauge would fail.
        Assert.Equal((hp, hp), (enemy.m_hp, Battle.HudOf(enemy).Hp.Hp_GetNowValue()));
    }

    [Fact]
    public void A_status_for_all_enemies_reaches_no_member()
    {
        On(new BuffTargetPage(eBuff.Attack_Buff), Keys.Down, Keys.Down, Keys.Down, Keys.Enter);
        Assert.All(Enemies, enemy => Assert.True(enemy.Buff_CheckActive(eBuff.Attack_Buff)));
        Assert.DoesNotContain(Party, member => member.Buff_CheckActive(eBuff.Attack_Buff));
    }

    [Fact]
    public void A_slot_takes_the_chosen_skill()
    {
        On(new SlotFightersPage(passives: false), Keys.Right, Keys.Right, Keys.Enter, Keys.Down, Keys.Enter);
        Assert.Equal(4, Party[0].m_skill_ids[1]);
    }

    [Fact]
    public void An_editor_begins_at_its_first_fighter_and_its_second_step_keeps_the_cursor()
    {
        var tool = DebugManager.Instance;
        tool.RequestDebugON();
        // Status stands in the second row, below the back button's own.
        On(new BattlePage(), Keys.Down, Keys.Down, Keys.Enter);
        Player.Step();
        Assert.Equal(1, tool.Cursor.At);
        Player.Press(Keys.Down);
        Player.Press(Keys.Enter);
        // Down chose the second fighter at 101, and the next step and the way back both stay
        // there. The second Back leaves the editor, and the cursor is at 1 again.
        Assert.Equal(101, tool.Cursor.At);
        tool.Back();
        Assert.Equal(101, tool.Cursor.At);
        tool.Back();
        Assert.Equal(1, tool.Cursor.At);
    }

    [Fact]
    public void The_page_ends_the_battle_and_outlives_it()
    {
        On(new BattlePage(), Keys.Down, Keys.Enter);
        Player.WaitUntil(() => Battle == null, "the battle is left");
        Player.Press(Keys.Down);
        Player.Press(Keys.Enter);
        // With the battle gone the page still takes keys: Down leads from 101 to 201, and the
        // confirm there leaves it open.
        Assert.Equal(201, DebugManager.Instance.Cursor.At);
    }
}
