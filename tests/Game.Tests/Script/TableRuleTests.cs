/*
 * Checks rules that the game derives from its raw data tables, such as effect texts, resistances,
 * gold tiers and open warps. Most tests first call the matching Create method, then write a few
 * cells themselves and ask the manager for the result. xUnit builds a new instance for each case,
 * so cells and flags set by one case never reach another.
 */
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Script;

public sealed class TableRuleTests : IDisposable
{
    readonly Engine _engine = new();
    readonly LoadDataManager _tables;
    readonly EventManager _events;

    public TableRuleTests()
    {
        _events = _engine.Tree.Persistent.Add<EventManager>();
        _tables = _engine.Tree.Persistent.Add<LoadDataManager>();
        // The expected strings are English, so the language must be set before a text is asked
        // for.
        _engine.Tree.Persistent.Add<LocaleManager>().m_now_language = eLocaleLanguage.EN;
    }

    public void Dispose() => _engine.Dispose();

    [Theory]
    [InlineData(eItemEff.AT, 0, 15, "ATK +15")]
    [InlineData(eItemEff.AT, 0, -15, "ATK -15")]
    [InlineData((eItemEff)32, 0, 1, "")]
    public void Effects_of_items_say_what_they_do(eItemEff effect, int kind, int amount, string text) =>
        Assert.Equal(text, effect.GetEquipText(kind, amount));

    [Fact]
    public void An_unknown_element_is_called_none() => Assert.Contains("None", eItemEff.Dmg_Plus_Element.GetEquipText(7, 20));

    [Theory]
    [InlineData(eBuff.Poison, 40)]
    [InlineData(eBuff.Provoke, 5)]
    [InlineData(eBuff.Attack_Debuff, 10)]
    [InlineData(eBuff.Shield, 0)]
    public void Ailments_meet_the_general_resistance_and_their_own(eBuff weak, int resistance)
    {
        _tables.Enemy_Create(1);
        _tables.m_enemy_resist[0, ENEMY_RESIST_WEAK] = 10;
        _tables.m_enemy_resist[0, ENEMY_RESIST_POISON] = 30;
        _tables.m_enemy_resist[0, ENEMY_RESIST_PROVOKE] = 5;
        // Poison adds the general 10 to its own 30, an attack debuff meets only the general 10,
        // Provoke only its own 5, and a buff such as Shield meets nothing.
        Assert.Equal(resistance, _tables.Enemy_GetWeakResist(0, weak));
    }

    [Theory]
    [InlineData(0, 11)]
    [InlineData(199, 11)] // the first threshold asks for nothing
    [InlineData(200, 13)]
    [InlineData(9999, 15)]
    public void A_harder_hit_brings_more_gold(int damage, int effect)
    {
        // The doubled 200 shows that the last threshold reached wins: 200 damage gives 13, not 12.
        int[] thresholds = [100, 200, 200, 400, 800];
        thresholds.CopyTo(_tables.m_enc_sp_gold, ENC_SP_GOLD_DMG_1);
        Enumerable.Range(11, 5).ToArray().CopyTo(_tables.m_enc_sp_gold, ENC_SP_GOLD_EFF_AC_1);
        Assert.Equal(effect, _tables.Enc_SP_GetEffect(damage));
    }

    [Fact]
    public void A_place_is_told_by_its_first_row_that_holds()
    {
        _tables.Map_Create(2);
        (_tables.m_map_data_i[1, MAP_DATA_I_ID], _tables.m_map_data_s[1, MAP_DATA_S_RES]) = (7, "T01");
        // Each row is a map ID and a flag. Rows 1 and 2 both belong to map 7; row 1 holds only
        // once flag 120 is set, while flag 0 asks for nothing.
        _tables.m_map_text_i = new[,] { { 3, 0 }, { 7, 120 }, { 7, 0 } };
        Assert.Equal(2, _tables.MapText_GetArrayP("T01"));
        _events.Flags[120] = true;
        Assert.Equal(1, _tables.MapText_GetArrayP("T01"));
        Assert.Equal(0, _tables.MapText_GetArrayP("nowhere"));
    }

    [Fact]
    public void Warps_are_open_while_their_flag_is_clear()
    {
        _tables.Warp_Create(3);
        (_tables.m_warp_i[0, WARP_I_FLAG], _tables.m_warp_i[1, WARP_I_FLAG]) = (200, 201);
        // The third warp keeps flag 0 and is not counted.
        Assert.Equal(2, _tables.Warp_GetLength());
        _tables.Warp_SetAllFlag(true);
        Assert.Equal(0, _tables.Warp_GetLength());
    }

    [Theory]
    [InlineData("Label%r$one%rtwo", "one\ntwo")]
    [InlineData("one%rtwo", "one\ntwo")]
    public void A_passive_is_described_by_what_follows_the_dollar(string stored, string text)
    {
        _tables.Psv_Create(1);
        _tables.m_psv_s[0, PSV_S_TEXT] = stored;
        Assert.Equal(text, _tables.Psv_GetText(0));
    }
}
