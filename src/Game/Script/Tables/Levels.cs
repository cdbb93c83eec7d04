using Fernway.Frame;

namespace Fernway.Script;

// EXP and GROW: what a level costs and what it brings.
public sealed partial class LoadDataManager
{
    public const int EXP_SH_ENEMY_COUNT = 0, EXP_SH_BTL_COUNT = 1, EXP_SH_LENGTH = 2;

    /// <summary>Experience from level row + 1 to the next.</summary>
    public int[] m_exp_i = [];
    public int[,] m_exp_sh = new int[0, EXP_SH_LENGTH];

    public const int GROW_UP_TYPE_HP = 0, GROW_UP_TYPE_ATTACK = 1, GROW_UP_TYPE_GUARD = 2, GROW_UP_TYPE_SPEED = 3,
        GROW_UP_TYPE_LENGTH = 4;
    public const int GROW_RANGE_S = 0, GROW_RANGE_E = 1, GROW_RANGE_LENGTH = 2;
    public const int GROW_FACTOR_LENGTH = 5;

    /// <summary>Growth per level; characters name a growth type, which is the row + 1.</summary>
    public int[,] m_grow_up = new int[0, GROW_UP_TYPE_LENGTH];
    /// <summary>First and last level of each range, ascending.</summary>
    public int[,] m_grow_range = new int[0, GROW_RANGE_LENGTH];
    public float[,] m_grow_factor = new float[0, GROW_FACTOR_LENGTH];
    /// <summary>Growth per level of enemies in the tower; enemies name the row + 1.</summary>
    public int[,] m_grow_up_enemy = new int[0, GROW_UP_TYPE_LENGTH];

    public void Exp_Create(int rows)
    {
        m_exp_i = new int[rows];
        m_exp_sh = new int[rows, EXP_SH_LENGTH];
    }

    void Exp_Load(TableStream s) => s.Rows(RowForm.ByKey(first: 1), Exp_Create, r =>
    {
        s.Int(ref m_exp_i[r], "1..", "NEED");
        s.Short(m_exp_sh, r, "0..", [EXP_SH_ENEMY_COUNT, EXP_SH_BTL_COUNT]);
    });

    void Grow_Load(TableStream s)
    {
        s.Rows(RowForm.Counted.Of("type of growth", first: 1), rows => m_grow_up = new int[rows, GROW_UP_TYPE_LENGTH], r => Growth(m_grow_up, r), "growth");
        s.Rows(RowForm.Counted, rows =>
        {
            m_grow_range = new int[rows, GROW_RANGE_LENGTH];
            m_grow_factor = new float[rows, GROW_FACTOR_LENGTH];
        }, r =>
        {
            s.Short(m_grow_range, r, "level", [GROW_RANGE_S, GROW_RANGE_E], "FIRST LAST");
            for (var factor = 0; factor < GROW_FACTOR_LENGTH; factor++)
                s.Hundredths(ref m_grow_factor[r, factor], "0..", new FieldName("FACTOR1 FACTOR2 FACTOR3 FACTOR4 FACTOR5", factor));
        }, "ranges");
        s.Rows(RowForm.Counted.Of("growth of enemies", first: 1), rows => m_grow_up_enemy = new int[rows, GROW_UP_TYPE_LENGTH], r => Growth(m_grow_up_enemy, r), "enemies");
        s.Unused();

        void Growth(int[,] table, int r) => s.Short(table, r, "0..",
            [GROW_UP_TYPE_HP, GROW_UP_TYPE_ATTACK, GROW_UP_TYPE_GUARD, GROW_UP_TYPE_SPEED], "HP ATTACK GUARD SPEED");
    }

    /// <summary>
    /// Experience from a level to the next; a character needs its own share of it. 0 for levels outside the table.
    /// </summary>
    public int Exp_GetNextNeedValue(int level, int chara)
    {
        if (level < 1 || level > m_exp_i.Length)
            return 0;
        var need = m_exp_i[level - 1];
        var rate = chara < 0 ? 100 : m_chara_i[chara, CHARA_I_EXP_RATE];
        return rate == 100 ? need : (int)(rate / 100f * need);
    }

    /// <summary>The level and the experience towards the next one after a gain.</summary>
    public (int Level, int Exp) Exp_CheckAddExp(int level, int exp, int gained, int chara)
    {
        exp += gained;
        while (level < ConstantName.PLAYER_LEVEL_MAX && Exp_GetNextNeedValue(level, chara) is var need && exp >= need)
        {
            level++;
            // What the last rise has cost stays on the account.
            if (level < ConstantName.PLAYER_LEVEL_MAX)
                exp -= need;
        }
        return (level, exp);
    }

    /// <summary>How many enemies a character of that level should have beaten in the tower.</summary>
    public int Exp_GetRogueLikeEnemyGuide(int level) =>
        level < 1 || level > m_exp_i.Length ? 1 : m_exp_sh[level - 1, EXP_SH_ENEMY_COUNT] * m_exp_sh[level - 1, EXP_SH_BTL_COUNT];

    /// <summary>What a character's status (GROW_UP_TYPE_...) has gained up to a level.</summary>
    public int Grow_CalcData(int chara, int level, int status) =>
        Grow_CalcData(level, m_chara_grow[chara, status, CHARA_GROW_STATUS], status, m_chara_grow[chara, status, CHARA_GROW_FACTOR]);

    public int Grow_CalcData(int level, int type, int status, int factor)
    {
        var (ranges, growth) = (m_grow_range, m_grow_up[type - 1, status]);
        var sum = 0f;
        for (var range = 0; range < ranges.GetLength(0) && ranges[range, GROW_RANGE_S] is var first && level >= first; range++)
            sum += m_grow_factor[range, factor] * growth * Math.Max(Math.Min(level, ranges[range, GROW_RANGE_E]) - first + 1, 0);
        return (int)sum;
    }

    /// <summary>What an enemy's status gains per level in the tower.</summary>
    public int Grow_GetEnemy(int enemy, int status) => m_grow_up_enemy[status switch
    {
        GROW_UP_TYPE_HP => m_enemy_i[enemy, ENEMY_I_COR_HP],
        GROW_UP_TYPE_ATTACK => m_enemy_i[enemy, ENEMY_I_COR_AT],
        GROW_UP_TYPE_GUARD => m_enemy_i[enemy, ENEMY_I_COR_DF],
        GROW_UP_TYPE_SPEED => m_enemy_i[enemy, ENEMY_I_COR_SPEED],
        _ => throw new ArgumentOutOfRangeException(nameof(status)),
    } - 1, status];
}
