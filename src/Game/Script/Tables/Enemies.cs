/*
 * Holds the numbers, names, resistances, skills and passives of the enemies and answers battle
 * questions about them. Enemy_Create makes six parallel arrays and Load_EnemyData fills them one
 * enemy at a time; the enemy id then serves directly as the row in all six. Several lookups
 * calculate a column from an enum value or an intention, so the order of the column constants is
 * part of the logic. Ids are not checked, and before loading there are no rows to read.
 */
using Fernway.Frame;

namespace Fernway.Script;

// ENEMY: the opponents. The enemy id is the row.
public sealed partial class LoadDataManager
{
    public const int ENEMY_S_NAME = 0, ENEMY_S_EFFECT = 1, ENEMY_S_LENGTH = 2;
    /// <summary>
    /// The four INTEND columns must stay together, because Enemy_GetIntend hands over only the
    /// first of them and an intention. Each COR column has a MUL partner just before it: the MUL
    /// holds a number and the other refers to the growth of enemies.
    /// </summary>
    public const int
        ENEMY_I_ELEMENT = 0, ENEMY_I_HP = 1, ENEMY_I_AT = 2, ENEMY_I_DF = 3, ENEMY_I_SPEED = 4, ENEMY_I_SPILT = 5, ENEMY_I_AVOID = 6,
        ENEMY_I_CR = 7, ENEMY_I_CR_DMG = 8, ENEMY_I_EXP = 9, ENEMY_I_GOLD = 10, ENEMY_I_SCALE = 11,
        ENEMY_I_INTEND_GUARD = 12, ENEMY_I_INTEND_RECOVERY = 13, ENEMY_I_INTEND_SUPPORT = 14, ENEMY_I_INTEND_DISTURB = 15,
        ENEMY_I_NORMAL_SKILL_ID = 16, ENEMY_I_NORMAL_MOTION = 17, ENEMY_I_Y_COR_POS = 18, ENEMY_I_LEVEL = 19,
        ENEMY_I_DROP_PSV = 20, ENEMY_I_DROP_PSV_RATE = 21, ENEMY_I_COR_HP_MUL = 22, ENEMY_I_COR_HP = 23, ENEMY_I_COR_AT_MUL = 24,
        ENEMY_I_COR_AT = 25, ENEMY_I_COR_DF_MUL = 26, ENEMY_I_COR_DF = 27, ENEMY_I_COR_SPEED_MUL = 28, ENEMY_I_COR_SPEED = 29,
        ENEMY_I_DROP_ID = 30, ENEMY_I_DROP_RATE = 31, ENEMY_I_DROP_MIN = 32, ENEMY_I_DROP_MAX = 33, ENEMY_I_DROP_SUB = 34,
        ENEMY_I_MONSTER_ID = 35, ENEMY_I_MONSTER_RELEASE_ID = 36, ENEMY_I_LENGTH = 37;
    public const int ENEMY_B_BOSS = 0, ENEMY_B_QUEST = 1, ENEMY_B_DROP_SUB_ENABLE = 2, ENEMY_B_LENGTH = 3;

    /// <summary>
    /// The order follows two enums. FIRE to NORMAL is reached by adding an eElement to FIRE, and
    /// FAINT to BLOOD by adding the distance from eBuff.Faint. Moving or inserting a column in
    /// either run makes lookups return another resistance without an error.
    /// </summary>
    public const int
        ENEMY_RESIST_FIRE = 0, ENEMY_RESIST_WATER = 1, ENEMY_RESIST_EARTH = 2, ENEMY_RESIST_LIGHT = 3, ENEMY_RESIST_DARK = 4,
        ENEMY_RESIST_NORMAL = 5, ENEMY_RESIST_WEAK = 6, ENEMY_RESIST_FAINT = 7, ENEMY_RESIST_SLEEP = 8, ENEMY_RESIST_FREEZE = 9,
        ENEMY_RESIST_BLIND = 10, ENEMY_RESIST_SILENCE = 11, ENEMY_RESIST_POISON = 12, ENEMY_RESIST_BLOOD = 13, ENEMY_RESIST_DEATH = 14,
        ENEMY_RESIST_BUFF_BLOCK = 15, ENEMY_RESIST_REC_BLOCK = 16, ENEMY_RESIST_PROVOKE = 17, ENEMY_RESIST_SEAL = 18,
        ENEMY_RESIST_LENGTH = 19;

    /// <summary>
    /// The number of skill slots, which happens to equal the number of columns in a slot below.
    /// They are separate dimensions of m_enemy_skill and can't stand in for each other.
    /// </summary>
    public const int ENEMY_SKILL_LENGTH = 4;
    public const int ENEMY_SKILL_ID = 0, ENEMY_SKILL_FLAG = 1, ENEMY_SKILL_FLAG_VALUE = 2, ENEMY_SKILL_MOTION = 3,
        ENEMY_SKILL_KIND_LENGTH = 4;
    /// <summary>
    /// Must be at least 5, since the loader fills passive columns 0 to 4.
    /// </summary>
    public const int ENEMY_PSV_LENGTH = ConstantName.PSV_LENGTH;

