/*
 * Keeps the tables of the battle skills and loads them from the stream. Skill_Load lets
 * Skill_Create allocate six tables of equal row count and then fills them row by row; three hold
 * columns of the skill itself, three those of its two effects. The constants name the columns, and
 * the enums give meaning to numbers that are stored as plain ints and cast when asked for. Star
 * columns lie beside the base columns unmerged, because their use depends on who uses the skill.
 */
namespace Fernway.Script;

// SKILL: every action in battle, normal attacks included. The skill id is the row; each skill has two effects.
public sealed partial class LoadDataManager
{
    public const int SKILL_S_NAME = 0, SKILL_S_TEXT = 1, SKILL_S_LENGTH = 2;
    /// <summary>
    /// Places in memory, independent of the order in which Skill_Load reads them. ADD_POWER,
    /// ADD_HIT and ADD_CR raise their base column for users with stars; CHANGE_RANGE,
    /// CHANGE_TRANSFIX and CHANGE_AVOID replace theirs, and -1 there means no change.
    /// </summary>
    public const int
        SKILL_I_SP = 0, SKILL_I_KIND = 1, SKILL_I_CALC = 2, SKILL_I_POWER = 3, SKILL_I_HIT = 4, SKILL_I_ELEMENT = 5, SKILL_I_RANGE = 6,
        SKILL_I_TRANSFIX_KIND = 7, SKILL_I_TRANSFIX_TARGET = 8, SKILL_I_TIMING = 9, SKILL_I_CR = 10, SKILL_I_EFF_ID = 11,
        SKILL_I_ICON_ID = 12, SKILL_I_STACK_LOST_KIND = 13, SKILL_I_USE_FLAG = 14, SKILL_I_USE_FLAG_VALUE = 15,
        SKILL_I_TRANSFIX_KIND_VALUE = 16, SKILL_I_ADD_POWER = 17, SKILL_I_ADD_HIT = 18, SKILL_I_ADD_CR = 19, SKILL_I_CHANGE_RANGE = 20,
        SKILL_I_CHANGE_TRANSFIX = 21, SKILL_I_CHANGE_AVOID = 22, SKILL_I_POWER_STA = 23, SKILL_I_POWER_STA_VALUE = 24,
        SKILL_I_TRANSFIX = 25, SKILL_I_DERIVE_ID = 26, SKILL_I_DERIVE_FLG = 27, SKILL_I_DERIVE_FLG_VALUE = 28, SKILL_I_DERIVE_WAIT = 29,
        SKILL_I_VIEW_POWER = 30, SKILL_I_LENGTH = 31;
    public const int SKILL_B_STACK_LOST = 0, SKILL_B_ONE_DRAW = 1, SKILL_B_AVOID_DISABLE = 2, SKILL_B_SITUATION_SHOW = 3,
        SKILL_B_DERIVE_NAME_SHOW = 4, SKILL_B_LENGTH = 5;

    /// <summary>
    /// Sizes the effect tables and bounds the three effect loops of Skill_Load, so it is tied to
    /// the layout of the stream.
    /// </summary>
    public const int SKILL_EFF_LENGTH = 2;
    /// <summary>
    /// FLAG_RATE is the base that EFF_ADD_RATE raises, although their names differ; EFF_TYPE,
    /// EFF_TARGET and EFF_VALUE are replaced by their CHANGE columns.
    /// </summary>
    public const int
        SKILL_I_EFF_TYPE = 0, SKILL_I_EFF_TARGET = 1, SKILL_I_EFF_FLAG = 2, SKILL_I_FLAG_TARGET = 3, SKILL_I_FLAG_RATE = 4,
        SKILL_I_EFF_TURN = 5, SKILL_I_EFF_VALUE = 6, SKILL_I_EFF_SUB_ID = 7, SKILL_I_EFF_FLAG_VALUE = 8, SKILL_I_EFF_CHANGE_TYPE = 9,
        SKILL_I_EFF_CHANGE_TARGET = 10, SKILL_I_EFF_ADD_RATE = 11, SKILL_I_EFF_ADD_TURN = 12, SKILL_I_EFF_CHANGE_VALUE = 13,
        SKILL_I_EFF_POWER_STA = 14, SKILL_I_EFF_POWER_STA_VALUE = 15, SKILL_I_LENGTH_2 = 16;
    /// <summary>
    /// The delay has a table of its own because it is kept as a fraction, which the int table can't
    /// hold.
    /// </summary>
    public const int SKILL_EFF_F_EFF_DELAY = 0, SKILL_EFF_F_LENGTH = 1;
    public const int SKILL_EFF_B_EFF_ONCE = 0, SKILL_EFF_B_MISS_SHOT = 1, SKILL_EFF_B_LENGTH = 2;

