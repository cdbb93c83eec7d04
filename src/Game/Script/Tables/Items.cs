namespace Fernway.Script;

// Items are no table of their own. One global id spans the tables: 0 weapons, 100 armour, 200 rings, 300 and up materials.
public sealed partial class LoadDataManager
{
    /// <summary>The row of an item in the table of its kind.</summary>
    public static int Item_GetID(int id) => id - id switch
    {
        < ARMOR_ID_SUB => WEAPON_ID_SUB,
        < RING_ID_SUB => ARMOR_ID_SUB,
        < MAT_ID_SUB => RING_ID_SUB,
        _ => MAT_ID_SUB,
    };

    public string Item_GetName(int id) => id < MAT_ID_SUB
        ? m_equip_s[id / ARMOR_ID_SUB][Item_GetID(id), EQUIP_S_NAME]
        : m_mat_s[Item_GetID(id), MAT_S_NAME];

    public int Item_GetIcon(int id) => id < MAT_ID_SUB
        ? m_equip_i[id / ARMOR_ID_SUB][Item_GetID(id), EQUIP_I_ICON_ID]
        : m_mat_i[Item_GetID(id), MAT_I_ICON_ID];

    public int Item_GetBuyPrice(int id) => ItemPrice(id, EQUIP_I_BUY, MAT_I_BUY);

    /// <summary>-1 for what no shop takes.</summary>
    public int Item_GetSellPrice(int id) => ItemPrice(id, EQUIP_I_SELL, MAT_I_SELL);

    int ItemPrice(int id, int equipmentColumn, int materialColumn) => id < MAT_ID_SUB
        ? m_equip_i[id / ARMOR_ID_SUB][Item_GetID(id), equipmentColumn]
        : m_mat_i[Item_GetID(id), materialColumn];
}
