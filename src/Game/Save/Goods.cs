using Fernway.Script;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Save;

/// <summary>A thing and how many of it: what chests, scripts, quests, enemies and shops have to give.</summary>
/// <param name="Kind">Of the inventory.</param>
/// <param name="Id">That of the item, or of the passive skill.</param>
public readonly record struct Goods(int Kind, int Id, int Count = 1)
{
    static SaveDataManager Save => SaveDataManager.Instance;
    static LoadDataManager Tables => LoadDataManager.Instance;

    public static Goods Item(int id, int count = 1) => new(Item_GetKindAtID(id), id, count);

    /// <summary>These come one at a time.</summary>
    public static Goods Passive(int id) => new(ITEM_KIND_SKILL, id);

    bool IsPassive => Kind == ITEM_KIND_SKILL;

    public string Name => IsPassive ? Tables.Psv_GetName(Id) : Tables.Item_GetName(Id);
    public int Icon => IsPassive ? Tables.m_psv_i[Id, LoadDataManager.PSV_I_ICON_ID] : Tables.Item_GetIcon(Id);

    /// <summary>How many of a material the party has.</summary>
    public int Held => Kind == ITEM_KIND_MATERIAL ? Save.Items.m_mat_sh[Id - LoadDataManager.MAT_ID_SUB, MAT_SH_COUNT] : 0;

    /// <summary>Whether the party can carry all of them. Materials always find room.</summary>
    public bool HasRoom => Save.Item_CheckEquipFreeSpace(Kind, Count, IsPassive ? Id : -1);

    /// <summary>What to tell the player when there is no room; else null.</summary>
    public string? Refusal => HasRoom ? null
        : IsPassive && Save.Item_CheckHave(Kind, Id) ? GetLocaleText(UTIL_HAVE_ALREADY_ID).Replace("【名前】", Name)
        : GetLocaleText(MAP_TREASURE_CANT_GET_TEXT_ID).Replace("【アイテム】", Item_GetKindName(Kind));

    /// <summary>Puts them into the inventory, each piece of equipment into a row of its own.</summary>
    /// <returns>The row of the last one; -1 when all are taken.</returns>
    public int Give()
    {
        if (Kind == ITEM_KIND_MATERIAL)
            return Save.Item_NewAdd(Kind, Id - LoadDataManager.MAT_ID_SUB, Count);
        for (var more = 1; more < Count; more++)
            Save.Item_NewAdd(Kind, Id);
        return Save.Item_NewAdd(Kind, Id);
    }
}
