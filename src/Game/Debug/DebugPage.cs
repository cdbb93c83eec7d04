using System.Numerics;

namespace Fernway.Debug;

/// <summary>
/// A page of the tool: a back button, and rows of widgets that look at the game and change it. It is drawn anew in each frame from
/// what the game says then. What is pressed acts after the page is drawn.
/// </summary>
public abstract class DebugPage
{
    protected const float Width = 1632;
    const float Height = 1040;

    /// <summary>Button sizes: two, three, five, eight or ten to a row.</summary>
    protected static readonly Vector2
        Half = new(734.4f, 130), Third = new(403.92f, 117), Fifth = new(293.76f, 118.18f), Eighth = new(183.6f, 118.18f),
        Tenth = new(146.88f, 91);

    DebugManager _tool = null!;
    DebugGui _gui = null!;
    Action? _pressedByKey;

    internal DebugScroll Scroll { get; } = new();

    /// <summary>The widget under the cursor takes these.</summary>
    internal bool KeyPress { get; set; }
    internal int KeySlide { get; set; }

    /// <summary>Keys have led the cursor somewhere: it comes into view.</summary>
    internal bool CursorMoved { get; set; }

    protected virtual string BackText => "戻る";

    internal void DrawPage(DebugManager tool, DebugGui gui)
    {
        (_tool, _gui) = (tool, gui);
        gui.Area(10, 10, 1900, 1060, true, () =>
        {
            gui.Area(1700, 0, 200, 50, false, () => Button(BackText, tool.Back, size: new Vector2(200, 50)));
            gui.Area(10, 10, Width, Height, true, () =>
            {
                DrawHeader();
                gui.ScrollView(Scroll, Width, Height, Draw);
            });
        });
        KeyPress = false;
        var pressed = _pressedByKey;
        _pressedByKey = null;
        pressed?.Invoke();
    }

    /// <summary>What stays above the rows that scroll.</summary>
    protected virtual void DrawHeader() { }

    protected abstract void Draw();

    /// <summary>The way back was taken from here.</summary>
    protected internal virtual void Closed() { }

    /// <summary>A page below this one.</summary>
    protected void Open(DebugPage page) => _tool.Open(page);
    protected void Back() => _tool.Back();

    protected void Row(Action widgets)
    {
        _gui.Row(widgets);
        _tool.Cursor.EndRow();
    }

    /// <summary>One widget for each number below a count, so many to a row.</summary>
    protected void Rows(int count, int columns, Action<int> widget)
    {
        for (var first = 0; first < count; first += columns)
            Row(() =>
            {
                for (var i = first; i < Math.Min(first + columns, count); i++)
                    widget(i);
            });
    }

    protected void Button(string text, Action? pressed, eColorList color = eColorList.Gray, Vector2? size = null, bool alignLeft = false)
    {
        var wanted = size ?? Half;
        Action? clicked = pressed == null ? null : () => _tool.Try(pressed);
        _gui.Button(text, wanted.X, wanted.Y, 32, color.GetColor().WithAlpha(0.8f), clicked, alignLeft);
        if (HasCursor() && KeyPress)
            _pressedByKey = pressed;
    }

    /// <summary>A button that tells by its colour and text whether something is on.</summary>
    protected void Switch(bool on, string onText, string offText, Action<bool> set, Vector2? size = null) =>
        Button(on ? onText : offText, () => set(!on), on ? eColorList.Red : eColorList.Gray, size);

    /// <returns>The value as the player left it.</returns>
    protected float Slider(string text, float value, float min, float max, Vector2? size = null)
    {
        var wanted = size ?? Half;
        _gui.Column(() =>
        {
            _gui.Label(text, wanted.X, wanted.Y / 2, 32);
            value = _gui.Slider(value, min, max, wanted.X, wanted.Y / 2);
        });
        return HasCursor() && KeySlide != 0 ? Math.Clamp(value + (max - min) / 10 * KeySlide, min, max) : value;
    }

    protected void Text(string text, float width, float height) => _gui.Label(text, width, height, 28);

    /// <summary>Marks the widget just drawn if the cursor is on it.</summary>
    bool HasCursor()
    {
        if (!_tool.Cursor.Pass())
            return false;
        _gui.Mark(10, 50, eColorList.GreenYellow.GetColor());
        if (CursorMoved)
            _gui.Reveal(Scroll);
        return true;
    }
}
