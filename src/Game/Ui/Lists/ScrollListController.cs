using System.Numerics;

namespace Fernway.Ui;

/// <summary>
/// A list of any length with only as many nodes as fit into view: what scrolls out at one end comes in at the other, filled for
/// another entry. It lies directly under its scroll view.
/// </summary>
public abstract class ScrollListController : Component
{
    /// <summary>An infinite list begins anew behind its last entry, unless it is too short to fill the view.</summary>
    public enum eListType { InfiniteScroll, LimitScroll }
    public enum eScrollDirection { Vertical, Horizontal }

    /// <summary>Lines out of view, before and behind, so that a key always finds the next one.</summary>
    const int NodeHideCount = 2;

    /// <summary>Place p is shown by node p modulo their number. Places are the entries, which an infinite list repeats both ways.</summary>
    ListNode[] _nodes = [];

    public required ScrollListSetting SelfData { get; init; }
    public ScrollViewCustom Scroll => Object.Parent!.Get<ScrollViewCustom>()!;

    /// <summary>Told the entry whose row was pressed, by whatever means.</summary>
    public event Action<int>? Pressed;

    /// <summary>The number of entries.</summary>
    public int Length { get; private set; }

    bool Sideways => SelfData.ScrollDirection == eScrollDirection.Horizontal;

    /// <summary>From one line to the next.</summary>
    float NodeScale => Along(SelfData.Pitch);

    /// <summary>Prepares the entries for a kind, tab or character, as the list means it, and tells how many there are.</summary>
    protected abstract int SetNodeCreateLength(int id);

    /// <summary>Builds a node, except for what it shows.</summary>
    protected abstract ListNode MakeNode(UiRect box);

    /// <summary>Fills a node for an entry. Its button gets the number that a press tells.</summary>
    protected abstract void SetNodeUnique(int index, ListNode node);

    public void CreateList(int id)
    {
        RemoveList();
        Length = SetNodeCreateLength(id);
        SetUpScroll();
        var pool = ((int)MathF.Ceiling(Scroll.ViewLength / NodeScale) + NodeHideCount) * SelfData.RowCount;
        _nodes = new ListNode[Scroll.Unrestricted ? pool : Math.Min(Length, pool)];
        for (var i = 0; i < _nodes.Length; i++)
        {
            var place = i;
            Object.Add("node", made =>
            {
                var node = _nodes[place] = MakeNode(made.Rect);
                Fill(node, place);
                made.Get<Button>()!.Clicked += () => Pressed?.Invoke(node.Index);
            });
        }
    }

    public void RemoveList()
    {
        foreach (var node in _nodes)
            node.Box.Object.Destroy();
        _nodes = [];
        Length = 0;
    }

    /// <summary>Shows an entry anew that changed.</summary>
    public void Refresh(int index)
    {
        foreach (var node in _nodes)
            if (node.Index == index)
                SetNodeUnique(index, node);
    }

    /// <summary>The node that shows an entry, null while it is too far out of view.</summary>
    public ListNode? GetNode(int index) =>
        index >= 0 && index < Length && PlaceOf(index) is var place && NodeFor(place) is var node && node.Place == place ? node : null;

    /// <summary>Scrolls until an entry is in view.</summary>
    public void Show(int index)
    {
        var start = Along(Corner(PlaceOf(index)));
        Scroll.Show(start, start + Along(SelfData.LayoutCellSize));
        UpdateProc();
    }

    /// <summary>Gives the nodes to the entries that are in view now.</summary>
    public void UpdateProc()
    {
        if (_nodes.Length == 0)
            return;
        var first = ((int)MathF.Floor(Scroll.Scrolled / NodeScale) - NodeHideCount / 2) * SelfData.RowCount;
        if (!Scroll.Unrestricted)
            first = Math.Clamp(first, 0, Length - _nodes.Length);
        for (var place = first; place < first + _nodes.Length; place++)
            if (NodeFor(place) is var node && node.Place != place)
                Fill(node, place);
    }

    protected override void LateStep() => UpdateProc();

    void SetUpScroll()
    {
        var (scroll, padding) = (Scroll, SelfData.LayoutPadding);
        var lines = (Length + SelfData.RowCount - 1) / SelfData.RowCount;
        var rim = new Vector2(padding.Left + padding.Right, padding.Top + padding.Bottom);
        var length = lines * NodeScale + Along(rim - SelfData.LayoutSpacing);
        scroll.Content = Object.Rect.Pin(0, 1).At(0, 0);
        scroll.Content.Size = Sideways ? scroll.ViewSize with { X = length } : scroll.ViewSize with { Y = length };
        (scroll.Sideways, scroll.Deceleration) = (Sideways, SelfData.ScrollSpeed);
        scroll.Unrestricted = SelfData.ListType == eListType.InfiniteScroll && scroll.ViewLength < length - NodeScale;
        scroll.ScrollTo(0);
        scroll.SetVerticalScrollBarActive();
    }

    /// <summary>In an infinite list, the entry's place that is nearest to the middle of the view.</summary>
    int PlaceOf(int index)
    {
        if (!Scroll.Unrestricted)
            return index;
        var middle = ((Scroll.Scrolled + Scroll.ViewLength / 2) / NodeScale - 0.5f) * SelfData.RowCount;
        return index + (int)MathF.Round((middle - index) / Length) * Length;
    }

    ListNode NodeFor(int place) => _nodes[Wrap(place, _nodes.Length)];

    /// <summary>How far right of and below the list's upper left corner a place begins.</summary>
    Vector2 Corner(int place)
    {
        var inLine = Wrap(place, SelfData.RowCount);
        var line = (place - inLine) / SelfData.RowCount;
        var cell = Sideways ? new Vector2(line, inLine) : new Vector2(inLine, line);
        return cell * SelfData.Pitch + new Vector2(SelfData.LayoutPadding.Left, SelfData.LayoutPadding.Top);
    }

    void Fill(ListNode node, int place)
    {
        var corner = Corner(place);
        node.Box.Pin(0, 1).At(corner.X, -corner.Y).Size = SelfData.LayoutCellSize;
        (node.Place, node.Index) = (place, Wrap(place, Length));
        SetNodeUnique(node.Index, node);
    }

    float Along(Vector2 size) => Sideways ? size.X : size.Y;

    static int Wrap(int number, int count) => (number % count + count) % count;
}

/// <summary>One row of a list. A list with more in its rows derives its own.</summary>
public class ListNode(UiRect box, ButtonItemList button)
{
    public UiRect Box => box;
    public ButtonItemList Button => button;

    /// <summary>The entry that it shows.</summary>
    public int Index { get => button.m_self_p; internal set => button.m_self_p = value; }

    internal int Place { get; set; }
}
