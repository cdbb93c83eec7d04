namespace Fernway.Ui;

// Keys that stand for buttons.
public static partial class Kit
{
    /// <summary>Clicks a button when the key that stands for it was pushed.</summary>
    public static void PressIf(this ButtonController button, bool pushed)
    {
        if (pushed)
            UIManager.RequestBtnClick(button.Object);
    }

    /// <summary>
    /// A cursor without a hand that gives Circle to the confirm button beside a list or a grid, whose own hand is the one seen.
    /// </summary>
    public static BtnConnector ConfirmKey(this UiRect screen, ButtonController button)
    {
        var cursor = screen.Cursor(new CursorRegister { m_start_show = false });
        cursor.Links.Add(button);
        return cursor;
    }
}
