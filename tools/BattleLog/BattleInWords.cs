/*
 * Writes a battle to a log while HeadlessBattle plays it, by overriding the calls that would show
 * something on the screen. An action opens a line, and its outcomes follow, indented, through
 * Tell. RequestTurnChange closes the step: it compares the fighters with what was last told of
 * them, and says so if a skill has led to nothing. The flag _awaitsOutcome and the snapshots in
 * _told carry the story from one call to the next.
 */
using static Fernway.Battle.ActionViewKind;
using static Fernway.Battle.NumberKind;

namespace Fernway.BattleLog;

/// <summary>A battle that is told as it happens.</summary>
sealed class BattleInWords(IRandom random, Encounter encounter, TextWriter log) : HeadlessBattle(random, encounter)
{
    /// <summary>What the story has said of a fighter so far.</summary>
    readonly record struct Told(bool Standing, ulong Buffs);

    /// <summary>
    /// The state of each fighter at the last turn change, against which TellChanges finds what is
    /// new.
    /// </summary>
    readonly Dictionary<BaseData, Told> _told = [];
    /// <summary>
    /// True from the announcement of a skill until the first outcome is told.
    /// </summary>
    bool _awaitsOutcome;

    void Tell(string outcome)
    {
        log.WriteLine($"    {outcome}");
        _awaitsOutcome = false;
    }

    protected override void StartRound()
    {
        // Taken before the base starts the round, so the line shows the HP with which the fighters
        // enter it.
        var all = Rules.All.Where(x => x.m_now_alive).Select(x => $"{x.m_self_name} {x.m_hp}");
        log.WriteLine($"\nRound {Rules.m_turn_counter}: {string.Join(", ", all)}");
        base.StartRound();
    }

    public override void TurnView_Add_ActionView(BaseData fighter, ActionViewKind kind, int id = -1, float addDelay = 0)
    {
        // For a buff, id is an eBuff and its text is a whole sentence; otherwise the fighter's
        // name comes first and the switch adds the rest.
        log.WriteLine(kind == ACTION_VIEW_KIND_BUFF ? Acts((eBuff)id, fighter) : fighter.m_self_name + kind switch
        {
            ACTION_VIEW_KIND_SKILL when id == fighter.m_normal_id => " attacks",
            ACTION_VIEW_KIND_SKILL => $": {Rules.Data.Skill_GetName(id)}",
            ACTION_VIEW_KIND_PSV => $" ({Rules.Data.Psv_GetName(id)})",
            ACTION_VIEW_KIND_GUARD => " guards",
            ACTION_VIEW_KIND_SP_SHORT => " hasn't enough SP",
            ACTION_VIEW_KIND_SILENCE => " is silenced",
            ACTION_VIEW_KIND_NOT_FOUND => " finds nobody who needs the skill",
            _ => " can't use the skill now",
        });
        // Other kinds, such as a guard or a lack of SP, are complete in themselves and need no
        // outcome.
        _awaitsOutcome = kind == ACTION_VIEW_KIND_SKILL;
    }

    /// <summary>
    /// Puts the name in place of the marker in the game's own text, and drops the full stop, as the
    /// other lines have none.
    /// </summary>
    static string Acts(eBuff buff, BaseData fighter) => buff.GetTurnText().Replace("【キャラクター名】", fighter.m_self_name).TrimEnd('.');

    /// <summary>
    /// HP and SP are read at the moment of the call. A critical hit of 12 might read "-12!, 30 of
    /// 42 left".
    /// </summary>
    public override void TurnView_Add_Number(
        BaseData fighter, int value, NumberKind kind, int effEntry = -1, int digit = 0, bool critical = false, float addDelay = 0) =>
        Tell($"{fighter.m_self_name} " + kind switch
        {
            NUMBER_VIEW_KIND_MISS => "evades",
            NUMBER_VIEW_KIND_DAMAGE => $"-{value}{(critical ? "!" : "")}, {fighter.m_hp} of {fighter.Status_GetHPMax()} left",
            NUMBER_VIEW_KIND_HP_RECOVERY => $"+{value}, {fighter.m_hp} of {fighter.Status_GetHPMax()}",
            _ => $"+{value} SP, {fighter.m_sp}",
        });

    public override void TurnView_Add_Element(BaseData fighter) =>
        Tell($"{fighter.m_self_name} turns to {fighter.m_element_default.GetName()}");

    public override void RequestTurnChange(BattleState turn, bool buffCancel = false)
    {
        // Changes come first, because a buff or a fall counts as an outcome too and clears the
        // flag.
        foreach (var fighter in Rules.All)
            TellChanges(fighter);
        if (_awaitsOutcome)
            Tell("nothing happens");
        base.RequestTurnChange(turn, buffCancel);
    }

    void TellChanges(BaseData fighter)
    {
        var now = new Told(fighter.m_now_alive, fighter.Buff_Kinds);
        // A fighter seen for the first time is compared with himself, so nothing is reported as
        // lost, fallen or risen.
        var before = _told.GetValueOrDefault(fighter, now);
        _told[fighter] = now;

        // The list mixes buffs with two special codes: a resisted buff is told in words of its
        // own, a dispel is passed over. Losses are found by bits instead: with 0110 before and
        // 0011 now, before & ~now leaves 0100, the one that is gone.
        foreach (var buff in fighter.m_buff_add_list)
            if (buff == BaseData.BUFF_ADD_RESIST)
                Tell($"{fighter.m_self_name} resists");
            else if (buff != BaseData.BUFF_ADD_DISPEL)
                Tell($"{fighter.m_self_name} gets {((eBuff)buff).GetName()} ({fighter.Buff_GetTurn((eBuff)buff)})");
        // What has run out or fallen with its holder goes without saying.
        if (State == BattleState.TURN_CALC_PROC_MAIN && now.Standing)
            for (var buff = eBuff.Attack_Buff; buff < eBuff.None; buff++)
                if ((before.Buffs & ~now.Buffs & BuffSet.Of(buff)) != 0)
                    Tell($"{fighter.m_self_name} {(buff == eBuff.Sleep ? "wakes up" : $"loses {buff.GetName()}")}");
        // Told after the buffs, so a fall closes the fighter's changes.
        if (now.Standing != before.Standing)
            Tell($"{fighter.m_self_name} {(!now.Standing ? "falls" : fighter.m_summon_active ? "joins the fight" : "stands up")}");
    }
}
