namespace Fernway.Frame;

// Event flags that mean something to the code; all others belong to the story.
public static partial class ConstantName
{
    public const int
        FLAG_OPENING = 1,
        FLAG_GAME_CLEAR = 450,
        FLAG_UNKNOWN_PLAYER_NAME = 460,
        FLAG_BTL_HERO_OTHER_AUTO = 461,
        FLAG_RIDER_RIKU = 462,
        FLAG_RIDER_UMI = 463,
        FLAG_RIDER_SORA = 464,
        FLAG_ROGUE_EXIT = 1000,
        FLAG_ROGUE_BOSS_ALIVE = 1001,
        FLAG_ROGUE_BOSS_DEAD = 1002,
        FLAG_TUTO_BTL = 1020,
        FLAG_TUTO_PSV = 1021,
        FLAG_TUTO_STR = 1022,
        FLAG_TUTO_ITEM = 1023,
        FLAG_TUTO_WARP = 1024,
        FLAG_TUTO_BTL_GOLD = 1026,
        FLAG_TUTO_BTL_KEEPER = 1027,
        FLAG_AUTOSAVE_CANCEL = 1030,
        FLAG_ESC_CANCEL = 1031,
        FLAG_WARP_CANCEL = 1032,
        FLAG_ACHIEVE_START = 1033,
        FLAG_EDIT_CANCEL = 1034,
        FLAG_PARTY_EDIT_CANCEL = 1035,
        FLAG_GAMEOVER_SKIP = 1038,
        FLAG_ENCOUNTER_DISABLE = 1039,
        FLAG_BTL_KEEPER_AFTER = 1041,
        FLAG_ROGUE_FIRST_CLEAR = 1042,
        FLAG_ROGUE_CLEAR_LOG = 1043;

    /// <summary>Flag FLAG_BTL_PLAYER_ENTRY + id is set while that character fights; the block ends before FLAG_BTL_END.</summary>
    public const int FLAG_BTL_PLAYER_ENTRY = 1100, FLAG_BTL_START = 1100, FLAG_BTL_END = 1200;

    /// <summary>Flags that only the code sets: lessons shown, first meetings, who is in the battle. The story has no names for them.</summary>
    public static bool IsOwnFlag(int flag) =>
        flag is >= FLAG_TUTO_BTL and <= FLAG_TUTO_BTL_KEEPER or FLAG_BTL_KEEPER_AFTER or FLAG_ROGUE_FIRST_CLEAR or >= FLAG_BTL_START and < FLAG_BTL_END;
}
