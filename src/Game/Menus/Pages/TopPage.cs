/*
 * Runs the menu's entry page: a main column of buttons, three side columns that open beside it,
 * the data window and the camp. Build creates them all, and which side column is shown is the only
 * record of an open choice; Choice reads it back for keys, presses and the way back. Step updates
 * the time and the cards first, then handles a message, keys and presses in that order. The camp
 * is switched on when the page opens or comes back and off when it is hidden or destroyed.
 */
using System.Numerics;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The first page: the party at its fire, where it is and what it owns, and the ways to all other pages.</summary>
sealed class TopPage : MenuPage
{
    /// <summary>
    /// Index of the quest entry among those given to _main, counted from 0; it must follow when
    /// entries are added or moved, or the badge lands on another button.
    /// </summary>
    const int QuestButton = 3;

    ButtonColumn _main = null!, _quests = null!, _saves = null!, _system = null!;
    CampCards _cards = null!;
    Label _gold = null!, _time = null!;
    /// <summary>
    /// Play time last written to the label. -1 differs from a real play time, so the first Step
    /// fills the label, which is built empty.
    /// </summary>
    int m_top_play_time_prev = -1;

    public override int Id => MenuScene.MENU_TOP;

    public override bool Dims => false;

    static SaveDataManager Save => SaveDataManager.Instance;

    /// <summary>
    /// The side column that is open, or null when the main column has the input.
    /// </summary>
    ButtonColumn? Choice => _quests.IsShown ? _quests : _saves.IsShown ? _saves : _system.IsShown ? _system : null;

    protected override void Build(UiRect screen)
    {
        // A surface over the whole screen catches taps that hit no button; Step answers them by
        // closing a choice or showing the cards.
        screen.Box("camp").Fill().Cover().Surface(eButtonUniqueType.Menu_Top_EffectRestart);
        _cards = new CampCards(screen, Menu.Camp);
        Back = screen.Box("back_btn").Pin(0, 1).At(24, -24).BackButton();
        BuildData(screen.Box("data_window").Pin(1, 1).At(-24, -24).Sized(520, 210).DarkWindow());

        // The lambdas read _quests, _saves and _system only when a button is pressed, so these may
        // be assigned after this column is built.
        _main = new ButtonColumn(Column(screen, "Panel_1", 60), 0,
            (MENU_TOP_BTN_STATUS_ID, () => Menu.RequestChangeMenu(new CharaPage())),
            (MENU_TOP_BTN_ITEM_ID, () => Menu.RequestChangeMenu(new ItemPage())),
            (MENU_TOP_BTN_PARTY_ID, OpenParty),
            (MENU_TOP_BTN_QUEST_ID, () => Choose(_quests)),
            (MENU_TOP_BTN_SAVE_LOAD_ID, () => Choose(_saves)),
            (MENU_TOP_BTN_SYSTEM_ID, () => Choose(_system)));
        _quests = new ButtonColumn(Column(screen, "quest_select", 510), 1,
            (MENU_TOP_QUE_SEL_QUEST_ID, () => Menu.RequestChangeMenu(new QuestPage())),
            (MENU_TOP_QUE_SEL_STORY_ID, () => Menu.RequestChangeMenu(new StoryPage())));
        _saves = new ButtonColumn(Column(screen, "save_load_space", 510), 2,
            (MENU_TOP_SYS_SAVE_ID, () => OpenSaves(false)),
            (MENU_TOP_SYS_LOAD_ID, () => OpenSaves(true)));
        _system = new ButtonColumn(Column(screen, "system_select", 510), 3,
            (MENU_TOP_SYS_CONFIG_ID, () => Menu.RequestChangeMenu(MenuScene.MENU_CONFIG)),
            (MENU_TOP_BTN_HELP_ID, () => Menu.RequestChangeMenu(new HelpPage())),
            (MENU_TOP_BTN_MONSTER_ID, () => Menu.RequestChangeMenu(new MonsterPage())),
            (MENU_TOP_BTN_SHOP_ID, () => Menu.RequestChangeMenu(new BonusPage())));
        // The climb lies in the automatic save alone.
        _saves.SetEnabled(0, !Save.Rogue_CheckEnable());
        // Starts with the three side columns hidden and the cursor on the main column.
        CloseChoice();
        _main.Show(true);
        CountNews();
    }

    static UiRect Column(UiRect screen, string name, float x) => screen.Box(name).Pin(0, 1).At(x, -Kit.PageTop - 20);

