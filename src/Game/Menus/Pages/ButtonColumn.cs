namespace Fernway.Menus;

/// <summary>A window of buttons below each other, each with what it does.</summary>
sealed class ButtonColumn
{
    const float Width = 400, Pitch = Kit.ButtonHeight + Kit.Gap;

    readonly UiRect _window;
    readonly BtnConnector _cursor;
    readonly Action[] _actions;
    readonly Badge[] _badges;

    /// <param name="box">Has its place already.</param>
    public ButtonColumn(UiRect box, params ReadOnlySpan<(int Caption, Action Press)> buttons)
    {
        _window = box.Sized(Width, buttons.Length * Pitch - Kit.Gap + 2 * Kit.Margin).Window().Cover();
        (_actions, _badges) = (new Action[buttons.Length], new Badge[buttons.Length]);
        var controllers = new ButtonController[buttons.Length];
        for (var i = 0; i < buttons.Length; i++)
        {
            var place = _window.Box($"btn_{i}").Pin(0.5f, 1).At(0, -Kit.Margin - i * Pitch).Sized(Width - 2 * Kit.Margin, Kit.ButtonHeight);
            controllers[i] = place.Button(i);
            controllers[i].Caption(buttons[i].Caption);
            _actions[i] = buttons[i].Press;
            _badges[i] = new Badge(place);
        }
        _cursor = _window.Cursor();
        _cursor.Links.AddColumn([.. controllers]);
    }

    public bool IsShown => _window.Object.Active;

    public void Show(bool shown)
    {
        _window.Object.Active = shown;
        if (shown)
            _cursor.Initialize();
    }

    /// <summary>Its hand is seen only while its buttons are the ones that keys press.</summary>
    public void SetCursorEnable(bool enable)
    {
        if (enable)
            _cursor.Cursor.Restart();
        else
            _cursor.SetCursorEnable(false);
    }

    public void SetBadge(int button, int count) => _badges[button].Count = count;
    public void SetEnabled(int button, bool enabled) => _cursor.Links[button]!.Interactable = enabled;

    public void KeyProc() => _cursor.KeyProc();
    public void Press(int button) => _actions[button]();
}
