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

    const short RogueListEnd = -9999;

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

    void Rogue_Load(TableStream s)
    {
        var marked = new RowForm(Marked: true, End: RogueListEnd);
        var bare = new RowForm(End: RogueListEnd);
        s.Rows(bare, rows => m_rogue_level = new int[rows, ROGUE_LV_LENGTH],
            r => s.Short(m_rogue_level, r, "1..", [ROGUE_LV_START, ROGUE_LV_ENEMY, ROGUE_LV_BOSS], "START ENEMY BOSS"), "levels");
        s.Rows(marked, rows => (m_rogue_area_s, m_rogue_area_i) = (Texts(rows), new int[rows, ROGUE_AREA_I_LENGTH]), r =>
        {
            s.Short(m_rogue_area_i, r, "group with a battle that can always happen", [ROGUE_AREA_I_BOSS, ROGUE_AREA_I_ENEMY]);
            s.Text(ref m_rogue_area_s[r], "tile set", "NAME");
            s.Short(m_rogue_area_i, r, "stage element or none", [ROGUE_AREA_I_ELEMENT]);
            s.Short(m_rogue_area_i, r, "map", [ROGUE_AREA_I_MAP_ID]);
        }, "areas");
        s.Rows(marked, rows => m_rogue_obj = new int[rows, ROGUE_OBJ_I_LENGTH],
            r => s.Short(m_rogue_obj, r, "0..", [ROGUE_OBJ_I_RATE, ROGUE_OBJ_I_MAX, ROGUE_OBJ_I_MIN]), "objects");
        s.Rows(marked, rows => m_rogue_treasure = new int[rows], r => s.Short(ref m_rogue_treasure[r], "0..", "WEIGHT"), "chests");
        foreach (var (type, (pool, thing)) in new[]
        {
            ("weapons", "weapon or none"), ("armour", "armour or none"), ("rings", "ring or none"), ("materials", "material or none"),
            ("passives", "passive or none"), ("companions", "character or none"), ("jobs", "job or none"),
        }.Index())
            LoadTowerPool(s, marked, type, pool, thing);
        s.Rows(bare.Of("group of floors"), rows => m_rogue_map_range = new int[rows], r => s.Short(ref m_rogue_map_range[r], "1..", "FIRST_FLOOR"), "groups");
        LoadTowerMaps(s);
        s.Rows(new RowForm(Single: true), static _ => { }, _ =>
        {
            s.Short(ref m_rogue_goto_map, "map", "GOTO_MAP");
            s.Short(ref m_rogue_goto_locat, "GOTO_MAP's location", "GOTO_LOCATION");
            s.Short(ref m_rogue_enc_limit, "0..", "ENCOUNTER_LIMIT");
        }, "exit");
    }

    void LoadTowerPool(TableStream s, RowForm form, int type, string name, string thing) => s.Rows(form, rows =>
    {
        m_rogue_item_i[type] = new int[rows, ROGUE_ITEM_I_LENGTH];
        if (Rogue_ItemCheckRare(type))
            m_rogue_item_b[type] = new bool[rows, ROGUE_ITEM_B_LENGTH];
    }, r =>
    {
        s.Short(m_rogue_item_i[type], r, thing, [ROGUE_ITEM_I_ID]);
        s.Short(m_rogue_item_i[type], r, "0..", [ROGUE_ITEM_I_RATE]);
        if (Rogue_ItemCheckRare(type))
            s.Bool(m_rogue_item_b[type], r, [ROGUE_ITEM_B_NORMAL, ROGUE_ITEM_B_RARE]);
        if (type is ROGUE_ITEM_TYPE_WEAPON or ROGUE_ITEM_TYPE_ARMOR)
            s.Short(m_rogue_item_i[type], r, "0..", [ROGUE_ITEM_I_RANGE_MIN, ROGUE_ITEM_I_RANGE_MAX]);
        else
            s.Short(m_rogue_item_i[type], r, "0..2", [ROGUE_ITEM_I_TREND]);
    }, name);

    void LoadTowerMaps(TableStream s)
    {
        string[] names = [];
        int[] groups = [];
        s.Rows(new RowForm(Marked: true), rows => (names, groups) = (Texts(rows), new int[rows]), r =>
        {
            s.Text(ref names[r], "map file", "NAME");
            s.Short(ref groups[r], "group of floors", "GROUP");
        }, "maps");
        s.Unused();
        m_rogue_map_name = [.. m_rogue_map_range.Select((_, group) => names.Where((_, map) => groups[map] == group).ToArray())];
    }

    /// <summary>Whether finds of this type are sorted into ordinary and rare ones.</summary>
    static bool Rogue_ItemCheckRare(int type) => type < ROGUE_ITEM_B_ARRAY_LENGTH;

    /// <summary>From this floor on the last area is the only one; before, it never comes up.</summary>
    const int RogueLastArea = 4, RogueLastAreaFloor = 46, RogueAreaFloors = 5;

    public string Rogue_GetTileSet(int area) => m_rogue_area_s[area];
    public string Rogue_GetTileMap(int floor, int tileMap) => m_rogue_map_name[Rogue_GetTileMapRange(floor)][tileMap];
    public int Rogue_GetMapID(int area) => m_rogue_area_i[area, ROGUE_AREA_I_MAP_ID];
    public int Rogue_GetEnemyTable(int area) => m_rogue_area_i[area, ROGUE_AREA_I_ENEMY];
    public int Rogue_GetBossTable(int area) => m_rogue_area_i[area, ROGUE_AREA_I_BOSS];
    public int Rogue_GeElement(int area) => m_rogue_area_i[area, ROGUE_AREA_I_ELEMENT];
    public int Rogue_GetEnemyLevel(int floor) => m_rogue_level[Rogue_GetLevelRange(floor), ROGUE_LV_ENEMY];
    public int Rogue_GetBossLevel(int floor) => m_rogue_level[Rogue_GetLevelRange(floor), ROGUE_LV_BOSS];

    /// <summary>The group of tile maps of a floor.</summary>
    public int Rogue_GetTileMapRange(int floor) => Math.Max(0, Array.FindLastIndex(m_rogue_map_range, first => floor >= first));

    public int Rogue_GetLevelRange(int floor)
    {
        var row = m_rogue_level.GetLength(0) - 1;
        while (row > 0 && floor < m_rogue_level[row, ROGUE_LV_START])
            row--;
        return row;
    }

    /// <summary>Draws the tile map of a floor, and a new area every five floors.</summary>
    public void Rogue_SetMapID(int floor, ref int area, ref int tileMap, IRandom random)
    {
        tileMap = random.Range(0, m_rogue_map_name[Rogue_GetTileMapRange(floor)].Length);
        if (floor % RogueAreaFloors != 1 && area != -1)
            return;
        if (floor >= RogueLastAreaFloor)
        {
            area = RogueLastArea;
            return;
        }
        var current = area;
        var others = Enumerable.Range(0, m_rogue_area_s.Length).Where(other => other != RogueLastArea && other != current).ToArray();
        area = others[random.Range(0, others.Length)];
    }

    /// <summary>How many objects of a kind a floor gets; none, unless the kind is sure to come or chance wants it.</summary>
    public int Rogue_GetObjCreateLength(int kind, bool sure, int rateFactor, IRandom random) =>
        random.Range(0, 100) < (sure ? 100 : rateFactor * m_rogue_obj[kind, ROGUE_OBJ_I_RATE])
            ? random.Range(m_rogue_obj[kind, ROGUE_OBJ_I_MIN], m_rogue_obj[kind, ROGUE_OBJ_I_MAX])
            : 0;

    /// <summary>What a chest holds: weapon, armour, ring or material, and how strong it is.</summary>
    public (int Type, int Strength) Rogue_GetItemType(IRandom random)
    {
        var total = m_rogue_treasure.Sum();
        var drawn = random.Range(0, total);
        var type = 0;
        while (total > 0 && drawn >= m_rogue_treasure[type])
            drawn -= m_rogue_treasure[type++];
        return (type, random.Range(0, 100) switch
        {
            < 30 => 0,
            < 54 => 1,
            < 72 => 2,
            < 85 => 3,
            <= 93 => 4,
            _ => 5,
        });
    }
}
