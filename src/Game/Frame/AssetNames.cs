/*
 * Turns the numbers in tables and scripts into asset names, one table for each installed group.
 * Each entry gives the number of its first name, and the names after it count on from there, so a
 * name put in or taken out in the middle shifts those behind it. The helpers at the end build the
 * names from ranges and word lists. Static fields are set in the order of the text, so a table
 * must stand above the list of all tables, which would otherwise hold null for it.
 */
namespace Fernway.Frame;

/// <summary>Every asset of the groups that the player installs, by the numbers that tables and scripts use.</summary>
public static class AssetNames
{
    /// <summary>
    /// Jingle names start at 01 but their numbers at 1000, so 1000 is jingle01 and 1003 is
    /// jingle04.
    /// </summary>
    public static readonly NameTable BgmNames = new("Audio_BGM", isSound: true)
    {
        { 0, Count("bgm", 0, 18) },
        { 1000, Count("jingle", 1, 4) },
    };

    /// <summary>
    /// The type is written out because a bare new(...) has none on which BuiltIn could be called.
    /// </summary>
    public static readonly NameTable SeNames = new NameTable("Audio_SE", isSound: true)
    {
        { 0, Count("se", 0, 95, "000") },
        { 96, "se096_cursor" },
        { 97, Count("se", 97, 100, "000") },
    }.BuiltIn("SE/", 0, 1, 96);

    /// <summary>
    /// Each start is the sum of the counts before it: 32 characters fill 0 to 31, and 20
    /// backgrounds fill 32 to 51.
    /// </summary>
    public static readonly NameTable Texture_Names = new("Texture")
    {
        { 0, Count("btl_char_", 0, 31) },
        { 32, Count("btlbg_", 0, 19) },
        { 52, Count("menu_bg_", 0, 25) },
        { 78, "title_bg" },
    };

    /// <summary>
    /// The first 204 numbers are the effect's own less 101, so 243 has number 142; the named ones
    /// follow from 204.
    /// </summary>
    public static readonly NameTable Eff_Names = new("Effects")
    {
        // One name is spelt with a capital E.
        { 0, Count("", 101, 304).Select(n => n + (n == "243" ? "_Eff_Control" : "_eff_Control")) },
        { 204, Controls("""
            battle_boss_machine battle_temp_0 battle_temp_1 battle_temp_2 battle_temp_3 battle_temp_4 battle_temp_5 eff_baria
            eff_bg00 eff_bubble eff_cavelight eff_dark eff_dropfog eff_dropgold eff_elem eff_eye eff_fire_firing eff_fire1 eff_fog
            eff_fog2 eff_fountain eff_into_reflex eff_ken1 eff_leaf eff_lightself eff_shine eff_sun eff_sun_D05 eff_T12C_light
            eff_wave ev_06_train ev_10_firesmoke ev_11_tower_wall ev_barrier ev_railway ev_darkaura1 ev_darkaura2 ev_fall ev_filter
            ev_filter_memory ev_fishing ev_memory ev_memory2 ev_rock ev_teleport ev_seaside ev_telop_eff ev_towerBaria ev_warmhole
            ev_warp none obj_ivy obj_tenku se_sea sysUI_encount sysUI_get weather_bg_illusion weather_bg_tenjo weather_bird
            weather_cloud weather_fog weather_lava weather_overworld weather_rain weather_rain_Fall weather_sandstorm weather_sky
            weather_snow weather_snowstorm weather_sunlight
            """) },
    };

    /// <summary>
    /// Variants take numbers too: alraune has 0 to 3, so berserk begins at 4.
    /// </summary>
    public static readonly NameTable EffEnemy_Names = new("Effects_Enemy")
    {
        { 0, Enemies("""
            alraune:4 berserk:2 bird:2 boss_a:1 boss_b:1 boss_last:2 boss_c:1 boss_d:1 boss_e:1 dragon:3 dragonlady:2 ent:5
            ex_gold:1 goblin:3 golem:3 griffin:3 lakedragon:2 lizard:3 mermaid:3 naga:5 none imp:3 pumpkin:4 rock:3 serpent:4
            sylph:5 thief:2 unicorn:5 wisp:4 wolf:5
            """) },
    };

    public static readonly NameTable EffMenu_Names = new("Effects_Menu") { { 0, "menu_Control" } };
    public static readonly NameTable EffTitle_Names = new("Effects_Title") { { 0, "title_Control", "title_en_Control" } };

    /// <summary>Figures that walk in four directions.</summary>
    public static readonly NameTable XmlAnim_4_Names = new("XmlAnim_4")
    {
        { 0, Count("chara_monster_", 3, 31) },
        { 29, Count("chara_npc_", 0, 84) },
        { 114, Count("chara_npc_", 86, 90) },
        { 119, "chara_npc85", "subchara_format" },
    };

    /// <summary>Figures that walk in eight directions.</summary>
    public static readonly NameTable XmlAnim_8_Names = new("XmlAnim_8")
    {
        { 0, Count("chara_main_", 0, 5) },
        { 6, "mainchara_format" },
    };

    /// <summary>
    /// There is no obj_06, so number 6 is obj_07 and 12 is obj_13.
    /// </summary>
    public static readonly NameTable XmlAnim_Other_Names = new("XmlAnim_Other")
    {
        { 0, Count("obj_", 0, 5) },
        { 6, Count("obj_", 7, 13) },
        { 13, Count("other_chara_", 0, 25) },
        { 39, "other_chara_npc_19", "other_format", "other_roguelike", "party_chara" },
    };

    /// <summary>One table for each group, in the order in which the groups are installed.</summary>
    public static IReadOnlyList<NameTable> All { get; } =
    [
        BgmNames, SeNames, Texture_Names, Eff_Names, EffEnemy_Names, EffTitle_Names, EffMenu_Names,
        XmlAnim_8_Names, XmlAnim_4_Names, XmlAnim_Other_Names,
    ];

    /// <summary>
    /// Both ends count: 3 to 31 gives 29 names. The digits are a minimum, so 3 becomes 03 while 101
    /// stays as it is.
    /// </summary>
    static IEnumerable<string> Count(string start, int from, int to, string digits = "00") =>
        Enumerable.Range(from, to - from + 1).Select(n => start + n.ToString(digits));

    static IEnumerable<string> Controls(string names) => Words(names).Select(name => name + "_Control");

    /// <summary>Each kind comes with the number of its variants; without one it stands alone.</summary>
    static IEnumerable<string> Enemies(string kinds) => Words(kinds).SelectMany(word => word.Split(':') is [var kind, var variants]
        ? Enumerable.Range(0, int.Parse(variants)).Select(n => $"enemy_{kind}_{n}_Control")
        : [$"enemy_{word}_Control"]);

    /// <summary>
    /// Only spaces and line feeds part the words, so this source must keep bare line feeds: a
    /// carriage return would stick to the last name of a line.
    /// </summary>
    static string[] Words(string text) => text.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries);
}
