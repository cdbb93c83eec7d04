using Fernway.Save;

namespace Fernway.Field;

// Maps are redrawn from one version to the next, so a saved place may lie in the sea or in a rock by now.
public sealed partial class MapScene
{
    /// <summary>A party that cannot move where it was saved goes on, on foot, at the map's first location.</summary>
    void FindFooting(MapDataObject map)
    {
        var save = SaveDataManager.Instance;
        var (grid, place, rider) = (FieldTileMap.Instance.Grid, _leader!.Coll_GetRect().Center, save.User_GetRiderType());
        var afloat = grid.GetStep(place) == TileMapData.STEP_UMI;
        if (rider == eRider.Sora || save.Rogue_CheckEnable() || grid.IsPassable(place) && afloat == (rider == eRider.Umi))
            return;
        Riding.StartupWhenActivateInProcess(goesOn: false);
        PlaceParty(map.LocationOf(-1), useSaveData: false);
    }
}
