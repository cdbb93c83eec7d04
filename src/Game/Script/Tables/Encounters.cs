/*
 * Keeps the places and battles where enemies are met, and answers questions about them. A loader
 * fills the arrays row by row from a TableStream, and the getters then index those arrays
 * directly, so a table has to be loaded before its rows are asked for. A zone found by map names a
 * group, the group leads to rows of battles, and each battle row has five enemy slots. Two special
 * battles, gold and keeper, bypass zones and groups: each has one flat array with its walking
 * count, flag and battle rows.
 */
using Fernway.Frame;

namespace Fernway.Script;

// ENC_LIST, ENCOUNT and ENC_SP: where enemies are met, and in which company.
public sealed partial class LoadDataManager
{
    /// <summary>A zone of a map. Its table is the group (ENC_TBL_I_CTRL) of the battles that can happen there.</summary>
    public const int ENC_LIST_I_MAP = 0, ENC_LIST_I_TABLE = 1, ENC_LIST_I_RATE = 2, ENC_LIST_I_X = 3, ENC_LIST_I_Y = 4, ENC_LIST_I_W = 5,
        ENC_LIST_I_H = 6, ENC_LIST_I_DISABLE_FLAG = 7, ENC_LIST_I_LENGTH = 8;

    /// <summary>
    /// Columns of m_enc_tbl_i. CTRL is the group that a zone refers to and ID the number inside
    /// that group, so a battle is looked up by the pair and not by ID alone.
    /// </summary>
    public const int
        ENC_TBL_I_CTRL = 0, ENC_TBL_I_ID = 1, ENC_TBL_I_RATE = 2, ENC_TBL_I_FLAG = 3, ENC_TBL_I_SKIP_FLAG = 4, ENC_TBL_I_BG_ID = 5,
        ENC_TBL_I_BGM = 6, ENC_TBL_I_SE = 7, ENC_TBL_I_MENU_BG = 8, ENC_TBL_I_RATE_KIND = 9, ENC_TBL_I_ESC_KIND = 10,
        ENC_TBL_I_DROP_ID = 11, ENC_TBL_I_DROP_RATE = 12, ENC_TBL_I_DROP_MIN = 13, ENC_TBL_I_DROP_MAX = 14, ENC_TBL_I_DROP_SUB = 15,
        ENC_TBL_I_EXP_RATE = 16, ENC_TBL_I_GOLD_RATE = 17, ENCOUNTER_I_LENGTH = 18;
    public const int ENC_TBL_B_DROP_SUB_ENABLE = 0, ENC_TBL_B_LENGTH = 1;
    /// <summary>
    /// Values of ENC_TBL_I_ESC_KIND. DEF is the value for which both Enc_Tbl_CheckEscDisable and
    /// Enc_Tbl_CheckEscSuccess answer false.
    /// </summary>
    public const int ENC_TBL_ESC_TYPE_DEF = 0, ENC_TBL_ESC_TYPE_DISABLE = 1, ENC_TBL_ESC_TYPE_SUCCESS = 2;

    /// <summary>
    /// Enemy slots in each battle. It sizes the second dimension of m_enc_tbl_enemy and also sets
    /// how many ENEMY groups Enc_Tbl_Load reads, so changing it changes what is expected of the
    /// table.
    /// </summary>
    public const int ENC_TBL_ENEMY_LENGTH = 5;
    /// <summary>An enemy that is not alive at the start waits to be summoned.</summary>
    public const int ENC_TBL_ENEMY_ID = 0, ENC_TBL_ENEMY_RATE = 1, ENC_TBL_ENEMY_ALIVE = 2, ENC_TBL_ENEMY_KIND_LENGTH = 3;

