/*
 * Visits the pages of the menu in English and in Japanese and measures whether the texts on them
 * are wider than their places. The test fills the party, opens the menu once and lets Visit open,
 * measure and leave one page after the other, while FindWide adds what is too wide to one shared
 * list. The list is checked only at the end, so a single run names the failures of all the visited
 * pages.
 */
using Fernway.Menus;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Menus;

/// <summary>Every page of the menu, in a game with something on it.</summary>
public sealed class PagesTests
{
    /// <summary>
    /// Functions and not pages, because this field is set up before a game runs, while a page such
    /// as that of MakeSkillPage needs the current engine and its menu.
    /// </summary>
    static readonly Func<MenuPage>[] Pages =
    [
        () => new CharaPage(), () => new EquipPage(0, CHARA_KIND_SH_WEAPON), () => new EquipPage(0, CHARA_KIND_SH_SKILL_0),
        () => Engine.Current.Tree.First<MenuScene>()!.MakeSkillPage(0), () => new ItemPage(), () => new StrengthPage(),
        () => new StrengthPage(ShownItem.Owned(ITEM_KIND_WEAPON, 0)),
    ];

    static readonly int[] PageIds =
    [
        MenuScene.MENU_PARTY, MenuScene.MENU_QUEST, MenuScene.MENU_STORY, MenuScene.MENU_SAVE, MenuScene.MENU_CONFIG, MenuScene.MENU_HELP,
        MenuScene.MENU_MONSTER, MenuScene.MENU_SHOP,
    ];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Texts_fit_into_their_places(bool japanese)
    {
        using var game = PlayedGame.On("Test_1", japanese);
        // Starts at 1 because character 0 is in the party from the beginning.
        for (var id = 1; id < LoadDataManager.Instance.m_chara_i.GetLength(0); id++)
        {
            SaveDataManager.Instance.Chara_NewEntry(id);
            SaveDataManager.Instance.Party_Entry(id, overwrite: false);
        }
        foreach (var lesson in (int[])[ConstantName.FLAG_TUTO_PSV, ConstantName.FLAG_TUTO_STR, ConstantName.FLAG_TUTO_ITEM])
            EventManager.Instance.Flags[lesson] = true;
        var menu = game.Field!.Get<MenuScene>()!;
        game.Press(Keys.V);
        game.Player.WaitUntil(() => menu.IsOpen, "the menu is open");
        var wide = new List<string>();
        foreach (var make in Pages)
            Visit(() => menu.RequestChangeMenu(make()));
        foreach (var id in PageIds)
            Visit(() => menu.RequestChangeMenu(id));
        Assert.Empty(wide);

        // Both waits are needed: the first lets the page finish opening before it is measured, the
        // second lets Back finish before the next page is asked for.
        void Visit(Action open)
        {
            open();
            game.Player.Wait(0.6);
            FindWide(menu.Object, $"Page {menu.m_menu_state}", wide);
            menu.Back();
            game.Player.Wait(0.6);
        }
    }

    static void FindWide(SceneObject root, string page, List<string> wide)
    {
        var labels = new List<Label>();
        root.Below(labels, withHidden: false);
        foreach (var label in labels)
        {
            // A full stop may hang over the end of a line.
            var room = label.Object.Rect.Size.X + (label.Text.Contains('\n') || label.Text.EndsWith('。') ? label.Size : 1);
            // The pattern `is var width` fits any number and only names it. In a place 200 wide, a
            // label of size 24 may measure 224 if it has a line break or ends in a Japanese full
            // stop, and otherwise 201.
            if (label.Text != "" && label.Measure(label.Text).X is var width && width > room)
                wide.Add($"{page}: \"{label.Text}\" is {width:0} wide, its place {room:0}");
        }
    }
}
