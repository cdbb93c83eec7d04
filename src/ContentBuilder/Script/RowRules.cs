/*
 * Looks for what is wrong with one table row that only shows when several columns are read
 * together, and gives the first such fault as a sentence, or null. Fault tries its arms from the
 * top, and the check for room stands first because it holds for whatever kind the row is. The
 * small tests below it read cells through said, which can also be asked about other rows; that is
 * how the chain of derived skills is followed. An unfilled cell counts as 0 in Value, so a rule
 * that has to tell "empty" from 0 asks Said instead.
 */
using Fernway.Save;
using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.ContentBuilder.Script;

/// <summary>What a row can get wrong only by several columns together.</summary>
/// <param name="row">Its place in the table.</param>
/// <param name="said">What a row says in a column; null where nobody has filled it.</param>
sealed class RowRules(int row, Func<int, string, string?> said)
{
    /// <param name="kind">What the row is.</param>
    public string? Fault(string? kind) => kind switch
    {
        _ when row >= Most(kind) => $"There is room for {Most(kind)} of them.",
        "page of the monster book" or "chapter" or "row of NPC_RES" when Value("ID") != row => $"Its ID is {row}: they count the rows.",
        "battle" when !Numbered(ENC_TBL_ENEMY_LENGTH, IsSure) => "No enemy is sure to come: one needs a RATE of 100.",
        "battle" or "enemy" when Value("DROP_ID") >= 0 && Value("DROP_MIN") > Value("DROP_MAX") => "DROP_MIN is above DROP_MAX.",
        "weapon" or "armour" when Numbered(EQUIP_STR_LEVEL, LowersValue) => "Strengthening lowers its VALUE: each VALUE_STR_PLUS is the whole of it.",
        "map" when Numbered(2, LacksMusic) => "A BGM_EV_FLAG needs its BGM_EV.",
        "map" when Said("BGM") == null => "The BGM is missing: -1 is none.",
        "shop" when Wares.Length == 0 => "Nothing is on sale: ITEMS is empty.",
        "shop" when Wares.FirstOrDefault(IsThereTwice) is { } ware => $"ITEMS has {ware.Split('?')[0]} twice.",
        "quest" when Value("CLEAR_KIND") == QUEST_CLEAR_KIND_FLAG && Value("CLEAR_VALUE_1") == 0 && Value("CLEAR_VALUE_2") == 0 =>
            "CLEAR_KIND 1 needs a flag in CLEAR_VALUE_1.",
        "job" when Numbered(JOB_SKILL_LENGTH, n => IsAboveLast($"PSV{n}") || IsAboveLast($"SKILL{n}")) =>
            "It rises by one level with each MAT, and something is learnt above the last.",
        "skill" when NeverEnds() => "The DERIVE_ID leads round in a circle, and no DERIVE_FLG ends it.",
        "passive" when Numbered(PSB_DATA_LENGTH, LacksEventer) => "An effect that starts an eventer needs its name in EV.",
        _ => null,
    };

    /// <summary>How many a save remembers, and how many numbers weapons, armour and rings have.</summary>
    static int Most(string? kind) => kind switch
    {
        "chest" => 32 * SaveDataManager.TREASURE_DATA_SIZE,
        "page of the monster book" => 32 * SaveDataManager.MONSTER_DATA_SIZE,
        "quest" or "chapter" => SaveDataManager.QUEST_LENGTH,
        "job" => SaveDataManager.JOB_DATA_SIZE,
        "material" => SaveDataManager.MATERIAL_SIZE,
        "weapon" or "armour" or "ring" => ARMOR_ID_SUB,
        _ => int.MaxValue,
    };

    /// <summary>
    /// The highest of the three levels decides. A level that is not filled counts as 0 and so is
    /// never above the last.
    /// </summary>
    bool IsAboveLast(string learnt) => new[] { "LV", "ST_LV_0", "ST_LV_1" }.Max(level => Value($"{learnt}.{level}")) > LastLevel;
    /// <summary>
    /// A job starts at level 1 and gains one for each MAT_0 to MAT_3 above zero: with three of them
    /// the last level is 4, and something learnt at 5 is a fault.
    /// </summary>
    int LastLevel => 1 + Enumerable.Range(0, 4).Count(n => Value($"MAT_{n}") > 0);
    bool IsSure(int n) => Value($"ENEMY{n}.ENEMY_ID") >= 0 && Value($"ENEMY{n}.RATE") >= 100;
    /// <summary>
    /// VALUE_STR_PLUS is compared as a whole value, not as an addition: 40 is a fault for a VALUE
    /// of 50, and 50 passes.
    /// </summary>
    bool LowersValue(int n) => Value($"VALUE_STR_PLUS_{n}") < Value("VALUE");
    bool LacksMusic(int n) => Value($"BGM_EV_FLAG_{n}") != 0 && Said($"BGM_EV_{n}") == null;
    /// <summary>
    /// The pattern takes both kinds of effect before the &amp;&amp; applies, so the missing EV
    /// matters for either.
    /// </summary>
    bool LacksEventer(int n) => (eSkillEff)Value($"EFF{n}.EFF_KIND") is eSkillEff.B_Event or eSkillEff.B_Event_NonView && Said($"EFF{n}.EV") == null;

    /// <summary>On sale together with another one: that is always there, or waits for the same flag.</summary>
    bool IsThereTwice(string ware) => Wares.Count(other => other == ware || other == ware.Split('?')[0]) > 1;

    bool NeverEnds()
    {
        var seen = new HashSet<int>();
        // Follows DERIVE_ID for as long as the flag is Always; a negative ID or another flag ends
        // the chain. From 5 to 8 and back to 5, the second 5 is already in the set, which proves
        // the circle and stops the loop.
        for (var skill = row; skill >= 0 && Value("DERIVE_FLG", skill) == (int)ePsv_FlagType.Always; skill = Value("DERIVE_ID", skill))
            if (!seen.Add(skill))
                return true;
        return false;
    }

    /// <summary>
    /// An unfilled column and a blank one both give an empty array, so one rule for shops covers
    /// both.
    /// </summary>
    string[] Wares => Said("ITEMS")?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];
    string? Said(string column) => said(row, column);
    int Value(string column) => Value(column, row);
    int Value(string column, int of) => int.TryParse(said(of, column), out var number) ? number : 0;
    /// <summary>
    /// Counts from 1 up to and including count, as these columns are numbered; the MAT columns
    /// start at 0 and are counted on their own.
    /// </summary>
    static bool Numbered(int count, Func<int, bool> holds) => Enumerable.Range(1, count).Any(holds);
}
