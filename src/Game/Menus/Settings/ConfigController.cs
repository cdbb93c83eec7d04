using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// The player's settings. Each acts as soon as it is changed; whoever opens the screen steps it until it answers, and saves them.
/// </summary>
public sealed class ConfigController : Component
{
    static readonly Color Muted = new(0.5f, 0.5f, 0.5f);

    readonly SettingsList[] _lists = new SettingsList[2];
    TabRow _tabs = null!;
    Label _header = null!, _version = null!;
    ButtonController _back = null!;
    ChoiceRow _language = null!;
    Action? m_func_back, m_func_title_back;
    bool _showsBuildTime;
    int _order;

    static SaveDataManager Save => SaveDataManager.Instance;

    public static ConfigController Make(SceneObject host, int order) =>
        host.Add("Config", made => made.Add<ConfigController>(config => config._order = order)).Get<ConfigController>()!;

    /// <param name="_func_title_back">Offers the way to the title. On the title there is none.</param>
    public void Initialize(Action _func_back, Action? _func_title_back = null)
    {
        (m_func_back, m_func_title_back) = (_func_back, _func_title_back);
        Kit.Screen(Object, "Settings", _order, screen =>
        {
            screen.Box("BackHideFilter").Fill().Fill(Kit.Shade).Cover();
            (_back, _header) = screen.Header();
            var window = screen.Box("data_space").Pin(0.5f, 1).At(0, -Kit.PageTop - TabRow.Height + 6).Sized(1600, 850).Window();
            _lists[0] = new SettingsList(window, BuildGame);
            _lists[1] = new SettingsList(window, BuildOther);
            _tabs = new TabRow(screen.Box("tabs").Pin(0.5f, 1).At(0, -Kit.PageTop).Sized(1540, TabRow.Height),
                CONFIG_TAB_GAME_ID, CONFIG_TAB_OTHER_ID);
        });
        ShowTab();
    }

    /// <summary>One frame.</summary>
    public void MainProc()
    {
        if (MenuMessage.Step())
            return;
        _lists[_tabs.Open].KeyProc();
        _tabs.KeyProc();
        _back.PressWithCross();
        UIManager.Instance.GetButtonEventAll(out var value, out var pressed, out var entry);
        if (value != -1)
            _lists[_tabs.Open].Press(entry, value);
        else if (pressed == eButtonUniqueType.Menu_Back)
            m_func_back?.Invoke();
        else if (_tabs.Changes(pressed))
            ShowTab();
    }

    void ShowTab()
    {
        _header.Text = GetLocaleText(CONFIG_HEADER_GAME_ID + _tabs.Open);
        for (var i = 0; i < _lists.Length; i++)
            _lists[i].Shown = i == _tabs.Open;
    }

    static void BuildGame(SettingsList list)
    {
        list.AddTitle(CONFIG_AUDIO_TITLE_ID);
        AddVolume(list, CONFIG_AUDIO_BGM_ID, Save.Sys_GetBgmVolume, Save.Sys_SetBgmVolume, Save.Sys_GetBgmMute, Save.Sys_SetBgmMute);
        AddVolume(list, CONFIG_AUDIO_SE_ID, Save.Sys_GetSeVolume, Save.Sys_SetSeVolume, Save.Sys_GetSeMute, Save.Sys_SetSeMute);

        list.AddTitle(CONFIG_TALK_TITLE_ID);
        list.AddChoice(CONFIG_TALK_SPEED_ID, Save.Sys_GetTalkSpeed, Save.Sys_SetTalkSpeed,
            (2, CONFIG_TALK_SPEED_SLOW_ID), (1, CONFIG_TALK_SPEED_NORMAL_ID), (0, CONFIG_TALK_SPEED_FAST_ID));

        list.AddTitle(CONFIG_INPUT_TITLE_ID);
        list.AddChoice(CONFIG_INPUT_HANDLE_ID, Save.Sys_GetMoveType, Save.Sys_SetMoveType,
            (SYS_MOVE_TYPE_TOUCH, CONFIG_INPUT_HANDLE_TOUCH_ID), (SYS_MOVE_TYPE_PAD, CONFIG_INPUT_HANDLE_PAD_ID));
        list.AddChoice(CONFIG_INPUT_TOUCH_ID, Save.Sys_GetTouchKind, Save.Sys_SetTouchKind,
            (SYS_TOUCH_KIND_CLICK, CONFIG_INPUT_TOUCH_CLICK_ID), (SYS_TOUCH_KIND_HOLD, CONFIG_INPUT_TOUCH_HOLD_ID));
        list.AddChoice(CONFIG_INPUT_PAD_ID, Save.Sys_GetPadKind, Save.Sys_SetPadKind,
            (SYS_PAD_E_FIXED, CONFIG_INPUT_PAD_FIX_ID), (SYS_PAD_E_FLOAT, CONFIG_INPUT_PAD_FLOAT_ID));
        list.AddChoice(CONFIG_PADSIZE_ID, Save.Sys_GetPadSize, Save.Sys_SetPadSize,
            (SYS_PAD_SIZE_SMALL, CONFIG_PADSIZE_BTN_1_ID), (SYS_PAD_SIZE_NORMAL, CONFIG_PADSIZE_BTN_2_ID),
            (SYS_PAD_SIZE_BIG, CONFIG_PADSIZE_BTN_3_ID), (SYS_PAD_SIZE_EX, CONFIG_PADSIZE_BTN_4_ID));
        list.AddSlider(CONFIG_UI_PAD_ALPHA_ID, CONFIG_UI_PAD_ALPHA_FORMAT_ID, Save.Sys_GetPadAlpha, Save.Sys_SetPadAlpha);

        list.AddTitle(CONFIG_UI_TITLE_ID);
        list.AddChoice(CONFIG_UI_MINIMAP_SIZE_ID, Save.Sys_GetMinimapSize, Save.Sys_SetMinimapSize,
            (SYS_MINIMAP_SIZE_SMALL, CONFIG_UI_MINIMAP_SIZE_S_ID), (SYS_MINIMAP_SIZE_NORMAL, CONFIG_UI_MINIMAP_SIZE_M_ID),
            (SYS_MINIMAP_SIZE_BIG, CONFIG_UI_MINIMAP_SIZE_L_ID));
        list.AddSlider(CONFIG_UI_MINIMAP_ALPHA_ID, CONFIG_UI_MINIMAP_ALPHA_FORMAT_ID, Save.Sys_GetMinimapAlpha, Save.Sys_SetMinimapAlpha);
        list.AddChoice(CONFIG_TAP_EFFECT_TITLE_ID, Save.Sys_GetTapEffect, Save.Sys_SetTapEffect,
            (0, CONFIG_TAP_EFFECT_ON_ID), (1, CONFIG_TAP_EFFECT_OFF_ID));
        list.AddChoice(CONFIG_LOW_SPEED_ID, Save.Sys_GetLowMode, Save.Sys_SetLowMode,
            (SYS_LOW_MODE_ON, CONFIG_LOW_SPEED_BTN_1_ID), (SYS_LOW_MODE_OFF, CONFIG_LOW_SPEED_BTN_2_ID));
    }

