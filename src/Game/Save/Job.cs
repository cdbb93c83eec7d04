using static Fernway.Save.SaveDataManager;

namespace Fernway.Save;

/// <summary>The jobs that the heroes may take. How good they are at one follows from its materials and is saved nowhere.</summary>
public sealed class Jobs
{
    public readonly byte[] m_job_i = new byte[JOB_DATA_SIZE];

    public Jobs() => m_job_i[JOB_INIT_SET_0] = m_job_i[JOB_INIT_SET_1] = 1;
}

public sealed partial class SaveDataManager
{
    public const int JOB_DATA_SIZE = 20, JOB_INIT_SET_0 = 0, JOB_INIT_SET_1 = 1;

    public Jobs Jobs => Game.Jobs;

    /// <summary>A hero whose job a new one supersedes moves up; a hero who loses a job goes back to the first one.</summary>
    public void Job_SetEnable(int id, bool enable)
    {
        if (!enable && id is JOB_INIT_SET_0 or JOB_INIT_SET_1)
            return;
        Jobs.m_job_i[id] = (byte)(enable ? 1 : 0);
        var left = enable ? Tables.Job_GetOverwriteID(id) : id;
        for (var hero = 0; left != -1 && hero < CHARA_MONSTER_INDEX; hero++)
            if (Chara_GetJob(hero) == left)
                Chara_SetJob(hero, enable ? id : hero);
    }

    /// <summary>With the second check a job also counts while the one that supersedes it is open.</summary>
    public bool Job_CheckEnable(int id, bool checkOverwrite) =>
        Jobs.m_job_i[id] == 1 || checkOverwrite && Tables.Job_CheckOverwrite(id) is var better and not -1 && Jobs.m_job_i[better] == 1;

    /// <summary>The jobs that a hero may take. A better one stands in place of the one that it grew out of.</summary>
    public IEnumerable<int> Job_GetOpenIDs(int hero) => Enumerable.Range(0, Tables.Job_GetLength())
        .Select(job => Tables.Job_CheckOverwrite(job) is var better and not -1 && Job_CheckEnable(better, false) ? better : job)
        .Where(job => Job_CheckEnable(job, false) && Tables.Job_CheckEquip(job, hero))
        .Distinct();

    public bool Job_CheckMaxLevel(int id) => Job_CheckEnable(id, false) && Tables.Job_GetLevel(id) == Tables.Job_GetMaxLevel(id);
}
