/*
 * Joins an item list and a filter button to the general list page. Derived pages supply Rules and
 * ShowItem; ShowDetail clears an item's new mark before it hands the row on to them.
 */
namespace Fernway.Menus;

/// <summary>A page about items of the inventory, which the player can filter.</summary>
public abstract class ItemListPage : ListPage
{
    SortButton _filter = null!;

    protected ItemScrollList List { get; private set; } = null!;
    protected int Kind => ItemScrollList.GetItemKindNumber(Tab);
    protected virtual ItemListRules Rules => new();

    protected abstract void ShowItem(int row);

    protected override ScrollListController AddList(UiRect pane)
    {
        List = ItemScrollList.AddTo(pane);
        // Rules is read once here; a different answer later does not reach the list.
        List.Rules = Rules;
        return List;
    }

    protected override void Build(UiRect screen)
    {
        base.Build(screen);
        // Needs List, which AddList sets, so the base must build first.
        _filter = new SortButton(screen, List, Fill);
    }

    protected override void ShowDetail(int id)
    {
        // Neither value is an inventory row, so there is no mark to clear.
        if (id is not (-1 or ItemScrollList.EQUIP_RELEASE_INDEX))
            SaveDataManager.Instance.Item_ClearNewFlag(Kind, id);
        ShowItem(id);
    }

    /// <summary>Shows the chosen item as it has become.</summary>
    protected void ShowAgain()
    {
        List.SetNodeReSetting(Chosen);
        ShowItem(Chosen);
    }

    protected override bool StepDialog() => base.StepDialog() || _filter.Step();

    protected override void Press(eButtonUniqueType button)
    {
        if (button == eButtonUniqueType.Menu_Common_Sort)
            _filter.Press();
    }
}
