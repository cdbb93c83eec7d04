/*
 * Runs the buying or the selling list of a shop, from the chosen row to the settled trade.
 * List_InputProc is called once a frame and gives open windows precedence over the list. A
 * confirmed row becomes a new Trade in List_ChangeNextProc, which goes through the count window if
 * more than one piece is possible, or straight to the check window. A yes there reaches Conclude,
 * which lets the owner settle the trade, closes the windows and brings the list up to date.
 */
using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// One side of a shop, buying or selling: the list with the item window and the price, and the windows that lead from a row to a trade.
/// Its filter ends with it.
/// </summary>
sealed class ShopList
{
    const float GoldHeight = GoldLines.Height + 2 * 30, ConfirmWidth = 280;

    readonly bool _buying;
    readonly Action<Trade> _settle;
    readonly WindowStack _windows;
    readonly ItemBrowser _browser;
    readonly ItemUIDataView _view;
    readonly GoldLines _gold;
    readonly BtnConnector m_hk_ok;
    readonly StatusWindow _status;
    readonly CountWindow _count;
    readonly CheckWindow _check;

    /// <param name="settle">Moves the gold and the items of a trade that the player has confirmed.</param>
    public ShopList(UiRect screen, int shop, bool buying, Action<Trade> settle)
    {
        (_buying, _settle) = (buying, settle);
        _windows = new WindowStack(screen.Box("list_space").Fill());
        var body = _windows.Body;
        _browser = new ItemBrowser(_windows, body.Header(LoadDataManager.Instance.Shop_GetName(shop)).Back, tabs: 4);
        // Buying lists what this shop offers; selling lists what the player can sell and nobody
        // wears.
        _browser.List.SetInitialize(buying ? new() { Shop = shop } : new() { WornByNobody = true, CanBeSold = true });
        _browser.AddDetailsButton(MENU_EQUIP_DETAIL_BUTTON_ID);

        var pane = body.DetailPane();
        // Takes its place from the pane's full height, so this has to come before the pane is
        // shortened below to make room for it.
        var money = body.Box("gold_space").Pin(1, 1).Sized(pane.Size.X, GoldHeight).Window()
            .At(pane.AnchoredPosition.X, pane.AnchoredPosition.Y - pane.Size.Y + GoldHeight);
        _view = new ItemUIDataView(pane.Sized(pane.Size.X, pane.Size.Y - GoldHeight - Kit.Gap), ItemUIDataView.LIST_KIND_SHOP);
        _gold = GoldLines.ForShop(money.Box("lines").Fill(Kit.Margin, 30, Kit.Margin + ConfirmWidth + Kit.Gap, 30));
        var confirm = money.Box("confirm").Pin(1, 0.5f).At(-Kit.Margin, 0).Sized(ConfirmWidth, Kit.ButtonHeight)
            .Button(eButtonUniqueType.Menu_Common_Yes);
        confirm.Caption(buying ? SHOP_LIST_BUY_CONFIRM_ID : SHOP_LIST_SELL_CONFIRM_ID);
        m_hk_ok = body.ConfirmKey(confirm);
        // List_SetDeltaUI uses _view, _gold and the details button, so all three have to exist
        // before it is handed over.
        _browser.AddCursor(List_SetDeltaUI);

        _status = new StatusWindow(_windows);
        // Comes before the count window, which takes this window's Check_Initialize as its next
        // step.
        _check = new CheckWindow(_windows, buying, Conclude);
        _count = new CountWindow(_windows, buying, _check.Check_Initialize);
        _browser.SetList(0);
        m_hk_ok.Initialize();
    }

    public void Remove() => _windows.Screen.Object.Destroy();

    /// <summary>One frame; false when the player goes back.</summary>
    public bool List_InputProc()
    {
        // An open window uses up the frame, so the list and its confirm key do not react to the
        // same input.
        if (_windows.Step())
            return true;
        m_hk_ok.KeyProc();
        // The list ignores its keys as long as the confirm key is being pressed, so the chosen row
        // cannot move away under it.
        var request = _browser.Step(listKeys: !m_hk_ok.IsPressing);
        if (request == BrowserRequest.Act)
            AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_CONFIRM);
        if (request is BrowserRequest.Act or BrowserRequest.Confirm)
            List_ChangeNextProc();
        else if (request == BrowserRequest.Details && _browser.Item.Kind is ITEM_KIND_WEAPON or ITEM_KIND_ARMOR)
            _status.Status_SetEnable(_browser.Item);
        return request != BrowserRequest.Back;
    }

    void List_SetDeltaUI(ShownItem item)
    {
        _view.SetViewData(item);
        // This trade is only for the price and is never settled. Its count is 1, so the warning is
        // about a single piece, and a row without an item gives a price of 0.
        var trade = new Trade(_buying, item);
        _gold.Show(trade.UnitPrice, warns: !trade.IsAffordable);
        _browser.DetailsButton!.Object.Active = _browser.Kind is ITEM_KIND_WEAPON or ITEM_KIND_ARMOR;
        _browser.DetailsButton.SetUsable(item.Exists);
    }

    void List_ChangeNextProc()
    {
        var trade = new Trade(_buying, _browser.Item);
        if (!trade.Item.Exists || !List_CheckCanNextProc(trade))
            return;
        // Equipment has a Most of 1 and so skips the count, as does a material of which one piece
        // is left to sell or has room. A material without room was refused above.
        if (trade.Most > 1)
            _count.CountSel_Initialize(trade);
        else
            _check.Check_Initialize(trade);
    }

    /// <summary>Tells the player why a trade is refused.</summary>
    static bool List_CheckCanNextProc(Trade trade)
    {
        if (trade.Refusal is not { } refusal)
            return true;
        MenuMessage.Tell(refusal, SHOP_CANCEL_WINDOW_BUTTON_ID);
        return false;
    }

    void Conclude(Trade trade)
    {
        _settle(trade);
        _windows.CloseAll();
        // After a purchase, or the sale of a part of a material, the row stays and is only drawn
        // again, with the price pane, as the changed gold may alter the warning. After other sales
        // the row has to go, so the tab's list is built anew.
        if (trade.Buying || trade.Item is { IsMaterial: true, Count: > 0 })
        {
            _browser.List.SetNodeReSetting(_browser.Chosen);
            List_SetDeltaUI(_browser.Item);
        }
        else
            _browser.SetList(_browser.Tab);
    }
}
