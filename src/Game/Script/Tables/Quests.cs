/*
 * Keeps the quest log's tables and tells under which number the use of a skill or passive counts
 * for a quest. Quest_Load has Quest_Create allocate the three tables with one row count and then
 * fills them in the order of the stream. Names are put together from a locale format at each call.
 * The two lookups for uses share QuestCountsUsesOf, which searches the loaded rows, so before a
 * load they answer -1.
 */
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Script;

// QUEST: the quest log. The quest id is the row; a save remembers the first 100.
public sealed partial class LoadDataManager
{
    public const int QUEST_S_NAME = 0, QUEST_S_TEXT = 1, QUEST_S_LENGTH = 2;
    public const int
        QUEST_I_SORT_ID = 0, QUEST_I_RELEASE_1 = 1, QUEST_I_RELEASE_2 = 2, QUEST_I_CLEAR_KIND = 3, QUEST_I_CLEAR_VALUE_1 = 4,
        QUEST_I_CLEAR_VALUE_2 = 5, QUEST_I_REWARD_FLAG = 6, QUEST_I_ACCEPT_FLAG = 7, QUEST_I_CATEGORY = 8, QUEST_I_LENGTH = 9;
    /// <summary>
    /// Reward slots per quest; the loader reads this many groups for each row, so the number is
    /// part of the stream's layout.
    /// </summary>
    public const int QUEST_REWARD_LENGTH = 3;
    public const int QUEST_REWARD_KIND = 0, QUEST_REWARD_VALUE = 1, QUEST_REWARD_KIND_LENGTH = 2;

    public const int QUEST_CATEGORY_STORY = 0, QUEST_CATEGORY_EVENT = 1, QUEST_CATEGORY_MISSION = 2, QUEST_CATEGORY_LENGTH = 3;
    /// <summary>
    /// The loader's range 0..9 covers these values and has to grow with them. The kind also decides
    /// what the two CLEAR_VALUE columns mean.
    /// </summary>
    public const int
        QUEST_CLEAR_KIND_NONE = 0, QUEST_CLEAR_KIND_FLAG = 1, QUEST_CLEAR_KIND_STRENGTH = 2, QUEST_CLEAR_KIND_USE_SKILL = 3,
        QUEST_CLEAR_KIND_USE_PSV = 4, QUEST_CLEAR_KIND_TOTAL_KILL = 5, QUEST_CLEAR_KIND_MAX_DAMAGE = 6,
        QUEST_CLEAR_KIND_ENEMY_KILL = 7, QUEST_CLEAR_KIND_GET_PSV = 8, QUEST_CLEAR_KIND_BUY_ITEM = 9;
    public const int QUEST_REWARD_KIND_NONE = 0, QUEST_REWARD_KIND_ITEM = 1, QUEST_REWARD_KIND_GOLD = 2, QUEST_REWARD_KIND_GEM = 3,
        QUEST_REWARD_KIND_PSV = 4, QUEST_REWARD_KIND_FLAG = 5;
    /// <summary>A quest that counts uses of a passive names its id plus this, in the place of a skill id.</summary>
    public const int QUEST_PSV_ID_ADD = 1000;

    public int[,] m_quest_i = new int[0, QUEST_I_LENGTH];
    public string[,] m_quest_s = new string[0, QUEST_S_LENGTH];
    /// <summary>[row, reward, column]</summary>
    public int[,,] m_quest_reward = new int[0, QUEST_REWARD_LENGTH, QUEST_REWARD_KIND_LENGTH];

    /// <summary>
    /// Rows start zeroed, which reads as a story quest with no clear condition and with three
    /// rewards of kind NONE.
    /// </summary>
    public void Quest_Create(int rows)
    {
        m_quest_i = new int[rows, QUEST_I_LENGTH];
        m_quest_s = Texts(rows, QUEST_S_LENGTH);
        m_quest_reward = new int[rows, QUEST_REWARD_LENGTH, QUEST_REWARD_KIND_LENGTH];
    }

    void Quest_Load(TableStream s) => s.Rows(RowForm.ByKey().Of("quest"), Quest_Create, r =>
    {
        s.Short(m_quest_i, r, "number", [QUEST_I_SORT_ID]);
        s.Text(m_quest_s, r, "words", [QUEST_S_NAME, QUEST_S_TEXT]);
        s.Short(m_quest_i, r, "0..2", [QUEST_I_CATEGORY]);
        s.Short(m_quest_i, r, "condition", [QUEST_I_RELEASE_1, QUEST_I_RELEASE_2]);
        s.Short(m_quest_i, r, "0..9", [QUEST_I_CLEAR_KIND]);
        // The goals are read with Int, unlike the Short columns around them, and so are the reward
        // values below.
        s.Int(m_quest_i, r, "CLEAR_KIND's first goal", [QUEST_I_CLEAR_VALUE_1]);
        s.Int(m_quest_i, r, "CLEAR_KIND's second goal", [QUEST_I_CLEAR_VALUE_2]);
        s.Short(m_quest_i, r, "flag or none", [QUEST_I_REWARD_FLAG, QUEST_I_ACCEPT_FLAG]);
        for (var reward = 0; reward < QUEST_REWARD_LENGTH; reward++)
        {
            s.Group("REWARD", reward);
            s.Short(ref m_quest_reward[r, reward, QUEST_REWARD_KIND], "0..5", "KIND");
            s.Int(ref m_quest_reward[r, reward, QUEST_REWARD_VALUE], "KIND's reward", "VALUE");
        }
        s.Group();
    });

    /// <summary>
    /// The shown number is the id plus one: id 0 gives "01", id 99 gives "100".
    /// </summary>
    public string Quest_GetName(int id) => NumberedTitle(id, m_quest_s[id, QUEST_S_NAME]);

    /// <summary>Quests and chapters count from 1, with two digits at least.</summary>
    static string NumberedTitle(int id, string title) =>
        GetLocaleText(QUEST_LIST_FORMAT_ID).Replace("【番号】", (id + 1).ToString("00")).Replace("【クエスト名】", title);

    /// <summary>The number under which uses of a skill count for some quest, -1 when none asks for them.</summary>
    public int Quest_GetSkillQuestID(int skill) => QuestCountsUsesOf(skill) ? skill : -1;

    /// <summary>
    /// Passive 12 is looked for, and returned, as 1012. Skills are looked up unshifted in the same
    /// column, so the two stay apart only while skill ids are below QUEST_PSV_ID_ADD.
    /// </summary>
    public int Quest_GetPsvQuestID(int passive) => QuestCountsUsesOf(passive + QUEST_PSV_ID_ADD) ? passive + QUEST_PSV_ID_ADD : -1;

    /// <summary>
    /// Goes through the rows at each call and stops at the first match. The number stands in the
    /// second goal, and passives too are found under QUEST_CLEAR_KIND_USE_SKILL, told apart by
    /// their shifted number alone.
    /// </summary>
    bool QuestCountsUsesOf(int number)
    {
        for (var row = 0; row < m_quest_i.GetLength(0); row++)
            if (m_quest_i[row, QUEST_I_CLEAR_KIND] == QUEST_CLEAR_KIND_USE_SKILL && m_quest_i[row, QUEST_I_CLEAR_VALUE_2] == number)
                return true;
        return false;
    }
}
