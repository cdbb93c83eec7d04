/*
 * Stores each chest as one row in two arrays, numbers in one and switches in the other.
 * Load_TreasureData describes the stream field by field, and Treasure_Create replaces both arrays
 * together so that a row number fits either. Treasure_GetRows finds chests through the map column.
 */
namespace Fernway.Script;

// TREASURE: the chests of all maps. The chest id is the row, and the bit under which a save remembers it.
public sealed partial class LoadDataManager
{
    public enum eTreasureType { Gold, Item, Skill, Friend, Job, None }

    /// <summary>
    /// These number the columns of m_treasure_i, with each LENGTH as the width. They do not give
    /// the stream order: the sizes, columns 10 and 11, are read before the pictures, columns 4 and
    /// 5.
    /// </summary>
    public const int
        TREASURE_I_ID = 0, TREASURE_I_MAP_ID = 1, TREASURE_I_X = 2, TREASURE_I_Y = 3, TREASURE_I_ANIM_CLOSE_ID = 4,
        TREASURE_I_ANIM_OPEN_ID = 5, TREASURE_ITEM_TYPE = 6, TREASURE_ITEM_ID = 7, TREASURE_ITEM_COUNT = 8, TREASURE_I_ICON_TYPE = 9,
        TREASURE_I_SIZE_W = 10, TREASURE_I_SIZE_H = 11, TREASURE_I_LENGTH = 12;
    public const int TREASURE_B_CLOSE_INVISIBLE = 0, TREASURE_B_OPEN_INVISIBLE = 1, TREASURE_B_LENGTH = 2;

    public int[,] m_treasure_i = new int[0, TREASURE_I_LENGTH];
    public bool[,] m_treasure_b = new bool[0, TREASURE_B_LENGTH];

    public void Treasure_Create(int rows)
    {
        m_treasure_i = new int[rows, TREASURE_I_LENGTH];
        m_treasure_b = new bool[rows, TREASURE_B_LENGTH];
    }

    /// <summary>The chests of a map.</summary>
    public int[] Treasure_GetRows(int map) => RowsOf(m_treasure_i, TREASURE_I_MAP_ID, map);

    void Load_TreasureData(TableStream s) => s.Rows(RowForm.ByKey().Of("chest"), Treasure_Create, r =>
    {
        // The id is not a field of its own in the layout; it is filled in from the row so that the
        // column always agrees with it.
        m_treasure_i[r, TREASURE_I_ID] = r;
        // The map comes before the position, whose kinds refer to this row's MAP_ID.
        s.Short(m_treasure_i, r, "map", [TREASURE_I_MAP_ID]);
        s.Short(m_treasure_i, r, "MAP_ID's column", [TREASURE_I_X]);
        s.Short(m_treasure_i, r, "MAP_ID's row", [TREASURE_I_Y]);
        s.Short(m_treasure_i, r, "1..", [TREASURE_I_SIZE_W, TREASURE_I_SIZE_H]);
        s.Short(m_treasure_i, r, "picture of chests", [TREASURE_I_ANIM_CLOSE_ID, TREASURE_I_ANIM_OPEN_ID]);
        s.Bool(m_treasure_b, r, [TREASURE_B_CLOSE_INVISIBLE, TREASURE_B_OPEN_INVISIBLE]);
        // The type says what the next number, ITEM_ID, refers to, so the two must be read and
        // changed as a pair.
        s.Short(ref m_treasure_i[r, TREASURE_ITEM_TYPE], "type of gift", "ITEM_TYPE");
        s.Short(ref m_treasure_i[r, TREASURE_ITEM_ID], "ITEM_TYPE's gift", "ITEM_ID");
        // The count goes through Int, unlike the other numbers here; reading it with Short would
        // take a different form of value off the stream.
        s.Int(ref m_treasure_i[r, TREASURE_ITEM_COUNT], "1..", "ITEM_COUNT");
        s.Short(m_treasure_i, r, "0..6 or none", [TREASURE_I_ICON_TYPE]);
    });
}
