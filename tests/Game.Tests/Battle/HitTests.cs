/*
 * Checks the damage of one hit, from attack and defence through the factors to reflection and
 * shields. Strike lets the first member hit the first enemy through DamageFormula, which takes
 * three draws in a fixed order, so both sides must have joined before it is called. The expected
 * numbers are cut to whole ones, and a changed order of calculation can move them by one.
 */
namespace Fernway.Tests.Battle;

public class HitTests
{
    // Evasion, variance (counted from 90), critical.
    static readonly int[] Plain = [0, 10, 99];

    /// <summary>
    /// The second row rests on a result just short of 150, whose fraction is dropped. In the third
    /// the defence far exceeds the attack, and the damage is 0, not negative.
    /// </summary>
    [Theory]
    [InlineData(100, 0, 100, 100)]
    [InlineData(90, 50, 200, 149)] // in double precision 150
    [InlineData(100, 1500, 100, 0)]
    public void Attack_against_defence(int attack, int defence, int power, int damage)
    {
        using var battle = new BattleFixture(Plain);
        battle.Join([battle.Member(attack: attack)], [battle.Enemy(defence: defence)]);
        Assert.Equal(damage, Strike(battle, new() { Power = new(power) }).Damage);
    }

    /// <summary>
    /// Guarding halves 399 to 199, again dropping the fraction, and the bonus doubles it to 798.
    /// </summary>
    [Theory]
    [InlineData(false, false, 399)]
    [InlineData(true, false, 199)]
    [InlineData(false, true, 798)]
    public void Every_factor_in_its_turn(bool guards, bool bonus, int damage)
    {
        // No evasion, a variance of 90 + 5 = 95 %, and a critical draw of 0, which is just below
        // the rate of 1 set further down.
        using var battle = new BattleFixture([0, 5, 0]);
        // Here 0 switches the bonus on. It is saved before Restart, and the fighters are made
        // after it, so that they belong to the battle started with this setting.
        battle.Save.Sys_SetBonusSwitch(bonus ? 0 : 1, SaveDataManager.SYS_BONUS_DAMAGE);
        battle.Restart();
        var (member, enemy) = (battle.Member(attack: 250), battle.Enemy(hp: 9999, defence: 100));
        battle.Join([member], [enemy]);
        (member.m_critical_rate_default, member.m_critical_damage_default) = (1, 50);
        enemy.m_element_default = eElement.Earth;
        enemy.m_guard = guards;
        battle.Data.m_enemy_resist[0, LoadDataManager.ENEMY_RESIST_FIRE] = 20;
        enemy.Buff_SetActive(eBuff.Target, 103, 0, enemy, false);

        var hit = Strike(battle, new() { Power = new(120), Element = eElement.Fire });
        Assert.Equal((damage, true, true), (hit.Damage, hit.Critical, hit.ElementGood));
    }

    [Fact]
    public void Reflection_keeps_a_part_off_and_sends_it_back()
    {
        using var battle = new BattleFixture(Plain);
        var (member, enemy) = (battle.Member(attack: 222), battle.Enemy());
        battle.Join([member], [enemy]);
        enemy.Buff_SetActive(eBuff.Reflect, 3, 0, enemy, false);

        // The part sent back is 30 % of 222, cut from 66.6 to 66, and the rest of 156 is what
        // remains after it. Taking 70 % directly would give 155. The strike stands first because
        // it fills the field read second.
        Assert.Equal((156, 66), (Strike(battle, new() { Power = new(100) }).Damage, member.m_buff_reflectDamage));
    }

    [Fact]
    public void A_shield_lets_the_rest_through()
    {
        using var battle = new BattleFixture();
        var member = battle.Member(hp: 400);
        battle.Join([member], [battle.Enemy()]);
        member.Buff_SetActive(eBuff.Shield, 3, 20, member, false);
        // The shield holds 20 % of 400 HP, which is 80. The first 50 are absorbed and leave 30;
        // the second 50 break it and 20 get through. The order of the three elements matters.
        Assert.Equal((0, 20, false), (member.CalcDamageBuff(50), member.CalcDamageBuff(50), member.Buff_CheckActive(eBuff.Shield)));
    }

    static Hit Strike(BattleFixture battle, Strike strike) =>
        DamageFormula.Calc_AttackDmg(battle.Rules, battle.Rules.m_player_datas[0], battle.Rules.m_enemy_datas[0], strike);
}