    /// <summary>SKILL_I_TIMING: by speed, before all others, after them.</summary>
    public const int SKILL_I_TIMING_DEFAULT = 0, SKILL_I_TIMING_FIRST = 1, SKILL_I_TIMING_LAST = 2;
    /// <summary>Whose state a condition tests: the target's or the user's.</summary>
    public const int SKILL_I_FLG_TARGET_SELECT = 0, SKILL_I_FLG_TARGET_SELF = 1;

    /// <summary>Whom a skill can be aimed at, as a party member sees it: Player is the user's own side.</summary>
    public enum eSkillRange
    {
        /// <summary>
        /// The numbers come from the data: Enemy is 0, Self 3, Player_MonsterAll 10. A member put
        /// in the middle would shift the meaning of stored ranges, so new ones belong at the end.
        /// </summary>
        None = -1, Enemy, EnemyAdjacent, EnemyAll, Self, Player, PlayerAdjacent, PlayerAll, EnemyRnd, PlayerRnd, Player_HumanAll,
        Player_MonsterAll,
    }

    /// <summary>Who receives an effect of a skill.</summary>
    public enum eSkillTarget
    {
        /// <summary>
        /// Cast from EFF_TARGET and its CHANGE column, so these numbers are fixed by the data as
        /// well: Target is 0, Self 6, Target_Rnd_4 is 12. They don't match those of eSkillRange,
        /// where Self is 3.
        /// </summary>
        None = -1, Target, Target_Adjacent_Both, Target_Adjacent, Target_Rnd, Friend_All, Enemy_All, Self, Friend_HpMin, Human_All,
        Monster_All, Target_Rnd_2, Target_Rnd_3, Target_Rnd_4,
    }

    /// <summary>When a hit ignores the target's defence: under the skill's own condition, never, or under that of effect 1 or 2.</summary>
    public enum eSkillTransfix { None = -1, Enable, Disable, Eff_1, Eff_2 }

    /// <summary>
    /// Three states, where the base flag has two: None leaves that flag in force, the others
    /// override it for a user with stars.
    /// </summary>
    public enum eSkillAvoid { None = -1, Enable, Disable }

    /// <summary>
    /// The tables start with no rows instead of null, so their lengths can be read before a load.
    /// </summary>
    public string[,] m_skill_s = new string[0, SKILL_S_LENGTH];
    public int[,] m_skill_i = new int[0, SKILL_I_LENGTH];
    public bool[,] m_skill_b = new bool[0, SKILL_B_LENGTH];
    /// <summary>[row, effect, column]</summary>
    public int[,,] m_skill_eff = new int[0, SKILL_EFF_LENGTH, SKILL_I_LENGTH_2];
    public float[,,] m_skill_eff_f = new float[0, SKILL_EFF_LENGTH, SKILL_EFF_F_LENGTH];
    public bool[,,] m_skill_eff_b = new bool[0, SKILL_EFF_LENGTH, SKILL_EFF_B_LENGTH];

