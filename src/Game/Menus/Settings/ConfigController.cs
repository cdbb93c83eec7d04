/*
 * Builds the settings screen with its two tabs and carries out what is pressed on it. Initialize
 * stores the callbacks, builds both lists and shows the open one; MainProc then runs once a frame
 * and passes input to the open list, the way back or the tabs. The rows hold their own setters or
 * actions, so a press takes effect without a step to confirm the whole screen. The callbacks must
 * be stored before the lists are built, because the sliders and the row for the title use them
 * during the build.
 */
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// The settings screen of the title and the menu. Each setting acts as soon as it is changed; the host steps the screen until it answers,
/// and saves the settings.
/// </summary>
public sealed class ConfigController : Component
{
    const int PROC_TYPE_GAME = 0, PROC_TYPE_OTHER = 1;

    const int UI_KIND_BGM = 0, UI_KIND_SE = 1, UI_KIND_INPUT = 2, UI_KIND_INPUT_PAD = 3, UI_KIND_INPUT_TOUCH = 4, UI_KIND_TALK_SPEED = 5,
        UI_KIND_MINIMAP_SIZE = 6, UI_KIND_MINIMAP_ALPHA = 7, UI_KIND_PAD_ALPHA = 8, UI_KIND_PAD_SIZE = 9, UI_KIND_LOW_MODE = 10,
        UI_KIND_TAP_EFFECT = 11;

    /// <summary>
    /// These numbers overlap with those of the other tab. That does no harm, because MainProc gives
    /// a press to the open list alone; within one tab, a new row needs a number that does not
    /// clash.
    /// </summary>
    const int UI_KIND_TITLE_BACK = 0, UI_KIND_VERSION = 1, UI_KIND_EULA = 2, UI_KIND_OTOIAWASE = 3, UI_KIND_REVIEW = 4,
        UI_KIND_LANGUAGE = 6;
    const int VERSION_KIND_VERSION = 0, VERSION_KIND_TIME = 1;
    const float MAIL_NEXT_WAIT = 1, FilterAlpha = 0.35f;

    static readonly Color Muted = new(0.5f, 0.5f, 0.5f);

    /// <summary>
    /// Indexed by the number of the tab, so the PROC_TYPE constants have to keep the order of the
    /// captions given to TabRow.
    /// </summary>
    readonly SettingsList[] _lists = new SettingsList[2];
    TabRow _tabs = null!;
    Label _header = null!, m_version = null!;
    ButtonController _back = null!;
    ChoiceRow _language = null!;
    Action? m_func_back, m_func_data_change, m_func_title_back;
    int m_version_type, _order;
    /// <summary>
    /// The time up to which further presses on the mail button are ignored.
    /// </summary>
    double m_mail_tap_wait;

    static SaveDataManager Save => SaveDataManager.Instance;

    /// <summary>
    /// Only makes the component. Initialize has to follow before MainProc, which needs the lists,
    /// the tabs and the way back.
    /// </summary>
    public static ConfigController Make(SceneObject host, int order) =>
        host.Add("Config", made => made.Add<ConfigController>(config => config._order = order)).Get<ConfigController>()!;

    /// <param name="funcDataChange">Runs whenever a slider stores its value, which each does once at the opening.</param>
    /// <param name="funcTitleBack">Offers the way to the title. On the title there is none.</param>
    public void Initialize(Action funcBack, Action? funcDataChange = null, Action? funcTitleBack = null)
    {
        (m_func_back, m_func_data_change, m_func_title_back) = (funcBack, funcDataChange, funcTitleBack);
        Kit.Screen(Object, "Settings", _order, screen =>
        {
            // The menu darkens its own background.
            screen.Box("BackHideFilter").Fill().Fill(Kit.Shade.WithAlpha(funcTitleBack != null ? 0 : 2 * FilterAlpha)).Cover();
            (_back, _header) = screen.Header();
            _tabs = new TabRow(screen.Box("tabs").Pin(0.5f, 1).At(0, -Kit.TabsTop).Sized(820, TabRow.Height),
                CONFIG_TAB_GAME_ID, CONFIG_TAB_OTHER_ID);
            // Both lists are built into this same window, and ShowTab keeps one of them visible.
            var window = screen.Box("data_space").Pin(0.5f, 1).At(0, -Kit.PageTop - TabRow.Height + 6).Sized(1600, 850).Window();
            _lists[PROC_TYPE_GAME] = new SettingsList(window, Game_Initialize);
            _lists[PROC_TYPE_OTHER] = new SettingsList(window, Other_Initialize, entryHeight: 128, valueWidth: 640);
        });
        ShowTab();
    }

