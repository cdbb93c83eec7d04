namespace Fernway.Frame;

/// <summary>Numbers of the story's content that the code itself knows, and the limits of what it counts.</summary>
public static partial class ConstantName
{
    // Music.
    public const int BGM_SORA = 3, JINGLE_RESULT = 1000;

    // Sound effects.
    public const int
        SE_CURSOR_CONFIRM = 0, SE_CANCEL = 1, SE_AUTO_OFF = 1,
        SE_ENEMY_DEAD = 47,
        SE_QUEST_NOTIFICATION = 70, SE_CHANGE = 72, SE_AUTO_ON = 72,
        SE_STRENGTH = 78, SE_GET_REWARD = 79,
        SE_ENCOUNTER = 93, SE_LEVEL_UP = 94, SE_SKILL_LEARN = 94,
        SE_CURSOR_MOVE = 96, SE_TALK = 96, SE_SAVE_COMPLETE = 97, SE_QUEST_ENEMY = 98,
        SE_BTL_PLAYER_ACTION = 99, SE_BTL_ENEMY_ACTION = 100;

    /// <summary>Footsteps, and the seconds between two of them.</summary>
    public const int WALK_SE = 9, RUN_SE = 10;
    public const float WALK_SE_INTERVAL = 0.7f, RUN_SE_INTERVAL = 0.3f;

    public static int GetSE_Cursor(bool isMove) => isMove ? SE_CURSOR_MOVE : SE_CURSOR_CONFIRM;
}
