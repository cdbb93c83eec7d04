using System.Globalization;
using System.Numerics;

namespace Engine2D;

/// <summary>
/// A line of text that the player writes. A press puts the keyboard there; Enter, Escape or a press elsewhere takes it away. Keys that
/// click buttons never begin the writing.
/// </summary>
public sealed class TextField : Component, IPressable
{
    const double BlinkTime = 0.5;

    int _caret;
    double _blinkFrom;

    /// <summary>Shows the text; its rectangle is the field.</summary>
    public required Label Label { get; init; }

    /// <summary>Shows where the next letter comes, as high as it wants to be.</summary>
    public required UiRect Caret { get; init; }

    /// <summary>The most characters that it takes, 0 for any number. A letter may be several, and is taken whole or not at all.</summary>
    public int CharacterLimit { get; set; }

    public bool Focused { get; private set; }

    public event Action<string>? TextChanged;
    public event Action<string>? EditEnded;

    public string Text
    {
        get => Label.Text;
        set
        {
            value = Cut(value, CharacterLimit);
            _caret = value.Length;
            if (value == Label.Text)
                return;
            Label.Text = value;
            TextChanged?.Invoke(value);
        }
    }

    public bool TakesClicks => Live;
    public void Click() { }
    public void PointerDown(Pointer pointer) => Focus();

    public void Focus()
    {
        if (Focused)
            return;
        Focused = true;
        _caret = Text.Length;
        _blinkFrom = Engine.Current.Time.Real;
        Engine.Current.Ui.Pointer.Selected = this;
        Engine.Current.Input.BeginTyping();
    }

    public void Unfocus()
    {
        if (!Focused)
            return;
        Focused = false;
        Engine.Current.Input.EndTyping();
        EditEnded?.Invoke(Text);
    }

    protected internal override void Created()
    {
        Label.TakesHits = true;
        Label.WithTags = false;
        Caret.Object.Active = false;
    }

    protected internal override void Hidden() => Unfocus();

    protected internal override void Step()
    {
        if (Focused && Engine.Current.Ui.Pointer.Selected != this)
            Unfocus();
        if (Focused)
            Edit(Engine.Current.Input);
        ShowCaret();
    }

    void Edit(Input input)
    {
        var (text, keys) = (input.Text, input.TypedKeys);
        if (text.Length > 0)
            Replace(_caret, _caret, string.Concat(text.Where(c => !char.IsControl(c))));
        else if ((keys & Keys.Backspace) != 0)
            Replace(Before(_caret), _caret, "");
        else if ((keys & Keys.Delete) != 0)
            Replace(_caret, After(_caret), "");
        else if ((keys & Keys.Left) != 0)
            MoveTo(Before(_caret));
        else if ((keys & Keys.Right) != 0)
            MoveTo(After(_caret));
        else if ((keys & Keys.Home) != 0)
            MoveTo(0);
        else if ((keys & Keys.End) != 0)
            MoveTo(Text.Length);
        if ((keys & (Keys.Enter | Keys.Escape)) != 0)
            Unfocus();
    }

    void Replace(int from, int to, string by)
    {
        var tail = Text[to..];
        Text = Text[..from] + Cut(by, CharacterLimit - from - tail.Length) + tail;
        // A listener may have taken out more than was typed.
        MoveTo(Math.Max(0, Text.Length - tail.Length));
    }

    void MoveTo(int place)
    {
        _caret = place;
        _blinkFrom = Engine.Current.Time.Real;
    }

    // What the player sees as one letter may be several characters.
    int After(int place) => place + (place < Text.Length ? StringInfo.GetNextTextElementLength(Text, place) : 0);

    int Before(int place)
    {
        var at = 0;
        while (After(at) < place)
            at = After(at);
        return place > 0 ? at : 0;
    }

    /// <summary>As many whole letters as there is room for.</summary>
    string Cut(string text, int room)
    {
        if (CharacterLimit == 0)
            return text;
        var end = 0;
        while (end < text.Length && end + StringInfo.GetNextTextElementLength(text, end) is var next && next <= room)
            end = next;
        return text[..end];
    }

    void ShowCaret()
    {
        Caret.Object.Active = Focused && (Engine.Current.Time.Real - _blinkFrom) % (2 * BlinkTime) < BlinkTime;
        if (!Caret.Object.Active)
            return;
        var free = Label.Object.Rect.Size.X - Label.Measure(Text).X;
        Caret.Pin(0, 0.5f).AnchoredPosition = new Vector2(free * Label.Alignment.X + Label.Measure(Text[.._caret]).X, 0);
    }
}
