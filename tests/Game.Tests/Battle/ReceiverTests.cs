/*
 * Checks which fighters a passive or a skill's effect finds for each kind of target. Gather sets
 * up one fixed scene for both tests, and Names turns fighters into short texts such as p2 or e1,
 * made of side and slot. Passives are asked through PassiveSubjects, once for whom they watch and
 * once for whom they act on. For skills a buff is cast, and whoever carries it afterwards was
 * reached.
 */
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Battle;

/// <summary>
/// Whom passives and the effects of skills reach. The party: a hero, a fallen creature, and a creature and the heroine with equally few
/// HP. The enemies: a weak one, a strong one, a fallen one, and one that waits to be summoned.
/// </summary>
public class ReceiverTests
{
    /// <summary>
    /// After the target and the draw come those who are looked at and those acted on. Friend and
    /// Enemy look at the fallen and the waiting too but act on one who stands: draw 1 out of p0, p2
    /// and p3 gives p2. FriendHpMin finds p2 and p3 tied at 40 HP, and draw 1 takes the latter.
    /// </summary>
    [Theory]
    [InlineData(ePsv_FlagTarget.Self, 0, "p0", "p0")]
    [InlineData(ePsv_FlagTarget.Friend, 1, "p0 p1 p2 p3", "p2"), InlineData(ePsv_FlagTarget.Enemy, 1, "e0 e1 e2 e3", "e1")]
    [InlineData(ePsv_FlagTarget.FriendAll, 0, "p0 p1 p2 p3", "p0 p2 p3"), InlineData(ePsv_FlagTarget.EnemyAll, 0, "e0 e1 e2 e3", "e0 e1")]
    [InlineData(ePsv_FlagTarget.FriendDead, 0, "p1", "p1"), InlineData(ePsv_FlagTarget.FriendHpMin, 1, "p3", "p3")]
    [InlineData(ePsv_FlagTarget.Target, 0, "e1", "e1"), InlineData(ePsv_FlagTarget.TargetRnd, 1, "e1", "e1")]
    [InlineData(ePsv_FlagTarget.Hero, 0, "p0", "p0"), InlineData(ePsv_FlagTarget.Heroine, 0, "p3", "p3")]
    [InlineData(ePsv_FlagTarget.FriendRnd, 2, "p3", "p3"), InlineData(ePsv_FlagTarget.EnemyRnd, 0, "e0", "e0")]
    [InlineData(ePsv_FlagTarget.Friend_HumanAll, 0, "p0 p3", "p0 p3"), InlineData(ePsv_FlagTarget.Friend_MonsterAll, 0, "p1 p2", "p1 p2")]
    [InlineData(ePsv_FlagTarget.EnemyStrength, 0, "e1", "e1")]
    [InlineData(ePsv_FlagTarget.Other, 0, "", ""), InlineData(ePsv_FlagTarget.TargetAdjacent, 0, "", "")]
    public void A_passive_looks_at_some_and_acts_on_others(ePsv_FlagTarget target, int draw, string looksAt, string actsOn)
    {
        // The same draw twice, because Find runs twice and may need one each time.
        using var battle = new BattleFixture(draw, draw);
        var hero = Gather(battle);
        hero.m_action_data = new() { m_action_targetIndex = 1 };
        var subjects = new PassiveSubjects(battle.Rules);
        // Both calls use the same subjects, and the second search replaces the list of the first.
        // The names are therefore turned into text at once.
        string Find(bool effect)
        {
            subjects.Psv_Flag_GetTargetData(target, hero, effect);
            return Names(subjects.Found);
        }
        Assert.Equal((looksAt, actsOn), (Find(effect: false), Find(effect: true)));
    }

    /// <summary>
    /// The neighbours of e1 are e0 and e2, but e2 has fallen and is left out. Target_Rnd_4 needs
    /// just two draws, as only two enemies stand. Unlike the passives, Friend_HpMin settles the tie
    /// without a draw, and Monster_All leaves out the fallen p1.
    /// </summary>
    [Theory]
    [InlineData(eSkillTarget.Target, "e1"), InlineData(eSkillTarget.Target_Adjacent_Both, "e0 e1"), InlineData(eSkillTarget.Target_Adjacent, "e0")]
    [InlineData(eSkillTarget.Target_Rnd, "e1", 1), InlineData(eSkillTarget.Target_Rnd_4, "e0 e1", 1, 0)]
    [InlineData(eSkillTarget.Friend_All, "p0 p2 p3"), InlineData(eSkillTarget.Enemy_All, "e0 e1")]
    [InlineData(eSkillTarget.Self, "p0"), InlineData(eSkillTarget.Friend_HpMin, "p2")]
    [InlineData(eSkillTarget.Human_All, "p0 p3"), InlineData(eSkillTarget.Monster_All, "p2")]
    public void An_effect_of_a_skill_that_struck_the_strong_enemy(eSkillTarget target, string receivers, params int[] draws)
    {
        using var battle = new BattleFixture(draws);
        var hero = Gather(battle);
        hero.m_action_data.m_action_id = battle.Skill();
        battle.Effect(hero.m_action_data.m_action_id, 0, eSkillEff.A_Attack_Buff, target, turns: 3);
        // Stands in for the strike, which would have entered the enemy it hit.
        battle.Rules.Skills.m_calc_temp.Add(battle.Rules.m_enemy_datas[1]);
        battle.Rules.Effects.CalcSkill_CheckEff(hero, -1, allMiss: false);
        // Names come in the order of All, not in that of the draws, so the draws 1 and 0 still
        // give "e0 e1".
        Assert.Equal(receivers, Names(battle.Rules.All.Where(x => x.Buff_CheckActive(eBuff.Attack_Buff))));
        Assert.True(battle.Random.Done);
    }

    /// <summary>Answers the hero.</summary>
    static PlayerData Gather(BattleFixture battle)
    {
        // The character numbers by slot. 0 is found as the hero and 1 as the heroine, the two
        // humans; 2 and 3 are the creatures.
        PlayerData[] party = [.. ((int[])[0, 2, 3, 1]).Select((id, slot) => new PlayerData(battle.Rules, slot, id) { m_hp = 100, m_hp_max = 100 })];
        party[2].m_hp = party[3].m_hp = 40;
        EnemyData[] enemies = [.. Enumerable.Range(0, 4).Select(slot => battle.Enemy(slot: slot, attack: slot == 1 ? 99 : 1))];
        battle.Join(party, enemies);
        // Falling and waiting come after joining. The one who waits is still seen by passives that
        // look at a whole side but receives nothing.
        party[1].CalcDamage(100, false, false);
        enemies[2].CalcDamage(100, false, false);
        enemies[3].SummonSetup();
        return party[0];
    }

    static string Names(IEnumerable<BaseData> fighters) =>
        string.Join(" ", fighters.Select(x => $"{(x.m_self_player ? 'p' : 'e')}{x.m_ctrl_index}"));
}
