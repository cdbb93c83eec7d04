namespace Fernway.BattleLog;

/// <summary>A battle that is told as it happens.</summary>
sealed class BattleInWords(IRandom random, Encounter encounter, TextWriter log) : HeadlessBattle(random, encounter)
{
    readonly HashSet<BaseData> _standing = [];

    protected override void StartRound()
    {
        var all = Rules.All.Where(x => x.m_now_alive).Select(x => $"{x.m_self_name} {x.m_hp}");
        log.WriteLine($"\nRound {Rules.m_turn_counter}: {string.Join(", ", all)}");
        base.StartRound();
    }

    public override void TurnView_Add_ActionView(BaseData fighter, ActionViewKind kind, int id = -1, float add_delay = 0) =>
        log.WriteLine(fighter.m_self_name + kind switch
        {
            ActionViewKind.Skill => $": {Rules.Data.Skill_GetName(id)}",
            ActionViewKind.Psv => $" ({Rules.Data.Psv_GetName(id)})",
            ActionViewKind.Buff => $": {((eBuff)id).GetName()}",
            ActionViewKind.Guard => " guards",
            _ => $" can't use the skill: {kind}",
        });

    public override void TurnView_Add_Number(
        BaseData fighter, int value, NumberKind kind, int eff_entry = -1, int digit = 0, bool critical = false, float add_delay = 0) =>
        log.WriteLine($"    {fighter.m_self_name} " + kind switch
        {
            NumberKind.Miss => "evades",
            NumberKind.Damage => $"-{value}{(critical ? "!" : "")}, {fighter.m_hp} of {fighter.Status_GetHPMax()} left",
            NumberKind.HpRecovery => $"+{value}, {fighter.m_hp} of {fighter.Status_GetHPMax()}",
            _ => $"+{value} SP, {fighter.m_sp}",
        });

    public override void RequestTurnChange(BattleState turn, bool buff_cancel = false)
    {
        if (_standing.Count == 0)
            _standing.UnionWith(Rules.All.Where(x => x.m_now_alive));
        foreach (var fighter in Rules.All)
        {
            foreach (var buff in fighter.m_buff_add_list)
                log.WriteLine($"    {fighter.m_self_name} {Words(fighter, buff)}");
            if (fighter.m_now_alive ? _standing.Add(fighter) : _standing.Remove(fighter))
                log.WriteLine($"    {fighter.m_self_name} {(fighter.m_now_alive ? "stands up" : "falls")}");
        }
        base.RequestTurnChange(turn, buff_cancel);
    }

    static string Words(BaseData fighter, int buff) => buff switch
    {
        BaseData.BUFF_ADD_RESIST => "resists",
        BaseData.BUFF_ADD_DISPEL => "loses what strengthened it",
        _ => $"gets {((eBuff)buff).GetName()} ({fighter.Buff_GetTurn((eBuff)buff)})",
    };
}
