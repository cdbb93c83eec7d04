using System.Numerics;

namespace Fernway.Field;

// The chests of the map.
public sealed partial class CharacterManager
{
    readonly List<TreasureController> m_treasureList = [];

    public IReadOnlyList<TreasureController> Chests => m_treasureList;

    public void Treasure_Entry(TreasureController chest) => m_treasureList.Add(chest);
    public void Treasure_Remove(TreasureController chest) => m_treasureList.Remove(chest);

    /// <summary>Opens the chest in front of the leader when he asks for it.</summary>
    public void Treasure_CheckGet()
    {
        if (m_treasureList.Count == 0)
            return;
        var front = GetMainPlayerFrontCheckRect();
        var reach = new Rect(front.Min, front.Size / 2);
        var around = GetMainPlayerSearchAroundRect();
        foreach (var chest in m_treasureList)
            if (chest.CheckCollAtSearch(reach, around) && MainPlayer_FrontCheck)
            {
                Player_Stop();
                chest.SetOpen();
                return;
            }
    }

    /// <summary>All are as full as they were, for trials.</summary>
    public void Treasure_AllClose()
    {
        foreach (var chest in m_treasureList)
            chest.SetClose();
        if (UserSceneManager.Instance.GetScene<MapScene>() is { } scene)
            Treasure_CreateMinimapIcon(scene);
    }

    public void Treasure_CreateMinimapIcon(MapScene scene) => m_treasureList.ForEach(chest => chest.CreateMinimapIcon(scene));

    public bool Treasure_CheckCollision(Rect box)
    {
        foreach (var chest in m_treasureList)
            if (chest.Blocks && chest.Area.Overlaps(box))
                return true;
        return false;
    }

    public TreasureController? Treasure_CheckTouchEmotions(Vector2 point) => m_treasureList.Find(chest => chest.CheckTouchEmotion(point));
}
