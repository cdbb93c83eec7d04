namespace Fernway.Script;

// PASSIVE: skills that act by themselves in battle. The passive id is the row; each has two effects.
public sealed partial class LoadDataManager
{
    public const int PSV_S_NAME = 0, PSV_S_EV_0 = 1, PSV_S_EV_1 = 2, PSV_S_TEXT = 3, PSV_S_LENGTH = 4;
    public const int
        PSV_I_ALBUM_ID = 0, PSV_I_TIMING = 1, PSV_I_VALUE = 2, PSV_I_FLG_TARGET = 3, PSV_I_FLG_KIND = 4, PSV_I_FLG_VALUE = 5,
        PSV_I_ICON_ID = 6, PSV_I_STAGE = 7, PSV_I_NEED_SP = 8, PSV_I_SORT_1 = 9, PSV_I_SORT_2 = 10, PSV_I_SORT_3 = 11,
        PSV_I_LENGTH = 12;
    public const int PSV_B_VIEW_ONCE = 0, PSV_B_STOP_PROC = 1, PSV_B_SEAL = 2, PSV_B_SITUATION_SHOW = 3, PSV_B_LENGTH = 4;

    public const int PSB_DATA_LENGTH = 2;
    public const int
        PSV_I_EFF_KIND = 0, PSV_I_EFF_TARGET = 1, PSV_I_EFF_RATE = 2, PSV_I_EFF_TURN = 3, PSV_I_EFF_VALUE = 4, PSV_I_EFF_COUNT = 5,
        PSV_I_EFF_ID = 6, PSV_I_DELAY = 7, PSV_I_EFF_CHANGE_TYPE = 8, PSV_I_EFF_CHANGE_TARGET = 9, PSV_I_EFF_ADD_RATE = 10,
        PSV_I_EFF_ADD_TURN = 11, PSV_I_EFF_CHANGE_VALUE = 12, PSV_I_EFF_POWER_STA = 13, PSV_I_EFF_POWER_STA_VALUE = 14,
        PSV_I_EFF_LENGTH = 15;
    public const int PSV_EFF_B_DUPLICATE = 0, PSV_EFF_B_REMOVE = 1, PSV_EFF_B_EFF_ONCE = 2, PSV_EFF_B_LENGTH = 3;

    /// <summary>Categories of the menus' sort and filter dialog.</summary>
    public const int PSV_SORT_OTHER = 0, PSV_SORT_STATUS_UP = 1, PSV_SORT_STATUS_DOWN = 2, PSV_SORT_HP = 3, PSV_SORT_SP = 4,
        PSV_SORT_REVIVAL = 5, PSV_SORT_BUF_STR = 6, PSV_SORT_BUF_WEAK = 7, PSV_SORT_BUD_SUP = 8, PSV_SORT_BUF_BAD = 9,
        PSV_SORT_DMG = 10, PSV_SORT_MAP_ELEMENT = 11, PSV_SORT_LENGTH = 12;

    public string[,] m_psv_s = new string[0, PSV_S_LENGTH];
    public int[,] m_psv_i = new int[0, PSV_I_LENGTH];
    public bool[,] m_psv_b = new bool[0, PSV_B_LENGTH];
    /// <summary>[row, effect, column]</summary>
    public int[,,] m_psv_eff_i = new int[0, PSB_DATA_LENGTH, PSV_I_EFF_LENGTH];
    public bool[,,] m_psv_eff_b = new bool[0, PSB_DATA_LENGTH, PSV_EFF_B_LENGTH];

    public void Psv_Create(int rows)
    {
        m_psv_s = Texts(rows, PSV_S_LENGTH);
        m_psv_i = new int[rows, PSV_I_LENGTH];
        m_psv_b = new bool[rows, PSV_B_LENGTH];
        m_psv_eff_i = new int[rows, PSB_DATA_LENGTH, PSV_I_EFF_LENGTH];
        m_psv_eff_b = new bool[rows, PSB_DATA_LENGTH, PSV_EFF_B_LENGTH];
    }
}
