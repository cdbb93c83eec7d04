using Fernway.Save;
using Fernway.Script;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Ui;

/// <summary>
/// An item as all screens speak of it: a row of the inventory, or a row of the data tables, as in a shop's stock.
/// </summary>
/// <param name="Kind">Of the inventory.</param>
/// <param name="Row">Of the inventory; -1 when it is not owned. Of a material it is the same as <paramref name="Data"/>.</param>
/// <param name="Data">The row of the kind's table; -1 for nothing.</param>
public readonly record struct ShownItem(int Kind, int Row, int Data)
{
    /// <summary>In place of an inventory row: the entry that empties a slot.</summary>
    public const int EQUIP_RELEASE_INDEX = 9999;

    /// <summary>In place of an inventory kind: a skill, of which only the icon can be asked for.</summary>
    const int EQUIP_ICON_SKILL_KIND = 99;

    /// <summary>In a passive's text: between its type line and its description.</summary>
    const char PSV_SPLIT = '$';

    public static readonly ShownItem None = new(-1, -1, -1), Removal = new(-1, EQUIP_RELEASE_INDEX, -1);

    static SaveDataManager Save => SaveDataManager.Instance;
    static LoadDataManager Tables => LoadDataManager.Instance;

    public static ShownItem Owned(int kind, int row) => new(kind, row, Save.Item_GetDataListIndex(kind, row));

    /// <summary>A passive or a skill by its id, or -1 for none.</summary>
    public static ShownItem Learned(bool psv, int id) => new(psv ? ITEM_KIND_SKILL : EQUIP_ICON_SKILL_KIND, -1, id);

    /// <summary>By item id.</summary>
    public static ShownItem Offered(int id)
    {
        var (kind, data) = (Item_GetKindAtID(id), LoadDataManager.Item_GetID(id));
        return new(kind, kind == ITEM_KIND_MATERIAL ? data : -1, data);
    }

    /// <summary>As if it had been strengthened once more.</summary>
    public bool AtNextLevel { get; init; }

    public bool Exists => Data != -1;
    public bool IsEquipment => Kind is >= ITEM_KIND_WEAPON and <= ITEM_KIND_RING;
    public bool IsMaterial => Kind == ITEM_KIND_MATERIAL;

    /// <summary>From 0 to 5.</summary>
    public int Strength => IsEquipment && Row != -1 ? Math.Max(Save.Item_GetStrengthLevel(Kind, Row, AtNextLevel), 0) : 0;

    /// <summary>How many of a material the party owns.</summary>
    public int Count => IsMaterial ? Save.Items.m_mat_sh[Row, MAT_SH_COUNT] : 0;

    public int Icon => !Exists ? -1 : Kind switch
    {
        EQUIP_ICON_SKILL_KIND => Tables.m_skill_i[Data, SKILL_I_ICON_ID],
        ITEM_KIND_SKILL => Tables.m_psv_i[Data, PSV_I_ICON_ID],
        ITEM_KIND_MATERIAL => Tables.m_mat_i[Data, MAT_I_ICON_ID],
        _ => Tables.m_equip_i[Kind][Data, EQUIP_I_ICON_ID],
    };

    /// <summary>Its place in all lists; -1 keeps it out of them.</summary>
    public int Album => !Exists ? -1 : Kind switch
    {
        ITEM_KIND_SKILL => Tables.m_psv_i[Data, PSV_I_ALBUM_ID],
        ITEM_KIND_MATERIAL => Tables.m_mat_i[Data, MAT_I_ALBUM_ID],
        _ => Tables.m_equip_i[Kind][Data, EQUIP_I_ALBUM_ID],
    };

    /// <summary>Decides who can wear it.</summary>
    public int Category => Tables.Equip_GetCategory(Kind, Data);

    public string Name => !Exists ? "" : Kind switch
    {
        ITEM_KIND_SKILL => Tables.Psv_GetName(Data),
        ITEM_KIND_MATERIAL => Tables.m_mat_s[Data, MAT_S_NAME],
        _ when Row == -1 => Tables.m_equip_s[Kind][Data, EQUIP_S_NAME],
        _ => Save.Item_GetName(Kind, Row, Data, AtNextLevel),
    };

    /// <summary>The name, or the words that stand in its place where there is no item.</summary>
    public string Caption => Exists ? Name : GetLocaleText(Row == EQUIP_RELEASE_INDEX ? MENU_EQUIP_RELEASE_ID : UTIL_NOT_LIST_ID);

    /// <summary>What sort of thing it is.</summary>
    public string TypeName => Kind switch
    {
        _ when !Exists => "",
        ITEM_KIND_SKILL => Tables.m_psv_s[Data, PSV_S_TEXT].Split(PSV_SPLIT) is [var type, _, ..] ? type : "",
        ITEM_KIND_MATERIAL => Tables.Mat_GetCategoryName(Data),
        _ => Item_GetKindName(Kind),
    };

    public string Text => !Exists ? "" : Kind switch
    {
        ITEM_KIND_SKILL => Tables.Psv_GetText(Data),
        ITEM_KIND_MATERIAL => Tables.m_mat_s[Data, MA_S_TEXT],
        _ => Tables.m_equip_s[Kind][Data, EQUIP_S_TEXT],
    };

    /// <summary>The interface text of the status that a weapon or armour raises.</summary>
    public int StatusName => Kind == ITEM_KIND_WEAPON ? UTIL_ATTACK_ID : UTIL_GUARD_ID;

    /// <summary>What a weapon or armour adds to that status.</summary>
    public string ValueText => Row == -1 ? Tables.Equip_GetValueText(Kind, Data) : Save.Item_GetValueText(Kind, Row, Data, AtNextLevel);

    /// <summary>The gold for the next strength level; only below the highest one.</summary>
    public int StrengthCost => Tables.Equip_GetGoldNeedStrength(Kind, Data, Strength);

    public string EffectText => Tables.Equip_GetEffText_Default(Kind, Data);

    /// <summary>What strengthening has added to a ring.</summary>
    public string StrengthEffectText => Kind == ITEM_KIND_RING ? Tables.Equip_GetEffText_Strength(Kind, Data, Strength) : "";

    /// <summary>
    /// A character's attack (for a weapon) or defence (for armour), now and with this item in its slot.
    /// </summary>
    public (int Now, int Then) CompareStatus(int character)
    {
        var triedOn = Row == -1 ? Data : -1;
        return Kind == ITEM_KIND_WEAPON
            ? (Save.Chara_GetStatus(character, STATUS_AT), Save.Chara_GetStatus(character, STATUS_AT, weapon: Row, data: triedOn))
            : (Save.Chara_GetStatus(character, STATUS_DF), Save.Chara_GetStatus(character, STATUS_DF, armor: Row, data: triedOn));
    }
}