    public string[,] m_enemy_s = new string[0, ENEMY_S_LENGTH];
    public int[,] m_enemy_i = new int[0, ENEMY_I_LENGTH];
    public bool[,] m_enemy_b = new bool[0, ENEMY_B_LENGTH];
    public int[,] m_enemy_resist = new int[0, ENEMY_RESIST_LENGTH];
    /// <summary>[row, skill, column]</summary>
    public int[,,] m_enemy_skill = new int[0, ENEMY_SKILL_LENGTH, ENEMY_SKILL_KIND_LENGTH];
    public int[,] m_enemy_psv = new int[0, ENEMY_PSV_LENGTH];

    /// <summary>
    /// Replaces all six arrays at once so that an id is valid in each or in none. An array fetched
    /// earlier by a caller keeps the old rows.
    /// </summary>
    public void Enemy_Create(int rows)
    {
        m_enemy_s = Texts(rows, ENEMY_S_LENGTH);
        m_enemy_i = new int[rows, ENEMY_I_LENGTH];
        m_enemy_b = new bool[rows, ENEMY_B_LENGTH];
        m_enemy_resist = new int[rows, ENEMY_RESIST_LENGTH];
        m_enemy_skill = new int[rows, ENEMY_SKILL_LENGTH, ENEMY_SKILL_KIND_LENGTH];
        m_enemy_psv = new int[rows, ENEMY_PSV_LENGTH];
    }

    /// <summary>
    /// The reads run in an order of their own, which differs from that of the column constants, so
    /// a new column needs both a constant and a read in the right place.
    /// </summary>
    void Load_EnemyData(TableStream s) => s.Rows(RowForm.ByKey().Of("enemy"), Enemy_Create, r =>
    {
        s.Short(m_enemy_i, r, "page of the monster book or none", [ENEMY_I_MONSTER_ID]);
        s.Short(m_enemy_i, r, "level", [ENEMY_I_LEVEL]);
        s.Text(m_enemy_s, r, "words", [ENEMY_S_NAME]);
        s.Short(m_enemy_i, r, "element or none", [ENEMY_I_ELEMENT]);
        // From here the four growth pairs are read, the MUL first each time, for HP, attack,
        // defence and speed.
        s.Short(m_enemy_i, r, "0..", [ENEMY_I_COR_HP_MUL]);
        s.Short(m_enemy_i, r, "growth of enemies", [ENEMY_I_COR_HP]);
        s.Short(m_enemy_i, r, "0..", [ENEMY_I_COR_AT_MUL]);
        s.Short(m_enemy_i, r, "growth of enemies", [ENEMY_I_COR_AT]);
        s.Short(m_enemy_i, r, "0..", [ENEMY_I_COR_DF_MUL]);
        s.Short(m_enemy_i, r, "growth of enemies", [ENEMY_I_COR_DF]);
        s.Short(m_enemy_i, r, "0..", [ENEMY_I_COR_SPEED_MUL]);
        s.Short(m_enemy_i, r, "growth of enemies", [ENEMY_I_COR_SPEED]);
        // HP is labelled as starting at 1, while attack, defence and speed may be 0.
        s.Int(m_enemy_i, r, "1..", [ENEMY_I_HP]);
        s.Int(m_enemy_i, r, "0..", [ENEMY_I_AT, ENEMY_I_DF, ENEMY_I_SPEED]);
        s.Short(m_enemy_i, r, "0..100", [ENEMY_I_SPILT, ENEMY_I_AVOID, ENEMY_I_CR]);
        s.Short(m_enemy_i, r, "0..", [ENEMY_I_CR_DMG]);
        s.Short(m_enemy_i, r, "item or none", [ENEMY_I_DROP_ID]);
        s.Short(m_enemy_i, r, "0..", [ENEMY_I_DROP_RATE, ENEMY_I_DROP_MIN, ENEMY_I_DROP_MAX, ENEMY_I_DROP_SUB]);
        s.Bool(m_enemy_b, r, [ENEMY_B_DROP_SUB_ENABLE]);
        s.Short(m_enemy_i, r, "passive or none", [ENEMY_I_DROP_PSV]);
        s.Short(m_enemy_i, r, "0..", [ENEMY_I_DROP_PSV_RATE]);
        s.Int(m_enemy_i, r, "0..", [ENEMY_I_EXP, ENEMY_I_GOLD]);
        // The names must stand in the order of the ENEMY_RESIST constants, as one index picks
        // both: 6 gives RESIST.WEAK and column 6. The space that ends each joined piece keeps two
        // names from running together.
        for (var resist = 0; resist < ENEMY_RESIST_LENGTH; resist++)
            s.Short(ref m_enemy_resist[r, resist], "number", new FieldName("RESIST.FIRE RESIST.WATER RESIST.EARTH RESIST.LIGHT RESIST.DARK " +
                "RESIST.NORMAL RESIST.WEAK RESIST.FAINT RESIST.SLEEP RESIST.FREEZE RESIST.BLIND RESIST.SILENCE RESIST.POISON RESIST.BLOOD " +
                "RESIST.DEATH RESIST.BUFF_BLOCK RESIST.REC_BLOCK RESIST.PROVOKE RESIST.SEAL", resist));
        s.Short(m_enemy_i, r, "skill", [ENEMY_I_NORMAL_SKILL_ID]);
        s.Short(m_enemy_i, r, "EFFECT's animation or none", [ENEMY_I_NORMAL_MOTION]);
        // Every slot is read, used or not, because an enemy with fewer skills marks the rest as
        // none in ID. MOTION is kept beside the skill so that Enemy_GetSkillMotion can find it.
        for (var skill = 0; skill < ENEMY_SKILL_LENGTH; skill++)
        {
            s.Group("SKILL", skill);
            s.Short(ref m_enemy_skill[r, skill, ENEMY_SKILL_ID], "skill or none", "ID");
            s.Short(ref m_enemy_skill[r, skill, ENEMY_SKILL_FLAG], "moment for enemies", "FLAG");
            s.Short(ref m_enemy_skill[r, skill, ENEMY_SKILL_FLAG_VALUE], "FLAG's limit", "FLAG_VALUE");
            s.Short(ref m_enemy_skill[r, skill, ENEMY_SKILL_MOTION], "EFFECT's animation or none", "MOTION");
        }
        s.Group();
        // The five names match columns 0 to 4 one by one.
        s.Short(m_enemy_psv, r, "passive or none", [0, 1, 2, 3, 4], "PSV1 PSV2 PSV3 PSV4 PSV5");
        s.Text(m_enemy_s, r, "effect file", [ENEMY_S_EFFECT]);
        s.Int(m_enemy_i, r, "number", [ENEMY_I_Y_COR_POS]);
        s.Short(m_enemy_i, r, "1..", [ENEMY_I_SCALE]);
        s.Short(m_enemy_i, r, "0..", [ENEMY_I_INTEND_GUARD, ENEMY_I_INTEND_RECOVERY, ENEMY_I_INTEND_SUPPORT, ENEMY_I_INTEND_DISTURB]);
        s.Bool(m_enemy_b, r, [ENEMY_B_BOSS, ENEMY_B_QUEST]);
        s.Short(m_enemy_i, r, "page of the monster book or none", [ENEMY_I_MONSTER_RELEASE_ID]);
    });

