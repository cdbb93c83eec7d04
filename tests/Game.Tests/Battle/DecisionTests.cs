/*
 * Checks how a fighter led by the rules picks its action: which skill, aimed at whom, and when a
 * normal attack is the better choice. A test builds a BattleFixture with the random draws it will
 * hand out, makes the fighters, joins both sides, and then sets HP, buffs and table entries. The
 * answer comes from Auto_CalcAction, or from Skill_CheckCanUse where the condition of an enemy's
 * skill is the subject. Draws are consumed in order, so rules that ask for one more or one less
 * shift what the later ones decide.
 */
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Battle;

public class DecisionTests
{
    /// <summary>
    /// From the most urgent kind to the least. The index of a kind is both its rung and the skill
    /// slot it gets below, so the order of this array is itself the expectation under test.
    /// </summary>
    static readonly eSkillType[] Ladder = [eSkillType.Revival, eSkillType.Recovery, eSkillType.Cure, eSkillType.Buff, eSkillType.Dispel,
        eSkillType.Jamming, eSkillType.Attack];

    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6)]
    public void What_is_most_urgent_comes_first(int rung)
    {
        // There is a reason for this rung and for all below it.
        bool Needed(eSkillType type) => Array.IndexOf(Ladder, type) >= rung;
        using var battle = new BattleFixture(0);
        var (member, hurt, fallen) = (battle.Member(), battle.Member(slot: 1), battle.Member(slot: 2));
        var enemy = battle.Enemy();
        battle.Join([member, hurt, fallen], [enemy]);
        // Every kind of skill is at hand in each case, so the choice depends on need alone. At
        // rung 6 no reason is given to use any of the others, and the attack in slot 6 is left.
        for (var slot = 0; slot < Ladder.Length; slot++)
            member.m_skill_ids[slot] = battle.Skill((SKILL_I_KIND, (int)Ladder[slot]));
        if (Needed(eSkillType.Revival))
            fallen.CalcDamage(999, false, false);
        if (Needed(eSkillType.Recovery))
            hurt.m_hp = 10;
        if (Needed(eSkillType.Cure))
            hurt.Buff_SetActive(eBuff.Poison, 103, 0, enemy, false);
        if (Needed(eSkillType.Dispel))
            enemy.Buff_SetActive(eBuff.Attack_Buff, 3, 0, enemy, false);
        // Supporting and disturbing have no visible need such as a wound; the character's
        // inclination in row 2 decides. With 4 the skill is chosen on its rung, with 1 it is
        // passed over for a lower one.
        battle.Data.m_chara_i[2, CHARA_I_INTEND_SUPPORT] = Needed(eSkillType.Buff) ? 4 : 1;
        battle.Data.m_chara_i[2, CHARA_I_INTEND_DISTURB] = Needed(eSkillType.Jamming) ? 4 : 1;
        Assert.Equal(member.m_skill_ids[rung], battle.Rules.Auto.Auto_CalcAction(member, acting: true).Skill);
    }

    [Fact]
    public void Without_the_SP_to_revive_the_party_saves_its_strength()
    {
        using var battle = new BattleFixture(0);
        var (member, fallen) = (battle.Member(), battle.Member(slot: 1));
        battle.Join([member, fallen], [battle.Enemy()]);
        fallen.CalcDamage(999, false, false);
        // The skill costs 50 SP, more than the member has. The plain skill in slot 1 names no
        // cost, so the normal attack expected below is not chosen merely for want of another
        // skill.
        member.m_skill_ids[0] = battle.Skill((SKILL_I_KIND, (int)eSkillType.Revival), (SKILL_I_SP, 50));
        member.m_skill_ids[1] = battle.Skill();
        Assert.True(battle.Rules.Auto.Auto_CalcAction(member, acting: true).NormalAttack);
    }

    /// <summary>
    /// Each row gives a value at which the condition holds and one at which it fails, mostly
    /// neighbours, to pin the border. HpOver and HpUnder both hold at exactly 50. Friend_HpOver 50
    /// is met by the enemy itself, as its friend has 20. Friend_HpUnder fails at 19 although the
    /// fallen one has 0 HP, so the fallen do not count there.
    /// </summary>
    [Theory]
    [InlineData(eSkillUseFlagType.HpOver, 50, 51), InlineData(eSkillUseFlagType.HpUnder, 50, 49)]
    [InlineData(eSkillUseFlagType.Friend_HpOver, 50, 51), InlineData(eSkillUseFlagType.Friend_HpUnder, 20, 19)]
    [InlineData(eSkillUseFlagType.Buff, (int)eBuff.Guard_Buff, (int)eBuff.Attack_Buff)]
    [InlineData(eSkillUseFlagType.Buff_Not, (int)eBuff.Attack_Buff, (int)eBuff.Guard_Buff)]
    [InlineData(eSkillUseFlagType.Enemy_Buff, (int)eBuff.Attack_Buff, (int)eBuff.Guard_Buff)]
    [InlineData(eSkillUseFlagType.Enemy_Buff_Not, (int)eBuff.Guard_Buff, (int)eBuff.Attack_Buff)]
    [InlineData(eSkillUseFlagType.DeadOver, 1, 2), InlineData(eSkillUseFlagType.DeadUnder, 1, 0)]
    [InlineData(eSkillUseFlagType.Turn_1, 4, 3), InlineData(eSkillUseFlagType.Turn_2, 4, 5), InlineData(eSkillUseFlagType.Turn_3, 4, 5)]
    [InlineData(eSkillUseFlagType.Player_Alive, 2, 3), InlineData(eSkillUseFlagType.Enemy_Alive, 8, 9)]
    [InlineData(eSkillUseFlagType.Flag, -7, 7)]
    public void An_enemy_has_a_condition_for_each_skill(eSkillUseFlagType condition, int holds, int fails)
    {
        // In round 4 it stands at half of its HP beside a worse one and a fallen one of another kind, against one who still stands.
        using var battle = new BattleFixture();
        // The first two share row 0 of the enemy table and the fallen one has row 1. That gives
        // them the monster numbers 8 and 9, so Enemy_Alive holds for 8 and fails for 9, whose only
        // bearer is down.
        var (enemy, hurt, fallen) = (battle.Enemy(), battle.Enemy(slot: 1), battle.Enemy(slot: 2, id: 1));
        var (member, beaten) = (battle.Member(), battle.Member(slot: 1));
        battle.Join([member, beaten], [enemy, hurt, fallen]);
        battle.Rules.m_turn_counter = 4;
        (battle.Data.m_enemy_i[0, ENEMY_I_MONSTER_ID], battle.Data.m_enemy_i[1, ENEMY_I_MONSTER_ID]) = (8, 9);
        (enemy.m_hp, hurt.m_hp) = (50, 20);
        fallen.CalcDamage(999, false, false);
        beaten.CalcDamage(999, false, false);
        enemy.Buff_SetActive(eBuff.Guard_Buff, 3, 0, enemy, false);
        member.Buff_SetActive(eBuff.Attack_Buff, 3, 0, member, false);

        var skill = battle.Data.m_enemy_skill[0, 0, ENEMY_SKILL_ID] = battle.Skill();
        battle.Data.m_enemy_skill[0, 0, ENEMY_SKILL_FLAG] = (int)condition;
        // Rewrites the value in the table and asks again in the same battle, so that nothing but
        // the value differs between the two answers.
        bool CanUse(int value)
        {
            battle.Data.m_enemy_skill[0, 0, ENEMY_SKILL_FLAG_VALUE] = value;
            return enemy.Skill_CheckCanUse(skill, acting: false, spCheckSkip: false);
        }
        Assert.Equal((true, false), (CanUse(holds), CanUse(fails)));
    }

    /// <summary>
    /// The draws lie on both sides of two borders. Slot 0 is hit up to 3, the provoker in slot 1
    /// from 4 to 22, and the sleeper in slot 2 from 23 on. The provoker thus owns nineteen draws
    /// against four for the ordinary member.
    /// </summary>
    [Theory]
    [InlineData(3, 0), InlineData(4, 1), InlineData(22, 1), InlineData(23, 2)]
    public void Who_provokes_draws_attacks_and_who_sleeps_is_spared(int draw, int target)
    {
        using var battle = new BattleFixture(99, draw); // the first for the resistance to sleep
        var party = Enumerable.Range(0, 3).Select(slot => battle.Member(slot: slot)).ToArray();
        var enemy = battle.Enemy();
        battle.Join(party, [enemy]);
        party[1].Buff_SetActive(eBuff.Provoke, 3, 0, party[1], false);
        // Sleep comes from the other side and has to get past the resistance, which consumes the
        // 99. It must be set before the decision, or the draw meant for the target would be spent
        // here.
        party[2].Buff_SetActive(eBuff.Sleep, 3, 0, enemy, false);
        Assert.Equal(target, battle.Rules.Auto.Auto_CalcAction(enemy, acting: true).Target);
    }

    /// <summary>
    /// The second draw is held against the chance of 30: 29 passes and 30 fails. Only after a pass
    /// does a third draw choose between the skill (0) and the normal attack (1), so the last case
    /// has just two draws.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0, 29, 0 }, true)]
    [InlineData(new[] { 0, 29, 1 }, false)]
    [InlineData(new[] { 0, 30 }, false)]
    public void An_attack_skill_shares_its_chance_with_the_normal_attack(int[] draws, bool usesSkill)
    {
        using var battle = new BattleFixture(draws);
        var enemy = battle.Enemy();
        battle.Join([battle.Member()], [enemy]);
        // The value beside the skill is its chance in percent here, as no other condition is
        // written for the entry.
        var skill = enemy.m_skill_ids[0] = battle.Skill();
        (battle.Data.m_enemy_skill[0, 0, ENEMY_SKILL_ID], battle.Data.m_enemy_skill[0, 0, ENEMY_SKILL_FLAG_VALUE]) = (skill, 30);

        Assert.Equal(usesSkill ? skill : BattleFixture.NormalAttack, battle.Rules.Auto.Auto_CalcAction(enemy, acting: true).Skill);
        // Proves that the number of draws is right too, for example that a failed chance asks for
        // no third one.
        Assert.True(battle.Random.Done);
    }

    /// <summary>
    /// Thirty percent of 400 HP is 120, and the border itself already counts as bad enough.
    /// </summary>
    [Theory]
    [InlineData(120, true), InlineData(121, false)]
    public void A_careless_healer_waits_until_somebody_is_at_thirty_percent(int hp, bool heals)
    {
        using var battle = new BattleFixture(0);
        var (healer, ally) = (battle.Member(hp: 400), battle.Member(hp: 400, slot: 1));
        battle.Join([healer, ally], [battle.Enemy()]);
        // The lowest inclination to heal used in these tests; it is what makes the healer wait.
        battle.Data.m_chara_i[2, CHARA_I_INTEND_RECOVERY] = 1;
        var heal = healer.m_skill_ids[0] = battle.Skill((SKILL_I_KIND, (int)eSkillType.Recovery), (SKILL_I_RANGE, (int)eSkillRange.Player));
        ally.m_hp = hp;
        var decision = battle.Rules.Auto.Auto_CalcAction(healer, acting: true);
        // The target is a slot on the side the action is meant for: the ally in slot 1 when
        // healing, the enemy in slot 0 when attacking.
        Assert.Equal(heals ? (heal, 1) : (BattleFixture.NormalAttack, 0), (decision.Skill, decision.Target));
    }

    [Fact]
    public void A_skill_for_every_third_round()
    {
        using var battle = new BattleFixture();
        var enemy = battle.Enemy();
        battle.Join([battle.Member()], [enemy]);
        var skill = enemy.m_skill_ids[0] = battle.Skill();
        // An array is a reference, so what is written through this short name reaches the table
        // that the rules read.
        var entry = battle.Data.m_enemy_skill;
        entry[0, 0, ENEMY_SKILL_ID] = skill;
        (entry[0, 0, ENEMY_SKILL_FLAG], entry[0, 0, ENEMY_SKILL_FLAG_VALUE]) = ((int)eSkillUseFlagType.Turn_0, 3);
        // The round is set inside the filter, right before the question, so each answer belongs to
        // its own round. Turn_0 with 3 holds in the rounds that 3 divides.
        Assert.Equal([3, 6, 9], Enumerable.Range(1, 9).Where(round =>
        {
            battle.Rules.m_turn_counter = round;
            return enemy.Skill_CheckCanUse(skill, acting: false, spCheckSkip: false);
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
            // Two separate orders: which skill, and at whom. The false stands for the enemy's own
            // side, so the script names the ally in slot 1. The range Self must still win and
            // leave the target at slot 0.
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

        // Deciding alone is not enough: Take puts the decision into m_action_data, from where the
        // target is read, and by the second round of this the forced order must be gone.
        int Decide()
        {
            battle.Rules.Auto.Take(enemy, battle.Rules.Auto.Auto_CalcAction(enemy, acting: true));
            return enemy.m_action_data.m_action_targetIndex;
        }
        // The elements are evaluated from left to right. The first decision follows the script to
        // slot 2; the second is free again, and the draw of 0 leads it to slot 0.
        Assert.Equal([2, 0], [Decide(), Decide()]);
    }
}
