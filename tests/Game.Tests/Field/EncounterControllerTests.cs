/*
 * Checks when enemies turn up on the field and which battle is picked. The constructor builds a
 * table of three rows that share one number, in an engine without a map. A test then changes a
 * cell or a flag, makes its own controller and feeds it scripted draws, so the outcome is a fixed
 * number rather than chance.
 */
using Fernway.Tests.Support;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Field;

public sealed class EncounterControllerTests : IDisposable
{
    const int Table = 7;

    readonly Engine _engine = new();
    readonly EventManager _events;

    public EncounterControllerTests()
    {
        var root = _engine.Tree.Persistent;
        _events = root.Add<EventManager>();
        root.Add<LoadDataManager>().Enc_Tbl_Create(3);
        // Weights are 30, 70 and 70, laid end to end: draws 0 to 29 give row 0, 30 to 99 row 1,
        // and 100 is the first of row 2, which counts once flag 5 is set.
        for (var row = 0; row < 3; row++)
            (Column(row, ENC_TBL_I_CTRL), Column(row, ENC_TBL_I_RATE)) = (Table, row == 0 ? 30 : 70);
        Column(2, ENC_TBL_I_FLAG) = 5;
    }

    static ref int Column(int row, int column) => ref LoadDataManager.Instance.m_enc_tbl_i[row, column];

    public void Dispose() => _engine.Dispose();

    [Theory]
    [InlineData(0, 0, 51)]
    [InlineData(0, 20, 71)]
    [InlineData(4, 0, 16)]
    [InlineData(9, 0, 1)] // an unknown kind of stretch: enemies wait on every chip
    public void Enemies_come_one_chip_after_the_drawn_number(int kind, int draw, int chip)
    {
        Column(0, ENC_TBL_I_RATE_KIND) = kind;
        var stretch = new EncounterController(Table, area: null);
        var random = new ScriptedRandom(draw);
        // Starts at 1 because the loop body counts just the chips without enemies: kind 0 with
        // draw 20 lets 70 pass and stops on 71.
        var walked = 1;
        while (!stretch.CheckEncounter(random))
            walked++;
        Assert.Equal(chip, walked);
    }

    [Theory]
    [InlineData(false, 29, 0)]
    [InlineData(false, 30, 1)]
    [InlineData(false, 99, 1)]
    [InlineData(true, 100, 2)]
    public void Weights_decide_among_the_battles_that_the_story_allows(bool flag, int draw, int row)
    {
        _events.Flags[5] = flag;
        Assert.Equal(row, new EncounterController(Table, area: null).GetTableIndex(new ScriptedRandom(draw)));
    }

    [Fact]
    public void No_enemy_is_met_outside_its_area()
    {
        // The area reaches from x 0 to 1: a party at 0.9 still overlaps it, one at 1.1 is past the
        // edge.
        var here = new Rect(0, -1, 1, 1);
        var sea = new EncounterController(Table, area: null, onSea: true);
        Assert.True(new EncounterController(Table, here).CheckEncounterNeed(new Rect(0.9f, -0.5f, 0.24f, 0.24f), eRider.None));
        Assert.False(new EncounterController(Table, here).CheckEncounterNeed(new Rect(1.1f, -0.5f, 0.24f, 0.24f), eRider.None));
        Assert.Equal((false, true), (sea.CheckEncounterNeed(here, eRider.None), sea.CheckEncounterNeed(here, eRider.Umi)));
        _events.Flags[6] = true;
        Assert.False(new EncounterController(Table, here, disableFlag: 6).CheckEncounterNeed(here, eRider.None));
    }
}
