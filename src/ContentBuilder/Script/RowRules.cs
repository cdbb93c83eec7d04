using static Fernway.Script.LoadDataManager;

namespace Fernway.ContentBuilder.Script;

/// <summary>What a row can get wrong only by several columns together.</summary>
static class RowRules
{
    /// <param name="kind">What the row is.</param>
    /// <param name="value">What it says in a column.</param>
    public static string? Fault(string? kind, Func<string, int> value)
    {
        bool IsSure(int enemy) => value($"ENEMY{enemy}.ENEMY_ID") >= 0 && value($"ENEMY{enemy}.RATE") >= 100;
        return kind switch
        {
            "battle" when !Enumerable.Range(1, ENC_TBL_ENEMY_LENGTH).Any(IsSure) => "No enemy is sure to come: one needs a RATE of 100.",
            "battle" or "enemy" when value("DROP_ID") >= 0 && value("DROP_MIN") > value("DROP_MAX") => "DROP_MIN is above DROP_MAX.",
            "weapon" or "armour" when Enumerable.Range(1, EQUIP_STR_LEVEL).Any(level => value($"VALUE_STR_PLUS_{level}") < value("VALUE")) =>
                "Strengthening lowers its VALUE: each VALUE_STR_PLUS is the whole of it.",
            _ => null,
        };
    }
}
