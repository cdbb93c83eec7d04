namespace Fernway.Battle;

/// <summary>The states of a battle that the rules ask for or work in; the stage runs them one by one.</summary>
public enum BattleState
{
    None = -1,
    /// <summary>Passives at the start of a round, then the commands.</summary>
    TURN_COMMAND_INIT_PREV = 2,
    TURN_COMMAND_INIT = 3,
    /// <summary>Who acts next?</summary>
    TURN_CALC_ORDER = 6,
    TURN_LOSE = 8,
    TURN_WIN = 9,
    /// <summary>Neither won nor lost: somebody has left.</summary>
    TURN_BATTLE_END = 10,
    TURN_CMD_PREV = 15,
    /// <summary>Passives that wait their turn.</summary>
    TURN_PSV_PROC = 18,
    TURN_CMD_PSV_NEXT = 21,
    TURN_CALC_PROC_PREV = 50,
    TURN_CALC_PROC_MAIN = 51,
    TURN_CALC_PROC_BUFF = 52,
    TURN_CALC_PROC_AFTER = 53,
}
