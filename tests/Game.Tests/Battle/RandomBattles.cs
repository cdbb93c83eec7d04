/*
 * Plays many whole battles with the real tables and checks that each one ends and that no fighter
 * leaves his limits. One engine and one saved game serve all of them, and MakeParty resets the
 * save before every battle. Party, encounter, settings and commands are drawn from one generator
 * seeded with the number of the battle, so a reported seed can be played again as long as the
 * draws keep their order. Before each round's actions AssertLimits looks at everybody and Command
 * then interferes.
 */
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Battle;

/// <summary>
/// Battles of the real game with anybody against anything. Set BATTLES to play more of them:
/// BATTLES=100000 dotnet artifacts/bin/Game.Tests/debug/Game.Tests.dll -class '*RandomBattles'
/// </summary>
public class RandomBattles
{
    /// <summary>
    /// Far more than a fight should need. A battle still undecided by then comes back as
    /// BattleState.None and fails the test.
    /// </summary>
    const int MostRounds = 2000;

    static readonly int[] Characters = [0, 1, 2, 3, 8, 13];

    /// <summary>
    /// A missing or unreadable number means 1000. Zero is accepted and plays no battle at all.
    /// </summary>
    static int Count => int.TryParse(Environment.GetEnvironmentVariable("BATTLES"), out var count) ? count : 1000;

    [Fact]
    public void All_end_and_leave_nobody_outside_his_limits()
    {
        using var engine = new Engine();
        engine.Tree.Persistent.Add<EventManager>();
        var data = engine.Tree.Persistent.Add<LoadDataManager>();
        var save = engine.Tree.Persistent.Add<SaveDataManager>();
        // The loading is written as a coroutine. Stepping it to its end here finishes the tables
        // before they are read.
        for (var loading = data.DataListLoading(); loading.MoveNext();) { }

        for (var seed = 0; seed < Count; seed++)
        {
            var random = new SeededRandom(seed);
            var row = random.Range(0, data.m_enc_tbl_i.GetLength(0));
            MakeParty(save, data, random);
            // The upper limit of Range is excluded, as the use of GetLength above shows, so the
            // element runs from -1 to 10. Only the row named for the gold special is played as
            // one.
            var battle = new HeadlessBattle(random, new()
            {
                Row = row, StageElement = random.Range(-1, 11), GoldSpecial = row == data.m_enc_sp_gold[ENC_SP_GOLD_TBL],
            });
            battle.Rules.Join(data.Enc_Tbl_GetEnemyIDs(row, random));
            battle.Rules.Auto.m_auto_mode = (AutoMode)random.Range(0, 3);
            battle.Commands = rules =>
            {
                foreach (var fighter in rules.All)
                    AssertLimits(fighter, seed);
                Command(rules, random);
            };
            Assert.True(battle.Play(MostRounds) != BattleState.None, $"Battle {seed} (row {row}) does not end.");
        }
    }

    static void MakeParty(SaveDataManager save, LoadDataManager data, IRandom random)
    {
        // Without this the members, items and tower setting of the battle before would carry over,
        // and a seed would no longer give the same battle by itself.
        save.Private_AllInitialize(keepTimeAndMaterials: false);
        if (random.Range(0, 4) == 0)
            (save.Rogue.m_rogue_i[ROGUE_ENABLE], save.Rogue.m_rogue_i[ROGUE_STAGE_LEVEL]) = (1, random.Range(1, 51));
        var level = random.Range(1, 100);
        // One to four entries of equal level. The same character may be drawn twice, so the party
        // can be smaller than the number drawn.
        for (var n = random.Range(1, 5); n > 0; n--)
        {
            var id = Characters[random.Range(0, Characters.Length)];
            save.Chara_NewEntry(id);
            save.Chara_SetLevel(id, level);
            save.Party_Entry(id, overwrite: false);
            // Only the characters 0 and 1 are given a job here.
            if (id < 2)
                save.Chara_SetJob(id, random.Range(0, data.Job_GetLength()));
            for (var slot = CHARA_KIND_SH_SKILL_0; slot <= CHARA_KIND_SH_SKILL_1; slot++)
                save.Chara_SetEquip(id, slot, save.Item_NewAdd(ITEM_KIND_SKILL, random.Range(1, 14)));
            save.Chara_SetEquip(id, CHARA_KIND_SH_RING, save.Item_NewAdd(ITEM_KIND_RING, random.Range(201, 205)));
        }
        for (var material = random.Range(0, 40); material > 0; material--)
            save.Item_NewAdd(ITEM_KIND_MATERIAL, random.Range(0, 99), random.Range(1, 10));
    }

    /// <summary>A player who presses anything that can be pressed, and a script that meddles now and then.</summary>
    static void Command(BattleRules rules, IRandom random)
    {
        // One fighter of either side per round is the victim of all three kinds of meddling, each
        // of which comes one time in ten and independently of the others.
        var meddled = rules.All[random.Range(0, rules.All.Length)];
        if (random.Range(0, 10) == 0)
            meddled.SetActionReCount(random.Range(1, 3));
        if (random.Range(0, 10) == 0 && meddled.m_skill_ids[0] >= 0)
            meddled.SetActionFix(random.Range(0, 4), meddled.m_skill_ids[0]);
        // Side and slot are drawn blindly, so the script may point at a slot where nobody stands
        // or at someone who has fallen. The rules have to cope with that.
        if (random.Range(0, 10) == 0)
            meddled.SetActionFixTarget(random.Range(0, 3), random.Range(0, 2) == 0, random.Range(0, 5));

        foreach (var member in rules.m_player_datas)
        {
            var skill = member.m_skill_ids[random.Range(0, BaseData.SKILL_MAX_LENGTH)];
            // One in twenty guards. Of the rest about half try a skill, but only if the slot is
            // filled (not negative) and the check answers 0 for no obstacle. Otherwise the action
            // is left as it was.
            if (random.Range(0, 20) == 0)
                member.m_action_data = sBattleActionData.Guard;
            else if (random.Range(0, 2) == 0 && skill >= 0 && rules.Skill_CheckCanUse(member, skill) == 0)
                member.m_action_data = rules.SkillAction(member, skill, false, random.Range(0, 5));
        }
    }

    /// <summary>
    /// The comparison with &gt; binds more tightly than ==, so the first condition says that a
    /// fighter is alive exactly when he has HP.
    /// </summary>
    static void AssertLimits(BaseData x, int seed) => Assert.True(
        x.m_now_alive == x.m_hp > 0 && x.m_hp <= x.m_hp_max && x.m_hp_break >= 0 && x.Status_GetHPMax() > 0
        && x.m_sp >= 0 && x.m_sp <= x.m_sp_max,
        $"Battle {seed}: {x.m_self_name} has {x.m_hp} of {x.m_hp_max} HP, {x.m_hp_break} broken, {x.m_sp} of {x.m_sp_max} SP");
}
