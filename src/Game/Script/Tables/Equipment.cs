/*
 * Holds the weapons, armour and rings, and gives their values, costs and effects at each strength
 * together with texts for the menus. The three kinds share one set of columns and one loader,
 * Equip_Load, which runs once for a kind and fills that kind's pair of arrays. Most getters take a
 * kind and a row, not an item id; Equip_GetIndex turns the id into the row first. Strength runs
 * from 0 to 5, where 0 is the base item and the higher levels have columns of their own.
 */
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Script;

// WEAPON, ARMOR and RING: three kinds of the same shape. The row is the item id without the kind's base.
public sealed partial class LoadDataManager
{
    /// <summary>
    /// A kind is the first index into m_equip_i and m_equip_s, so the numbers must run from 0
    /// without gaps.
    /// </summary>
    public const int EQUIP_KIND_WEAPON = 0, EQUIP_KIND_ARMOR = 1, EQUIP_KIND_RING = 2, EQUIP_KIND_LENGTH = 3;
    /// <summary>
    /// The item id at which each kind begins. Id 205 is row 5 of the rings. MAT_ID_SUB belongs to
    /// none of the three kinds and Equip_GetIndex does not use it.
    /// </summary>
    public const int WEAPON_ID_SUB = 0, ARMOR_ID_SUB = 100, RING_ID_SUB = 200, MAT_ID_SUB = 300;

    public const int EQUIP_S_NAME = 0, EQUIP_S_TEXT = 1, EQUIP_S_LENGTH = 2;
    /// <summary>
    /// The columns numbered 1 to 5 are reached by adding a strength to the first, so each such run
    /// must stay unbroken. Column 28 means an element for weapons and a second sort for rings, so
    /// it can't be read without knowing the kind; for armour the loader leaves it at 0.
    /// </summary>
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
    /// <summary>
    /// The number of steps above the base item, which makes six strengths in all, 0 to 5.
    /// </summary>
    public const int EQUIP_STR_LEVEL = 5;

    /// <summary>What the menus' sort dialog can order items by.</summary>
    public const int
        ITEM_SORT_NONE = 0, ITEM_SORT_HP = 1, ITEM_SORT_AT = 2, ITEM_SORT_DF = 3, ITEM_SORT_SPEED = 4, ITEM_SORT_RST = 5, ITEM_SORT_AVOID = 6,
        ITEM_SORT_CR = 7, ITEM_SORT_CR_AT = 8, ITEM_SORT_SP = 9, ITEM_SORT_SP_REC = 10, ITEM_SORT_EXP = 11, ITEM_SORT_GOLD = 12,
        ITEM_SORT_DROP = 13, ITEM_SORT_REC_PLUS = 14, ITEM_SORT_BLOOD = 15, ITEM_SORT_AUTO_REC = 16, ITEM_SORT_BAD = 17,
        ITEM_SORT_SPEED_DOWN = 18, ITEM_SORT_LENGTH = 19;

    /// <summary>Who may wield a weapon, as numbered in m_chara_equip; armour and rings have one category each.</summary>
    public const int WEAPON_CATEGORY_KEN = 0, WEAPON_CATEGORY_HEROINE = 1, WEAPON_CATEGORY_TUTI = 2, WEAPON_CATEGORY_MUTI = 3,
        WEAPON_CATEGORY_KOBUSI = 4, WEAPON_CATEGORY_KIBA = 5, WEAPON_CATEGORY_TOUTEKI = 6, WEAPON_CATEGORY_KATAATE = 7,
        WEAPON_CATEGORY_LENGTH = 8, WEAPON_CATEGORY_ARMOR = 8, WEAPON_CATEGORY_RING = 9;

    /// <summary>[kind][row, column]</summary>
    public readonly int[][,] m_equip_i = [new int[0, EQUIP_I_LENGTH], new int[0, EQUIP_I_LENGTH], new int[0, EQUIP_I_LENGTH]];
    /// <summary>[kind][row, column]</summary>
    public readonly string[][,] m_equip_s = [Texts(0, EQUIP_S_LENGTH), Texts(0, EQUIP_S_LENGTH), Texts(0, EQUIP_S_LENGTH)];

