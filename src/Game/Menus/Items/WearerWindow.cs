/*
 * Runs the choice of a character for one item and hands the result to a callback. Setting Item
 * marks the window stale, and the next Item_Equ_SetEnable(true) refills the item, the picker and
 * the details. While the window is stepped, Item_Equ_MainProc_Sel feeds input to the picker, lets
 * Item_Equ_ChangeChara redraw when the choice moves, and on confirmation either calls the callback
 * or opens the slot window. Item must therefore be set before the first opening.
 */
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// The item page's question who should have an item: the item, a grid of faces, and what the chosen character has in its place now.
/// For a passive a second window asks for the slot.
/// </summary>
sealed class WearerWindow
{
    const float Side = 120, Width = 1680, HeadTop = 170, HeadHeight = 260, ItemWidth = 580, FaceWidth = 240, StripHeight = 90;

    readonly StackedWindow _window;
    /// <summary>
    /// Gets the same callback as this window, so a passive is equipped through the same path once
    /// its slot is known.
    /// </summary>
    readonly PassiveSlotWindow _slots;
    readonly Action<int, int> _equip;
    readonly CharaSelectWindow m_item_equ_chara_sel_ctrl;
    readonly ButtonController _confirm;
    readonly BtnConnector m_item_hk_equ;
    readonly ItemUIDataView _item, _worn;
    readonly SceneObject _character, _wornSpace, _statusSpace, _passiveSpace;
    readonly Image _face;
    readonly Label _name, _level, _statusName;
    readonly StatusChange _status;
    readonly PassiveRow[] _passives = new PassiveRow[CHARA_SLOT_LENGTH];
    /// <summary>
    /// Set with each new Item and cleared by the opening that uses it; a reopening in between keeps
    /// the chosen face and the details.
    /// </summary>
    bool m_item_equ_update;
    /// <summary>
    /// The character whose details are on show, or -1 for nobody. It is compared with the picker's
    /// index to notice a change.
    /// </summary>
    int m_item_equ_chara_sel_index = -1;

    /// <param name="equip">Puts the item on a character, into a column of the character's record.</param>
    public WearerWindow(WindowStack windows, Action<int, int> equip)
    {
        _equip = equip;
        _window = new StackedWindow(windows, "equ_space", Backdrop.Hidden, Item_Equ_MainProc_Sel);
        _window.Title.Text = GetLocaleText(MENU_ITEM_EQU_HEADER_ID);
        _slots = new PassiveSlotWindow(windows, equip);
        var space = _window.Space;

        var item = space.Box("item_frame").Pin(0, 1).At(Side, -HeadTop).Sized(ItemWidth, HeadHeight).Window();
        _item = new ItemUIDataView(item.Box("item").Fill(48, 0, Kit.Margin), ItemUIDataView.LIST_KIND_ITEM_EQU);
        space.Box("arrow").Pin(0, 1).At(Side + ItemWidth + 8, -HeadTop - HeadHeight / 2 + 24).ArrowSign(BtnLinks.eKeyDir.Right);

        var frame = space.Box("chara_frame").Pin(1, 1).At(-Side, -HeadTop).Sized(Width - ItemWidth - 64, HeadHeight).Window()
            .Box("character").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin);
        _character = frame.Object;
        var icon = frame.Box("chara_icon").Pin(0, 0.5f).Sized(FaceWidth, frame.Size.Y);
        _face = icon.Box("chara").Pin(0.5f, 1).Sized(120, 105).Object.Add<Image>();
        _name = icon.Box("name").Pin(0.5f, 0).At(0, 36).Sized(FaceWidth, 44).Text("");
        _level = icon.Box("level").Pin(0.5f, 0).Sized(FaceWidth, 36).Text("", Kit.TextSmall, Kit.Green);

        var now = frame.Box("now").Fill(left: FaceWidth + Kit.Gap);
        var worn = Strip(now, "status_1", 1);
        (_wornSpace, _worn) =
            (worn.Object, new ItemUIDataView(worn.Box("item").Fill(Kit.Gap, 0, Kit.Gap), ItemUIDataView.LIST_KIND_ITEM_EQU));
        var status = Strip(now, "weapon_space", 0);
        _statusName = status.Box("title").Fill(24).Text("", color: Kit.Orange, alignment: new(0, 0.5f));
        (_statusSpace, _status) = (status.Object, new StatusChange(status, Kit.TextNormal));
        var passives = now.Box("passive_space").Fill();
        _passiveSpace = passives.Object;
        // Slot 0 is pinned at 1, the upper edge, and slot 1 at 0, the lower one. The formula fits
        // two slots; a third would get -1 and land outside the box.
        for (var slot = 0; slot < _passives.Length; slot++)
            _passives[slot] = new PassiveRow(Strip(passives, $"slot_{slot + 1}", 1 - slot), describes: false);

