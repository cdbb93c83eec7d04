/*
 * Checks the script commands that pick fighters and change their data during a battle. Each test
 * joins a small party and enemies in a fixture, then runs one command through Commands, which
 * wraps the fixture's present rules.
 */
using static Fernway.Battle.BattleCommands;

namespace Fernway.Tests.Battle;

/// <summary>What scripts do to a battle under way.</summary>
public class CommandTests
{
    /// <summary>
    /// Type 0 goes by character, and slot 1 is character 3; type 1 goes by slot, type 2 by place in
    /// the line-up. For type 3, 31 finds the enemy of kind 3 in the first place, but 32 finds
    /// nobody, although another of that kind stands in the last place. For types 1 and 3, -1 means
    /// all.
    /// </summary>
    [Theory]
    [InlineData(0, 3, "party 1"), InlineData(1, 1, "party 1"), InlineData(1, -1, "party 0, party 1")]
    [InlineData(2, 4, "enemy 1"), InlineData(2, 1, "")]
    [InlineData(3, 31, "enemy 0"), InlineData(3, 32, ""), InlineData(3, -1, "enemy 0, enemy 1")]
    [InlineData(4, -1, "")]
    public void Whom_they_mean(int type, int id, string names)
    {
        using var battle = new BattleFixture();
        // Two of a kind, in the first and the last place of the line-up.
        EnemyData[] enemies = [new(battle.Rules, 0, 3, 0), new(battle.Rules, 1, 3, 4)];
        battle.Join([battle.Member(), battle.Member(slot: 1)], enemies);
        var selected = Commands(battle).Battle_SelectTarget(type, id);
        Assert.Equal(names, string.Join(", ", selected.Select(x => $"{(x.m_self_player ? "party" : "enemy")} {x.m_ctrl_index}")));
    }

    /// <summary>
    /// Mode 0 sets and mode 1 adds, starting from 100 of 300 HP. 999 is cut to the maximum, a rate
    /// of 10 adds 30, and a lower maximum pulls HP down with it, but not below 1.
    /// </summary>
    [Theory]
    [InlineData(BTL_DATA_KIND_HP, 0, 150, 150), InlineData(BTL_DATA_KIND_HP, 0, 999, 300), InlineData(BTL_DATA_KIND_HP, 1, -30, 70)]
    [InlineData(BTL_DATA_KIND_HP_RATE, 0, 50, 150), InlineData(BTL_DATA_KIND_HP_RATE, 1, 10, 130)]
    [InlineData(BTL_DATA_KIND_HP_MAX, 0, 80, 80), InlineData(BTL_DATA_KIND_HP_MAX, 1, -999, 1)]
    public void How_they_change_HP(int kind, int mode, int value, int hp)
    {
        using var battle = new BattleFixture();
        var member = battle.Member(hp: 300);
        battle.Join([member], [battle.Enemy()]);
        member.m_hp = 100;
        Commands(battle).Battle_SetData(member, kind, mode, value);
        Assert.Equal(hp, member.m_hp);
    }

    [Fact]
    public void Whoever_has_lost_most_of_his_maximum_can_still_be_hit()
    {
        using var battle = new BattleFixture();
        var member = battle.Member(hp: 300);
        battle.Join([member], [battle.Enemy()]);
        member.Status_SetAddHpBreak(200);
        // With 200 broken off, a maximum of 150 would leave -50; HP still has to stay at 1.
        Commands(battle).Battle_SetData(member, BTL_DATA_KIND_HP_MAX, 0, 150);
        Assert.Equal(1, member.m_hp);
        Assert.False(member.CalcDamage(5, evaded: false, keepSleep: false));
    }

    static BattleCommands Commands(BattleFixture battle) => new(battle.Rules, new UnseenCommands());
}
