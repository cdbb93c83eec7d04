/*
 * Stacks buttons in a window that grows with each Add, and links them into a ring for the cursor.
 * A choice starts hidden, and SetEnable opens it with the cursor initialized; whether it is open
 * is read from the scene object itself.
 */
using Fernway.Ui;

namespace Fernway.Menus;

/// <summary>A window of the top page with buttons below each other: the main panel, or a choice beside it.</summary>
sealed class TopPanel
{
    const float MainWidth = 400, Pitch = Kit.ButtonHeight + Kit.Gap, Left = 90, HandRoom = 64, Top = Kit.PageTop + 20;

    readonly UiRect _space, _window;
    readonly BtnConnector _cursor;
    readonly float _width = MainWidth;

    /// <param name="besideButton">For a choice, the number of the main panel's button beside which it begins.</param>
    public TopPanel(UiRect screen, string name, int? besideButton = null)
    {
        _space = screen.Box(name).Fill();
        if (besideButton != null)
        {
            _space.BackBeside();
            _space.Object.Active = false;
            _width = LocaleRectNames.GetLocaleRect_Size(LocaleRectNames.MENU_TOP_SYS_SEL_BTN_ID).X + 2 * Kit.Margin;
        }
        // A choice begins at 90 + 400 + 64 = 554, right of the main panel with room for the hand,
        // and one Pitch lower for each row.
        var left = besideButton == null ? Left : Left + MainWidth + HandRoom;
        _window = _space.Box("window").Pin(0, 1).At(left, -Top - (besideButton ?? 0) * Pitch);
        _window.Window().Cover();
        _cursor = _space.Cursor();
    }

    public bool IsOpen => _space.Object.Active;

    public ButtonController Add(eButtonUniqueType id, int caption) => Link(NextBox().Button(id), caption);
    public ButtonController Add(int group, int index, int caption) => Link(NextBox().Button(index, group), caption);

    public void SetEnable(bool enable)
    {
        _space.Object.Active = enable;
        if (enable)
            _cursor.Initialize();
    }

    public void KeyProc() => _cursor.KeyProc();

    /// <summary>
    /// Must run before the new button joins the links, whose count gives its number and its row.
    /// </summary>
    UiRect NextBox() =>
        _window.Box($"btn_{_cursor.Links.Count + 1}").Pin(0.5f, 1).At(0, -Kit.Margin - _cursor.Links.Count * Pitch)
            .Sized(_width - 2 * Kit.Margin, Kit.ButtonHeight);

    ButtonController Link(ButtonController button, int caption)
    {
        button.Caption(caption);
        var links = _cursor.Links;
        links.Add(button);
        // Each new button moves the end of the ring, so all links are set again. With three, up
        // from 0 leads to 2 and down from 2 to 0.
        for (var i = 0; i < links.Count; i++)
            links.Link(i, up: (i + links.Count - 1) % links.Count, down: (i + 1) % links.Count);
        // The last button has no gap below it, hence one Gap less.
        _window.Sized(_width, links.Count * Pitch - Kit.Gap + 2 * Kit.Margin);
        return button;
    }
}
