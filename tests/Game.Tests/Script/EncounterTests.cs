/*
 * Checks how LoadDataManager draws battles from its encounter tables. Each test creates the
 * tables, fills the columns it needs and passes a ScriptedRandom with chosen draws, so that the
 * result is fixed and the borders of each chance can be hit exactly.
 */
using Fernway.Tests.Support;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Script;

public sealed class EncounterTests : IDisposable
{
    readonly Engine _engine = new();
    readonly LoadDataManager _tables = new();

    public EncounterTests() => _engine.Tree.Persistent.Add<SaveDataManager>();

    public void Dispose() => _engine.Dispose();

    /// <summary>
    /// A draw must be below the chance: 59 lets enemy 2 in at 60, while 60 keeps enemy 3 out. In
    /// the second case both draws fail and enemy 2 is put back, not enemy 1, whose chance is 0.
    /// </summary>
    [Theory]
    [InlineData(new[] { 100, 60, 60, 0, -1 }, new[] { 59, 60 }, new[] { 1, 2, -1, -1, -1 })]
    [InlineData(new[] { 0, 30, 50, -1, -1 }, new[] { 30, 50 }, new[] { -1, 2, -1, -1, -1 })] // bad luck alone leaves no battle empty
    public void Each_place_of_a_battle_has_its_own_chance(int[] chances, int[] draws, int[] lineUp)
    {
        _tables.Enc_Tbl_Create(1);
        for (var slot = 0; slot < ENC_TBL_ENEMY_LENGTH; slot++)
        {
            _tables.m_enc_tbl_enemy[0, slot, ENC_TBL_ENEMY_ID] = chances[slot] == -1 ? -1 : slot + 1;
            _tables.m_enc_tbl_enemy[0, slot, ENC_TBL_ENEMY_RATE] = chances[slot];
        }
        Assert.Equal(lineUp, _tables.Enc_Tbl_GetEnemyIDs(0, new ScriptedRandom([.. draws])));
    }

    [Theory]
    [InlineData(0, 0), InlineData(2, 0)]
    [InlineData(3, 2), InlineData(4, 2)]
    public void A_group_draws_its_battle_by_weight(int draw, int row)
    {
        _tables.Enc_Tbl_Create(4);
        // Rows 0 to 2 form group 7 with weights 3, 0 and 2, so draws 0 to 2 give row 0 and draws 3
        // and 4 give row 2. Row 3 is of group 8, and its 9 must not count.
        foreach (var (i, weight) in new[] { 3, 0, 2, 9 }.Index())
            (_tables.m_enc_tbl_i[i, ENC_TBL_I_CTRL], _tables.m_enc_tbl_i[i, ENC_TBL_I_RATE]) = (i == 3 ? 8 : 7, weight);
        Assert.Equal(row, _tables.Enc_Tbl_GetEventBtlIndex(7, new ScriptedRandom(draw)));
    }
}