    /// <summary>One frame.</summary>
    public void MainProc()
    {
        // Input stops while a message is open, and also while something else covers the way back,
        // so the settings beneath do not react.
        if (MenuMessage.Step() || _back.IsCovered)
            return;
        _lists[_tabs.Open].KeyProc();
        _tabs.KeyProc();
        _back.PressWithCross();
        UIManager.Instance.GetButtonEventAll(out var value, out var pressed, out var kind);
        // A value other than -1 comes from a row of settings and is dealt with first. The way back
        // and the tabs are looked at only when there is none.
        if (value != -1)
            _lists[_tabs.Open].Press(kind, value);
        else if (pressed == eButtonUniqueType.Menu_Back)
            m_func_back?.Invoke();
        else if (_tabs.Changes(pressed))
            ShowTab();
    }

    void ShowTab()
    {
        // The headers are a run of text ids in the order of the tabs: tab 1 takes the id after the
        // one for the game tab.
        _header.Text = GetLocaleText(CONFIG_HEADER_GAME_ID + _tabs.Open);
        for (var i = 0; i < _lists.Length; i++)
            _lists[i].Shown = i == _tabs.Open;
    }

    void Game_Initialize(SettingsList list)
    {
        list.AddTitle(CONFIG_AUDIO_TITLE_ID);
        // The slider is an argument, so it is made before AddMute runs. The row for the volume
        // therefore stands above the row that mutes it.
        AddMute(list, UI_KIND_BGM, Save.Sys_GetBgmMute, Save.Sys_SetBgmMute,
            AddSlider(list, UI_KIND_BGM, CONFIG_AUDIO_BGM_ID, CONFIG_AUDIO_VOLUME_FORMAT_ID,
                Save.Sys_GetBgmVolume(), Save.Sys_SetBgmVolume));
        AddMute(list, UI_KIND_SE, Save.Sys_GetSeMute, Save.Sys_SetSeMute,
            AddSlider(list, UI_KIND_SE, CONFIG_AUDIO_SE_ID, CONFIG_AUDIO_VOLUME_FORMAT_ID,
                Save.Sys_GetSeVolume(), Save.Sys_SetSeVolume));

        list.AddTitle(CONFIG_TALK_TITLE_ID);
        // The stored number falls as the speed rises: 2 is slow and 0 is fast. The order here is
        // that of the buttons, not of the values.
        list.AddChoice(UI_KIND_TALK_SPEED, CONFIG_TALK_SPEED_ID, Save.Sys_GetTalkSpeed, Save.Sys_SetTalkSpeed,
            (2, CONFIG_TALK_SPEED_SLOW_ID), (1, CONFIG_TALK_SPEED_NORMAL_ID), (0, CONFIG_TALK_SPEED_FAST_ID));

        list.AddTitle(CONFIG_INPUT_TITLE_ID);
        list.AddChoice(UI_KIND_INPUT, CONFIG_INPUT_HANDLE_ID, Save.Sys_GetMoveType, Save.Sys_SetMoveType,
            (SYS_MOVE_TYPE_TOUCH, CONFIG_INPUT_HANDLE_TOUCH_ID), (SYS_MOVE_TYPE_PAD, CONFIG_INPUT_HANDLE_PAD_ID));
        list.AddChoice(UI_KIND_INPUT_TOUCH, CONFIG_INPUT_TOUCH_ID, Save.Sys_GetTouchKind, Save.Sys_SetTouchKind,
            (SYS_TOUCH_KIND_CLICK, CONFIG_INPUT_TOUCH_CLICK_ID), (SYS_TOUCH_KIND_HOLD, CONFIG_INPUT_TOUCH_HOLD_ID));
        list.AddChoice(UI_KIND_INPUT_PAD, CONFIG_INPUT_PAD_ID, Save.Sys_GetPadKind, Save.Sys_SetPadKind,
            (SYS_PAD_E_FIXED, CONFIG_INPUT_PAD_FIX_ID), (SYS_PAD_E_FLOAT, CONFIG_INPUT_PAD_FLOAT_ID));
        list.AddChoice(UI_KIND_PAD_SIZE, CONFIG_PADSIZE_ID, Save.Sys_GetPadSize, Save.Sys_SetPadSize,
            (SYS_PAD_SIZE_SMALL, CONFIG_PADSIZE_BTN_1_ID), (SYS_PAD_SIZE_NORMAL, CONFIG_PADSIZE_BTN_2_ID),
            (SYS_PAD_SIZE_BIG, CONFIG_PADSIZE_BTN_3_ID), (SYS_PAD_SIZE_EX, CONFIG_PADSIZE_BTN_4_ID));
        AddSlider(list, UI_KIND_PAD_ALPHA, CONFIG_UI_PAD_ALPHA_ID, CONFIG_UI_PAD_ALPHA_FORMAT_ID,
            Save.Sys_GetPadAlpha(), Save.Sys_SetPadAlpha);

        list.AddTitle(CONFIG_UI_TITLE_ID);
        list.AddChoice(UI_KIND_MINIMAP_SIZE, CONFIG_UI_MINIMAP_SIZE_ID, Save.Sys_GetMinimapSize, Save.Sys_SetMinimapSize,
            (SYS_MINIMAP_SIZE_SMALL, CONFIG_UI_MINIMAP_SIZE_S_ID), (SYS_MINIMAP_SIZE_NORMAL, CONFIG_UI_MINIMAP_SIZE_M_ID),
            (SYS_MINIMAP_SIZE_BIG, CONFIG_UI_MINIMAP_SIZE_L_ID));
        AddSlider(list, UI_KIND_MINIMAP_ALPHA, CONFIG_UI_MINIMAP_ALPHA_ID, CONFIG_UI_MINIMAP_ALPHA_FORMAT_ID,
            Save.Sys_GetMinimapAlpha(), Save.Sys_SetMinimapAlpha);
        // Here 0 means on and 1 means off, so a stored 0 leaves the effect on.
        list.AddChoice(UI_KIND_TAP_EFFECT, CONFIG_TAP_EFFECT_TITLE_ID, Save.Sys_GetTapEffect, Save.Sys_SetTapEffect,
            (0, CONFIG_TAP_EFFECT_ON_ID), (1, CONFIG_TAP_EFFECT_OFF_ID));
        list.AddChoice(UI_KIND_LOW_MODE, CONFIG_LOW_SPEED_ID, Save.Sys_GetLowMode, Save.Sys_SetLowMode,
            (SYS_LOW_MODE_ON, CONFIG_LOW_SPEED_BTN_1_ID), (SYS_LOW_MODE_OFF, CONFIG_LOW_SPEED_BTN_2_ID));
    }

