/*
 * Loads the materials and answers questions about their category, order and limit. Mat_Create
 * sizes the three arrays together and Mat_Load fills them under one row number. The Mat_Get
 * methods that take a row do not convert item ids: subtract MAT_ID_SUB first, as the Item_ methods
 * do through Item_GetID.
 */
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Script;

// MATERIAL: everything that is only counted. The row is the item id - MAT_ID_SUB.
public sealed partial class LoadDataManager
{
    public const int MAT_S_NAME = 0, MA_S_TEXT = 1, MAT_S_LENGTH = 2;
    public const int
        MAT_I_ID = 0, MAT_I_ALBUM_ID = 1, MAT_I_CATEGORY = 2, MAT_I_BUY = 3, MAT_I_SELL = 4, MAT_I_HAVE_LIMIT = 5, MAT_I_EFF_TYPE = 6,
        MAT_I_EFF_VALUE = 7, MAT_I_ICON_ID = 8, MAT_I_FLAG = 9, MAT_I_FLAG_VALUE = 10, MAT_I_SORT = 11, MAT_I_LENGTH = 12;
    /// <summary>
    /// Mat_Load reads the category as 0..4. A new category needs that range, MAT_CATEGORY_LENGTH
    /// and the switch in Mat_GetCategorySortName changed together.
    /// </summary>
    public const int MAT_CATEGORY_NORMAL = 0, MAT_CATEGORY_JOB = 1, MAT_CATEGORY_DUNGEON = 2, MAT_CATEGORY_BOOK = 3,
        MAT_CATEGORY_OTHER = 4, MAT_CATEGORY_LENGTH = 5;

    /// <summary>When the effect works: always, in the tower, on a stage element, with a job.</summary>
    public const int MAT_FLAG_NONE = 0, MAT_FLAG_ROGUELIKE = 1, MAT_FLAG_ELEMENT = 2, MAT_FLAG_JOB = 3;

    public string[,] m_mat_s = new string[0, MAT_S_LENGTH];
    public int[,] m_mat_i = new int[0, MAT_I_LENGTH];
    /// <summary>Belongs to the tower and is lost or kept by its rules.</summary>
    public bool[] m_mat_rogue = [];

    public void Mat_Create(int rows)
    {
        m_mat_s = Texts(rows, MAT_S_LENGTH);
        m_mat_i = new int[rows, MAT_I_LENGTH];
        m_mat_rogue = new bool[rows];
    }

    void Mat_Load(TableStream s) => s.Rows(RowForm.ByKey(MAT_ID_SUB).Of("material"), Mat_Create, r =>
    {
        // The id is worked out, not read: with materials starting at 300, row 5 gets 305. This
        // keeps it in step with Item_GetID.
        m_mat_i[r, MAT_I_ID] = MAT_ID_SUB + r;
        s.Short(m_mat_i, r, "0.. or none", [MAT_I_ALBUM_ID]);
        s.Short(m_mat_i, r, "0..4", [MAT_I_CATEGORY]);
        s.Text(m_mat_s, r, "words", [MAT_S_NAME]);
        s.Int(m_mat_i, r, "0.. or none", [MAT_I_BUY, MAT_I_SELL]);
        s.Short(m_mat_i, r, "1..", [MAT_I_HAVE_LIMIT]);
        s.Short(m_mat_i, r, "0..3", [MAT_I_FLAG]);
        // What this number means depends on MAT_I_FLAG: a stage element for MAT_FLAG_ELEMENT, a
        // job for MAT_FLAG_JOB.
        s.Short(m_mat_i, r, "FLAG's stage or job", [MAT_I_FLAG_VALUE]);
        s.Short(m_mat_i, r, "effect of things", [MAT_I_EFF_TYPE]);
        s.Short(m_mat_i, r, "number", [MAT_I_EFF_VALUE]);
        s.Text(m_mat_s, r, "words", [MA_S_TEXT]);
        s.Short(m_mat_i, r, "icon", [MAT_I_ICON_ID]);
        s.Bool(ref m_mat_rogue[r], "ROGUE");
        s.Short(m_mat_i, r, "0..18 or none", [MAT_I_SORT]);
    });

    public int Mat_GetCategory(int row) => m_mat_i[row, MAT_I_CATEGORY];
    public int Mat_GetSort(int row) => m_mat_i[row, MAT_I_SORT];
    public int Mat_GetLimitCount(int row) => m_mat_i[row, MAT_I_HAVE_LIMIT];
    public string Mat_GetCategoryName(int row) => Mat_GetCategorySortName(Mat_GetCategory(row));

    /// <summary>
    /// Takes a category, not a row, and needs no loaded material, so a heading can be named even if
    /// nothing falls under it. Any category outside 0 to 4 asks for text -1.
    /// </summary>
    public static string Mat_GetCategorySortName(int category) => GetLocaleText(category switch
    {
        MAT_CATEGORY_NORMAL => MAT_CATEGORY_NORMAL_ID,
        MAT_CATEGORY_JOB => MAT_CATEGORY_JOB_ID,
        MAT_CATEGORY_DUNGEON => MAT_CATEGORY_DUNGEON_ID,
        MAT_CATEGORY_BOOK => MAT_CATEGORY_BOOK_ID,
        MAT_CATEGORY_OTHER => MAT_CATEGORY_OTHER_ID,
        _ => -1,
    });
}
