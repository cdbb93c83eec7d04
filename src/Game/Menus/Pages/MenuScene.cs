namespace Fernway.Menus;

/// <summary>
/// The party rests by a fire, and the player looks after it. The menu lies over the field, which waits; its pages lie on each other. What
/// was changed is saved when it closes.
/// </summary>
public sealed class MenuScene : Component, IFieldDialog
{
    const float MENU_GOTO_FADE_TIME = 0.25f, MENU_BACK_FADE_TIME = 0.125f, FADE_IN_TIME = 0.1f;

    /// <summary>Over everything that belongs to the field, and below messages.</summary>
    const int FirstOrder = 10;

    const int NoFile = -1;

    enum Turn { Closed, Covering, Preparing, Open, Closing }

    readonly Stack<MenuPage> _pages = new();
    Turn _turn;
    Camp? _camp;
    bool m_data_changed, m_quest_update, m_request_title_back;
    int _load = NoFile;

    internal Camp Camp => _camp!;

    /// <summary>The order for what a page opens over itself.</summary>
    internal int NextOrder => FirstOrder + _pages.Count;

    MapScene Field => Get<MapScene>()!;
    static FadeManager Fades => FadeManager.Instance;
    static SaveDataManager Save => SaveDataManager.Instance;

    public bool CheckEnable() => _turn != Turn.Closed;
    public bool CoversField => _turn != Turn.Closed;

    /// <summary>A page can be seen, and used.</summary>
    public bool IsOpen => _turn == Turn.Open;

    /// <summary>Covers the field and opens on the top page.</summary>
    public void Initialize()
    {
        if (_turn != Turn.Closed)
            return;
        (m_data_changed, m_quest_update, m_request_title_back, _load) = (false, false, false, NoFile);
        UIManager.Instance.SetEventSystemEnable(false);
        _turn = Turn.Covering;
        Fades.FadeOut(MENU_GOTO_FADE_TIME, () =>
        {
            Field.Caption.MapText_KillRoutine();
            ShowField(false);
            _camp = new Camp(Object);
            _turn = Turn.Preparing;
        }, Color.Black);
    }

    public void InputProc()
    {
        if (_turn == Turn.Preparing && _camp!.IsReady)
        {
            _turn = Turn.Open;
            Open(new TopPage());
            UIManager.Instance.SetEventSystemEnable(true);
            Fades.FadeIn(FADE_IN_TIME);
        }
        else if (_turn == Turn.Open)
            _pages.Peek().Step();
    }

    /// <summary>Opens a page over the present one.</summary>
    public void Open(MenuPage page)
    {
        if (_pages.TryPeek(out var below))
            below.Hide();
        page.Create(this, NextOrder);
        _pages.Push(page);
        ShowCamp();
    }

    /// <summary>Back to the page below; from the first one to the field.</summary>
    public void Back()
    {
        if (_pages.Count == 1)
        {
            RequestMenuEnd();
            return;
        }
        _pages.Pop().Destroy();
        UIManager.Instance.ResetButtonData();
        _pages.Peek().Show();
        ShowCamp();
    }

    public void SetDataChanged() => m_data_changed = true;

    /// <summary>A quest may have been waiting for what the player did.</summary>
    public void SetQuestUpdate() => m_quest_update = true;

    public void RequestTitleBack()
    {
        m_request_title_back = true;
        RequestMenuEnd();
    }

    /// <summary>The game in this file goes on in place of the present one.</summary>
    public void RequestLoad(int file)
    {
        _load = file;
        RequestMenuEnd();
    }

    public void RequestMenuEnd()
    {
        _turn = Turn.Closing;
        UIManager.Instance.SetEventSystemEnable(false);
        Fades.FadeOut(MENU_BACK_FADE_TIME, Free, Color.Black);
    }

    protected override void Created()
    {
        Field.Dialogs.Add(this);
        Field.MenuWanted += Initialize;
    }

    void ShowCamp() => _camp!.Shown = _pages.Peek().ShowsCamp;

    void Free()
    {
        while (_pages.TryPop(out var page))
            page.Destroy();
        _camp!.Destroy();
        _camp = null;
        _turn = Turn.Closed;
        UIManager.Instance.SetEventSystemEnable(true);
        // The automatic save must not take the place of the one that is about to be loaded.
        if (m_data_changed || m_request_title_back)
            Save.Auto_All(slot: _load != SaveDataManager.FILE_AUTO, share: true);
        Leave(Field);
    }

    void ShowField(bool shown)
    {
        Field.Ui.MapUISetActive(shown);
        CharacterManager.Instance.Space.Active = shown;
    }

    void Leave(MapScene field)
    {
        ShowField(true);
        if (m_request_title_back)
        {
            field.RequestChangeTitleScene();
            return;
        }
        if (_load != NoFile)
        {
            if (Save.SaveLoadProc(isSave: false, _load))
            {
                field.Load_RequestSavedPlace();
                return;
            }
            Save.TellFault();
        }
        if (m_quest_update)
        {
            Save.Quest_AllUpdate();
            field.Caption.MapText_RequestProc(UserCacheManager.Instance.m_map_data_p, _come_back_btl: true);
            field.Caption.MenuText_ProcCheck();
        }
        field.Party_Changed();
        Fades.FadeIn(MENU_BACK_FADE_TIME);
    }
}
