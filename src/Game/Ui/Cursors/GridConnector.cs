namespace Fernway.Ui;

/// <summary>
/// The place of the key cursor in a scrolling list of one or more columns. A move scrolls as far as needed and presses the row that it
/// reaches, as a tap on it would.
/// </summary>
public sealed class GridConnector(ScrollListController list)
{
    /// <summary>The entry under the cursor, -1 for none.</summary>
    public int m_btn_p { get; private set; } = -1;

    /// <summary>The row under the cursor while a node shows it.</summary>
    public UiRect? Row => list.GetNode(m_btn_p)?.Box;

    public void SearchBtnP(int entry) => m_btn_p = entry < list.Length ? entry : -1;

    /// <param name="dir">As <see cref="GamePadManager.GetPushKey"/> tells it.</param>
    /// <returns>Whether there was another entry to go to.</returns>
    public bool MoveProc(int dir)
    {
        var across = dir == GamePadManager.KYE_DIC_R ? 1 : dir == GamePadManager.KYE_DIC_L ? -1 : 0;
        var down = dir == GamePadManager.KYE_DIC_D ? 1 : dir == GamePadManager.KYE_DIC_U ? -1 : 0;
        if (list.SelfData.ScrollDirection == ScrollListController.eScrollDirection.Horizontal)
            (across, down) = (down, across);
        var next = m_btn_p < 0 || m_btn_p >= list.Length ? 0 : SearchProc(m_btn_p, across, down, list.SelfData.RowCount, list.Length);
        if (next == m_btn_p || next >= list.Length)
            return false;
        m_btn_p = next;
        return Press();
    }

    /// <summary>Presses the row under the cursor, which the wheel or the bar may have moved out of view.</summary>
    public bool Press()
    {
        if (m_btn_p < 0 || m_btn_p >= list.Length)
            return false;
        list.Show(m_btn_p);
        if (list.GetNode(m_btn_p) is { } node)
            UIManager.RequestBtnClick(node.Box.Object);
        return true;
    }

    /// <summary>Rows and columns are rings: behind the last one comes the first.</summary>
    internal static int SearchProc(int from, int across, int down, int columns, int length)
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
}
