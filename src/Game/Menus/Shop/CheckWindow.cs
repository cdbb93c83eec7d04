/*
 * Puts the item, the question and the total of a trade before the player and waits for yes or no.
 * One window serves the trades of a list in turn: Check_Initialize takes over the Trade, opens the
 * window and fills it, and Check_InputProc, handed to the StackedWindow, reads the answer. A yes
 * passes the same Trade on to the callback, a no or back closes this window alone.
 */
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The shop's last question before gold changes hands.</summary>
sealed class CheckWindow
{
    /// <summary>Wider than the count window, over which it may lie.</summary>
    const float Width = 1120, Inner = Width - 2 * Kit.Margin;

    readonly StackedWindow _window;
    readonly Action<Trade> _settle;
    readonly ItemUIDataView _item;
    readonly Label _question;
    readonly GoldLines _gold;
    readonly BtnConnector m_hk_check;
    Trade _trade = null!;

    public CheckWindow(WindowStack windows, bool buying, Action<Trade> settle)
    {
        _settle = settle;
        _window = new StackedWindow(windows, "check_window_space", Backdrop.Shaded, Check_InputProc);
        var frame = _window.Space.Box("window").At(0, -40).Sized(Width, 520).Window();
        _item = new ItemUIDataView(frame.Box("item").Pin(0.5f, 1).At(0, -52).Sized(Inner, 64), ItemUIDataView.LIST_KIND_SHOP_CHECK);
        _question = frame.Box("text").Pin(0.5f, 1).At(0, -136).Sized(Inner, 60).Text("");
        _gold = GoldLines.ForShop(frame.Box("gold_space").Pin(0.5f, 0).At(0, 168).Sized(780, GoldLines.Height));
        m_hk_check = _window.AddAnswers(frame, buying ? SHOP_CHECK_BUY_CONFIRM_ID : SHOP_CHECK_SELL_CONFIRM_ID, SHOP_CHECK_CANCEL_ID);
    }

    public void Check_Initialize(Trade trade)
    {
        _trade = trade;
        _window.Open();
        _item.SetViewData(trade.Item);
        var question = (trade.Buying, trade.Item.IsMaterial) switch
        {
            (true, true) => SHOP_CHECK_BUY_QUESTION_COUNT_ID,
            (true, false) => SHOP_CHECK_BUY_QUESTION_ID,
            (false, true) => SHOP_CHECK_SELL_QUESTION_COUNT_ID,
            (false, false) => SHOP_CHECK_SELL_QUESTION_ID,
        };
        // Replace leaves a text without the placeholder as it is, so the questions with and
        // without a count can share this line.
        _question.Text = GetLocaleText(question).Replace("【数値】", $"{trade.Count}");
        _gold.Show(trade.Total);
        m_hk_check.Initialize();
    }

    /// <summary>
    /// On yes the window does not close itself: ShopList hands in Conclude, which settles the trade
    /// and then closes the whole stack, a count window below included.
    /// </summary>
    void Check_InputProc()
    {
        m_hk_check.KeyProc();
        var pressed = _window.Read();
        if (pressed is eButtonUniqueType.Menu_Back or eButtonUniqueType.Menu_Common_No)
            _window.Close();
        else if (pressed == eButtonUniqueType.Menu_Common_Yes)
            _settle(_trade);
    }
}
