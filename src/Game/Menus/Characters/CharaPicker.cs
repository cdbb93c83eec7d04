/*
 * Puts a full-screen panel, hidden until it is opened, over the page, with a grid of the active
 * characters, a confirm button and a back button. Its owner opens it with
 * Chara_Icon_SelWindow_SetEnable(true), then calls Chara_Icon_SelWindow_MainProc once a frame
 * while m_chara_icon_sel_window_enable is true. That call closes the panel itself on confirm or
 * back, so the answer has to be taken from its return value in that frame.
 */
using Fernway.Save;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The window of the character page in which the player jumps to any character.</summary>
sealed class CharaPicker
{
    const float Width = 1700, TitleHeight = 96, FootHeight = 150;

    readonly SceneObject _space;
    readonly ButtonController _back;
    readonly CharaSelectWindow m_chara_icon_sel_ctrl;
    readonly BtnConnector m_chara_sel_hk;

    public CharaPicker(UiRect screen)
    {
        var space = screen.Box("panel_chara_select").Fill().Fill(Kit.Shade).Cover();
        _back = space.Box("back_btn").Pin(0, 1).At(24, -24).BackButton();
        // Rounds up to whole rows: 8 characters give 7 / 8 + 1 = 1, and 9 give 2. The window grows
        // to three rows at most; the grid scrolls the rest.
        var rows = (SaveDataManager.Instance.Chara_GetEntryCount(activeOnly: true) - 1) / CharaSelectWindow.COLUMN_COUNT + 1;
        var window = space.Box("window").Sized(Width, TitleHeight + CharaSelectWindow.HeightOf(Math.Min(rows, 3)) + FootHeight).Window();
        window.Box("title").Pin(0.5f, 1).At(0, -Kit.Gap).Sized(Width, TitleHeight - Kit.Gap).Text(MENU_CHARA_CHANGE_CHARA_ID);
        var ok = window.FootButton(eButtonUniqueType.Menu_Common_Yes, MENU_CHARA_CHANGE_CHARA_OK_ID);
        var grid = window.Box("grid").Fill(Kit.Margin * 1.5f, FootHeight, Kit.Margin * 0.75f, TitleHeight);
        m_chara_icon_sel_ctrl = new CharaSelectWindow(grid);
        m_chara_icon_sel_ctrl.Initialize(CharaSelectWindow.PROC_TYPE_ALL, onlyEntryView: true);
        m_chara_sel_hk = space.ConfirmKey(ok);
        _space = space.Object;
        _space.Active = false;
    }

    public bool m_chara_icon_sel_window_enable => _space.Active;

    public void Chara_Icon_SelWindow_SetEnable(bool enable)
    {
        _space.Active = enable;
        if (!enable)
            return;
        // The first opening fills the grid; later ones keep the last choice, since the listing
        // settings stay unchanged.
        m_chara_icon_sel_ctrl.SetEnable(true);
        m_chara_sel_hk.Initialize();
    }

    /// <summary>One frame while it is open. Tells the character that was confirmed in this frame, else -1.</summary>
    public int Chara_Icon_SelWindow_MainProc()
    {
        // Must run before the reads below: it renews the same-cell check for this frame.
        m_chara_icon_sel_ctrl.InputProc(m_chara_sel_hk);
        _back.PressWithCross();
        UIManager.Instance.GetButtonEventAll(out _, out var pressed, out _);
        var confirmed = pressed == eButtonUniqueType.Menu_Common_Yes || m_chara_icon_sel_ctrl.m_chara_select_same_check;
        if (confirmed || pressed == eButtonUniqueType.Menu_Back)
            Chara_Icon_SelWindow_SetEnable(false);
        // Closing leaves the grid's choice untouched, so it can still be read here.
        return confirmed ? m_chara_icon_sel_ctrl.GetSelectIndex() : -1;
    }
}