    /// <summary>
    /// The DMG and EFF_AC columns must each stay consecutive and in the same order, because
    /// Enc_SP_Load and Enc_SP_GetEffect reach them by adding an index: index 2 pairs the limit in
    /// column 6 with the effect in column 11.
    /// </summary>
    public const int
        ENC_SP_GOLD_COUNT = 0, ENC_SP_GOLD_FLAG = 1, ENC_SP_GOLD_TBL = 2, ENC_SP_GOLD_GOLD_RATE = 3,
        ENC_SP_GOLD_DMG_1 = 4, ENC_SP_GOLD_DMG_2 = 5, ENC_SP_GOLD_DMG_3 = 6, ENC_SP_GOLD_DMG_4 = 7, ENC_SP_GOLD_DMG_5 = 8,
        ENC_SP_GOLD_EFF_AC_1 = 9, ENC_SP_GOLD_EFF_AC_2 = 10, ENC_SP_GOLD_EFF_AC_3 = 11, ENC_SP_GOLD_EFF_AC_4 = 12,
        ENC_SP_GOLD_EFF_AC_5 = 13, ENC_SP_GOLD_LENGTH = 14;
    /// <summary>
    /// TBL_1 to TBL_5 must stay consecutive, since the number of wins is added to TBL_1 to find the
    /// battle.
    /// </summary>
    public const int ENC_SP_KEEPER_COUNT = 0, ENC_SP_KEEPER_FLAG = 1, ENC_SP_KEEPER_TBL_1 = 2, ENC_SP_KEEPER_TBL_2 = 3,
        ENC_SP_KEEPER_TBL_3 = 4, ENC_SP_KEEPER_TBL_4 = 5, ENC_SP_KEEPER_TBL_5 = 6, ENC_SP_KEEPER_LENGTH = 7;
    /// <summary>The turn in which the special enemies run away.</summary>
    public const int ENC_SP_ESCAPE_GOLD_TURN = 3, ENC_SP_ESCAPE_KEEPER_TURN = 5;

    /// <summary>
    /// Has no rows until Enc_List_Create replaces it, so indexing a zone before that throws.
    /// </summary>
    public int[,] m_enc_list_i = new int[0, ENC_LIST_I_LENGTH];
    public int[,] m_enc_tbl_i = new int[0, ENCOUNTER_I_LENGTH];
    public bool[,] m_enc_tbl_b = new bool[0, ENC_TBL_B_LENGTH];
    /// <summary>[row, slot, column]</summary>
    public int[,,] m_enc_tbl_enemy = new int[0, ENC_TBL_ENEMY_LENGTH, ENC_TBL_ENEMY_KIND_LENGTH];
    /// <summary>
    /// One record without a row dimension. The loader writes into this same array instead of
    /// replacing it, so references to it stay valid across a load.
    /// </summary>
    public readonly int[] m_enc_sp_gold = new int[ENC_SP_GOLD_LENGTH];
    public readonly int[] m_enc_sp_keeper = new int[ENC_SP_KEEPER_LENGTH];

    public void Enc_List_Create(int rows) => m_enc_list_i = new int[rows, ENC_LIST_I_LENGTH];

    /// <summary>
    /// The row callback reads the field m_enc_list_i afresh for each value, so it writes to the
    /// array that Enc_List_Create has put there.
    /// </summary>
    void Enc_List_Load(TableStream s) => s.Rows(RowForm.ToMinusOne, Enc_List_Create, r =>
    {
        s.Short(m_enc_list_i, r, "map", [ENC_LIST_I_MAP]);
        s.Short(m_enc_list_i, r, "group with a battle that can always happen", [ENC_LIST_I_TABLE]);
        s.Short(m_enc_list_i, r, "number", [ENC_LIST_I_RATE]);
        // Position and size are kept in map chips, and Enc_List_GetRect turns them into world
        // units.
        s.Short(m_enc_list_i, r, "MAP's column", [ENC_LIST_I_X]);
        s.Short(m_enc_list_i, r, "MAP's row", [ENC_LIST_I_Y]);
        s.Short(m_enc_list_i, r, "number", [ENC_LIST_I_W, ENC_LIST_I_H]);
        s.Short(m_enc_list_i, r, "condition", [ENC_LIST_I_DISABLE_FLAG]);
    });

    /// <summary>
    /// The three arrays are replaced together because one row number addresses the same battle in
    /// each of them.
    /// </summary>
    public void Enc_Tbl_Create(int rows)
    {
        m_enc_tbl_i = new int[rows, ENCOUNTER_I_LENGTH];
        m_enc_tbl_b = new bool[rows, ENC_TBL_B_LENGTH];
        m_enc_tbl_enemy = new int[rows, ENC_TBL_ENEMY_LENGTH, ENC_TBL_ENEMY_KIND_LENGTH];
    }

