namespace Fernway.Ui;

/// <summary>
/// Plays a list by keys: directions choose another row, as a tap on it would, and scroll as far as needed; Circle presses the row again.
/// </summary>
public sealed class HardkeyCursorEntry : Component
{
    int m_cur_no = -1;

    public required ScrollListController List { get; init; }
    public required HandCursor Cursor { get; init; }

    /// <summary>The entry under the cursor, -1 for none.</summary>
    public int GetCursorNo() => m_cur_no;

    /// <summary>Puts the cursor on an entry. For a list that was filled anew.</summary>
    public void StartCursor(int index)
    {
        Cursor.Restart();
        MoveTo(index);
    }

    /// <summary>One frame of keys.</summary>
    public void RequestListProc()
    {
        if (List.Object.Rect.IsCovered())
            return;
        var (across, down) =
            GamePadController.PUSH_RIGHT() ? (1, 0)
            : GamePadController.PUSH_LEFT() ? (-1, 0)
            : GamePadController.PUSH_DOWN() ? (0, 1)
            : GamePadController.PUSH_UP() ? (0, -1)
            : (0, 0);
        if ((across, down) == (0, 0))
        {
            if (GamePadController.PUSH_CIRCLE_ONE())
                Press();
            return;
        }
        var next = m_cur_no < 0 ? 0 : Next(m_cur_no, across, down, List.SelfData.RowCount, List.Length);
        if (next == m_cur_no || next >= List.Length)
            return;
        List.Show(next);
        Cursor.Appear();
        MoveTo(next);
        Press();
    }

    /// <summary>Rows and columns are rings: behind the last one comes the first.</summary>
    internal static int Next(int from, int across, int down, int columns, int length)
    {
        var column = from % columns;
        if (down != 0)
        {
            var inColumn = (length - column + columns - 1) / columns;
            return column + (from / columns + down + inColumn) % inColumn * columns;
        }
        var inLine = Math.Min(columns, length - (from - column));
        return from - column + (column + across + inLine) % inLine;
    }

    void Press()
    {
        if (List.GetNode(m_cur_no) is { } node)
            UIManager.RequestBtnClick(node.Box.Object);
    }

    void MoveTo(int index) => m_cur_no = index < List.Length ? index : -1;

    protected override void Created() => List.Pressed += MoveTo;

    protected override void LateStep() =>
        Cursor.Target = List.GetNode(m_cur_no)?.Box is { } row && List.Scroll.Object.Rect.Contains(row.WorldBounds.Center) ? row : null;
}
