/*
 * Shows one message at a time in a window that is laid out anew for each, and turns taps, buttons
 * and keys into a yes or a no. Register stores the message, opens the dialog and has LayOut size
 * everything; after that InputProcess has to be called each frame. It asks AskButtons or AskTap,
 * where null means no answer yet, and then either turns the page or closes and runs the message's
 * callback. These steps share the message, the page number and the running page turn, so Register
 * resets the three together.
 */
using System.Collections;
using System.Numerics;
using Fernway.Frame;

namespace Fernway.Ui;

/// <summary>The window for notices and questions. Its caller steps it once a frame until it has its answer.</summary>
public sealed class SysMesController : Dialog
{
    /// <summary>
    /// Seconds, except TAP_FLASH_TIME, which multiplies the time: at 2 the tap sign rises and falls
    /// once a second.
    /// </summary>
    const float FADE_TIME = 0.1f, WAIT_TIME = 0.5f, MULTI_HIDE_TIME = 0.3f, TAP_FLASH_TIME = 2;
    const float WINDOW_ADD_SIZE_W = 100, WINDOW_ADD_SIZE_H = 200, WINDOW_ADD_SIZE_BTN_H = 250, WINDOW_MIN_SIZE_W = 650;
    const float TEXT_ADD_Y_BTN = 60;
    const float BTN_MIN_W = 320, BTN_MIN_H = 110, BTN_TEXT_MARGIN_W = 168, BTN_TEXT_MARGIN_H = 53;
    const float BTN_MARGIN_CENTER = 50, BTN_MARGIN_W = 200;
    const float SubjectHeight = 110, SubjectIconSize = 64;

    /// <summary>
    /// Starts as an empty message, not null, so that m_evt_enable and HidesField can be read before
    /// the first Register.
    /// </summary>
    SysMes _message = new("");
    int _page;
    Routine? _pageChange;

    UiRect? _subject;
    UiRect m_window = null!, m_back_filter = null!;
    Label m_text = null!;
    CanvasGroup _textGroup = null!;
    Image m_tap_img = null!;
    ButtonDownAnimation m_btn_yes = null!, m_btn_no = null!, m_back_btn = null!;
    Label m_btn_yes_text = null!, m_btn_no_text = null!;
    BtnConnector m_hk = null!;

    /// <summary>Whether the last message was a script's.</summary>
    public bool m_evt_enable => _message.Evt;

    /// <summary>Whether the field's buttons make room for it.</summary>
    public bool HidesField => _message.Scene == SysMes.eSceneType.Field;

    protected override int Order => Layer;

    /// <summary>The order of its canvas.</summary>
    public int Layer { get; init; } = FrontOrder.Notice;

    protected override void Build(UiRect screen)
    {
        m_back_filter = screen.Box("back_filter").Fill().Fill(Kit.Shade);
        m_back_filter.Object.Add(new Button { DisabledColor = Color.White });
        // Gives Menu_Back, which AskTap and AskButtons both read as a no.
        m_back_filter.Object.Add(new ButtonController
        {
            ActionType = eButtonActionType.Unique,
            UniqueType = eButtonUniqueType.Menu_Back,
            SeName = ConstantName.SE_CANCEL,
        }).NextPressCounts();

        m_window = screen.Box("window").Window().Cover();
        var text = m_window.Box("text");
        _textGroup = text.Object.Add<CanvasGroup>();
        m_text = text.Text("");
        var tap = m_window.Box("tap_img").Sign("tap_next");
        tap.Pin(0.5f, 0).At(0, 36);
        m_tap_img = tap.Object.Get<Image>()!;

        (m_btn_no, m_btn_no_text) = Answer("btn_no", eButtonUniqueType.Menu_Common_No);
        (m_btn_yes, m_btn_yes_text) = Answer("btn_yes", eButtonUniqueType.Menu_Common_Yes);
        m_back_btn = m_window.Box("back_btn").Pin(1, 1).At(-24, -24).BackButton();

        m_hk = screen.Cursor();
        // No is entry 0 and yes is entry 1; Register picks the cursor's first place by these
        // numbers, so both must change together.
        m_hk.Links.AddRow(m_btn_no, m_btn_yes);
    }

    (ButtonDownAnimation, Label) Answer(string name, eButtonUniqueType id)
    {
        var button = m_window.Box(name).Pin(0.5f, 0).Button(id);
        return (button, button.Caption(""));
    }

