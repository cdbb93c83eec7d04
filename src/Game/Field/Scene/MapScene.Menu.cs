using Fernway.Effects;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Ui;
using static Fernway.Frame.AssetNames;

namespace Fernway.Field;

// The field's side of the menu: fade out, hide and freeze the field, step the menu, and come back, or leave for a saved game or the title.
public sealed partial class MapScene
{
    const float MENU_GOTO_FADE_TIME = 0.25f, MENU_BACK_FADE_TIME = 0.125f;
    const int NoFile = -1;

    bool m_title_back_enable;
    AssetLoad<KeyframeData>? m_menu_eff_obj;

    /// <summary>The menu while it is open.</summary>
    IFieldMenu? m_menu_ctrl;

    /// <summary>From the first frame of the fade into the menu to the last frame of the fade back.</summary>
    bool InMenu => m_turn_state is >= TURN_MENU_INIT and <= TURN_MENU_FINISH_FAD_WAIT;

    /// <summary>The save file that is to be loaded when the menu has ended; -1 for none.</summary>
    public int m_load_index { get; private set; } = NoFile;

    /// <summary>The animations of the menu's camp; null when they could not be read.</summary>
    public KeyframeData? Menu_GetEffObject() => m_menu_eff_obj?.Result;

    public bool Menu_CheckEnable() => m_menu_ctrl != null;
    public void Menu_RequestFinish() => m_menu_ctrl?.RequestMenuEnd();

    /// <summary>The title follows when the menu has ended.</summary>
    public void TitleBack_SetEnable() => m_title_back_enable = true;

    /// <summary>The game in a save file goes on in place of the present one when the menu has ended.</summary>
    public void Load_Register(int fileIndex) => m_load_index = fileIndex;

    /// <summary>Dresses the party anew as soon as its sheets have arrived, after a change outside the menu.</summary>
    public void Party_Changed()
    {
        if (_leader != null)
            Run(DressParty());
    }

    static System.Collections.IEnumerator DressParty()
    {
        var cache = UserCacheManager.Instance;
        cache.PartyXmls_Load();
        while (cache.PartyXmls_CheckLoading())
            yield return null;
        CharacterManager.Instance.Player_AllAnimSetting();
    }

    void Menu_Initialize()
    {
        UIManager.Instance.SetEventSystemEnable(false);
        CharacterManager.Instance.Player_Stop();
        m_turn_state = TURN_MENU;
        FadeManager.Instance.FadeOut(MENU_GOTO_FADE_TIME, color: Color.Black);
        m_menu_eff_obj = Engine.Current.Assets.Load<KeyframeData>(EffMenu_Names.GetFileName(0));
    }

    void Menu_Proc()
    {
        if (m_menu_ctrl == null)
        {
            if (FadeManager.Instance.CheckNowFadeProc() || !m_menu_eff_obj!.Done)
                return;
            Menu_Setup();
        }
        if (!m_menu_ctrl!.TurnProc())
            return;
        if (m_title_back_enable || m_load_index != NoFile)
            Menu_Finish();
        else
        {
            UserCacheManager.Instance.PartyXmls_Load();
            m_turn_state = TURN_MENU_FINISH_PREV;
        }
    }

    void Menu_Setup()
    {
        m_load_index = NoFile;
        _input.Rest();
        ShowField(false);
        m_menu_ctrl = Get<IFieldMenu>()!;
        m_menu_ctrl.Initialize(this);
    }

    /// <summary>The menu may have changed the party: the field comes back only when each member's sheet is there.</summary>
    void Menu_FinishPrev()
    {
        if (UserCacheManager.Instance.PartyXmls_CheckLoading())
            return;
        CharacterManager.Instance.Player_AllAnimSetting();
        Menu_Finish();
        FadeBackFromMenu();
    }

    void FadeBackFromMenu()
    {
        FadeManager.Instance.FadeIn(MENU_BACK_FADE_TIME, color: Color.Black);
        m_turn_state = TURN_MENU_FINISH_FAD_WAIT;
    }

    void Menu_FinishFadWait()
    {
        if (FadeManager.Instance.CheckNowFadeProc())
            return;
        UIManager.Instance.ResetButtonData();
        m_turn_state = TURN_MAIN;
    }

    void Menu_Finish()
    {
        m_turn_state = TURN_MAIN;
        m_menu_ctrl!.Free();
        (m_menu_ctrl, m_menu_eff_obj) = (null, null);
        SpriteEffectManager.Instance.DataClear(SpriteEffectManager.TYPE_MENU);
        Reward_RequestEffHide();
        if (m_title_back_enable)
        {
            m_title_back_enable = false;
            RequestChangeTitleScene();
            return;
        }
        ShowField(true);
        ApplyLowLoadSetting();
        Ui.ApplySettings();
        _input.ApplySettings();
        if (m_load_index != NoFile)
            LoadRegisteredFile();
    }

    /// <summary>A file that cannot be read is told, and leaves the running game as it is.</summary>
    void LoadRegisteredFile()
    {
        var (save, file) = (SaveDataManager.Instance, m_load_index);
        m_load_index = NoFile;
        if (save.SaveLoadProc(isSave: false, file))
        {
            Load_RequestSavedPlace();
            return;
        }
        SaveDataManager.TellUnread(file);
        Party_Changed();
        FadeBackFromMenu();
    }

    /// <summary>The menu has a camera of its own, so the field's zoom, darkness and resolution stay as they are.</summary>
    void ShowField(bool shown)
    {
        if (shown)
        {
            SpriteEffectManager.Instance.PauseOff(SpriteEffectManager.TYPE_MAP, true);
            Actors.AllCreateRootObject(playerInclude: true);
        }
        else
        {
            SpriteEffectManager.Instance.PauseOn(SpriteEffectManager.TYPE_MAP, true);
            Actors.RequestAllCreateSpaceDisable(playerInclude: true);
        }
        FieldTileMap.Instance.SetTileMeshPoolActive(shown);
        Ui.UI_SetActive(shown);
        Caption.SetActive(shown);
        UIManager.Instance.Get<Telop>()?.SetActive(shown);
    }
}
