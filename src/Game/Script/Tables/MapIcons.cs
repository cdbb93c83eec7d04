/*
 * Loads the named places of the small map and lists those of one map whose condition holds.
 * MapIcon_GetRows gives rows, which index both m_map_icon and m_map_icon_name. Its flag test runs
 * while the caller enumerates, so a result that is kept and enumerated again can change with the
 * flags.
 */
namespace Fernway.Script;

// MAP_ICON: named places on the small map.
public sealed partial class LoadDataManager
{
    /// <summary>
    /// MAP_ICON_ID holds the id of the map, not of the icon, so several rows may share it.
    /// </summary>
    public const int MAP_ICON_ID = 0, MAP_ICON_IMG = 1, MAP_ICON_FLAG = 2, MAP_ICON_X = 3, MAP_ICON_Y = 4, MAP_ICON_TEXT_X = 5,
        MAP_ICON_TEXT_Y = 6, MAP_ICON_LENGTH = 7;

    public int[,] m_map_icon = new int[0, MAP_ICON_LENGTH];
    public string[] m_map_icon_name = [];

    /// <summary>
    /// Both arrays must get the same number of rows, since one row number serves both.
    /// </summary>
    void MakeMapIconRows(int rows)
    {
        m_map_icon = new int[rows, MAP_ICON_LENGTH];
        m_map_icon_name = Texts(rows);
    }

    void Load_MapIconData(TableStream s)
    {
        s.Rows(RowForm.Counted, MakeMapIconRows, r =>
        {
            s.Short(ref m_map_icon[r, MAP_ICON_ID], "map", "ID");
            s.Short(ref m_map_icon[r, MAP_ICON_IMG], "0..6", "IMG");
            s.Short(ref m_map_icon[r, MAP_ICON_FLAG], "condition", "FLAG");
            s.Short(ref m_map_icon[r, MAP_ICON_X], "ID's column", "X");
            s.Short(ref m_map_icon[r, MAP_ICON_Y], "ID's row", "Y");
            s.Text(ref m_map_icon_name[r], "words", "NAME");
            s.Short(m_map_icon, r, "number", [MAP_ICON_TEXT_X, MAP_ICON_TEXT_Y], "TEXT_X TEXT_Y");
        });
        s.Unused();
    }

    /// <summary>The places of a map that are known by now.</summary>
    public IEnumerable<int> MapIcon_GetRows(int map) =>
        RowsOf(m_map_icon, MAP_ICON_ID, map).Where(row => EventManager.Instance.CheckFlag(m_map_icon[row, MAP_ICON_FLAG]));
}
