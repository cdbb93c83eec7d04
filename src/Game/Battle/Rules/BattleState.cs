namespace Fernway.Battle;

/// <summary>What a battle does now; the stage runs the states one by one, and some of them are the rules' work.</summary>
public enum BattleState
{
    None = -1,
    /// <summary>Everything stands; the curtain opens.</summary>
    TURN_INITIALIZE = 1,
    /// <summary>Passives at the start of a round, then the commands.</summary>
    TURN_COMMAND_INIT_PREV = 2,
    TURN_COMMAND_INIT = 3,
    /// <summary>The player gives commands.</summary>
    TURN_COMMAND = 4,
    TURN_TARGET_SELECT = 5,
    /// <summary>Who acts next?</summary>
    TURN_CALC_ORDER = 6,
    TURN_LOSE = 8,
    TURN_WIN = 9,
    /// <summary>Neither won nor lost: somebody has left.</summary>
    TURN_BATTLE_END = 10,
    /// <summary>The scene is on its way out.</summary>
    TURN_BATTLE_END_AFTER = 11,
    TURN_RESULT = 12,
    TURN_GAMEOVER = 13,
    TURN_CMD_PREV = 15,
    /// <summary>An enemy that a quest is about is introduced.</summary>
    TURN_QUEST_EFF_INIT = 16,
    TURN_QUEST_EFF_AFTER = 17,
    /// <summary>Passives that wait their turn.</summary>
    TURN_PSV_PROC = 18,
    TURN_TUTORIAL = 19,
    TURN_CMD_PSV_NEXT = 21,
    /// <summary>A climb of the tower has ended, and is summed up.</summary>
    TURN_ROGUE = 30,
    /// <summary>Pictures are on their way.</summary>
    TURN_LOAD_SET = 40,
    TURN_LOAD_WAIT = 41,
    TURN_CALC_PROC_PREV = 50,
    TURN_CALC_PROC_MAIN = 51,
    TURN_CALC_PROC_BUFF = 52,
    TURN_CALC_PROC_AFTER = 53,
    /// <summary>Until what was to be seen has been seen; then comes the state that was asked for.</summary>
    TURN_VIEW = 99,
}
