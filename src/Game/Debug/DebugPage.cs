using System.Globalization;
using System.Numerics;
using Fernway.Battle;
using Fernway.Field;
using Fernway.Frame;

namespace Fernway.Debug;

/// <summary>
/// A page of the tool: a back button, and rows of widgets that look at the game and change it. It is drawn anew in each frame from
/// what the game says then. What is pressed acts after the page is drawn.
/// </summary>
public abstract class DebugPage
{
    internal const float BTN_MAIN_FONT = 42, BTN_MIN_FONT = 32, SLI_MAIN_FONT = 32, LABEL_FONT = 28;
    const float SCROLL_W = 1632, SCROLL_H = 1040;

    /// <summary>Button sizes: two, three, five, eight or ten to a row.</summary>
    protected static readonly Vector2
        Half = new(734.4f, 130), Third = new(403.92f, 117), Fifth = new(293.76f, 117), Eighth = new(183.6f, 118.18f),
        Tenth = new(146.88f, 91);

    DebugManager _tool = null!;
    DebugGui _gui = null!;
    Action? _pressedByKey;

    /// <summary>The page that this one is a part of, and shares its cursor with.</summary>
    internal DebugPage? Parent { get; set; }

    internal DebugScroll Scroll { get; } = new();

    /// <summary>These wait until a button, or a slider, is under the cursor.</summary>
    internal bool KeyPress { get; set; }
    internal int KeySlide { get; set; }

    /// <summary>Keys have led the cursor somewhere: it comes into view.</summary>
    internal bool CursorMoved { get; set; }

    internal static MapScene? LiveField => UserSceneManager.InstanceOrNull?.GetScene<MapScene>();

    /// <summary>The field, when the party can leave it for another place; otherwise the tool says that it cannot.</summary>
    internal static MapScene? FieldToLeave()
    {
        if (LiveField is { TakesMapChange: true } field)
            return field;
        Toast.Show("今は移動できません");
        return null;
    }
    internal static MainPlayerController? LiveLeader => CharacterManager.InstanceOrNull?.MainPlayer_GetCtrl();

    /// <summary>Null also while a battle is still being set up.</summary>
    internal static BattleScene? LiveBattle =>
        UserSceneManager.InstanceOrNull?.GetScene<BattleScene>() is { m_player_uis.Length: > 0 } battle ? battle : null;

    protected static DebugChoices Choices => DebugManager.Instance.Choices;

    protected virtual string BackText => "戻る";
    protected virtual float FontSize => BTN_MIN_FONT;

    /// <summary>The back button has a row of its own, so the cursor stands on nothing until it is moved down.</summary>
    protected virtual bool BackInRow => Parent?.BackInRow ?? false;

    /// <summary>Though opened by another page, this one is no part of it: the cursor starts anew on the way in and out.</summary>
    protected internal virtual bool StandsAlone => false;

    /// <summary>The page darkens the game behind it.</summary>
    protected virtual bool Boxed => true;

    /// <summary>A number with up to seven digits, the same in every language.</summary>
    internal static string Decimal(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    protected static int PowerOfTen(int exponent) => (int)Math.Pow(10, exponent);

    internal void DrawPage(DebugManager tool, DebugGui gui)
    {
        (_tool, _gui) = (tool, gui);
        gui.Area(10, 10, 1900, 1060, Boxed, () =>
        {
            gui.Area(1700, 0, 200, 50, false, () => UseButton(BackText, BTN_MIN_FONT, new Vector2(200, 50), tool.Back, eColorList.Gray));
            if (BackInRow)
                tool.Cursor.EndRow();
            gui.Area(10, 10, SCROLL_W, SCROLL_H, Boxed, () =>
            {
                DrawHeader();
                gui.ScrollView(Scroll, SCROLL_W, SCROLL_H, Draw);
            });
        });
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
    protected void OpenEmpty() => Open(new EmptyPage());
    protected void Back() => _tool.Back();

    protected void UseHorizontalScope(Action widgets)
    {
        _gui.Row(widgets);
        _tool.Cursor.EndRow();
    }

    /// <summary>One widget for each number below a count, so many to a row.</summary>
    protected void Rows(int count, int columns, Action<int> widget)
    {
        for (var first = 0; first < count; first += columns)
            UseHorizontalScope(() =>
            {
                for (var i = first; i < Math.Min(first + columns, count); i++)
                    widget(i);
            });
    }

    protected void Button(string text, Action? pressed, eColorList color = eColorList.Gray, Vector2? size = null, bool alignLeft = false) =>
        UseButton(text, FontSize, size ?? Half, pressed, color, alignLeft);

    /// <summary>A button that tells by its colour and text whether something is on.</summary>
    protected void Switch(bool on, string onText, string offText, Action<bool> set, Vector2? size = null) =>
        Button(on ? onText : offText, () => set(!on), on ? eColorList.Red : eColorList.Gray, size);

    protected void Switch(bool on, string text, Action<bool> set, Vector2? size = null) => Switch(on, text, text, set, size);

    /// <summary>A row of two buttons: one switches something on, the other off.</summary>
    protected void OnAndOff(string onText, string offText, Action<bool> set) => UseHorizontalScope(() =>
    {
        Button(onText, () => set(true));
        Button(offText, () => set(false));
    });

    /// <summary>A row that leads to the page before and the page after, round and round.</summary>
    protected void PageTurner(int page, int pages, Action<int> turnTo) => Rows(2, 2, i =>
        Button(i == 0 ? "前のページ" : "次のページ", () => turnTo((page + pages + 2 * i - 1) % pages), size: new Vector2(660.96f, 91)));

    /// <summary>A slider whose caption ends in its value.</summary>
    protected float Tuner(string name, float value, float min, float max) => UseSlider(name + Decimal(value), value, min, max);

    /// <returns>The value as the player left it.</returns>
    protected float UseSlider(string text, float value, float min, float max, Vector2? size = null)
    {
        var wanted = size ?? Half;
        _gui.Column(() =>
        {
            _gui.Label(text, wanted.X, wanted.Y / 2, SLI_MAIN_FONT);
            value = _gui.Slider(value, min, max, wanted.X, wanted.Y / 2);
        });
        if (!HasCursor() || KeySlide == 0)
            return value;
        value += (max - min) / 10 * KeySlide;
        KeySlide = 0;
        return Math.Min(Math.Max(value, min), max);
    }

    protected void Text(string text) => _gui.Label(text, SCROLL_W, SCROLL_H, LABEL_FONT);

    /// <summary>A gap of this width and half this height.</summary>
    protected void UseSpace(float width, float height) => _gui.Space(width, height / 2);

    void UseButton(string text, float fontSize, Vector2 size, Action? pressed, eColorList color, bool alignLeft = false)
    {
        Action? clicked = pressed == null ? null : () => _tool.Try(pressed);
        _gui.Button(text, size.X, size.Y, fontSize, color.GetColor().WithAlpha(DebugManager.Alpha), clicked, alignLeft);
        if (HasCursor() && KeyPress)
            (_pressedByKey, KeyPress) = (pressed, false);
    }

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
