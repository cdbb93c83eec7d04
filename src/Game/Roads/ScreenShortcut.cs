/*
 * Brings a running field to a named screen, with a stocked save behind it. The caller asks Open
 * step by step: the first ask fills a game that has no gold, then shops, rewards, the tower
 * result, the name input and jobs are requested at once. The menu takes several asks, because it
 * is reached through the field's own button and its page can be chosen only once it is open. Menu
 * pages come either from a number that the menu knows or from a page object built here.
 */
using System.Collections;
using Fernway.Battle;
using Fernway.Field;
using Fernway.Menus;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Roads;

/// <summary>Opens a screen over the field at a development start, in a game that has something to show on it.</summary>
static class ScreenShortcut
{
    /// <summary>Where the story leaves the party alone.</summary>
    public const string Map = "Test_1";

    /// <summary>
    /// Must stay above zero: Open takes a purse of 0 as the sign of an unfilled game, so without
    /// gold each ask would add all items again.
    /// </summary>
    const int Gold = 4_321;
    static readonly int[] Everybody = [0, 1, 2, 3, 8, 13];

    /// <summary>To be asked until the screen is open, which this tells.</summary>
    public static bool Open(string[] place, MapScene field)
    {
        if (SaveDataManager.Instance.User_GetGold() == 0)
            FillGame();
        // The word "menu" alone matches too and leaves page empty; "menu save" gives page one
        // entry, "save".
        if (place is not ["menu", .. var page])
        {
            if (place is ["shop", var id])
                field.Shop_RequestProcStart(int.Parse(id));
            else if (place is ["reward", var type, var what])
                field.Treasure_RequestProcStart(Enum.Parse<LoadDataManager.eTreasureType>(type, true), int.Parse(what), Gold, -1);
            else if (place is ["tower_result"])
                field.Run(ShowTowerResult(field.Object.GetOrAdd<RogueUIController>()));
            else if (place is ["name"])
                UIManager.Instance.InputField_ProcStart(0);
            else
                field.Job_RequestProcStart();
            // Answering true right after the request keeps the next ask from starting the same
            // screen twice.
            return true;
        }
        // The field hears the button as soon as the party can walk.
        var menu = field.Get<MenuScene>()!;
        // While no window is open the press is entered anew at each ask, and the answer stays
        // false until a later ask finds the menu open.
        if (!field.WindowIsOpen)
            UIManager.Instance.m_btns = new sButtonData { InputUnique = true, UniqueType = eButtonUniqueType.Map_GotoMenu };
        else if (menu.IsOpen)
        {
            if (page is [var name, ..])
                OpenPage(menu, name);
            return true;
        }
        return false;
    }

    static IEnumerator ShowTowerResult(RogueUIController result)
    {
        // The score has to be added before Register, which runs once as the loop's initializer;
        // after that InputProc is polled once per resumption until it reports the end.
        SaveDataManager.Instance.Rogue_AddScoreEnemy();
        for (result.Register(success: true); !result.InputProc();)
            yield return null;
        result.SetEnable(false);
    }

    static void OpenPage(MenuScene menu, string name)
    {
        // Null means that the menu has no number for the name, so a page object is made instead,
        // and MakePage throws for a name it doesn't know either.
        int? id = name switch
        {
            "party" => MenuScene.MENU_PARTY,
            "quests" => MenuScene.MENU_QUEST,
            "story" => MenuScene.MENU_STORY,
            "save" or "load" => MenuScene.MENU_SAVE,
            "settings" => MenuScene.MENU_CONFIG,
            "help" => MenuScene.MENU_HELP,
            "monsters" => MenuScene.MENU_MONSTER,
            "bonus" => MenuScene.MENU_SHOP,
            _ => null,
        };
        if (name == "story")
            ReachAllChapters();
        // Saving and loading share one page number, and this flag tells them apart, so it is set
        // before the page is requested.
        menu.m_save_proc_load = name == "load";
        if (id is { } page)
            menu.RequestChangeMenu(page);
        else
            menu.RequestChangeMenu(name == "skills" ? menu.MakeSkillPage(0) : MakePage(name));
    }

    static void ReachAllChapters()
    {
        var chapters = LoadDataManager.Instance.m_story_i;
        // Only a flag number above 0 is set; rows with 0 or less are skipped.
        for (var row = 0; row < chapters.GetLength(0); row++)
            if (chapters[row, LoadDataManager.STORY_I_FLAG] is > 0 and var flag)
                EventManager.Instance.Flags[flag] = true;
    }

    static MenuPage MakePage(string name) => name switch
    {
        "characters" => new CharaPage(),
        "equipment" => new EquipPage(0, SaveDataManager.CHARA_KIND_SH_WEAPON),
        "passives" => new EquipPage(0, SaveDataManager.CHARA_KIND_SH_SKILL_0),
        "items" => new ItemPage(),
        "strengthen" => new StrengthPage(),
        "strength" => new StrengthPage(ShownItem.Owned(SaveDataManager.ITEM_KIND_WEAPON, 0)),
        _ => throw new ArgumentException($"The menu has no page \"{name}\"."),
    };

    /// <summary>Everybody has joined, and the party owns one of each thing.</summary>
    public static void FillGame()
    {
        var (save, tables) = (SaveDataManager.Instance, LoadDataManager.Instance);
        save.User_AddGold(Gold);
        foreach (var id in Everybody)
        {
            save.Chara_NewEntry(id);
            save.Party_Entry(id, overwrite: false);
        }
        // Item_NewAdd returns the inventory row, which the strength call needs. Levels cycle
        // through 0 to 5 by table row: row 5 gets 5, row 6 gets 0 again. Rows with album id -1 are
        // left out, as they are below.
        for (var kind = SaveDataManager.ITEM_KIND_WEAPON; kind <= SaveDataManager.ITEM_KIND_RING; kind++)
            for (var row = 0; row < tables.m_equip_i[kind].GetLength(0); row++)
                if (tables.m_equip_i[kind][row, LoadDataManager.EQUIP_I_ALBUM_ID] != -1)
                    save.Item_SetStrengthLevel(kind, save.Item_NewAdd(kind, tables.m_equip_i[kind][row, LoadDataManager.EQUIP_I_ID]), row % 6);
        for (var row = 0; row < tables.m_mat_i.GetLength(0); row++)
            if (tables.m_mat_i[row, LoadDataManager.MAT_I_ALBUM_ID] != -1)
                save.Item_NewAdd(SaveDataManager.ITEM_KIND_MATERIAL, row, 3);
        for (var id = 0; id < tables.m_psv_i.GetLength(0); id++)
            if (tables.m_psv_i[id, LoadDataManager.PSV_I_ALBUM_ID] != -1)
                save.Item_NewAdd(SaveDataManager.ITEM_KIND_SKILL, id);
        // Every second row only, so rows 0, 2 and 4 are released here while 1 and 3 are not
        // touched.
        for (var row = 0; row < tables.m_monster_length; row += 2)
            save.Monster_SetRelease(row);
        for (var job = 0; job < tables.Job_GetLength(); job++)
            save.Job_SetEnable(job, true);
        // Locks character 2, who joined in the loop above; joining clears the lock, so this has to
        // come after it.
        save.Chara_SetPartyLock(Everybody[2], true);
        save.Quest_SetReleaseActive(0, true);
        save.Quest_SetClearActive(1, true);
    }
}
