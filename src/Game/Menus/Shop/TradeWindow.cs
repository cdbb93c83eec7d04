/*
 * Base of a window that puts one trade before the player and reports the answer without settling
 * anything. The constructor builds item, gold and the two buttons; a derived class adds its own
 * parts, handles its keys in KeyProc and other buttons in Press. The owner calls Step each frame
 * until it gives true or false, and takes the window away with Remove.
 */
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>A step on the way to a trade: it names the item, the price and the gold, and waits for yes or no.</summary>
abstract class TradeWindow
{
    protected const float Width = 900;

    readonly UiRect _area;
    readonly GoldLines _money;

    protected TradeWindow(UiRect screen, Trade trade, float height, int yes)
    {
        Trade = trade;
        _area = screen.Box(GetType().Name).Fill().Fill(Kit.Shade).Cover();
        Window = _area.Box("window").Sized(Width, height).Window();
        var text = trade.Item.IsMaterial
            ? GetLocaleText(SHOP_COUNT_ITEM_NAME_ID).Replace("【名前】", trade.Item.Name).Replace("【所持数】", $"{trade.Item.Count}")
            : trade.Item.Name;
        var name = Window.Box("name").Pin(0.5f, 1).Text(text);
        // The box is made as wide as its text so that the icon, 80 to the left, stays next to the
        // name. The shift of 40 is half of that 80 and centres icon and name together.
        name.Object.Rect.Sized(name.Measure(text).X, 64).At(40, -Kit.Margin - 8);
        new ItemIcon(name.Object.Rect.Box("icon").Pin(0, 0.5f).At(-80, 0).Sized(64, 64)).SetIconData(trade.Item);

        _money = GoldLines.ForShop(Window.Box("gold_space").Pin(0.5f, 0).At(0, 150).Sized(Width - 240, GoldLines.Height));
        Yes = Window.Box("ok").Pin(0.5f, 0).At(190, 36).Sized(340, Kit.ButtonHeight).Button(eButtonUniqueType.Menu_Common_Yes);
        Yes.Caption(yes);
        No = Window.Box("cancel").Pin(0.5f, 0).At(-190, 36).Sized(340, Kit.ButtonHeight).Button(eButtonUniqueType.Menu_Common_No, ConstantName.SE_CANCEL);
        No.Caption(SHOP_CHECK_CANCEL_ID);
    }

    public Trade Trade { get; }
    protected UiRect Window { get; }
    protected ButtonController Yes { get; }
    protected ButtonController No { get; }
    protected BtnConnector AddCursor() => _area.Cursor();

    public bool Shown { set => _area.Object.Active = value; }

    public void Remove() => _area.Object.Destroy();

    /// <summary>One frame: the answer, null as long as there is none.</summary>
    public bool? Step()
    {
        No.PressWithCross();
        KeyProc();
        var pressed = (eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false);
        if (pressed is eButtonUniqueType.Menu_Common_No or eButtonUniqueType.Menu_Back)
            return false;
        if (pressed == eButtonUniqueType.Menu_Common_Yes)
            return true;
        // Only buttons other than yes, no and back get here, and also the frames without a press
        // that is known above, so an override has to check what it is given.
        Press(pressed);
        return null;
    }

    protected abstract void KeyProc();
    protected virtual void Press(eButtonUniqueType button) { }
    /// <summary>
    /// The constructor leaves the amounts unfilled, so a derived class has to call this at the
    /// start and after each change of the count. A sale never warns, since it counts as affordable.
    /// </summary>
    protected void ShowMoney() => _money.Show(Trade.Total, !Trade.IsAffordable);
}
