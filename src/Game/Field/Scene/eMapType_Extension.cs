using Fernway.Script;

namespace Fernway.Field;

/// <summary>The kind of a map decides how fast the party walks there, and how close the camera is.</summary>
public static class eMapType_Extension
{
    public static float GetPlayerMoveSpeedMax(this eMapType type) => type.Choose(world: 0.5f, others: 0.9f);
    public static float GetPlayerMoveSpeedMin(this eMapType type) => type.Choose(world: 0.3f, others: 0.5f);
    public static float GetCameraZoom(this eMapType type) => type.Choose(world: 4, others: 3.5f);
    public static float GetPlayerScale(this eMapType type) => type.Choose(world: 0.75f, others: 1);

    /// <summary>On the world map the leader stands for the whole party.</summary>
    public static bool GetSubPlayerShow(this eMapType type) => type != eMapType.World;
    public static bool GetStepSeEnable(this eMapType type) => type != eMapType.World;

    static float Choose(this eMapType type, float world, float others) => type switch
    {
        eMapType.World => world,
        eMapType.Town or eMapType.Dungeon or eMapType.RogueLike => others,
        _ => 0,
    };
}
