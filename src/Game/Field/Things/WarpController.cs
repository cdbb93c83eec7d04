using Fernway.Script;

namespace Fernway.Field;

/// <summary>Chips that lead to another map as soon as the leader touches them: a door, stairs, the end of a road.</summary>
public sealed class WarpController(MapDataWarp warp)
{
    /// <summary>In the world.</summary>
    public Rect m_coll_rect { get; } = warp.m_coll_rect.ToWorld();

    public bool IsOpen => EventManager.Instance.CheckFlag(warp.m_enable_flag);

    public bool CheckCollision(Rect other) => m_coll_rect.Overlaps(other) && IsOpen;
    public string GetChangeMapName() => warp.m_goto_map_name;
    public int GetChangeMapLocationNumber() => warp.m_goto_locat_number;
}
