using Fernway.Ui;

namespace Fernway.Menus;

/// <summary>
/// The status window and the equipment panel of one character. Their pages turn together: status with equipment, skills with
/// passives.
/// </summary>
sealed class CharaSheet(CharaStatusWindow status, CharaEquipWindow equipment)
{
    /// <summary>True on the first pages, status and equipment.</summary>
    bool m_status_switch;

    public CharaSheet(UiRect screen) : this(new CharaStatusWindow(screen), new CharaEquipWindow(screen)) { }

    public CharaEquipWindow Equipment => equipment;
    public int Character => status.m_chara_index;

    /// <summary>Shows a character on the first pages.</summary>
    public void Initialize(int procType, int character)
    {
        m_status_switch = true;
        status.Initialize(procType, character, statusEnable: true, skillEnable: false);
        equipment.Initialize(procType, character, weaponEnable: true, psvEnable: false, selectEnable: false);
    }

    public void ChangeCharacter(int character)
    {
        status.ChangeCharacter(character);
        equipment.ChangeCharacter(character);
    }

    public void UpdateUI() => ChangeCharacter(Character);

    /// <param name="showsStatus">Status and equipment, else skills and passives.</param>
    /// <param name="select">A slot of the equipment panel is to be chosen.</param>
    public void ChangePage(bool showsStatus, bool select = false)
    {
        m_status_switch = showsStatus;
        status.ChangePage(showsStatus, !showsStatus);
        equipment.ChangePage(showsStatus, !showsStatus, select);
    }

    public void TurnPage() => ChangePage(!m_status_switch);

    /// <summary>Triangle stands for the page button.</summary>
    public void KeyProc() => status.ChangeButton.PressIf(GamePadController.PUSH_TRIANGLE_ONE());
}
