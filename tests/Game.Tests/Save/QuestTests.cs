/*
 * Checks how deeds are counted and how quests and jobs react to them. With builds a world with a
 * single quest row; Quest_AllUpdate then compares that row with the event flags and the
 * achievement counters. Nothing is announced until that call, so a test first changes flags or
 * counters, then updates, then asks. The two CheckNew methods use up their news when they are
 * read.
 */
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Save;

public class QuestTests
{
    const int Counting = 40;

    [Fact]
    public void A_quest_that_asks_for_nothing_is_released_and_cleared_at_once()
    {
        using var world = With(0, 0, QUEST_CLEAR_KIND_NONE, 0, 0);
        var save = world.Save;
        save.Quest_AllUpdate();
        Assert.Equal((true, true, 1), (save.Quest_CheckNewRelease(), save.Quest_CheckNewClear(), save.Quest_GetNewCount(1)));
        // Asking has already used up the news, so the second answer is false. A later update must
        // not announce a quest again that is already cleared.
        Assert.Equal((false, false), (save.Quest_CheckNewRelease(), save.Quest_CheckNewClear()));
        save.Quest_AllUpdate();
        Assert.False(save.Quest_CheckNewClear());
    }

    /// <summary>
    /// Each row names one kind of quest, and the test does all the deeds, so one of them has to
    /// match. The enemy row has its id 2 before its count 3, as in Achieve_UpdateEnemy(2, 3); the
    /// skill row has 3 and 7 where the call has 7 and 3.
    /// </summary>
    [Theory]
    [InlineData(QUEST_CLEAR_KIND_FLAG, 60, -61)]
    [InlineData(QUEST_CLEAR_KIND_STRENGTH, 1, 0)]
    [InlineData(QUEST_CLEAR_KIND_USE_SKILL, 3, 7)]
    [InlineData(QUEST_CLEAR_KIND_TOTAL_KILL, 3, 0)]
    [InlineData(QUEST_CLEAR_KIND_MAX_DAMAGE, 500, 0)]
    [InlineData(QUEST_CLEAR_KIND_ENEMY_KILL, 2, 3)]
    [InlineData(QUEST_CLEAR_KIND_GET_PSV, 1, 0)]
    [InlineData(QUEST_CLEAR_KIND_BUY_ITEM, 1, 0)]
    public void A_deed_clears_the_quest_that_counts_it(int kind, int value1, int value2)
    {
        // The release asks for 40 and -41. It goes through with flag 40 on and flag 41 off, so a
        // negative number stands for a flag that has to be off.
        using var world = With(Counting, -Counting - 1, kind, value1, value2);
        var save = world.Save;
        // Without this flag the total of kills stays at zero, as Deeds_have_their_limits shows.
        world.Events.Flags[ConstantName.FLAG_ACHIEVE_START] = true;
        world.Events.Flags[Counting] = true;
        save.Quest_AllUpdate();
        Assert.Equal((true, false), (save.Quest_CheckNewRelease(), save.Quest_CheckNewClear()));

        world.Events.Flags[60] = true;
        save.Achieve_UpdateBitOn(ACHIEVE_KIND_BIT_STRENGTH, 37);
        save.Achieve_UpdateSkill(7, 3);
        save.Achieve_UpdateEnemyKill(3);
        save.Achieve_UpdateMaxDamage(500);
        save.Achieve_UpdateEnemy(2, 3);
        save.Item_NewAdd(ITEM_KIND_SKILL, 4);
        save.Achieve_UpdateBitOn(ACHIEVE_KIND_BIT_BUY_ITEM, 479);
        save.Quest_AllUpdate();
        Assert.True(save.Quest_CheckNewClear());
    }

    [Fact]
    public void Deeds_have_their_limits()
    {
        using var world = new GameWorld();
        var save = world.Save;
        save.Achieve_UpdateEnemyKill(3);
        Assert.Equal(0, save.Achievements.m_achieve_i[ACHIEVE_KIND_I_ENEMY_KILL]);

        save.Achieve_UpdateEnemy(12, 9_998);
        // 9,998 + 5 is cut to 9,999.
        save.Achieve_UpdateEnemy(12, 5);
        Assert.Equal((9_999, -1), (save.Achieve_GetEnemyValue(12), save.Achieve_GetEnemyValue(13)));
        for (var id = 100; id < 140; id++)
            save.Achieve_UpdateEnemy(id, 1);
        // There is room for 30 different enemies. Enemy 12 takes one place and 100 to 128 take the
        // other 29, so 129 is no longer recorded and answers -1 like an unknown one.
        Assert.Equal((1, -1), (save.Achieve_GetEnemyValue(128), save.Achieve_GetEnemyValue(129)));

        // The result tells whether the bit was newly set. A repeated bit gives false, and so does
        // 480, one past the last valid bit 479.
        Assert.True(save.Achieve_UpdateBitOn(ACHIEVE_KIND_BIT_BUY_ITEM, 37));
        Assert.False(save.Achieve_UpdateBitOn(ACHIEVE_KIND_BIT_BUY_ITEM, 37));
        Assert.False(save.Achieve_UpdateBitOn(ACHIEVE_KIND_BIT_BUY_ITEM, 480));
        Assert.Equal(1, save.Achieve_GetBitCount(ACHIEVE_KIND_BIT_BUY_ITEM));
    }

    [Fact]
    public void Heroes_follow_their_jobs()
    {
        using var world = new GameWorld();
        var save = world.Save;
        world.Data.m_job_i[9, JOB_I_OVERWRITE_ID] = 4;
        save.Chara_NewEntry(0);
        save.Chara_NewEntry(1);
        save.Job_SetEnable(4, true);
        save.Chara_SetJob(1, 4);

        // Job 9 replaces job 4, so its release moves whoever has job 4 on to job 9. Character 0
        // has another job and keeps it.
        save.Job_SetEnable(9, true);
        Assert.Equal((0, 9), (save.Chara_GetJob(0), save.Chara_GetJob(1)));
        save.Job_SetEnable(4, false);
        // Job 4 itself is off now. With true as the second argument it still counts as enabled,
        // because job 9, which replaces it, is on.
        Assert.Equal((false, true), (save.Job_CheckEnable(4, false), save.Job_CheckEnable(4, true)));
        save.Job_SetEnable(9, false);
        save.Job_SetEnable(1, false);
        // With jobs 4 and 9 both off, character 1 falls back to job 1. That one cannot be switched
        // off under him.
        Assert.Equal((1, true), (save.Chara_GetJob(1), save.Job_CheckEnable(1, false)));
    }

    static GameWorld With(int release1, int release2, int kind, int value1, int value2)
    {
        var world = new GameWorld();
        world.Data.Quest_Create(1);
        int[] columns = [0, release1, release2, kind, value1, value2];
        for (var column = 0; column < columns.Length; column++)
            world.Data.m_quest_i[0, column] = columns[column];
        return world;
    }
}
