using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// Boxes by which the player hides items from a list: one for each answer that the items of the list give, and one for each question that
/// stands for all its answers. What is changed counts when he says so at the end.
/// </summary>
public sealed class SortUIController
{
    const int Columns = 3;
    const float Width = 1500, Height = 900, BoxWidth = 440, BoxHeight = 72;

    readonly int _kind;
    readonly UiRect _area, _content;
    readonly ScrollViewCustom _scroll;
    readonly ButtonController _back;
    readonly BtnConnector _cursor;
    readonly List<Group> _groups = [];
    readonly ItemFilter _now = ItemFilter.Current.Clone();
    bool? _answer;

    /// <param name="items">All of one kind that could be on the list, with those that are hidden now.</param>
    public SortUIController(UiRect page, IReadOnlyList<ShownItem> items)
    {
        _kind = items[0].Kind;
        _area = page.Box("sort").Fill().Fill(Kit.Shade).Cover();
        var window = _area.Box("window").Sized(Width, Height).Window();
        window.Box("title").Pin(0.5f, 1).At(0, -Kit.Margin).Sized(Width, 60).Text(MENU_UTIL_SORT_ID);
        _back = window.Box("back_btn").Pin(1, 1).At(-24, -24).BackButton();
        var view = window.Box("scroll_view").Fill(Kit.Margin, Kit.Margin, Kit.Margin, 120);
        _content = view.Box("content").Pin(0, 1);
        var lines = new List<ButtonController[]>();
        var top = 0f;
        foreach (var trait in ItemFilter.TraitsOf(_kind))
            top = AddGroup(trait, [.. items.SelectMany(trait.KeysOf).Distinct().Order()], top, lines);
        _content.Sized(Width - 3 * Kit.Margin, top);
        _scroll = view.Scroll(_content);
        _scroll.SetVerticalScrollBarActive();
        _cursor = _area.Cursor();
        _cursor.Links.AddLines(lines);
        _cursor.Initialize();
        Show();
    }

    public void Remove() => _area.Object.Destroy();

    /// <summary>One frame: whether the list has to be made anew, null as long as the player is not done.</summary>
    public bool? InputProc()
    {
        if (MenuMessage.Step() || _answer != null)
            return _answer;
        _back.PressWithCross();
        _cursor.KeyProc();
        if (_cursor.GetKeyDir() is BtnLinks.eKeyDir.Up or BtnLinks.eKeyDir.Down && _cursor.Links[_cursor.GetCursorP()] is { } box)
            _scroll.NodeShowPosMove_UseRect(box.Object.Rect, 1);
        UIManager.Instance.GetButtonEventAll(out var key, out var pressed, out var group);
        if (key != -1)
            Toggle(_groups[group], key - 1);
        else if (pressed == eButtonUniqueType.Menu_Back)
            Finish();
        return _answer;
    }

    void Finish()
    {
        if (_now.Equals(ItemFilter.Current))
            _answer = false;
        else
            MenuMessage.Ask(GetLocaleText(SORT_DIALOG_TEXT_ID), SORT_DIALOG_YES_ID, SORT_DIALOG_NO_ID, () =>
            {
                ItemFilter.Current = _now;
                _answer = true;
            }, () => _answer = false);
    }

    /// <param name="key">-1 is the box that stands for the whole group.</param>
    void Toggle(Group group, int key)
    {
        if (key == -1)
        {
            var shown = !AllShown(group);
            foreach (var (each, _) in group.Boxes)
                _now.SetShown(_kind, group.Trait, each, shown);
        }
        else
            _now.SetShown(_kind, group.Trait, key, !_now.Shows(_kind, group.Trait, key));
        Show();
    }

    bool AllShown(Group group) => group.Boxes.TrueForAll(box => _now.Shows(_kind, group.Trait, box.Key));

    void Show()
    {
        foreach (var group in _groups)
        {
            group.All.Active = AllShown(group);
            foreach (var (key, check) in group.Boxes)
                check.Active = _now.Shows(_kind, group.Trait, key);
        }
    }

    /// <returns>Where the next group begins.</returns>
    float AddGroup(ItemTrait trait, int[] keys, float top, List<ButtonController[]> lines)
    {
        var number = _groups.Count;
        var (root, all) = AddBox(0, top, GetLocaleText(trait.Title), 0, "check_yellow", Kit.Orange);
        lines.Add([root]);
        var group = new Group(trait, all, []);
        _groups.Add(group);
        top += BoxHeight + 8;
        foreach (var line in keys.Chunk(Columns))
        {
            var buttons = new ButtonController[line.Length];
            for (var i = 0; i < line.Length; i++)
            {
                (buttons[i], var check) = AddBox(i, top, trait.NameOf(line[i]), line[i] + 1, "check_red", Kit.Ink);
                group.Boxes.Add((line[i], check));
            }
            lines.Add(buttons);
            top += BoxHeight + 8;
        }
        return top + Kit.Gap;

        (ButtonController Button, SceneObject Check) AddBox(int column, float y, string name, int index, string sign, Color color)
        {
            var row = _content.Box("node").Pin(0, 1).At(column * (BoxWidth + 12), -y).Sized(BoxWidth, BoxHeight).Row();
            var frame = row.Box("btn").Pin(0, 0.5f).At(14, 0).Sized(48, 48).Frame("gauge");
            row.Box("text").Fill(left: 80).Text(name, Kit.TextSmall, color, new(0, 0.5f));
            row.Object.Add<Button>();
            var button = row.Object.Add(new ButtonController
            {
                ActionType = eButtonActionType.Select, SelectIndex = index, GroupIndex = number, SeName = ConstantName.SE_CURSOR_CONFIRM,
            });
            return (button, frame.Box("check").Sign(sign).Object);
        }
    }

    sealed record Group(ItemTrait Trait, SceneObject All, List<(int Key, SceneObject Check)> Boxes);
}