    public int Enemy_GetMonsterID(int id) => m_enemy_i[id, ENEMY_I_MONSTER_ID];
    public int Enemy_GetIntend(int id, int intention) => Intention(m_enemy_i, id, ENEMY_I_INTEND_GUARD, intention);

    /// <summary>
    /// Only Fire to Normal have a column here. Anything else gives 0, which keeps the sum from
    /// running into the WEAK and ailment columns that follow NORMAL.
    /// </summary>
    public int Enemy_GetElementResist(int id, eElement element) =>
        element is >= eElement.Fire and <= eElement.Normal ? m_enemy_resist[id, ENEMY_RESIST_FIRE + (int)element] : 0;

    /// <summary>All that weakens meets the general resistance, and each ailment its own on top. Provoking meets only its own.</summary>
    public int Enemy_GetWeakResist(int id, eBuff weak)
    {
        // Finds the column of the ailment's own resistance. In the run from Faint to Blood the
        // distance is added to column 7, so the ailment two after Faint reads column 9. The others
        // don't lie in a matching run and are named singly; -1 means that there is no own
        // resistance.
        var own = weak switch
        {
            >= eBuff.Faint and <= eBuff.Blood => ENEMY_RESIST_FAINT + (weak - eBuff.Faint),
            eBuff.Seal => ENEMY_RESIST_SEAL,
            eBuff.Death => ENEMY_RESIST_DEATH,
            eBuff.Buff_Block => ENEMY_RESIST_BUFF_BLOCK,
            eBuff.Rec_Block => ENEMY_RESIST_REC_BLOCK,
            eBuff.Provoke => ENEMY_RESIST_PROVOKE,
            _ => -1,
        };
        // The two parts are added without a cap: 20 in general and 30 of its own make 50. An
        // ailment without its own column gets just the 20, and a buff that neither weakens nor has
        // a column gets 0.
        return (weak.CheckWeak() ? m_enemy_resist[id, ENEMY_RESIST_WEAK] : 0) + (own < 0 ? 0 : m_enemy_resist[id, own]);
    }

    /// <summary>The motion with which an enemy uses one of its skills, -1 for other skills.</summary>
    public int Enemy_GetSkillMotion(int id, int skill)
    {
        // Only the four slots are searched, and the first match wins. The normal skill has its
        // motion in ENEMY_I_NORMAL_MOTION, so it gives -1 here unless it also fills a slot.
        for (var i = 0; i < ENEMY_SKILL_LENGTH; i++)
            if (m_enemy_skill[id, i, ENEMY_SKILL_ID] == skill)
                return m_enemy_skill[id, i, ENEMY_SKILL_MOTION];
        return -1;
    }
}
