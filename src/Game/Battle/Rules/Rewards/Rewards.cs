/*
 * Works out gold, experience and drops of a won battle from the tables, the terms and the random
 * source, without changing the saved game. Calculate sums up the enemies and rolls their drops in
 * one pass, then applies bonus, multiplier and table rate in that order. Sums are kept as long and
 * cut to int only at the end.
 */
using Fernway.Save;
using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

/// <summary>What a victory is worth. The experience is for each member, whether it fought or stayed at home.</summary>
public sealed record Rewards(int Gold, int Exp, IReadOnlyList<Goods> Drops)
{
    public static Rewards Calculate(LoadDataManager data, RewardTerms terms, IRandom random)
    {
        var drops = new DropRolls(terms, random);
        var encounter = terms.Encounter;
        drops.Roll(data.m_enc_tbl_i[encounter, ENC_TBL_I_DROP_ID], data.m_enc_tbl_i[encounter, ENC_TBL_I_DROP_RATE],
            data.m_enc_tbl_b[encounter, ENC_TBL_B_DROP_SUB_ENABLE] ? data.m_enc_tbl_i[encounter, ENC_TBL_I_DROP_SUB] : null,
            data.m_enc_tbl_i[encounter, ENC_TBL_I_DROP_MIN], data.m_enc_tbl_i[encounter, ENC_TBL_I_DROP_MAX], alwaysDraws: true);

        long gold = 0, exp = 0;
        for (var n = 0; n < terms.Enemies.Count; n++)
        {
            var id = terms.Enemies[n];
            gold += data.m_enemy_i[id, ENEMY_I_GOLD];
            exp += terms.RogueLevels is { } levels ? RogueExp(data, levels[n], terms.RogueBoss) : data.m_enemy_i[id, ENEMY_I_EXP];
            drops.Roll(data.m_enemy_i[id, ENEMY_I_DROP_ID], data.m_enemy_i[id, ENEMY_I_DROP_RATE],
                data.m_enemy_b[id, ENEMY_B_DROP_SUB_ENABLE] ? data.m_enemy_i[id, ENEMY_I_DROP_SUB] : null,
                data.m_enemy_i[id, ENEMY_I_DROP_MIN], data.m_enemy_i[id, ENEMY_I_DROP_MAX]);
            if (terms.RogueLevels == null)
                drops.RollPassive(data.m_enemy_i[id, ENEMY_I_DROP_PSV], data.m_enemy_i[id, ENEMY_I_DROP_PSV_RATE]);
        }
        // At hero level 50 this is (2 + 3) / 10, so 1000 damage pays 500 gold.
        gold += (long)((terms.HeroLevel / 25f + 3) / 10 * terms.GoldDamage);
        // Comes after the rolls, so their random numbers are used up even when nothing is given.
        if (terms.Nothing)
            return new(0, 0, []);

        gold = Raised(gold, terms.GoldBonus) * (terms.DoubleGold ? 2 : 1);
        // The rate counts in tenths. 100 gold with a bonus of 20 is 120, doubled 240, and at rate
        // 15 it ends as 360. The tower pays none.
        gold = terms.RogueLevels == null ? (long)(data.m_enc_tbl_i[encounter, ENC_TBL_I_GOLD_RATE] / 10f * gold) : 0;

        exp = Raised(exp, terms.ExpBonus) * (terms.TripleExp ? 3 : 1);
        if (terms.RogueLevels != null)
            exp = (long)(exp * 0.7f);
        exp = (long)(data.m_enc_tbl_i[encounter, ENC_TBL_I_EXP_RATE] / 10f * exp);
        return new(Capped(gold), Capped(exp), drops.Found);
    }

    /// <summary>
    /// Whole division comes before the boss factor: a need of 100 with a guide of 30 gives 3, for a
    /// boss 9. A guide below 1 gives 0 instead of dividing.
    /// </summary>
    static int RogueExp(LoadDataManager data, int level, bool boss) =>
        data.Exp_GetRogueLikeEnemyGuide(level) is var guide and > 0 ? data.Exp_GetNextNeedValue(level, -1) / guide * (boss ? 3 : 1) : 0;

    static long Raised(long value, int percent) => percent > 0 ? value + (long)((float)(value * percent) / 100) : value;

    static int Capped(long value) => (int)Math.Min(value, int.MaxValue);
}
