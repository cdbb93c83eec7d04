using Fernway.Script;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Save;

// Weapons, armour and rings grow stronger in five steps; their names and values show it.
public sealed partial class SaveDataManager
{
    /// <summary>-1 for a piece that was never strengthened, and for kinds that cannot be. The next level is at least 1.</summary>
    public int Item_GetStrengthLevel(int kind, int index, bool useNextLevel = false)
    {
        if (kind > ITEM_KIND_RING)
            return -1;
        int level = Items.Pieces(kind)![index, EQUIP_SH_STR_LEVEL];
        return useNextLevel ? Math.Min(Math.Max(level, 0) + 1, LoadDataManager.EQUIP_STR_LEVEL) : level;
    }

    public void Item_SetStrengthLevel(int kind, int index, int level)
    {
        if (kind <= ITEM_KIND_RING)
            Items.Pieces(kind)![index, EQUIP_SH_STR_LEVEL] = (short)Math.Max(level, 0);
    }

    /// <summary>True when the piece has reached the highest level.</summary>
    public bool Item_AddStrengthLevel(int kind, int index, int add)
    {
        Item_SetStrengthLevel(kind, index, Math.Min(Math.Max(Item_GetStrengthLevel(kind, index), 0) + add, LoadDataManager.EQUIP_STR_LEVEL));
        return Item_CheckStrengthMax(kind, index);
    }

    public bool Item_CheckStrengthMax(int kind, int index) => Item_GetStrengthLevel(kind, index) >= LoadDataManager.EQUIP_STR_LEVEL;

    public static string Item_GetKindName(int kind) =>
        kind is >= ITEM_KIND_WEAPON and <= ITEM_KIND_SKILL ? GetLocaleText(UTIL_WEAPON_ID + kind) : "";

    public string Item_GetName(int kind, int index) => Item_GetDataListIndex(kind, index) switch
    {
        -1 => "",
        var row when kind == ITEM_KIND_SKILL => Tables.Psv_GetName(row),
        var row when kind == ITEM_KIND_MATERIAL => Tables.m_mat_s[row, LoadDataManager.MAT_S_NAME],
        var row => Item_GetName(kind, index, row, useNextLevel: false),
    };

    /// <summary>The name of another piece of equipment, as if it were as strong as the one in the row.</summary>
    public string Item_GetName(int kind, int index, int dataIndex, bool useNextLevel)
    {
        if (kind > ITEM_KIND_RING)
            return "";
        var name = Tables.m_equip_s[kind][dataIndex, LoadDataManager.EQUIP_S_NAME];
        var level = Item_GetStrengthLevel(kind, index, useNextLevel);
        return level > 0 ? $"{name}+{level}" : name;
    }

    public string Item_GetValueText(int kind, int index, int dataIndex, bool useNextLevel) => kind > ITEM_KIND_RING ? ""
        : GetLocaleText(UTIL_EQUIP_VALUE_FORMAT_ID).Replace("【値】",
            $"{Tables.Equip_GetValueAtStrength(kind, dataIndex, Item_GetStrengthLevel(kind, index, useNextLevel))}");
}
