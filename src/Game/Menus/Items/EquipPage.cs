using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What a character could have in one slot, and how strong it would make him.</summary>
sealed class EquipPage(int character, int slot) : MenuPage
{
    readonly int _kind = Chara_GetSaveEquipKind(slot);
    ItemScrollList _list = null!;
    HardkeyCursorEntry _cursor = null!;
    SortButton _filter = null!;
    ItemUIDataView _view = null!;
    StatusLines? _status;
    int m_equ_list_p;

    static SaveDataManager Save => SaveDataManager.Instance;
    static LoadDataManager Tables => LoadDataManager.Instance;

    protected override void Build(UiRect screen)
    {
        screen.Box("back_filter").Fill().Fill(Kit.Shade).Cover();
        Back = screen.Header($"{Tables.Chara_GetName(character, true)}  {ShownItem.GetKindName(_kind)}").Back;
        _list = ItemScrollList.AddTo(screen.ListPane());
        _list.Rules = new ItemListRules { Wearer = character, WithRemoval = Save.Chara_CheckEquip(character, slot) };
        var pane = screen.DetailPane();
        if (_kind == ITEM_KIND_SKILL)
            _view = new ItemUIDataView(pane, ItemDetails.None);
        else
        {
            _view = new ItemUIDataView(pane.Box("select_window").Pin(0, 1).Sized(pane.Size.X, 480), ItemDetails.Description);
            _status = new StatusLines(pane.Box("status_window").Pin(0.5f, 0).At(0, Kit.Margin).Sized(pane.Size.X - 2 * Kit.Margin, 320), 2, 64);
        }
        _filter = new SortButton(screen, _list, Opened);
        _cursor = screen.Cursor(_list);
    }

    protected override void Opened()
    {
        _list.CreateList(_kind == ITEM_KIND_SKILL ? 4 : _kind);
        _list.Get<ButtonItemListControl>()!.ResetData();
        _cursor.StartCursor(0);
        Choose(_list.GetFirstIndex());
    }

    void Choose(int row)
    {
        m_equ_list_p = row;
        _view.SetViewData(_list[row], row == ItemScrollList.EQUIP_RELEASE_INDEX ? MENU_EQUIP_RELEASE_ID : UTIL_NOT_LIST_ID);
        _status?.Show(character, _kind, row);
    }

    public override void Step()
    {
        if (MenuMessage.Step() || _filter.Step())
            return;
        _cursor.RequestListProc();
        var (row, button) = ReadPress();
        if (button == eButtonUniqueType.Menu_Common_Sort)
            _filter.Press();
        if (row == -1)
            return;
        if (row != ItemScrollList.EQUIP_RELEASE_INDEX)
            Save.Item_ClearNewFlag(_kind, row);
        if (row != m_equ_list_p)
        {
            AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
            Choose(row);
        }
        else if (row != ItemScrollList.EQUIP_RELEASE_INDEX && Save.Chara_CheckOtherCharacterEquip(character, slot, row) is var holder and not -1)
            AskHolder(holder);
        else
            Equip();
    }

    void AskHolder(int holder)
    {
        var text = GetLocaleText(MENU_EQUIP_CHECK_DIALOG_ID)
            .Replace("【自分のキャラクター名】", Tables.Chara_GetName(character, true))
            .Replace("【他のキャラクター名】", Tables.Chara_GetName(holder, true));
        MenuMessage.Ask(text, MENU_EQUIP_CHECK_OK_ID, MENU_EQUIP_CHECK_CANCEL_ID, Equip);
    }

    void Equip()
    {
        AudioManager.Instance.SE_Play(ConstantName.SE_CHANGE);
        Save.Chara_SetEquip(character, slot, m_equ_list_p == ItemScrollList.EQUIP_RELEASE_INDEX ? -1 : m_equ_list_p);
        Menu.SetDataChanged();
        Menu.Back();
    }
}
