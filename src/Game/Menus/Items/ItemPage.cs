using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>Everything that the party owns, and what can be done with it.</summary>
sealed class ItemPage : ItemListPage
{
    const int MaterialTab = 3;
    const int StrengthenButton = 1, DiscardButton = 2;

    static readonly int[] TabNames = [UTIL_WEAPON_ID, UTIL_ARMOR_ID, UTIL_RING_ID, UTIL_MATERIAL_ID, UTIL_PSV_ID];

    ItemUIDataView _view = null!;
    ButtonColumn _actions = null!;
    ButtonDownAnimation _effects = null!;

    static SaveDataManager Save => SaveDataManager.Instance;

    public override int Id => MenuScene.MENU_ITEM;

    protected override string Title => GetLocaleText(MENU_ITEM_HEADER_ID);
    protected override ReadOnlySpan<int> TabTexts => TabNames;

    protected override void Build(UiRect screen)
    {
        base.Build(screen);
        _actions = new ButtonColumn(screen.Box("select_space"), 0,
            (MENU_ITEM_SEL_EQUIP_ID, () => Menu.RequestChangeMenu(new WearerPage(Kind, Chosen))),
            (MENU_ITEM_STR_BUTTON_ID, Strengthen),
            (MENU_ITEM_DUMP_BUTTON_ID, AskToDiscard));
        _actions.Show(false);
    }

    protected override void BuildDetail(UiRect screen)
    {
        _view = new ItemUIDataView(screen.DetailPane(), ItemUIDataView.LIST_KIND_NORMAL);
        _effects = screen.Box("mat_btn").Pin(1, 1).At(-60, -Kit.PageTop + 16).Sized(420, 84).Button(eButtonUniqueType.Menu_Common_Change);
        _effects.Caption(MENU_ITEM_ITEM_EFF_VIEW_ID, Kit.TextSmall);
        _effects.Object.Active = false;
    }

    protected override void ShowItem(int row) => _view.SetViewData(List[row]);

    protected override void TabChanged()
    {
        _effects.Object.Active = Tab == MaterialTab;
        if (Tab == MaterialTab && MenuScene.Tuto_CheckNeed(MenuScene.TUTO_TYPE_ITEM))
            Menu.Tuto_SetActive(true, MenuScene.TUTO_TYPE_ITEM);
    }

    protected override void ComeBack()
    {
        _actions.Show(false);
        ShowAgain();
    }

    public override void Step()
    {
        if (_effects.Object.Active && GamePadController.PUSH_SQUARE_ONE())
            UIManager.RequestBtnClick(_effects.Object);
        base.Step();
    }

    protected override bool StepDialog()
    {
        if (base.StepDialog())
            return true;
        if (!_actions.IsShown)
            return false;
        _actions.KeyProc();
        if (ReadPress().Index is var button and not -1 && !_actions.Press(button))
            _actions.Show(false);
        return true;
    }

    protected override void Press(eButtonUniqueType button)
    {
        if (button == eButtonUniqueType.Menu_Common_Change)
            Menu.RequestChangeMenu(new TreasureEffectsPage());
        else
            base.Press(button);
    }

    protected override void Act()
    {
        // Treasure works by itself.
        if (Tab == MaterialTab)
            return;
        AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_CONFIRM);
        _actions.SetEnabled(StrengthenButton, Kind != ITEM_KIND_SKILL);
        _actions.SetEnabled(DiscardButton, Kind != ITEM_KIND_SKILL);
        _actions.Show(true);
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
        if (Save.Item_CheckStrengthMax(Kind, Chosen))
            MenuMessage.Tell(MENU_ITEM_NOT_STR_TEXT_ID, MENU_ITEM_NOT_PROC_OK_ID);
        else
            Menu.RequestChangeMenu(new StrengthPage(Kind, Chosen));
    }

    void AskToDiscard()
    {
        if (!Save.Item_CheckCanDumpOrSell(Kind, Chosen))
            MenuMessage.Tell(MENU_ITEM_NOT_DUMP_TEXT_0_ID, MENU_ITEM_NOT_PROC_OK_ID);
        else if (Save.Item_CheckNowEquipUser(Kind, Chosen))
            MenuMessage.Tell(MENU_ITEM_NOT_DUMP_TEXT_1_ID, MENU_ITEM_NOT_PROC_OK_ID);
        else
            MenuMessage.Ask(MenuMessage.About(Save.Item_GetName(Kind, Chosen), MENU_DUMP_CHECK_DIALOG_ID),
                MENU_DUMP_CHECK_OK_ID, MENU_DUMP_CHECK_CANCEL_ID, Discard);
    }

    void Discard()
    {
        Save.Item_Release(Kind, Chosen, 1);
        Menu.SetDataChanged();
        _actions.Show(false);
        Fill();
    }
}
