using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// Lets the player filter the items of a page. The page steps it first, and tells it when
/// <see cref="eButtonUniqueType.Menu_Common_Sort"/> was pressed.
/// </summary>
public sealed class SortButton
{
    readonly UiRect _page;
    readonly ItemScrollList _list;
    readonly Action _rebuild;
    readonly ButtonController _button;
    SortUIController? _dialog;

    /// <param name="rebuild">Makes the list anew.</param>
    public SortButton(UiRect page, ItemScrollList list, Action rebuild)
    {
        (_page, _list, _rebuild) = (page, list, rebuild);
        ItemFilter.Current = new ItemFilter();
        _button = page.Box("sort_btn").Pin(1, 1).At(-60, -24).Sized(260, Kit.HeaderHeight).Button(eButtonUniqueType.Menu_Common_Sort);
        _button.Caption(MENU_UTIL_SORT_ID, Kit.TextSmall);
    }

    /// <summary>One frame of keys; true while the dialog is open, which takes everything.</summary>
    public bool Step()
    {
        if (_dialog == null)
        {
            if (GamePadController.PUSH_TRIANGLE_ONE() && _button.Object.ActiveInTree)
                UIManager.RequestBtnClick(_button.Object);
            return false;
        }
        if (_dialog.InputProc() is { } changed)
        {
            _dialog.Remove();
            _dialog = null;
            if (changed)
                _rebuild();
        }
        return true;
    }

    /// <summary>Opens the dialog, when there is something to choose from.</summary>
    public void Press()
    {
        if (_list.GetAllItems() is { Count: > 0 } items)
            _dialog = new SortUIController(_page, items);
    }
}
