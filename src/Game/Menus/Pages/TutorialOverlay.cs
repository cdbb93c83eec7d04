/*
 * Shows a lesson text in a window over the screen and holds OK back for a short time. The
 * constructor builds the window, fills it and starts the wait; the owner then calls Step until it
 * returns true, and Destroy afterwards. The window does not remove itself.
 */
namespace Fernway.Menus;

/// <summary>A lesson over a page. It is shown once in a game, so OK cannot be pressed before there was time to see it.</summary>
sealed class TutorialOverlay
{
    /// <summary>
    /// The wait is in seconds of game time.
    /// </summary>
    const float TUTO_WAIT_TIME = 1.5f, TUTO_SCROLL_SPEED = 15;
    const float Width = 1360, MostTextHeight = 560;

    readonly UiRect _screen;
    ScrollText _text = null!;
    ButtonController _ok = null!;
    BtnConnector m_tuto_hk = null!;

    /// <summary>The game time at which OK becomes usable; -1 afterwards.</summary>
    double m_tuto_wait_time;

    public TutorialOverlay(SceneObject menu, int order, string text)
    {
        // Build runs as a callback within this call and sets the text, the button and the cursor,
        // which the following lines already use.
        _screen = Kit.Screen(menu, "tutorial", order, screen => Build(screen, text));
        _text.SetText(text);
        m_tuto_hk.Initialize();
        _ok.Get<Button>()!.Interactable = false;
        m_tuto_wait_time = Engine.Current.Time.Now + TUTO_WAIT_TIME;
    }

    /// <summary>One frame; true when the player has read it.</summary>
    public bool Step()
    {
        // Scrolling comes before the wait check, so a long text can be read while OK is still
        // locked.
        _text.Scroll.HardkeyScroll(TUTO_SCROLL_SPEED);
        if (m_tuto_wait_time > 0)
        {
            if (Engine.Current.Time.Now < m_tuto_wait_time)
                return false;
            // A value below zero keeps this block from running again, so OK is unlocked just once.
            m_tuto_wait_time = -1;
            _ok.Get<Button>()!.Interactable = true;
            // Clears the button data gathered during the wait, so that the answer is read from
            // input after the unlocking.
            UIManager.Instance.ResetButtonData();
        }
        m_tuto_hk.KeyProc();
        _ok.PressWithCross();
        return UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false) == (int)eButtonUniqueType.Menu_Common_Yes;
    }

    public void Destroy() => _screen.Object.Destroy();

    void Build(UiRect screen, string text)
    {
        const float Side = 2 * Kit.Margin, Top = 1.5f * Kit.Margin, Bottom = Kit.ButtonHeight + 2 * Kit.Margin;
        var letters = new TextBlock { Size = Kit.TextNormal };
        // The text is broken here as well, only to learn its height before the window is sized.
        var lines = LineBreakText.GetFormattedText(text, Width - 2 * Side - Kit.Margin, word => letters.Measure(word).X);
        // The window grows with the text up to a limit: a measured height of 203.4 gives 205,
        // while 900 gives 560 and the rest is scrolled.
        var height = Math.Min(MathF.Ceiling(letters.Measure(lines).Y) + 1, MostTextHeight);

        screen.Box("back_filter").Fill().Fill(Kit.Shade).Cover();
        var window = screen.Box("window").Sized(Width, Top + height + Bottom).Window();
        _text = new ScrollText(window.Box("scroll_view").Fill(Side, Bottom, Side, Top), Kit.TextNormal);
        _ok = window.Box("ok").Pin(0.5f, 0).At(0, Kit.Margin).Sized(320, Kit.ButtonHeight).Button(eButtonUniqueType.Menu_Common_Yes);
        _ok.Caption(LocaleTextNames.TUTO_OK_BTN_ID);
        m_tuto_hk = screen.Cursor();
        m_tuto_hk.Links.Add(_ok);
    }
}
