using static Fernway.Save.SaveDataManager;

namespace Fernway.Menus;

/// <summary>An item, and below it what it would do for somebody. Passives change no value.</summary>
sealed class TriedItemView
{
    readonly int _kind;
    readonly ItemUIDataView _item;
    readonly StatusLines? _status;

    public TriedItemView(UiRect pane, int kind)
    {
        _kind = kind;
        if (kind == ITEM_KIND_SKILL)
        {
            _item = new ItemUIDataView(pane, ItemUIDataView.LIST_KIND_NORMAL);
            return;
        }
        _item = new ItemUIDataView(pane.Box("select_window").Pin(0, 1).Sized(pane.Size.X, 480), ItemUIDataView.LIST_KIND_EQUIP_CHANGE_DELTA);
        _status = new StatusLines(pane.Box("status_window").Pin(0.5f, 0).At(0, Kit.Margin).Sized(pane.Size.X - 2 * Kit.Margin, 320), 2, 64);
    }

    /// <param name="row">Of the inventory, or the entry that empties a slot.</param>
    public void Show(int row, int character)
    {
        var removes = row == ItemScrollList.EQUIP_RELEASE_INDEX;
        _item.SetViewData(removes ? ShownItem.Removal : ShownItem.Owned(_kind, row));
        _status?.Show(character, _kind, row);
    }
}
