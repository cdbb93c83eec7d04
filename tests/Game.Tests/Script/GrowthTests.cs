/*
 * Checks the sums behind rising levels: how experience turns into levels, and how growth adds up
 * over ranges of levels. The tests write small tables straight into LoadDataManager, the
 * experience ones through Needs, and compare whole numbers, so the place and precision of each cut
 * matter.
 */
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Script;

public sealed class GrowthTests : IDisposable
{
    readonly Engine _engine = new();
    readonly LoadDataManager _tables = new();

    public void Dispose() => _engine.Dispose();

    /// <summary>
    /// In the first case 40 pays 10 for level 1 and 25 for level 2, which leaves 5 at level 3.
    /// </summary>
    [Theory]
    [InlineData(100, 1, 0, 40, 3, 5)]
    [InlineData(150, 1, 0, 40, 2, 25)] // 15, then 37.5 cut to 37
    [InlineData(100, 1, 0, 9, 1, 9)]
    public void Experience_carries_over_several_levels(int rate, int level, int exp, int gained, int newLevel, int rest)
    {
        Needs(rate, 10, 25, 60);
        Assert.Equal((newLevel, rest), _tables.Exp_CheckAddExp(level, exp, gained, 0));
    }

    [Theory]
    [InlineData(98, 980, 99, 980)] // the need of level 98 is not taken off
    [InlineData(99, 5000, 99, 5000)]
    public void Nobody_rises_above_level_99(int level, int exp, int newLevel, int rest)
    {
        Needs(100, [.. Enumerable.Range(1, 99).Select(static k => 10 * k)]);
        // The single point gained is the one that reaches the need, 979 + 1 = 980 at level 98.
        Assert.Equal((newLevel, rest), _tables.Exp_CheckAddExp(level, exp - 1, 1, 0));
    }

    [Fact]
    public void A_need_is_worked_out_in_single_precision()
    {
        Needs(130, 90);
        // 130 % of 90 is 117, but 1.3 in single precision lies just below 1.3, so the product is
        // cut to 116. In double precision the cut could come out differently. Character -1 gets
        // the plain 90, and a level without an entry gives 0.
        Assert.Equal(116, _tables.Exp_GetNextNeedValue(1, 0));
        Assert.Equal(90, _tables.Exp_GetNextNeedValue(1, -1));
        Assert.Equal(0, _tables.Exp_GetNextNeedValue(2, 0));
    }

    /// <summary>
    /// Growth 3 gives 3 × 1.5 = 4.5 a level up to level 10 and 3 × 2 = 6 after it. Level 25 makes
    /// 10 × 4.5 + 15 × 6 = 135; cutting each level to 4 would lose the halves.
    /// </summary>
    [Theory]
    [InlineData(3, 4, 18)]
    [InlineData(3, 25, 135)]
    [InlineData(10, 10, 150)]
    public void Each_level_of_a_range_adds_its_share(int growth, int level, int sum)
    {
        _tables.m_grow_up = new[,] { { growth, 0, 0, 0 } };
        _tables.m_grow_range = new[,] { { 1, 10 }, { 11, 99 } };
        _tables.m_grow_factor = new[,] { { 1.5f }, { 2f } };
        Assert.Equal(sum, _tables.Grow_CalcData(level, 1, GROW_UP_TYPE_HP, 0));
    }

    [Fact]
    public void Growth_is_cut_in_single_precision()
    {
        _tables.m_grow_up = new[,] { { 10, 0, 0, 0 } };
        _tables.m_grow_range = new[,] { { 1, 10 } };
        _tables.m_grow_factor = new[,] { { 103 / 100f } };
        Assert.Equal(102, _tables.Grow_CalcData(10, 1, GROW_UP_TYPE_HP, 0));
    }

    /// <summary>
    /// The first need belongs to level 1, and the rate is a percentage for character 0.
    /// Chara_Create comes before the rate because it makes the row that is written.
    /// </summary>
    void Needs(int rate, params int[] needs)
    {
        _tables.m_exp_i = needs;
        _tables.Chara_Create(1);
        _tables.m_chara_i[0, CHARA_I_EXP_RATE] = rate;
    }
}
