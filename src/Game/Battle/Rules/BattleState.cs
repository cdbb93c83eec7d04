namespace Fernway.Battle;

/// <summary>What a battle does now; the stage runs the states one by one, and some of them are the rules' work.</summary>
public enum BattleState
{
    None = -1,
    /// <summary>The fighters and their displays are made.</summary>
    TURN_CREATE_UI = 0,
    /// <summary>Everything stands; the screen is uncovered.</summary>
    TURN_INITIALIZE = 1,
    /// <summary>Passives at the start of a round, then the commands.</summary>
    TURN_COMMAND_INIT_PREV = 2,
    TURN_COMMAND_INIT = 3,
    /// <summary>The player gives commands.</summary>
    TURN_COMMAND = 4,
    TURN_TARGET_SELECT = 5,
    /// <summary>The next actor is chosen.</summary>
    TURN_CALC_ORDER = 6,
    TURN_LOSE = 8,
    TURN_WIN = 9,
    /// <summary>The way back to the field begins.</summary>
    TURN_BATTLE_END = 10,
    /// <summary>The scene is on its way out.</summary>
    TURN_BATTLE_END_AFTER = 11,
    TURN_RESULT = 12,
    TURN_GAMEOVER = 13,
    /// <summary>The pictures of the enemies and of the place are on their way.</summary>
    TURN_ENEMY_EFF_LOAD_WAIT = 14,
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
    /// <summary>The portraits are on their way.</summary>
    TURN_LOAD_SET = 40,
    TURN_LOAD_WAIT = 41,
    TURN_CALC_PROC_PREV = 50,
    TURN_CALC_PROC_MAIN = 51,
    TURN_CALC_PROC_BUFF = 52,
    TURN_CALC_PROC_AFTER = 53,
    /// <summary>Until what was to be seen has been seen; then comes the state that was asked for.</summary>
    TURN_VIEW = 99,
}
