using System.Numerics;
using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// The places to which the party can warp, behind the warp button of the large map. A second press on a place asks to go there.
/// </summary>
sealed class WarpUIController
{
    readonly SceneObject _window;
    readonly ListChoice _choice;
    readonly ButtonController m_back_btn;
    readonly Action<int> m_func_warp;

    /// <param name="backButton">The large map's own, which closes the list while it is open.</param>
    /// <param name="funcWarp">Is told the chosen row of the warp table.</param>
    public WarpUIController(UiRect box, ButtonController backButton, Action<int> funcWarp)
    {
        (_window, m_back_btn, m_func_warp) = (box.Window().Object, backButton, funcWarp);
        var list = box.Box("scroll_view").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin).List(new WarpScrollList());
        _choice = new ListChoice(box, list, static _ => { });
        _window.Active = false;
    }

    public bool m_enable => _window.Active;

    /// <summary>Each opening lists the places that the flags allow now.</summary>
    public void SetEnable(bool enable)
    {
        _window.Active = enable;
        if (enable)
            _choice.Fill(-1);
    }

    /// <summary>One frame; false while the list is closed.</summary>
    public bool InputProc()
    {
        if (!m_enable)
            return false;
        _choice.KeyProc();
        m_back_btn.PressWithCross();
        UIManager.Instance.GetButtonEventAll(out var row, out var pressed, out _);
        if (_choice.Press(row) == RowPress.Again)
            Check_SetEnable(row);
        else if (row == -1 && pressed == eButtonUniqueType.Menu_Back)
            SetEnable(false);
        return true;
    }

    void Check_SetEnable(int row)
    {
        AudioManager.Instance.SE_Play(ConstantName.GetSE_Cursor(false));
        MenuMessage.Ask(GetLocaleText(MENU_WARP_TEXT_ID).Replace("【マップ名】", LoadDataManager.Instance.m_warp_text[row]),
            MENU_WARP_YES_BTN_ID, MENU_WARP_NO_BTN_ID, () => m_func_warp(row));
    }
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

    [System.Diagnostics.CodeAnalysis.SetsRequiredMembers]
    public WarpScrollList() => SelfData = new ScrollListSetting(new Vector2(334, Kit.RowHeight), RowCount: 2) { LayoutSpacing = new(8, 8) };

    protected override int SetNodeCreateLength(int id)
    {
        var tables = LoadDataManager.Instance;
        m_plist = [.. tables.Warp_GetRows().OrderBy(row => tables.m_warp_i[row, WARP_I_SORT_ID])];
        return m_plist.Length;
    }

    protected override ListNode MakeNode(UiRect box) => new WarpRow(box, box.RowButton());

    protected override void SetNodeUnique(int index, ListNode node)
    {
        var (tables, row) = (LoadDataManager.Instance, (WarpRow)node);
        row.Button.SelectIndex = m_plist[index];
        row.Name.Text = tables.m_warp_text[m_plist[index]];
        row.Icon.Sprite = ItemIcons.Current[tables.m_warp_i[m_plist[index], WARP_I_ICON_ID]];
    }
}