    /// <summary>
    /// Replaces the tables together to keep their row counts equal, and drops what they held. The
    /// new rows are zeroed, and 0 in a CHANGE column is a replacement; rows filled without the
    /// loader need -1 there.
    /// </summary>
    public void Skill_Create(int rows)
    {
        m_skill_s = Texts(rows, SKILL_S_LENGTH);
        m_skill_i = new int[rows, SKILL_I_LENGTH];
        m_skill_b = new bool[rows, SKILL_B_LENGTH];
        m_skill_eff = new int[rows, SKILL_EFF_LENGTH, SKILL_I_LENGTH_2];
        m_skill_eff_f = new float[rows, SKILL_EFF_LENGTH, SKILL_EFF_F_LENGTH];
        m_skill_eff_b = new bool[rows, SKILL_EFF_LENGTH, SKILL_EFF_B_LENGTH];
    }

    /// <summary>
    /// The order of the calls is the format: a call moved, added or left out shifts the columns
    /// behind it. Skill_Create has to run before the first row, as some calls pass references to
    /// array elements.
    /// </summary>
    void Skill_Load(TableStream s) => s.Rows(RowForm.ByKey().Of("skill"), Skill_Create, r =>
    {
        s.Text(m_skill_s, r, "words", [SKILL_S_NAME]);
        s.Short(m_skill_i, r, "0..", [SKILL_I_SP]);
        s.Short(m_skill_i, r, "state", [SKILL_I_USE_FLAG]);
        s.Short(m_skill_i, r, "USE_FLAG's value", [SKILL_I_USE_FLAG_VALUE]);
        s.Short(m_skill_i, r, "kind of skill", [SKILL_I_KIND]);
        s.Short(m_skill_i, r, "calculation", [SKILL_I_CALC]);
        s.Short(m_skill_i, r, "0..", [SKILL_I_POWER]);
        s.Short(m_skill_i, r, "0..11", [SKILL_I_POWER_STA]);
        s.Short(m_skill_i, r, "number", [SKILL_I_POWER_STA_VALUE]);
        s.Short(m_skill_i, r, "1..", [SKILL_I_HIT]);
        s.Short(m_skill_i, r, "element or none", [SKILL_I_ELEMENT]);
        s.Short(m_skill_i, r, "range of skills", [SKILL_I_RANGE]);
        // The range is that of eSkillTransfix, None to Eff_2; the star column further down has the
        // same one.
        s.Short(m_skill_i, r, "-1..3", [SKILL_I_TRANSFIX]);
        s.Short(m_skill_i, r, "state", [SKILL_I_TRANSFIX_KIND]);
        s.Short(m_skill_i, r, "TRANSFIX_KIND's value", [SKILL_I_TRANSFIX_KIND_VALUE]);
        s.Short(m_skill_i, r, "0..1", [SKILL_I_TRANSFIX_TARGET]);
        s.Short(m_skill_i, r, "time in the turn", [SKILL_I_TIMING]);
        s.Short(m_skill_i, r, "number", [SKILL_I_CR]);
        s.Bool(m_skill_b, r, [SKILL_B_STACK_LOST]);
        s.Short(m_skill_i, r, "-1..19", [SKILL_I_STACK_LOST_KIND]);
        s.Bool(m_skill_b, r, [SKILL_B_AVOID_DISABLE]);
        // The effects' columns come in three passes, split by columns of the skill itself. Each
        // pass runs through both effects before the stream goes on, so the loops can't be merged.
        for (var e = 0; e < SKILL_EFF_LENGTH; e++)
        {
            s.Group("EFF", e);
            s.Short(m_skill_eff, r, e, "effect of skills", [SKILL_I_EFF_TYPE]);
            s.Short(m_skill_eff, r, e, "receiver of a skill", [SKILL_I_EFF_TARGET]);
            s.Short(m_skill_eff, r, e, "state", [SKILL_I_EFF_FLAG]);
            s.Short(m_skill_eff, r, e, "EFF_FLAG's value", [SKILL_I_EFF_FLAG_VALUE]);
            s.Short(m_skill_eff, r, e, "0..1", [SKILL_I_FLAG_TARGET]);
            s.Short(m_skill_eff, r, e, "number", [SKILL_I_FLAG_RATE, SKILL_I_EFF_TURN]);
            // Read with Int, unlike its Short neighbours; its star counterpart EFF_CHANGE_VALUE is
            // read with Short.
            s.Int(ref m_skill_eff[r, e, SKILL_I_EFF_VALUE], "EFF_TYPE's amount", "EFF_VALUE");
            s.Short(m_skill_eff, r, e, "0..11", [SKILL_I_EFF_POWER_STA]);
            s.Short(m_skill_eff, r, e, "number", [SKILL_I_EFF_POWER_STA_VALUE]);
        }
        // Leaves the effect's group, since the next columns belong to the skill again.
        s.Group();
        s.Short(m_skill_i, r, "effect or none", [SKILL_I_EFF_ID]);
        s.Bool(m_skill_b, r, [SKILL_B_ONE_DRAW]);
        for (var e = 0; e < SKILL_EFF_LENGTH; e++)
        {
            s.Group("EFF", e);
            s.Short(m_skill_eff, r, e, "effect or none", [SKILL_I_EFF_SUB_ID]);
            s.Bool(ref m_skill_eff_b[r, e, SKILL_EFF_B_EFF_ONCE], "EFF_ONCE");
            // A detour through an int, because the target column is a float. It is declared inside
            // the loop and so starts at 0 for each effect.
            var delay = 0;
            s.Short(ref delay, "number", "EFF_DELAY");
            // A positive delay is given in hundredths: 50 becomes 0.5. Zero and negative numbers
            // are kept whole, so -1 stays -1 and doesn't turn into -0.01.
            m_skill_eff_f[r, e, SKILL_EFF_F_EFF_DELAY] = delay > 0 ? delay / 100f : delay;
            s.Bool(ref m_skill_eff_b[r, e, SKILL_EFF_B_MISS_SHOT], "MISS_SHOT");
        }
        s.Group();
        s.Short(m_skill_i, r, "skill or none", [SKILL_I_DERIVE_ID]);
        s.Short(m_skill_i, r, "state", [SKILL_I_DERIVE_FLG]);
        s.Short(m_skill_i, r, "DERIVE_FLG's value", [SKILL_I_DERIVE_FLG_VALUE]);
        s.Bool(m_skill_b, r, [SKILL_B_DERIVE_NAME_SHOW]);
        s.Short(m_skill_i, r, "number", [SKILL_I_ADD_POWER, SKILL_I_ADD_HIT]);
        s.Short(m_skill_i, r, "range of skills", [SKILL_I_CHANGE_RANGE]);
        s.Short(m_skill_i, r, "-1..3", [SKILL_I_CHANGE_TRANSFIX]);
        s.Short(m_skill_i, r, "number", [SKILL_I_ADD_CR]);
        s.Short(m_skill_i, r, "-1..1", [SKILL_I_CHANGE_AVOID]);
        // The star columns of the effects. They are stored as read; Skill_GetEffData applies them
        // once the user is known.
        for (var e = 0; e < SKILL_EFF_LENGTH; e++)
        {
            s.Group("EFF", e);
            s.Short(m_skill_eff, r, e, "effect of skills", [SKILL_I_EFF_CHANGE_TYPE]);
            s.Short(m_skill_eff, r, e, "receiver of a skill", [SKILL_I_EFF_CHANGE_TARGET]);
            s.Short(m_skill_eff, r, e, "number", [SKILL_I_EFF_ADD_RATE, SKILL_I_EFF_ADD_TURN, SKILL_I_EFF_CHANGE_VALUE]);
        }
        s.Group();
        s.Short(m_skill_i, r, "icon", [SKILL_I_ICON_ID]);
        s.Text(m_skill_s, r, "words", [SKILL_S_TEXT]);
        s.Bool(m_skill_b, r, [SKILL_B_SITUATION_SHOW]);
        // Stored undivided, unlike EFF_DELAY: Skill_GetDriveDelayTime divides DERIVE_WAIT by 100
        // when asked, so dividing here too would shorten the wait a hundredfold.
        s.Short(m_skill_i, r, "0..", [SKILL_I_DERIVE_WAIT, SKILL_I_VIEW_POWER]);
    });
}
