/*
 * Shows the passive slots of one character and hands the chosen one to a callback.
 * Item_Equ_SetPsvSelEnable stores the character, opens the window and fills the rows;
 * Item_Equ_PsvSelProc, given to the window as its procedure, then reads the presses. The marked
 * slot, kept in m_item_equ_psv_sel_index, tells a choosing press from a filling one. Nothing here
 * writes to the save: the equip callback gets the character and the record column.
 */
using Fernway.Frame;
using Fernway.Save;
using Fernway.Ui;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// Asks which of a character's two slots a passive should go into. The first press chooses a slot, the second one fills it.
/// </summary>
sealed class PassiveSlotWindow
{
    const float Width = 1100, TitleHeight = 48, SlotHeight = 132, Pitch = TitleHeight + SlotHeight + Kit.Gap;

    readonly StackedWindow _window;
    readonly Action<int, int> _equip;
    readonly (UiRect Box, PassiveRow Row)[] _slots = new (UiRect, PassiveRow)[CHARA_SLOT_LENGTH];
    readonly ImageSelectAnimation _guide;
    readonly BtnConnector m_item_hk_psv;
    int m_item_equ_sel_index, m_item_equ_psv_sel_index;

    /// <param name="equip">Puts the passive on a character, into a column of the character's record.</param>
    public PassiveSlotWindow(WindowStack windows, Action<int, int> equip)
    {
        _equip = equip;
        _window = new StackedWindow(windows, "equ_passive_space", Backdrop.Shaded, Item_Equ_PsvSelProc);
        // The window is higher than its slots by exactly the page's upper and lower margins, so
        // the page is left with _slots.Length times Pitch.
        var page = _window.Space.Box("window").At(0, -110).Sized(Width, _slots.Length * Pitch + 2 * Kit.Margin - 8).Window()
            .Box("page").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin - 8);
        var buttons = new ButtonController[_slots.Length];
        for (var slot = 0; slot < _slots.Length; slot++)
        {
            page.Box("title").Pin(0, 1).At(8, -slot * Pitch).Sized(page.Size.X, TitleHeight)
                .Text(slot == 0 ? MENU_CHARA_PSV_SLOT_1_ID : MENU_CHARA_PSV_SLOT_2_ID, Kit.TextSmall, Kit.Orange, new(0, 0.5f));
            // Button types run on from Menu_Common_Slot_0, and Item_Equ_PsvSelProc subtracts that
            // again to get the slot, so both must keep the same order.
            var box = page.Box($"slot_{slot + 1}").Pin(0, 1).At(0, -slot * Pitch - TitleHeight).Sized(page.Size.X, SlotHeight).Row();
            (_slots[slot], buttons[slot]) = ((box, new PassiveRow(box)), box.Surface(eButtonUniqueType.Menu_Common_Slot_0 + slot));
        }
        _guide = page.Box("guide").Marker(_slots[0].Box, _slots[1].Box);
        m_item_hk_psv = _window.Space.Cursor(new CursorRegister { m_move_confirm = true, m_se_no = -1 });
        m_item_hk_psv.Links.AddRing(buttons);
    }

    static SaveDataManager Save => SaveDataManager.Instance;

    /// <summary>Opens the window on the two slots of a character.</summary>
    public void Item_Equ_SetPsvSelEnable(int character)
    {
        m_item_equ_sel_index = character;
        _window.Open();
        for (var slot = 0; slot < _slots.Length; slot++)
            Item_Equ_SetPsvIcon(_slots[slot].Row, character, slot);
        // Initialize comes before the cursor is read, and the marker takes over the cursor's slot.
        // A press on that slot thus counts as the filling one, without a choosing press before it.
        m_item_hk_psv.Initialize();
        _guide.JumpTo(m_item_equ_psv_sel_index = m_item_hk_psv.GetCursorP());
    }

    /// <summary>Shows what a character has in a slot, or that the slot is empty or locked.</summary>
    public static void Item_Equ_SetPsvIcon(PassiveRow row, int character, int slot)
    {
        // A passive in the slot is shown even if the slot is locked; the lock only decides the
        // text and the grey of an empty one, which has the ID -1.
        var locked = !Save.Chara_CheckSlotRelease(character, slot);
        if (Save.Chara_GetEquipID(character, CHARA_KIND_SH_SKILL_0 + slot) is not -1 and var id)
            row.Show(id, character);
        else
            row.ShowEmpty(locked ? MENU_CHARA_EQUIP_SLOT_RELEASE_ID : MENU_CHARA_EQUIP_SLOT_NOT_ID, grey: locked);
    }

    void Item_Equ_PsvSelProc()
    {
        m_item_hk_psv.KeyProc();
        var pressed = _window.Read();
        if (pressed == eButtonUniqueType.Menu_Back)
            _window.Close();
        if (pressed is not (eButtonUniqueType.Menu_Common_Slot_0 or eButtonUniqueType.Menu_Common_Slot_1))
            return;
        var slot = pressed - eButtonUniqueType.Menu_Common_Slot_0;
        // Compares with the old mark, so it has to run before the mark moves.
        AudioManager.Instance.SE_Play(ConstantName.GetSE_Cursor(slot != m_item_equ_psv_sel_index));
        if (slot != m_item_equ_psv_sel_index)
            _guide.RequestMove(m_item_equ_psv_sel_index = slot);
        else if (Save.Chara_CheckSlotRelease(m_item_equ_sel_index, slot))
            _equip(m_item_equ_sel_index, CHARA_KIND_SH_SKILL_0 + slot);
        else
            MenuMessage.Tell(MENU_CHARA_CANT_EQUIP_PSV_ID, MENU_ITEM_NOT_PROC_OK_ID);
    }
}
