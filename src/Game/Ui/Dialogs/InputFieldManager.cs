using System.Numerics;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Ui;

/// <summary>The player names somebody of the party. It goes only with a name that he has confirmed.</summary>
public sealed class InputFieldManager : Dialog
{
    const int MostLetters = 8;

    int m_chara_id;
    bool m_check_enable;
    Label _text = null!;
    TextField _field = null!;
    BtnConnector m_hk = null!;

    protected override int Order => 30;

    static SysMesController Message => UIManager.Instance.m_sysmes_ctrl;

    string DefaultName => LoadDataManager.Instance.Chara_GetName(m_chara_id, false);

    protected override void Build(UiRect screen)
    {
        var window = screen.Box("window").Sized(1000, 520).Window().Cover();
        _text = window.Box("text").Pin(0.5f, 1).At(0, -60).Sized(900, 100).Text("");
        var field = window.Box("InputField").At(0, 20).Sized(560, 84).Row();
        var label = field.Box("text").Fill(24, 0, 24, 0);
        _field = label.Object.Add(new TextField
        {
            Label = label.Text("", Kit.TextBig, alignment: new Vector2(0, 0.5f)),
            Caret = label.Box("caret").Sized(4, 60).Fill(Kit.Ink),
            CharacterLimit = MostLetters,
        });
        _field.TextChanged += text => _field.Text = CharacterName.Clean(text);
        _field.EditEnded += text => _field.Text = text.Length > 0 ? text : DefaultName;

        var confirm = window.Box("yes").Pin(0.5f, 0).At(180, 48).Sized(320, Kit.ButtonHeight).Button(eButtonUniqueType.Menu_Common_Yes);
        confirm.Caption(MAP_NAME_INPUT_CHECK_YES_ID);
        var write = window.Box("no").Pin(0.5f, 0).At(-180, 48).Sized(320, Kit.ButtonHeight).Button(eButtonUniqueType.Menu_Common_No);
        write.Caption(MAP_NAME_INPUT_CHECK_NO_ID);
        m_hk = screen.Cursor();
        m_hk.Links.AddRow(write, confirm);
        m_hk.m_btn_init_id = 1;
    }

    public void ProcStart(int _id)
    {
        m_chara_id = _id;
        m_check_enable = false;
        _text.Text = GetLocaleText(MAP_NAME_INPUT_TEXT_ID).Replace("【名前】", LoadDataManager.Instance.Chara_GetTribe(_id));
        _field.Text = DefaultName;
        Open(0, 0);
        m_hk.Initialize();
    }

    /// <summary>One frame of keys and taps. False once it has gone.</summary>
    public bool InputProc()
    {
        if (!IsOpen)
            return false;
        if (m_check_enable)
        {
            Message.InputProcess();
            return IsOpen;
        }
        if (GamePadController.GetNowKey_Android_Back())
            Toast.Show(GetLocaleText(UTIL_ANDROID_NON_BACKKEY_ID));
        m_hk.KeyProc();
        UIManager.Instance.GetButtonEventAll(out _, out var pressed, out _);
        if (pressed == eButtonUniqueType.Menu_Common_Yes)
            Confirm();
        else if (pressed == eButtonUniqueType.Menu_Common_No)
            _field.Focus();
        return true;
    }

    void Confirm()
    {
        m_check_enable = true;
        _field.Unfocus();
        Message.Register(new SysMes(GetLocaleText(MAP_NAME_INPUT_CHECK_TEXT_ID).Replace("【名前】", _field.Text))
        {
            Scene = SysMes.eSceneType.Field_UI_Skip,
            FadeCancel = true,
            WaitCancel = true,
            UseBackFilter = true,
            UseBackBtn = true,
            YesText = GetLocaleText(MAP_NAME_INPUT_CHECK_YES_ID),
            Yes = Keep,
            NoText = GetLocaleText(MAP_NAME_INPUT_CHECK_NO_ID),
            No = () => m_check_enable = false,
        });
    }

    void Keep()
    {
        SaveDataManager.Instance.Characters.m_chara_s[m_chara_id] = _field.Text;
        Close(0);
    }
}
