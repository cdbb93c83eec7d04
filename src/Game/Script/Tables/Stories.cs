/*
 * Keeps the chapters in two arrays that share a row number, one for numbers and one for texts.
 * Story_Load fills them through a TableStream; when a TableReader runs it, Story_Create gets the
 * row count before the first row is read. Story_StoreIndex then asks EventManager about each row's
 * flag, so its result follows the flags at the moment it is enumerated.
 */
namespace Fernway.Script;

// STORY: the chapters of the story log, listed once their flag holds.
public sealed partial class LoadDataManager
{
    public const int STORY_I_ID = 0, STORY_I_ALBUM = 1, STORY_I_FLAG = 2, STORY_I_LENGTH = 3;
    public const int STORY_S_TITLE = 0, STORY_S_TEXT = 1, STORY_S_LENGTH = 2;

    public int[,] m_story_i = new int[0, STORY_I_LENGTH];
    public string[,] m_story_s = new string[0, STORY_S_LENGTH];
    public int m_story_length => m_story_i.GetLength(0);

    public void Story_Create(int rows)
    {
        m_story_i = new int[rows, STORY_I_LENGTH];
        m_story_s = Texts(rows, STORY_S_LENGTH);
    }

    /// <summary>
    /// The order of these calls is the layout of the stream, not that of the columns: the flag
    /// comes after both texts.
    /// </summary>
    void Story_Load(TableStream s) => s.Rows(RowForm.ToMinusOne.Of("chapter", "ID"), Story_Create, r =>
    {
        s.Short(m_story_i, r, "chapter", [STORY_I_ID]);
        s.Short(m_story_i, r, "number", [STORY_I_ALBUM]);
        s.Text(m_story_s, r, "words", [STORY_S_TITLE, STORY_S_TEXT]);
        s.Short(m_story_i, r, "condition", [STORY_I_FLAG]);
    });

    /// <summary>The chapters that the player may read, the newest first.</summary>
    public IEnumerable<int> Story_StoreIndex() => Enumerable.Range(0, m_story_length).Reverse()
        .Where(row => EventManager.Instance.CheckFlag(Story_GetFlag(row)));

    public int Story_GetFlag(int row) => m_story_i[row, STORY_I_FLAG];
    /// <summary>
    /// The stored text keeps its "%r" marks; each call turns them into line breaks, so "a%rb" comes
    /// back as two lines.
    /// </summary>
    public string Story_GetText(int row) => m_story_s[row, STORY_S_TEXT].Replace("%r", "\n");
}
