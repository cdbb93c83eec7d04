/*
 * Takes gold to raise one piece of equipment by a level, with a check window and a result window
 * stacked over an optional list. Without a given item, STR_List_Proc waits for a choice; with one,
 * Opened goes straight to the check. MenuSTR_Check_DataSetting stores the piece in _item, and the
 * payment, the new level and the result all work on that value. After the result the check comes
 * up again until the piece is at its maximum, and ReturnToList ends the round.
 */
using Fernway.Field;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Ui;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// Raises the strength level of equipment for gold, in three steps: a list, a question with both levels side by side, the result.
/// </summary>
/// <param name="given">The item that the item page has chosen; with it the page has no list.</param>
sealed class StrengthPage(ShownItem? given = null) : MenuPage
{
    WindowStack _windows = null!;
    /// <summary>
    /// Null exactly when an item was given; ReturnToList tells the two ways of use apart by it.
    /// </summary>
    ItemBrowser? _browser;
    ItemUIDataView _listView = null!, _header = null!, _now = null!, _next = null!, _resultView = null!;
    GoldLines _cost = null!;
    StackedWindow _check = null!, _result = null!;
    BtnConnector m_str_hk_check = null!, m_str_hk_ret = null!;
    ShownItem _item;

    public override int Id => MenuScene.MENU_STR;

    static SaveDataManager Save => SaveDataManager.Instance;
    static MapScene? Field => UserSceneManager.Instance.GetScene<MapScene>();

    /// <summary>
    /// Asks the save at each read, so after Strengthen it speaks of the new level.
    /// </summary>
    bool IsAtMaximum => Save.Item_CheckStrengthMax(_item.Kind, _item.Row);

    protected override void Build(UiRect screen) => STR_Initialize(screen);
    public override void Step() => STR_MainProc();

    void STR_Initialize(UiRect screen)
    {
        _windows = new WindowStack(screen);
        if (given == null)
            BuildList(_windows.Body);
        BuildCheck();
        BuildResult();
    }

    protected override void Opened()
    {
        if (given is { } item)
            MenuSTR_Check_DataSetting(item);
        else
            _browser!.SetList(0);
        if (MenuScene.Tuto_CheckNeed(MenuScene.TUTO_TYPE_STR))
            Menu.Tuto_SetActive(true, MenuScene.TUTO_TYPE_STR);
    }

    void STR_MainProc()
    {
        // Open windows come first; the list gets its turn only when Step returns false.
        if (!_windows.Step())
            STR_List_Proc(_browser!);
    }

    void BuildList(UiRect body)
    {
        (Back, var title) = body.Header(GetLocaleText(MENU_STR_LIST_TITLE_ID));
        title.Object.Parent!.Rect.WideByLanguage(LocaleRectNames.MENU_STR_HEADER_ID);
        _browser = new ItemBrowser(_windows, Back, tabs: 3, eButtonUniqueType.Menu_Common_Change);
        _browser.List.SetInitialize(new() { CanBeStrengthened = true });
        _listView = new ItemUIDataView(body.DetailPane(), ItemUIDataView.LIST_KIND_STRENGTH);
        // Passes on a method of _listView, which therefore has to be built first.
        _browser.AddCursor(_listView.SetViewData);
    }

    void BuildCheck()
    {
        const float Width = 820, Height = 320, Top = 330;
        _check = new StackedWindow(_windows, "check_space", Backdrop.Hidden, MenuSTR_Check_MainProc);
        _check.Title.Text = GetLocaleText(MENU_ITEM_STR_BUTTON_ID);
        var space = _check.Space;
        var header = space.Box("header_window").Pin(0.5f, 1).At(0, -132).Sized(1100, 180).Window();
        _header = new ItemUIDataView(header.Box("item").Pin(0.5f, 1).At(0, -30).Sized(1028, 64), ItemUIDataView.LIST_KIND_STR_HEADER);
        header.Box("text").Pin(0.5f, 0).At(0, 26).Sized(1028, 56).Text(MENU_STR_CHECK_TITLE_ID);
        (_now, _next) = (Level("PrevSpace", -1), Level("NextSpace", 1));
        space.Box("arrow").Pin(0.5f, 1).At(0, -Top - Height / 2 + 24).ArrowSign(BtnLinks.eKeyDir.Right);
        var answer = space.Box("answer").Pin(0.5f, 1).At(0, -Top - Height - 18).Sized(1100, 320).Window();
        _cost = GoldLines.ForStrength(answer.Box("cost_space").Pin(0.5f, 1).At(0, -Kit.Margin).Sized(780, GoldLines.Height));
        m_str_hk_check = _check.AddAnswers(answer, MENU_STR_CHECK_OK_ID, MENU_STR_CHECK_CANCEL_ID);

        // The sides are -1 and 1, which puts the centres at -450 and 450 and leaves 80 between the
        // windows for the arrow.
        ItemUIDataView Level(string name, int side) => new(
            space.Box(name).Pin(0.5f, 1).At(side * (Width / 2 + 40), -Top).Sized(Width, Height).Window(),
            ItemUIDataView.LIST_KIND_STR_CHECK);
    }

