namespace Fernway.Field;

/// <summary>What kind of place a map is decides how one walks there and how close one looks.</summary>
public static class eMapType_Extension
{
    public static float GetPlayerMoveSpeedMax(this eMapType type) => type == eMapType.World ? 0.5f : 0.9f;
    public static float GetPlayerMoveSpeedMin(this eMapType type) => type == eMapType.World ? 0.3f : 0.5f;
    public static float GetCameraZoom(this eMapType type) => type == eMapType.World ? 4 : 3.5f;
    public static float GetPlayerScale(this eMapType type) => type == eMapType.World ? 0.75f : 1;

    /// <summary>On the world map the leader stands for the whole party, and nobody hears his steps.</summary>
    public static bool GetSubPlayerShow(this eMapType type) => type != eMapType.World;
    public static bool GetStepSeEnable(this eMapType type) => type != eMapType.World;
}
