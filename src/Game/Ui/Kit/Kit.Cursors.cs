using Fernway.Frame;

namespace Fernway.Ui;

// The hands by which keys play a screen. Ask for them last: a hand lies over what was there before it.
public static partial class Kit
{
    /// <summary>Lets keys walk over the buttons of a screen along their links.</summary>
    public static BtnConnector Cursor(this UiRect screen, CursorRegister? settings = null) =>
        screen.Object.Add(new BtnConnector { Cursor = screen.Hand(), m_cursor = settings ?? new() });

    /// <summary>Lets keys walk over the rows of a list.</summary>
    public static HardkeyCursorEntry Cursor(this UiRect screen, ScrollListController list) =>
        screen.Object.Add(new HardkeyCursorEntry { List = list, Cursor = screen.Hand() });

    /// <summary>Lets keys walk over buttons by where they lie.</summary>
    public static HardkeyCursorEntry FreeCursor(this UiRect screen, params IEnumerable<Component> buttons)
    {
        var settings = new Hardkey_CursorSC(m_se_name: ConstantName.SE_CURSOR_MOVE);
        var cursor = screen.Object.Add(new HardkeyCursorEntry { Cursor = screen.Hand(), m_sc = settings });
        cursor.SetBtns(buttons);
        return cursor;
    }

    /// <summary>A hand that a screen moves by itself.</summary>
    public static HandCursor Hand(this UiRect screen)
    {
        var cursor = screen.Box("cursor").Sized(0, 0);
        var hand = cursor.Box("hand").Sign("hand");
        hand.Pin(1, 0.5f).Object.Active = false;
        return cursor.Object.Add(new HandCursor { Hand = hand });
    }
}
