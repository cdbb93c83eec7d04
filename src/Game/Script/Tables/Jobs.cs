/*
 * Holds the job table in parallel arrays that share the job id as row index, and answers questions
 * about it. Job_Load passes Job_Create to the TableStream to size the arrays, then fills them row
 * by row. The learn lists loaded here serve characters 0 and 1 through Learner, at the level that
 * Job_GetLevel counts from the materials owned. Before a load the arrays have no rows, so
 * Job_GetLength gives 0.
 */
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Script;

// JOB: what the two main characters learn through. The job id is the row.
public sealed partial class LoadDataManager
{
    /// <summary>
    /// Job_GetMaxLevel loops from JOB_I_MAT_0 to JOB_I_MAT_3 and Job_GetLevel adds a slot number to
    /// JOB_I_MAT_0, so these four must stay adjacent.
    /// </summary>
    public const int
        JOB_I_LEVEL = 0, JOB_I_MAT_0 = 1, JOB_I_MAT_1 = 2, JOB_I_MAT_2 = 3, JOB_I_MAT_3 = 4,
        JOB_I_INTEND_GUARD = 5, JOB_I_INTEND_RECOVERY = 6, JOB_I_INTEND_SUPPORT = 7, JOB_I_INTEND_DISTURB = 8,
        JOB_I_OVERWRITE_ID = 9, JOB_I_LENGTH = 10;
    public const int JOB_EQUIP_LENGTH = 2, JOB_PSV_LENGTH = 2, JOB_SKILL_LENGTH = 6;
    /// <summary>
    /// Level 1 and one more for each of the four material slots.
    /// </summary>
    public const int JOB_LEVEL_LENGTH = 5;

    public string[] m_job_name = [];
    public int[,] m_job_i = new int[0, JOB_I_LENGTH];
    /// <summary>Whether main character 0 and 1 may take the job.</summary>
    public bool[,] m_job_equip = new bool[0, JOB_EQUIP_LENGTH];
    /// <summary>
    /// Indexed by job, entry and learn column; Learner takes a -1 in a level column as never.
    /// </summary>
    public int[,,] m_job_psv = new int[0, JOB_PSV_LENGTH, UTIL_SKILL_LEARN_LENGTH];
    public int[,,] m_job_skill = new int[0, JOB_SKILL_LENGTH, UTIL_SKILL_LEARN_LENGTH];

    public void Job_Create(int rows)
    {
        m_job_name = Texts(rows);
        m_job_i = new int[rows, JOB_I_LENGTH];
        m_job_equip = new bool[rows, JOB_EQUIP_LENGTH];
        m_job_psv = new int[rows, JOB_PSV_LENGTH, UTIL_SKILL_LEARN_LENGTH];
        m_job_skill = new int[rows, JOB_SKILL_LENGTH, UTIL_SKILL_LEARN_LENGTH];
    }

    void Job_Load(TableStream s)
    {
        s.Rows(RowForm.Counted.Of("job"), Job_Create, r =>
        {
            s.Text(ref m_job_name[r], "words", "NAME");
            s.Short(m_job_i, r, "number", [JOB_I_LEVEL]);
            s.Bool(m_job_equip, r, [0, 1], "MAY1 MAY2");
            s.Short(m_job_i, r, "material or none", [JOB_I_MAT_0, JOB_I_MAT_1, JOB_I_MAT_2, JOB_I_MAT_3]);
            LearnList(s, "PSV", "LV's passive to learn", m_job_psv, r);
            LearnList(s, "SKILL", "LV's skill to learn", m_job_skill, r);
            s.Short(m_job_i, r, "0..", [JOB_I_INTEND_GUARD, JOB_I_INTEND_RECOVERY, JOB_I_INTEND_SUPPORT, JOB_I_INTEND_DISTURB]);
            s.Short(m_job_i, r, "job or none", [JOB_I_OVERWRITE_ID]);
        });
        s.Unused();
    }

    public int Job_GetLength() => m_job_i.GetLength(0);
    public bool Job_CheckEquip(int id, int chara) => m_job_equip[id, chara];
    public int Job_GetOverwriteID(int id) => m_job_i[id, JOB_I_OVERWRITE_ID];
    public int Job_GetIntend(int id, int intention) => Intention(m_job_i, id, JOB_I_INTEND_GUARD, intention);

    /// <summary>The job that replaces this one, -1 when none does.</summary>
    public int Job_CheckOverwrite(int id)
    {
        // The reverse of Job_GetOverwriteID: if row 7 holds 2 in that column, asking for job 2
        // gives 7. The lowest such row wins.
        for (var row = 0; row < Job_GetLength(); row++)
            if (m_job_i[row, JOB_I_OVERWRITE_ID] == id)
                return row;
        return -1;
    }

    /// <summary>A job rises by one level with each of its materials, so its end is the number of those that it has.</summary>
    public int Job_GetMaxLevel(int id)
    {
        // Two slots with an item and two with -1 give level 3.
        var level = 1;
        for (var slot = JOB_I_MAT_0; slot <= JOB_I_MAT_3; slot++)
            if (m_job_i[id, slot] >= 0)
                level++;
        return level;
    }

    /// <summary>
    /// With needLevel the level comes from the materials owned now, which throws when no game is
    /// being played; without it only the loaded name is needed.
    /// </summary>
    public string Job_GetText(int id, bool needLevel) => needLevel
        ? GetLocaleText(UTIL_JOB_TEXT_ID).Replace("【職業】", m_job_name[id]).Replace("【レベル】", Job_GetLevel(id).ToString())
        : m_job_name[id];
}
