/*
 * Checks passives: when they are examined, whom they watch, what they change and when the change
 * ends. Passive enters one into the tables from a timing, a condition and an effect, and the test
 * puts its number into a fighter's m_psv_ids after joining. StartRound, or Stage.Play for whole
 * rounds, makes the rules examine it, and then the fighter's values are read. Flags written to
 * m_psv_eff_b must be in place before the first examination.
 */
namespace Fernway.Tests.Battle;

public class PassiveTests
{
    [Fact]
    public void A_passive_that_adds_up_every_other_round()
    {
        using var battle = new BattleFixture();
        var member = battle.Member(attack: 100);
        battle.Join([member], [battle.Enemy()]);
        member.m_psv_ids[0] = battle.Passive(
            (ePsv_Tim.Turn_3, 2), (ePsv_FlagTarget.Self, ePsv_FlagType.Always, 0), (eSkillEff.C_Plus_AT, ePsv_FlagTarget.Self, 20));
        // Lets the same effect be added again while it already works; the growth from 120 to 140
        // depends on it.
        battle.Data.m_psv_eff_b[0, 0, LoadDataManager.PSV_EFF_B_DUPLICATE] = true;

        var attacks = new List<int>();
        // Called in each round before the actions, so it records the attack with which the round
        // is entered. Everybody is made to guard, which keeps the fight going for all six rounds.
        battle.Stage.Commands = rules =>
        {
            attacks.Add(member.Status_GetAttackValue());
            foreach (var fighter in rules.All)
                fighter.SetActionFix(BaseData.FIX_GUARD, 0);
        };
        battle.Stage.Play(6);
        // Each step adds 20 to the original 100. If it were reckoned from the raised value, the
        // third pair would be 144.
        Assert.Equal([100, 100, 120, 120, 140, 140], attacks);
    }

    [Fact]
    public void A_passive_of_one_effect_ends_only_when_its_first_judgement_fails()
    {
        // Each examination judges the chance once for each of the two effects, until a judgement fails.
        using var battle = new BattleFixture([0, 99, 99]);
        var member = battle.Member(attack: 100);
        battle.Join([member], [battle.Enemy()]);
        member.m_psv_ids[0] = battle.Passive(
            (ePsv_Tim.Always, 0), (ePsv_FlagTarget.Self, ePsv_FlagType.Rate, 50), (eSkillEff.C_Plus_AT, ePsv_FlagTarget.Self, 50));
        // The second effect is empty but is still judged. The first round therefore uses 0, which
        // passes and raises the attack, and 99, which fails without undoing it. The second round
        // fails at once with the last 99, and the effect is removed.
        battle.Data.m_psv_eff_i[0, 1, LoadDataManager.PSV_I_EFF_KIND] = -1;
        battle.Data.m_psv_eff_b[0, 0, LoadDataManager.PSV_EFF_B_REMOVE] = true;

        battle.StartRound();
        Assert.Equal(150, member.Status_GetAttackValue());
        battle.StartRound();
        Assert.Equal(100, member.Status_GetAttackValue());
    }

    [Fact]
    public void A_passive_whose_script_cannot_start_shows_no_banner()
    {
        using var battle = new BattleFixture();
        var member = battle.Member();
        battle.Join([member], [battle.Enemy()]);
        member.m_psv_ids[0] = battle.Passive(
            (ePsv_Tim.Always, 0), (ePsv_FlagTarget.Self, ePsv_FlagType.Always, 0), (eSkillEff.B_Event, ePsv_FlagTarget.Self, 0));
        battle.Data.m_psv_s[0, LoadDataManager.PSV_S_EV_0] = "NO_SUCH_EVENTER";
        battle.StartRound();
        // The passive counts as having come into force although its script did not run; only the
        // banner is held back.
        Assert.Equal(1, member.m_psv_counts[0, 0]);
        Assert.Empty(battle.Stage.Labels);
    }

    [Fact]
    public void A_number_that_is_no_buff_is_never_on()
    {
        using var battle = new BattleFixture();
        var member = battle.Member();
        battle.Join([member], [battle.Enemy()]);
        // A real buff is active, so the lookup has something to confuse the foreign number with.
        member.Buff_SetActive(eBuff.Speed_Buff, 3, 0, member, false);
        Assert.False(member.Buff_CheckActive((eBuff)eBuff_Ex.BUFF_STRENGTH));
    }

