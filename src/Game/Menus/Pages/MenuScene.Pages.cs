using Fernway.Ui;

namespace Fernway.Menus;

// The pages that there are, and the screens of other places that the menu shows as pages.
public sealed partial class MenuScene
{
    /// <summary><see cref="MENU_SHOP"/> is the bonus page.</summary>
    public const int MENU_TOP = 0, MENU_CHAR = 1, MENU_STR = 2, MENU_EQUIP = 3, MENU_SKILL = 4, MENU_ITEM = 6, MENU_QUEST = 7,
        MENU_SAVE = 8, MENU_PARTY = 9, MENU_CONFIG = 10, MENU_HELP = 11, MENU_SHOP = 12, MENU_STORY = 13, MENU_MONSTER = 14;

    /// <summary>The save page is to open for loading.</summary>
    public bool m_save_proc_load { get; set; }

    /// <summary>A page on a higher layer leaves the one before it waiting; any other takes its place.</summary>
    public static int GetCanvasLayer(int page) => page switch
    {
        MENU_STR => 2,
        MENU_EQUIP or MENU_SKILL or (>= MENU_ITEM and <= MENU_MONSTER) => 1,
        _ => 0,
    };

    MenuPage MakePage(int page) => page switch
    {
        MENU_TOP => new TopPage(),
        MENU_CHAR => new CharaPage(),
        MENU_STR => new StrengthPage(),
        MENU_ITEM => new ItemPage(),
        MENU_QUEST => new QuestPage(),
        MENU_SAVE => new HostPage(page, Save_Initialize),
        MENU_PARTY => new HostPage(page, Party_Initialize),
        MENU_CONFIG => new HostPage(page, Config_Initialize),
        MENU_HELP => new HelpPage(),
        MENU_SHOP => new BonusPage(),
        MENU_STORY => new StoryPage(),
        MENU_MONSTER => new MonsterListController(),
        _ => throw new ArgumentException($"The menu cannot make page {page} from its id alone."),
    };

    /// <summary>The page of a character's skills and passives.</summary>
    public MenuPage MakeSkillPage(int character) => new HostPage(MENU_SKILL, order => Skill_Initialize(order, character));

    HostedScreen Skill_Initialize(int order, int character)
    {
        SkillUIController skills = null!;
        var screen = Kit.Screen(Object, "Skills", order, box => skills = new SkillUIController(box) { IsPage = true });
        skills.Initialize(Back, backFilterEnable: false);
        skills.SetEnable(SkillUIController.PROC_TYPE_CHARA, character);
        return new(screen.Object, () => skills.InputProc());
    }

    HostedScreen Party_Initialize(int order)
    {
        var party = PartyUIController.Make(Object, order);
        party.Initialize(editIndex: -1, useProcEndDialog: false, SetDataChanged, Back, filterHide: true);
        return new(party.Object, party.MainProc);
    }

    HostedScreen Save_Initialize(int order)
    {
        var slots = SaveUIController.Make(Object, order);
        slots.Initialize(m_save_proc_load, SaveUIController.BACK_FUNC_TYPE_NONE, Back, file =>
        {
            LeaveGame(file, () =>
            {
                m_map_scene!.Load_Register(file);
                Fades.FadeOut(0, null, Color.Black);
            });
        });
        slots.SetFilterAlpha(0);
        Camp.Dim(false);
        return new(slots.Object, () =>
        {
            if (slots.InputProc())
                Camp.Dim(true);
        });
    }

    HostedScreen Config_Initialize(int order)
    {
        var settings = ConfigController.Make(Object, order);
        settings.Initialize(Back, SetSettingsChanged, () =>
        {
            SetDataChanged();
            LeaveGame(NoFile, m_map_scene!.TitleBack_SetEnable);
        });
        return new(settings.Object, settings.MainProc);
    }

    /// <summary>Saves before the menu closes, the newest game also without a change: when that fails the player may want to stay.</summary>
    void LeaveGame(int next, Action way)
    {
        SetSettingsChanged();
        SaveChanges(next);
        WayOut.Take(() =>
        {
            m_data_changed = m_settings_changed = false;
            RequestMenuEnd();
            way();
        });
    }
}
