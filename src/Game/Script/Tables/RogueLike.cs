namespace Fernway.Script;

// ROGUE_LIKE: what the generated floors of the tower are made of.
public sealed partial class LoadDataManager
{
    /// <summary>Levels of enemies and bosses from a floor on.</summary>
    public const int ROGUE_LV_START = 0, ROGUE_LV_ENEMY = 1, ROGUE_LV_BOSS = 2, ROGUE_LV_LENGTH = 3;
    /// <summary>The encounter groups, the stage element and the map id of an area.</summary>
    public const int ROGUE_AREA_I_ENEMY = 0, ROGUE_AREA_I_BOSS = 1, ROGUE_AREA_I_ELEMENT = 2, ROGUE_AREA_I_MAP_ID = 3,
        ROGUE_AREA_I_LENGTH = 4;
    /// <summary>How many objects of a kind a floor gets; MAX itself is never reached.</summary>
    public const int ROGUE_OBJ_I_RATE = 0, ROGUE_OBJ_I_MAX = 1, ROGUE_OBJ_I_MIN = 2, ROGUE_OBJ_I_LENGTH = 3;

    public const int ROGUE_ITEM_TYPE_WEAPON = 0, ROGUE_ITEM_TYPE_ARMOR = 1, ROGUE_ITEM_TYPE_RING = 2, ROGUE_ITEM_TYPE_MAT = 3,
        ROGUE_ITEM_TYPE_SKILL = 4, ROGUE_ITEM_TYPE_FRIEND = 5, ROGUE_ITEM_TYPE_JOB = 6, ROGUE_ITEM_I_ARRAY_LENGTH = 7;
    /// <summary>Weapons and armour have a range of floors, all others a trend in its place.</summary>
    public const int ROGUE_ITEM_I_ID = 0, ROGUE_ITEM_I_RATE = 1, ROGUE_ITEM_I_RANGE_MIN = 2, ROGUE_ITEM_I_TREND = 2,
        ROGUE_ITEM_I_RANGE_MAX = 3, ROGUE_ITEM_I_LENGTH = 4;
    public const int ROGUE_ITEM_B_ARRAY_LENGTH = 4;
    public const int ROGUE_ITEM_B_NORMAL = 0, ROGUE_ITEM_B_RARE = 1, ROGUE_ITEM_B_LENGTH = 2;
    public const int ROGUE_ITEM_TREND_FIRST = 0, ROGUE_ITEM_TREND_NORMAL = 1, ROGUE_ITEM_TREND_LAST = 2;

    public int[,] m_rogue_level = new int[0, ROGUE_LV_LENGTH];
    public string[] m_rogue_area_s = [];
    public int[,] m_rogue_area_i = new int[0, ROGUE_AREA_I_LENGTH];
    public int[,] m_rogue_obj = new int[0, ROGUE_OBJ_I_LENGTH];
    /// <summary>Weights of weapons, armour, rings and materials in chests.</summary>
    public int[] m_rogue_treasure = [];
    /// <summary>[item type][row, column]: the pools from which finds are drawn.</summary>
    public readonly int[][,] m_rogue_item_i = new int[ROGUE_ITEM_I_ARRAY_LENGTH][,];
    /// <summary>[item type][row, column]: whether ordinary and rare chests may hold it.</summary>
    public readonly bool[][,] m_rogue_item_b = new bool[ROGUE_ITEM_B_ARRAY_LENGTH][,];
    /// <summary>First floor of each group of tile maps.</summary>
    public int[] m_rogue_map_range = [];
    /// <summary>[group][position]: names of tile maps.</summary>
    public string[][] m_rogue_map_name = [];
    /// <summary>Where the party stands after leaving the tower.</summary>
    public int m_rogue_goto_map, m_rogue_goto_locat;
    /// <summary>Random battles after which a floor has no more.</summary>
    public int m_rogue_enc_limit;
}
