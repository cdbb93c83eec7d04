using System.Numerics;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Save.SaveDataManager;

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

    /// <summary>Nothing that a character wears.</summary>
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
    public const int MaterialTab = 3, PassiveTab = 4;

    const int EQUIP_RELEASE_INDEX = ShownItem.EQUIP_RELEASE_INDEX;

    readonly List<int> m_item_indexes = [];
    int m_item_kind;
    ItemListRules _rules = new();

    static SaveDataManager Save => SaveDataManager.Instance;

    /// <summary>What the player has hidden; a shop's stock ignores it.</summary>
    public required ItemFilter Filter { get; init; }

    public bool IsStock => _rules.Shop != -1;

    /// <summary>Holds from the next build on.</summary>
    public void SetInitialize(ItemListRules rules) => _rules = rules;

    /// <summary>-1 when there is none.</summary>
    public int GetFirstIndex() => m_item_indexes[0];

    public int GetListLength() => GetFirstIndex() == -1 ? 0 : m_item_indexes.Count;

    /// <summary>Screens show passives last: their tabs are weapons, armour, rings, materials and passives.</summary>
    public static int GetItemKindNumber(int tab) => tab switch
    {
        MaterialTab => ITEM_KIND_MATERIAL,
        PassiveTab => ITEM_KIND_SKILL,
        _ => tab,
    };

    /// <summary>What a value of the list stands for.</summary>
    public ShownItem this[int value] => value switch
    {
        -1 => ShownItem.None,
        EQUIP_RELEASE_INDEX => ShownItem.Removal,
        _ when IsStock => ShownItem.Offered(value),
        _ => ShownItem.Owned(m_item_kind, value),
    };

    /// <summary>Shows the row of a value anew.</summary>
    public void SetNodeReSetting(int value) => Refresh(m_item_indexes.IndexOf(value));

    /// <summary>The data row of each entry; -1 where it is no item.</summary>
    public int[] GetAllIDs() => [.. m_item_indexes.Select(value => this[value].Data)];

    /// <summary>The box of a value's row, which must be in view.</summary>
    public UiRect RowOf(int value) => GetNode(m_item_indexes.IndexOf(value))!.Box;

    public void ClearNewFlag(int value)
    {
        if (!IsStock && this[value].Exists)
            Save.Item_ClearNewFlag(m_item_kind, value);
    }

    /// <summary>Draws the holder's face on every row anew.</summary>
    public void SetEquipUserIcons()
    {
        for (var index = 0; index < Length; index++)
            (GetNode(index) as ItemRow)?.SetEquipUserIcon(HolderOf(this[m_item_indexes[index]]));
    }

    public static ItemScrollList AddTo(UiRect window, ItemFilter filter)
    {
        var view = window.Box("scroll_view").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin);
        var row = new Vector2(view.Size.X - Kit.Margin, Kit.RowHeight);
        return view.List(new ItemScrollList { Filter = filter, SelfData = new ScrollListSetting(row) { LayoutSpacing = new(0, 8) } });
    }

    protected override int SetNodeCreateLength(int tab)
    {
        m_item_kind = GetItemKindNumber(tab);
        m_item_indexes.Clear();
        if (_rules.WithRemoval)
            m_item_indexes.Add(EQUIP_RELEASE_INDEX);
        m_item_indexes.AddRange(IsStock ? LoadDataManager.Instance.Shop_GetItemIDs(_rules.Shop, m_item_kind) : OwnedRows());
        if (m_item_indexes.Count == 0)
            m_item_indexes.Add(-1);
        return m_item_indexes.Count;
    }

    IEnumerable<int> OwnedRows()
    {
        var order = new int[LoadDataManager.CHARA_MAX];
        var count = Save.Chara_GetEntryAllIDs(order, false);
        return Enumerable.Range(0, Save.Item_GetArraySize(m_item_kind))
            .Select(row => ShownItem.Owned(m_item_kind, row))
            .Where(item => IsWanted(item) && Filter.CheckCanRegister(item))
            .OrderBy(item => HolderKey(item, order.AsSpan(0, count)))
            .ThenBy(static item => item.Album)
            .ThenBy(static item => item.Data)
            .Select(static item => item.Row);
    }

    bool IsWanted(ShownItem item) => item.Album != -1
        && (!item.IsMaterial || item.Count > 0)
        && (_rules.Wearer == -1 || !item.IsEquipment || LoadDataManager.Instance.Chara_CheckCanEquip(_rules.Wearer, item.Category))
        && (!_rules.CanBeStrengthened || !Save.Item_CheckStrengthMax(item.Kind, item.Row))
        && (!_rules.WornByNobody || !Save.Item_CheckNowEquipUser(item.Kind, item.Row))
        && (!_rules.CanBeSold || item.Kind != ITEM_KIND_SKILL && Save.Item_CheckCanDumpOrSell(item.Kind, item.Row));

    /// <summary>The party's things first, then those of all others who have joined, then what lies in the bag.</summary>
    static int HolderKey(ShownItem item, ReadOnlySpan<int> order)
    {
        const int Unlisted = 100, Nobody = 999;
        var holder = HolderOf(item);
        return holder == -1 ? Nobody : order.IndexOf(holder) is >= 0 and var place ? place : Unlisted;
    }

    protected override ListNode MakeNode(UiRect box) => new ItemRow(box, box.RowButton());

    protected override void SetNodeUnique(int index, ListNode node)
    {
        var value = m_item_indexes[index];
        var (row, item) = ((ItemRow)node, this[value]);
        row.Button.SelectIndex = value;
        row.Name.SetFitted(item.Caption, Kit.TextSmall);
        row.Icon.SetIconData(item);
        var full = IsStock && item.IsMaterial && item.Count >= LoadDataManager.Instance.Mat_GetLimitCount(item.Data);
        row.Name.Color = full ? ConstantName.GetTextColor_Gray() : ConstantName.GetTextColor_Default();
        row.Count.Text = item.IsMaterial && !IsStock ? $"× {item.Count}" : "";
        row.New.Active = item.Exists && !IsStock && Save.Item_GetNewFlag(item.Kind, item.Row);
        // The first row is chosen without a press, which would otherwise clear the mark.
        if (row.New.Active && index == 0)
            Save.Item_ClearNewFlag(item.Kind, item.Row);
        row.SetEquipUserIcon(HolderOf(item));
    }

    static int HolderOf(ShownItem item) => Save.Item_GetEquipUserID(item.Kind, item.Row);

    sealed class ItemRow : ListNode
    {
        readonly Image _holder;

        public ItemRow(UiRect box, ButtonItemList button) : base(box, button)
        {
            Icon = new ItemIcon(box.Box("Icon").Pin(0, 0.5f).At(18, 1).Sized(64, 64));
            Name = box.Box("Name").Pin(0, 0.5f).At(100, 0).Sized(460, Kit.RowHeight).Text("", Kit.TextSmall, alignment: new(0, 0.5f));
            Count = box.Box("Count").Pin(1, 0.5f).At(-20, 0).Sized(110, Kit.RowHeight).Text("", Kit.TextSmall, alignment: new(1, 0.5f));
            New = box.Box("New").Pin(1, 0.5f).At(-130, 0).Sign("new").Object;
            _holder = box.Box("chara_icon").Pin(1, 0.5f).At(-20, 0).Sized(72, 63).Object.Add<Image>();
        }

        public ItemIcon Icon { get; }
        public Label Name { get; }
        public Label Count { get; }
        public SceneObject New { get; }

        /// <param name="character">-1 hides the face.</param>
        public void SetEquipUserIcon(int character)
        {
            _holder.Enabled = character != -1;
            _holder.Sprite = character == -1 ? null : Skin.Current[$"face_{character}"];
        }
    }
}
