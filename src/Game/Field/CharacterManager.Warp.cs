namespace Fernway.Field;

// The chips that lead to other maps.
public sealed partial class CharacterManager
{
    MapDataWarp[] m_warpList = [];

    /// <summary>The one on which the party stands since it arrived or was sent away: it counts again once they have left it.</summary>
    MapDataWarp? _usedWarp;

    public void Warp_Register(MapDataWarp[] warps)
    {
        m_warpList = warps;
        _usedWarp = WarpUnderLeader();
    }

    /// <summary>Where the leader's next step leads to, null for nowhere else.</summary>
    public MapDataExit? Warp_CollCheckPlayer()
    {
        var warp = WarpUnderLeader();
        if (warp == _usedWarp)
            return null;
        _usedWarp = warp;
        return warp?.m_goto;
    }

    MapDataWarp? WarpUnderLeader()
    {
        foreach (var warp in m_warpList)
            if (EventManager.Instance.CheckFlag(warp.m_enable_flag) && warp.m_coll_rect.ToWorld().Overlaps(Leader!.Reach))
                return warp;
        return null;
    }
}
