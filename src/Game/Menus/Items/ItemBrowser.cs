using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What the player asked of an item screen in one frame, after the browser has dealt with rows, tabs and the filter.</summary>
enum BrowserRequest
{
    None,
    Back,

    /// <summary>The chosen row was pressed again.</summary>
    Act,

    /// <summary>The screen's own OK button.</summary>
    Confirm,

    /// <summary>The button beside the filter button.</summary>
    Details,
}

/// <summary>The left half of every item screen: the list with its tabs and its filter, and the two buttons over the item window.</summary>
sealed class ItemBrowser
{
    /// <summary>The two buttons tell select indexes, as rows do; their group tells them apart.</summary>
    const int ButtonGroup = 5, FilterIndex = 0, DetailsIndex = 1;

    const float ButtonLeft = 980, ButtonTop = 118, ButtonHeight = 66, FilterWidth = 220;

    static readonly int[] TabNames = [UTIL_WEAPON_ID, UTIL_ARMOR_ID, UTIL_RING_ID, UTIL_MATERIAL_ID, UTIL_PSV_ID];

    readonly UiRect _body;
    readonly TabRow? _tabs;
    readonly ButtonController _back, _filterButton;
    ListChoice _choice = null!;

    /// <param name="tabs">How many of the tabs weapons, armour, rings, materials and passives there are; 0 for none.</param>
    /// <param name="filterId">Given when the filter button is to tell an id in place of its index.</param>
    public ItemBrowser(WindowStack windows, ButtonController back, int tabs, eButtonUniqueType? filterId = null)
    {
        (_body, _back) = (windows.Body, back);
        Filter = new SortUIController(windows, () => SetList(Tab));
        if (tabs > 0)
            _tabs = new TabRow(_body.ListTabs(), TabNames.AsSpan(0, tabs));
        List = ItemScrollList.AddTo(_body.ListPane(), Filter.Choice);
        var place = ButtonPlace("sort_btn", 0, FilterWidth);
        _filterButton = filterId is { } id ? place.Button(id) : place.Button(FilterIndex, ButtonGroup);
        _filterButton.Caption(MENU_UTIL_SORT_ID, Kit.TextSmall);
    }

    public ItemScrollList List { get; }
    public SortUIController Filter { get; }

    /// <summary>Square clicks it.</summary>
    public ButtonController? DetailsButton { get; private set; }

    public int Tab { get; private set; }
    public int Kind => ItemScrollList.GetItemKindNumber(Tab);

    /// <summary>The value of the chosen row; see <see cref="ItemScrollList"/>.</summary>
    public int Chosen => _choice.Chosen;

    public ShownItem Item => List[Chosen];

    public ButtonController AddDetailsButton(int caption, float width = FilterWidth)
    {
        DetailsButton = ButtonPlace("delta_btn", FilterWidth + Kit.Gap, width).Button(DetailsIndex, ButtonGroup);
        DetailsButton.Caption(caption, Kit.TextSmall);
        return DetailsButton;
    }

    /// <summary>Ends the building of the body: the hand lies over all of it.</summary>
    /// <param name="show">Fills the screen's windows for the item that has become the chosen one.</param>
    public void AddCursor(Action<ShownItem> show) => _choice = new ListChoice(_body, List, value => show(List[value]));

    /// <summary>Lists a tab anew and chooses its first row.</summary>
    public void SetList(int tab)
    {
        Tab = tab;
        _choice.Fill(tab);
        // A filter that hides everything must stay within reach.
        _filterButton.SetUsable(!List.IsStock && (Filter.CheckSortUsed(Kind) || List.GetListLength() > 0));
    }

    /// <summary>One frame of keys and taps.</summary>
    /// <param name="listKeys">False while the directions and Circle belong to something else.</param>
    /// <param name="filterKey">False while Triangle rests.</param>
    public BrowserRequest Step(bool listKeys = true, bool filterKey = true)
    {
        if (listKeys)
            _choice.KeyProc();
        _tabs?.KeyProc();
        _back.PressWithCross();
        DetailsButton?.PressIf(GamePadController.PUSH_SQUARE_ONE());
        _filterButton.PressIf(filterKey && GamePadController.PUSH_TRIANGLE_ONE());

        UIManager.Instance.GetButtonEventAll(out var select, out var id, out var group);
        if (group != ButtonGroup && _choice.Press(select) is not RowPress.None and var press)
        {
            List.ClearNewFlag(select);
            return press == RowPress.Again ? BrowserRequest.Act : BrowserRequest.None;
        }
        if ((group, select) == (ButtonGroup, FilterIndex) || id != eButtonUniqueType.None && id == _filterButton.UniqueType)
            Filter.SetEnable(Kind, List.GetAllIDs());
        else if ((group, select) == (ButtonGroup, DetailsIndex))
            return BrowserRequest.Details;
        else if (id is eButtonUniqueType.Menu_Back or eButtonUniqueType.Menu_Common_Yes)
            return id == eButtonUniqueType.Menu_Back ? BrowserRequest.Back : BrowserRequest.Confirm;
        else if (_tabs?.Changes(id) == true)
            SetList(_tabs.Open);
        return BrowserRequest.None;
    }

    UiRect ButtonPlace(string name, float x, float width) =>
        _body.Box(name).Pin(0, 1).At(ButtonLeft + x, -ButtonTop).Sized(width, ButtonHeight);
}
