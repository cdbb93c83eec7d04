using System.Numerics;

namespace Fernway.Menus;

/// <summary>A line of a menu's list. A press on it tells its id; -1 stands for an empty list.</summary>
public readonly record struct ListLine(int Id, string Name)
{
    public Sprite? Picture { get; init; }

    /// <summary>At the right end: what it costs, for one.</summary>
    public string Note { get; init; } = "";
    public bool IsNew { get; init; }
}

/// <summary>A list of names. The page that owns it says what stands on each tab.</summary>
public sealed class LineList : ScrollListController
{
    const float PictureWidth = 72, PictureHeight = 64;

    readonly List<ListLine> _lines = [];

    public required Func<int, IEnumerable<ListLine>> Lines { get; init; }

    /// <summary>Shown when there is nothing to list.</summary>
    public required Func<int, string> EmptyText { get; init; }

    public ListLine this[int index] => _lines[index];

    public int IndexOf(int id) => _lines.FindIndex(line => line.Id == id);

    /// <param name="box">The window in which it lies.</param>
    public static LineList AddTo(UiRect box, Func<int, IEnumerable<ListLine>> lines, Func<int, string> emptyText)
    {
        var view = box.Box("scroll_view").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin);
        var row = new Vector2(view.Size.X - Kit.Margin, Kit.RowHeight);
        return view.List(new LineList
        {
            SelfData = new ScrollListSetting(row) { LayoutSpacing = new(0, 8) },
            Lines = lines,
            EmptyText = emptyText,
        });
    }

    /// <summary>Reads a line anew that changed.</summary>
    public void Update(ListLine line)
    {
        var index = IndexOf(line.Id);
        _lines[index] = line;
        Refresh(index);
    }

    protected override int SetNodeCreateLength(int tab)
    {
        _lines.Clear();
        _lines.AddRange(Lines(tab));
        if (_lines.Count == 0)
            _lines.Add(new ListLine(-1, EmptyText(tab)));
        return _lines.Count;
    }

    protected override ListNode MakeNode(UiRect box) => new Row(box, box.RowButton());

    protected override void SetNodeUnique(int index, ListNode node)
    {
        var (row, line) = ((Row)node, _lines[index]);
        row.Button.SelectIndex = line.Id;
        (row.Picture.Sprite, row.Picture.Enabled) = (line.Picture, line.Picture != null);
        row.Name.Text = line.Name;
        row.Name.Object.Rect.Fill(left: line.Picture == null ? Kit.Gap * 1.5f : PictureWidth + Kit.Gap * 1.5f);
        row.Note.Text = line.Note;
        row.New.Active = line.IsNew;
    }

    sealed class Row : ListNode
    {
        public Row(UiRect box, ButtonItemList button) : base(box, button)
        {
            Picture = box.Box("quest_icon").Pin(0, 0.5f).At(12, 0).Sized(PictureWidth, PictureHeight).Object.Add<Image>();
            Name = box.Box("name").Fill().Text("", Kit.TextSmall, alignment: new(0, 0.5f));
            Note = box.Box("note").Pin(1, 0.5f).At(-20, 0).Sized(120, Kit.RowHeight).Text("", Kit.TextSmall, alignment: new(1, 0.5f));
            New = box.Box("icon").Pin(1, 0.5f).At(-16, 0).Sign("new").Object;
        }

        public Image Picture { get; }
        public Label Name { get; }
        public Label Note { get; }
        public SceneObject New { get; }
    }
}
