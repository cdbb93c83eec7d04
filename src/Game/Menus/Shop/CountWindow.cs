/*
 * Lets the player set the count of a Trade digit by digit and then hands the same Trade on.
 * CountSel_Initialize opens the window and lays out as many digits as the largest count needs;
 * CountSel_InputProc then runs on input, turning pad keys into clicks on the arrows or the confirm
 * button, so that pad and pointer end in the same button events. Both lead to CountSel_SetDigit,
 * which selects a digit, changes the count and redraws digits and total. The count itself is kept
 * in the Trade, whose ChangeCount holds the limits.
 */
using Fernway.Frame;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>Asks how many of a material to trade: a digit at a time, with arrows above and below each.</summary>
sealed class CountWindow
{
    const float COUNT_SEL_DIGIT_MARGIN_W = 230, Width = 960, DigitTop = 150;

    /// <summary>Ones, tens and hundreds.</summary>
    static readonly (int Step, eButtonUniqueType Up, eButtonUniqueType Down)[] Places =
    [
        (1, eButtonUniqueType.Menu_Common_Next, eButtonUniqueType.Menu_Common_Prev),
        (10, eButtonUniqueType.Menu_Common_Next_1, eButtonUniqueType.Menu_Common_Prev_1),
        (100, eButtonUniqueType.Menu_Common_Next_2, eButtonUniqueType.Menu_Common_Prev_2),
    ];

    readonly StackedWindow _window;
    readonly Action<Trade> _goOn;
    readonly ItemUIDataView _item;
    readonly GoldLines _gold;
    readonly ButtonController _confirm;
    readonly HandCursor m_count_sel_cursor;
    readonly Digit[] _digits;
    Trade _trade = null!;
    /// <summary>
    /// Both are indexes into Places and _digits, 0 for the ones. The second is the highest digit in
    /// use, so the number of digits shown is one more.
    /// </summary>
    int m_count_sel_select_index, m_count_sel_max_digit;

    public CountWindow(WindowStack windows, bool buying, Action<Trade> goOn)
    {
        _goOn = goOn;
        _window = new StackedWindow(windows, "count_sel_space", Backdrop.Hidden, CountSel_InputProc);
        _window.Title.Text = GetLocaleText(buying ? SHOP_BUY_COUNT_TEXT_ID : SHOP_SELL_COUNT_TEXT_ID);
        var frame = _window.Space.Box("window").At(0, -40).Sized(Width, 780).Window();
        var item = frame.Box("item").Pin(0.5f, 1).At(0, -52).Sized(Width - 2 * Kit.Margin, 64);
        _item = new ItemUIDataView(item, ItemUIDataView.LIST_KIND_SHOP_COUNT_SEL);
        _digits = Array.ConvertAll(Places, place => new Digit(frame.Box($"btn_{place.Step}").Pin(0.5f, 1), place.Up, place.Down));
        _gold = GoldLines.ForShop(frame.Box("gold_space").Pin(0.5f, 0).At(0, 168).Sized(780, GoldLines.Height));
        _confirm = frame.Box("confirm").Pin(0.5f, 0).At(0, Kit.Margin).Sized(340, Kit.ButtonHeight)
            .Button(eButtonUniqueType.Menu_Common_Yes);
        _confirm.Caption(buying ? SHOP_COUNT_BUY_CONFIRM_ID : SHOP_COUNT_SELL_CONFIRM_ID);
        m_count_sel_cursor = _window.Space.Hand();
    }

    /// <summary>
    /// Needs a trade whose Most is at least 1, since ChangeCount clamps between 1 and Most and
    /// Math.Clamp throws when the upper bound is the lower one. ShopList comes here only with more
    /// than 1.
    /// </summary>
    public void CountSel_Initialize(Trade trade)
    {
        _trade = trade;
        _window.Open();
        _item.SetViewData(trade.Item);
        // A Most of 9 gives 0 (ones only), 10 to 99 gives 1, and 100 or more gives 2.
        m_count_sel_max_digit = trade.Most >= 100 ? 2 : trade.Most > 9 ? 1 : 0;
        // Centres the digits in use, with the ones at the right. For three digits the offsets are
        // 230, 0 and -230, for two 115 and -115, and a single digit stands in the middle.
        for (var i = 0; i < _digits.Length; i++)
            _digits[i].Box.At((m_count_sel_max_digit / 2f - i) * COUNT_SEL_DIGIT_MARGIN_W, -DigitTop)
                .Object.Active = i <= m_count_sel_max_digit;
        m_count_sel_cursor.Restart();
        // A step of 0 leaves a valid count alone but draws digits and gold for the new trade, and
        // puts the selection back on the ones, as the last trade may have left it on a digit that
        // is now hidden.
        CountSel_SetDigit(0, 0);
    }

