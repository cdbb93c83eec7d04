using System.Numerics;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What an item list leaves out, and where it takes its items from.</summary>
public sealed record ItemListRules
{
    /// <summary>A shop's id: its stock in place of the inventory.</summary>
    public int Shop { get; init; } = -1;

    /// <summary>Only equipment that this character can wear.</summary>
    public int Wearer { get; init; } = -1;

    /// <summary>Nothing that has reached its highest strength.</summary>
    public bool CanBeStrengthened { get; init; }

    /// <summary>Nothing that somebody wears.</summary>
    public bool WornByNobody { get; init; }

    /// <summary>Only what a shop takes.</summary>
    public bool CanBeSold { get; init; }

    /// <summary>Begins with an entry that empties the slot.</summary>
    public bool WithRemoval { get; init; }
}

/// <summary>
/// The items of one kind, in the order of all screens: what the party wears first. A press on a row tells its inventory row; in a shop
/// the item id.
/// </summary>
public sealed class ItemScrollList : ScrollListController
{
    /// <summary>In place of an inventory row: the entry that empties a slot.</summary>
    public const int EQUIP_RELEASE_INDEX = 9999;

    const float RowWidth = 778;

    readonly List<int> m_item_indexes = [];
    int m_item_kind;

    static SaveDataManager Save => SaveDataManager.Instance;

    public ItemListRules Rules { get; set; } = new();

    /// <summary>What a press on each row tells.</summary>
    public IReadOnlyList<int> Values => m_item_indexes;

    /// <summary>-1 when there is none.</summary>
    public int GetFirstIndex() => m_item_indexes[0];

    public int GetListLength() => GetFirstIndex() == -1 ? 0 : m_item_indexes.Count;

    /// <summary>Screens show passives last: their tabs are weapons, armour, rings, materials and passives.</summary>
    public static int GetItemKindNumber(int tab) => tab switch
    {
        3 => ITEM_KIND_MATERIAL,
        4 => ITEM_KIND_SKILL,
        _ => tab,
    };

    /// <summary>What a value of the list stands for.</summary>
    public ShownItem this[int value] => value switch
    {
        -1 or EQUIP_RELEASE_INDEX => ShownItem.None,
        _ when Rules.Shop != -1 => ShownItem.Offered(value),
        _ => ShownItem.Owned(m_item_kind, value),
    };

    /// <summary>Shows the row of a value anew.</summary>
    public void SetNodeReSetting(int value) => Refresh(m_item_indexes.IndexOf(value));