    /// <summary>
    /// Place and captions are written once here; the gold and time labels stay empty until
    /// CountNews and ShowTime fill them.
    /// </summary>
    void BuildData(UiRect window)
    {
        var (left, right) = (new Vector2(0, 0.5f), new Vector2(1, 0.5f));
        var place = LoadDataManager.Instance.MapText_GetText(UserCacheManager.Instance.m_map_name);
        window.Box("place").Pin(0, 1).At(40, -26).Sized(440, 52).Text(place, color: Kit.Paper, alignment: left);
        var gold = window.Box("gold").Pin(0, 1).At(40, -82).Sized(440, 46);
        gold.Box("caption").Fill().Text(SHOP_HAVE_MONEY_ID, Kit.TextSmall, Kit.Paper, left);
        _gold = gold.Box("text").Fill().Text("", Kit.TextSmall, Kit.Paper, right);
        _time = window.Box("time").Pin(0, 1).At(40, -132).Sized(440, 46).Text("", Kit.TextSmall, Kit.Paper, right);
    }

    protected override void Opened() => Menu.Camp.Shown = true;

    /// <summary>
    /// Other pages may have spent gold or read quests and chapters, so the figures are counted
    /// again on return.
    /// </summary>
    protected override void ComeBack()
    {
        Menu.Camp.Shown = true;
        CountNews();
    }

    public override void Hide()
    {
        Menu.Camp.Shown = false;
        base.Hide();
    }

    public override void Destroy()
    {
        Menu.Camp.Shown = false;
        base.Destroy();
    }

    /// <summary>
    /// The page is requested by its id alone, which cannot tell saving from loading, so the
    /// direction is put into the menu before the request.
    /// </summary>
    void OpenSaves(bool load)
    {
        Menu.m_save_proc_load = load;
        Menu.RequestChangeMenu(MenuScene.MENU_SAVE);
    }

    public override void Step()
    {
        ShowTime();
        _cards.Step();
        // While a message is up, keys and presses stop here; the time and the cards have already
        // had their step.
        if (MenuMessage.Step())
            return;
        (Choice ?? _main).KeyProc();
        // An open choice gets the press first, and the main column only if that choice does not
        // take it. With the quest column open, a press on the status button closes the column and
        // then opens the status page. With no choice open, the press goes straight on to the main
        // column.
        var (button, id) = ReadPress();
        if (button != -1 && Choice?.Press(button) != true)
        {
            // A tap beside the open choice means what it is on.
            CloseChoice();
            _main.Press(button);
        }
        else if (id == eButtonUniqueType.Menu_Top_EffectRestart)
            if (Choice != null)
                CloseChoice();
            else
                _cards.Show();
    }

    /// <summary>
    /// Goes back one level at a time: an open choice is closed first, and only without one does the
    /// menu end.
    /// </summary>
    protected override void GoBack()
    {
        if (Choice != null)
            CloseChoice();
        else
            Menu.RequestMenuEnd();
    }

    /// <summary>
    /// Takes the cursor from the main column before the side column shows; CloseChoice gives it
    /// back.
    /// </summary>
    void Choose(ButtonColumn choice)
    {
        _main.SetCursorEnable(false);
        choice.Show(true);
    }

    void CloseChoice()
    {
        _quests.Show(false);
        _saves.Show(false);
        _system.Show(false);
        _main.SetCursorEnable(true);
    }

    void OpenParty()
    {
        // While the story flag forbids editing, the button stays pressable but answers with a
        // message instead of the page.
        if (EventManager.Instance.Flags[ConstantName.FLAG_PARTY_EDIT_CANCEL])
            MenuMessage.Tell(MENU_TOP_PARTY_DISABLE_ID, MENU_TOP_PARTY_DISABLE_BTN_ID);
        else
            Menu.RequestChangeMenu(MenuScene.MENU_PARTY);
    }

    /// <summary>
    /// The main quest badge is the sum of the two in its side column: 2 new quests and 1 new
    /// chapter give 3 outside, 2 and 1 inside.
    /// </summary>
    void CountNews()
    {
        _gold.Text = Save.User_GetGoldString();
        var (quests, chapters) = (Save.Quest_GetNewCount(-1), Save.Quest_GetStoryNewCount());
        _main.SetBadge(QuestButton, quests + chapters);
        _quests.SetBadge(0, quests);
        _quests.SetBadge(1, chapters);
    }

    /// <summary>
    /// Writes the label only when the saved play time has changed, which spares building the string
    /// on every Step.
    /// </summary>
    void ShowTime()
    {
        if (Save.User_GetPlayTime() == m_top_play_time_prev)
            return;
        m_top_play_time_prev = Save.User_GetPlayTime();
        _time.Text = Save.User_GetPlayTimeString();
    }
}
