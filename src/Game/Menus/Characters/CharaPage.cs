using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>One character at a time: how strong he is and what he wears. A slot leads to what could be in it.</summary>
sealed class CharaPage : MenuPage
{
    CharaCarousel _carousel = null!;
    CharaStatusWindow _status = null!;
    CharaEquipWindow _equipment = null!;
    BtnConnector _cursor = null!;

    static SaveDataManager Save => SaveDataManager.Instance;

    public override int Id => MenuScene.MENU_CHAR;

    protected override void Build(UiRect screen)
    {
        Back = screen.Box("back_btn").Pin(0, 1).At(24, -24).BackButton();
        _carousel = new CharaCarousel(screen);
        _status = CharaStatusWindow.AddTo(screen);
        _equipment = CharaEquipWindow.AddTo(screen);
        var skills = Button("skill", 0, eButtonUniqueType.Menu_Char_Skill, MENU_CHARA_SKILL_BUTTON_ID);
        var strengthen = Button("strength", 1, eButtonUniqueType.Menu_Char_Equip_Strength, MENU_CHARA_EQUIP_STR_BUTTON_ID);
        _cursor = screen.Cursor();
        _cursor.Links.AddLines([.. _equipment.Buttons.Select(static slot => new[] { slot }), [skills, strengthen]]);
        _cursor.Initialize();
        ShowCharacter();

        ButtonController Button(string name, int side, eButtonUniqueType id, int caption)
        {
            var place = _equipment.Window.Box(name).Pin(side, 0).At(side == 0 ? Kit.Margin : -Kit.Margin, Kit.Margin - 6);
            var button = place.Sized(390, 84).Button(id);
            button.Caption(caption, Kit.TextSmall);
            return button;
        }
    }

    void ShowCharacter()
    {
        _status.ChangeCharacter(_carousel.Selected);
        _equipment.ChangeCharacter(_carousel.Selected);
    }

    protected override void ComeBack() => ShowCharacter();

    public override void Step()
    {
        if (MenuMessage.Step())
            return;
        if (_carousel.KeyProc())
            ShowCharacter();
        _cursor.KeyProc();
        var (face, button) = ReadPress();
        if (_carousel.Takes(face))
            ShowCharacter();
        else if (button == eButtonUniqueType.Menu_Char_Skill)
            Menu.RequestChangeMenu(new SkillPage(_carousel.Selected));
        else if (button == eButtonUniqueType.Menu_Char_Equip_Strength)
            Menu.RequestChangeMenu(new StrengthListPage());
        else if (button is >= eButtonUniqueType.Menu_Common_Slot_0 and <= eButtonUniqueType.Menu_Common_Slot_4)
            OpenSlot(CHARA_KIND_SH_WEAPON + (button - eButtonUniqueType.Menu_Common_Slot_0));
    }

    void OpenSlot(int slot)
    {
        AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_CONFIRM);
        if (EventManager.Instance.Flags[ConstantName.FLAG_EDIT_CANCEL])
            MenuMessage.Tell(MENU_CHARA_EQUIP_CANCEL_TEXT_ID, MENU_CHARA_EQUIP_CANCEL_OK_ID);
        else if (slot >= CHARA_KIND_SH_SKILL_0 && MenuScene.Tuto_CheckNeed(MenuScene.TUTO_TYPE_PSV))
            Menu.Tuto_SetActive(true, MenuScene.TUTO_TYPE_PSV);
        else if (slot >= CHARA_KIND_SH_SKILL_0 && !Save.Chara_CheckSlotRelease(_carousel.Selected, slot - CHARA_KIND_SH_SKILL_0))
            MenuMessage.Tell(MENU_CHARA_CANT_EQUIP_PSV_ID, MENU_CHARA_EQUIP_CANCEL_OK_ID);
        else
            Menu.RequestChangeMenu(new EquipPage(_carousel.Selected, slot));
    }
}