    /// <summary>
    /// The value is stored before the callback runs, so the host already reads the new one. A host
    /// that gave no callback is skipped.
    /// </summary>
    Slider AddSlider(SettingsList list, int kind, int name, int format, int start, Action<int> set) =>
        list.AddSlider(kind, name, format, start, value =>
        {
            set(value);
            m_func_data_change?.Invoke();
        });

    /// <summary>While it is muted the volume can still be set, but it is shown grey.</summary>
    static void AddMute(SettingsList list, int kind, Func<bool> muted, Action<bool> mute, Slider volume)
    {
        // The choice counts the other way round from the flag: muted is 0 and not muted is 1.
        // Choosing 0 therefore calls mute with true.
        list.AddChoice(kind, CONFIG_AUDIO_MUTE_ID, () => muted() ? 0 : 1, value =>
        {
            mute(value == 0);
            Show();
        }, (0, CONFIG_AUDIO_MUTE_ON_ID), (1, CONFIG_AUDIO_MUTE_OFF_ID));
        // Colours the bar for the stored setting when the screen opens. Later choices call Show
        // again after the flag has changed.
        Show();

        void Show() => volume.Fill!.Color = muted() ? Muted : Color.White;
    }

    void Other_Initialize(SettingsList list)
    {
        // Without a callback for the title the row is left out. With one, the way to the title
        // still runs only after a yes.
        if (m_func_title_back is { } goBack)
            list.AddButton(UI_KIND_TITLE_BACK, GetLocaleText(CONFIG_TITLE_BACK_TITLE_ID), CONFIG_TITLE_BACK_BTN_ID,
                () => MenuMessage.Ask(CONFIG_TITLE_BACK_TEXT_ID, CONFIG_TITLE_BACK_YES_ID, CONFIG_TITLE_BACK_NO_ID, goBack));
        // When languages cannot be switched the row is not made and _language stays null.
        // AskLanguage is reached only from this row, so it does not meet the null.
        if (LocaleManager.Instance.CheckEnable())
        {
            _language = list.AddRow(UI_KIND_LANGUAGE, CONFIG_LAN_TITLE_ID, AskLanguage,
                ((int)eLocaleLanguage.EN, LOCALE_EN_NAME_ID), ((int)eLocaleLanguage.JP, LOCALE_JA_NAME_ID));
            // This row has no getter, unlike those made by AddChoice, so the lit button is set by
            // hand. It shows the language chosen for the next start, not the one in use.
            _language.Chosen = (int)LocaleManager.Instance.NextPlayLanguage;
        }
        list.AddButton(UI_KIND_EULA, GetLocaleText(CONFIG_EULA_TITLE_ID), CONFIG_EULA_BTN_ID, ConsentView.ShowPrivacy);
        list.AddButton(UI_KIND_OTOIAWASE, GetLocaleText(CONFIG_OTOIAWASE_TITLE_ID), CONFIG_OTOIAWASE_BTN_ID, WriteMail);
        list.AddButton(UI_KIND_REVIEW, GetLocaleText(CONFIG_REVIEW_TITLE_ID), CONFIG_REVIEW_BTN_ID,
            () => Review.RequestReview(flagOn: false));
        // The row starts with an empty name, and its label is kept so that the text can change.
        // Each press switches between the version and the time of the build.
        m_version = list.AddButton(UI_KIND_VERSION, "", CONFIG_VERSION_SWITCH_ID,
            () => Other_SetVersionText(m_version_type == VERSION_KIND_VERSION ? VERSION_KIND_TIME : VERSION_KIND_VERSION));
        Other_SetVersionText(VERSION_KIND_VERSION);
    }

