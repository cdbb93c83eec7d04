using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The last question before gold changes hands.</summary>
sealed class CheckWindow : TradeWindow
{
    readonly BtnConnector _cursor;

    public CheckWindow(UiRect screen, Trade trade)
        : base(screen, trade, 500, trade.Buying ? SHOP_CHECK_BUY_CONFIRM_ID : SHOP_CHECK_SELL_CONFIRM_ID)
    {
        var question = (trade.Buying, trade.Item.IsMaterial) switch
        {
            (true, true) => SHOP_CHECK_BUY_QUESTION_COUNT_ID,
            (true, false) => SHOP_CHECK_BUY_QUESTION_ID,
            (false, true) => SHOP_CHECK_SELL_QUESTION_COUNT_ID,
            (false, false) => SHOP_CHECK_SELL_QUESTION_ID,
        };
        Window.Box("text").Pin(0.5f, 1).At(0, -130).Sized(Width, 60).Text(GetLocaleText(question).Replace("【数値】", $"{trade.Count}"));
        ShowMoney();
        _cursor = AddCursor();
        _cursor.Links.AddRow(No, Yes);
        _cursor.Initialize(1);
    }

    protected override void KeyProc() => _cursor.KeyProc();
}
