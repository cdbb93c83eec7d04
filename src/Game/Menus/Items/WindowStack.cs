using Fernway.Frame;
using Fernway.Ui;

namespace Fernway.Menus;

/// <summary>The windows that are open over the body of an item screen. Only the topmost one is stepped.</summary>
sealed class WindowStack
{
    readonly List<StackedWindow> _open = [];

    public WindowStack(UiRect screen) => (Screen, Body) = (screen, screen.Box("panel_main").Fill());

    public UiRect Screen { get; }

    /// <summary>What the screen shows while no window is open.</summary>
    public UiRect Body { get; }

    /// <summary>One frame of the open message or of the topmost window; false when the frame is the body's.</summary>
    public bool Step()
    {
        if (MenuMessage.Step())
            return true;
        if (_open.Count == 0)
            return false;
        _open[^1].Step();
        return true;
    }

    public void CloseAll()
    {
        while (_open.Count > 0)
            SetOpen(_open[^1], false);
    }

    public void SetOpen(StackedWindow window, bool open)
    {
        _open.Remove(window);
        if (open)
        {
            _open.Add(window);
            window.Space.Object.BringToFront();
        }
        else
            window.Space.Object.Active = false;

        var seen = true;
        for (var i = _open.Count - 1; i >= 0; i--)
        {
            _open[i].Space.Object.Active = seen;
            seen &= !_open[i].StandsAlone;
        }
        Body.Object.Active = seen;
    }
}

/// <summary>
/// How a <see cref="StackedWindow"/> treats what lies behind it, which is out of play in every case. Beside a clear one a tap means back.
/// </summary>
enum Backdrop { Clear, Shaded, Hidden }

/// <summary>One window of a <see cref="WindowStack"/>: a cover over the whole screen, with a back button of its own.</summary>
sealed class StackedWindow
{
    readonly WindowStack _stack;

    /// <param name="step">One frame of keys and taps while the window is the topmost one.</param>
    public StackedWindow(WindowStack stack, string name, Backdrop backdrop, Action step)
    {
        (_stack, Step, StandsAlone) = (stack, step, backdrop == Backdrop.Hidden);
        Space = stack.Screen.Box(name).Fill();
        if (backdrop == Backdrop.Shaded)
            Space.Fill(Kit.Shade);
        Space.Cover().Object.Active = false;
        if (backdrop == Backdrop.Clear)
            Space.BackBeside();
        (Back, Title) = Space.Header();
        if (backdrop == Backdrop.Clear)
            Back.NextPressCounts();
        Title.Object.Parent!.Active = StandsAlone;
    }

    public UiRect Space { get; }
    public ButtonController Back { get; }
    public Action Step { get; }

    /// <summary>The window takes the place of all behind it, and has a header of its own.</summary>
    public bool StandsAlone { get; }

    public Label Title { get; }

    public void SetOpen(bool open) => _stack.SetOpen(this, open);
    public void Open() => SetOpen(true);
    public void Close() => SetOpen(false);

    /// <summary>Lets Cross click the back button, and takes the id of the button that was pressed.</summary>
    public eButtonUniqueType Read()
    {
        Back.PressWithCross();
        UIManager.Instance.GetButtonEventAll(out _, out var id, out _);
        return id;
    }

    /// <summary>Adds the two answers of a question along the lower edge of its frame. The cursor starts on yes.</summary>
    public BtnConnector AddAnswers(UiRect frame, int yes, int no)
    {
        const float Width = 340, Apart = 220;
        var cancel = Place("cancel", -Apart).Button(eButtonUniqueType.Menu_Common_No, ConstantName.SE_CANCEL);
        cancel.Caption(no);
        var ok = Place("ok", Apart).Button(eButtonUniqueType.Menu_Common_Yes);
        ok.Caption(yes);
        var cursor = Space.Cursor();
        cursor.Links.AddRow(cancel, ok);
        cursor.m_btn_init_id = 1;
        return cursor;

        UiRect Place(string name, float x) => frame.Box(name).Pin(0.5f, 0).At(x, Kit.Margin).Sized(Width, Kit.ButtonHeight);
    }
}
