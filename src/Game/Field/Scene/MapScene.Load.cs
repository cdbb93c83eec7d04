using System.Collections;
using System.Numerics;

namespace Fernway.Field;

// How a map comes in, piece by piece behind the loading screen. The leader and his party stay from map to map.
public sealed partial class MapScene
{
    /// <summary>How often <see cref="Load_MapData"/> tells that a step is done.</summary>
    public const int LoadSteps = 3;

    const int Followers = 3;
    static readonly Vector2 LowResolution = Screen.Size / 1.875f;

    MoveCamera _camera = null!;
    MainPlayerController? _leader;
    readonly SubPlayerController[] _followers = new SubPlayerController[Followers];
    MapDataLocation? _seaArrival;

    /// <summary>
    /// Builds a map. Everything it needs is read first: a map that is damaged leaves the old one as it is.
    /// </summary>
    /// <param name="_locat_number">Where the party arrives; -1 is the map's first location.</param>
    /// <param name="_use_save_data">The party stands where the save says.</param>
    /// <param name="_come_back_btl">So it does after a battle, with everybody else where he was, too.</param>
    /// <exception cref="ContentFault">The map cannot be shown; the message names the file and the reason.</exception>
    /// <exception cref="InvalidDataException">The same, of a file that cannot even be read.</exception>
    public IEnumerator<float> Load_MapData(string _map_name, int _locat_number, bool _use_save_data, Action stepDone, bool _come_back_btl = false)
    {
        m_load_proc = true;
        try
        {
            var cache = UserCacheManager.Instance;
            var map = cache.GetMapData(_map_name, m_rogue_like_next);
            m_rogue_like_next = false;
            var grid = MapFiles.ReadTiles(_map_name, map);
            if (_map_name == LoadDataManager.RogueMapName)
                map = SaveDataManager.Instance.Rogue_CreateFloor(map, grid, cache.m_rogue_like_create, Engine.Current.Random);
            var sheets = new SheetLoads();
            foreach (var person in map.m_npc_datas)
                sheets.Request(person.m_anim_ctrl.m_res_name);
            sheets.Request(TreasureController.Sheet);
            cache.PartyXmls_Load();
            cache.EmoXml_Load();
            cache.Rider_Load();
            while (sheets.Waiting || cache.PartyXmls_CheckLoading() || cache.EmoXml_CheckLoading() || cache.Rider_CheckLoading())
                yield return -1;
            if (cache.PartyXmls_Get(0) == null)
                throw new ContentFault(UserCacheManager.PartyXmls_GetString(SaveDataManager.Instance.Party_GetCharacterIDAtOrder(0)),
                    "the leader's figure is missing.");

            FadeManager.Instance.FadeOut(0, _color: Color.Black);
            _covered = true;
            AudioManager.Instance.SE_AllStop(true);
            cache.SetMapData(_map_name, map.m_esc);
            ShowTiles(grid);
            stepDone();
            yield return -1;

            Load_Player();
            if (_seaArrival != null)
                SaveDataManager.Instance.User_SetRiderEnable(true, eRider.Umi);
            Riding.Arrive(goesOn: _use_save_data || _come_back_btl || _seaArrival != null);
            PlaceParty(_seaArrival ?? map.LocationOf(_locat_number), _use_save_data || _come_back_btl);
            Weather.Load(cache.m_map_data_p);
            stepDone();
            yield return -1;

            // A floor of the tower is furnished from what the climb knows: a guard who was beaten is gone.
            var space = CharacterManager.Instance.Space;
            space.Active = true;
            if (!_come_back_btl || SaveDataManager.Instance.Rogue_CheckEnable())
                Fill(space, map, sheets);
            if (SaveDataManager.Instance.Rogue_CheckEnable())
                CharacterManager.Instance.NPC_SetRogueLikeActiveON();
            CharacterManager.Instance.Warp_Register(map.m_warp_datas);
            CharacterManager.Instance.Encounter_Register();
            Ui.Map.Show(MapPicture.Draw(grid));
            Route.CacheCreate(grid);
            stepDone();

            SaveDataManager.Instance.Quest_AllUpdate();
            (_initEvent, _startEvent) = (map.m_init_evt, map.m_start_evt);
            Caption.MapText_RequestProc(cache.m_map_data_p, _come_back_btl);
            cache.m_now_encounter_proc = false;
            CharacterManager.Instance.ResetEmoHideKeep();
            m_turn_state = TURN_INIT;
            PlayMusic();
            if (!_use_save_data)
                SaveDataManager.Instance.Auto_All(true, true);
        }
        finally
        {
            _seaArrival = null;
            m_load_proc = false;
        }
    }

