namespace Fernway.Field;

// The builders of a map load: the party, and one kind of the map's objects each. The party stays from map to map; the rest is made anew.
public sealed partial class MapScene
{
    const int LOAD_CREATE_SUB_LENGTH = 3;

    readonly SubPlayerController[] _followers = new SubPlayerController[LOAD_CREATE_SUB_LENGTH];
    MainPlayerController? _leader;

    static SceneObject Space => CharacterManager.Instance.Space;

    /// <summary>Asks for every sheet that the builders need.</summary>
    static SheetLoads Load_RequiredResource(MapDataObject map)
    {
        var (sheets, cache) = (new SheetLoads(), UserCacheManager.Instance);
        foreach (var person in map.m_npc_datas)
            sheets.Request(person.m_anim_ctrl.m_res_name);
        sheets.Request(TreasureController.Sheet);
        cache.PartyXmls_Load();
        cache.EmoXml_Load();
        cache.Rider_Load();
        return sheets;
    }

    static bool Load_WaitResource(SheetLoads sheets) =>
        sheets.Waiting || UserCacheManager.Instance is var cache
        && (cache.PartyXmls_CheckLoading() || cache.EmoXml_CheckLoading() || cache.Rider_CheckLoading());

    void Load_Player(MapDataObject map, int locatNumber, bool comeBackBattle, bool useSaveData)
    {
        MakeParty();
        if (_seaArrival != null)
            SaveDataManager.Instance.User_SetRiderEnable(true, eRider.Umi);
        Riding.Arrive(goesOn: useSaveData || comeBackBattle || _seaArrival != null);
        PlaceParty(_seaArrival ?? map.LocationOf(locatNumber), useSaveData || comeBackBattle);
        if (useSaveData && !comeBackBattle)
            FindFooting(map);
    }

    void MakeParty()
    {
        var type = UserCacheManager.Instance.m_map_type;
        _leader ??= Member<MainPlayerController>("Leader", priority: LOAD_CREATE_SUB_LENGTH + 1);
        for (var i = 0; i < LOAD_CREATE_SUB_LENGTH; i++)
            _followers[i] ??= Member<SubPlayerController>($"Follower {i + 1}", priority: LOAD_CREATE_SUB_LENGTH - i);
        BaseCharacterController[] party = [_leader, .. _followers];
        for (var i = 0; i < LOAD_CREATE_SUB_LENGTH; i++)
            party[i].Trail.Target = _followers[i];

        var people = CharacterManager.Instance;
        people.Player_Entry(_leader, _followers);
        people.m_sub_show_cancel = !type.GetSubPlayerShow();
        foreach (var member in party)
            member.Graphic.SetScale(type.GetPlayerScale());
        _leader.ReachSize = Util_Game.ChipSize * type.GetPlayerScale();
        (_leader.Speed.SpeedMin, _leader.Speed.SpeedMax) = (type.GetPlayerMoveSpeedMin(), type.GetPlayerMoveSpeedMax());
        _input.StepSounds = type.GetStepSeEnable();
        _camera.SetTrackingTarget(_leader.Object);
        _camera.m_tracking_enable = true;
        _camera.SetZoom(type.GetCameraZoom());
    }

    /// <summary>A new member of the party wears the leader's sheet until the party is dressed.</summary>
    T Member<T>(string name, int priority) where T : BaseCharacterController, new()
    {
        var member = Object.Add(name).Add<T>(m => m.LayerPriority = priority);
        member.Graphic.Initialize(UserCacheManager.Instance.PartyXmls_Get(0)!);
        return member;
    }

    void PlaceParty(MapDataLocation location, bool useSaveData)
    {
        var save = SaveDataManager.Instance;
        var place = useSaveData ? save.User_GetMainPlayerPosition() : Util_Game.ConvertGridToMapCoordinate(location.m_pos_x, location.m_pos_y);
        var facing = useSaveData ? (ePlayDir)save.User_GetMainPlayerDirection() : location.m_direction;
        CharacterManager.Instance.Party_SetPosition(place);
        foreach (var member in (BaseCharacterController[])[_leader!, .. _followers])
            member.Graphic.SetAnimationFromDirection(facing.GetVector(), eFixActionType.Idle, force: true);
        _camera.SetTrackingPosition();
    }

    static void Load_MapData_WarpData(MapDataObject map) => CharacterManager.Instance.Warp_Register(map.m_warp_datas);

    static void Load_MapData_TreasureData(SheetLoads sheets)
    {
        if (sheets[TreasureController.Sheet] is { } chests)
            foreach (var chest in ChestsHere())
                Space.Add($"{chest}").Add<TreasureController>().Register(chest, chests);
    }

    static IEnumerable<IChest> ChestsHere()
    {
        var save = SaveDataManager.Instance;
        if (EventManager.Instance.Flags[ConstantName.FLAG_EDIT_CANCEL])
            yield break;
        if (save.Rogue_CheckEnable())
            for (var row = save.Rogue_TreasureGetCreateID(0); row != -1; row = save.Rogue_TreasureGetCreateID(row + 1))
                yield return new TowerChest(row);
        else
            foreach (var row in LoadDataManager.Instance.Treasure_GetRows(UserCacheManager.Instance.m_map_id))
                yield return new MapChest(row);
    }

    static void Load_ImgEff()
    {
        if (!EventManager.Instance.Flags[ConstantName.FLAG_EDIT_CANCEL])
            foreach (var row in LoadDataManager.Instance.ImgEff_GetRows(UserCacheManager.Instance.m_map_id))
                Space.Add($"Image effect {row}").Add<ImgEffController>().Register(row);
    }

    static void Load_Encounter() => CharacterManager.Instance.Encounter_Register();

    void Load_MapEff(int mapIndex) => Weather.Load(mapIndex);

    static void Load_MapData_EventData(MapDataObject map)
    {
        foreach (var data in map.m_evt_datas)
            Space.Add(data.m_res_data.m_file_name).Add<EventController>().Register(data);
    }

    static void Load_NPC(MapDataObject map, SheetLoads sheets)
    {
        foreach (var data in map.m_npc_datas)
            if (sheets[data.m_anim_ctrl.m_res_name] is { } sheet)
            {
                var person = Space.Add($"Person {data.m_self_id}").Add<NPCController>();
                person.Register(data, sheet);
                if (data.m_event_data is { } talk)
                    person.Object.Add<EventController>().Register(talk, person);
                // The map's init event shows those who belong to the story at this moment.
                person.IsActive = false;
            }
        if (SaveDataManager.Instance.Rogue_CheckEnable())
            CharacterManager.Instance.NPC_SetRogueLikeActiveON();
    }
}
