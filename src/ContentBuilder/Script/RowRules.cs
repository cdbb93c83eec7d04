using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.ContentBuilder.Script;

/// <summary>What a row can get wrong only by several columns together.</summary>
/// <param name="said">What the row says in a column; null where nobody has filled it.</param>
readonly struct RowRules(Func<string, string?> said)
{
    /// <param name="kind">What the row is.</param>
    public string? Fault(string? kind) => kind switch
    {
        "battle" when !Numbered(ENC_TBL_ENEMY_LENGTH, IsSure) => "No enemy is sure to come: one needs a RATE of 100.",
        "battle" or "enemy" when Value("DROP_ID") >= 0 && Value("DROP_MIN") > Value("DROP_MAX") => "DROP_MIN is above DROP_MAX.",
        "weapon" or "armour" when Numbered(EQUIP_STR_LEVEL, LowersValue) => "Strengthening lowers its VALUE: each VALUE_STR_PLUS is the whole of it.",
        "map" when Numbered(2, LacksMusic) => "A BGM_EV_FLAG needs its BGM_EV.",
        "passive" when Numbered(PSB_DATA_LENGTH, LacksEventer) => "An effect that starts an eventer needs its name in EV.",
        _ => null,
    };

    bool IsSure(int n) => Value($"ENEMY{n}.ENEMY_ID") >= 0 && Value($"ENEMY{n}.RATE") >= 100;
    bool LowersValue(int n) => Value($"VALUE_STR_PLUS_{n}") < Value("VALUE");
    bool LacksMusic(int n) => Value($"BGM_EV_FLAG_{n}") != 0 && said($"BGM_EV_{n}") == null;
    bool LacksEventer(int n) => (eSkillEff)Value($"EFF{n}.EFF_KIND") is eSkillEff.B_Event or eSkillEff.B_Event_NonView && said($"EFF{n}.EV") == null;

    int Value(string column) => int.TryParse(said(column), out var number) ? number : 0;
    static bool Numbered(int count, Func<int, bool> holds) => Enumerable.Range(1, count).Any(holds);
}
