/*
 * Builds the main panel, three choices beside it, the data window and the cards over the party,
 * and turns button events into page changes. Opened fills everything when the page opens, while
 * ComeBack renews parts of it according to the page just left. Step then runs the page: it updates
 * the time and the camp, gives the keys to the open choice or else to the main panel, and passes
 * the pressed button to Press. The camp belongs to the menu and not to this page, so Hide and
 * Destroy both take the party off it through Top_Remove.
 */
using System.Numerics;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Menus.MenuScene;
using static Fernway.Script.LocaleTextNames;
using static Fernway.Ui.eButtonUniqueType;

namespace Fernway.Menus;

/// <summary>The first page: the party at its fire, where it is and what it owns, and the ways to all other pages.</summary>
sealed class TopPage : MenuPage
{
    const int TOP_QUEST_BTN_GROUP = 5, TOP_QUEST_BTN_STORY = 0, TOP_QUEST_BTN_DEF = 1;

    TopPanel m_top_hard_main = null!, m_top_hard_quest = null!, m_top_hk_save = null!, m_top_hard_sys = null!;
    Badge _allNews = null!, _questNews = null!, _storyNews = null!;
    CampCards _cards = null!;
    Label _gold = null!, m_top_play_time_text = null!;
    /// <summary>
    /// No play time equals -1, so the first update writes the text.
    /// </summary>
    int m_top_play_time_prev = -1;

    public override int Id => MENU_TOP;
    public override bool Dims => false;

    static SaveDataManager Save => SaveDataManager.Instance;

    /// <summary>
    /// The choice that is open, or null when the main panel has the keys. Step sends the keys by
    /// it, and Press lets the back button close it before the menu.
    /// </summary>
    TopPanel? OpenChoice =>
        m_top_hard_quest.IsOpen ? m_top_hard_quest : m_top_hk_save.IsOpen ? m_top_hk_save : m_top_hard_sys.IsOpen ? m_top_hard_sys : null;

    public override void Step()
    {
        Top_UpdatePlayTime();
        Menu.Camp.Eff_Update();
        // The clock and the fire go on behind a message, but no button of the page is read until
        // it is done.
        if (MenuMessage.Step())
            return;
        Back.PressWithCross();
        (OpenChoice ?? m_top_hard_main).KeyProc();
        // Buttons made with a group and an index arrive as select and group, those with an id of
        // their own as pressed. In this group, index 1 leads to the quests and index 0 to the
        // story.
        UIManager.Instance.GetButtonEventAll(out var select, out var pressed, out var group);
        if (select != -1 && group == TOP_QUEST_BTN_GROUP)
            Menu.RequestChangeMenu(select == TOP_QUEST_BTN_DEF ? MENU_QUEST : MENU_STORY);
        else
            Press(pressed);
    }

    public override void Hide()
    {
        Top_Remove();
        base.Hide();
    }

    public override void Destroy()
    {
        Top_Remove();
        base.Destroy();
    }

    protected override void Build(UiRect screen)
    {
        // A tap on this surface arrives in Press as Menu_Top_EffectRestart and shows the cards.
        screen.Box("camp").Fill().Cover().Surface(Menu_Top_EffectRestart);
        _cards = screen.Box("chara_data_space").Fill().Object.Add<CampCards>();
        BuildData(screen.Box("data_window").Pin(1, 1).At(-24, -24).Sized(520, 210).DarkWindow());

        var main = m_top_hard_main = new TopPanel(screen, "Panel_1");
        main.Add(Menu_Top_Chara, MENU_TOP_BTN_STATUS_ID);
        main.Add(Menu_Top_Item, MENU_TOP_BTN_ITEM_ID);
        main.Add(Menu_Top_Party, MENU_TOP_BTN_PARTY_ID);
        _allNews = new Badge(main.Add(Menu_Top_Quest, MENU_TOP_BTN_QUEST_ID).Object.Rect);
        main.Add(Menu_Top_TitleBack, MENU_TOP_BTN_SAVE_LOAD_ID);
        main.Add(Menu_Top_System, MENU_TOP_BTN_SYSTEM_ID);

        // Rows count from 0, so this choice begins beside the quest button, the fourth of the main
        // panel.
        var quests = m_top_hard_quest = new TopPanel(screen, "quest_select", besideButton: 3);
        _questNews = new Badge(quests.Add(TOP_QUEST_BTN_GROUP, TOP_QUEST_BTN_DEF, MENU_TOP_QUE_SEL_QUEST_ID).Object.Rect);
        _storyNews = new Badge(quests.Add(TOP_QUEST_BTN_GROUP, TOP_QUEST_BTN_STORY, MENU_TOP_QUE_SEL_STORY_ID).Object.Rect);

        var saves = m_top_hk_save = new TopPanel(screen, "save_load_space", besideButton: 4);
        // A climb of the tower is kept in the automatic save alone.
        saves.Add(Menu_Top_Sys_Save, MENU_TOP_SYS_SAVE_ID).SetUsable(!Save.Rogue_CheckEnable());
        saves.Add(Menu_Top_Sys_Load, MENU_TOP_SYS_LOAD_ID);

        // Four buttons from row 2 on fill rows 2 to 5, so the last of them stands beside the
        // system button that opens the choice.
        var system = m_top_hard_sys = new TopPanel(screen, "system_select", besideButton: 2);
        system.Add(Menu_Top_Sys_Config, MENU_TOP_SYS_CONFIG_ID);
        system.Add(Menu_Top_NULL, MENU_TOP_BTN_HELP_ID);
        system.Add(Menu_Top_Monster, MENU_TOP_BTN_MONSTER_ID);
        system.Add(Menu_Top_Shop, MENU_TOP_BTN_SHOP_ID);

        Back = screen.CornerBackButton();
    }