    void BuildResult()
    {
        _result = new StackedWindow(_windows, "result_space", Backdrop.Hidden, STR_Result_MainProc);
        _result.Title.Text = GetLocaleText(MENU_STR_RESULT_TITLE_ID);
        // Leaves OK as the way out, the one press that STR_Result_MainProc answers.
        _result.Back.Object.Active = false;
        var window = _result.Space.Box("delta_window").Sized(880, 480).Window();
        _resultView = new ItemUIDataView(window, ItemUIDataView.LIST_KIND_STR_RESULT);
        var ok = _result.Space.Box("OK").At(0, -320).Sized(340, Kit.ButtonHeight).Button(eButtonUniqueType.Menu_Common_Yes);
        ok.Caption(MENU_STR_RESULT_OK_ID);
        m_str_hk_ret = _result.Space.Cursor();
        m_str_hk_ret.Links.AddRow(ok);
    }

    void STR_List_Proc(ItemBrowser browser)
    {
        var request = browser.Step();
        if (request == BrowserRequest.Back)
            Menu.Back();
        if (request != BrowserRequest.Act)
            return;
        AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_CONFIRM);
        MenuSTR_Check_DataSetting(browser.Item);
    }

    void MenuSTR_Check_DataSetting(ShownItem item)
    {
        _item = item;
        _check.Open();
        _header.SetViewData(item);
        _now.SetViewData(item);
        // The with expression makes a changed copy, so the item stored in _item keeps its present
        // level.
        _next.SetViewData(item with { AtNextLevel = true });
        _cost.SetStrengthGold(item);
        m_str_hk_check.Initialize();
    }

    void MenuSTR_Check_MainProc()
    {
        m_str_hk_check.KeyProc();
        switch (_check.Read())
        {
            case eButtonUniqueType.Menu_Back or eButtonUniqueType.Menu_Common_No:
                ReturnToList();
                break;
            // Has to stand before the plain Yes, as no later step here checks the gold. With a
            // cost of 500, 499 is refused and 500 goes through, leaving 0.
            case eButtonUniqueType.Menu_Common_Yes when Save.User_GetGold() < _item.StrengthCost:
                MenuMessage.Tell(MENU_STR_MATERIAL_SHORTAGE_ID, MENU_ITEM_NOT_PROC_OK_ID);
                break;
            case eButtonUniqueType.Menu_Common_Yes:
                Strengthen();
                STR_Result_DataSetting();
                break;
        }
    }

    void Strengthen()
    {
        // Paid before the level rises, so that the cost is taken from the piece as the question
        // showed it.
        MenuSTR_LostStrengthMaterial(_item);
        // True when this step reached the top level. Below it the && skips Achieve_UpdateBitOn, so
        // the achievement bit stays untouched.
        var highest = Save.Item_AddStrengthLevel(_item.Kind, _item.Row, 1);
        // Only the first piece of its sort that reaches the top can be what a quest waits for.
        if (highest && Save.Achieve_UpdateBitOn(ACHIEVE_KIND_BIT_STRENGTH, Save.Item_GetID(_item.Kind, _item.Row)))
            Menu.SetQuestUpdate();
        Menu.SetDataChanged();
    }

    static void MenuSTR_LostStrengthMaterial(ShownItem item) => Save.User_AddGold(-item.StrengthCost);

    void STR_Result_DataSetting()
    {
        _result.Open();
        _resultView.SetViewData(_item);
        m_str_hk_ret.Initialize();
        // Without a map scene there is nothing to show the effect, and the call is skipped.
        Field?.Reward_RequestEffShow(MapScene.REWARD_KIND_STRENGTH);
    }

    void STR_Result_MainProc()
    {
        m_str_hk_ret.KeyProc();
        if (_result.Read() != eButtonUniqueType.Menu_Common_Yes)
            return;
        Field?.Reward_RequestEffHide();
        // Below the maximum the question is asked again for the same piece, so several levels can
        // be bought in a row.
        if (IsAtMaximum)
            ReturnToList();
        else
        {
            _result.Close();
            MenuSTR_Check_DataSetting(_item);
        }
    }

    /// <summary>To the page's own list, which an item at its highest level has left, or to that of the item page.</summary>
    void ReturnToList()
    {
        if (_browser == null)
        {
            Menu.Back();
            return;
        }
        // This can be reached from the check or from the result opened after it, so all windows
        // are closed at once.
        _windows.CloseAll();
        if (IsAtMaximum)
            _browser.SetList(_browser.Tab);
        else
        {
            // Needed even after a No, because an earlier round may have raised the level already.
            // The piece is still in the list, so refreshing its row and the detail view is enough.
            _browser.List.SetNodeReSetting(_item.Row);
            _listView.SetViewData(_item);
        }
    }
}