        var grid = space.Box("chara_window").Pin(0.5f, 1).At(0, -HeadTop - HeadHeight - 24)
            .Sized(Width, CharaSelectWindow.HeightOf(2) + 2 * Kit.Margin).Window();
        _confirm = space.Box("ok").Pin(0.5f, 0).At(0, 76).Sized(400, Kit.ButtonHeight).Button(eButtonUniqueType.Menu_Item_Equip);
        _confirm.Caption(MENU_ITEM_EQU_YES_BTN_ID);
        m_item_hk_equ = space.ConfirmKey(_confirm);
        m_item_equ_chara_sel_ctrl = new CharaSelectWindow(grid.Box("faces").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin));
        // Only a starting mode: Item_Equ_SetEnable sets the mode again for each new item.
        m_item_equ_chara_sel_ctrl.Initialize(CharaSelectWindow.PROC_TYPE_ALL, onlyEntryView: false);

        static UiRect Strip(UiRect box, string name, float y) => box.Box(name).Pin(0, y).Sized(box.Size.X, StripHeight).Row();
    }

    static SaveDataManager Save => SaveDataManager.Instance;

    /// <summary>The item that the next opening is about. Until it is set again, the window reopens as it was left.</summary>
    public ShownItem Item
    {
        private get;
        // Raises the flag even when the same item is set again, so details that went out of date
        // after equipping are read anew.
        set => (field, m_item_equ_update) = (value, true);
    }

    public void Item_Equ_SetEnable(bool enable)
    {
        _window.SetOpen(enable);
        // The window is already opened or closed at this point; only an opening with a new item
        // goes on to refill it.
        if (!enable || !m_item_equ_update)
            return;
        m_item_equ_update = false;
        _item.SetViewData(Item);
        var picker = m_item_equ_chara_sel_ctrl;
        picker.SetProcType(Item.IsEquipment ? CharaSelectWindow.PROC_TYPE_EQUIP : CharaSelectWindow.PROC_TYPE_ALL);
        // Equipment narrows the picker to its category; a passive has none to filter by and passes
        // -1.
        picker.SetEquipType(Item.IsEquipment ? Item.Category : -1);
        picker.SetEnable(true);
        m_item_hk_equ.Initialize();
        // Called directly because the step redraws only when the index differs. If the same
        // character stays selected for a new item, the old comparison would otherwise remain.
        Item_Equ_ChangeChara(picker.GetSelectIndex());
    }

    void Item_Equ_MainProc_Sel()
    {
        var picker = m_item_equ_chara_sel_ctrl;
        // Input goes first, so a choice made in this frame is on show before a press is judged
        // below.
        picker.InputProc(m_item_hk_equ);
        if (picker.GetSelectIndex() != m_item_equ_chara_sel_index)
            Item_Equ_ChangeChara(picker.GetSelectIndex());
        var pressed = _window.Read();
        // Back wins over confirming. Otherwise either the picker's same-check or the equip button
        // confirms, but neither does while the index is -1.
        if (pressed == eButtonUniqueType.Menu_Back)
            Item_Equ_SetEnable(false);
        else if (!picker.m_chara_select_same_check && pressed != eButtonUniqueType.Menu_Item_Equip || m_item_equ_chara_sel_index == -1)
            return;
        else if (Item.IsEquipment)
            _equip(m_item_equ_chara_sel_index, CHARA_KIND_SH_WEAPON + Item.Kind);
        else
            _slots.Item_Equ_SetPsvSelEnable(m_item_equ_chara_sel_index);
    }

    void Item_Equ_ChangeChara(int character)
    {
        // Stored before the early return, so that an empty choice is also remembered and the step
        // does not come back here every frame.
        m_item_equ_chara_sel_index = character;
        _character.Active = character != -1;
        _confirm.SetUsable(character != -1);
        if (character == -1)
            return;
        _face.Sprite = Skin.Current[$"face_{character}"];
        _name.SetFitted(LoadDataManager.Instance.Chara_GetName(character, true), Kit.TextSmall);
        // The bracketed mark is a placeholder inside the localized text; at level 12 it becomes
        // "12". A translation without exactly this mark would show no level.
        _level.Text = GetLocaleText(MENU_PARTY_CHARA_LEVEL_ID).Replace("【レベル値】", $"{Save.Chara_GetLevel(character)}");
        (_wornSpace.Active, _passiveSpace.Active) = (Item.IsEquipment, !Item.IsEquipment);
        // Only weapons and armour have a value to compare, so a ring hides this strip.
        _statusSpace.Active = Item.Kind is ITEM_KIND_WEAPON or ITEM_KIND_ARMOR;
        if (!Item.IsEquipment)
        {
            // Both the slot and what it holds depend on the character, so every row is redrawn.
            // The comparison further down is for equipment only.
            for (var slot = 0; slot < _passives.Length; slot++)
                PassiveSlotWindow.Item_Equ_SetPsvIcon(_passives[slot], character, slot);
            return;
        }
        // Reads the same column that is given to the callback on confirming, so the item on show
        // is the one that would be replaced.
        _worn.SetViewData(ShownItem.Owned(Item.Kind, Save.Characters.m_chara_sh[character, CHARA_KIND_SH_WEAPON + Item.Kind]));
        // With the status strip below, the worn item moves to the top; alone, it sits in the
        // middle.
        _wornSpace.Rect.Pin(0, _statusSpace.Active ? 1 : 0.5f);
        if (!_statusSpace.Active)
            return;
        _statusName.Text = GetLocaleText(Item.StatusName);
        var (now, then) = Item.CompareStatus(character);
        _status.Show(now, then);
    }
}
