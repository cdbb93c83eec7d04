using Fernway.Field;
using Fernway.Frame;
using Fernway.Ui;

namespace Fernway.Debug;

/// <summary>
/// A tool for those who work on the game: pages over the running game that show and change its state. At rest it is a small
/// button; R1 and Square open it, too. While a page is open, keys and touches don't reach the game.
/// </summary>
public sealed class DebugManager : ManagerSingleton<DebugManager>
{
    /// <summary>Of everything coloured that the tool draws.</summary>
    internal const float Alpha = 0.8f;
    const float ScrollStep = 20;

    readonly Stack<DebugPage> _pages = [];
    DebugGui _gui = null!;
    Action _drawRestingButton = null!;
    bool _overlayFailed;

    /// <summary>The keys as they are, while the game below hears nothing.</summary>
    public KeyStates Keys { get; } = new();

    public DebugCursor Cursor { get; } = new();
    public DebugChoices Choices { get; } = new();
    public DebugLabels Labels { get; private set; } = null!;
    public DebugController_Canvas Panel { get; private set; } = null!;
    public DebugRects Rects { get; } = new();

    /// <summary>The button at rest can be made invisible; it still works.</summary>
    public bool m_btn_show_cancel { get; set; }

    public bool IsOpen => _pages.Count > 0;

    public void RequestDebugON() => Open(new DebugMenu());

    /// <summary>Shows a page. Its back button leads here again.</summary>
    public void Open(DebugPage page)
    {
        if (_pages.Count > 1 && !page.StandsAlone)
            page.Parent = _pages.Peek();
        _pages.Push(page);
        ShowTop(keepCursor: page.Parent != null);
    }

    public void Back()
    {
        var left = _pages.Pop();
        left.Closed();
        // Left by the keys: the cursor is at the top, and the view goes with it. A click keeps the view where it was.
        if (Cursor.At == 0 && _pages.TryPeek(out var below))
            below.Scroll.At = 0;
        ShowTop(keepCursor: left.Parent != null);
    }

    /// <summary>Back to the list of all pages.</summary>
    public void BackToMenu()
    {
        while (_pages.Count > 1)
            _pages.Pop().Closed();
        ShowTop();
    }

    protected override void Initialize()
    {
        _gui = Object.Add<DebugGui>();
        _gui.Pass += DrawAll;
        (Labels, Panel) = (new DebugLabels(this), new DebugController_Canvas(Object, Keys));
        Action open = RequestDebugON;
        _drawRestingButton = () => _gui.Button("デバッグ", 200, 50, DebugPage.BTN_MIN_FONT,
            m_btn_show_cancel ? null : eColorList.Gray.GetColor().WithAlpha(Alpha), open);
    }

    protected override void Step()
    {
        var input = Engine.Current.Input;
        Keys.Update(input.Pad, input.Escape, Engine.Current.Time.RealDelta);
        if (GamePadManager.Instance.Muted)
            HoldLeader();
        if (IsOpen)
            MoveCursor();
        else if (Keys.Held(GamePadController.Key.R1) && Keys.Held(GamePadController.Key.Square))
            RequestDebugON();
        else
            StepPanel();
    }

    void StepPanel()
    {
        var wasOpen = Panel.IsOpen;
        Panel.Turn_Update();
        if (Panel.IsOpen != wasOpen)
            MuteGame();
    }

    void MuteGame() => GamePadManager.Instance.Muted = IsOpen || Panel.IsOpen;

    /// <summary>The way to a click ends, which no key could end now. What a script has ordered goes on.</summary>
    static void HoldLeader()
    {
        if (CharacterManager.InstanceOrNull?.MainPlayer_GetCtrl() is { Tgt_CheckOrdered: false } leader && leader.Tgt_CheckEnable())
            leader.Tgt_Stop();
    }

    void ShowTop(bool keepCursor = false)
    {
        if (!keepCursor)
            Cursor.ToFirst();
        _gui.CoversAll = IsOpen;
        MuteGame();
    }

    void MoveCursor()
    {
        var before = Cursor.At;
        if (Keys.DownOrRepeats(GamePadController.Key.Left))
            Cursor.Left();
        if (Keys.DownOrRepeats(GamePadController.Key.Up))
            Cursor.Up();
        if (Keys.DownOrRepeats(GamePadController.Key.Right))
            Cursor.Right();
        if (Keys.DownOrRepeats(GamePadController.Key.Down))
            Cursor.Down();
        var page = _pages.Peek();
        page.CursorMoved = Cursor.At != before;
        page.KeyPress |= Keys.WentDown(GamePadController.Key.Circle);
        if (Keys.WentDown(GamePadController.Key.Cross))
        {
            // The first press goes to the back button, the second one takes it.
            page.KeyPress |= Cursor.At == 0;
            Cursor.ToBackButton();
        }
        if (Way(Keys.WentDown(GamePadController.Key.L1), Keys.WentDown(GamePadController.Key.R1)) is var slide and not 0)
            page.KeySlide = slide;
        page.Scroll.At += ScrollStep * Way(
            Keys.Held(GamePadController.Key.L2) || Keys.Held(GamePadController.Key.StickRUp),
            Keys.Held(GamePadController.Key.R2) || Keys.Held(GamePadController.Key.StickRDown));
    }

    static int Way(bool back, bool forward) => forward ? 1 : back ? -1 : 0;

    void DrawAll()
    {
        DrawOverlays();
        if (IsOpen)
            DrawPage();
        else
            _gui.Area(400, 10, 200, 50, false, _drawRestingButton);
    }

    /// <summary>
    /// Rectangles and lines look at a field that may be half built. A failure is logged once, however many frames it lasts.
    /// </summary>
    void DrawOverlays()
    {
        try
        {
            Rects.Rect_Draw(_gui);
            Labels.GUI_Label_Show(_gui);
            _overlayFailed = false;
        }
        catch (Exception e)
        {
            if (!_overlayFailed)
                Engine.Current.Device.Log($"Debug tool: {e}");
            _overlayFailed = true;
        }
    }

    void DrawPage()
    {
        Cursor.BeginPass();
        var page = _pages.Peek();
        Try(() => page.DrawPage(this, _gui));
    }

    /// <summary>The game that a page looks at may be in any state. Whatever fails there ends the page, not the game.</summary>
    internal void Try(Action action)
    {
        var depth = _pages.Count;
        try
        {
            action();
        }
        catch (Exception e)
        {
            Engine.Current.Device.Log($"Debug tool: {e}");
            Toast.Show(e.Message);
            // An action may have left its page before it failed.
            if (IsOpen && _pages.Count >= depth)
                Back();
        }
    }
}