    void CountSel_InputProc()
    {
        var digit = _digits[m_count_sel_select_index];
        // Right goes to a lower index because index 0, the ones, stands furthest right.
        if (GamePadController.PUSH_RIGHT())
            Turn(-1);
        else if (GamePadController.PUSH_LEFT())
            Turn(1);
        else if (GamePadController.PUSH_UP())
            UIManager.RequestBtnClick(digit.Up.Object);
        else if (GamePadController.PUSH_DOWN())
            UIManager.RequestBtnClick(digit.Down.Object);
        else if (GamePadController.PUSH_CIRCLE_ONE())
            UIManager.RequestBtnClick(_confirm.Object);

        var pressed = _window.Read();
        if (pressed == eButtonUniqueType.Menu_Back)
            _window.Close();
        else if (pressed == eButtonUniqueType.Menu_Common_Yes)
            _goOn(_trade);
        // Hidden digits are left out, so only places that this trade uses can change the count.
        for (var i = 0; i <= m_count_sel_max_digit; i++)
            if (pressed == Places[i].Up || pressed == Places[i].Down)
                CountSel_SetDigit(i, pressed == Places[i].Up ? Places[i].Step : -Places[i].Step);
    }

    void Turn(int way)
    {
        var count = m_count_sel_max_digit + 1;
        m_count_sel_cursor.Appear();
        AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
        // Adding the number of digits keeps the left side of % from going negative, so the
        // selection wraps around: with three digits, right from the ones gives (0 - 1 + 3) % 3 =
        // 2, the hundreds.
        CountSel_SetDigit((m_count_sel_select_index + way + count) % count, 0);
    }

    /// <summary>Selects a digit and changes the count by a step.</summary>
    void CountSel_SetDigit(int digit, int step)
    {
        m_count_sel_select_index = digit;
        m_count_sel_cursor.Target = _digits[digit].Guide.Parent!.Rect;
        // The step may be cut short by the limits. With a Most of 25 and enough gold, tens up from
        // 5 gives 15, then 25, and stays there; tens down gives 15, 5, 1, and then 25 again.
        _trade.ChangeCount(step);
        for (var i = 0; i < _digits.Length; i++)
            (_digits[i].Text.Text, _digits[i].Guide.Active) = ($"{_trade.Count / Places[i].Step % 10}", i == digit);
        _gold.Show(_trade.Total);
    }

    sealed class Digit
    {
        public Digit(UiRect box, eButtonUniqueType up, eButtonUniqueType down)
        {
            // Has to be set before the arrows are made, because Arrow builds them inside the Box
            // property.
            Box = box.Sized(120, 300);
            var field = box.Box("digit").Sized(120, 104).Row();
            Guide = field.Box("guide").Fill().Highlight().Object;
            Text = field.Box("text").Fill().Text("", Kit.TextBig);
            (Up, Down) = (Arrow(1, up, "arrow_up"), Arrow(0, down, "arrow_down"));
        }

        public UiRect Box { get; }
        public SceneObject Guide { get; }
        public Label Text { get; }
        public ButtonController Up { get; }
        public ButtonController Down { get; }

        /// <summary>Tells its press at once, so that a held key can run through the numbers.</summary>
        ButtonController Arrow(float y, eButtonUniqueType id, string sign)
        {
            var box = Box.Box(sign).Pin(0.5f, y).Sized(120, 88).Frame("button");
            box.Box("sign").At(0, 4).Sign(sign);
            var button = box.Surface(id);
            button.SeName = ConstantName.SE_CURSOR_MOVE;
            return button;
        }
    }
}
