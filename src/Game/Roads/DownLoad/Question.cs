/*
 * Builds a window with one or two buttons and turns keys, taps and the cancel key into yes, no or
 * nothing yet. The caller runs Show, calls Ask once a frame until it is not null, and then runs
 * Hide; Open and Close switch at once, without a fade. The answer comes through the shared
 * UIManager and does not tell which window it belongs to, so the caller keeps track of that.
 */
using System.Collections;
using Fernway.Frame;
using Fernway.Ui;

namespace Fernway.Roads;

/// <summary>A window with a question, or only something to confirm. The cancel key stands for its first button.</summary>
sealed class Question
{
    const float FadeTime = 0.1f;
    const float Width = 1100, Height = 480, ButtonWidth = 360;

    readonly CanvasGroup _group;
    readonly BtnConnector _cursor;
    readonly Label _text;
    /// <summary>
    /// No comes first if there is one, then yes. The cancel key and the cursor's start rely on this
    /// order.
    /// </summary>
    readonly List<ButtonController> _buttons = [];

    /// <param name="startsOnNo">The cursor begins on the safer answer.</param>
    public Question(SceneObject parent, string name, int yes, int? no = null, bool startsOnNo = false)
    {
        var screen = Kit.Screen(parent, name, 0, _ => { });
        _group = screen.Object.Get<CanvasGroup>()!;
        var window = screen.Box("window").Sized(Width, Height).Window();
        _text = window.Box("text").Fill(Kit.Margin, Kit.ButtonHeight + 2 * Kit.Margin, Kit.Margin, Kit.Margin).Text("");
        _cursor = screen.Cursor();
        if (no is { } text)
            AddButton(window, text, eButtonUniqueType.Menu_Common_No, ConstantName.SE_CANCEL, -1);
        AddButton(window, yes, eButtonUniqueType.Menu_Common_Yes, ConstantName.SE_CURSOR_CONFIRM, no == null ? 0 : 1);
        _cursor.Links.AddRow([.. _buttons]);
        // With two buttons, no is at 0 and yes at 1; with a single one both cases give 0.
        _cursor.m_btn_init_id = startsOnNo ? 0 : _buttons.Count - 1;
        Close();
    }

    public string Text { set => _text.Text = value; }

    /// <summary>When it comes again, the hand is where it was left.</summary>
    public void Open()
    {
        _group.Object.Active = true;
        _cursor.Initialize(_cursor.GetCursorP());
    }

    public void Close() => _group.Object.Active = false;

    public IEnumerator Show()
    {
        Open();
        _group.Interactable = false;
        yield return _cursor.Run(Util.Fade(_group, 1, FadeTime));
        _group.Interactable = true;
        UIManager.Instance.ResetButtonData();
    }

    /// <summary>
    /// Leaves the group not interactable; Show turns that on again, Open does not.
    /// </summary>
    public IEnumerator Hide()
    {
        _group.Interactable = false;
        yield return _cursor.Run(Util.Fade(_group, 0, FadeTime));
        Close();
    }

    /// <summary>One frame of keys and taps. Null until there is an answer.</summary>
    public bool? Ask()
    {
        _cursor.KeyProc();
        // Clicks the first button, so that the answer is read from the same event as a tap: no
        // with two buttons, yes when there is only one.
        if (GamePadController.PUSH_CROSS_ONE())
            UIManager.RequestBtnClick(_buttons[0].Object);
        return (eButtonUniqueType)UIManager.Instance.GetButtonEvent(eButtonActionType.Unique, false) switch
        {
            eButtonUniqueType.Menu_Common_Yes => true,
            eButtonUniqueType.Menu_Common_No => false,
            _ => null,
        };
    }

    /// <summary>
    /// A side of -1 is left, 0 the middle, 1 right. A pair stands one button width and two margins
    /// apart, so two margins stay free between them.
    /// </summary>
    void AddButton(UiRect window, int text, eButtonUniqueType id, int sound, int side)
    {
        var box = window.Box(id.ToString()).Sized(ButtonWidth, Kit.ButtonHeight);
        box.Pin(0.5f, 0).At(side * (ButtonWidth / 2 + Kit.Margin), Kit.Margin);
        var button = box.Button(id, sound);
        button.Caption(text);
        _buttons.Add(button);
    }
}
