using Fernway.Field;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Ui;

namespace Fernway.Menus;

/// <summary>
/// The frame of the menu: keeps the pages that are open, one on each layer, and changes between them. <see cref="MapScene"/> opens it,
/// steps it until its closing fade has ended and then frees it, which saves what was changed.
/// </summary>
public sealed partial class MenuScene : Component, IFieldMenu
{
    const float FADE_IN_TIME = 0.1f, FADE_OUT_TIME = 0.1f, ClosingFadeTime = 0.125f;

    /// <summary>The canvas order of layer 0: over everything that belongs to the field, and below messages.</summary>
    const int FirstOrder = 10;

    const int NoFile = -1;

    const int TURN_INIT = 0, TURN_INIT_EFFECT = 1, TURN_MAIN = 2, TURN_END = 3, TURN_END_EFFECT = 4, TURN_FADE_WAIT = 5;

    /// <summary>The page that is shown, and below it the hidden ones that led to it.</summary>
    readonly Stack<MenuPage> _pages = new();
    MenuPage? _next;
    Camp? _camp;
    MapScene? m_map_scene;
    int m_turn_state;
    bool m_menu_finish, m_finish_start, m_data_changed, m_settings_changed, m_quest_update, _wasPlayedOn;

    /// <summary>The id of the page that is shown.</summary>
    public int m_menu_state { get; private set; }

    /// <summary>The id of the page that was shown before it.</summary>
    public int m_menu_prev_state { get; private set; }

    /// <summary>A page stands and takes input.</summary>
    public bool IsOpen => m_map_scene != null && m_turn_state == TURN_MAIN && !m_menu_finish;

    internal Camp Camp => _camp!;

    static FadeManager Fades => FadeManager.Instance;
    static UIManager UI => UIManager.Instance;

    /// <summary>Opens on the top page, whose fade-in uncovers the screen.</summary>
    public void Initialize(MapScene scene)
    {
        m_map_scene = scene;
        m_quest_update = m_menu_finish = m_finish_start = m_data_changed = m_settings_changed = false;
        _wasPlayedOn = SaveDataManager.Instance.IsPlayedOn;
        UI.SetEventSystemEnable(false);
        _camp = new Camp(Object, scene.Menu_GetEffObject());
        (m_turn_state, m_menu_state, m_menu_prev_state, _next) = (TURN_INIT, MENU_TOP, MENU_TOP, MakePage(MENU_TOP));
    }

    /// <summary>One frame; true when the menu has closed and the screen is covered.</summary>
    public bool TurnProc()
    {
        if (m_menu_finish)
            return StepClosing();
        switch (m_turn_state)
        {
            case TURN_INIT:
                TurnInit();
                break;
            case TURN_INIT_EFFECT:
                UI.SetEventSystemEnable(true);
                m_turn_state = TURN_MAIN;
                break;
            case TURN_MAIN:
                if (!Tuto_Proc())
                    _pages.Peek().Step();
                break;
            case TURN_END:
                UI.SetEventSystemEnable(false);
                m_turn_state = TURN_END_EFFECT;
                break;
            case TURN_END_EFFECT:
                if (GetCanvasLayer(m_menu_state) == GetCanvasLayer(_next!.Id))
                    Fades.FadeOut(FADE_OUT_TIME);
                m_turn_state = TURN_FADE_WAIT;
                break;
            case TURN_FADE_WAIT when !Fades.CheckNowFadeProc():
                (m_turn_state, m_menu_prev_state, m_menu_state) = (TURN_INIT, m_menu_state, _next!.Id);
                break;
        }
        return false;
    }

    /// <summary>Changes to a page by its id: back to the one that waits below, or on to a new one.</summary>
    public void RequestChangeMenu(int page) => RequestChangeMenu(_pages.FirstOrDefault(open => open.Id == page) ?? MakePage(page));

    /// <summary>Changes to a page that was told what to show. The present page gets no further step.</summary>
    public void RequestChangeMenu(MenuPage page)
    {
        UI.SetEventSystemEnable(false);
        (_next, m_turn_state) = (page, TURN_END);
    }

    /// <summary>Changes to the page that led to the present one.</summary>
    public void Back() => RequestChangeMenu(_pages.ElementAtOrDefault(1)?.Id ?? MENU_TOP);

    public void RequestMenuEnd()
    {
        UI.SetEventSystemEnable(false);
        m_menu_finish = true;
    }

    /// <summary>The game is to be saved when the menu closes.</summary>
    public void SetDataChanged() => m_data_changed = true;

    /// <summary>The settings are to be saved when the menu closes, and the game only if the automatic slot is its own.</summary>
    public void SetSettingsChanged() => m_settings_changed = true;

    /// <summary>The quests are to be looked at again when the menu closes.</summary>
    public void SetQuestUpdate() => m_quest_update = true;

    public void Free()
    {
        UI.SetEventSystemEnable(true);
        Tuto_SetActive(false);
        while (_pages.TryPop(out var page))
            page.Destroy();
        _camp!.Eff_Destroy();
        var save = SaveDataManager.Instance;
        SaveChanges(m_map_scene!.m_load_index);
        if (m_quest_update)
        {
            save.Quest_AllUpdate();
            m_map_scene.Caption.MapText_RequestProc(UserCacheManager.Instance.m_map_data_p, true);
            m_map_scene.Caption.MenuText_ProcCheck();
        }
        (m_map_scene, _camp, _next) = (null, null, null);
    }

    /// <param name="next">The file that is about to be loaded: the automatic save must not take its place.</param>
    void SaveChanges(int next)
    {
        var save = SaveDataManager.Instance;
        if (m_data_changed || m_settings_changed)
            save.Auto_All(slot: next != SaveDataManager.FILE_AUTO && (m_data_changed || save.OwnsAutoSlot), share: true);
        LetLooksGo();
    }

    public void LetLooksGo()
    {
        var save = SaveDataManager.Instance;
        if (!m_data_changed && !_wasPlayedOn && !save.IsUnsaved)
            save.LetGo();
    }

    void TurnInit()
    {
        if (_camp!.Top_CheckBGProc())
            return;
        var page = _next!;
        var layer = GetCanvasLayer(page.Id);
        while (_pages.TryPeek(out var left) && left != page && GetCanvasLayer(left.Id) >= layer)
            _pages.Pop().Destroy();
        _camp.Dim(page.Dims);
        if (_pages.TryPeek(out var below) && below == page)
            page.Show();
        else
        {
            below?.Hide();
            _pages.Push(page);
            page.Create(this, FirstOrder + layer);
            Fades.FadeIn(FADE_IN_TIME);
        }
        m_turn_state = TURN_INIT_EFFECT;
    }

    bool StepClosing()
    {
        if (m_finish_start)
            return !Fades.CheckNowFadeProc();
        m_finish_start = true;
        Fades.SetFadeColor(Color.Black);
        Fades.FadeOut(ClosingFadeTime);
        return false;
    }
}
