/*
 * Checks what effects and buffs do over time: who is reached, how long a buff lasts, what it costs
 * or gives at the end of an action, and how falls and missing means are judged. The tests skip the
 * commands and the strike itself. They call the rule in question directly and use EndAction to let
 * buffs age by one action. What the skipped steps would have left behind, such as the chosen skill
 * and the fighters struck, is filled in by hand.
 */
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Battle;

public class EffectTests
{
    [Fact]
    public void Poison_on_three_enemies_and_SP_for_each_that_took_hold()
    {
        // The chance of each, then the resistance of those it reached.
        using var battle = new BattleFixture([49, 50, 0, 44, 45]);
        // With a rate of 50 the draws 49, 50 and 0 reach the first and third enemy. Their
        // resistance is 5 + 10 + 30 = 45, so 44 still resists and 45 does not. Only the third is
        // poisoned.
        var member = battle.Member();
        var enemies = Enumerable.Range(0, 3).Select(slot => battle.Enemy(hp: 500, defence: 40, slot: slot)).ToArray();
        battle.Join([member], enemies);
        foreach (var enemy in enemies)
            enemy.m_split_default = 5;
        battle.Data.m_enemy_resist[0, ENEMY_RESIST_WEAK] = 10;
        battle.Data.m_enemy_resist[0, ENEMY_RESIST_POISON] = 30;
        var skill = battle.Skill();
        battle.Effect(skill, 0, eSkillEff.A_Poison, eSkillTarget.Target, rate: 50, turns: 3);
        // Comes after the poison on purpose: its gain is counted by how many the poison took hold
        // of. One enemy gives 10 SP, not 30 for three targets.
        battle.Effect(skill, 1, eSkillEff.B_SP_Rec_Buf, eSkillTarget.Self, value: 10);

        // CalcSkill_CheckEff is not told the skill or the targets. It relies on the action of the
        // member and on the list of those struck, so both must be set first.
        member.m_action_data.m_action_id = skill;
        battle.Rules.Skills.m_calc_temp.AddRange(enemies);
        battle.Rules.Effects.CalcSkill_CheckEff(member, -1, allMiss: false);

        Assert.Equal([false, false, true], enemies.Select(x => x.Buff_CheckActive(eBuff.Poison)));
        Assert.Equal(10, member.m_sp);
        battle.EndAction(enemies[2]);
        battle.EndAction(enemies[2]);
        // Both actions cost the same 48 HP, so the poison does not weaken as the HP it feeds on
        // shrink.
        Assert.Equal(500 - 2 * 48, enemies[2].m_hp);
    }

    /// <summary>
    /// Three turns last three actions when an ally gives them, the buff ending with the third.
    /// Given to oneself with nextUpdateSkip, the action in which it was cast does not count, and it
    /// ends with the fourth.
    /// </summary>
    [Theory]
    [InlineData(true, 4)]
    [InlineData(false, 3)]
    public void What_one_puts_on_oneself_outlasts_the_same_action(bool onSelf, int actions)
    {
        using var battle = new BattleFixture();
        var (member, ally) = (battle.Member(), battle.Member(slot: 1));
        battle.Join([member, ally], [battle.Enemy()]);
        member.Buff_SetActive(eBuff.Attack_Buff, 3, 0, onSelf ? member : ally, nextUpdateSkip: true);
        for (var n = 1; n < actions; n++)
            battle.EndAction(member);
        Assert.True(member.Buff_CheckActive(eBuff.Attack_Buff));
        battle.EndAction(member);
        Assert.False(member.Buff_CheckActive(eBuff.Attack_Buff));
    }

    [Fact]
    public void Bleeding_strikes_once_when_it_runs_out()
    {
        using var battle = new BattleFixture(99);
        var (member, enemy) = (battle.Member(attack: 50), battle.Enemy());
        battle.Join([member], [enemy]);
        enemy.Buff_SetActive(eBuff.Blood, 3, 80, member, nextUpdateSkip: true);
        // The query is lazy: each element ends one more action when the assertion asks for it.
        // Enumerating it twice would age the bleeding further.
        var hp = Enumerable.Range(0, 4).Select(_ =>
        {
            battle.EndAction(enemy);
            return enemy.m_hp;
        });
        // The blow is 80 % of the attacker's 50, which is 40. It falls with the third action and
        // not again with the fourth.
        Assert.Equal([100, 100, 60, 60], hp);
    }

    [Fact]
    public void Whoever_revives_by_himself_keeps_the_battle_going()
    {
        using var battle = new BattleFixture();
        var (member, enemy) = (battle.Member(hp: 200), battle.Enemy());
        battle.Join([member], [enemy]);
        member.Buff_SetActive(eBuff.AutoRevival, 3, 30, member, false);
        member.CalcDamage(999, false, false);
        // The only member is down, yet the battle is not over while the revival is pending. The
        // end of anybody's action, here the enemy's, brings him back with 30 % of 200 HP and uses
        // up the buff.
        Assert.False(battle.Rules.TurnCalc_DeadCheck(true));
        battle.EndAction(enemy);
        Assert.Equal((60, true, false), (member.m_hp, member.m_now_alive, member.Buff_CheckActive(eBuff.AutoRevival)));
    }

    [Fact]
    public void When_both_sides_fall_the_party_has_lost()
    {
        using var battle = new BattleFixture();
        battle.Join([battle.Member()], [battle.Enemy()]);
        foreach (var fighter in battle.Rules.All)
            fighter.CalcDamage(999, false, false);
        // The sides fall before a single check, so it sees both defeats at once and has to rank
        // them.
        Assert.True(battle.Rules.TurnCalc_DeadCheck(false));
        Assert.Equal(BattleState.TURN_LOSE, battle.Stage.State);
    }

    [Fact]
    public void Silence_comes_before_missing_SP()
    {
        using var battle = new BattleFixture(99);
        var member = battle.Member();
        battle.Join([member], [battle.Enemy()]);
        var skill = battle.Skill((SKILL_I_SP, 50));
        Assert.Equal(SkillConditions.SKILL_CANT_SP, battle.Rules.Skill_CheckCanUse(member, skill));
        // Now both obstacles exist together, as the SP are still missing. The answer names the
        // silence, so the order of the checks is what counts.
        member.Buff_SetActive(eBuff.Silence, 3, 0, member, false);
        Assert.Equal(SkillConditions.SKILL_CANT_SILENCE, battle.Rules.Skill_CheckCanUse(member, skill));
    }
}