    /// <summary>While it is muted the volume can still be set, but it is shown grey.</summary>
    static void AddVolume(SettingsList list, int name, Func<int> get, Action<int> set, Func<bool> muted, Action<bool> mute)
    {
        var slider = list.AddSlider(name, CONFIG_AUDIO_VOLUME_FORMAT_ID, get, set);
        Show();
        list.AddChoice(CONFIG_AUDIO_MUTE_ID, () => muted() ? 0 : 1, value =>
        {
            mute(value == 0);
            Show();
        }, (0, CONFIG_AUDIO_MUTE_ON_ID), (1, CONFIG_AUDIO_MUTE_OFF_ID));

        void Show() => slider.Fill!.Color = muted() ? Muted : Color.White;
    }

    void BuildOther(SettingsList list)
    {
        if (m_func_title_back is { } goBack)
            list.AddButton(GetLocaleText(CONFIG_TITLE_BACK_TITLE_ID), CONFIG_TITLE_BACK_BTN_ID,
                () => MenuMessage.Ask(CONFIG_TITLE_BACK_TEXT_ID, CONFIG_TITLE_BACK_YES_ID, CONFIG_TITLE_BACK_NO_ID, goBack));
        _language = list.AddChoice(CONFIG_LAN_TITLE_ID, () => (int)LocaleManager.Instance.NextPlayLanguage, AskLanguage,
            ((int)eLocaleLanguage.EN, LOCALE_EN_NAME_ID), ((int)eLocaleLanguage.JP, LOCALE_JA_NAME_ID));
        _version = list.AddButton("", CONFIG_VERSION_SWITCH_ID, SwitchVersion);
        SwitchVersion();
    }

    void AskLanguage(int language)
    {
        var name = GetLocaleText(language == (int)eLocaleLanguage.JP ? LOCALE_JA_NAME_ID : LOCALE_EN_NAME_ID);
        MenuMessage.Ask(GetLocaleText(CONFIG_LAN_DIALOG_TEXT_ID).Replace("【言語】", name), CONFIG_LAN_DIALOG_YES_ID, CONFIG_LAN_DIALOG_NO_ID, () =>
        {
            LocaleManager.Instance.SetNextPlayLanguage((eLocaleLanguage)language);
            _language.Chosen = language;
        });
    }

    /// <summary>From the version to the time of the build, and back.</summary>
    void SwitchVersion()
    {
        var program = typeof(ConfigController).Assembly;
        _version.Text = _showsBuildTime
            ? GetLocaleText(CONFIG_VERSION_TITLE_TIME_ID).Replace("【時間】", $"{File.GetLastWriteTime(program.Location):yyyy/MM/dd HH:mm:ss}")
            : GetLocaleText(CONFIG_VERSION_TITLE_VERSION_ID).Replace("【バージョン】", program.GetName().Version!.ToString(3));
        _showsBuildTime = !_showsBuildTime;
    }
}