    /// <summary>
    /// The message needs at least one page, since laying it out shows page 0.
    /// </summary>
    public void Register(SysMes message)
    {
        (_message, _page) = (message, 0);
        // A page turn left running would raise _page in the new message, and with a single page
        // ShowPage would then read past the end.
        _pageChange?.Stop();
        if (message.Scene is SysMes.eSceneType.Field or SysMes.eSceneType.Field_UI_Skip)
            IFieldUi.Current?.Player_Stop();

        // FadeCancel and WaitCancel win over Times, and Times over the constants, each for its own
        // part: FadeCancel with a Times.Wait of 1 opens at once but still waits a second.
        Open(message.FadeCancel ? 0 : message.Times?.FadeIn ?? FADE_TIME, message.WaitCancel ? 0 : message.Times?.Wait ?? WAIT_TIME);
        LayOut(message);
        // A page turn that was stopped halfway leaves the text partly faded.
        _textGroup.Alpha = 1;
        m_tap_img.Color = Color.Clear;
        m_back_filter.Object.Active = message.UseBackFilter;
        m_back_filter.Object.Get<Button>()!.Interactable = !message.FilterTouchCancel;
        m_back_btn.Object.Active = message.UseBackBtn;
        m_hk.Initialize(message.StartsOnNo ? 0 : 1);
        m_hk.Cursor.Object.Active = message.ButtonCount > 0;
        // With Times the yes button starts dead; AskButtons wakes it in the first frame in which
        // input is taken.
        m_btn_yes.Get<Button>()!.Interactable = message.Times == null;
    }

    /// <summary>Large enough for its largest page and its buttons.</summary>
    void LayOut(SysMes message)
    {
        m_text.Alignment = new Vector2(message.HorizontalAlign / 2f, 0.5f);
        // Width and height are taken separately: pages of 400 x 50 and 300 x 120 give 400 x 120,
        // so the window keeps its size when a page turns.
        var text = Vector2.Zero;
        foreach (var page in message.Pages)
            text = Vector2.Max(text, m_text.Measure(WithLines(page)));
        m_text.Object.Rect.Size = text;
        var subject = PlaceSubject(message);
        text = new Vector2(Math.Max(text.X, subject.X), text.Y + subject.Y);

        var size = text + new Vector2(WINDOW_ADD_SIZE_W, WINDOW_ADD_SIZE_H);
        // PlaceButtons also sets captions, sounds and places, not just the width. Two buttons of
        // the least width take 320 + 320 + 100 = 740, which makes the window at least 940 wide.
        if (message.ButtonCount > 0)
            size = new Vector2(Math.Max(size.X, PlaceButtons(message) + BTN_MARGIN_W), size.Y + WINDOW_ADD_SIZE_BTN_H);
        m_btn_yes.Object.Active = message.ButtonCount > 0;
        m_btn_no.Object.Active = message.ButtonCount > 1;
        m_window.Size = size with { X = Math.Max(size.X, WINDOW_MIN_SIZE_W) };
        // Raised by half the subject's height, so that text and subject are centred as one block:
        // 55 with a subject, 115 with buttons as well.
        m_text.Object.Rect.At(0, (message.ButtonCount > 0 ? TEXT_ADD_Y_BTN : 0) + subject.Y / 2);
        ShowPage();
    }

    /// <returns>The room that icon and name take below the text.</returns>
    Vector2 PlaceSubject(SysMes message)
    {
        // The row is built anew for each message, so the last one has to go even if the new
        // message has no subject.
        _subject?.Object.Destroy();
        _subject = null;
        if (message.Subject is not var (icon, name))
            return Vector2.Zero;
        _subject = m_text.Object.Rect.Box("subject").Pin(0.5f, 0).At(0, -SubjectHeight);
        var label = _subject.Box("name").Fill(left: SubjectIconSize + Kit.Gap).Text(name, 44, Kit.Green);
        new ItemIcon(_subject.Box("Icon").Sized(SubjectIconSize, SubjectIconSize).Pin(0, 0.5f)).SetIconDataAtTexture(icon);
        _subject.Sized(SubjectIconSize + Kit.Gap + label.Measure(name).X, SubjectIconSize + Kit.Gap);
        // The height is not the row's own but the distance it was moved down from the text.
        return _subject.Size with { Y = SubjectHeight };
    }

    /// <returns>The width that they take.</returns>
    float PlaceButtons(SysMes message)
    {
        (m_btn_yes.SeName, m_btn_no.SeName) = (message.YesSe, message.NoSe);
        var yes = Fit(m_btn_yes, m_btn_yes_text, message.YesText);
        var no = Fit(m_btn_no, m_btn_no_text, message.NoText);
        var both = message.ButtonCount > 1;
        // Places count from the middle of the window. Two buttons of 320 sit at 210 and -210,
        // which leaves 100 between them; a single one sits at 0.
        Place(m_btn_yes, both ? yes / 2 + BTN_MARGIN_CENTER : 0);
        Place(m_btn_no, -no / 2 - BTN_MARGIN_CENTER);
        return both ? yes + no + 2 * BTN_MARGIN_CENTER : yes;
    }

