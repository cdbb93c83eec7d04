/*
 * Builds the party and the map's objects while a map loads. Load_RequiredResource starts the
 * loads, Load_WaitResource stays true while one is pending, and the builders then read the
 * finished results, so they belong after the wait. Load_Player has to come before Load_NPC, which
 * asks for the leader that MakeParty enters. The party lives in fields and is used again on the
 * next map, while the other objects go under Space or are handed to CharacterManager.
 */
using Fernway.Effects;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;

namespace Fernway.Field;

// The builders of a map load: the party, and one kind of the map's objects each. The party stays from map to map; the rest is made anew.
public sealed partial class MapScene
{
    /// <summary>
    /// Also the base of the layer priorities in MakeParty: with 3, the leader gets 4 and the
    /// followers get 3, 2 and 1.
    /// </summary>
    const int LOAD_CREATE_SUB_LENGTH = 3;

    readonly SubPlayerController[] _followers = new SubPlayerController[LOAD_CREATE_SUB_LENGTH];
    MainPlayerController? _leader;

    static SceneObject Space => Actors.Space;
    static CharacterManager Actors => CharacterManager.Instance;

    /// <summary>Asks for every picture that the builders need.</summary>
    static MapResources Load_RequiredResource(string mapName, MapDataObject map)
    {
        var (resources, cache) = (new MapResources(map, LoadDataManager.Instance.Map_GetIndex(mapName)), UserCacheManager.Instance);
        cache.PartyXmls_Load();
        cache.EmoXml_Load();
        cache.Rider_Load();
        return resources;
    }

    /// <summary>
    /// The pattern with var matches anything and only names the cache, so the result is true as
    /// long as at least one load is pending.
    /// </summary>
    static bool Load_WaitResource(MapResources resources) =>
        resources.Waiting || UserCacheManager.Instance is var cache
        && (cache.PartyXmls_CheckLoading() || cache.EmoXml_CheckLoading() || cache.Rider_CheckLoading());

    /// <summary>
    /// A sea arrival takes the place of the numbered location, but PlaceParty reads neither when
    /// the position comes from the save. That is also so after a battle, yet footing is sought only
    /// for a loaded game.
    /// </summary>
    void Load_Player(MapDataObject map, int locatNumber, bool comeBackBattle, bool useSaveData)
    {
        MakeParty();
        if (_seaArrival != null)
            SaveDataManager.Instance.User_SetRiderEnable(true, eRider.Umi);
        Riding.StartupWhenActivateInProcess(goesOn: useSaveData || comeBackBattle || _seaArrival != null);
        PlaceParty(_seaArrival ?? map.LocationOf(locatNumber), useSaveData || comeBackBattle);
        if (useSaveData && !comeBackBattle)
            FindFooting(map);
    }

    void MakeParty()
    {
        // The members outlast a map, so scale, speed and footsteps are set again on each load;
        // otherwise those of the previous map type would stay.
        var type = UserCacheManager.Instance.m_map_type;
        _leader ??= Member<MainPlayerController>("Leader", priority: LOAD_CREATE_SUB_LENGTH + 1);
        for (var i = 0; i < LOAD_CREATE_SUB_LENGTH; i++)
            _followers[i] ??= Member<SubPlayerController>($"Follower {i + 1}", priority: LOAD_CREATE_SUB_LENGTH - i);
        Actors.MainPlayer_Entry(_leader, _followers);
        Actors.Player_AllAnimSetting(overwriteSubsShow: true, subsShowCancel: !type.GetSubPlayerShow());
        foreach (var member in (BaseCharacterController[])[_leader, .. _followers])
            member.GetAnimController().SetScale(type.GetPlayerScale());
        _leader.Coll_SetRectRate(type.GetPlayerScale());
        (_leader.m_move_ctrl.SpeedMin, _leader.m_move_ctrl.SpeedMax) = (type.GetPlayerMoveSpeedMin(), type.GetPlayerMoveSpeedMax());
        _input.m_move_step_se_enable = type.GetStepSeEnable();
        FollowLeader();
    }

    /// <summary>The camera follows the leader, from as far away as suits the map.</summary>
    public void FollowLeader()
    {
        _camera.SetTrackingTarget(_leader!.Object);
        _camera.m_tracking_enable = true;
        _camera.SetZoom(UserCacheManager.Instance.m_map_type.GetCameraZoom());
    }

