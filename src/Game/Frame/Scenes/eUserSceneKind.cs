/*
 * A member's name ends its scene's path: Map gives unique/Scenes/Map.
 */
namespace Fernway.Frame;

public enum eUserSceneKind { Logo, Debug, Init, Map, Battle, Title, DownLoad }

public static class eUserSceneKindExtension
{
    public static string GetPath(this eUserSceneKind kind) => "unique/Scenes/" + kind;
}