    void Enc_Tbl_Load(TableStream s) => s.Rows(RowForm.ToMinusOne.Of("battle", "CTRL ID"), Enc_Tbl_Create, r =>
    {
        s.Short(m_enc_tbl_i, r, "0..", [ENC_TBL_I_CTRL, ENC_TBL_I_ID, ENC_TBL_I_RATE]);
        s.Short(m_enc_tbl_i, r, "condition", [ENC_TBL_I_FLAG, ENC_TBL_I_SKIP_FLAG]);
        // Each slot is read under its own ENEMY index. The Group call without arguments after the
        // loop comes before the columns that belong to the battle as a whole.
        for (var enemy = 0; enemy < ENC_TBL_ENEMY_LENGTH; enemy++)
        {
            s.Group("ENEMY", enemy);
            s.Short(ref m_enc_tbl_enemy[r, enemy, ENC_TBL_ENEMY_ID], "enemy or none", "ENEMY_ID");
            s.Short(ref m_enc_tbl_enemy[r, enemy, ENC_TBL_ENEMY_RATE], "0..100", "RATE");
            // The stream needs a bool to write to, but the enemy array holds ints, so the answer
            // goes through a local and is stored as 1 or 0.
            var alive = false;
            s.Bool(ref alive, "ALIVE");
            m_enc_tbl_enemy[r, enemy, ENC_TBL_ENEMY_ALIVE] = alive ? 1 : 0;
        }
        s.Group();
        s.Short(m_enc_tbl_i, r, "background of battles", [ENC_TBL_I_BG_ID]);
        s.Short(m_enc_tbl_i, r, "music or none", [ENC_TBL_I_BGM]);
        s.Short(m_enc_tbl_i, r, "sound or none", [ENC_TBL_I_SE]);
        s.Short(m_enc_tbl_i, r, "0..2", [ENC_TBL_I_ESC_KIND]);
        s.Short(m_enc_tbl_i, r, "background of menus", [ENC_TBL_I_MENU_BG]);
        s.Short(m_enc_tbl_i, r, "0..4", [ENC_TBL_I_RATE_KIND]);
        s.Short(m_enc_tbl_i, r, "item or none", [ENC_TBL_I_DROP_ID]);
        s.Short(m_enc_tbl_i, r, "0..", [ENC_TBL_I_DROP_RATE, ENC_TBL_I_DROP_MIN, ENC_TBL_I_DROP_MAX, ENC_TBL_I_DROP_SUB]);
        s.Bool(m_enc_tbl_b, r, [ENC_TBL_B_DROP_SUB_ENABLE]);
        s.Short(m_enc_tbl_i, r, "0..", [ENC_TBL_I_EXP_RATE, ENC_TBL_I_GOLD_RATE]);
    });

    void Enc_SP_Load(TableStream s)
    {
        // Gold and keeper are read as two single records. Their arrays have a fixed size, so the
        // create step does nothing and the row number is ignored.
        var single = new RowForm(Marked: true, Single: true);
        s.Rows(single, static _ => { }, _ =>
        {
            s.Int(ref m_enc_sp_gold[ENC_SP_GOLD_COUNT], "0..", "COUNT");
            s.Short(ref m_enc_sp_gold[ENC_SP_GOLD_FLAG], "condition", "FLAG");
            s.Short(ref m_enc_sp_gold[ENC_SP_GOLD_TBL], "row of battles", "TBL");
            s.Int(ref m_enc_sp_gold[ENC_SP_GOLD_GOLD_RATE], "0..", "GOLD_RATE");
            // The same index picks the name from the list and the column in the array: 4 gives
            // DMG_5 and column 8.
            for (var i = 0; i < 5; i++)
                s.Int(ref m_enc_sp_gold[ENC_SP_GOLD_DMG_1 + i], "0..", new FieldName("DMG_1 DMG_2 DMG_3 DMG_4 DMG_5", i));
            for (var i = 0; i < 5; i++)
                s.Short(ref m_enc_sp_gold[ENC_SP_GOLD_EFF_AC_1 + i], "effect", new FieldName("EFF_AC_1 EFF_AC_2 EFF_AC_3 EFF_AC_4 EFF_AC_5", i));
        }, "gold");
        s.Rows(single, static _ => { }, _ =>
        {
            s.Int(ref m_enc_sp_keeper[ENC_SP_KEEPER_COUNT], "0..", "COUNT");
            s.Short(ref m_enc_sp_keeper[ENC_SP_KEEPER_FLAG], "condition", "FLAG");
            for (var i = 0; i < 5; i++)
                s.Short(ref m_enc_sp_keeper[ENC_SP_KEEPER_TBL_1 + i], "row of battles", new FieldName("TBL_1 TBL_2 TBL_3 TBL_4 TBL_5", i));
        }, "keeper");
    }

    /// <summary>The zones of a map.</summary>
    public int[] Enc_List_GetRows(int map) => RowsOf(m_enc_list_i, ENC_LIST_I_MAP, map);

    /// <summary>
    /// Returns a group, to be resolved by Enc_Tbl_GetFirstRow or RowsOf, not a row of m_enc_tbl_i.
    /// </summary>
    public int Enc_List_GetTableID(int zone) => m_enc_list_i[zone, ENC_LIST_I_TABLE];
    public int Enc_List_GetDisableFlag(int zone) => m_enc_list_i[zone, ENC_LIST_I_DISABLE_FLAG];

