/*
 * Plays single rounds of the battle rules on a BattleFixture whose random draws are listed
 * beforehand. Commands come in through Stage.Commands, Stage.Play runs the round, and the tests
 * then read hit points, SP and the states passed through. Random.Done shows that the whole list
 * was used, so the lists must follow the order in which the rules draw.
 */
namespace Fernway.Tests.Battle;

public class RoundTests
{
    /// <summary>The draws of a normal attack that lands: evasion, variance from 90, critical.</summary>
    static int[] Hit(int variance = 100, int critical = 50) => [0, variance - 90, critical];

    /// <summary>
    /// The member's critical rate is 5: a draw of 4 lies below it, 50 does not. The plain blow
    /// takes 150 - 73 = 77; with the critical damage of 50 percent that is 115.5, and the enemy
    /// loses 116.
    /// </summary>
    [Theory]
    [InlineData(50, 73, 338)]
    [InlineData(4, 34, 338)] // a critical hit
    public void A_round_of_blows(int criticalDraw, int enemyHp, int memberHp)
    {
        // The enemy picks its target twice: when the round is set up, and again when it acts.
        using var battle = new BattleFixture([0, .. Hit(100, criticalDraw), 0, .. Hit(90, 0)]);
        var (member, enemy) = Duel(battle);
        battle.Stage.Commands = rules => member.m_action_data = rules.SkillAction(member, BattleFixture.NormalAttack, true, 0);

        Assert.Equal(BattleState.None, battle.Stage.Play(1));
        Assert.Equal((enemyHp, memberHp, 55), (enemy.m_hp, member.m_hp, member.m_sp));
        Assert.True(battle.Random.Done);
        Assert.Equal([18, 15, 6, 50, 18, 51, 52, 53, 18, 6, 50, 18, 51, 52, 53, 18, 6, 2], battle.Stage.States);
    }

    [Fact]
    public void Guarding_comes_first_and_halves()
    {
        // Guarding draws nothing, so the enemy's two picks of a target stand side by side before
        // its blow.
        using var battle = new BattleFixture([0, 0, .. Hit(90, 0)]);
        var (member, _) = Duel(battle);
        battle.Stage.Commands = _ => member.m_action_data = sBattleActionData.Guard;

        battle.Stage.Play(1);
        Assert.Equal(400 - 31, member.m_hp);
        Assert.True(battle.Random.Done);
    }

    [Fact]
    public void Of_equally_fast_fighters_the_party_comes_first()
    {
        using var battle = new BattleFixture();
        var (member, enemy) = (battle.Member(speed: 50), battle.Enemy(speed: 50));
        battle.Join([member], [enemy]);
        var order = new List<BaseData>();
        // Each call brings up the next actor, and the state changes once nobody is left.
        for (battle.Rules.Round.TurnCalcOrder(); battle.Stage.State == BattleState.TURN_CALC_PROC_PREV; battle.Rules.Round.TurnCalcOrder())
            order.Add(battle.Rules.Actor);
        Assert.Equal([member, enemy], order);
    }

    static (PlayerData, EnemyData) Duel(BattleFixture battle)
    {
        var member = battle.Member(hp: 400, attack: 100, defence: 20, speed: 30);
        (member.m_sp, member.m_stamina_default, member.m_critical_rate_default, member.m_critical_damage_default) = (50, 5, 5, 50);
        var enemy = battle.Enemy(hp: 150, attack: 80, defence: 40, speed: 20);
        battle.Join([member], [enemy]);
        return (member, enemy);
    }
}
