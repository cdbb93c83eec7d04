namespace Fernway.Frame;

// Rows and names of the story's content that the code asks for by itself.
public static partial class ConstantName
{
    /// <summary>The map on which a new game begins.</summary>
    public const string MAP_FIRST_NAME = "D00_A_草原_入口";

    /// <summary>The maps that keep their full resolution under the low-load setting.</summary>
    public const int FirstSharpMapId = 46, LastSharpMapId = 48;

    /// <summary>Where a cleared game goes on: the road behind the first village, on the world map, in hundred-thousandths of a unit.</summary>
    public const int ClearedMapId = 90, ClearedPlaceX = 4_104_000, ClearedPlaceY = -2_808_000;

    /// <summary>The event file of the battle passives.</summary>
    public const string BTL_EV_NAME = "ev_battle";

    // Rows of the effect table.
    public const int
        EFF_ENCOUNTER_ID = 63, EFF_REWARD_ID = 76, EFF_PSV_ACTIVE_ID = 298, EFF_POISON = 299, EFF_CURSE = 300, EFF_AUTO_RECOVERY = 309;

    public const int
        SKILL_ICON_GUARD = 87, SKILL_ICON_GOLD = 88, SKILL_ICON_GEM = 89, SKILL_ICON_STORY = 97, SKILL_ICON_OTHER = 98,
        SKILL_ICON_ENEMY = 99, SKILL_ICON_JOB = 142;

    /// <summary>The friends who carry the party over land and over the sea.</summary>
    public const int CHARA_ID_RIKU = 8, CHARA_ID_UMI = 13;

    // Animations of an enemy.
    public const int ENEMY_MOTION_DAMAGE = 1, ENEMY_MOTION_DEAD = 2, ENEMY_MOTION_ATTACK = 3;
}
