/*
 * Lets the player write a name, confirm it in a message, and only then stores it in the save data.
 * ProcStart fills the field with the default name and opens the dialog; the caller then runs
 * InputProc once a frame until it returns false. InputProc has two states, told apart by whether
 * the window is active: either the field and its two buttons are served, or a system message is.
 * The message's callbacks lead back to the window or, after a confirmed name, close the dialog.
 * LateStep keeps the hints and the empty-field flag in step with the text field.
 */
using System.Numerics;
using Fernway.Save;
using Fernway.Script;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Ui;

/// <summary>The dialog in which the player names a member of the party. It closes only with a confirmed name.</summary>
public sealed class InputFieldManager : Dialog
{
    const int MostLetters = 8;
    /// <summary>
    /// Place of the confirm button in the cursor's row, so it must match the order in which Build
    /// passes the buttons to AddRow.
    /// </summary>
    const int ConfirmButton = 1;

    int m_chara_id;

    /// <summary>Pressing Confirm ends the writing, which fills an empty field before the press is told. A press that slides off is none.</summary>
    bool _confirmedEmpty;

    Label _text = null!;
    SceneObject _window = null!, _writingFrame = null!, _idleHint = null!, _writingHint = null!;
    InputFieldController m_ctrl = null!;
    ButtonFlashAnimation _confirm = null!;
    BtnConnector m_hk = null!;

    protected override int Order => FrontOrder.Question;

    /// <summary>A message is open, and has taken the place of the window.</summary>
    bool m_check_enable
    {
        get => !_window.Active;
        set => _window.Active = !value;
    }

    /// <summary>
    /// True for a press by key, seen through the running button animation, as well as for a pointer
    /// held on the button.
    /// </summary>
    bool ConfirmIsPressed => _confirm.CheckNowAnimationProc() || Engine.Current.Ui.Pointer.Pressed == _confirm.Get<Button>();

    public void ProcStart(int id)
    {
        m_chara_id = id;
        // Clearing the message state also shows the window again, which a confirmed name leaves
        // hidden at closing.
        m_check_enable = _confirmedEmpty = false;
        _text.Text = GetLocaleText(MAP_NAME_INPUT_TEXT_ID).Replace("【名前】", LoadDataManager.Instance.Chara_GetTribe(id));
        ShowDefaultName();
        Open(0, 0);
        m_hk.Initialize();
    }

    /// <summary>One frame of keys and taps. False once it has gone.</summary>
    public bool InputProc()
    {
        if (!IsOpen)
            return false;
        // While a message is open the keys go to it alone. Its callbacks run the next step, and
        // even when one closes the dialog this frame still answers true; the next call answers
        // false.
        if (m_check_enable)
        {
            UIManager.Instance.SysMes_InputProcess();
            return true;
        }
        // The back key only brings up a notice, as the dialog has no way out without a name.
        if (GamePadController.GetNowKey_Android_Back())
            Toast.Show(GetLocaleText(UTIL_ANDROID_NON_BACKKEY_ID));
        m_hk.KeyProc();
        // Steering onto Confirm by key ends the writing, so that the field does not stay focused
        // while the cursor is on a button.
        if (m_hk.GetKeyDir() != BtnLinks.eKeyDir.None && m_hk.GetCursorP() == ConfirmButton)
            m_ctrl.DeSelect();
        UIManager.Instance.GetButtonEventAll(out _, out var pressed, out _);
        // Yes opens the message for the written name, while No puts the player back into the
        // field.
        if (pressed == eButtonUniqueType.Menu_Common_Yes)
            Confirm();
        else if (pressed == eButtonUniqueType.Menu_Common_No)
            m_ctrl.Select();
        return true;
    }

    protected override void Build(UiRect screen)
    {
        screen.Box("back_filter").Fill().Fill(Kit.LightShade);
        var window = screen.Box("window").Sized(1240, 660).Window();
        _window = window.Object;
        _text = window.Box("text").Pin(0.5f, 1).At(0, -70).Sized(1100, 100).Text("");
        BuildField(window.Box("InputField").At(0, 74).Sized(560, 96).Row());
        _idleHint = Hint(window, MAP_NAME_INPUT_HINT_ID);
        _writingHint = Hint(window, MAP_NAME_INPUT_WRITING_ID);

        var write = AnswerBox(window, "no", -1).Button(eButtonUniqueType.Menu_Common_No);
        write.Caption(MAP_NAME_INPUT_CHECK_NO_ID);
        _confirm = AnswerBox(window, "yes", 1).SealButton(eButtonUniqueType.Menu_Common_Yes);
        _confirm.Caption(MAP_NAME_INPUT_CONFIRM_ID);
        // Noted at the moment the default name returns, because afterwards the text alone no
        // longer shows that the field was empty.
        m_ctrl.LeftEmpty += () => _confirmedEmpty = ConfirmIsPressed;
        m_hk = screen.Cursor(new CursorRegister { m_fad_show = true });
        m_hk.Links.AddRow(write, _confirm);
        m_hk.m_btn_init_id = ConfirmButton;
        // However the writing ends, the cursor goes to Confirm, the likely next press.
        m_ctrl.m_input.EditEnded += _ => m_hk.CursorRefresh(ConfirmButton);
    }

