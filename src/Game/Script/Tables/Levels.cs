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
}