    /// <summary>A zone without a size is the whole map.</summary>
    public bool Enc_List_CheckAllCollision(int zone) => m_enc_list_i[zone, ENC_LIST_I_W] <= 0 || m_enc_list_i[zone, ENC_LIST_I_H] <= 0;

    /// <summary>Where a zone lies in the world.</summary>
    public Rect Enc_List_GetRect(int zone)
    {
        // Rows of the map count downwards while y in the world grows upwards, so the rectangle
        // starts at its lower edge. A zone at row 3 that is 2 chips high starts at -5 chips and
        // reaches up to -3.
        var height = m_enc_list_i[zone, ENC_LIST_I_H] * Util_Game.MAP_CHIP_SIZE_UNIT;
        return new Rect(m_enc_list_i[zone, ENC_LIST_I_X] * Util_Game.MAP_CHIP_SIZE_UNIT,
            -(m_enc_list_i[zone, ENC_LIST_I_Y] * Util_Game.MAP_CHIP_SIZE_UNIT) - height,
            m_enc_list_i[zone, ENC_LIST_I_W] * Util_Game.MAP_CHIP_SIZE_UNIT, height);
    }

    /// <summary>The first battle of a group speaks for its place, too; -1 when there is none.</summary>
    public int Enc_Tbl_GetFirstRow(int group) => RowsOf(m_enc_tbl_i, ENC_TBL_I_CTRL, group) is [var first, ..] ? first : -1;

    /// <summary>The battle that the story asks for by group and number, -1 when there is none.</summary>
    public int Enc_Tbl_GetEventBtlIndex(int group, int id)
    {
        // The id is compared only within the group, and the first match wins if a number occurs
        // twice.
        foreach (var row in RowsOf(m_enc_tbl_i, ENC_TBL_I_CTRL, group))
            if (m_enc_tbl_i[row, ENC_TBL_I_ID] == id)
                return row;
        return -1;
    }

    public bool Enc_Tbl_CheckEscDisable(int row) => m_enc_tbl_i[row, ENC_TBL_I_ESC_KIND] == ENC_TBL_ESC_TYPE_DISABLE;
    public bool Enc_Tbl_CheckEscSuccess(int row) => m_enc_tbl_i[row, ENC_TBL_I_ESC_KIND] == ENC_TBL_ESC_TYPE_SUCCESS;

    // The two special battles come after so many chips walked.
    public int Enc_SP_GetCount_Gold() => m_enc_sp_gold[ENC_SP_GOLD_COUNT];
    public int Enc_SP_GetCount_Keeper() => m_enc_sp_keeper[ENC_SP_KEEPER_COUNT];
    /// <summary>
    /// The limit itself counts: with a stored count of 50, 49 is too few and 50 is enough. The flag
    /// is not looked at here; callers get it from Enc_SP_GetFlag_Gold.
    /// </summary>
    public bool Enc_SP_CheckEncounter_Gold(int count) => count >= Enc_SP_GetCount_Gold();
    public bool Enc_SP_CheckEncounter_Keeper(int count) => count >= Enc_SP_GetCount_Keeper();
    public int Enc_SP_GetFlag_Gold() => m_enc_sp_gold[ENC_SP_GOLD_FLAG];
    public int Enc_SP_GetFlag_Keeper() => m_enc_sp_keeper[ENC_SP_KEEPER_FLAG];
    /// <summary>
    /// A row of battles, usable directly as an index, unlike the group that a zone gives.
    /// </summary>
    public int Enc_SP_GetTable_Gold() => m_enc_sp_gold[ENC_SP_GOLD_TBL];

    /// <summary>The keeper gets stronger each time it is beaten, up to the fifth battle.</summary>
    public int Enc_SP_GetTable_Keeper(int wins) => m_enc_sp_keeper[ENC_SP_KEEPER_TBL_1 + Math.Min(wins, 4)];

    /// <summary>The shower of gold that a hit on the gold enemy sets off: the harder the hit, the richer.</summary>
    public int Enc_SP_GetEffect(int damage)
    {
        // Searches from the highest limit down, which needs limits in rising order. With 10, 20,
        // 30, 40 and 50, a damage of 35 passes over 50 and 40 and stops at 30, giving EFF_AC_3.
        // Step 0 is never compared, so damage below the first limit still gets the first effect.
        var step = 4;
        while (step > 0 && damage < m_enc_sp_gold[ENC_SP_GOLD_DMG_1 + step])
            step--;
        return m_enc_sp_gold[ENC_SP_GOLD_EFF_AC_1 + step];
    }
}
