using System.Numerics;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// Entries below each other, each with its name at the left and buttons at the right. A button tells the kind of its entry as the group
/// and its value as the index.
/// </summary>
sealed class SettingsList
{
    const float SLIDER_STEP = 10, Indent = 2 * Kit.Gap, TitleHeight = 56;
    const int Less = 10, More = 11;

    static readonly Vector2 Left = new(0, 0.5f);

    readonly SceneObject _view;
    readonly UiRect _content;
    readonly ScrollViewCustom _scroll;
    readonly BtnConnector _cursor;
    readonly List<ButtonController[]> _lines = [];
    readonly Dictionary<(int Kind, int Value), Action> _presses = [];
    readonly List<(ChoiceRow Row, Func<int> Get)> _choices = [];
    readonly float _entryHeight, _valueWidth;

    public SettingsList(UiRect window, Action<SettingsList> build, float entryHeight = Kit.RowHeight + Kit.Gap, float valueWidth = 900)
    {
        (_entryHeight, _valueWidth) = (entryHeight, valueWidth);
        var view = window.Box("view").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin);
        _view = view.Object;
        _content = view.Box("content").Pin(0, 1).Sized(view.Size.X - Kit.Margin - Kit.Gap, 0);
        _scroll = view.Scroll(_content);
        build(this);
        _content.Column().CalcProc();
        _scroll.SetVerticalScrollBarActive();
        _cursor = view.Cursor();
        _cursor.Links.AddLines(_lines);
        _cursor.Initialize();
    }

    public bool Shown
    {
        set
        {
            _view.Active = value;
            // A choice whose press was cut off by a change of tab is still lit, though nothing was stored.
            foreach (var (row, get) in _choices)
                row.Chosen = get();
        }
    }

    public void KeyProc()
    {
        _cursor.KeyProc();
        if (_cursor.GetKeyDir() is BtnLinks.eKeyDir.Up or BtnLinks.eKeyDir.Down && _cursor.Links[_cursor.GetCursorP()] is { } button)
            _scroll.NodeShowPosMove_UseRect(button.Object.Rect, 1);
    }

    public void Press(int kind, int value) => _presses.GetValueOrDefault((kind, value))?.Invoke();

    public void AddTitle(int text)
    {
        var above = _content.Object.ChildCount > 0 ? Kit.Gap : 0;
        var title = _content.Box("title").Sized(_content.Size.X, above + TitleHeight + Kit.Gap / 2)
            .Box("text").Fill(0, Kit.Gap / 2, 0, above);
        title.Text(text, color: Kit.Orange, alignment: Left);
        title.Box("line").Pin(0, 0).Sized(_content.Size.X, 3).Fill(Kit.Rule);
    }

    /// <summary>An entry that cannot be set, with a mark that says how it stands.</summary>
    public void AddMark(int name, int mark)
    {
        var box = AddEntry(GetLocaleText(name)).Value.Row();
        box.Box("use").Fill().Text(mark, Kit.TextSmall, Kit.Green);
    }

    /// <summary>A setting with a few values. A press on the value that holds changes nothing.</summary>
    public void AddChoice(int kind, int name, Func<int> get, Action<int> set, params ReadOnlySpan<(int Value, int Text)> choices)
    {
        ChoiceRow? row = null;
        row = AddRow(kind, name, value =>
        {
            if (value != get())
                set(value);
            row!.Chosen = get();
        }, choices);
        row.Chosen = get();
        _choices.Add((row, get));
    }

    /// <summary>Buttons side by side whose every press is told.</summary>
    public ChoiceRow AddRow(int kind, int name, Action<int> press, params ReadOnlySpan<(int Value, int Text)> choices)
    {
        var row = new ChoiceRow(AddEntry(GetLocaleText(name)).Value, kind, choices);
        _lines.Add(row.Buttons);
        foreach (var (value, _) in choices)
            _presses.Add((kind, value), () => press(value));
        return row;
    }

    /// <param name="format">The text of the value, with a placeholder for it.</param>
    /// <param name="set">Told every new value, and once at the start.</param>
    public Slider AddSlider(int kind, int name, int format, int start, Action<int> set)
    {
        var box = AddEntry(GetLocaleText(name)).Value;
        var slider = box.Box("slider").Pin(0, 0.5f).At(110, 0).Sized(box.Size.X - 356, 42).Slider();
        var text = box.Box("value").Pin(1, 0.5f).Sized(110, Kit.RowHeight).Text("", alignment: new(1, 0.5f));
        slider.Value = start;
        slider.Changed += Store;
        Store(slider.Value);
        _lines.Add([AddArrow(0, Less, "arrow_left", -SLIDER_STEP), AddArrow(box.Size.X - 220, More, "arrow_right", SLIDER_STEP)]);
        return slider;

        void Store(float now)
        {
            var value = Math.Clamp((int)now, 0, 100);
            text.Text = GetLocaleText(format).Replace("【音量】", $"{value}").Replace("【透明度】", $"{value}");
            set(value);
        }

        ButtonController AddArrow(float x, int index, string sign, float step)
        {
            _presses.Add((kind, index), () => slider.Value += step);
            return box.Box(sign).Pin(0, 0.5f).At(x, 0).Sized(84, Kit.RowHeight).SignButton(sign, index, kind);
        }
    }

    /// <returns>The label of the entry's name.</returns>
    public Label AddButton(int kind, string name, int caption, Action press)
    {
        var (label, box) = AddEntry(name);
        var button = box.Box("btn").Fill().Button(0, kind);
        button.Caption(caption, Kit.TextSmall);
        _lines.Add([button]);
        _presses.Add((kind, 0), press);
        return label;
    }

    (Label Name, UiRect Value) AddEntry(string name)
    {
        var line = _content.Box("entry").Sized(_content.Size.X, _entryHeight);
        var label = line.Box("name").Fill(left: Indent, right: _valueWidth + Indent).Text("", alignment: Left);
        label.SetFitted(name, Kit.TextNormal);
        return (label, line.Box("value").Pin(1, 0.5f).Sized(_valueWidth, Kit.RowHeight));
    }
}
