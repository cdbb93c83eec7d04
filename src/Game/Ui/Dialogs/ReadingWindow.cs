using Fernway.Script;

namespace Fernway.Ui;

/// <summary>A longer text over the whole screen, which scrolls if it must, with an OK button: a lesson of the menu, or the terms.</summary>
public sealed class ReadingWindow
{
    const float TUTO_SCROLL_SPEED = 15;
    const float Width = 1360, MostTextHeight = 680, Side = 2 * Kit.Margin, TitleHeight = 76, Bottom = Kit.ButtonHeight + 2 * Kit.Margin;

    readonly UiRect _screen;
    ScrollText _text = null!;
    ButtonController _ok = null!;
    BtnConnector _cursor = null!;

    /// <summary>The game time at which OK becomes usable; -1 afterwards.</summary>
    double _waitUntil;

    /// <param name="wait">Seconds during which the window cannot be closed.</param>
    public ReadingWindow(SceneObject host, int order, string text, float wait = 0, string title = "", float size = Kit.TextNormal)
    {
        _screen = Kit.Screen(host, "reading", order, screen => Build(screen, text, title, size));
        _text.SetText(text);
        _cursor.Initialize();
        _ok.SetUsable(wait <= 0);
        _waitUntil = Engine.Current.Time.Now + wait;
    }

    /// <summary>One frame; true when the player has read it.</summary>
    public bool Step()
    {
        _text.Scroll.HardkeyScroll(TUTO_SCROLL_SPEED);
        if (_waitUntil >= 0)
        {
            if (Engine.Current.Time.Now < _waitUntil)
                return false;
            _waitUntil = -1;
            _ok.SetUsable(true);
            UIManager.Instance.ResetButtonData();
        }
        _cursor.KeyProc();
        _ok.PressWithCross();
        return UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false) == (int)eButtonUniqueType.Menu_Common_Yes;
    }

    public void Destroy() => _screen.Object.Destroy();

    void Build(UiRect screen, string text, string title, float size)
    {
        var letters = new TextBlock { Size = size };
        var lines = LineBreakText.GetFormattedText(text, Width - 2 * Side - Kit.Margin, word => letters.Measure(word).X);
        var height = Math.Min(MathF.Ceiling(letters.Measure(lines).Y) + 1, MostTextHeight);
        var top = 1.5f * Kit.Margin + (title == "" ? 0 : TitleHeight);

        screen.Box("back_filter").Fill().Fill(Kit.Shade).Cover();
        var window = screen.Box("window").Sized(Width, top + height + Bottom).Window();
        window.Box("title").Pin(0.5f, 1).At(0, -Kit.Margin).Sized(Width - 2 * Side, TitleHeight).Text(title, color: Kit.Orange);
        _text = new ScrollText(window.Box("scroll_view").Fill(Side, Bottom, Side, top), size);
        _ok = window.Box("ok").Pin(0.5f, 0).At(0, Kit.Margin).Sized(320, Kit.ButtonHeight).Button(eButtonUniqueType.Menu_Common_Yes);
        _ok.Caption(LocaleTextNames.TUTO_OK_BTN_ID);
        _cursor = screen.Cursor();
        _cursor.Links.Add(_ok);
    }
}
