/*
 * Holds the table of characters as parallel arrays that share the character id as their first
 * index, and answers questions about one row. Chara_Load walks the table field by field:
 * Chara_Create makes the arrays for the number of rows, the row callback fills them, and
 * SortCharacters then derives the display order. The lookups at the end only read these arrays, so
 * they need a finished load and an id that is a row. Only Chara_GetIntend accepts a negative id.
 */
using Fernway.Frame;

namespace Fernway.Script;

// CHARA_STATUS: everybody who can join the party. The character id is the row.
public sealed partial class LoadDataManager
{
    /// <summary>
    /// Limits the rows of the table and is also the fixed length of m_chara_sorts.
    /// </summary>
    public const int CHARA_MAX = ConstantName.PLAYER_MAX_LENGTH;

    public const int CHARA_S_NAME = 0, CHARA_S_TRIBE = 1, CHARA_S_LENGTH = 2;
    /// <summary>
    /// Some columns are reached by offset: the four INTEND columns from CHARA_I_INTEND_GUARD, in
    /// the order of AUTO_INTEND_..., and the SLOT_RELEASE pair from CHARA_I_SLOT_RELEASE_0. Each of
    /// these runs has to stay together. CHARA_I_LENGTH is the width of the array, so it stays one
    /// above the last column.
    /// </summary>
    public const int
        CHARA_I_ELEMENT = 0, CHARA_I_LEVEL = 1, CHARA_I_HP = 2, CHARA_I_AT = 3, CHARA_I_DF = 4, CHARA_I_SPEED = 5, CHARA_I_CR = 6,
        CHARA_I_CR_AT = 7, CHARA_I_SPLIT = 8, CHARA_I_AVOID = 9, CHARA_I_STAMINA = 10, CHARA_I_SP = 11, CHARA_I_EXP_RATE = 12,
        CHARA_I_INTEND_GUARD = 13, CHARA_I_INTEND_RECOVERY = 14, CHARA_I_INTEND_SUPPORT = 15, CHARA_I_INTEND_DISTURB = 16,
        CHARA_I_WEAPON = 17, CHARA_I_ARMOR = 18, CHARA_I_RING = 19, CHARA_I_SKILL_0 = 20, CHARA_I_SKILL_1 = 21,
        CHARA_I_SLOT_RELEASE_0 = 22, CHARA_I_SLOT_RELEASE_1 = 23, CHARA_I_DEF_ATTACK = 24, CHARA_I_SORT = 25, CHARA_I_LENGTH = 26;

    /// <summary>How a status grows: a growth type (row of m_grow_up + 1) and a column of m_grow_factor.</summary>
    public const int CHARA_GROW_STATUS = 0, CHARA_GROW_FACTOR = 1, CHARA_GROW_LENGTH = 2;

    /// <summary>
    /// LearnList takes its number of entries from these sizes, so changing one also changes how
    /// many entries a row of the script must supply.
    /// </summary>
    public const int CHARA_PSV_LENGTH = 2, CHARA_SKILL_LENGTH = 6;

    /// <summary>An entry of a learn list, here and in the jobs. Level -1: no such entry, no such star.</summary>
    public const int UTIL_SKILL_LEARN_ID = 0, UTIL_SKILL_LEARN_LV = 1, UTIL_SKILL_LEARN_ST_LV_0 = 2, UTIL_SKILL_LEARN_ST_LV_1 = 3,
        UTIL_SKILL_LEARN_LENGTH = 4;

    /// <summary>The weapon categories, then WEAPON_CATEGORY_ARMOR and WEAPON_CATEGORY_RING.</summary>
    public const int UTIL_EQUIP_LENGTH = 12;

    /// <summary>What a fighter who acts on its own may have in mind; characters, jobs and enemies give each a weight.</summary>
    public const int AUTO_INTEND_GUARD = 0, AUTO_INTEND_RECOVERY = 1, AUTO_INTEND_SUPPORT = 2, AUTO_INTEND_DISTURB = 3;

