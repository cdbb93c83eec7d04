/*
 * Runs the menu over the field as a state machine held in _phase. Menu_Initialize starts a fade to
 * black together with the load of the camp animations, and InputProc, stepped frame by frame, goes
 * on from there: it sets up the menu and steps it until TurnProc reports the end. If a return to
 * the title or a load was requested by then, the menu is finished at once; otherwise the party's
 * sheets are loaded first and the field fades in again. Load_Register counts only after
 * Menu_Setup, which resets the index.
 */
namespace Fernway.Menus;

/// <summary>
/// Takes the player from the field into the menu and out again: covers the field and puts it to rest, steps <see cref="MenuScene"/>, and
/// then brings back the field, a loaded game or the title.
/// </summary>
public sealed class MenuHandOver : Component, IFieldDialog
{
    const float MENU_GOTO_FADE_TIME = 0.25f, MENU_BACK_FADE_TIME = 0.125f;
    const int NoFile = -1;

    enum Phase { Closed, Covering, Open, WaitingForSheets, Uncovering }

    Phase _phase;
    MenuScene m_menu_ctrl = null!;
    AssetLoad<KeyframeData>? m_menu_eff_obj;
    bool m_menu_fade_end_checker, m_title_back_enable;

    /// <summary>The save file that is to be loaded when the menu has closed; -1 for none.</summary>
    public int m_load_index { get; private set; } = NoFile;

    public bool CoversField => CheckEnable();

    MapScene Field => Get<MapScene>()!;
    static FadeManager Fades => FadeManager.Instance;

    /// <summary>
    /// Stays true through the fade back to the field, until InputProc sees that fade ended.
    /// </summary>
    public bool CheckEnable() => _phase != Phase.Closed;

    /// <summary>The animations of the camp; null when they could not be read.</summary>
    public KeyframeData? Menu_GetEffObject() => m_menu_eff_obj?.Result;

    public void TitleBack_SetEnable() => m_title_back_enable = true;
    public void Load_Register(int fileIndex) => m_load_index = fileIndex;

    public void Menu_Initialize()
    {
        if (_phase != Phase.Closed)
            return;
        // Input stays off until the first page stands; MenuScene.TurnProc turns it on again.
        UIManager.Instance.SetEventSystemEnable(false);
        (_phase, m_menu_fade_end_checker) = (Phase.Covering, false);
        Fades.FadeOut(MENU_GOTO_FADE_TIME, () => m_menu_fade_end_checker = true, Color.Black);
        m_menu_eff_obj = Engine.Current.Assets.Load<KeyframeData>(EffMenu_Names.GetFileName(0));
    }

    public void InputProc()
    {
        switch (_phase)
        {
            // Both must be over: the fade, so that the field is switched off unseen, and the load,
            // because the menu's camp is built with its result. The menu gets its first step in
            // this same frame.
            case Phase.Covering when m_menu_fade_end_checker && m_menu_eff_obj!.Done:
                Menu_Setup();
                Menu_Proc();
                break;
            case Phase.Open:
                Menu_Proc();
                break;
            case Phase.WaitingForSheets when !UserCacheManager.Instance.PartyXmls_CheckLoading():
                CharacterManager.Instance.Player_AllAnimSetting();
                // No title or load request is pending on this path, so Menu_Finish only restores
                // the field.
                Menu_Finish();
                Uncover();
                break;
            case Phase.Uncovering when !Fades.CheckNowFadeProc():
                UIManager.Instance.ResetButtonData();
                _phase = Phase.Closed;
                break;
        }
    }

    protected override void Created()
    {
        m_menu_ctrl = Object.GetOrAdd<MenuScene>();
        Field.Dialogs.Add(this);
        Field.MenuWanted += Menu_Initialize;
    }

    void Menu_Setup()
    {
        (_phase, m_load_index) = (Phase.Open, NoFile);
        Field.Caption.MapText_KillRoutine();
        ShowField(false);
        m_menu_ctrl.Initialize(Field);
    }

    void Menu_Proc()
    {
        if (!m_menu_ctrl.TurnProc())
            return;
        if (m_title_back_enable || m_load_index != NoFile)
            Menu_Finish();
        else
            WaitForSheets();
    }

    /// <summary>The party may walk on with other members.</summary>
    void WaitForSheets()
    {
        UserCacheManager.Instance.PartyXmls_Load();
        _phase = Phase.WaitingForSheets;
    }

    void Menu_Finish()
    {
        // Free saves pending changes, so it must run before LoadGame brings in another game. The
        // phase is Closed after this method unless Uncover sets it to Uncovering.
        m_menu_ctrl.Free();
        SpriteEffectManager.Instance.DataClear(SpriteEffectManager.TYPE_MENU);
        (_phase, m_menu_eff_obj) = (Phase.Closed, null);
        ShowField(true);
        if (m_title_back_enable)
        {
            m_title_back_enable = false;
            Field.RequestChangeTitleScene();
        }
        else if (m_load_index != NoFile)
            LoadGame();
    }

    void LoadGame()
    {
        var save = SaveDataManager.Instance;
        var loaded = save.SaveLoadProc(isSave: false, m_load_index);
        m_load_index = NoFile;
        if (loaded)
        {
            Field.Load_RequestSavedPlace();
            return;
        }
        // After a failed load the field fades in again, as it does after a plain close.
        save.TellFault();
        Field.Party_Changed();
        Uncover();
    }

    void Uncover()
    {
        Fades.FadeIn(MENU_BACK_FADE_TIME, null, Color.Black);
        _phase = Phase.Uncovering;
    }

    void ShowField(bool shown)
    {
        if (shown)
            SpriteEffectManager.Instance.PauseOff(SpriteEffectManager.TYPE_MAP, true);
        else
            SpriteEffectManager.Instance.PauseOn(SpriteEffectManager.TYPE_MAP, true);
        CharacterManager.Instance.Space.Active = shown;
        Field.Ui.MapUISetActive(shown);
    }
}
