namespace Fernway.Ui;

/// <summary>
/// The buttons of a screen, and for each the number of the one above, below, left and right of it. Buttons out of use are passed
/// over: first the rest of their group is tried, then the way goes on behind it.
/// </summary>
public sealed class BtnLinks
{
    public enum eKeyDir { Up, Down, Left, Right, None }
    public enum eAttach { A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z }

    const int MostSteps = 1000;

    record struct Entry(Button? Button, eAttach Attach, UiRect? Guide, int Up, int Down, int Left, int Right);

    readonly List<Entry> _entries = [];

    public int Count => _entries.Count;
    public Button? this[int index] => index >= 0 && index < Count ? _entries[index].Button.Live() : null;

    public void Clear() => _entries.Clear();

    /// <summary>Adds a button without links; its number is their count before.</summary>
    /// <param name="guide">What the hand points at in place of the button.</param>
    public void Add(Component button, eAttach attach = eAttach.A, UiRect? guide = null) =>
        _entries.Add(new Entry(button.Get<Button>(), attach, guide, -1, -1, -1, -1));

    /// <summary>What the hand points at for a button.</summary>
    public UiRect? GuideOf(int index) => this[index] is { } button ? _entries[index].Guide ?? button.Object.Rect : null;

    /// <summary>Adds buttons that stand side by side, from the left.</summary>
    public void AddRow(params ReadOnlySpan<Component> buttons)
    {
        var first = Count;
        foreach (var button in buttons)
            Add(button);
        for (var i = first; i < Count; i++)
            Link(i, left: i > first ? i - 1 : -1, right: i < Count - 1 ? i + 1 : -1);
    }

    /// <summary>Adds buttons that stand below each other, from the top.</summary>
    public void AddColumn(params ReadOnlySpan<Component> buttons)
    {
        var first = Count;
        foreach (var button in buttons)
            Add(button);
        for (var i = first; i < Count; i++)
            Link(i, up: i > first ? i - 1 : -1, down: i < Count - 1 ? i + 1 : -1);
    }

    /// <summary>Adds a column that is a ring: above its first button comes the last one.</summary>
    public void AddRing(params ReadOnlySpan<Component> buttons)
    {
        var first = Count;
        AddColumn(buttons);
        _entries[first] = _entries[first] with { Up = Count - 1 };
        _entries[^1] = _entries[^1] with { Down = first };
    }

    /// <summary>Adds lines of buttons, from the top. Up or down into a shorter line, the way ends at its last button.</summary>
    public void AddLines(IReadOnlyList<ButtonController[]> lines)
    {
        for (var i = 0; i < lines.Count; i++)
        {
            var first = Count;
            AddRow(lines[i]);
            for (var column = 0; column < lines[i].Length; column++)
                _entries[first + column] = _entries[first + column] with
                {
                    Up = i > 0 ? first - lines[i - 1].Length + Math.Min(column, lines[i - 1].Length - 1) : -1,
                    Down = i < lines.Count - 1 ? first + lines[i].Length + Math.Min(column, lines[i + 1].Length - 1) : -1,
                };
        }
    }

    public void Link(int index, int up = -1, int down = -1, int left = -1, int right = -1) =>
        _entries[index] = _entries[index] with { Up = up, Down = down, Left = left, Right = right };

    public bool CheckCanUsedBtn(int index) => this[index] is { TakesClicks: true };

    public int GetBtnMoveP_ToDir(int index, eKeyDir dir)
    {
        if (index < 0 || index >= Count)
            return -1;
        var entry = _entries[index];
        var to = dir switch
        {
            eKeyDir.Up => entry.Up,
            eKeyDir.Down => entry.Down,
            eKeyDir.Left => entry.Left,
            eKeyDir.Right => entry.Right,
            _ => -1,
        };
        return to < Count ? to : -1;
    }

    /// <summary>The first usable button that way, -1 when there is none; any way when asked with None.</summary>
    /// <param name="selfCheck">A usable start is its own answer.</param>
    public int SearchCanUsedBtn(int from, eKeyDir dir, bool selfCheck)
    {
        if (selfCheck && CheckCanUsedBtn(from))
            return from;
        if (dir != eKeyDir.None)
            return Search(from, dir);
        foreach (var way in (ReadOnlySpan<eKeyDir>)[eKeyDir.Right, eKeyDir.Left, eKeyDir.Down, eKeyDir.Up])
            if (Search(from, way) is >= 0 and var found)
                return found;
        return -1;
    }

    int Search(int from, eKeyDir dir)
    {
        var at = GetBtnMoveP_ToDir(from, dir);
        for (var steps = 0; steps < MostSteps && at >= 0 && at != from; steps++)
        {
            if (CheckCanUsedBtn(at))
                return at;
            at = _entries[at].Attach == _entries[from].Attach ? GetBtnMoveP_ToDir(at, dir) : SearchGroup(at, dir);
        }
        return -1;
    }

    /// <summary>The first usable button around one that is not, within its group; without any, the next one on the way.</summary>
    int SearchGroup(int from, eKeyDir dir)
    {
        var (second, third) = dir switch
        {
            eKeyDir.Up => (eKeyDir.Left, eKeyDir.Right),
            eKeyDir.Down => (eKeyDir.Right, eKeyDir.Left),
            eKeyDir.Left => (eKeyDir.Up, eKeyDir.Down),
            _ => (eKeyDir.Down, eKeyDir.Up),
        };
        var next = -1;
        foreach (var way in (ReadOnlySpan<eKeyDir>)[dir, second, third])
        {
            var at = GetBtnMoveP_ToDir(from, way);
            if (next < 0)
                next = at;
            for (var steps = 0; steps < MostSteps && at >= 0 && at != from && _entries[at].Attach == _entries[from].Attach; steps++)
            {
                if (CheckCanUsedBtn(at))
                    return at;
                at = GetBtnMoveP_ToDir(at, way);
            }
        }
        return next;
    }
}
