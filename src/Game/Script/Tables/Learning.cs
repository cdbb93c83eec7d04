namespace Fernway.Script;

/// <summary>What a rise in level can bring for a skill or passive.</summary>
public enum LearnResult { Learned = 1, Star = 2, SecondStar = 3 }

// Who knows which skills and passives, and how well. Characters learn by their own level, the heroes (0 and 1) by their job's.
public sealed partial class LoadDataManager
{
    /// <summary>A learn list, and the level that counts for it.</summary>
    readonly record struct Learner(int[,,] Entries, int Row, int Level)
    {
        public int Length => Row < 0 ? 0 : Entries.GetLength(1);
        public int Id(int entry) => Entries[Row, entry, UTIL_SKILL_LEARN_ID];

        /// <summary>The level at which an entry is learned or gets a star, int.MaxValue for never.</summary>
        public int LevelOf(int entry, int column) => Entries[Row, entry, column] is var level && level == -1 ? int.MaxValue : level;
    }

    static IProgress Progress => Engine.Current.Get<IProgress>() ?? throw new InvalidOperationException("No game is being played.");

    /// <summary>The skills that a character knows; a hero's with the current job, or with another one that is asked for.</summary>
    public IEnumerable<int> Chara_GetLearnSkillIDs(int chara, int level, int job = -1) => Learned(SkillsOf(chara, level, job));

    public IEnumerable<int> Chara_GetLearnPsvIDs(int chara, int level, int job = -1) => Learned(PassivesOf(chara, level, job));

    /// <summary>What a rise from one level to another brings. Heroes learn nothing by it.</summary>
    public IEnumerable<(int Id, LearnResult Result)> Chara_CheckLearnResultSkill(int chara, int from, int to) =>
        chara is 0 or 1 ? [] : LearnedBetween(SkillsOf(chara, to), from);

    public IEnumerable<(int Id, LearnResult Result)> Chara_CheckLearnResultPsv(int chara, int from, int to) =>
        chara is 0 or 1 ? [] : LearnedBetween(PassivesOf(chara, to), from);

    /// <summary>How well a character knows a skill: level 1, and one more for each star; and whether that is the most there is.</summary>
    public (int Level, bool Highest) Chara_GetSkillStar(int chara, int skill) =>
        chara < 0 ? (1, true) : Star(SkillsOf(chara, Progress.Chara_GetLevel(chara)), skill);

    public (int Level, bool Highest) Chara_GetPsvStar(int chara, int passive) =>
        chara < 0 ? (1, true) : Star(PassivesOf(chara, Progress.Chara_GetLevel(chara)), passive);

    /// <summary>A name with the stars that a character has at a level, which need not be the saved one.</summary>
    public string Skill_GetNameAtLevel(int id, int chara, int level) =>
        NameWithStars(m_skill_s[id, SKILL_S_NAME], Star(SkillsOf(chara, level), id).Level);

    public string Psv_GetNameAtLevel(int id, int chara, int level) =>
        NameWithStars(m_psv_s[id, PSV_S_NAME], Star(PassivesOf(chara, level), id).Level);

    /// <summary>1, and one more for each of the job's materials that the party owns.</summary>
    public int Job_GetLevel(int id)
    {
        var level = 1;
        for (var slot = 0; slot <= JOB_I_MAT_3 - JOB_I_MAT_0; slot++)
            if (Job_GetLevel(id, slot))
                level++;
        return level;
    }

    /// <summary>Whether one of the job's materials is there.</summary>
    public bool Job_GetLevel(int id, int slot) =>
        m_job_i[id, JOB_I_MAT_0 + slot] is var item && item >= MAT_ID_SUB && Progress.Mat_CheckHave(item - MAT_ID_SUB);

    Learner SkillsOf(int chara, int level, int job = -1) => LearnerOf(m_chara_skill, m_job_skill, chara, level, job);
    Learner PassivesOf(int chara, int level, int job = -1) => LearnerOf(m_chara_psv, m_job_psv, chara, level, job);

    Learner LearnerOf(int[,,] ofCharacters, int[,,] ofJobs, int chara, int level, int job)
    {
        if (chara is not (0 or 1))
            return new Learner(ofCharacters, chara, level);
        if (job == -1)
            job = Progress.Chara_GetJob(chara);
        return new Learner(ofJobs, job, job == -1 ? 0 : Job_GetLevel(job));
    }

    static IEnumerable<int> Learned(Learner learner)
    {
        for (var entry = 0; entry < learner.Length; entry++)
            if (learner.Level >= learner.LevelOf(entry, UTIL_SKILL_LEARN_LV))
                yield return learner.Id(entry);
    }

    static IEnumerable<(int, LearnResult)> LearnedBetween(Learner learner, int from)
    {
        for (var entry = 0; entry < learner.Length; entry++)
        {
            // The best news only: stars that come together with the skill itself go without saying.
            if (Reached(entry, UTIL_SKILL_LEARN_LV))
                yield return (learner.Id(entry), LearnResult.Learned);
            else if (Reached(entry, UTIL_SKILL_LEARN_ST_LV_1))
                yield return (learner.Id(entry), LearnResult.SecondStar);
            else if (Reached(entry, UTIL_SKILL_LEARN_ST_LV_0))
                yield return (learner.Id(entry), LearnResult.Star);
        }

        bool Reached(int entry, int column) => learner.LevelOf(entry, column) is var level && from < level && level <= learner.Level;
    }

    static (int Level, bool Highest) Star(Learner learner, int id)
    {
        for (var entry = 0; entry < learner.Length; entry++)
        {
            if (learner.Id(entry) != id)
                continue;
            var (first, second) = (learner.LevelOf(entry, UTIL_SKILL_LEARN_ST_LV_0), learner.LevelOf(entry, UTIL_SKILL_LEARN_ST_LV_1));
            var level = 1 + (learner.Level >= first ? 1 : 0) + (learner.Level >= second ? 1 : 0);
            var stars = (first == int.MaxValue ? 0 : 1) + (second == int.MaxValue ? 0 : 1);
            return (level, level == 1 + stars);
        }
        return (1, false);
    }
}
