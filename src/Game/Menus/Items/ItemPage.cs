using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>Everything that the party owns, and what can be done with it.</summary>
sealed class ItemPage : MenuPage
{
    const int MaterialTab = 3;
    const int StrengthenButton = 1, DiscardButton = 2;

    static readonly int[] TabNames = [UTIL_WEAPON_ID, UTIL_ARMOR_ID, UTIL_RING_ID, UTIL_MATERIAL_ID, UTIL_PSV_ID];

    ItemScrollList _list = null!;
    HardkeyCursorEntry _cursor = null!;
    SortButton _filter = null!;
    TabRow _tabs = null!;
    ItemUIDataView _view = null!;
    ButtonColumn _actions = null!;
    ButtonDownAnimation _effects = null!;
    int m_item_list_p = -1;

    static SaveDataManager Save => SaveDataManager.Instance;

    int Kind => ItemScrollList.GetItemKindNumber(_tabs.Open);

    protected override void Build(UiRect screen)
    {
        screen.Box("back_filter").Fill().Fill(Kit.Shade).Cover();
        Back = screen.Header(GetLocaleText(MENU_ITEM_HEADER_ID)).Back;
        _list = ItemScrollList.AddTo(screen.ListPane());
        var pane = screen.DetailPane();
        _view = new ItemUIDataView(pane, ItemDetails.Description | ItemDetails.Wearers);
        _effects = screen.Box("mat_btn").Pin(1, 1).At(-60, -Kit.PageTop + 16).Sized(420, 84).Button(eButtonUniqueType.Menu_Common_Change);
        _effects.Caption(MENU_ITEM_ITEM_EFF_VIEW_ID, Kit.TextSmall);
        _tabs = new TabRow(screen.ListTabs(), TabNames);
        _filter = new SortButton(screen, _list, ShowTab);
        _cursor = screen.Cursor(_list);
        _actions = new ButtonColumn(screen.Box("select_space"),
            (MENU_ITEM_SEL_EQUIP_ID, () => Menu.Open(new WearerPage(Kind, m_item_list_p))),
            (MENU_ITEM_STR_BUTTON_ID, Strengthen),
            (MENU_ITEM_DUMP_BUTTON_ID, AskToDiscard));
        _actions.Show(false);
    }

    protected override void Opened() => ShowTab();

    void ShowTab()
    {
        _list.CreateList(_tabs.Open);
        _list.Get<ButtonItemListControl>()!.ResetData();
        _cursor.StartCursor(0);
        _effects.Object.Active = _tabs.Open == MaterialTab;
        Choose(_list.GetFirstIndex());
        if (_tabs.Open == MaterialTab)
            MenuMessage.Teach(ConstantName.FLAG_TUTO_ITEM, TUTO_MENU_ITEM_ID);
    }

    void Choose(int row)
    {
        m_item_list_p = row;
        _view.SetViewData(_list[row]);
    }

    protected override void ComeBack()
    {
        _actions.Show(false);
        _list.SetNodeReSetting(m_item_list_p);
        Choose(m_item_list_p);
    }

    public override void Step()
    {
        if (MenuMessage.Step())
            return;
        if (_actions.IsShown)
        {
            StepActions();
            return;
        }
        if (_filter.Step())
            return;
        _cursor.RequestListProc();
        _tabs.KeyProc();
        if (_effects.Object.Active && GamePadController.PUSH_SQUARE_ONE())
            UIManager.RequestBtnClick(_effects.Object);
        var (row, button) = ReadPress();
        if (row != -1)
            PressRow(row);
        else if (_tabs.Changes(button))
            ShowTab();
        else if (button == eButtonUniqueType.Menu_Common_Sort)
            _filter.Press();
        else if (button == eButtonUniqueType.Menu_Common_Change)
            Menu.Open(new TreasureEffectsPage());
    }

    void PressRow(int row)
    {
        Save.Item_ClearNewFlag(Kind, row);
        if (row != m_item_list_p)
        {
            AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
            Choose(row);
        }
        // Treasure works by itself.
        else if (_tabs.Open != MaterialTab)
        {
            AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_CONFIRM);
            _actions.SetEnabled(StrengthenButton, Kind != ITEM_KIND_SKILL);
            _actions.SetEnabled(DiscardButton, Kind != ITEM_KIND_SKILL);
            _actions.Show(true);
        }
    }

    void StepActions()
    {
        _actions.KeyProc();
        if (ReadPress().Index is var button and not -1)
            _actions.Press(button);
    }

    protected override void GoBack()
    {
        if (_actions.IsShown)
            _actions.Show(false);
        else
            base.GoBack();
    }

    void Strengthen()
    {
        if (Save.Item_CheckStrengthMax(Kind, m_item_list_p))
            MenuMessage.Tell(MENU_ITEM_NOT_STR_TEXT_ID, MENU_ITEM_NOT_PROC_OK_ID);
        else
            Menu.Open(new StrengthPage(Kind, m_item_list_p));
    }

    void AskToDiscard()
    {
        if (!Save.Item_CheckCanDumpOrSell(Kind, m_item_list_p))
            MenuMessage.Tell(MENU_ITEM_NOT_DUMP_TEXT_0_ID, MENU_ITEM_NOT_PROC_OK_ID);
        else if (Save.Item_CheckNowEquipUser(Kind, m_item_list_p))
            MenuMessage.Tell(MENU_ITEM_NOT_DUMP_TEXT_1_ID, MENU_ITEM_NOT_PROC_OK_ID);
        else
            MenuMessage.Ask($"{Save.Item_GetName(Kind, m_item_list_p)}\n{GetLocaleText(MENU_DUMP_CHECK_DIALOG_ID)}",
                MENU_DUMP_CHECK_OK_ID, MENU_DUMP_CHECK_CANCEL_ID, Discard);
    }

    void Discard()
    {
        Save.Item_Release(Kind, m_item_list_p, 1);
        Menu.SetDataChanged();
        _actions.Show(false);
        ShowTab();
    }
}
