/*
 * Lets the player pick a warp destination from a sorted list in two columns. WarpList owns the
 * window and the selection: Step is called once a frame, asks about a place that is pressed while
 * selected, and reports a yes through _chosen. WarpScrollList supplies the rows and puts the warp
 * table's row number on each button, so the numbers passed around are table rows, not positions in
 * the list.
 */
using System.Numerics;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>Where the party can warp to. A second press on a place asks whether to go there.</summary>
sealed class WarpList
{
    readonly UiRect _window;
    readonly WarpScrollList _list;
    readonly HardkeyCursorEntry _cursor;
    readonly Action<int> _chosen;
    /// <summary>
    /// The selected place as a row of the warp table.
    /// </summary>
    int m_sel_p;

    /// <param name="chosen">Told the row of the warp table.</param>
    public WarpList(UiRect box, Action<int> chosen)
    {
        (_window, _chosen) = (box.Window(), chosen);
        _list = box.Box("scroll_view").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin).List(new WarpScrollList());
        _cursor = box.Cursor(_list);
        _list.CreateList(-1);
        _list.Object.Get<ButtonItemListControl>()!.ResetData();
        _cursor.StartCursor(0);
        // GetFirstIndex reads the sorted rows, so the list has to be created before this. The
        // first place starts selected, and a single press on it already asks.
        m_sel_p = _list.GetFirstIndex();
    }

    /// <summary>One frame; false when the player goes back.</summary>
    public bool Step(ButtonController back)
    {
        _cursor.RequestListProc();
        back.PressWithCross();
        UIManager.Instance.GetButtonEventAll(out var row, out var pressed, out _);
        // -1 means that no place was pressed, so only here can the back button end the list.
        if (row == -1)
            return pressed != eButtonUniqueType.Menu_Back;
        AudioManager.Instance.SE_Play(ConstantName.GetSE_Cursor(row != m_sel_p));
        // The comparison uses the old selection, so m_sel_p may only change afterwards; set
        // earlier, each first press would ask at once.
        if (row == m_sel_p)
            MenuMessage.Ask(GetLocaleText(MENU_WARP_TEXT_ID).Replace("【マップ名】", LoadDataManager.Instance.m_warp_text[row]),
                MENU_WARP_YES_BTN_ID, MENU_WARP_NO_BTN_ID, () => _chosen(row));
        m_sel_p = row;
        return true;
    }

    public void Remove() => _window.Object.Destroy();
}

/// <summary>The places in their order, two to a line. A press on one tells its row in the warp table.</summary>
sealed class WarpScrollList : ScrollListController
{
    const float IconSize = 56;

    sealed class WarpRow(UiRect box, ButtonItemList button) : ListNode(box, button)
    {
        public Image Icon { get; } = box.Box("icon").Pin(0, 0.5f).At(14, 0).Sized(IconSize, IconSize).Object.Add<Image>();
        public Label Name { get; } = box.Box("text").Fill(left: IconSize + 28).Text("", alignment: new(0, 0.5f));
    }

    int[] m_plist = [];

    /// <summary>
    /// The attribute lets callers write new WarpScrollList() without setting the required members.
    /// The compiler then no longer checks them, so a new one must be set in this constructor.
    /// </summary>
    [System.Diagnostics.CodeAnalysis.SetsRequiredMembers]
    public WarpScrollList() => SelfData = new ScrollListSetting(new Vector2(334, Kit.RowHeight), RowCount: 2) { LayoutSpacing = new(8, 8) };

    /// <summary>
    /// Needs at least one place; an empty list throws.
    /// </summary>
    public int GetFirstIndex() => m_plist[0];

    protected override int SetNodeCreateLength(int _id)
    {
        var tables = LoadDataManager.Instance;
        // Rows 1, 4 and 7 with sort ids 10, 30 and 20 become 1, 7, 4. Equal ids keep the order of
        // Warp_GetRows, since OrderBy is stable.
        m_plist = [.. tables.Warp_GetRows().OrderBy(row => tables.m_warp_i[row, WARP_I_SORT_ID])];
        return m_plist.Length;
    }

    protected override ListNode MakeNode(UiRect box) => new WarpRow(box, box.RowButton());

    protected override void SetNodeUnique(int _index, ListNode node)
    {
        var (tables, row) = (LoadDataManager.Instance, (WarpRow)node);
        // The button reports the table row instead of its position, so Step can look up the name
        // with it directly.
        row.Button.SelectIndex = m_plist[_index];
        row.Name.Text = tables.m_warp_text[m_plist[_index]];
        row.Icon.Sprite = ItemIcons.Current[tables.m_warp_i[m_plist[_index], WARP_I_ICON_ID]];
    }
}