    public static ItemScrollList AddTo(UiRect window) =>
        window.Box("scroll_view").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin)
            .List(new ItemScrollList { SelfData = new ScrollListSetting(new Vector2(RowWidth, Kit.RowHeight)) { LayoutSpacing = new(0, 8) } });

    protected override int SetNodeCreateLength(int tab)
    {
        m_item_kind = GetItemKindNumber(tab);
        m_item_indexes.Clear();
        if (Rules.WithRemoval)
            m_item_indexes.Add(EQUIP_RELEASE_INDEX);
        m_item_indexes.AddRange(Rules.Shop != -1 ? LoadDataManager.Instance.Shop_GetItemIDs(Rules.Shop, m_item_kind) : OwnedRows());
        if (m_item_indexes.Count == 0)
            m_item_indexes.Add(-1);
        return m_item_indexes.Count;
    }

    /// <summary>All that belongs on the list, with what the player's filter hides.</summary>
    public IReadOnlyList<ShownItem> GetAllItems() =>
        [.. Enumerable.Range(0, Save.Item_GetArraySize(m_item_kind)).Select(row => ShownItem.Owned(m_item_kind, row)).Where(IsWanted)];

    IEnumerable<int> OwnedRows()
    {
        var order = new int[LoadDataManager.CHARA_MAX];
        var count = Save.Chara_GetEntryAllIDs(order, false);
        return GetAllItems()
            .Where(ItemFilter.Current.Shows)
            .OrderBy(item => HolderKey(item, order.AsSpan(0, count)))
            .ThenBy(static item => item.Album)
            .ThenBy(static item => item.Data)
            .Select(static item => item.Row);
    }

    bool IsWanted(ShownItem item) => item.Album != -1
        && (!item.IsMaterial || item.Count > 0)
        && (Rules.Wearer == -1 || !item.IsEquipment || LoadDataManager.Instance.Chara_CheckCanEquip(Rules.Wearer, item.Category))
        && (!Rules.CanBeStrengthened || !Save.Item_CheckStrengthMax(item.Kind, item.Row))
        && (!Rules.WornByNobody || !Save.Item_CheckNowEquipUser(item.Kind, item.Row))
        && (!Rules.CanBeSold || item.Kind != ITEM_KIND_SKILL && Save.Item_CheckCanDumpOrSell(item.Kind, item.Row));

    /// <summary>The party's things first, then those of all others who have joined, then what lies in the bag.</summary>
    static int HolderKey(ShownItem item, ReadOnlySpan<int> order)
    {
        const int Unlisted = 100, Nobody = 999;
        var holder = Save.Item_GetEquipUserID(item.Kind, item.Row);
        return holder == -1 ? Nobody : order.IndexOf(holder) is >= 0 and var place ? place : Unlisted;
    }

    protected override ListNode MakeNode(UiRect box) => new ItemRow(box, box.RowButton());

    protected override void SetNodeUnique(int index, ListNode node)
    {
        var value = m_item_indexes[index];
        var (row, item) = ((ItemRow)node, this[value]);
        row.Button.SelectIndex = value;
        row.Name.Text = value switch
        {
            -1 => GetLocaleText(UTIL_NOT_LIST_ID),
            EQUIP_RELEASE_INDEX => GetLocaleText(MENU_EQUIP_RELEASE_ID),
            _ => item.Name,
        };
        row.Icon.SetIconData(item);
        var inShop = Rules.Shop != -1;
        var full = inShop && item.IsMaterial && item.Count >= LoadDataManager.Instance.Mat_GetLimitCount(item.Data);
        row.Name.Color = full ? ConstantName.GetTextColor_Gray() : ConstantName.GetTextColor_Default();
        row.Count.Text = item.IsMaterial && !inShop ? $"× {item.Count}" : "";
        var owned = item.Exists && !inShop;
        row.New.Active = owned && Save.Item_GetNewFlag(item.Kind, item.Row);
        // Nobody presses the row that is chosen from the start.
        if (row.New.Active && index == 0)
            Save.Item_ClearNewFlag(item.Kind, item.Row);
        row.Holder = owned ? Save.Item_GetEquipUserID(item.Kind, item.Row) : -1;
    }

    sealed class ItemRow : ListNode
    {
        readonly Image _holder;

        public ItemRow(UiRect box, ButtonItemList button) : base(box, button)
        {
            Icon = new ItemIcon(box.Box("Icon").Pin(0, 0.5f).At(12, 0).Sized(64, 64));
            Name = box.Box("Name").Pin(0, 0.5f).At(92, 0).Sized(480, Kit.RowHeight).Text("", Kit.TextSmall, alignment: new(0, 0.5f));
            Count = box.Box("Count").Pin(1, 0.5f).At(-20, 0).Sized(110, Kit.RowHeight).Text("", Kit.TextSmall, alignment: new(1, 0.5f));
            New = box.Box("New").Pin(1, 0.5f).At(-130, 0).Sign("new").Object;
            _holder = box.Box("chara_icon").Pin(1, 0.5f).At(-20, 0).Sized(72, 63).Object.Add<Image>();
        }

        public ItemIcon Icon { get; }
        public Label Name { get; }
        public Label Count { get; }
        public SceneObject New { get; }

        public int Holder
        {
            set
            {
                _holder.Enabled = value != -1;
                _holder.Sprite = value == -1 ? null : Skin.Current[$"face_{value}"];
            }
        }
    }
}