    /// <summary>
    /// A text 200 wide gives a button of 368, one of 100 stays at the least width of 320. Null
    /// becomes an empty caption, as for the hidden no button of a notice.
    /// </summary>
    static float Fit(ButtonDownAnimation button, Label label, string? text)
    {
        label.Text = text ?? "";
        var size = label.Measure(label.Text) + new Vector2(BTN_TEXT_MARGIN_W, BTN_TEXT_MARGIN_H);
        button.Object.Rect.Size = size = Vector2.Max(size, new Vector2(BTN_MIN_W, BTN_MIN_H));
        return size.X;
    }

    static void Place(ButtonDownAnimation button, float x)
    {
        button.Object.Rect.At(x, 60);
        button.Reset();
    }

    /// <summary>One frame of keys and taps.</summary>
    /// <returns>True once, when there is an answer and the window goes.</returns>
    public bool InputProcess()
    {
        if (!TakesInput || _pageChange is { Running: true })
            return false;
        if ((_message.ButtonCount > 0 ? AskButtons() : AskTap()) is not { } answer)
            return false;
        m_tap_img.Color = Color.Clear;
        // Before the last page a yes and a no both just turn the page; only the answer on the last
        // page reaches a callback.
        if (_page + 1 < _message.Pages.Length)
        {
            _pageChange = Run(TurnPage());
            return false;
        }
        // Closes before the callback runs; the other way round, it would shut a message that the
        // callback has just registered here.
        Close(_message.FadeCancel ? 0 : _message.Times?.FadeOut ?? FADE_TIME);
        // The answer may open the next message.
        (answer ? _message.Yes : _message.No)?.Invoke();
        return true;
    }

    /// <summary>
    /// True for a tap, Circle or the back key, false for the back button. The back key is read as
    /// held, so holding it leafs through page after page.
    /// </summary>
    bool? AskTap()
    {
        m_tap_img.Color = Color.White.WithAlpha(Util.PingPong(Engine.Current.Time.Now * TAP_FLASH_TIME, 1));
        if (TouchManager.InstanceOrNull?.CheckTouch(eTouch.Click, false) == true
            || GamePadController.PUSH_CIRCLE_ONE() || GamePadController.GetNowKey_Android_Back())
            return true;
        // Does not answer by itself: the click that it asks for comes back through ReadButton.
        if (_message.UseBackBtn && GamePadController.PUSH_CROSS_ONE())
            UIManager.RequestBtnClick(m_back_btn.Object);
        return ReadButton() == eButtonUniqueType.Menu_Back ? false : null;
    }

    bool? AskButtons()
    {
        if (m_btn_yes.Get<Button>() is { Interactable: false } yes)
        {
            yes.Interactable = true;
            UIManager.Instance.ResetButtonData();
        }
        // Once a button has been pressed, the cursor and Cross are ignored, so that no second
        // answer can overtake the first.
        if (!AnswerIsOnItsWay)
        {
            m_hk.KeyProc();
            // Cross presses the first way back that the message offers. A notice with one button
            // and neither back button nor usable shade gets its yes pressed.
            if (GamePadController.PUSH_CROSS_ONE())
                UIManager.RequestBtnClick(
                    _message.UseBackBtn ? m_back_btn.Object
                    : _message is { UseBackFilter: true, FilterTouchCancel: false } ? m_back_filter.Object
                    : _message.ButtonCount > 1 ? m_btn_no.Object : m_btn_yes.Object);
        }
        // The shade behind the window tells a press at once, and so would come before the answer.
        m_back_filter.Object.Get<Button>()!.Interactable = !_message.FilterTouchCancel && !AnswerIsOnItsWay;
        return ReadButton() switch
        {
            eButtonUniqueType.Menu_Common_Yes => true,
            eButtonUniqueType.Menu_Common_No or eButtonUniqueType.Menu_Back => false,
            _ => null,
        };
    }

    /// <summary>The first press answers, although its button tells it only in a moment.</summary>
    bool AnswerIsOnItsWay => m_btn_yes.IsAboutToTell || m_btn_no.IsAboutToTell || m_back_btn.IsAboutToTell;

    static eButtonUniqueType ReadButton() => (eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false);

    /// <summary>
    /// Only the old page fades; the next one appears at full strength.
    /// </summary>
    IEnumerator TurnPage()
    {
        for (var fade = Util.Fade(_textGroup, 0, MULTI_HIDE_TIME, realTime: false); fade.MoveNext();)
            yield return null;
        _page++;
        ShowPage();
        _textGroup.Alpha = 1;
        // Later pages wait the usual time, even if Times gave another for the first.
        WaitBeforeInput(_message.WaitCancel ? 0 : WAIT_TIME);
    }

    void ShowPage() => m_text.Text = WithLines(_message.Pages[_page]);

    internal static string WithLines(string text) => text.Replace("%r", "\n");
}
