using Fernway.Effects;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Frame.AssetNames;

namespace Fernway.Field;

// How a map comes in, a step a frame behind the loading screen, and the two scripts that run when it is there.
public sealed partial class MapScene
{
    /// <summary>The steps that <see cref="Load_MapData"/> adds to the loading screen's gauge.</summary>
    public const int LOAD_COUNT_MAP_CHANGE = 11, LOAD_COUNT_BATTLE_BACK = 3;

    const float InitEventFadeOutTime = 0.15f;

    MapDataLocation? _seaArrival;

    /// <summary>The screen is covered, and is to be uncovered after the init event.</summary>
    bool m_load_after_fade_out;

    /// <summary>A file holds the game as it comes to this map. What the init event notes in it then counts as kept, too.</summary>
    bool _isKept;

    /// <summary>The map's init event. What it starts may go on in view.</summary>
    EventSlot? _init;

    /// <summary>The entry events that are still to be started.</summary>
    MapData_Event_Res? m_load_after_event_init, m_load_after_event_start;

    /// <summary>False until the map's start event has been handed to the interpreter.</summary>
    public bool CheckMapFirstEventEnd() => m_load_after_event_start == null;

    /// <summary>Builds a map. All that it needs is read first, so a damaged map leaves the old one as it is.</summary>
    /// <param name="locatNumber">Where the party arrives; -1 is the map's first location.</param>
    /// <param name="comeBackBtl">After a battle: the party stands where it stood, and the map's objects are as they were.</param>
    /// <param name="useSaveData">The party stands where the save says, and nothing is saved.</param>
    /// <exception cref="ContentFault">The map cannot be shown; the message names the file and the reason.</exception>
    /// <exception cref="InvalidDataException">The same, of a file that cannot even be read.</exception>
    public IEnumerator<float> Load_MapData(string mapName, int locatNumber, bool comeBackBtl, bool useSaveData)
    {
        m_load_proc = true;
        try
        {
            var (cache, save) = (UserCacheManager.Instance, SaveDataManager.Instance);
            var map = cache.GetMapData(mapName, m_rogue_like_next);
            var grid = MapFiles.ReadTiles(mapName, map);
            if (mapName == LoadDataManager.RogueMapName)
                map = save.Rogue_CreateFloor(map, grid, cache.m_rogue_like_create, Engine.Current.Random);
            var resources = Load_RequiredResource(mapName, map);
            cache.RequestRewardEffLoad();
            while (Load_WaitResource(resources) || cache.CheckRewardEffLoadWait())
                yield return -1;
            if (cache.PartyXmls_Get(0) == null)
                throw new ContentFault(
                    UserCacheManager.PartyXmls_GetString(save.Party_GetCharacterIDAtOrder(0)), "the leader's figure is missing.");

            BeginMap(mapName, map, comeBackBtl);
            Load_MapData_MapData(grid);
            if (!comeBackBtl)
                yield return StepDone();
            Actors.AllCreateRootObject(playerInclude: false);
            Load_Player(map, locatNumber, comeBackBtl, useSaveData);
            FieldTileMap.Instance.SetTileMeshPoolActive(true);
            yield return StepDone();
            Load_Light(comeBackBtl);
            yield return StepDone();

            // A floor of the tower is furnished anew from what the climb knows: a guard who was beaten is gone.
            if (!comeBackBtl || save.Rogue_CheckEnable())
            {
                CharacterManager.Instance.DestroyMapObjects();
                foreach (var build in Builders(map, resources))
                {
                    build();
                    if (!comeBackBtl)
                        yield return StepDone();
                }
            }
            else
            {
                Actors.ImgEff_Comeback_Btl();
                Actors.Effect_BattleComeback();
            }
            StepDone();
            FinishMap(grid, comeBackBtl);
        }
        finally
        {
            _seaArrival = null;
            m_load_proc = m_rogue_like_next = false;
        }
        var game = SaveDataManager.Instance;
        // Behind the question whether to leave an older game, it does not take the newest one's place.
        if (!useSaveData)
            game.Auto_All(slot: game.OwnsAutoSlot || !UserSceneManager.Instance.StandsStill, share: true);
        _isKept = useSaveData || game is { IsUnsaved: false, IsPlayedOn: false };
    }

    static float StepDone()
    {
        LoadingManager.Instance.AddProgress();
        return -1;
    }

    static Action[] Builders(MapDataObject map, MapResources resources) =>
    [
        () => Load_MapData_WarpData(map),
        () => Load_MapData_TreasureData(resources),
        Load_ImgEff,
        Load_Encounter,
        () => Load_MapEff(resources),
        () => Load_MapData_EventData(map),
        () => Load_NPC(resources),
    ];

