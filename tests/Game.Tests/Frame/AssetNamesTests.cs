/*
 * Checks the tables that turn a number into the key of an asset. Known numbers are compared with
 * their keys, all tables together are searched for a key given twice, and the pictures named by
 * the data tables are loaded in a real game. The last needs PlayedGame, since the data tables are
 * read through LoadDataManager.
 */
using static Fernway.Frame.AssetNames;

namespace Fernway.Tests.Frame;

public class AssetNamesTests
{
    /// <summary>
    /// Samples where counting on would go wrong: a number without an entry, such as 19 or -1, gives
    /// an empty key, and neighbours can be spelt differently, as 118 with npc_90 and 119 with
    /// npc85.
    /// </summary>
    public static TheoryData<NameTable, int, string> Keys => new()
    {
        { BgmNames, 18, "bgm18" }, { BgmNames, 19, "" }, { BgmNames, 1000, "jingle01" }, { BgmNames, -1, "" },
        { SeNames, 96, "se096_cursor" }, { SeNames, 100, "se100" },
        { Texture_Names, 78, "Texture_title_bg" },
        { Eff_Names, 142, "Effects_243_Eff_Control" }, { Eff_Names, 273, "Effects_weather_sunlight_Control" },
        { EffEnemy_Names, 14, "Effects_Enemy_enemy_boss_e_0_Control" }, { EffEnemy_Names, 83, "Effects_Enemy_enemy_wolf_4_Control" },
        { XmlAnim_4_Names, 28, "XmlAnim_4_chara_monster_31" }, { XmlAnim_4_Names, 118, "XmlAnim_4_chara_npc_90" },
        { XmlAnim_4_Names, 119, "XmlAnim_4_chara_npc85" }, { XmlAnim_4_Names, 120, "XmlAnim_4_subchara_format" },
        { XmlAnim_Other_Names, 42, "XmlAnim_Other_party_chara" },
    };

    [Theory, MemberData(nameof(Keys))]
    public void A_number_gives_the_key(NameTable table, int index, string key) => Assert.Equal(key, table.GetFileName(index));

    [Fact]
    public void The_tables_name_every_asset_once()
    {
        Assert.Distinct(All.SelectMany(table => table.Select(table.GetFileName)));
        // These three effects are the ones for which CheckRes holds; they have a path under SE.
        Assert.Equal([0, 1, 96], SeNames.Where(SeNames.CheckRes));
        Assert.Equal("SE/se096_cursor", SeNames.GetResPath(96));
    }

    [Fact]
    public void Every_picture_that_a_table_names_can_be_loaded()
    {
        using var game = PlayedGame.On("Test_1");
        var tables = LoadDataManager.Instance;
        string[] keys =
        [
            .. Column(tables.m_enemy_s, LoadDataManager.ENEMY_S_EFFECT).Select(BattleScene.Effect_GetPath),
            .. Column(tables.m_monster_s, LoadDataManager.MONSTER_S_EFF).Select(BattleScene.Effect_GetPath),
            .. Column(tables.m_eff_s, LoadDataManager.EFF_S_PREFAB),
        ];
        var loads = Array.ConvertAll(keys, key => game.Engine.Assets.Load<KeyframeData>(key));
        // All loads are asked for first and one step completes them; a key without an asset is
        // left with a null result.
        game.Player.Step();
        Assert.All(loads, static load => Assert.NotNull(load.Result));

        // Reads one column over all rows, without empty cells and repeated names.
        static IEnumerable<string> Column(string[,] texts, int column) =>
            Enumerable.Range(0, texts.GetLength(0)).Select(row => texts[row, column]).Where(static name => name != "").Distinct();
    }
}
