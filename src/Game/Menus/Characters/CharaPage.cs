using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;
using static Fernway.Ui.eButtonUniqueType;

namespace Fernway.Menus;

/// <summary>
/// One character at a time, with status and equipment. From here the player strengthens, looks at the skills, or chooses a slot and
/// then, on the equipment page, what goes into it.
/// </summary>
sealed class CharaPage : MenuPage
{
    /// <summary>Lighter than the shade of a window: the status stays readable while a slot is chosen.</summary>
    static readonly Color SlotShade = Kit.Shade.WithAlpha(0.35f);

    CharaSheet _sheet = null!;
    CharaCarousel _carousel = null!;
    CharaPicker _picker = null!;
    BtnConnector m_chara_hk = null!;
    SceneObject _buttons = null!, _slotFilter = null!;
    bool m_chara_weapon_sel, m_chara_psv_sel;

    /// <summary>The slot under the equipment panel's cursor.</summary>
    int m_chara_equ_sel_p;

    public override int Id => MenuScene.MENU_CHAR;

    protected override void Build(UiRect screen) => Chara_Initialize(screen);
    public override void Step() => Chara_MainProc();
    protected override void ComeBack() => Chara_ComeBack(Menu.m_menu_prev_state);

    void Chara_Initialize(UiRect screen)
    {
        screen.Box("back_filter").Fill().Cover();
        var status = new CharaStatusWindow(screen);
        var buttons = screen.Box("btn_space").Fill();
        ButtonController[] row =
        [
            buttons.FootButton(Menu_Char_Equip_Change, MENU_CHARA_EQUIP_CHANGE_BUTTON_ID, 0, 4),
            buttons.FootButton(Menu_Char_Psv, MENU_CHARA_PSV_BUTTON_ID, 1, 4),
            buttons.FootButton(Menu_Char_Skill, MENU_CHARA_SKILL_BUTTON_ID, 2, 4),
            buttons.FootButton(Menu_Char_Equip_Strength, MENU_CHARA_EQUIP_STR_BUTTON_ID, 3, 4),
        ];

        var filter = screen.Box("back_filter_non_btn").Fill().Fill(SlotShade).Cover();
        filter.Box("under_window").Pin(0.5f, 0).At(0, 34).Sized(1100, Kit.HeaderHeight).DarkWindow()
            .Box("text").Fill().Text(MENU_CHARA_EQUIP_BAND_ID, color: Kit.Paper);
        (_buttons, _slotFilter) = (buttons.Object, filter.Object);
        _sheet = new CharaSheet(status, new CharaEquipWindow(screen));
        _carousel = CharaCarousel.AddTo(screen, ShowCharacter);
        Back = screen.Box("back_btn").Pin(0, 1).At(24, -24).BackButton();
        AddCursor(screen, row);
        _picker = new CharaPicker(screen);

        _sheet.Initialize(CharaWindow.PROC_TYPE_STATUS, _carousel.m_chara_select_id);
        Chara_SetEquipEnable(false);
        m_chara_hk.Initialize();
    }

    /// <summary>The keys walk along the row of buttons, and up to the face that opens the picker.</summary>
    void AddCursor(UiRect screen, ButtonController[] row)
    {
        m_chara_hk = screen.Cursor();
        foreach (var button in row)
            m_chara_hk.Links.Add(button);
        // The hand points at the whole ring, or it would hide the face beside the one in the middle.
        m_chara_hk.Links.Add(_carousel.Center, guide: _carousel.Object.Rect);
        var face = row.Length;
        for (var i = 0; i < row.Length; i++)
            m_chara_hk.Links.Link(i, up: face, down: face, left: (i + row.Length - 1) % row.Length, right: (i + 1) % row.Length);
        m_chara_hk.Links.Link(face, up: 0, down: 0);
    }

    void Chara_MainProc()
    {
        if (MenuMessage.Step() || Chara_Icon_MainProc())
            return;
        if (m_chara_weapon_sel || m_chara_psv_sel)
        {
            Chara_EquipSelectProc();
            return;
        }
        m_chara_hk.KeyProc();
        if (TakeCarouselPress())
            return;
        _sheet.KeyProc();
        switch (ReadPress().Id)
        {
            case Menu_Char_Equip_Strength:
                _carousel.Chara_Icon_KillRoutine();
                Menu.RequestChangeMenu(MenuScene.MENU_STR);
                break;
            case Menu_Char_Skill:
                _carousel.Chara_Icon_KillRoutine();
                Menu.RequestChangeMenu(Menu.MakeSkillPage(_sheet.Character));
                break;
            case (Menu_Char_Equip_Change or Menu_Char_Psv) and var pressed:
                StartSlotChoice(equipment: pressed == Menu_Char_Equip_Change);
                break;
            case Menu_Common_Change:
                _sheet.TurnPage();
                break;
        }
    }

