/*
 * Checks when characters learn skills and what stars do to them. The constructor gives the skill
 * Tumble to Hare by character level and to job 0 by job level. Most tests then set a Played as the
 * engine's IProgress, from which the tables take level, job and materials. A skill counts as one
 * star once learned, and two later levels raise it to two and three.
 */
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Script;

public sealed class LearningTests : IDisposable
{
    /// <summary>
    /// Row numbers in the tables. The Hero's skills come from the job table, the Hare's from the
    /// character's own.
    /// </summary>
    const int Hero = 0, Hare = 2, Tumble = 1;

    readonly Engine _engine = new();
    readonly LoadDataManager _tables = new();

    public LearningTests()
    {
        _tables.Skill_Create(2);
        _tables.m_skill_i[Tumble, SKILL_I_POWER] = 100;
        _tables.m_skill_i[Tumble, SKILL_I_ADD_POWER] = 10;
        _tables.Chara_Create(3);
        Learn(_tables.m_chara_skill, Hare, 5, 10, 20);
        _tables.Job_Create(1);
        Learn(_tables.m_job_skill, 0, 1, 2, 3);
        // The column holds the material's index plus 300: 320 is matched by index 20 below. -1 is
        // an empty slot and adds no job level.
        foreach (var (slot, material) in new[] { 320, -1, 322, -1 }.Index())
            _tables.m_job_i[0, JOB_I_MAT_0 + slot] = material;
    }

    public void Dispose() => _engine.Dispose();

    /// <summary>
    /// The levels are 5, 10 and 20, and the level reached counts. From 4 to 12 passes 5 and 10 but
    /// reports only the learning; from 9 to 20 passes both stars and reports the second.
    /// </summary>
    [Theory]
    [InlineData(4, 12, LearnResult.Learned)] // the star at level 10 goes without saying
    [InlineData(9, 12, LearnResult.Star)]
    [InlineData(9, 20, LearnResult.SecondStar)]
    [InlineData(12, 19, null)]
    public void A_rise_reports_the_best_news_of_each_skill(int from, int to, LearnResult? result)
    {
        var news = _tables.Chara_CheckLearnResultSkill(Hare, from, to);
        Assert.Equal(result is { } best ? [(Tumble, best)] : [], news);
    }

    /// <summary>
    /// One star adds nothing; from two on, each star counts 10, the first included: 100 + 2 × 10 =
    /// 120. Somebody who is no member keeps 100 at any level.
    /// </summary>
    [Theory]
    [InlineData(9, 1, false, 100)]
    [InlineData(10, 2, false, 120)]
    [InlineData(20, 3, true, 130)]
    public void Stars_make_a_skill_stronger(int level, int stars, bool highest, int power)
    {
        _engine.Set<IProgress>(new Played(level));
        Assert.Equal((stars, highest), _tables.Chara_GetSkillStar(Hare, Tumble));
        Assert.Equal(power, _tables.Skill_GetPower(Tumble, new(IsMember: true, Hare)));
        Assert.Equal(100, _tables.Skill_GetPower(Tumble, new(IsMember: false, Hare)));
    }

    /// <summary>
    /// At level 10 a member has two stars: the kind changes from 1 to 4, the rate is 50 + 2 × 10 =
    /// 70 and the value becomes 0. The -1 for the changed target keeps target 2. Active and passive
    /// skills get the same numbers and must follow the same rule.
    /// </summary>
    [Theory]
    [InlineData(true, 4, 70, 0)]
    [InlineData(false, 1, 50, 7)]
    public void Stars_change_effects_for_members_only(bool member, int kind, int rate, int value)
    {
        _engine.Set<IProgress>(new Played(level: 10));
        _tables.Psv_Create(2);
        Learn(_tables.m_chara_psv, Hare, 5, 10, 20);
        Fill(_tables.m_skill_eff, (SKILL_I_EFF_TYPE, 1), (SKILL_I_EFF_TARGET, 2), (SKILL_I_FLAG_RATE, 50), (SKILL_I_EFF_TURN, 3),
            (SKILL_I_EFF_VALUE, 7), (SKILL_I_EFF_CHANGE_TYPE, 4), (SKILL_I_EFF_CHANGE_TARGET, -1), (SKILL_I_EFF_ADD_RATE, 10));
        Fill(_tables.m_psv_eff_i, (PSV_I_EFF_KIND, 1), (PSV_I_EFF_TARGET, 2), (PSV_I_EFF_RATE, 50), (PSV_I_EFF_TURN, 3),
            (PSV_I_EFF_VALUE, 7), (PSV_I_EFF_CHANGE_TYPE, 4), (PSV_I_EFF_CHANGE_TARGET, -1), (PSV_I_EFF_ADD_RATE, 10));
        var user = new SkillUser(member, Hare);
        Assert.Equal(new((eSkillEff)kind, (eSkillTarget)2, rate, 3, value), _tables.Skill_GetEffData(Tumble, user, 1));
        Assert.Equal(new((eSkillEff)kind, (ePsv_FlagTarget)2, (ePsv_FlagTarget)2, rate, 3, value), _tables.Psv_GetEff(Tumble, user, 1));

        static void Fill(int[,,] effects, params (int Column, int Value)[] columns)
        {
            foreach (var (column, number) in columns)
                effects[Tumble, 1, column] = number;
        }
    }

    /// <summary>
    /// The job level is 1 plus the materials owned that the job asks for. Material 50 is not among
    /// them, so the third case gives 3 and not 4.
    /// </summary>
    [Theory]
    [InlineData(new int[0], 1)]
    [InlineData(new[] { 22 }, 2)]
    [InlineData(new[] { 20, 22, 50 }, 3)]
    public void Heroes_learn_by_the_materials_of_their_job(int[] materials, int stars)
    {
        _engine.Set<IProgress>(new Played(level: 50, job: 0, materials));
        Assert.Equal(stars, _tables.Job_GetLevel(0));
        Assert.Equal(stars, _tables.Chara_GetSkillStar(Hero, Tumble).Level);
        Assert.Equal(3, _tables.Job_GetMaxLevel(0));
    }

    [Fact]
    public void A_hero_without_a_job_knows_nothing()
    {
        // Played has job -1 by default. The star query still answers with one star rather than
        // failing.
        _engine.Set<IProgress>(new Played(level: 50));
        Assert.Empty(_tables.Chara_GetLearnSkillIDs(Hero, 50));
        Assert.Equal((1, false), _tables.Chara_GetSkillStar(Hero, Tumble));
    }

    /// <summary>
    /// Level -1 marks an entry as unused; a level of 0 would look like a skill known from the
    /// start. The skill goes into entry 1, so readers must get past the empty entry 0.
    /// </summary>
    static void Learn(int[,,] list, int row, int level, int star, int secondStar)
    {
        for (var entry = 0; entry < list.GetLength(1); entry++)
            list[row, entry, UTIL_SKILL_LEARN_LV] = -1;
        (list[row, 1, UTIL_SKILL_LEARN_ID], list[row, 1, UTIL_SKILL_LEARN_LV]) = (Tumble, level);
        (list[row, 1, UTIL_SKILL_LEARN_ST_LV_0], list[row, 1, UTIL_SKILL_LEARN_ST_LV_1]) = (star, secondStar);
    }
}