    void WriteMail()
    {
        var now = Engine.Current.Time.Now;
        // Stops repeated presses from opening the mail again. With a wait of 1, a press at 10.0
        // works, those up to and including 11.0 are ignored, and one at 11.1 works again. An
        // ignored press does not lengthen the wait.
        if (now <= m_mail_tap_wait)
            return;
        m_mail_tap_wait = now + MAIL_NEXT_WAIT;
        SupportMail.Otoiawase();
    }

    void AskLanguage(int language)
    {
        // Anything but Japanese takes the English name, which fits the two choices that the row
        // offers.
        var name = GetLocaleText(language == (int)eLocaleLanguage.JP ? LOCALE_JA_NAME_ID : LOCALE_EN_NAME_ID);
        // The button is lit only when the answer is yes.
        _language.Chosen = (int)LocaleManager.Instance.NextPlayLanguage;
        var question = GetLocaleText(CONFIG_LAN_DIALOG_TEXT_ID).Replace("【言語】", name);
        // The new language is stored and its button lit only in the answer for yes. After a no,
        // nothing needs to be undone.
        MenuMessage.Ask(question, CONFIG_LAN_DIALOG_YES_ID, CONFIG_LAN_DIALOG_NO_ID, () =>
        {
            LocaleManager.Instance.SetNextPlayLanguage((eLocaleLanguage)language);
            _language.Chosen = language;
        });
    }

    void Other_SetVersionText(int kind)
    {
        // Remembered so that the next press can tell which of the two texts to change to.
        m_version_type = kind;
        m_version.Text = kind == VERSION_KIND_TIME
            ? GetLocaleText(CONFIG_VERSION_TITLE_TIME_ID).Replace("【時間】", BuildStamp.Time)
            : GetLocaleText(CONFIG_VERSION_TITLE_VERSION_ID).Replace("【バージョン】", Engine.Current.Device.Version);
    }
}
