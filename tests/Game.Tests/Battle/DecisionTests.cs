using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Battle;

public class DecisionTests
{
    [Theory]
    [InlineData(3, 0), InlineData(4, 1), InlineData(22, 1), InlineData(23, 2)]
    public void Who_provokes_draws_attacks_and_who_sleeps_is_spared(int draw, int target)
    {
        using var battle = new BattleFixture(99, draw); // the first for the resistance to sleep
        var party = Enumerable.Range(0, 3).Select(slot => battle.Member(slot: slot)).ToArray();
        var enemy = battle.Enemy();
        battle.Join(party, [enemy]);
        party[1].Buff_SetActive(eBuff.Provoke, 3, 0, party[1], false);
        party[2].Buff_SetActive(eBuff.Sleep, 3, 0, enemy, false);
        Assert.Equal(target, battle.Rules.Auto.Auto_CalcAction(enemy, acting: true).Target);
    }

    [Theory]
    [InlineData(new[] { 0, 29, 0 }, true)]
    [InlineData(new[] { 0, 29, 1 }, false)]
    [InlineData(new[] { 0, 30 }, false)]
    public void An_attack_skill_shares_its_chance_with_the_normal_attack(int[] draws, bool usesSkill)
    {
        using var battle = new BattleFixture(draws);
        var enemy = battle.Enemy();
        battle.Join([battle.Member()], [enemy]);
        var skill = enemy.m_skill_ids[0] = battle.Skill();
        (battle.Data.m_enemy_skill[0, 0, ENEMY_SKILL_ID], battle.Data.m_enemy_skill[0, 0, ENEMY_SKILL_FLAG_VALUE]) = (skill, 30);

        Assert.Equal(usesSkill ? skill : BattleFixture.NormalAttack, battle.Rules.Auto.Auto_CalcAction(enemy, acting: true).Skill);
        Assert.True(battle.Random.Done);
    }

    [Theory]
    [InlineData(120, true), InlineData(121, false)]
    public void A_careless_healer_waits_until_somebody_is_at_thirty_percent(int hp, bool heals)
    {
        using var battle = new BattleFixture(0);
        var (healer, ally) = (battle.Member(hp: 400), battle.Member(hp: 400, slot: 1));
        battle.Join([healer, ally], [battle.Enemy()]);
        battle.Data.m_chara_i[2, CHARA_I_INTEND_RECOVERY] = 1;
        var heal = healer.m_skill_ids[0] = battle.Skill((SKILL_I_KIND, (int)eSkillType.Recovery), (SKILL_I_RANGE, (int)eSkillRange.Player));
        ally.m_hp = hp;
        var decision = battle.Rules.Auto.Auto_CalcAction(healer, acting: true);
        Assert.Equal(heals ? (heal, 1) : (BattleFixture.NormalAttack, 0), (decision.Skill, decision.Target));
    }

    [Fact]
    public void A_skill_for_every_third_round()
    {
        using var battle = new BattleFixture();
        var enemy = battle.Enemy();
        battle.Join([battle.Member()], [enemy]);
        var skill = enemy.m_skill_ids[0] = battle.Skill();
        var entry = battle.Data.m_enemy_skill;
        entry[0, 0, ENEMY_SKILL_ID] = skill;
        (entry[0, 0, ENEMY_SKILL_FLAG], entry[0, 0, ENEMY_SKILL_FLAG_VALUE]) = ((int)eSkillUseFlagType.Turn_0, 3);
        Assert.Equal([3, 6, 9], Enumerable.Range(1, 9).Where(round =>
        {
            battle.Rules.m_turn_counter = round;
            return enemy.Skill_CheckCanUse(skill, acting: false, sp_check_skip: false);
        }));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_skill_for_oneself_is_for_nobody_else(bool forced)
    {
        // The ally is worse off, and a script may even name it.
        using var battle = new BattleFixture(99);
        var (enemy, ally) = (battle.Enemy(), battle.Enemy(slot: 1));
        battle.Join([battle.Member()], [enemy, ally]);
        ally.Buff_SetActive(eBuff.Poison, 3, 0, ally, false);
        var cure = enemy.m_skill_ids[0] = battle.Skill((SKILL_I_KIND, (int)eSkillType.Cure), (SKILL_I_RANGE, (int)eSkillRange.Self));
        battle.Data.m_enemy_skill[0, 0, ENEMY_SKILL_ID] = cure;
        if (forced)
        {
            enemy.SetActionFix(BaseData.FIX_SKILL, cure);
            enemy.SetActionFixTarget(BaseData.TARGET_MAIN, false, 1);
        }
        var decision = battle.Rules.Auto.Auto_CalcAction(enemy, acting: true);
        Assert.Equal((cure, 0), (decision.Skill, decision.Target));
    }

    [Fact]
    public void A_forced_action_aims_where_the_script_says_and_is_used_up()
    {
        using var battle = new BattleFixture(0);
        var party = Enumerable.Range(0, 3).Select(slot => battle.Member(slot: slot)).ToArray();
        var enemy = battle.Enemy();
        battle.Join(party, [enemy]);
        enemy.SetActionFix(BaseData.FIX_ATTACK, 0);
        enemy.SetActionFixTarget(BaseData.TARGET_MAIN, true, 2);

        int Decide()
        {
            battle.Rules.Auto.Take(enemy, battle.Rules.Auto.Auto_CalcAction(enemy, acting: true));
            return enemy.m_action_data.m_action_targetIndex;
        }
        Assert.Equal([2, 0], [Decide(), Decide()]);
    }
}
