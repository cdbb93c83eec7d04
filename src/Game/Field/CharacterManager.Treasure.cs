using System.Numerics;
using Fernway.Frame;

namespace Fernway.Field;

// The chests of the map.
public sealed partial class CharacterManager
{
    readonly List<TreasureController> m_treasureList = [];

    /// <summary>The last check found a closed chest in front of the leader.</summary>
    bool m_treasure_around_alive;

    public IReadOnlyList<TreasureController> Chests => m_treasureList;

    public void Treasure_Entry(TreasureController chest) => m_treasureList.Add(chest);
    public void Treasure_Remove(TreasureController chest) => m_treasureList.Remove(chest);

    /// <summary>Where the check button would open a chest.</summary>
    public Rect GetChestCheckRect()
    {
        var front = GetMainPlayerFrontCheckRect();
        return new(front.Min, front.Size / 2);
    }

    /// <summary>Opens the chest in front of the leader when the check button was pressed; true then.</summary>
    public bool Treasure_CheckGet()
    {
        m_treasure_around_alive = false;
        var (reach, around) = (GetChestCheckRect(), GetMainPlayerSearchAroundRect());
        foreach (var chest in m_treasureList)
        {
            if (!chest.CheckCollAtSearch(reach, around))
                continue;
            m_treasure_around_alive = true;
            if (!m_player_front_check)
                continue;
            Player_Stop();
            chest.SetOpen();
            return true;
        }
        return false;
    }

    /// <summary>Closes and fills every chest again, for the debug pages.</summary>
    public void Treasure_AllClose()
    {
        foreach (var chest in m_treasureList)
            chest.SetClose();
        if (UserSceneManager.Instance.GetScene<MapScene>() is { } scene)
            Treasure_CreateMinimapIcon(scene);
    }

    public void Treasure_CreateMinimapIcon(MapScene scene) => m_treasureList.ForEach(chest => chest.CreateMinimapIcon(scene));

    /// <param name="leaving">Chests that this box touches too do not count: the asker is walking out of them.</param>
    public bool Treasure_CheckCollision(Rect box, Rect leaving = default)
    {
        foreach (var chest in m_treasureList)
            if (chest.CheckCollAtMove(box) && !chest.CheckCollAtMove(leaving))
                return true;
        return false;
    }

    public TreasureController? Treasure_CheckTouchEmotions(Vector2 point) => m_treasureList.Find(chest => chest.CheckTouchEmotion(point));
}
