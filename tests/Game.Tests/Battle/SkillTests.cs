/*
 * Checks damage, healing, side effects, follow-up skills and the naming of enemies with fighters
 * made by BattleFixture. A test joins its fighters into a battle, then either calls one
 * calculation directly or lets TurnCalc_Proc_Main play a whole action. That call takes no
 * arguments, so the member's m_action_data and Rules.Actor have to be set before it.
 */
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Battle;

public class SkillTests
{
    /// <summary>
    /// With a power of 100 the attack value is the damage. Half of 301 is 150.5, cut to 150; a
    /// quarter of 7 is 1.75, cut to 1; a quarter of 3 is cut to 0.
    /// </summary>
    [Theory]
    [InlineData(eSkillCalcType.Dmg_Blood_50, 301, 150, 0)]
    [InlineData(eSkillCalcType.Dmg_HpBreak_25, 7, 0, 1)]
    [InlineData(eSkillCalcType.Dmg_HpBreak_25, 3, 0, 0)]
    public void Damage_that_drains_or_breaks(eSkillCalcType calc, int damage, int drained, int broken)
    {
        using var battle = new BattleFixture(0, 10, 99);
        var (member, enemy) = (battle.Member(hp: 999, attack: damage), battle.Enemy(hp: 999));
        battle.Join([member], [enemy]);
        // Starting at 1 of 999 leaves room for the drained HP, which would not show on a full
        // gauge.
        member.m_hp = 1;
        battle.Rules.Skills.CalcSkill_Damage(member, enemy, new() { Skill = BattleFixture.NormalAttack, Calc = calc, Power = new(100) });
        Assert.Equal((999 - damage, 1 + drained, broken), (enemy.m_hp, member.m_hp, enemy.m_hp_break));
    }

    [Fact]
    public void Healing_comes_from_both_who_gives_and_who_gets_it()
    {
        using var battle = new BattleFixture();
        var (healer, hurt) = (battle.Member(attack: 120), battle.Member(hp: 400, slot: 1));
        battle.Join([healer, hurt], [battle.Enemy()]);
        healer.Status_AddItemEffValue(eItemEff.Recovery_Plus, 0, 15);
        hurt.m_hp = 1;
        // The 30 is a percentage of the receiver's 400 HP, which is 120, and the 50 one of the
        // healer's attack of 120, which is 60. The healer's item adds 15 percent of these 180,
        // which is 27.
        var power = new SkillPower(30, BaseData.STA_POWER_AT, 50);
        battle.Rules.Skills.CalcSkill_HpRecovery(healer, hurt, new() { Skill = BattleFixture.NormalAttack, Power = power });
        Assert.Equal(1 + 180 + 27, hurt.m_hp);
    }

    [Fact]
    public void The_side_effects_fail_only_when_everybody_evades()
    {
        // The first enemy is hit, the last one evades: both are blinded all the same.
        using var battle = new BattleFixture(99, 10, 99, 0, 99, 99);
        var enemies = new[] { battle.Enemy(hp: 999), battle.Enemy(hp: 999, slot: 1) };
        var member = battle.Member();
        battle.Join([member], enemies);
        // At an evasion of 50 the fixture's first number, 99, lets the first enemy be hit, and its
        // fourth, 0, lets the second evade.
        enemies[0].m_avoid_default = enemies[1].m_avoid_default = 50;
        var skill = battle.Skill((SKILL_I_RANGE, (int)eSkillRange.EnemyAll));
        battle.Effect(skill, 0, eSkillEff.A_Blind, eSkillTarget.Target, turns: 3);

        member.m_action_data = battle.Rules.SkillAction(member, skill, false, -1);
        battle.Rules.Actor = member;
        battle.Rules.Actions.TurnCalc_Proc_Main();
        Assert.Equal([899, 999], enemies.Select(x => x.m_hp));
        Assert.All(enemies, x => Assert.True(x.Buff_CheckActive(eBuff.Blind)));
    }

    [Fact]
    public void A_follow_up_strikes_whom_the_first_skill_struck()
    {
        // The chosen target has fallen, so the first who stands is struck, twice.
        using var battle = new BattleFixture(99, 10, 99, 99, 10, 99);
        var enemies = Enumerable.Range(0, 3).Select(slot => battle.Enemy(hp: 999, slot: slot)).ToArray();
        var member = battle.Member();
        battle.Join([member], enemies);
        enemies[2].CalcDamage(999, false, false);
        // The follow-up is made first because the other skill stores its id in SKILL_I_DERIVE_ID.
        var second = battle.Skill();
        var first = battle.Skill((SKILL_I_DERIVE_ID, second));

        member.m_action_data = battle.Rules.SkillAction(member, first, false, 2);
        battle.Rules.Actor = member;
        battle.Rules.Actions.TurnCalc_Proc_Main();
        // Both strikes of 100 land on slot 0, since the follow-up keeps the target that the first
        // skill fell back on; slot 1 is untouched.
        Assert.Equal([799, 999, 0], enemies.Select(x => x.m_hp));
    }

    [Fact]
    public void Several_enemies_of_a_kind_have_letters()
    {
        using var battle = new BattleFixture();
        battle.Data.Enemy_Create(8);
        for (var id = 0; id < 8; id++)
            battle.Data.m_enemy_s[id, ENEMY_S_NAME] = $"enemy{id}";
        int[] ids = [7, 3, 7, 7, -1];
        // The whole list of ids goes into each call, so the first 7 can take the letter A because
        // others of its kind follow. Letters count within a kind, and the lone 3 gets none.
        var names = Enumerable.Range(0, 4).Select(place => EnemyData.Create(battle.Rules, place, ids, place).m_self_name);
        Assert.Equal(["enemy7A", "enemy3", "enemy7B", "enemy7C"], names);
    }
}
