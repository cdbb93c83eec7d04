namespace Fernway.Script;

// WARP: the destinations of the menu's warp command.
public sealed partial class LoadDataManager
{
    /// <summary>WARP_I_FLAG locks: the destination is listed while the flag is clear, and never with flag 0.</summary>
    public const int WARP_I_SORT_ID = 0, WARP_I_FLAG = 1, WARP_I_MAP_ID = 2, WARP_I_LOCALE_ID = 3, WARP_I_ICON_ID = 4, WARP_I_LENGTH = 5;

    public int[,] m_warp_i = new int[0, WARP_I_LENGTH];
    public string[] m_warp_text = [];

    /// <summary>Locks every destination, or opens them all.</summary>
    public void Warp_SetAllFlag(bool locked)
    {
        for (var row = 0; row < m_warp_i.GetLength(0); row++)
            if (m_warp_i[row, WARP_I_FLAG] is var flag and not 0)
                EventManager.Instance.Flags[flag] = locked;
    }

    public void Warp_Create(int rows)
    {
        m_warp_i = new int[rows, WARP_I_LENGTH];
        m_warp_text = Texts(rows);
    }

    void Load_WarpData(TableStream s) => s.Rows(RowForm.ByKey(), Warp_Create, r =>
    {
        s.Short(m_warp_i, r, "number", [WARP_I_SORT_ID]);
        s.Text(ref m_warp_text[r], "words", "NAME");
        s.Short(m_warp_i, r, "condition", [WARP_I_FLAG]);
        s.Short(m_warp_i, r, "map", [WARP_I_MAP_ID]);
        s.Short(m_warp_i, r, "MAP_ID's location", [WARP_I_LOCALE_ID]);
        s.Short(m_warp_i, r, "icon", [WARP_I_ICON_ID]);
        m_warp_i[r, WARP_I_FLAG] = Math.Abs(m_warp_i[r, WARP_I_FLAG]);
    });

    /// <summary>How many destinations are open.</summary>
    public int Warp_GetLength() => Warp_GetRows().Count();

    public IEnumerable<int> Warp_GetRows() =>
        Enumerable.Range(0, m_warp_i.GetLength(0)).Where(row => !EventManager.Instance.CheckFlag(m_warp_i[row, WARP_I_FLAG]));
}
