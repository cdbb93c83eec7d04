namespace Fernway.Menus;

/// <summary>A window of buttons below each other, each with what it does.</summary>
sealed class ButtonColumn
{
    const float Width = 400, Pitch = Kit.ButtonHeight + Kit.Gap;

    /// <summary>Behind the numbers of all rows and of all other columns of a page.</summary>
    const int FirstIndex = 100_000, PerColumn = 100;

    readonly int _first;

    readonly UiRect _window;
    readonly BtnConnector _cursor;
    readonly Action[] _actions;
    readonly Badge[] _badges;

    /// <param name="box">Has its place already.</param>
    /// <param name="number">Which column of its page it is.</param>
    public ButtonColumn(UiRect box, int number, params ReadOnlySpan<(int Caption, Action Press)> buttons)
    {
        _first = FirstIndex + number * PerColumn;
        _window = box.Sized(Width, buttons.Length * Pitch - Kit.Gap + 2 * Kit.Margin).Window().Cover();
        (_actions, _badges) = (new Action[buttons.Length], new Badge[buttons.Length]);
        var controllers = new ButtonController[buttons.Length];
        for (var i = 0; i < buttons.Length; i++)
        {
            var place = _window.Box($"btn_{i}").Pin(0.5f, 1).At(0, -Kit.Margin - i * Pitch).Sized(Width - 2 * Kit.Margin, Kit.ButtonHeight);
            controllers[i] = place.Button(_first + i);
            controllers[i].Caption(buttons[i].Caption);
            _actions[i] = buttons[i].Press;
            _badges[i] = new Badge(place);
        }
        _cursor = _window.Cursor();
        _cursor.Links.AddRing([.. controllers]);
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

    /// <summary>Does what the pressed button is for; false when it is none of this column.</summary>
    public bool Press(int index)
    {
        if (index < _first || index >= _first + _actions.Length)
            return false;
        _actions[index - _first]();
        return true;
    }
}
