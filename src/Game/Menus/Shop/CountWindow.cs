using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>How many of a material: a digit at a time, with arrows above and below each.</summary>
sealed class CountWindow : TradeWindow
{
    const float COUNT_SEL_DIGIT_MARGIN_W = 230, DigitHeight = 300;
    static readonly int[] Steps = [1, 10, 100];

    readonly List<(Label Digit, ButtonController Up, ButtonController Down)> _digits = [];
    readonly HandCursor _hand;
    int m_count_sel_select_index;

    public CountWindow(UiRect screen, Trade trade)
        : base(screen, trade, 820, trade.Buying ? SHOP_COUNT_BUY_CONFIRM_ID : SHOP_COUNT_SELL_CONFIRM_ID)
    {
        Window.Box("text").Pin(0.5f, 1).At(0, -120).Sized(Width, 60)
            .Text(trade.Buying ? SHOP_BUY_COUNT_TEXT_ID : SHOP_SELL_COUNT_TEXT_ID, Kit.TextSmall, Kit.Orange);
        var digits = trade.Most >= 100 ? 3 : trade.Most > 9 ? 2 : 1;
        for (var i = 0; i < digits; i++)
            AddDigit(i, ((digits - 1) / 2f - i) * COUNT_SEL_DIGIT_MARGIN_W);
        _hand = Window.Hand();
        _hand.Restart();
        Select(0);
        ShowCount();
    }

    protected override void KeyProc()
    {
        if (GamePadController.PUSH_RIGHT())
            Turn(-1);
        else if (GamePadController.PUSH_LEFT())
            Turn(1);
        else if (GamePadController.PUSH_UP())
            UIManager.RequestBtnClick(_digits[m_count_sel_select_index].Up.Object);
        else if (GamePadController.PUSH_DOWN())
            UIManager.RequestBtnClick(_digits[m_count_sel_select_index].Down.Object);
        else if (GamePadController.PUSH_CIRCLE_ONE())
            UIManager.RequestBtnClick(Yes.Object);
    }

    protected override void Press(eButtonUniqueType button)
    {
        for (var i = 0; i < _digits.Count; i++)
            if (button == _digits[i].Up.UniqueType || button == _digits[i].Down.UniqueType)
            {
                Trade.ChangeCount(button == _digits[i].Up.UniqueType ? Steps[i] : -Steps[i]);
                Select(i);
                ShowCount();
            }
    }

    void Turn(int step)
    {
        _hand.Appear();
        Select((m_count_sel_select_index + step + _digits.Count) % _digits.Count);
        AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
    }

    void Select(int digit)
    {
        m_count_sel_select_index = digit;
        _hand.Target = _digits[digit].Digit.Object.Rect;
    }

    void ShowCount()
    {
        for (var i = 0; i < _digits.Count; i++)
            _digits[i].Digit.Text = $"{Trade.Count / Steps[i] % 10}";
        ShowMoney();
    }

    void AddDigit(int number, float x)
    {
        var space = Window.Box($"btn_{number + 1}").Pin(0.5f, 1).At(x, -200).Sized(140, DigitHeight);
        var digit = space.Box("digit").Sized(120, 100).Row();
        var (up, down) = number switch
        {
            0 => (eButtonUniqueType.Menu_Common_Next, eButtonUniqueType.Menu_Common_Prev),
            1 => (eButtonUniqueType.Menu_Common_Next_1, eButtonUniqueType.Menu_Common_Prev_1),
            _ => (eButtonUniqueType.Menu_Common_Next_2, eButtonUniqueType.Menu_Common_Prev_2),
        };
        _digits.Add((digit.Box("text").Fill().Text("", Kit.TextBig), Arrow(1, up, "arrow_up"), Arrow(0, down, "arrow_down")));

        ButtonController Arrow(float y, eButtonUniqueType id, string sign)
        {
            var box = space.Box(sign).Pin(0.5f, y).Sized(120, 88).Frame("button");
            box.Box("sign").At(0, 4).Sign(sign);
            var button = box.Surface(id);
            button.SeName = ConstantName.SE_CURSOR_MOVE;
            return button;
        }
    }
}
