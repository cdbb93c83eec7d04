/*
 * Holds the player at a window of terms until they answer, and reports a yes through the callback
 * given to the constructor. The window is built once and stays hidden until Eula_SetActive opens
 * it. From then on the owner calls Update_EulaProc each frame, which moves the cursor, reads the
 * pressed button and closes the window on any answer. Only a yes is recorded with ConsentView and
 * passed on.
 */
using Fernway.Frame;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;
using static Fernway.Ui.eButtonUniqueType;

namespace Fernway.Menus;

/// <summary>Asks a new player to agree to the terms before the first game starts, and offers to read them.</summary>
sealed class ConsentWindow
{
    const float Width = 1200;

    readonly SceneObject m_canvas_eula;
    readonly Action _agreed;
    /// <summary>
    /// Build sets this and _cancel while Kit.Screen runs in the constructor, so both are there
    /// before the window can be opened.
    /// </summary>
    BtnConnector m_eula_hk = null!;
    ButtonController _cancel = null!;

    public ConsentWindow(SceneObject title, int order, Action agreed)
    {
        (m_canvas_eula, _agreed) = (Kit.Screen(title, "Eula", order, Build).Object, agreed);
        Eula_SetActive(false);
    }

    public void Eula_SetActive(bool active)
    {
        m_canvas_eula.Active = active;
        if (active)
            m_eula_hk.Initialize();
    }

    /// <summary>One frame; true while the window is open.</summary>
    public bool Update_EulaProc()
    {
        if (!m_canvas_eula.Active)
            return false;
        // While something covers the cancel button no input is read here, but true still holds
        // back the menu below.
        if (_cancel.IsCovered)
            return true;
        m_eula_hk.KeyProc();
        _cancel.PressWithCross();
        UIManager.Instance.GetButtonEventAll(out _, out var pressed, out _);
        // Closing comes before the yes is handled, so the window is already hidden when _agreed
        // runs.
        if (pressed is Menu_Back or Menu_Common_No or Menu_Common_Yes)
            Eula_SetActive(false);
        if (pressed == Title_Eula_Check)
            ConsentView.ShowPrivacy();
        else if (pressed == Menu_Common_Yes)
        {
            ConsentView.UpCheckOK();
            _agreed();
        }
        // Still true in the frame that closed the window, so the menu does not act in that frame
        // too.
        return true;
    }

    void Build(UiRect screen)
    {
        screen.Box("back_filter").Fill().Fill(Kit.Shade).Cover();
        var window = screen.Box("window").Sized(Width, 520).Window();
        window.Box("back_btn").Pin(1, 1).At(-20, -20).BackButton();
        window.Box("text").Pin(0.5f, 1).At(0, -56).Sized(Width - 2 * Kit.Margin, 60).Text(TITLE_EULA_TEXT_2_ID);
        window.Box("version").Pin(0.5f, 1).At(0, -140).Sized(Width - 2 * Kit.Margin, 56)
            .Text(GetLocaleText(TITLE_EULA_VERSION_ID).Replace("【数値】", ConsentView.GetVersion()), color: Kit.Orange);

        var read = window.Box("check").Pin(0.5f, 1).At(0, -216).Sized(320, Kit.RowHeight).Button(Title_Eula_Check);
        read.Caption(CONFIG_EULA_BTN_ID, Kit.TextSmall);
        _cancel = window.Box("cancel").Pin(0.5f, 0).At(-240, 56).Sized(360, Kit.ButtonHeight)
            .Button(Menu_Common_No, ConstantName.SE_CANCEL);
        _cancel.Caption(TITLE_EULA_CANCEL_ID);
        var agree = window.Box("ok").Pin(0.5f, 0).At(240, 56).Sized(360, Kit.ButtonHeight).Button(Menu_Common_Yes);
        agree.Caption(TITLE_EULA_OK_ID);

        m_eula_hk = screen.Cursor();
        m_eula_hk.Links.Add(read);
        m_eula_hk.Links.AddRow(_cancel, agree);
        // The numbers follow the order of adding: 0 reads the terms, 1 cancels, 2 agrees. Down
        // from 0 leads to 2, and up from either answer leads back to 0.
        m_eula_hk.Links.Link(0, down: 2, left: 1, right: 2);
        m_eula_hk.Links.Link(1, up: 0, right: 2);
        m_eula_hk.Links.Link(2, up: 0, left: 1);
    }
}
