/*
 * Holds ceilings as compile-time constants; nothing here clamps, so code that raises a value has
 * to apply its ceiling itself.
 */
namespace Fernway.Frame;

// Where counted things end.
public static partial class ConstantName
{
    /// <summary>
    /// Play time is counted in whole seconds, so 3_599_999 is 1000 × 3600 − 1, or 999:59:59.
    /// </summary>
    public const int
        GOLD_MAX = 9_999_999,
        GEM_MAX = 9_999_999,
        PLAY_TIME_MAX = 3_599_999,
        PLAYER_MAX_LENGTH = 32,
        PARTY_MAX_LENGTH = 4,
        PSV_LENGTH = 5,
        PLAYER_LEVEL_MAX = 99,
        PLAYER_HP_MAX = 99_999,
        PLAYER_SP_MAX = 999,
        PLAYER_SP_LIMIT_MAX_DEFAULT = 100,
        PLAYER_PHYSICAL_MAX = 9_999,
        PLAYER_ATTACK_MAX = 9_999,
        PLAYER_GUARD_MAX = 9_999,
        PLAYER_SPEED_MAX = 9_999,
        PLAYER_SPLIT_MAX = 100,
        PLAYER_AVOID_MAX = 100,
        PLAYER_CRITICAL_RATE_MAX = 100,
        PLAYER_CRITICAL_DAMAGE_MAX = 999,
        PLAYER_STAMINA_MAX = 100,
        ROGUE_SCORE_TOTAL_MAX = 9_999_999,
        ROGUE_SCORE_BOSS_MAX = 100_000;
}
