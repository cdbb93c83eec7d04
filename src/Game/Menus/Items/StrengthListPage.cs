using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The equipment that can still become stronger.</summary>
sealed class StrengthListPage : MenuPage
{
    static readonly int[] TabNames = [UTIL_WEAPON_ID, UTIL_ARMOR_ID, UTIL_RING_ID];

    ItemScrollList _list = null!;
    HardkeyCursorEntry _cursor = null!;
    SortButton _filter = null!;
    TabRow _tabs = null!;
    ItemUIDataView _view = null!;
    int m_str_list_p = -1;

    protected override void Build(UiRect screen)
    {
        screen.Box("back_filter").Fill().Fill(Kit.Shade).Cover();
        Back = screen.Header(GetLocaleText(MENU_STR_LIST_TITLE_ID)).Back;
        _list = ItemScrollList.AddTo(screen.ListPane());
        _list.Rules = new ItemListRules { CanBeStrengthened = true };
        _view = new ItemUIDataView(screen.DetailPane(), ItemDetails.Description | ItemDetails.Wearers);
        _tabs = new TabRow(screen.ListTabs(), TabNames);
        _filter = new SortButton(screen, _list, ShowTab);
        _cursor = screen.Cursor(_list);
    }

    protected override void Opened() => ShowTab();

    void ShowTab()
    {
        _list.CreateList(_tabs.Open);
        _list.Get<ButtonItemListControl>()!.ResetData();
        _cursor.StartCursor(0);
        Choose(_list.GetFirstIndex());
    }

    void Choose(int row)
    {
        m_str_list_p = row;
        _view.SetViewData(_list[row]);
    }

    /// <summary>What has reached its highest strength has left the list.</summary>
    protected override void ComeBack()
    {
        if (SaveDataManager.Instance.Item_CheckStrengthMax(_tabs.Open, m_str_list_p))
            ShowTab();
        else
        {
            _list.SetNodeReSetting(m_str_list_p);
            Choose(m_str_list_p);
        }
    }

    public override void Step()
    {
        if (MenuMessage.Step() || _filter.Step())
            return;
        _cursor.RequestListProc();
        _tabs.KeyProc();
        var (row, button) = ReadPress();
        if (row != -1)
        {
            AudioManager.Instance.SE_Play(ConstantName.GetSE_Cursor(row != m_str_list_p));
            if (row == m_str_list_p)
                Menu.Open(new StrengthPage(_tabs.Open, row));
            else
                Choose(row);
        }
        else if (button == eButtonUniqueType.Menu_Common_Sort)
            _filter.Press();
        else if (_tabs.Changes(button))
            ShowTab();
    }
}
