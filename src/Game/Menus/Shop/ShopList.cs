using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>What is on sale, or what the party can part with, with everything that helps to decide.</summary>
sealed class ShopList
{
    const int StatusButton = 1, ButtonGroup = 5;
    const float MoneyHeight = 258;

    readonly bool _buying;
    readonly UiRect _page;
    readonly ItemScrollList _list;
    readonly HardkeyCursorEntry _cursor;
    readonly TabRow _tabs;
    readonly ItemUIDataView _view;
    readonly GoldLines _money;
    readonly ButtonController _status;
    readonly SortButton? _filter;
    StatusWindow? _comparison;
    int m_list_select_index;

    public ShopList(UiRect screen, int shop, bool buying)
    {
        _buying = buying;
        _page = screen.Box("list_space").Fill();
        var pane = _page.ListPane();
        _tabs = new TabRow(_page.ListTabs(), UTIL_WEAPON_ID, UTIL_ARMOR_ID, UTIL_RING_ID, UTIL_MATERIAL_ID);
        _list = ItemScrollList.AddTo(pane);
        _list.Rules = buying ? new ItemListRules { Shop = shop } : new ItemListRules { WornByNobody = true, CanBeSold = true };

        var detail = _page.DetailPane(850 - MoneyHeight - Kit.Gap);
        _view = new ItemUIDataView(detail, ItemUIDataView.LIST_KIND_SHOP);
        var money = _page.Box("gold_space").Pin(1, 0).At(-60, 1080 - 190 - 850).Sized(detail.Size.X, MoneyHeight).Window();
        _money = GoldLines.ForShop(money.Box("lines").Pin(0.5f, 1).At(0, -24).Sized(detail.Size.X - 2 * Kit.Margin, GoldLines.Height));
        var confirm = money.Box("confirm").Pin(1, 0).At(-Kit.Margin, 20).Sized(380, 86).Button(eButtonUniqueType.Menu_Common_Yes);
        confirm.Caption(buying ? SHOP_LIST_BUY_CONFIRM_ID : SHOP_LIST_SELL_CONFIRM_ID);
        _status = money.Box("delta_btn").Pin(0, 0).At(Kit.Margin, 20).Sized(300, 86).Button(StatusButton, ButtonGroup);
        _status.Caption(MENU_EQUIP_DETAIL_BUTTON_ID);

        if (!buying)
            _filter = new SortButton(_page, _list, ShowTab);
        _cursor = _page.Cursor(_list);
        ShowTab();
    }

    /// <summary>The item that the player wants to trade.</summary>
    public Trade? Chosen { get; private set; }

    public void Remove()
    {
        // Nobody finds hidden things where there is no such button.
        ItemFilter.Current = new ItemFilter();
        _page.Object.Destroy();
    }

    /// <summary>One frame; false when the player goes back.</summary>
    public bool Step(ButtonController back)
    {
        Chosen = null;
        if (_comparison != null)
        {
            if (_comparison.Step())
                return true;
            _comparison.Remove();
            _comparison = null;
        }
        if (_filter?.Step() == true)
            return true;
        _cursor.RequestListProc();
        _tabs.KeyProc();
        back.PressWithCross();
        if (GamePadController.PUSH_SQUARE_ONE() && _status.Object.Active)
            UIManager.RequestBtnClick(_status.Object);
        UIManager.Instance.GetButtonEventAll(out var value, out var pressed, out var group);
        if (value == StatusButton && group == ButtonGroup)
            _comparison = new StatusWindow(_page, _list[m_list_select_index]);
        else if (value != -1)
            PressRow(value);
        else if (pressed == eButtonUniqueType.Menu_Common_Yes)
            Choose();
        else if (pressed == eButtonUniqueType.Menu_Common_Sort)
            _filter?.Press();
        else if (_tabs.Changes(pressed))
            ShowTab();
        return pressed != eButtonUniqueType.Menu_Back;
    }

    /// <summary>After a trade. What is sold out leaves the list.</summary>
    public void Refresh(Trade done)
    {
        if (done.Buying || done.Item is { IsMaterial: true, Count: > 0 })
        {
            _list.SetNodeReSetting(m_list_select_index);
            ShowChosen();
        }
        else
            ShowTab();
    }

    void PressRow(int value)
    {
        AudioManager.Instance.SE_Play(ConstantName.GetSE_Cursor(value != m_list_select_index));
        if (value == m_list_select_index)
        {
            Choose();
            return;
        }
        m_list_select_index = value;
        if (!_buying)
            SaveDataManager.Instance.Item_ClearNewFlag(_list[value].Kind, value);
        ShowChosen();
    }

    void Choose()
    {
        if (m_list_select_index != -1)
            Chosen = new Trade(_buying, _list[m_list_select_index]);
    }

    void ShowTab()
    {
        _list.CreateList(_tabs.Open);
        m_list_select_index = _list.GetFirstIndex();
        _cursor.StartCursor(0);
        _list.Object.Get<ButtonItemListControl>()!.ResetData();
        ShowChosen();
    }

    void ShowChosen()
    {
        var item = _list[m_list_select_index];
        _view.SetViewData(item);
        var trade = new Trade(_buying, item);
        _money.Show(trade.UnitPrice, !trade.IsAffordable);
        _status.Object.Active = item is { Exists: true, Kind: ITEM_KIND_WEAPON or ITEM_KIND_ARMOR };
    }
}
