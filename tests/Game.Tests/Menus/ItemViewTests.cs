/*
 * Builds the item view alone on a screen, once for each list kind under test, and checks which
 * parts become visible. A played game supplies the tables and the save. Shown does the work for
 * both tests: it makes the view, gives it an item and collects the visible components of one type.
 */
using Fernway.Menus;
using static Fernway.Menus.ItemUIDataView;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Menus;

public sealed class ItemViewTests : IDisposable
{
    const int BrassPole = 2;

    readonly PlayedGame _game = PlayedGame.On("Test_1");

    static SaveDataManager Save => SaveDataManager.Instance;

    public void Dispose() => _game.Dispose();

    static List<T> Shown<T>(int listKind, ShownItem item) where T : Component
    {
        ItemUIDataView view = null!;
        // The view is created inside the callback, so it is null until Kit.Screen has run;
        // SetViewData must come after it.
        var screen = Kit.Screen(null, "view", 0, box => view = new ItemUIDataView(box.Box("window").Sized(880, 850), listKind));
        view.SetViewData(item);
        var found = new List<T>();
        screen.Object.Below(found, withHidden: false);
        return found;
    }

    [Fact]
    public void Each_list_kind_shows_its_own_parts()
    {
        // Each pattern below has one letter for each of these texts, in this order: "xx.x." means
        // that the first, second and fourth are shown.
        string[] parts = ["Weapons", "+20", "Polished", "Can Be Equipped By", "112G"];
        var pole = ShownItem.Owned(ITEM_KIND_WEAPON, Save.Item_NewAdd(ITEM_KIND_WEAPON, BrassPole));
        Save.Item_SetStrengthLevel(pole.Kind, pole.Row, 2);
        foreach (var (kind, wanted) in new[]
        {
            (LIST_KIND_NORMAL, "xxxx."), (LIST_KIND_STRENGTH, "xx.xx"), (LIST_KIND_SHOP, "xx.x."), (LIST_KIND_DUMP, "....."),
            (LIST_KIND_CHARA_EQUIP, ".x..."), (LIST_KIND_EQUIP_CHANGE_DELTA, "xxx.."), (LIST_KIND_STR_CHECK, "xx..."),
            (LIST_KIND_ITEM_EQU, "x...."),
        })
        {
            var labels = Shown<Label>(kind, pole);
            Assert.Contains(labels, label => label.Text == "Brass Pole+2");
            Assert.Equal((kind, wanted),
                (kind, string.Concat(parts.Select(part => labels.Exists(l => l.Text.Contains(part)) ? 'x' : '.'))));
        }
    }

    [Fact]
    public void The_shop_shows_every_wearer_of_a_large_company_with_an_arrow()
    {
        const int Company = 16;
        var pole = ShownItem.Offered(BrassPole);
        for (var id = 0; id < Company; id++)
        {
            Save.Chara_NewEntry(id);
            LoadDataManager.Instance.m_chara_equip[id, pole.Category] = true;
            // Bare hands make the pole a gain for each of the sixteen, so sixteen arrows must have
            // direction 1.
            Save.Chara_SetEquip(id, CHARA_KIND_SH_WEAPON, -1);
        }
        Assert.Equal(Company, Shown<Bobbing>(LIST_KIND_SHOP, pole).Count(arrow => arrow.Direction == 1));
        Assert.Empty(Shown<Bobbing>(LIST_KIND_NORMAL, pole));
    }
}
