/*
 * Loads the pages of the monster book into a number table and a text table that share their rows.
 * The page id is a column, while all the Monster_Get methods take the row and read one cell
 * without a range check. Callers can go through the pages by counting rows from 0 up to
 * m_monster_length.
 */
namespace Fernway.Script;

// MONSTER_ALBUM: the pages of the monster book.
public sealed partial class LoadDataManager
{
    public const int MONSTER_S_NAME = 0, MONSTER_S_PLACE = 1, MONSTER_S_FLAVOR = 2, MONSTER_S_EFF = 3, MONSTER_S_LENGTH = 4;
    /// <summary>
    /// MONSTER_I_PSV_1 to MONSTER_I_PSV_5 must stay adjacent and in order, because Monster_GetPsvID
    /// adds a position to the first.
    /// </summary>
    public const int
        MONSTER_I_ID = 0, MONSTER_I_SORT = 1, MONSTER_I_ELEMENT = 2, MONSTER_I_DROP_ITEM = 3, MONSTER_I_DROP_PSV = 4,
        MONSTER_I_PSV_1 = 5, MONSTER_I_PSV_2 = 6, MONSTER_I_PSV_3 = 7, MONSTER_I_PSV_4 = 8, MONSTER_I_PSV_5 = 9, MONSTER_I_EFF_Y = 10,
        MONSTER_I_LENGTH = 11;

    public int[,] m_monster_i = new int[0, MONSTER_I_LENGTH];
    public string[,] m_monster_s = new string[0, MONSTER_S_LENGTH];
    /// <summary>
    /// Taken from the array at each call, so it follows Monster_Create and is 0 before a load.
    /// </summary>
    public int m_monster_length => m_monster_i.GetLength(0);

    public void Monster_Create(int rows)
    {
        m_monster_i = new int[rows, MONSTER_I_LENGTH];
        m_monster_s = Texts(rows, MONSTER_S_LENGTH);
    }

    void Monster_Load(TableStream s) => s.Rows(RowForm.ToMinusOne.Of("page of the monster book", "ID"), Monster_Create, r =>
    {
        s.Short(m_monster_i, r, "page of the monster book", [MONSTER_I_ID]);
        s.Short(m_monster_i, r, "number", [MONSTER_I_SORT]);
        s.Text(m_monster_s, r, "words", [MONSTER_S_NAME]);
        s.Short(m_monster_i, r, "element or none", [MONSTER_I_ELEMENT]);
        s.Short(m_monster_i, r, "item or none", [MONSTER_I_DROP_ITEM]);
        s.Short(m_monster_i, r, "passive or none", [MONSTER_I_DROP_PSV]);
        s.Text(m_monster_s, r, "words", [MONSTER_S_PLACE, MONSTER_S_FLAVOR]);
        s.Short(m_monster_i, r, "passive or none", [MONSTER_I_PSV_1, MONSTER_I_PSV_2, MONSTER_I_PSV_3, MONSTER_I_PSV_4, MONSTER_I_PSV_5]);
        s.Text(m_monster_s, r, "effect file", [MONSTER_S_EFF]);
        s.Int(m_monster_i, r, "number", [MONSTER_I_EFF_Y]);
    });

    public int Monster_GetSort(int row) => m_monster_i[row, MONSTER_I_SORT];
    public int Monster_GetElement(int row) => m_monster_i[row, MONSTER_I_ELEMENT];
    public int Monster_GetEffY(int row) => m_monster_i[row, MONSTER_I_EFF_Y];
    /// <summary>
    /// The position runs from 0 to 4: position 2 reads column 7. A position of 5 would raise no
    /// error but read column 10, which is MONSTER_I_EFF_Y.
    /// </summary>
    public int Monster_GetPsvID(int row, int position) => m_monster_i[row, MONSTER_I_PSV_1 + position];
    public string Monster_GetName(int row) => m_monster_s[row, MONSTER_S_NAME];
    public string Monster_GetPlace(int row) => m_monster_s[row, MONSTER_S_PLACE];
    public string Monster_GetFlavor(int row) => m_monster_s[row, MONSTER_S_FLAVOR];
    public string Monster_GetEff(int row) => m_monster_s[row, MONSTER_S_EFF];
}