    protected override void LateStep()
    {
        var writing = m_ctrl.m_input.Focused;
        // The flag lasts only while Confirm stays pressed and nobody writes, so an old empty field
        // cannot affect a later press.
        _confirmedEmpty &= !writing && ConfirmIsPressed;
        _writingFrame.Active = _writingHint.Active = writing;
        _idleHint.Active = !writing;
    }

    void BuildField(UiRect box)
    {
        _writingFrame = box.Box("writing").Fill().Highlight().Object;
        box.Box("pen").Pin(1, 0.5f).At(-18, 0).Sign("pen").Object.Add(new UtilUIAnim { m_anim = UtilUIAnim.eAnim.Pingpong_Alpha });
        // The wider inset of 80 on the right keeps the letters clear of the pen sign.
        var label = box.Box("text").Fill(24, 0, 80, 0);
        var field = box.Cover().Object.Add(new TextField
        {
            Label = label.Text("", Kit.TextBig, alignment: new Vector2(0, 0.5f)),
            Caret = label.Box("caret").Sized(4, 60).Fill(Kit.Ink),
            CharacterLimit = MostLetters,
        });
        m_ctrl = box.Object.Add(new InputFieldController { m_input = field });
    }

    static SceneObject Hint(UiRect window, int text)
    {
        var box = window.Box("hint").At(0, -24).Sized(1100, 48);
        box.Text("");
        box.Object.Add(new LocaleText
        {
            m_textID = text,
            m_fontSizeID = LocaleFontNames.M_STS_NAME_ID,
            m_font_color_id = LocaleFontNames.UTIL_GREEN_COLOR_ID,
        });
        return box.Object;
    }

    /// <summary>
    /// Side is -1 or 1. The boxes are then 440 apart at a width of 320, which leaves 120 between
    /// them.
    /// </summary>
    static UiRect AnswerBox(UiRect window, string name, int side) =>
        window.Box(name).Pin(0.5f, 0).At(side * 220, 92).Sized(320, Kit.ButtonHeight);

    void Confirm()
    {
        m_ctrl.DeSelect();
        m_check_enable = true;
        // An empty field gets a message whose two callbacks both restore the default name, so it
        // cannot be confirmed by accident. Any other text is asked about, with the cursor starting
        // on No.
        var message = _confirmedEmpty || m_ctrl.GetText() == ""
            ? new SysMes(GetLocaleText(MAP_NAME_INPUT_NOT_USE_ID))
            {
                YesText = GetLocaleText(MAP_NAME_INPUT_NOT_USE_BTN_ID), Yes = Mes_NonUse_Yes, No = Mes_NonUse_Yes,
            }
            : new SysMes(GetLocaleText(MAP_NAME_INPUT_CHECK_TEXT_ID).Replace("【名前】", m_ctrl.GetText()))
            {
                YesText = GetLocaleText(MAP_NAME_INPUT_CHECK_YES_ID), Yes = Mes_Check_Yes,
                NoText = GetLocaleText(MAP_NAME_INPUT_CHECK_NO_ID), No = Mes_Check_No, StartsOnNo = true,
            };
        // Used up once the message is chosen, so that the next Confirm is judged afresh.
        _confirmedEmpty = false;
        UIManager.Instance.SysMes_Register(message with
        {
            Scene = SysMes.eSceneType.Field_UI_Skip, FadeCancel = true, WaitCancel = true, UseBackFilter = true, UseBackBtn = true,
        });
    }

    void ShowDefaultName() => m_ctrl.SetDefaultName(LoadDataManager.Instance.Chara_GetName(m_chara_id, false));

    void Mes_NonUse_Yes()
    {
        m_check_enable = false;
        ShowDefaultName();
    }

    void Mes_Check_No() => m_check_enable = false;

    /// <summary>
    /// The only place that writes the name to the save data. Closing ends IsOpen, by which
    /// InputProc tells its caller that the dialog is done.
    /// </summary>
    void Mes_Check_Yes()
    {
        SaveDataManager.Instance.Characters.m_chara_s[m_chara_id] = m_ctrl.GetText();
        Close(0);
    }
}
