/*
 * Loads the maps and answers questions about their files, stage elements, types and effects. Map
 * ids are a column, so callers turn an id into a row with Map_GetIndex first; Map_GetResName does
 * this itself, and the other Map_Get methods and Map_CheckEff want the row. Effects are kept as a
 * list per row, and the state of their flags is asked from EventManager at each call.
 */
namespace Fernway.Script;

/// <summary>
/// Map_GetType casts the number from the table to this type, so the order is part of the data: 0 is
/// Town and 3 is RogueLike. The cast does not check the range.
/// </summary>
public enum eMapType { Town, Dungeon, World, RogueLike }

// MAP_DATA: the maps. The map id is a column, not the row.
public sealed partial class LoadDataManager
{
    public const int MAP_DATA_S_NAME = 0, MAP_DATA_S_RES = 1, MAP_DATA_S_LENGTH = 2;
    /// <summary>
    /// Each event flag stands right before the music that goes with it: 2 with 3, and 4 with 5.
    /// </summary>
    public const int
        MAP_DATA_I_ID = 0, MAP_DATA_I_BGM = 1, MAP_DATA_I_BGM_EV_FLAG_1 = 2, MAP_DATA_I_BGM_EV_1 = 3, MAP_DATA_I_BGM_EV_FLAG_2 = 4,
        MAP_DATA_I_BGM_EV_2 = 5, MAP_MENU_BG = 6, MAP_I_ELEMENT = 7, MAP_I_TYPE = 8, MAP_DATA_I_LENGTH = 9;

    /// <summary>What a stage is made of: some passives and materials work only there.</summary>
    public const int MAP_ELEMENT_ALL = -1, MAP_ELEMENT_SIZEN = 0, MAP_ELEMENT_KURAGARI = 1, MAP_ELEMENT_MIZUBA = 2,
        MAP_ELEMENT_SYAKUNETU = 3, MAP_ELEMENT_SINSEI = 4, MAP_ELEMENT_KANREI = 5, MAP_ELEMENT_TOWER = 6, MAP_ELEMENT_RIKU = 7,
        MAP_ELEMENT_UMI = 8, MAP_ELEMENT_FIELD = 10;

    public int[,] m_map_data_i = new int[0, MAP_DATA_I_LENGTH];
    public string[,] m_map_data_s = new string[0, MAP_DATA_S_LENGTH];
    /// <summary>[row][position]: map effects (rows of MAP_EFF), which play while their flag holds.</summary>
    public Flagged[][] m_map_data_eff = [];

    public void Map_Create(int rows)
    {
        m_map_data_i = new int[rows, MAP_DATA_I_LENGTH];
        m_map_data_s = Texts(rows, MAP_DATA_S_LENGTH);
        m_map_data_eff = new Flagged[rows][];
        // New rows of a jagged array are null. The empty list lets Map_GetEffLength give 0 for a
        // row that has not been filled; sharing one empty array is harmless, as it has no elements
        // to change.
        Array.Fill(m_map_data_eff, []);
    }

    void Load_MapData(TableStream s) => s.Rows(RowForm.ToMinusOne.Of("map", "ID"), Map_Create, r =>
    {
        s.Short(m_map_data_i, r, "map", [MAP_DATA_I_ID]);
        s.Text(m_map_data_s, r, "words", [MAP_DATA_S_NAME]);
        s.Text(m_map_data_s, r, "map file", [MAP_DATA_S_RES]);
        s.Short(m_map_data_i, r, "stage element or none", [MAP_I_ELEMENT]);
        s.Short(m_map_data_i, r, "type of map", [MAP_I_TYPE]);
        s.Short(m_map_data_i, r, "music or none", [MAP_DATA_I_BGM]);
        s.Short(m_map_data_i, r, "condition", [MAP_DATA_I_BGM_EV_FLAG_1]);
        s.Short(m_map_data_i, r, "music or none", [MAP_DATA_I_BGM_EV_1]);
        s.Short(m_map_data_i, r, "condition", [MAP_DATA_I_BGM_EV_FLAG_2]);
        s.Short(m_map_data_i, r, "music or none", [MAP_DATA_I_BGM_EV_2]);
        s.Short(ref m_map_data_i[r, MAP_MENU_BG], "background of menus or none", "MENU_BG");
        s.List(ref m_map_data_eff[r], "map effect or none", "EFFS");
    });

    /// <summary>The row of a map, -1 for ids without one.</summary>
    public int Map_GetIndex(int id)
    {
        // A linear search in which the first row with the id wins. Check for -1 before using the
        // result as a row.
        for (var row = 0; row < m_map_data_i.GetLength(0); row++)
            if (m_map_data_i[row, MAP_DATA_I_ID] == id)
                return row;
        return -1;
    }

    /// <summary>
    /// An id without a row gives an empty name instead of an index error.
    /// </summary>
    public string Map_GetResName(int id) => Map_GetIndex(id) is var row and not -1 ? m_map_data_s[row, MAP_DATA_S_RES] : "";

    public int Map_GetStageElement(int row) => m_map_data_i[row, MAP_I_ELEMENT];
    public eMapType Map_GetType(int row) => (eMapType)m_map_data_i[row, MAP_I_TYPE];
    /// <summary>
    /// Counts the listed effects whatever their flags say, so this can be true while Map_GetEffID
    /// gives -1 for every position.
    /// </summary>
    public bool Map_CheckEff(int row) => Map_GetEffLength(row) > 0;
    public int Map_GetEffLength(int row) => m_map_data_eff[row].Length;

    /// <summary>One of a map's effects, -1 while its flag does not hold.</summary>
    public int Map_GetEffID(int row, int position) =>
        m_map_data_eff[row][position] is var effect && EventManager.Instance.CheckFlag(effect.Flag) ? effect.Id : -1;
}
