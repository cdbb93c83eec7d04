namespace Fernway.Script;

// ENC_LIST, ENCOUNT and ENC_SP: where enemies are met, and in which company.
public sealed partial class LoadDataManager
{
    /// <summary>A zone of a map. Its table is the group (ENC_TBL_I_CTRL) of the battles that can happen there.</summary>
    public const int ENC_LIST_I_MAP = 0, ENC_LIST_I_TABLE = 1, ENC_LIST_I_RATE = 2, ENC_LIST_I_X = 3, ENC_LIST_I_Y = 4, ENC_LIST_I_W = 5,
        ENC_LIST_I_H = 6, ENC_LIST_I_DISABLE_FLAG = 7, ENC_LIST_I_LENGTH = 8;

    public const int
        ENC_TBL_I_CTRL = 0, ENC_TBL_I_ID = 1, ENC_TBL_I_RATE = 2, ENC_TBL_I_FLAG = 3, ENC_TBL_I_SKIP_FLAG = 4, ENC_TBL_I_BG_ID = 5,
        ENC_TBL_I_BGM = 6, ENC_TBL_I_SE = 7, ENC_TBL_I_MENU_BG = 8, ENC_TBL_I_RATE_KIND = 9, ENC_TBL_I_ESC_KIND = 10,
        ENC_TBL_I_DROP_ID = 11, ENC_TBL_I_DROP_RATE = 12, ENC_TBL_I_DROP_MIN = 13, ENC_TBL_I_DROP_MAX = 14, ENC_TBL_I_DROP_SUB = 15,
        ENC_TBL_I_EXP_RATE = 16, ENC_TBL_I_GOLD_RATE = 17, ENCOUNTER_I_LENGTH = 18;
    public const int ENC_TBL_B_DROP_SUB_ENABLE = 0, ENC_TBL_B_LENGTH = 1;
    public const int ENC_TBL_ESC_TYPE_DEF = 0, ENC_TBL_ESC_TYPE_DISABLE = 1, ENC_TBL_ESC_TYPE_SUCCESS = 2;

    public const int ENC_TBL_ENEMY_LENGTH = 5;
    /// <summary>An enemy that is not alive at the start waits to be summoned.</summary>
    public const int ENC_TBL_ENEMY_ID = 0, ENC_TBL_ENEMY_RATE = 1, ENC_TBL_ENEMY_ALIVE = 2, ENC_TBL_ENEMY_KIND_LENGTH = 3;

    public const int
        ENC_SP_GOLD_COUNT = 0, ENC_SP_GOLD_FLAG = 1, ENC_SP_GOLD_TBL = 2, ENC_SP_GOLD_GOLD_RATE = 3,
        ENC_SP_GOLD_DMG_1 = 4, ENC_SP_GOLD_DMG_2 = 5, ENC_SP_GOLD_DMG_3 = 6, ENC_SP_GOLD_DMG_4 = 7, ENC_SP_GOLD_DMG_5 = 8,
        ENC_SP_GOLD_EFF_AC_1 = 9, ENC_SP_GOLD_EFF_AC_2 = 10, ENC_SP_GOLD_EFF_AC_3 = 11, ENC_SP_GOLD_EFF_AC_4 = 12,
        ENC_SP_GOLD_EFF_AC_5 = 13, ENC_SP_GOLD_LENGTH = 14;
    public const int ENC_SP_KEEPER_COUNT = 0, ENC_SP_KEEPER_FLAG = 1, ENC_SP_KEEPER_TBL_1 = 2, ENC_SP_KEEPER_TBL_2 = 3,
        ENC_SP_KEEPER_TBL_3 = 4, ENC_SP_KEEPER_TBL_4 = 5, ENC_SP_KEEPER_TBL_5 = 6, ENC_SP_KEEPER_LENGTH = 7;
    /// <summary>The turn in which the special enemies run away.</summary>
    public const int ENC_SP_ESCAPE_GOLD_TURN = 3, ENC_SP_ESCAPE_KEEPER_TURN = 5;

    public int[,] m_enc_list_i = new int[0, ENC_LIST_I_LENGTH];
    public int[,] m_enc_tbl_i = new int[0, ENCOUNTER_I_LENGTH];
    public bool[,] m_enc_tbl_b = new bool[0, ENC_TBL_B_LENGTH];
    /// <summary>[row, slot, column]</summary>
    public int[,,] m_enc_tbl_enemy = new int[0, ENC_TBL_ENEMY_LENGTH, ENC_TBL_ENEMY_KIND_LENGTH];
    public readonly int[] m_enc_sp_gold = new int[ENC_SP_GOLD_LENGTH];
    public readonly int[] m_enc_sp_keeper = new int[ENC_SP_KEEPER_LENGTH];

    public void Enc_List_Create(int rows) => m_enc_list_i = new int[rows, ENC_LIST_I_LENGTH];

    public void Enc_Tbl_Create(int rows)
    {
        m_enc_tbl_i = new int[rows, ENCOUNTER_I_LENGTH];
        m_enc_tbl_b = new bool[rows, ENC_TBL_B_LENGTH];
        m_enc_tbl_enemy = new int[rows, ENC_TBL_ENEMY_LENGTH, ENC_TBL_ENEMY_KIND_LENGTH];
    }
}
