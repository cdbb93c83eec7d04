using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Menus;

/// <summary>The status and the equipment of one character, shown over the party editor. Nothing can be changed in it.</summary>
sealed class PartyStatusView
{
    readonly SceneObject m_status_space;
    readonly ButtonController _back;
    readonly CharaSheet _sheet;

    public PartyStatusView(UiRect screen)
    {
        var space = screen.Box("status_window_space").Fill().Cover();
        _back = space.Header(LocaleTextNames.GetLocaleText(LocaleTextNames.MENU_CHARA_STATUS_TITLE_ID)).Back;
        _sheet = new CharaSheet(space);
        m_status_space = space.Object;
    }

    public bool m_status_proc => m_status_space.Active;

    public void Open(int character)
    {
        _sheet.Initialize(CharaWindow.PROC_TYPE_PARTYS, character);
        m_status_space.Active = true;
    }

    public void Close() => m_status_space.Active = false;

    /// <summary>One frame while it is open.</summary>
    public void InputProc()
    {
        _back.PressWithCross();
        _sheet.KeyProc();
        UIManager.Instance.GetButtonEventAll(out _, out var pressed, out _);
        if (pressed == eButtonUniqueType.Menu_Common_Change)
            _sheet.TurnPage();
        else if (pressed is eButtonUniqueType.Menu_Back or eButtonUniqueType.Menu_Char_Change)
            Close();
    }
}
