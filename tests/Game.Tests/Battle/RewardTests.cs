/*
 * Checks what a won battle pays and how it reaches the saved game. Tables fills a single encounter
 * and two enemies with known numbers, RewardTerms describes the battle and its bonuses, and
 * Rewards.Calculate turns both into gold, experience and drops, using a ScriptedRandom for the
 * chances. Granting is a separate step: GrantSpoils brings gold and goods, GrantExp the
 * experience.
 */
using Fernway.Tests.Support;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Battle;

public class RewardTests
{
    /// <summary>
    /// Shared by several tests, which change single terms with "with" on a copy. The drop bonus is
    /// a percentage of the rate: 30 % becomes 45 %.
    /// </summary>
    static readonly RewardTerms Terms = new()
    {
        Enemies = [0, 1], DropBonus = 50, GoldBonus = 15, ExpBonus = 10, DoubleGold = true, TripleExp = true, Held = _ => 2,
    };

    [Fact]
    public void Gold_experience_and_drops_of_a_victory()
    {
        using var battle = new BattleFixture();
        // The encounter's material comes at 15 %, three of them; the first enemy's armour at 45 %; the passive is sure.
        var draws = new ScriptedRandom(14, 2, 44);
        var rewards = Rewards.Calculate(Tables(battle), Terms, draws);
        Assert.Equal((120, 302), (rewards.Gold, rewards.Exp)); // with whole numbers the experience would be 252
        Assert.Equal([Goods.Item(305, 3), Goods.Item(12), Goods.Passive(7)], rewards.Drops);
        Assert.True(draws.Done);
    }

    [Fact]
    public void The_tower_pays_in_experience_only()
    {
        using var battle = new BattleFixture();
        var data = Tables(battle);
        // Level n has its experience in row n - 1, so the levels 1 and 2 of the terms read 35 and
        // 42.
        data.Exp_Create(2);
        (data.m_exp_i[0], data.m_exp_i[1]) = (35, 42);
        for (var level = 0; level < 2; level++)
            data.m_exp_sh[level, EXP_SH_ENEMY_COUNT] = data.m_exp_sh[level, EXP_SH_BTL_COUNT] = 1;
        var rewards = Rewards.Calculate(data, Terms with { RogueLevels = [1, 2] }, new ScriptedRandom(99, 99));
        Assert.Equal((0, 211), (rewards.Gold, rewards.Exp));
        Assert.Empty(rewards.Drops);
    }

    [Fact]
    public void The_last_free_place_takes_one_sword()
    {
        using var battle = new BattleFixture();
        var data = Tables(battle);
        (data.m_enc_tbl_i[0, ENC_TBL_I_DROP_ID], data.m_enemy_i[0, ENEMY_I_DROP_RATE]) = (-1, 100);
        // Two enemies both surely drop item 12, and the encounter itself drops nothing (-1), so no
        // draw is needed. The room must be asked for the sum of equal goods: for two pieces the
        // answer is no, while two questions about one piece would let both in.
        var rewards = Rewards.Calculate(data, Terms with { Enemies = [0, 0], HasRoom = static goods => goods.Count <= 1 }, new ScriptedRandom());
        Assert.Equal([Goods.Item(12)], rewards.Drops);
    }

    /// <summary>
    /// Level 30 pays 42 % of the damage, 5,184.9 cut to 5,184, and level 50 pays 50 %.
    /// </summary>
    [Theory]
    [InlineData(30, 12_345, 5_184)]
    [InlineData(50, 10_000, 5_000)]
    public void The_gold_special_pays_for_damage(int level, int damage, int gold)
    {
        using var battle = new BattleFixture();
        var terms = new RewardTerms { HeroLevel = level, GoldDamage = damage };
        Assert.Equal(gold, Rewards.Calculate(Tables(battle), terms, new ScriptedRandom(99)).Gold);
    }

