using System.Numerics;

namespace Fernway.Menus;

/// <summary>A tab of settings: entries below each other, each with its name at the left and buttons at the right.</summary>
sealed class SettingsList
{
    const float NameWidth = 520, EntryHeight = Kit.RowHeight + Kit.Gap, SliderStep = 10;
    const int Less = 10, More = 11;

    static readonly Vector2 Left = new(0, 0.5f);

    readonly SceneObject _view;
    readonly UiRect _content;
    readonly ScrollViewCustom _scroll;
    readonly BtnConnector _cursor;
    readonly List<ButtonController[]> _lines = [];

    /// <summary>What a press does, by the group of its button.</summary>
    readonly List<Action<int>> _entries = [];
    float _height;

    public SettingsList(UiRect window, Action<SettingsList> build)
    {
        var view = window.Box("view").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin);
        _view = view.Object;
        _content = view.Box("content").Pin(0, 1);
        _scroll = view.Scroll(_content);
        _content.Sized(view.Size.X - Kit.Margin, 0);
        build(this);
        _content.Sized(_content.Size.X, _height);
        _scroll.SetVerticalScrollBarActive();
        _cursor = view.Cursor();
        _cursor.Links.AddLines(_lines);
        _cursor.Initialize();
    }

    public bool Shown { set => _view.Active = value; }

    public void KeyProc()
    {
        _cursor.KeyProc();
        if (_cursor.GetKeyDir() is BtnLinks.eKeyDir.Up or BtnLinks.eKeyDir.Down && _cursor.Links[_cursor.GetCursorP()] is { } button)
            _scroll.NodeShowPosMove_UseRect(button.Object.Rect, 1);
    }

    public void Press(int entry, int value)
    {
        if (entry >= 0 && entry < _entries.Count)
            _entries[entry](value);
    }

    public void AddTitle(int text)
    {
        if (_height > 0)
            _height += Kit.Gap;
        _content.Box("title").Pin(0, 1).At(0, -_height).Sized(_content.Size.X, 56).Text(text, color: Kit.Orange, alignment: Left);
        _height += 56 + Kit.Gap / 2;
    }

    /// <summary>Something that cannot be set.</summary>
    public void AddNote(int text)
    {
        var note = _content.Box("note").Pin(0, 1).At(Kit.Gap * 2, -_height - Kit.Gap).Sized(_content.Size.X - Kit.Gap * 2, EntryHeight);
        note.Text(text, Kit.TextSmall, Kit.Green, Left);
        _height += EntryHeight + Kit.Gap;
    }

    public ChoiceRow AddChoice(int name, Func<int> get, Action<int> set, params ReadOnlySpan<(int Value, int Text)> choices)
    {
        var row = new ChoiceRow(AddEntry(name), _entries.Count, choices) { Chosen = get() };
        _lines.Add(row.Buttons);
        _entries.Add(value =>
        {
            if (value == get())
                return;
            set(value);
            row.Chosen = get();
        });
        return row;
    }

    /// <param name="format">The text of the value, with a placeholder for it.</param>
    public Slider AddSlider(int name, int format, Func<int> get, Action<int> set)
    {
        var box = AddEntry(name);
        var slider = box.Box("slider").Pin(0, 0.5f).At(110, 0).Sized(box.Size.X - 380, 42).Slider();
        var value = box.Box("value").Pin(1, 0.5f).Sized(150, Kit.RowHeight).Text("", alignment: new(1, 0.5f));
        slider.Value = get();
        ShowValue(get());
        slider.Changed += now =>
        {
            set((int)now);
            ShowValue((int)now);
        };
        _lines.Add([Arrow(0, Less, "arrow_left"), Arrow(box.Size.X - 260, More, "arrow_right")]);
        _entries.Add(pressed => slider.Value += pressed == More ? SliderStep : -SliderStep);
        return slider;

        void ShowValue(int now) =>
            value.Text = LocaleTextNames.GetLocaleText(format).Replace("【音量】", $"{now}").Replace("【透明度】", $"{now}");

        ButtonController Arrow(float x, int index, string sign)
        {
            var arrow = box.Box(sign).Pin(0, 0.5f).At(x, 0).Sized(84, Kit.RowHeight);
            var button = arrow.Button(index, _entries.Count);
            arrow.Box("sign").At(0, 4).Sign(sign);
            return button;
        }
    }

    public Label AddButton(string name, int caption, Action press)
    {
        var box = AddEntry(name);
        var button = box.Box("btn").Pin(1, 0.5f).Sized(380, Kit.RowHeight).Button(0, _entries.Count);
        button.Caption(caption, Kit.TextSmall);
        _lines.Add([button]);
        _entries.Add(_ => press());
        return box.Object.Parent!.FindChild("name")!.Get<Label>()!;
    }

    UiRect AddEntry(int name) => AddEntry(LocaleTextNames.GetLocaleText(name));

    /// <returns>The place for what can be pressed.</returns>
    UiRect AddEntry(string name)
    {
        var line = _content.Box("entry").Pin(0, 1).At(0, -_height).Sized(_content.Size.X, EntryHeight);
        line.Box("name").Pin(0, 0.5f).At(Kit.Gap * 2, 0).Sized(NameWidth, Kit.RowHeight).Text(name, alignment: Left);
        _height += EntryHeight;
        return line.Box("value").Pin(1, 0.5f).Sized(_content.Size.X - NameWidth - Kit.Gap * 2, Kit.RowHeight);
    }
}