    /// <summary>Whoever is new in the party walks along as soon as his figure is there.</summary>
    public void Party_Changed()
    {
        if (_leader != null)
            Run(DressParty());
    }

    static IEnumerator DressParty()
    {
        var cache = UserCacheManager.Instance;
        cache.PartyXmls_Load();
        while (cache.PartyXmls_CheckLoading())
            yield return null;
        CharacterManager.Instance.Player_AllAnimSetting();
    }

    static AStar Route => Engine.Current.Tree.Persistent.GetOrAdd<AStar>();

    /// <summary>On slow machines the water stands still, and the picture has fewer pixels.</summary>
    void ShowTiles(TileGrid grid)
    {
        var slow = SaveDataManager.Instance.Sys_CheckLowMode();
        FieldTileMap.Instance.AnimationOff = slow;
        FieldTileMap.Instance.LoadMap(grid);
        _camera.Get<Camera>()!.RenderSize = slow ? LowResolution : Screen.Size;
        Light.Load(UserCacheManager.Instance.m_map_id);
    }

    void Load_Player()
    {
        var type = UserCacheManager.Instance.m_map_type;
        _leader ??= Member<MainPlayerController>("Leader", priority: Followers + 1);
        for (var i = 0; i < Followers; i++)
            _followers[i] ??= Member<SubPlayerController>($"Follower {i + 1}", priority: Followers - i);
        BaseCharacterController[] party = [_leader, .. _followers];
        for (var i = 0; i < Followers; i++)
            party[i].Trail.Target = _followers[i];

        var people = CharacterManager.Instance;
        people.Player_Entry(_leader, _followers);
        people.m_sub_show_cancel = !type.GetSubPlayerShow();
        foreach (var member in party)
            member.Graphic.SetScale(type.GetPlayerScale());
        _leader.ReachSize = Util_Game.ChipSize * type.GetPlayerScale();
        (_leader.Speed.SpeedMin, _leader.Speed.SpeedMax) = (type.GetPlayerMoveSpeedMin(), type.GetPlayerMoveSpeedMax());
        _input.StepSounds = type.GetStepSeEnable();
        (_camera.TrackingTarget, _camera.TrackingEnabled) = (_leader.Object, true);
        _camera.Zoom = type.GetCameraZoom();
    }

    /// <summary>Until he is dressed he wears what the leader wears.</summary>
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

    /// <summary>Who and what was there before goes.</summary>
    static void Fill(SceneObject space, MapDataObject map, SheetLoads sheets)
    {
        for (var i = 0; i < space.ChildCount; i++)
            space.Child(i).Destroy();
        foreach (var data in map.m_npc_datas)
            if (sheets[data.m_anim_ctrl.m_res_name] is { } sheet)
            {
                var person = space.Add($"Person {data.m_self_id}").Add<NPCController>();
                person.Register(data, sheet);
                if (data.m_event_data is { } talk)
                    person.Object.Add<EventController>().Register(talk, person);
                // Whoever belongs to the story at this moment is shown by the first script.
                person.IsActive = false;
            }
        foreach (var data in map.m_evt_datas)
            space.Add(data.m_res_data.m_file_name).Add<EventController>().Register(data);
        if (sheets[TreasureController.Sheet] is { } chests)
            foreach (var chest in ChestsHere())
                space.Add($"{chest}").Add<TreasureController>().Register(chest, chests);
        if (!EventManager.Instance.Flags[ConstantName.FLAG_EDIT_CANCEL])
            foreach (var row in LoadDataManager.Instance.ImgEff_GetRows(UserCacheManager.Instance.m_map_id))
                space.Add($"Image effect {row}").Add<ImgEffController>().Register(row);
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

    /// <summary>The music of this place, which may depend on what the party rides.</summary>
    public static void PlayMusic()
    {
        var music = LoadDataManager.Instance.Map_GetBGM(UserCacheManager.Instance.m_map_data_p, true);
        if (music == -1)
            AudioManager.Instance.BGM_Stop();
        else
            AudioManager.Instance.BGM_Play(BgmNames.GetFileName(music), -1, -1, true);
    }
}
