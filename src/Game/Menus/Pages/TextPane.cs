/*
 * Lays out a fixed heading over a ScrollText; the owner fills both with Show and passes the keys
 * on through KeyProc.
 */
namespace Fernway.Menus;

/// <summary>A heading, and below it a text of any length.</summary>
sealed class TextPane
{
    readonly Label _title;
    readonly ScrollText _text;

    public TextPane(UiRect window)
    {
        _title = window.Box("title").Pin(0, 1).At(Kit.Margin, -Kit.Margin).Sized(window.Size.X - 2 * Kit.Margin, 56)
            .Text("", color: Kit.Orange, alignment: new(0, 0.5f));
        // The upper inset is 72 beyond the margin: 56 for the heading and 16 of space below it.
        _text = new ScrollText(window.Box("text").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin + 72));
    }

    public void Show(string title, string text)
    {
        _title.Text = title;
        _text.SetText(text);
    }

    public void KeyProc() => _text.KeyProc();
}