    [Fact]
    public void Everything_arrives_in_the_saved_game()
    {
        using var battle = new BattleFixture();
        var (data, save) = (Tables(battle), battle.Save);
        data.Mat_Create(10);
        // Item 305 is kept as material 5, so this row needs a limit that leaves room for the three
        // pieces.
        data.m_mat_i[5, MAT_I_HAVE_LIMIT] = 99;
        data.Exp_Create(98);
        (data.m_exp_i[0], data.m_exp_i[1], data.m_exp_i[97]) = (100, 150, 100);
        // A beginner, one a step below the highest level, and one already there, each earning the
        // full 100 %.
        foreach (var (id, level) in new[] { (2, 1), (3, 98), (4, 99) })
        {
            data.m_chara_i[id, CHARA_I_EXP_RATE] = 100;
            save.Chara_NewEntry(id);
            save.Chara_SetLevel(id, level);
        }

        var rewards = new Rewards(120, 180, [Goods.Item(305, 3), Goods.Item(12), Goods.Passive(7)]);
        rewards.GrantSpoils(battle.Rules);
        Assert.Equal(120, save.User_GetGold());
        Assert.Equal(3, save.Items.m_mat_sh[5, SaveDataManager.MAT_SH_COUNT]);
        Assert.True(save.Item_CheckHave(SaveDataManager.ITEM_KIND_WEAPON, 12));
        Assert.True(save.Item_CheckHave(SaveDataManager.ITEM_KIND_SKILL, 7));

        rewards.GrantExp(save, data);
        // Of the 180 points the first spends 100 to reach level 2 and keeps 80, short of the 150
        // for the next. The second stops at 99, and the third stays there.
        Assert.Equal([2, 99, 99], new[] { 2, 3, 4 }.Select(save.Chara_GetLevel));
        Assert.Equal(80, save.Characters.m_chara_i[2, SaveDataManager.CHARA_KIND_I_EXP]);
    }

    /// <summary>
    /// Must be called before the rewards are calculated; tests change single entries afterwards.
    /// </summary>
    static LoadDataManager Tables(BattleFixture battle)
    {
        var data = battle.Data;
        data.Enc_Tbl_Create(1);
        (data.m_enc_tbl_i[0, ENC_TBL_I_DROP_ID], data.m_enc_tbl_i[0, ENC_TBL_I_DROP_RATE]) = (305, 40);
        (data.m_enc_tbl_b[0, ENC_TBL_B_DROP_SUB_ENABLE], data.m_enc_tbl_i[0, ENC_TBL_I_DROP_SUB]) = (true, 50);
        (data.m_enc_tbl_i[0, ENC_TBL_I_DROP_MIN], data.m_enc_tbl_i[0, ENC_TBL_I_DROP_MAX]) = (1, 3);
        (data.m_enc_tbl_i[0, ENC_TBL_I_EXP_RATE], data.m_enc_tbl_i[0, ENC_TBL_I_GOLD_RATE]) = (12, 10);
        Enemy(0, exp: 35, gold: 20, item: 12, itemRate: 30);
        Enemy(1, exp: 42, gold: 33, passive: 7, passiveRate: 100);
        return data;

        // An item or passive of -1 means that the enemy has none. Minimum and maximum are both 1,
        // so the number of pieces needs no draw.
        void Enemy(int id, int exp, int gold, int item = -1, int itemRate = 0, int passive = -1, int passiveRate = 0)
        {
            (data.m_enemy_i[id, ENEMY_I_EXP], data.m_enemy_i[id, ENEMY_I_GOLD]) = (exp, gold);
            (data.m_enemy_i[id, ENEMY_I_DROP_ID], data.m_enemy_i[id, ENEMY_I_DROP_RATE]) = (item, itemRate);
            (data.m_enemy_i[id, ENEMY_I_DROP_MIN], data.m_enemy_i[id, ENEMY_I_DROP_MAX]) = (1, 1);
            (data.m_enemy_i[id, ENEMY_I_DROP_PSV], data.m_enemy_i[id, ENEMY_I_DROP_PSV_RATE]) = (passive, passiveRate);
        }
    }
}