    /// <summary>
    /// Replaces the arrays of one kind and leaves the other two as they are. The outer arrays are
    /// readonly, but their elements are not.
    /// </summary>
    public void Equip_Create(int kind, int rows)
    {
        m_equip_i[kind] = new int[rows, EQUIP_I_LENGTH];
        m_equip_s[kind] = Texts(rows, EQUIP_S_LENGTH);
    }

    /// <summary>
    /// One loader serves the three kinds: firstId is the item id of row 0 and name is the table's
    /// own name.
    /// </summary>
    void Equip_Load(TableStream s, int kind, int firstId, string name) => s.Rows(RowForm.ByKey(firstId).Of(name), rows => Equip_Create(kind, rows), r =>
    {
        // Fetched inside the row callback, because Equip_Create puts new arrays in place; taken
        // any earlier, they would be the old ones.
        var (item, texts) = (m_equip_i[kind], m_equip_s[kind]);
        // The id is calculated and not read: row 12 of a kind that starts at 100 is item 112.
        item[r, EQUIP_I_ID] = firstId + r;
        s.Short(item, r, "0.. or none", [EQUIP_I_ALBUM_ID]);
        s.Text(texts, r, "words", [EQUIP_S_NAME]);
        s.Short(item, r, "0..", [EQUIP_I_VALUE]);
        // Weapons use the categories 0 to 7; the wider range leaves room for 8, armour, and 9,
        // rings.
        s.Short(item, r, kind == EQUIP_KIND_WEAPON ? "0..7" : "0..9", [EQUIP_I_CATEGORY]);
        s.Int(item, r, "0.. or none", [EQUIP_I_BUY, EQUIP_I_SELL]);
        s.Int(item, r, "0..", [
            EQUIP_I_VALUE_STR_PLUS_1, EQUIP_I_VALUE_STR_PLUS_2, EQUIP_I_VALUE_STR_PLUS_3, EQUIP_I_VALUE_STR_PLUS_4, EQUIP_I_VALUE_STR_PLUS_5,
            EQUIP_I_STR_NEED_GOLD_1, EQUIP_I_STR_NEED_GOLD_2, EQUIP_I_STR_NEED_GOLD_3, EQUIP_I_STR_NEED_GOLD_4, EQUIP_I_STR_NEED_GOLD_5]);
        s.Short(item, r, "effect of things", [EQUIP_I_STR_EFF_KIND]);
        s.Short(item, r, "STR_EFF_KIND's object", [EQUIP_I_STR_EFF_VALUE_TYPE]);
        s.Short(item, r, "number", [
            EQUIP_I_STR_EFF_VALUE_1, EQUIP_I_STR_EFF_VALUE_2, EQUIP_I_STR_EFF_VALUE_3, EQUIP_I_STR_EFF_VALUE_4, EQUIP_I_STR_EFF_VALUE_5]);
        s.Short(item, r, "effect of things", [EQUIP_I_EFF]);
        s.Short(item, r, "EFF's object", [EQUIP_I_EFF_VALUE_1]);
        s.Short(item, r, "number", [EQUIP_I_EFF_VALUE_2]);
        s.Text(texts, r, "words", [EQUIP_S_TEXT]);
        s.Short(item, r, "icon", [EQUIP_I_ICON_ID]);
        // Only weapons have this value, and it is read between the icon and the first sort.
        if (kind == EQUIP_KIND_WEAPON)
            s.Short(item, r, "element or none", [EQUIP_I_ELEMENT]);
        s.Short(item, r, "0..18 or none", [EQUIP_I_SORT]);
        // Ends the callback for this row only. What follows is for rings, whose second sort goes
        // into the column that weapons use for the element.
        if (kind != EQUIP_KIND_RING)
            return;
        s.Short(item, r, "0..18 or none", [EQUIP_I_SORT_2]);
        // Rings only have effects.
        item[r, EQUIP_I_VALUE] = 0;
        // Overwrites the numbers read above, so that Equip_GetValueAtStrength gives 0 for a ring
        // at each strength.
        for (var strength = 0; strength < EQUIP_STR_LEVEL; strength++)
            item[r, EQUIP_I_VALUE_STR_PLUS_1 + strength] = 0;
    });

