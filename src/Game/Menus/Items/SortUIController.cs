using Fernway.Frame;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// The filter dialog of an item screen: groups of check boxes by which the player hides items from its list. A change counts once it is
/// confirmed, and lasts as long as the screen.
/// </summary>
sealed class SortUIController
{
    const int COLUMN_COUNT = 3, NODE_BTN_GROUP = 30;
    const float Width = 1560, MostHeight = 800, NodeWidth = 440, NodeHeight = 72, LinePitch = NodeHeight + 6, ColumnPitch = 468;
    const float Indent = 56;

    readonly StackedWindow _window;
    readonly Action _rebuild;
    readonly UiRect _frame, m_content;
    readonly ScrollViewCustom m_scroll;
    readonly ButtonController _change;
    readonly BtnConnector m_hk;
    readonly List<BtnSortChecker> m_btns = [];

    /// <summary>By item kind, the keys of each group: those that the list held when the dialog was first opened for the kind.</summary>
    readonly Dictionary<int, int[][]> m_node_ids = [];
    int _kind = -1;

    /// <param name="rebuild">Lists the items anew, after a change was confirmed.</param>
    public SortUIController(WindowStack windows, Action rebuild)
    {
        _rebuild = rebuild;
        _window = new StackedWindow(windows, "sort", Backdrop.Hidden, InputProc);
        _window.Title.Text = GetLocaleText(MENU_UTIL_SORT_ID);
        _frame = _window.Space.Box("window").At(0, 8).Sized(Width, MostHeight).Window();
        var view = _frame.Box("scroll_view").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin);
        m_content = view.Box("content").Pin(0, 1);
        m_scroll = view.Scroll(m_content);
        _change = _frame.Box("change_btn").Pin(0.5f, 0).At(0, -Kit.ButtonHeight - Kit.Gap).Sized(400, Kit.ButtonHeight)
            .Button(eButtonUniqueType.Menu_Common_Change);
        _change.Caption(MENU_UTIL_SORT_ID);
        m_hk = _window.Space.Cursor();
    }

    public ItemFilter Choice { get; } = new();

    /// <summary>Whether the dialog has been opened for an item kind.</summary>
    public bool CheckSortUsed(int kind) => m_node_ids.ContainsKey(kind);

    /// <summary>Opens the dialog.</summary>
    /// <param name="ids">The data rows of the items in the list; -1 for a row that is no item.</param>
    public void SetEnable(int kind, int[] ids)
    {
        Choice.Remember();
        _window.Open();
        if (kind == _kind)
            return;
        _kind = kind;
        var traits = ItemFilter.TraitsOf(kind);
        if (!CheckSortUsed(kind))
            m_node_ids[kind] = Array.ConvertAll(traits, trait => trait.FixedKeys ?? KeysIn(ids, trait));
        Build(traits, m_node_ids[kind]);
    }

    /// <summary>A group is never empty: without any key it offers key 0.</summary>
    int[] KeysIn(int[] ids, ItemTrait trait) =>
        [.. ids.Where(static id => id != -1).SelectMany(id => trait.KeysOf(new ShownItem(_kind, -1, id)))
            .DefaultIfEmpty().Distinct().Order()];

    void InputProc()
    {
        m_hk.KeyProc();
        if (m_hk.GetKeyDir() != BtnLinks.eKeyDir.None)
            m_scroll.NodeShowPosMove_UseRect(m_btns[m_hk.GetCursorP()].Object.Rect);
        _change.PressIf(GamePadController.PUSH_TRIANGLE_ONE());
        if (_window.Read() is not (eButtonUniqueType.Menu_Common_Change or eButtonUniqueType.Menu_Back))
            return;
        if (Choice.IsChanged)
            MenuMessage.Ask(GetLocaleText(SORT_DIALOG_TEXT_ID), SORT_DIALOG_YES_ID, SORT_DIALOG_NO_ID, Apply, Undo);
        else
            _window.Close();
    }

    void Apply()
    {
        _window.Close();
        _rebuild();
    }

    void Undo()
    {
        Choice.Restore();
        Redraw();
        _window.Close();
    }

    void Toggle(BtnSortChecker box)
    {
        var group = box.GroupIndex - NODE_BTN_GROUP;
        foreach (var key in m_node_ids[_kind][group])
            if (box.IsRoot || key == box.Key)
                Choice.SetShown(_kind, group, key, !box.IsChecked);
        Redraw();
    }

    void Redraw()
    {
        foreach (var box in m_btns)
        {
            var group = box.GroupIndex - NODE_BTN_GROUP;
            box.SetSprite(box.IsRoot ? Choice.ShowsAll(_kind, group) : Choice.Shows(_kind, group, box.Key));
        }
    }

    void Build(ItemTrait[] traits, int[][] keys)
    {
        foreach (var box in m_btns)
            box.Object.Destroy();
        m_btns.Clear();
        m_hk.Links.Clear();
        var top = 0f;
        for (var group = 0; group < traits.Length; group++)
        {
            AddBox(group, -1, GetLocaleText(traits[group].Title), 0, top);
            for (var i = 0; i < keys[group].Length; i++)
            {
                if (i % COLUMN_COUNT == 0)
                    top += LinePitch;
                AddBox(group, keys[group][i], traits[group].NameOf(keys[group][i]), Indent + i % COLUMN_COUNT * ColumnPitch, top);
            }
            top += LinePitch + Kit.Gap;
        }
        m_content.Sized(Width - 3 * Kit.Margin, top - Kit.Gap);
        _frame.Sized(Width, Math.Min(MostHeight, m_content.Size.Y + 2 * Kit.Margin));
        m_scroll.ScrollTo(0);
        m_scroll.SetVerticalScrollBarActive();
        Link(keys);
        m_hk.Initialize();
        Redraw();
    }

    void AddBox(int group, int key, string name, float left, float top)
    {
        var node = m_content.Box("node").Pin(0, 1).At(left, -top).Sized(NodeWidth + (key == -1 ? Indent : 0), NodeHeight);
        node.Frame(key == -1 ? "button" : "row").Object.Add<Button>();
        var lift = key == -1 ? 4 : 0;
        node.Box("text").Fill(80, 2 * lift, Kit.Gap).Text("", alignment: new(0, 0.5f)).SetFitted(name, Kit.TextSmall);
        var box = node.Object.Add(new BtnSortChecker
        {
            m_img = node.Box("btn").Pin(0, 0.5f).At(20, lift).Sized(42, 42).Object.Add<Image>(),
            SwitchSprite = Toggle,
            ActionType = eButtonActionType.Select,
            SelectIndex = key + 1,
            GroupIndex = NODE_BTN_GROUP + group,
            SeName = ConstantName.SE_CURSOR_CONFIRM,
        });
        m_btns.Add(box);
        m_hk.Links.Add(box, (BtnLinks.eAttach)group);
    }

    /// <summary>Left and right run through all boxes; up and down keep the column within a group. Both ways close into a ring.</summary>
    void Link(int[][] keys)
    {
        var count = m_btns.Count;
        for (int group = 0, root = 0; group < keys.Length; root += keys[group++].Length + 1)
        {
            var (length, before) = (keys[group].Length, keys[(group + keys.Length - 1) % keys.Length].Length);
            Set(root, root - before + LastLine(before), root + 1);
            for (var k = 0; k < length; k++)
                Set(root + 1 + k,
                    up: k < COLUMN_COUNT ? root : root + 1 + k - COLUMN_COUNT,
                    down: root + 1 + (k >= LastLine(length) ? length : Math.Min(k + COLUMN_COUNT, length - 1)));
        }

        static int LastLine(int length) => (length - 1) / COLUMN_COUNT * COLUMN_COUNT;
        int Wrap(int index) => (index + count) % count;
        void Set(int index, int up, int down) => m_hk.Links.Link(index, Wrap(up), Wrap(down), Wrap(index - 1), Wrap(index + 1));
    }
}
