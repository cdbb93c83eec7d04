/*
 * Pins the numbers that fighters work out from their values, passives, buffs, actions and tower
 * level. Each test sets the fields it needs on fighters from BattleFixture and reads the
 * calculated values without playing a turn. Some results hold only with single precision and
 * cutting down, so a change of number type or rounding shows up here.
 */
namespace Fernway.Tests.Battle;

public class StatusTests
{
    [Fact]
    public void Shares_of_HP_are_cut_in_single_precision()
    {
        using var battle = new BattleFixture();
        var member = battle.Member(hp: 100);
        member.m_hp = 53;
        // In single precision 0.53 is a little too small, so a hundred times it is cut to 52. In
        // the same way the missing share, 1 - 0.99, comes to just under one percent and is cut to
        // 0.
        Assert.Equal(52, member.Status_GetSkillValue(BaseData.STA_POWER_HP_RATE));
        member.m_hp = 99;
        Assert.Equal(0, member.Status_GetHpRate_RateUpValue());
    }

    [Fact]
    public void Buffs_work_on_what_passives_have_raised()
    {
        using var battle = new BattleFixture();
        var member = battle.Member(attack: 105);
        battle.Join([member], [battle.Enemy()]);
        battle.Rules.InForce.Psv_Active_Add(new() { Holder = member, m_eff = eSkillEff.C_Plus_AT, m_value = 20, m_target_player = true });
        Assert.Equal(126, member.Status_GetAttackValue());
        member.Buff_SetActive(eBuff.Attack_Buff, 3, 0, member, false);
        // 105 and 20 percent make 126, and 1.4 times that is 176.4, cut to 176. Adding both
        // percentages on the base of 105 would give only 168.
        Assert.Equal(176, member.Status_GetAttackValue());
    }

    [Fact]
    public void Guards_and_hurried_skills_come_before_speed()
    {
        using var battle = new BattleFixture();
        var first = battle.Skill((LoadDataManager.SKILL_I_TIMING, LoadDataManager.SKILL_I_TIMING_FIRST));
        var last = battle.Skill((LoadDataManager.SKILL_I_TIMING, LoadDataManager.SKILL_I_TIMING_LAST));

        int Key(int speed, sBattleActionData action)
        {
            var member = battle.Member(speed: speed);
            member.m_action_data = action;
            return member.CheckActionOrder();
        }
        // A guard adds 1,000,000 to the speed, an early skill adds 500,000 and a late one takes
        // 500,000 away, so speed decides only within a group.
        Assert.Equal([1_000_010, 500_050, 80, -499_970], [
            Key(10, sBattleActionData.Guard), Key(50, new() { m_action_id = first }),
            Key(80, new() { m_action_id = BattleFixture.NormalAttack }), Key(30, new() { m_action_id = last })]);
    }

    [Fact]
    public void Stamina_gives_SP_at_the_end_of_a_round()
    {
        using var battle = new BattleFixture();
        var member = battle.Member();
        battle.Join([member], [battle.Enemy()]);
        member.m_stamina_default = 5;
        member.Buff_SetActive(eBuff.Fight, 3, 0, member, false);
        Assert.Equal(6, member.Calc_SpRecoveryTurnEnd());
        member.Buff_SetActive(eBuff.Freeze, 103, 0, member, false);
        Assert.Equal(3, member.Calc_SpRecoveryTurnEnd());
    }

    [Fact]
    public void Enemies_of_the_tower_grow_with_its_floors()
    {
        using var battle = new BattleFixture();
        battle.Data.m_grow_up_enemy = new[,] { { 3, 3, 3, 3 } };
        // Each percentage is followed by its row of the growth table.
        for (var column = LoadDataManager.ENEMY_I_COR_HP_MUL; column < LoadDataManager.ENEMY_I_COR_SPEED; column += 2)
            (battle.Data.m_enemy_i[0, column], battle.Data.m_enemy_i[0, column + 1]) = (100, 1);
        var enemy = battle.Enemy();
        enemy.Status_SetRogueLevel(30);
        // Single precision puts the guard just below 117 and the cut leaves 116, so a wider type
        // would make these enemies a point stronger.
        Assert.Equal((116, 90), (enemy.m_guard_default, enemy.m_speed_default)); // in double precision 117
    }
}
