using System.Numerics;

namespace Engine2D;

/// <summary>
/// Widgets without objects, for tools: one pass at the end of each frame lays them out, reads the pointer and draws, over
/// everything else. All have a fixed size and stack downwards, or to the right within a row. Places count in pixels from the upper
/// left corner of the area around them.
/// </summary>
public sealed partial class DebugGui : Renderer
{
    const float Gap = 3;

    /// <summary>A group under way: the area it belongs to, where it began, where its next widget goes, and how much room it took.</summary>
    record struct Group(Vector2 Area, Vector2 First, Vector2 Next, Vector2 Used, Rect Visible, bool IsRow);

    readonly List<Group> _groups = [];
    readonly List<Action> _clicked = [];
    readonly List<Rect> _covered = [];
    Painter _painter = null!;
    Rect _last;

    public DebugGui() => Order = int.MaxValue;

    /// <summary>Draws everything, anew in each frame.</summary>
    public event Action? Pass;

    /// <summary>Nothing on the whole screen reaches the game.</summary>
    public bool CoversAll { get; set; }

    protected internal override bool OnScreen => true;

    protected internal override void Shown() => Engine.Current.Input.ToolCovers = Covers;
    protected internal override void Hidden() => Engine.Current.Input.ToolCovers = null;

    /// <summary>A group at a fixed place, which shows nothing outside.</summary>
    public void Area(float x, float y, float width, float height, bool boxed, Action content)
    {
        var area = new Rect(_groups[^1].Area + new Vector2(x, y), new Vector2(width, height));
        if (boxed)
        {
            Paint(area, BoxColor);
            Cover(area);
        }
        Clipped(area, area.Min, content);
    }

    public void Row(Action content) => Inline(isRow: true, content);
    public void Column(Action content) => Inline(isRow: false, content);

    /// <summary>A window over content that may be higher. It takes no more height than is left.</summary>
    public void ScrollView(DebugScroll scroll, float width, float height, Action content)
    {
        var group = _groups[^1];
        var view = Place(width, Math.Min(height, group.Visible.Top - group.Next.Y));
        scroll.At = Math.Clamp(scroll.At, 0, scroll.Range);
        var used = Clipped(view, view.Min - new Vector2(0, scroll.At), content);
        scroll.Range = Math.Max(0, used.Y - view.Height);
        if (scroll.Range > 0)
            ScrollBar(scroll, view);
    }

    protected internal override void Draw(Painter painter)
    {
        _painter = painter;
        _covered.Clear();
        ReadPointer();
        _groups.Add(new Group(default, default, default, default, new Rect(Vector2.Zero, Screen.Size), IsRow: false));
        Pass?.Invoke();
        _groups.Clear();
        DropUnusedTexts();
        RunClicked();
    }

    /// <summary>What was clicked acts after the pass, so that no page is ever half drawn.</summary>
    void RunClicked()
    {
        for (var i = 0; i < _clicked.Count; i++)
            _clicked[i]();
        _clicked.Clear();
    }

    void Inline(bool isRow, Action content)
    {
        var outer = _groups[^1];
        _groups.Add(new Group(outer.Area, outer.Next, outer.Next, default, outer.Visible, isRow));
        content();
        var used = End();
        if (used != default)
            Place(used.X, used.Y);
    }

    /// <returns>The room that the content took.</returns>
    Vector2 Clipped(Rect area, Vector2 start, Action content)
    {
        var visible = area.Intersect(_groups[^1].Visible);
        _groups.Add(new Group(start, start, start, default, visible, IsRow: false));
        _painter.BeginClip(OnPicture(visible));
        try
        {
            content();
        }
        finally
        {
            _painter.EndClip();
        }
        return End();
    }

    Vector2 End()
    {
        var used = _groups[^1].Used;
        _groups.RemoveAt(_groups.Count - 1);
        return used;
    }

    /// <summary>Takes the room for the next widget.</summary>
    Rect Place(float width, float height)
    {
        var group = _groups[^1];
        var taken = new Rect(group.Next, new Vector2(width, height));
        _groups[^1] = group with
        {
            Next = group.Next + (group.IsRow ? new Vector2(width + Gap, 0) : new Vector2(0, height + Gap)),
            Used = Vector2.Max(group.Used, taken.Max - group.First),
        };
        return _last = taken;
    }

    void Cover(Rect area) => _covered.Add(area.Intersect(_groups[^1].Visible));

    bool Covers(Vector2 pixel) => CoversAll || _covered.Exists(area => area.Contains(FromTop(pixel)));

    static Vector2 FromTop(Vector2 pixel) => pixel with { Y = Screen.Height - pixel.Y };
    static Rect OnPicture(Rect area) => area with { Y = Screen.Height - area.Top };
}