    /// <summary>From here on the old map is gone.</summary>
    void BeginMap(string mapName, MapDataObject map, bool comeBackBtl)
    {
        var cache = UserCacheManager.Instance;
        FadeManager.Instance.FadeOut(0, color: Color.Black);
        m_load_after_fade_out = true;
        AudioManager.Instance.SE_AllStop(true);
        EventManager.Instance.BeginMap(_guide);
        Save_Destroy();
        PartyEdit_Destroy();
        // The effects of the old map go, also those that scripts put there to outlast their scene.
        if (!comeBackBtl)
            SpriteEffectManager.Instance.DataClear(SpriteEffectManager.TYPE_MAP);
        cache.SetMapData(mapName, map.Escape);
        Caption.MapText_RequestProc(cache.m_map_data_p, comeBackBtl);
        Load_AfterEventSetting(map);
    }

    void Load_MapData_MapData(TileGrid grid)
    {
        FieldTileMap.Instance.LoadMap(grid);
        // Chunks are filled when they are seen, and the camera still stands where it stood on the last map.
        FieldTileMap.Instance.SetTileMeshPoolActive(false);
        ApplyLowLoadSetting();
    }

    void FinishMap(TileGrid grid, bool comeBackBtl)
    {
        if (!comeBackBtl)
            Engine.Current.Tree.Persistent.GetOrAdd<AStar>().CacheCreate(grid);
        if (PostEffectLight.Current == null && LoadDataManager.Instance.ImgEff_GetRows(UserCacheManager.Instance.m_map_id).Length == 0)
            ShaderBinderManager.Instance.AllMaterialDestroy(true);
        SaveDataManager.Instance.Quest_AllUpdate();
        SettleMusic();
        SpriteEffectManager.Instance.Tracking_PositionReset();
        Ui.Map.Minimap_Initialize();
        CharacterManager.Instance.Treasure_CreateMinimapIcon(this);
        UserCacheManager.Instance.m_now_encounter_proc = false;
        CharacterManager.Instance.ResetEmoHideKeep();
        // What a script has left on the last map, or before a battle, is not in the way of this one.
        EventManager.Instance.Settle();
        m_turn_state = TURN_INIT;
    }

    /// <summary>
    /// Only the tower's music starts by itself. Elsewhere a different piece is stopped, and the map's scripts start theirs.
    /// </summary>
    static void SettleMusic()
    {
        var (tables, map) = (LoadDataManager.Instance, UserCacheManager.Instance.m_map_data_p);
        if (SaveDataManager.Instance.Rogue_CheckEnable())
            tables.Map_PlayBGM(map, useRider: true);
        else if (tables.Map_GetBGM(map, useRider: true) is var music
            && (music == -1 || BgmNames.GetFileName(music) != AudioManager.Instance.BGM_GetPlayingName()))
            AudioManager.Instance.BGM_Stop();
    }

    /// <summary>For slow machines: the water stands still, and the picture has fewer pixels.</summary>
    void ApplyLowLoadSetting()
    {
        SetMapChipAnimCancel();
        if (Resolution_CanRegister())
            _camera.Object.GetOrAdd<ResolutionConverter>();
        else
            _camera.Get<ResolutionConverter>()?.Remove();
    }

    static void SetMapChipAnimCancel() => FieldTileMap.Instance.m_chip_anim_cancel = SaveDataManager.Instance.Sys_CheckLowMode();

    static bool Resolution_CanRegister() => SaveDataManager.Instance.Sys_CheckLowMode()
        && UserCacheManager.Instance.m_map_id is < ConstantName.FirstSharpMapId or > ConstantName.LastSharpMapId;

    void Load_AfterEventSetting(MapDataObject map) =>
        (m_load_after_event_init, m_load_after_event_start) = (map.m_init_evt, map.m_start_evt);

    /// <summary>
    /// The init event arranges the map behind the covered screen; then the screen is uncovered and the start event begins.
    /// </summary>
    /// <returns>True while the init event runs.</returns>
    bool Load_AfterEventPlaying(EventManager events)
    {
        if (!m_load_after_fade_out)
            return false;
        if (m_load_after_event_init is { } init)
            _init = events.Start(init.m_res_name, init.m_file_name, events.MapLine);
        m_load_after_event_init = null;
        StepFront(events);
        events.PlayEventAll(_rests);
        if (m_load_proc || _init is { Active: true })
            return true;
        if (_isKept)
            SaveDataManager.Instance.LetGo();
        _isKept = false;
        _leader!.CheckStartContain();
        m_load_after_fade_out = false;
        FadeManager.Instance.FadeIn(InitEventFadeOutTime);
        if (m_load_after_event_start is { } start)
            events.Start(start.m_res_name, start.m_file_name, events.MapLine);
        m_load_after_event_start = null;
        Caption.MenuText_ProcCheck();
        return false;
    }
}