    /// <summary>
    /// Three draws for the enemy's hit and three for the blow struck back.
    /// </summary>
    [Fact]
    public void A_hit_is_answered_once_by_each_who_watches()
    {
        // Whoever is hit strikes back; its neighbour, who watches everybody, gains SP for it.
        using var battle = new BattleFixture([0, 10, 99, 0, 10, 99]);
        var (victim, friend, enemy) = (battle.Member(hp: 500), battle.Member(slot: 1), battle.Enemy(hp: 500));
        battle.Join([victim, friend], [enemy]);
        victim.m_psv_ids[0] = battle.Passive(
            (ePsv_Tim.Always, 0), (ePsv_FlagTarget.Self, ePsv_FlagType.Attack_Get, 0),
            (eSkillEff.B_Dmg, ePsv_FlagTarget.EnemyStrength, 50));
        friend.m_psv_ids[0] = battle.Passive(
            (ePsv_Tim.Always, 0), (ePsv_FlagTarget.Friend, ePsv_FlagType.Attack_Get, 0), (eSkillEff.B_SP_Rec, ePsv_FlagTarget.Self, 7));

        // Noticed makes the hit visible to the passives that wait for Attack_Get.
        DamageFormula.Calc_AttackDmg(battle.Rules, enemy, victim, new() { Power = new(100), Noticed = true });
        battle.StartRound();
        // A second round without a new hit. If the old one were answered again, the enemy would
        // stand at 400 HP and the friend at 14 SP.
        battle.StartRound();
        Assert.Equal((450, 7), (enemy.m_hp, friend.m_sp));
    }

    [Fact]
    public void An_effect_that_needs_its_condition_ends_with_it()
    {
        using var battle = new BattleFixture();
        var member = battle.Member(hp: 100, defence: 100);
        battle.Join([member], [battle.Enemy()]);
        member.m_psv_ids[0] = battle.Passive(
            (ePsv_Tim.Always, 0), (ePsv_FlagTarget.Self, ePsv_FlagType.Hp_Down, 50), (eSkillEff.C_Plus_DF, ePsv_FlagTarget.Self, 30));
        battle.Data.m_psv_eff_b[0, 0, LoadDataManager.PSV_EFF_B_REMOVE] = true;

        // A change of HP alone does not show in the defence; the start of a round examines the
        // condition anew.
        int DefenceAt(int hp)
        {
            member.m_hp = hp;
            battle.StartRound();
            return member.Status_GetGuardValue();
        }
        // With 100 HP at most, points and percent are the same: 51 is too much, 50 is enough. The
        // last call shows that the bonus is taken away after healing.
        Assert.Equal([100, 130, 100], [DefenceAt(51), DefenceAt(50), DefenceAt(100)]);
    }

    [Fact]
    public void What_stays_on_neighbours_stays_on_the_whole_side()
    {
        using var battle = new BattleFixture();
        var party = Enumerable.Range(0, 3).Select(slot => battle.Member(attack: 100, slot: slot)).ToArray();
        battle.Join(party, [battle.Enemy()]);
        // The holder stands in the middle, so mere neighbours would be slots 0 and 2. That he
        // gains as well shows that the whole side is meant.
        party[1].m_psv_ids[0] = battle.Passive(
            (ePsv_Tim.Always, 0), (ePsv_FlagTarget.Self, ePsv_FlagType.Always, 0), (eSkillEff.C_Plus_AT, ePsv_FlagTarget.TargetAdjacent, 20));
        battle.StartRound();
        Assert.Equal([120, 120, 120], party.Select(x => x.Status_GetAttackValue()));
    }

    [Fact]
    public void Neighbours_of_several_come_once_each()
    {
        using var battle = new BattleFixture();
        var party = Enumerable.Range(0, 4).Select(slot => battle.Member(slot: slot)).ToArray();
        battle.Join(party, [battle.Enemy()]);
        var subjects = new PassiveSubjects(battle.Rules);
        subjects.Found.AddRange([party[1], party[2]]);
        Assert.True(subjects.TakeNeighbours());
        // Slot 1 brings 0 and 2, slot 2 brings 1 and 3. The list is replaced by the neighbours in
        // the order in which they were found.
        Assert.Equal([0, 2, 1, 3], subjects.Found.Select(x => x.m_ctrl_index));
    }
}
