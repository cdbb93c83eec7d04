/*
 * Runs the inventory screen as a list with windows stacked over it. Item_MainProc lets an open
 * window take the frame first and otherwise reads the browser. A second press on a row opens the
 * action buttons, and Item_SelProc leads from there to the wearer window, the strengthening page
 * or the discard question. These share no copy of the item: they work on the browser's current
 * kind and row, so the choice must not move while a window is open.
 */
using Fernway.Frame;
using Fernway.Save;
using Fernway.Ui;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>Everything that the party owns, in five tabs. From a row the player equips, strengthens or discards.</summary>
sealed class ItemPage : MenuPage
{
    WindowStack _windows = null!;
    ItemBrowser _browser = null!;
    ItemUIDataView _view = null!, _dumpView = null!;
    ItemActions _actions = null!;
    StackedWindow _dump = null!;
    BtnConnector m_item_hk_dump = null!;
    TreasureSummary _summary = null!;
    WearerWindow _wearer = null!;

    public override int Id => MenuScene.MENU_ITEM;

    static SaveDataManager Save => SaveDataManager.Instance;

    protected override void Build(UiRect screen) => Item_Initialize(screen);
    protected override void Opened() => _browser.SetList(0);
    public override void Step() => Item_MainProc();
    protected override void ComeBack() => Item_ComeBack();

    void Item_Initialize(UiRect screen)
    {
        _windows = new WindowStack(screen);
        AddHeader(_windows.Body, GetLocaleText(MENU_ITEM_HEADER_ID));
        _browser = new ItemBrowser(_windows, Back, tabs: 5);
        _browser.AddDetailsButton(MENU_ITEM_ITEM_EFF_VIEW_ID, width: 320);
        _view = new ItemUIDataView(_windows.Body.DetailPane(), ItemUIDataView.LIST_KIND_NORMAL);
        // Item_SetViewData uses _wearer, which is made further down, so the list must not be
        // filled before this method has ended; Opened does that.
        _browser.AddCursor(Item_SetViewData);

        _actions = new ItemActions(_windows, Item_SelProc);
        _summary = new TreasureSummary(_windows);
        _wearer = new WearerWindow(_windows, Item_Equ_Func_Yes);

        _dump = new StackedWindow(_windows, "dump_space", Backdrop.Shaded, Item_DumpProc);
        var frame = _dump.Space.Box("window").Sized(960, 380).Window();
        _dumpView = new ItemUIDataView(frame.Box("item").Pin(0.5f, 1).At(0, -52).Sized(888, 64), ItemUIDataView.LIST_KIND_DUMP);
        frame.Box("text").Pin(0.5f, 1).At(0, -140).Sized(888, 60).Text(MENU_DUMP_CHECK_DIALOG_ID);
        m_item_hk_dump = _dump.AddAnswers(frame, MENU_DUMP_CHECK_OK_ID, MENU_DUMP_CHECK_CANCEL_ID);
        // What is discarded is gone for good, so one Enter too many must not do it.
        m_item_hk_dump.m_btn_init_id = 0;
    }

    /// <summary>Only the strengthening page lies over this one.</summary>
    void Item_ComeBack()
    {
        // The row number is still the same but the item's strength may have changed, so both the
        // row and the item window are drawn again.
        _browser.List.SetNodeReSetting(_browser.Chosen);
        Item_SetViewData(_browser.Item);
    }

    void Item_MainProc()
    {
        if (!_windows.Step())
            MenuItem_Main_List();
    }

    void Item_SetViewData(ShownItem item)
    {
        _view.SetViewData(item);
        // Handed over with each new choice, so that the wearer window already knows its item when
        // Equip opens it.
        _wearer.Item = item;
        var treasure = _browser.Kind == ITEM_KIND_MATERIAL;
        // The button opens the treasure summary, which concerns materials alone.
        _browser.DetailsButton!.Object.Active = treasure;
        if (treasure && MenuScene.Tuto_CheckNeed(MenuScene.TUTO_TYPE_ITEM))
            Menu.Tuto_SetActive(true, MenuScene.TUTO_TYPE_ITEM);
    }