    /// <summary>
    /// The switch binds tighter than the minus, so the base of the kind is subtracted from the id:
    /// armour 112 gives row 12. An unknown kind is treated as a weapon, and the result is not
    /// checked against the number of rows.
    /// </summary>
    public static int Equip_GetIndex(int kind, int id) => id - kind switch
    {
        EQUIP_KIND_ARMOR => ARMOR_ID_SUB,
        EQUIP_KIND_RING => RING_ID_SUB,
        _ => WEAPON_ID_SUB,
    };

    public int Equip_GetCategory(int kind, int row) => m_equip_i[kind][row, EQUIP_I_CATEGORY];
    public int Equip_GetSort(int kind, int row) => m_equip_i[kind][row, EQUIP_I_SORT];
    /// <summary>
    /// Takes a row of the rings; the same column holds the element in the weapons' array.
    /// </summary>
    public int Equip_GetSort_2(int ring) => m_equip_i[EQUIP_KIND_RING][ring, EQUIP_I_SORT_2];
    public int Equip_GetElement(int weapon) => m_equip_i[EQUIP_KIND_WEAPON][weapon, EQUIP_I_ELEMENT];

    /// <summary>Attack or defence at a strength from 0 to EQUIP_STR_LEVEL.</summary>
    public int Equip_GetValueAtStrength(int kind, int row, int strength) =>
        m_equip_i[kind][row, strength < 1 ? EQUIP_I_VALUE : EQUIP_I_VALUE_STR_PLUS_1 + strength - 1];

    /// <summary>What it costs to go on from a strength to the next.</summary>
    public int Equip_GetGoldNeedStrength(int kind, int row, int strength) => m_equip_i[kind][row, EQUIP_I_STR_NEED_GOLD_1 + strength];

    /// <summary>
    /// Shows the base value only, without strength. The number replaces the placeholder in the
    /// localized format, so a translation has to keep that placeholder exactly.
    /// </summary>
    public string Equip_GetValueText(int kind, int row) =>
        GetLocaleText(UTIL_EQUIP_VALUE_FORMAT_ID).Replace("【値】", m_equip_i[kind][row, EQUIP_I_VALUE].ToString());

    public string Equip_GetEffText_Default(int kind, int row)
    {
        var item = m_equip_i[kind];
        // The first value is the object that the effect applies to and the second its amount.
        return ((eItemEff)item[row, EQUIP_I_EFF]).GetEquipText(item[row, EQUIP_I_EFF_VALUE_1], item[row, EQUIP_I_EFF_VALUE_2]);
    }

    public string Equip_GetEffText_Strength(int kind, int row, int strength)
    {
        var item = m_equip_i[kind];
        // Strength 3 reads column 13 + 3 - 1 = 15, the third amount. The columns are not added up,
        // so each holds the whole amount for its level. Strength 0 has no column and counts as 0.
        // A strength above 5 would read an unrelated column without an error.
        var amount = strength < 1 ? 0 : item[row, EQUIP_I_STR_EFF_VALUE_1 + strength - 1];
        return ((eItemEff)item[row, EQUIP_I_STR_EFF_KIND]).GetEquipText(item[row, EQUIP_I_STR_EFF_VALUE_TYPE], amount);
    }

    /// <summary>
    /// Only the first three categories have a name here; the others ask for text -1.
    /// </summary>
    public static string Equip_GetWeaponCategoryName(int category) => GetLocaleText(category switch
    {
        WEAPON_CATEGORY_KEN => WEAPON_KEN_ID,
        WEAPON_CATEGORY_HEROINE => WEAPON_HEROINE_ID,
        WEAPON_CATEGORY_TUTI => WEAPON_TUTI_ID,
        _ => -1,
    });

    /// <summary>What the sort dialog orders items by; 0 is nothing.</summary>
    public static string Equip_GetSortName(int kind) => GetLocaleText(kind is >= 0 and < ITEM_SORT_LENGTH ? ITEM_SORT_NONE_ID + kind : -1);

    /// <summary>
    /// Strength 0 has a text of its own; other strengths are put into the format as a number.
    /// </summary>
    public static string Equip_GetSortStrName(int strength) =>
        strength == 0 ? GetLocaleText(SORT_STR_NONE_ID) : GetLocaleText(SORT_STR_FORMAT_ID).Replace("【数値】", strength.ToString());
}
