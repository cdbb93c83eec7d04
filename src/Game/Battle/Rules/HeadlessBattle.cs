/*
 * Runs a whole battle in one call by acting as the stage that the rules report to. Play swaps in
 * its own script commands and loops over State; most states go to Rules.Step, which moves the
 * battle on by calling back RequestTurnChange. What would be drawn is dropped, apart from the
 * entry ids that the rules expect back. Subclasses can override some of the callbacks to watch or
 * steer the battle.
 */
using Fernway.Script;

namespace Fernway.Battle;

/// <summary>
/// Plays a battle without a picture: every state follows at once, and the party fights on its own unless the caller gives it commands.
/// </summary>
public class HeadlessBattle : IBattleStage
{
    int _entries;

    /// <summary>
    /// The rules receive this stage before the Rules property is set, so nothing may request a
    /// state while they are being constructed.
    /// </summary>
    public HeadlessBattle(IRandom random, Encounter encounter) => Rules = new(this, random, encounter);

    public BattleRules Rules { get; }
    public BattleState State { get; private set; }

    /// <summary>Gives the commands of a round; a member without one decides by itself.</summary>
    public Action<BattleRules>? Commands { get; set; }

    /// <summary>Plays the battle to its end; None when it isn't over after that many rounds.</summary>
    public BattleState Play(int maxRounds)
    {
        // The handlers plugged in before are kept and put back in the finally block, even when a
        // script or rule throws.
        var (commands, sounds) = (Rules.Scripts[CommandFamily.Battle], Rules.Scripts[CommandFamily.Bgm]);
        Plug(new BattleCommands(Rules, new UnseenCommands()), new UnseenCommands());
        try
        {
            return RunStates(maxRounds);
        }
        finally
        {
            Plug(commands, sounds);
        }
    }

    /// <summary>
    /// Null is accepted, so a family that had no handler before Play can be put back to having
    /// none.
    /// </summary>
    void Plug(ICommands? commands, ICommands? sounds)
    {
        Rules.Scripts.Plug(CommandFamily.Battle, CommandFamily.Data, commands);
        Rules.Scripts.Plug(CommandFamily.Bgm, CommandFamily.Load, sounds);
    }

    BattleState RunStates(int maxRounds)
    {
        (Rules.m_turn_counter, Rules.m_cmd_first_proc, State) = (0, true, BattleState.TURN_COMMAND_INIT);
        while (true)
            switch (State)
            {
                case BattleState.TURN_WIN or BattleState.TURN_LOSE or BattleState.TURN_BATTLE_END:
                    return State;
                // Tested only on the way into a round, so a round already begun is played out.
                // Below the limit the guard fails and the state falls through to Rules.Step.
                case BattleState.TURN_COMMAND_INIT_PREV when Rules.m_turn_counter == maxRounds:
                    return BattleState.None;
                case BattleState.TURN_COMMAND_INIT:
                    // On false this branch leaves State alone, so the next pass follows whatever
                    // was requested during the call.
                    if (Rules.StartRound())
                        State = Rules.m_cmd_first_proc ? BattleState.TURN_CMD_PSV_NEXT : BattleState.TURN_COMMAND;
                    break;
                case BattleState.TURN_CMD_PREV or BattleState.TURN_COMMAND:
                    StartRound();
                    break;
                default:
                    Rules.Step(State);
                    break;
            }
    }

    protected virtual void StartRound()
    {
        // Cleared before the caller is asked, so that last round's command isn't taken for a new
        // one.
        foreach (var member in Rules.m_player_datas)
            member.m_action_data = sBattleActionData.Undecided;
        Commands?.Invoke(Rules);
        Rules.Round.TurnCalcInitialize();
        RequestTurnChange(BattleState.TURN_CALC_ORDER);
    }

    public virtual void RequestTurnChange(BattleState turn, bool buffCancel = false)
    {
        // Effects that follow from buffs are worked off before the state changes, one call at a
        // time until none is left. State is assigned last and nothing waits to be played, so when
        // one step makes several requests, the last one counts.
        while (Rules.Lasting.CalcSKill_EffAfterBuffProc()) { }
        foreach (var fighter in Rules.All)
            fighter.m_buff_add_list.Clear();
        State = turn;
    }

    public virtual void TurnView_Add_ActionView(BaseData fighter, ActionViewKind kind, int id = -1, float addDelay = 0) { }

    public virtual void TurnView_Add_Number(
        BaseData fighter, int value, NumberKind kind, int effEntry = -1, int digit = 0, bool critical = false, float addDelay = 0) { }

    /// <summary>
    /// Motions and effects draw on one counter, so their ids don't collide: a motion may get 0 and
    /// its effect 1.
    /// </summary>
    public int TurnView_Add_CharaAction(BaseData fighter, int actionEff, int skillId) => _entries++;
    /// <summary>
    /// A negative effId shows nothing and uses up no id.
    /// </summary>
    public int TurnView_Add_Effect(BaseData fighter, int effId, bool oneDraw = false, int acEntryId = -1, float addDelay = 0) =>
        effId < 0 ? -1 : _entries++;

    public void TurnView_Add_CharaDamage(BaseData fighter) { }
    public virtual void TurnView_Add_HpUI(BaseData fighter) { }
    public void Hp_SetNowValue(BaseData fighter) { }
    public void TurnView_Add_SpUI(BaseData fighter) { }
    public void TurnView_Add_Revival(BaseData fighter) { }
    public virtual void TurnView_Add_Element(BaseData fighter) { }
    public void PlayerUISpGauge(BaseData fighter, int from, bool withNext) { }
    public void Buff_TurnUpdate(BaseData fighter, eBuff buff) { }
    public void Enc_SP_Gold_EffRegister(BaseData fighter, int damage) { }
    /// <summary>
    /// Goes through RequestTurnChange instead of setting State, so pending buff effects are still
    /// worked off before the battle ends.
    /// </summary>
    public void TurnChange_EnemyEsc() => RequestTurnChange(Rules.EndWhenEnemyLeaves);
    public void Order_AlignOrder() { }
    public void Cmd_SetAllEnemyBtnActive() { }
    /// <summary>
    /// Empty because nothing is stored up for playing; the rules have already applied each result
    /// when they report it.
    /// </summary>
    public void TurnCalc_ViewProc() { }
}
