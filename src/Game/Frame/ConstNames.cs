namespace Fernway.Frame;

/// <summary>Times and measures of the interface and of encounters. Times are in seconds.</summary>
public static class ConstNames
{
    /// <summary>The letters of a balloon on the field.</summary>
    public const int HUKIDASHI_NAME_FONT_SIZE = 16, HUKIDASHI_MES_FONT_SIZE = 18;

    /// <summary>How far above or below its speaker a balloon stands.</summary>
    public const float HUKIDASHI_WINDOW_POS_Y_TOP = 95, HUKIDASHI_WINDOW_POS_Y_BOTTOM = -10;

    public const float PAD_FADE_IN_TIME = 0.25f, PAD_FADE_OUT_TIME = 0.25f;

    /// <summary>Of the pad on the screen, in millimetres: the lever's dead zone and reach, and the gap to the screen's edge.</summary>
    public const float PAD_LEVER_DIS_MIN = 0.1f, PAD_LEVER_DIS_MAX = 10, PAD_FIX_EDGE_DIS_W = 3;

    /// <summary>The share of the lever's reach from which the leader runs.</summary>
    public const float PAD_LEVER_DASH_DIS = 0.5f;

    /// <summary>A cursor swings over this many pixels, at this many a second.</summary>
    public const float UI_CURSOR_ANIM_DIS = 30, UI_CURSOR_ANIM_TIME_RATE = 140;

    /// <summary>The change of alpha a second of a pulsing picture.</summary>
    public const float UI_UTIL_FADE_TIME = 1.5f;

    /// <summary>The play speed of the walking figures in menus.</summary>
    public const float UI_PARTY_XML_SPEED = 0.6f;

    /// <summary>
    /// Multiplied by the battle's speed factor: how long a label shows, the pause after a member steps forward, and that after an action.
    /// </summary>
    public const float BTL_ACTION_VIEW_TIME = 2.5f, BTL_PLAYER_ACTION_WAIT = 2, BTL_NEXT_CHARACTER_WAIT = 0.4f;

    /// <summary>The battle does not wait for the effect of a passive; this pause, times the effects' speed, stands in for it.</summary>
    public const float BTL_PSV_WAIT = 0.2f;

    /// <summary>The flash before a battle: its time each way, how much of the screen it covers, and the pause after it.</summary>
    public const float ENC_FLASH_SPEED = 0.15f, ENC_FLASH_MAX_LIMIT = 0.5f, ENC_FLASH_AFTER_WAIT = 0.15f;

    /// <summary>The melt after the flash: its time, and the displacement at its end.</summary>
    public const float ENC_POST_TIME = 1.25f, ENC_POST_NOISE_MAX = 0.65f;

    /// <summary>Chips between two random battles, both ends included.</summary>
    public const int
        ENC_STEP_VERY_LOW_MIN = 50, ENC_STEP_VERY_LOW_MAX = 70,
        ENC_STEP_LOW_MIN = 45, ENC_STEP_LOW_MAX = 65,
        ENC_STEP_DEF_MIN = 40, ENC_STEP_DEF_MAX = 60;
}