    /// <summary>
    /// Until the table is loaded there are no rows, so a lookup by id throws instead of returning
    /// zeros.
    /// </summary>
    public string[,] m_chara_s = new string[0, CHARA_S_LENGTH];
    public int[,] m_chara_i = new int[0, CHARA_I_LENGTH];
    public int[,,] m_chara_grow = new int[0, GROW_UP_TYPE_LENGTH, CHARA_GROW_LENGTH];
    public int[,,] m_chara_psv = new int[0, CHARA_PSV_LENGTH, UTIL_SKILL_LEARN_LENGTH];
    public int[,,] m_chara_skill = new int[0, CHARA_SKILL_LENGTH, UTIL_SKILL_LEARN_LENGTH];
    public bool[,] m_chara_equip = new bool[0, UTIL_EQUIP_LENGTH];
    /// <summary>Character ids in display order, -1 after the last.</summary>
    public readonly int[] m_chara_sorts = new int[CHARA_MAX];

    /// <summary>
    /// Replaces the arrays as a whole, so a reference taken earlier keeps pointing to the old rows.
    /// Only m_chara_sorts stays the same object.
    /// </summary>
    public void Chara_Create(int rows)
    {
        // Checked before anything is replaced; with more rows, SortCharacters could not fit the
        // ids into m_chara_sorts.
        if (rows > CHARA_MAX)
            throw new ScriptFault($"{rows} characters are more than {CHARA_MAX}");
        m_chara_s = Texts(rows, CHARA_S_LENGTH);
        m_chara_i = new int[rows, CHARA_I_LENGTH];
        m_chara_grow = new int[rows, GROW_UP_TYPE_LENGTH, CHARA_GROW_LENGTH];
        m_chara_psv = new int[rows, CHARA_PSV_LENGTH, UTIL_SKILL_LEARN_LENGTH];
        m_chara_skill = new int[rows, CHARA_SKILL_LENGTH, UTIL_SKILL_LEARN_LENGTH];
        m_chara_equip = new bool[rows, UTIL_EQUIP_LENGTH];
    }

    /// <summary>
    /// A slot hands out its operands one after the other, so the order of the calls in the callback
    /// is the order of the fields in the script.
    /// </summary>
    void Chara_Load(TableStream s)
    {
        s.Rows(RowForm.ByKey().Of("character"), Chara_Create, r =>
        {
            s.Text(m_chara_s, r, "words", [CHARA_S_NAME, CHARA_S_TRIBE]);
            s.Short(m_chara_i, r, "element or none", [CHARA_I_ELEMENT]);
            s.Short(m_chara_i, r, "level", [CHARA_I_LEVEL]);
            s.Short(m_chara_i, r, "1..", [CHARA_I_HP]);
            s.Short(m_chara_i, r, "0..", [CHARA_I_AT, CHARA_I_DF, CHARA_I_SPEED, CHARA_I_CR, CHARA_I_CR_AT, CHARA_I_SPLIT, CHARA_I_AVOID,
                CHARA_I_STAMINA, CHARA_I_SP]);
            s.Short(m_chara_i, r, "1..", [CHARA_I_EXP_RATE]);
            for (var status = 0; status < GROW_UP_TYPE_LENGTH; status++)
            {
                s.Group("GROW", status);
                s.Short(ref m_chara_grow[r, status, CHARA_GROW_STATUS], "type of growth", "GROW_STATUS");
                s.Short(ref m_chara_grow[r, status, CHARA_GROW_FACTOR], "0..4", "GROW_FACTOR");
            }
            s.Group();
            s.Short(m_chara_i, r, "0..", [CHARA_I_INTEND_GUARD, CHARA_I_INTEND_RECOVERY, CHARA_I_INTEND_SUPPORT, CHARA_I_INTEND_DISTURB]);
            s.Short(m_chara_i, r, "weapon or none", [CHARA_I_WEAPON]);
            s.Short(m_chara_i, r, "armour or none", [CHARA_I_ARMOR]);
            s.Short(m_chara_i, r, "ring or none", [CHARA_I_RING]);
            s.Short(m_chara_i, r, "passive or none", [CHARA_I_SKILL_0, CHARA_I_SKILL_1]);
            s.Short(m_chara_i, r, "level or none", [CHARA_I_SLOT_RELEASE_0, CHARA_I_SLOT_RELEASE_1]);
            s.Short(m_chara_i, r, "skill", [CHARA_I_DEF_ATTACK]);
            LearnList(s, "PSV", "LV's passive to learn", m_chara_psv, r);
            LearnList(s, "SKILL", "LV's skill to learn", m_chara_skill, r);
            for (var category = 0; category < UTIL_EQUIP_LENGTH; category++)
                s.Bool(ref m_chara_equip[r, category],
                    new FieldName("MAY1 MAY2 MAY3 MAY4 MAY5 MAY6 MAY7 MAY8 MAY9 MAY10 MAY11 MAY12", category));
            // The last two are meant for armour and rings.
            m_chara_equip[r, WEAPON_CATEGORY_ARMOR] = m_chara_equip[r, 10];
            // Reads entry 11 after the armour copy is written, so it relies on
            // WEAPON_CATEGORY_ARMOR not being 11.
            m_chara_equip[r, WEAPON_CATEGORY_RING] = m_chara_equip[r, 11];
            s.Short(m_chara_i, r, "number", [CHARA_I_SORT]);
        });
        // Has to follow the last row, since it compares the sort numbers of all.
        SortCharacters();
    }