    /// <summary>A piece may have been changed or strengthened on the page that has closed.</summary>
    void Chara_ComeBack(int previous)
    {
        if (previous is MenuScene.MENU_STR or MenuScene.MENU_EQUIP)
            _sheet.UpdateUI();
    }

    /// <summary>The picker and the carousel, which also work while a slot is being chosen. True when they have taken the frame.</summary>
    bool Chara_Icon_MainProc()
    {
        if (!_picker.m_chara_icon_sel_window_enable)
        {
            _carousel.KeyProc();
            return TakeCarouselPress();
        }
        if (_picker.Chara_Icon_SelWindow_MainProc() is var character and not -1)
            _carousel.TurnTo(character);
        return true;
    }

    /// <summary>Takes a press on an arrow or on the face in the middle, and leaves any other in the latch.</summary>
    bool TakeCarouselPress()
    {
        var ui = UIManager.Instance;
        if ((eButtonUniqueType)ui.GetButtonEvent(eButtonActionType.Unique, true) is (Menu_Common_Next or Menu_Common_Prev) and var arrow)
            _carousel.Turn(arrow == Menu_Common_Next ? 1 : -1);
        else if (ui.GetButtonEvent(eButtonActionType.Select, true) == CharaCarousel.CHARA_ICON_SEL_WINDOW_BTN_P
            && ui.GetButtonGroup() == CharaCarousel.CHARA_ICON_SEL_WINDOW_BTN_GROUP)
        {
            _carousel.Hurry();
            _picker.Chara_Icon_SelWindow_SetEnable(true);
        }
        else
            return false;
        ui.ResetButtonData();
        return true;
    }

    void ShowCharacter(int character)
    {
        if (character != _sheet.Character)
            _sheet.ChangeCharacter(character);
    }

    void StartSlotChoice(bool equipment)
    {
        if (EventManager.Instance.Flags[ConstantName.FLAG_EDIT_CANCEL])
        {
            MenuMessage.Tell(MENU_CHARA_EQUIP_CANCEL_TEXT_ID, MENU_CHARA_EQUIP_CANCEL_OK_ID);
            return;
        }
        (m_chara_weapon_sel, m_chara_psv_sel) = (equipment, !equipment);
        _sheet.ChangePage(equipment, select: true);
        m_chara_equ_sel_p = _sheet.Equipment.GetCursorIndex();
        Chara_SetEquipEnable(true);
        if (!equipment && MenuScene.Tuto_CheckNeed(MenuScene.TUTO_TYPE_PSV))
            Menu.Tuto_SetActive(true, MenuScene.TUTO_TYPE_PSV);
    }

    /// <summary>The band and the filter of the slot choice take the place of the page's buttons.</summary>
    void Chara_SetEquipEnable(bool enable) => (_slotFilter.Active, _buttons.Active) = (enable, !enable);

    void Chara_EquipSelectProc()
    {
        Back.PressWithCross();
        _sheet.Equipment.HardKeyProc();
        var pressed = (eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false);
        if (pressed is >= Menu_Common_Slot_0 and <= Menu_Common_Slot_2)
            PressSlot(pressed - Menu_Common_Slot_0);
        else if (pressed == Menu_Back)
        {
            _sheet.ChangePage(m_chara_weapon_sel);
            m_chara_weapon_sel = m_chara_psv_sel = false;
            Chara_SetEquipEnable(false);
        }
    }

    /// <summary>The first press moves to a slot, the second one opens it. The page comes back from there still choosing.</summary>
    void PressSlot(int slot)
    {
        AudioManager.Instance.SE_Play(ConstantName.GetSE_Cursor(slot != m_chara_equ_sel_p));
        if (slot != m_chara_equ_sel_p)
        {
            m_chara_equ_sel_p = slot;
            return;
        }
        _carousel.Chara_Icon_KillRoutine();
        var column = (m_chara_weapon_sel ? CHARA_KIND_SH_WEAPON : CHARA_KIND_SH_SKILL_0) + slot;
        if (_sheet.Equipment.CheckCanSelectBtn(slot))
            Menu.RequestChangeMenu(new EquipPage(_sheet.Character, column));
        else
            MenuMessage.Tell(MENU_CHARA_CANT_EQUIP_PSV_ID, MENU_CHARA_EQUIP_CANCEL_OK_ID);
    }
}