    void MenuItem_Main_List()
    {
        switch (_browser.Step())
        {
            case BrowserRequest.Back:
                Menu.Back();
                break;
            case BrowserRequest.Details:
                _summary.Item_Mat_SetEnable(true);
                break;
            // Treasure works by being owned: there is nothing to do with it.
            case BrowserRequest.Act when _browser.Kind != ITEM_KIND_MATERIAL:
                AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_CONFIRM);
                // Passives can be neither strengthened nor discarded here, so they get the Equip
                // button only.
                _actions.Item_SetSelectSpaceEnable(_browser.List.RowOf(_browser.Chosen), onlyEquip: _browser.Kind == ITEM_KIND_SKILL);
                break;
        }
    }

    void Item_SelProc()
    {
        var (kind, row) = (_browser.Kind, _browser.Chosen);
        switch (_actions.Read())
        {
            case eButtonUniqueType.Menu_Back:
                _actions.Window.Close();
                break;
            // The order of the three cases matters: first what can never be discarded, then what
            // someone is wearing, and only what passes both reaches the question.
            case eButtonUniqueType.Menu_Item_Dump when !Save.Item_CheckCanDumpOrSell(kind, row):
                Item_SetCheckWindowActive(MENU_ITEM_NOT_DUMP_TEXT_0_ID);
                break;
            case eButtonUniqueType.Menu_Item_Dump when Save.Item_CheckNowEquipUser(kind, row):
                Item_SetCheckWindowActive(MENU_ITEM_NOT_DUMP_TEXT_1_ID);
                break;
            case eButtonUniqueType.Menu_Item_Dump:
                // The buttons make way for the question; a no opens them again, a yes leaves them
                // closed.
                _actions.Window.Close();
                Item_SetDumpEnable(true);
                break;
            case eButtonUniqueType.Menu_Item_Strength when Save.Item_CheckStrengthMax(kind, row):
                Item_SetCheckWindowActive(MENU_ITEM_NOT_STR_TEXT_ID);
                break;
            case eButtonUniqueType.Menu_Item_Strength:
                // The action window is not closed here or in Item_ComeBack, so the player returns
                // to the same buttons.
                Menu.RequestChangeMenu(new StrengthPage(_browser.Item));
                break;
            case eButtonUniqueType.Menu_Item_Equip:
                _wearer.Item_Equ_SetEnable(true);
                break;
        }
    }

    void Item_SetDumpEnable(bool enable)
    {
        _dump.SetOpen(enable);
        if (!enable)
            return;
        _dumpView.SetViewData(_browser.Item);
        // Puts the cursor back on its starting answer at each opening, wherever it was left the
        // last time.
        m_item_hk_dump.Initialize();
    }

    void Item_DumpProc()
    {
        m_item_hk_dump.KeyProc();
        switch (_dump.Read())
        {
            case eButtonUniqueType.Menu_Back or eButtonUniqueType.Menu_Common_No:
                Item_SetDumpEnable(false);
                // Opens the window directly, since the row has not changed and the buttons still
                // have their place and number.
                _actions.Window.Open();
                break;
            case eButtonUniqueType.Menu_Common_Yes:
                // Gives up a single piece. Kind and row must be read before SetList below, which
                // builds the list anew and chooses its first row.
                Save.Item_Release(_browser.Kind, _browser.Chosen, 1);
                Menu.SetDataChanged();
                Item_SetDumpEnable(false);
                _browser.SetList(_browser.Tab);
                break;
        }
    }

    static void Item_SetCheckWindowActive(int text) => MenuMessage.Tell(text, MENU_ITEM_NOT_PROC_OK_ID);

    void Item_Equ_Func_Yes(int character, int slot)
    {
        Save.Chara_SetEquip(character, slot, _browser.Chosen);
        Menu.SetDataChanged();
        // The wearer window was opened over the action buttons, so both have to go.
        _windows.CloseAll();
        // What the character wore before has lost its holder.
        _browser.List.SetEquipUserIcons();
        // The list is not built anew, so the choice stays on this piece. Its holder moves it to
        // another place only at the next SetList.
        Item_SetViewData(_browser.Item);
    }
}
