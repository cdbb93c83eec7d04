using Fernway.Save;

namespace Fernway.Field;

// The chips that lead to other maps.
public sealed partial class CharacterManager
{
    readonly List<WarpController> m_warpList = [];

    /// <summary>The warp on which the party arrived, or which sent it away: it counts again once the leader has left it.</summary>
    WarpController? _usedWarp;

    public IReadOnlyList<WarpController> Warps => m_warpList;

    /// <summary>The leader is in its place already. In the air it has not come out of what lies below.</summary>
    public void Warp_Entry(WarpController warp)
    {
        m_warpList.Add(warp);
        _usedWarp = SaveDataManager.Instance.User_GetRiderType() == eRider.Sora ? null : WarpUnderLeader();
    }

    void Warp_Clear()
    {
        m_warpList.Clear();
        _usedWarp = null;
    }

    /// <summary>Asks for the map change when the leader has stepped on a warp.</summary>
    bool Warp_CollCheckPlayer(MapScene scene)
    {
        // Hidden by a script, the leader has not left the warp.
        if (scene.WindowIsOpen || scene.IsOnItsWay || !Leader.CheckActive() || WarpUnderLeader() is var warp && warp == _usedWarp)
            return false;
        _usedWarp = warp;
        if (warp == null)
            return false;
        scene.Load_RequestMapChange(warp.GetChangeMapName(), warp.GetChangeMapLocationNumber(), useFade: true);
        Player_Stop();
        return true;
    }

    WarpController? WarpUnderLeader()
    {
        foreach (var warp in m_warpList)
            if (warp.CheckCollision(GetMainCollRect()))
                return warp;
        return null;
    }
}
