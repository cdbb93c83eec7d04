namespace Fernway.BattleLog;

/// <summary>A battle that is told as it happens.</summary>
sealed class BattleInWords(IRandom random, Encounter encounter, TextWriter log) : WatchedBattle(random, encounter)
{
    readonly HashSet<BaseData> _standing = [];

    protected override void StartRound()
    {
        log.WriteLine($"\nRound {Rules.m_turn_counter}: {string.Join(", ", Rules.All.Where(x => x.m_now_alive).Select(x => $"{x.m_self_name} {x.m_hp}"))}");
        base.StartRound();
    }

    public override void TurnView_Add_ActionView(BaseData fighter, ActionViewKind kind, int id = -1, float add_delay = 0) => log.WriteLine(kind switch
    {
        ActionViewKind.Skill => $"{fighter.m_self_name}: {Rules.Data.Skill_GetName(id)}",
        ActionViewKind.Psv => $"{fighter.m_self_name} ({Rules.Data.Psv_GetName(id)})",
        ActionViewKind.Buff => $"{fighter.m_self_name}: {((eBuff)id).GetName()}",
        ActionViewKind.Guard => $"{fighter.m_self_name} guards",
        _ => $"{fighter.m_self_name} can't use the skill: {kind}",
    });

    public override void TurnView_Add_Number(BaseData fighter, int value, NumberKind kind, int eff_entry = -1, int digit = 0, bool critical = false, float add_delay = 0)
    {
        var what = kind switch
        {
            NumberKind.Miss => "evades",
            NumberKind.Damage => $"-{value}{(critical ? "!" : "")}, {fighter.m_hp} of {fighter.Status_GetHPMax()} left",
            NumberKind.HpRecovery => $"+{value}, {fighter.m_hp} of {fighter.Status_GetHPMax()}",
            _ => $"+{value} SP, {fighter.m_sp}",
        };
        log.WriteLine($"    {fighter.m_self_name} {what}");
    }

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