    /// <summary>
    /// The camp seats the party when it is created, so only the cards have to be filled here.
    /// </summary>
    protected override void Opened()
    {
        m_top_hard_main.SetEnable(true);
        Menu.Camp.ShowParty(true);
        Top_SetGoldText();
        Top_UpdatePlayTime();
        Top_SetQuestHukidashi();
        _cards.Top_Chara_Setup();
    }

    protected override void ComeBack()
    {
        Top_SetGoldText();
        Menu.Camp.ShowParty(true);
        // New quests and chapters are counted again only after the pages that deal with them.
        if (Menu.m_menu_prev_state is MENU_QUEST or MENU_STORY)
            Top_SetQuestHukidashi();
        else if (Menu.m_menu_prev_state == MENU_PARTY)
        {
            // Figures and cards both take their members from Camp.MemberOf; renewing just one of
            // them would put a level over the wrong head or an empty seat.
            Menu.Camp.Eff_UpdateCharacter();
            _cards.Top_Chara_Setup();
        }
    }

    void BuildData(UiRect window)
    {
        var (left, right) = (new Vector2(0, 0.5f), new Vector2(1, 0.5f));
        window.Box("place").Pin(0, 1).At(40, -26).Sized(440, 52).Text("", color: Kit.Paper, alignment: left)
            .SetFitted(LoadDataManager.Instance.MapText_GetText(UserCacheManager.Instance.m_map_name), Kit.TextNormal);
        _gold = AddLine("gold", SHOP_HAVE_MONEY_ID, 82);
        m_top_play_time_text = AddLine("time", MENU_TOP_PLAY_TIME_ID, 132);

        // Caption and value fill the same line, one aligned left and the other right. The distance
        // down counts from the window's top edge.
        Label AddLine(string name, int caption, float down)
        {
            var line = window.Box(name).Pin(0, 1).At(40, -down).Sized(440, 46);
            line.Box("caption").Fill().Text(caption, Kit.TextSmall, Kit.Paper, left);
            return line.Box("text").Fill().Text("", Kit.TextSmall, Kit.Paper, right);
        }
    }

    /// <summary>
    /// A value without a case, as when nothing was pressed, does nothing. The guarded cases stand
    /// before the plain ones for the same button, which would otherwise take every press.
    /// </summary>
    void Press(eButtonUniqueType button)
    {
        switch (button)
        {
            case Menu_Back when OpenChoice is { } choice: choice.SetEnable(false); break;
            case Menu_Back: Menu.RequestMenuEnd(); break;
            case Menu_Top_Chara: Menu.RequestChangeMenu(MENU_CHAR); break;
            case Menu_Top_Item: Menu.RequestChangeMenu(MENU_ITEM); break;
            // While this flag is set, the party button only brings up a message and the page
            // stays.
            case Menu_Top_Party when EventManager.Instance.Flags[ConstantName.FLAG_PARTY_EDIT_CANCEL]:
                MenuMessage.Tell(MENU_TOP_PARTY_DISABLE_ID, MENU_TOP_PARTY_DISABLE_BTN_ID);
                break;
            case Menu_Top_Party: Menu.RequestChangeMenu(MENU_PARTY); break;
            case Menu_Top_Quest: m_top_hard_quest.SetEnable(true); break;
            case Menu_Top_TitleBack: m_top_hk_save.SetEnable(true); break;
            case Menu_Top_System: m_top_hard_sys.SetEnable(true); break;
            case Menu_Top_Shop: Menu.RequestChangeMenu(MENU_SHOP); break;
            case Menu_Top_NULL: Menu.RequestChangeMenu(MENU_HELP); break;
            case Menu_Top_Sys_Config: Menu.RequestChangeMenu(MENU_CONFIG); break;
            case Menu_Top_Monster: Menu.RequestChangeMenu(MENU_MONSTER); break;
            case Menu_Top_EffectRestart: _cards.Top_Chara_ProcStart(); break;
            case Menu_Top_Sys_Save or Menu_Top_Sys_Load:
                // Saving and loading share one page, so the direction is noted before that page is
                // requested.
                Menu.m_save_proc_load = button == Menu_Top_Sys_Load;
                Menu.RequestChangeMenu(MENU_SAVE);
                break;
        }
    }

    void Top_Remove()
    {
        Menu.Camp.ShowParty(false);
        _cards.Top_Chara_KillRoutine();
    }

    void Top_SetGoldText() => _gold.Text = Save.User_GetGoldString();

    /// <summary>
    /// The main panel's badge shows the sum of the two in the choice: 2 new quests and 1 new
    /// chapter give 3 there, and 2 and 1 beside it.
    /// </summary>
    void Top_SetQuestHukidashi()
    {
        var (quests, chapters) = (Save.Quest_GetNewCount(-1), Save.Quest_GetStoryNewCount());
        (_allNews.Count, _questNews.Count, _storyNews.Count) = (quests + chapters, quests, chapters);
    }

    void Top_UpdatePlayTime()
    {
        // Step comes here each time, but the text is made only when the number has changed.
        if (Save.User_GetPlayTime() == m_top_play_time_prev)
            return;
        m_top_play_time_prev = Save.User_GetPlayTime();
        m_top_play_time_text.Text = Save.User_GetPlayTimeString();
    }
}