    /// <summary>
    /// Each entry is four shorts: the id, then three levels. The second dimension of the list sets
    /// the count, so a character has 2 passives and 6 skills here.
    /// </summary>
    static void LearnList(TableStream s, string group, string kind, int[,,] list, int r)
    {
        for (var entry = 0; entry < list.GetLength(1); entry++)
        {
            s.Group(group, entry);
            s.Short(ref list[r, entry, UTIL_SKILL_LEARN_ID], kind, "ID");
            s.Short(list, r, entry, "level or none", [UTIL_SKILL_LEARN_LV, UTIL_SKILL_LEARN_ST_LV_0, UTIL_SKILL_LEARN_ST_LV_1],
                "LV ST_LV_0 ST_LV_1");
        }
        s.Group();
    }

    public string Chara_GetTribe(int id) => m_chara_s[id, CHARA_S_TRIBE];
    public int Chara_GetDefAttackID(int id) => m_chara_i[id, CHARA_I_DEF_ATTACK];
    public bool Chara_CheckCanEquip(int id, int category) => m_chara_equip[id, category];

    /// <summary>The weight of an intention (AUTO_INTEND_...); 1 for nobody and for unknown ones.</summary>
    public int Chara_GetIntend(int id, int intention) => Intention(m_chara_i, id, CHARA_I_INTEND_GUARD, intention);

    /// <summary>Whether an additional passive slot opens on the way from one level to another.</summary>
    public bool Chara_CheckLearnSlot(int id, int slot, int from, int to) =>
        m_chara_i[id, CHARA_I_SLOT_RELEASE_0 + slot] is var level && from < level && level <= to;

    /// <summary>
    /// The column is first plus intention: 13 + 2 gives 15, CHARA_I_INTEND_SUPPORT. A row past the
    /// end of the table still throws.
    /// </summary>
    static int Intention(int[,] table, int row, int first, int intention) =>
        row >= 0 && intention is >= AUTO_INTEND_GUARD and <= AUTO_INTEND_DISTURB ? table[row, first + intention] : 1;

    /// <summary>
    /// Sort numbers 3, 1, 2 for the ids 0, 1, 2 give 1, 2, 0 and then -1. Equal numbers keep the
    /// order of their ids, because OrderBy is stable.
    /// </summary>
    void SortCharacters()
    {
        // Clears what an earlier load left behind the new last id; with CHARA_MAX rows no -1
        // remains, so readers must also stop at the array's end.
        Array.Fill(m_chara_sorts, -1);
        var rows = Enumerable.Range(0, m_chara_i.GetLength(0)).OrderBy(id => m_chara_i[id, CHARA_I_SORT]).ToArray();
        rows.CopyTo(m_chara_sorts, 0);
    }
}
