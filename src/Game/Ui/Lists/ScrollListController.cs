using System.Numerics;

namespace Fernway.Ui;

/// <summary>
/// A list of any length with only as many nodes as fit into view: what scrolls out at one end comes in at the other, filled for
/// another entry. It lies directly under its scroll view, and holds nothing but its nodes.
/// </summary>
public abstract class ScrollListController : Component
{
    /// <summary>Lines out of view, above and below, so that a key always finds the next one.</summary>
    const int HiddenLines = 2;

    int _length;

    /// <summary>Entry e is shown by node e modulo their number.</summary>
    ListNode[] _nodes = [];

    public required ScrollListSetting SelfData { get; init; }
    public ScrollViewCustom Scroll => Object.Parent!.Get<ScrollViewCustom>()!;

    /// <summary>Told the entry whose row was pressed, by whatever means.</summary>
    public event Action<int>? Pressed;

    /// <summary>The number of entries.</summary>
    public int Length => _length;

    /// <summary>Prepares the entries for a kind, tab or character, as the list means it, and tells how many there are.</summary>
    protected abstract int SetNodeCreateLength(int _id);

    /// <summary>Builds a node, except for what it shows.</summary>
    protected abstract ListNode MakeNode(UiRect box);

    /// <summary>Fills a node for an entry. Its button gets the number that a press tells.</summary>
    protected abstract void SetNodeUnique(int _index, ListNode node);

    public void CreateList(int _id)
    {
        RemoveList();
        _length = SetNodeCreateLength(_id);
        var (setting, scroll) = (SelfData, Scroll);
        var lines = (_length + setting.RowCount - 1) / setting.RowCount;
        var (padding, rect) = (setting.LayoutPadding, Object.Rect);
        rect.Pin(0, 1).At(0, 0);
        rect.Size = new Vector2(scroll.ViewSize.X, padding.Top + lines * setting.Pitch.Y - setting.LayoutSpacing.Y + padding.Bottom);
        scroll.Content = rect;
        scroll.ScrollTo(0);
        scroll.SetVerticalScrollBarActive();

        var pool = ((int)MathF.Ceiling(scroll.ViewSize.Y / setting.Pitch.Y) + HiddenLines) * setting.RowCount;
        _nodes = new ListNode[Math.Min(_length, pool)];
        for (var i = 0; i < _nodes.Length; i++)
        {
            var index = i;
            Object.Add("node", made =>
            {
                var node = _nodes[index] = MakeNode(made.Rect);
                Fill(node, index);
                made.Get<Button>()!.Clicked += () => Pressed?.Invoke(node.Index);
            });
        }
    }

    public void RemoveList()
    {
        foreach (var node in _nodes)
            node.Box.Object.Destroy();
        _nodes = [];
        _length = 0;
    }

    /// <summary>Shows an entry anew that changed.</summary>
    public void Refresh(int index)
    {
        if (GetNode(index) is { } node)
            SetNodeUnique(index, node);
    }

    /// <summary>The node that shows an entry, null while it is too far out of view.</summary>
    public ListNode? GetNode(int index) =>
        _nodes.Length > 0 && index >= 0 && _nodes[index % _nodes.Length] is var node && node.Index == index ? node : null;

    /// <summary>Scrolls until an entry is in view.</summary>
    public void Show(int index)
    {
        var top = SelfData.LayoutPadding.Top + index / SelfData.RowCount * SelfData.Pitch.Y;
        Scroll.Show(top, top + SelfData.LayoutCellSize.Y);
        UpdateProc();
    }

    /// <summary>Gives the nodes to the entries that are in view now.</summary>
    public void UpdateProc()
    {
        if (_nodes.Length == _length)
            return;
        var firstLine = (int)(Scroll.Scrolled / SelfData.Pitch.Y) - HiddenLines / 2;
        var first = Math.Clamp(firstLine * SelfData.RowCount, 0, _length - _nodes.Length);
        for (var index = first; index < first + _nodes.Length; index++)
            if (_nodes[index % _nodes.Length] is var node && node.Index != index)
                Fill(node, index);
    }

    protected override void LateStep() => UpdateProc();

    void Fill(ListNode node, int index)
    {
        var (line, column) = Math.DivRem(index, SelfData.RowCount);
        var place = new Vector2(column, line) * SelfData.Pitch + new Vector2(SelfData.LayoutPadding.Left, SelfData.LayoutPadding.Top);
        node.Box.Pin(0, 1).At(place.X, -place.Y);
        node.Box.Size = SelfData.LayoutCellSize;
        node.Index = index;
        SetNodeUnique(index, node);
    }
}

/// <summary>One row of a list. A list with more in its rows derives its own.</summary>
public class ListNode(UiRect box, ButtonItemList button)
{
    public UiRect Box => box;
    public ButtonItemList Button => button;

    /// <summary>The entry that it shows.</summary>
    public int Index { get => button.m_self_p; internal set => button.m_self_p = value; }
}
