using System.Numerics;

namespace Fernway.Field;

/// <summary>The field: where the party walks. One frame of it is <see cref="Step"/>; how a map comes in stands in the other part.</summary>
public sealed partial class MapScene : BaseScene
{
    const int TURN_INIT = 0, TURN_MAIN = 1;
    const float InitEventFadeOutTime = 0.15f;

    LeaderInput _input = null!;
    bool m_load_proc;
    bool _covered;
    MapData_Event_Res? _entryEvent;

    /// <summary>The party leaves for another map; without one it goes on where the save says.</summary>
    public event Action<MapDataExit?>? MapChangeWanted;

    public override eUserSceneKind SelfKind => eUserSceneKind.Map;

    protected override void Created()
    {
        base.Created();
        SaveDataManager.Instance.AutoSavingPlace += SaveDataCreate;
        Object.Add("FieldTileMap").Add<FieldTileMap>();
        _people = Object.Add("People");
        _input = new LeaderInput(Object);
        var camera = Object.Add("Camera");
        camera.Position = new Vector3(0, 0, -10);
        _camera = camera.Add<MoveCamera>();
    }

    protected override void Destroyed()
    {
        SaveDataManager.Instance.AutoSavingPlace -= SaveDataCreate;
        base.Destroyed();
    }

    public void Load_RequestMapChange(string _map_name, int _locat_number) => Leave(new MapDataExit(_map_name, _locat_number));

    /// <summary>A saved game was read: it goes on from there. The scripts that ran here know nothing of it.</summary>
    public void Load_RequestSavedPlace()
    {
        EventManager.Instance.DeleteAllEventer();
        Leave(null);
    }

    /// <summary>Whoever asks while the party is on its way already is not heard.</summary>
    void Leave(MapDataExit? exit)
    {
        if (m_load_proc || UserSceneManager.Instance.IsNowLoadingProc)
            return;
        // The field stands still from now on: the loading screen takes a moment to cover it.
        m_load_proc = true;
        MapChangeWanted?.Invoke(exit);
    }

    protected override void Step()
    {
        if (IsNowSceneChange() || m_load_proc || EntryEventRuns())
            return;
        EventManager.Instance.PlayEventAll();
        if (m_turn_state == TURN_INIT)
            m_turn_state = TURN_MAIN;
        else if (m_turn_state == TURN_MAIN)
            _input.Move(_leader!);
        CharacterManager.Instance.DoUpdate(_player_stop: false, _npc_stop: false);
    }

    /// <summary>The screen stays covered while the map's first script puts everybody in place.</summary>
    bool EntryEventRuns()
    {
        var events = EventManager.Instance;
        if (_entryEvent is { } first)
        {
            _entryEvent = null;
            if (events.SetEventer(first.m_res_name, first.m_file_name) >= 0)
                return true;
        }
        if (!_covered)
            return false;
        events.PlayEventAll();
        if (events.CheckNowEvtPlaying())
            return true;
        _covered = false;
        _leader!.CheckStartContain();
        FadeManager.Instance.FadeIn(InitEventFadeOutTime);
        return false;
    }

    /// <summary>Tells the save where the leader stands.</summary>
    void SaveDataCreate()
    {
        if (_leader.Live() is { } leader && UserCacheManager.Instance.m_map_name is { Length: > 0 } map)
            SaveDataManager.Instance.User_SetMainPlayerData(map, leader.Place, (int)leader.Graphic.Direction);
    }
}