    /// <summary>A new member of the party wears the leader's sheet until the party is dressed.</summary>
    T Member<T>(string name, int priority) where T : BaseCharacterController, new()
    {
        // The first party sheet must be loaded by now, since its result is used without a null
        // check.
        var member = Object.Add(name).Add<T>(m => m.m_layer_priority = priority);
        member.GetAnimController().Initialize(UserCacheManager.Instance.PartyXmls_Get(0)!);
        return member;
    }

    void PlaceParty(MapDataLocation location, bool useSaveData)
    {
        var save = SaveDataManager.Instance;
        // The saved position wins, then the start of a rogue floor, then the chip of the location.
        // On a rogue floor without saved data the facing still comes from the location.
        var place = useSaveData ? MainPlayerController.BackFromSave(save.User_GetMainPlayerPosition())
            : save.Rogue_CheckEnable() ? save.Rogue_GetStartPos()
            : Util_Game.ConvertGridToMapCoordinate(location.m_pos_x, location.m_pos_y);
        var facing = useSaveData ? (ePlayDir)save.User_GetMainPlayerDirection() : location.m_direction;
        Actors.Party_SetPosition(place, facing);
        // Comes after the party has been moved, so that the camera is set by the new place and not
        // the old one.
        _camera.SetTrackingPosition();
    }

    static void Load_MapData_WarpData(MapDataObject map)
    {
        foreach (var data in map.m_warp_datas)
            Actors.Warp_Entry(new WarpController(data));
    }

    static void Load_MapData_TreasureData(MapResources resources)
    {
        if (resources.Chests.Result is { } chests)
            foreach (var chest in ChestsHere())
                Space.Add($"{chest}").Add<TreasureController>().Register(chest, chests);
    }

    /// <summary>
    /// With the flag set there are no chests. In rogue mode each search begins one past the last
    /// row found: the first asks from 0, and if that gives 4, the next asks from 5, until the count
    /// is used up.
    /// </summary>
    static IEnumerable<IChest> ChestsHere()
    {
        var save = SaveDataManager.Instance;
        if (EventManager.Instance.Flags[ConstantName.FLAG_EDIT_CANCEL])
            yield break;
        if (save.Rogue_CheckEnable())
            for (int left = save.Rogue_TreasureGetCreateLength(), row = -1; left > 0; left--)
                yield return new TowerChest(row = save.Rogue_TreasureGetCreateID(row + 1));
        else
            foreach (var row in LoadDataManager.Instance.Treasure_GetRows(UserCacheManager.Instance.m_map_id))
                yield return new MapChest(row);
    }

    static void Load_ImgEff()
    {
        if (!EventManager.Instance.Flags[ConstantName.FLAG_EDIT_CANCEL])
            foreach (var row in LoadDataManager.Instance.ImgEff_GetRows(UserCacheManager.Instance.m_map_id))
                IImgEffController.AddController(Space.Add($"Image effect {row}"), LoadDataManager.Instance.ImgEff_GetShaderType(row))
                    ?.Register(row);
    }

    static void Load_Encounter()
    {
        Actors.Encounter_Register();
        Actors.Encounter_SearchMenuBG(SaveDataManager.Instance.User_GetRiderType());
    }

    static void Load_MapEff(MapResources resources)
    {
        // A picture that failed to load has a null result, and its effect is passed over.
        foreach (var (row, load) in resources.Effects)
            if (load.Result is { } effect)
                Actors.Effect_Entry(row, effect);
    }

    static void Load_MapData_EventData(MapDataObject map)
    {
        foreach (var data in map.m_evt_datas)
            Space.Add(data.m_res_data.m_file_name).Add<EventController>().Register(data);
    }

    static void Load_NPC(MapResources resources)
    {
        foreach (var (data, load) in resources.People)
            if (load.Result is { } picture)
            {
                var person = Actors.AddPerson(data, picture);
                // A scene that goes on over the map change plays here from now on.
                if (Actors.MainPlayer_GetCtrl()!.IsOnStage)
                    person.Stage(begins: true);
            }
        // The map's init event shows those who belong to the story at this moment.
        Actors.NPC_SetActive(CharacterManager.AllPeople, false);
        // Must follow the call that hides all people, or that would hide these again.
        if (SaveDataManager.Instance.Rogue_CheckEnable())
            Actors.NPC_SetRogueLikeActiveON();
    }
}
