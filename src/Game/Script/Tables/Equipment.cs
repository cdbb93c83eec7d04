namespace Fernway.Script;

// WEAPON, ARMOR and RING: three kinds of the same shape. The row is the item id without the kind's base.
public sealed partial class LoadDataManager
{
    public const int EQUIP_KIND_WEAPON = 0, EQUIP_KIND_ARMOR = 1, EQUIP_KIND_RING = 2, EQUIP_KIND_LENGTH = 3;
    public const int WEAPON_ID_SUB = 0, ARMOR_ID_SUB = 100, RING_ID_SUB = 200, MAT_ID_SUB = 300;

    public const int EQUIP_S_NAME = 0, EQUIP_S_TEXT = 1, EQUIP_S_LENGTH = 2;
    public const int
        EQUIP_I_ID = 0, EQUIP_I_ALBUM_ID = 1, EQUIP_I_VALUE = 2, EQUIP_I_CATEGORY = 3, EQUIP_I_BUY = 4, EQUIP_I_SELL = 5,
        EQUIP_I_STR_NEED_GOLD_1 = 6, EQUIP_I_STR_NEED_GOLD_2 = 7, EQUIP_I_STR_NEED_GOLD_3 = 8, EQUIP_I_STR_NEED_GOLD_4 = 9,
        EQUIP_I_STR_NEED_GOLD_5 = 10, EQUIP_I_STR_EFF_KIND = 11, EQUIP_I_STR_EFF_VALUE_TYPE = 12,
        EQUIP_I_STR_EFF_VALUE_1 = 13, EQUIP_I_STR_EFF_VALUE_2 = 14, EQUIP_I_STR_EFF_VALUE_3 = 15, EQUIP_I_STR_EFF_VALUE_4 = 16,
        EQUIP_I_STR_EFF_VALUE_5 = 17, EQUIP_I_EFF = 18, EQUIP_I_EFF_VALUE_1 = 19, EQUIP_I_EFF_VALUE_2 = 20,
        EQUIP_I_VALUE_STR_PLUS_1 = 21, EQUIP_I_VALUE_STR_PLUS_2 = 22, EQUIP_I_VALUE_STR_PLUS_3 = 23, EQUIP_I_VALUE_STR_PLUS_4 = 24,
        EQUIP_I_VALUE_STR_PLUS_5 = 25, EQUIP_I_ICON_ID = 26, EQUIP_I_SORT = 27,
        EQUIP_I_ELEMENT = 28, EQUIP_I_SORT_2 = 28, // of weapons, of rings
        EQUIP_I_LENGTH = 29;
    public const int EQUIP_STR_LEVEL = 5;

    /// <summary>Who may wield a weapon, as numbered in m_chara_equip; armour and rings have one category each.</summary>
    public const int WEAPON_CATEGORY_KEN = 0, WEAPON_CATEGORY_HEROINE = 1, WEAPON_CATEGORY_TUTI = 2, WEAPON_CATEGORY_MUTI = 3,
        WEAPON_CATEGORY_KOBUSI = 4, WEAPON_CATEGORY_KIBA = 5, WEAPON_CATEGORY_TOUTEKI = 6, WEAPON_CATEGORY_KATAATE = 7,
        WEAPON_CATEGORY_LENGTH = 8, WEAPON_CATEGORY_ARMOR = 8, WEAPON_CATEGORY_RING = 9;

    /// <summary>[kind][row, column]</summary>
    public readonly int[][,] m_equip_i = [new int[0, EQUIP_I_LENGTH], new int[0, EQUIP_I_LENGTH], new int[0, EQUIP_I_LENGTH]];
    /// <summary>[kind][row, column]</summary>
    public readonly string[][,] m_equip_s = [Texts(0, EQUIP_S_LENGTH), Texts(0, EQUIP_S_LENGTH), Texts(0, EQUIP_S_LENGTH)];

    public void Equip_Create(int kind, int rows)
    {
        m_equip_i[kind] = new int[rows, EQUIP_I_LENGTH];
        m_equip_s[kind] = Texts(rows, EQUIP_S_LENGTH);
    }
}
