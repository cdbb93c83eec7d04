using System.Numerics;

namespace Fernway.Field;

/// <summary>
/// The field: where the party walks. One frame of it is <see cref="Step"/>. The other parts tell how a map comes in, what the player's
/// keys do, and how one gets away from here.
/// </summary>
public sealed partial class MapScene : BaseScene
{
    const int TURN_INIT = 0, TURN_MAIN = 1, TURN_BTL = 21, TURN_LEAVING = 99;
    const float InitEventFadeOutTime = 0.15f;

    LeaderInput _input = null!;
    bool m_load_proc;
    bool _covered;
    MapData_Event_Res? _initEvent, _startEvent;

    public override eUserSceneKind SelfKind => eUserSceneKind.Map;

    public MapUi Ui { get; private set; } = null!;
    public MapCaption Caption { get; private set; } = null!;
    public PostEffectLight Light { get; private set; } = null!;
    public MapEffects Weather { get; private set; } = null!;
    public RiderController Riding { get; private set; } = null!;
    public MoveCamera View => _camera;

    protected override void Created()
    {
        base.Created();
        SaveDataManager.Instance.AutoSavingPlace += SaveDataCreate;
        Object.Add("FieldTileMap").Add<FieldTileMap>();
        Ui = Object.Add<MapUi>();
        Caption = Object.Add<MapCaption>();
        _input = new LeaderInput(Object);
        var camera = Object.Add("Camera");
        camera.Position = new Vector3(0, 0, -10);
        _camera = camera.Add<MoveCamera>();
        Light = camera.Add<PostEffectLight>();
        Weather = Object.Add<MapEffects>();
        Riding = Object.Add<RiderController>();
    }

    protected override void Destroyed()
    {
        SaveDataManager.Instance.AutoSavingPlace -= SaveDataCreate;
        // Hidden, it waits for the party to come back from a battle.
        if (CharacterManager.InstanceOrNull is { } people)
            people.Space.Active = false;
        base.Destroyed();
    }

    protected override void Step()
    {
        ReadBackKey();
        if (IsNowSceneChange() || m_load_proc || InitEventRuns())
            return;
        foreach (var dialog in Dialogs)
            dialog.InputProc();
        if (Dialogs.Exists(static dialog => dialog.CoversField))
        {
            _input.Rest();
            return;
        }
        var events = EventManager.Instance;
        events.UI_Proc(true);
        events.PlayEventAll();
        var inputStops = events.CheckInputStop();
        if (inputStops)
            _input.Rest();
        else
            Turn();
        if (m_load_proc || m_turn_state is TURN_BTL or TURN_LEAVING)
            return;
        CharacterManager.Instance.DoUpdate(events.CheckPlayerStop(), _npc_stop: false);
        Ui.Map.Follow();
        LookAround(mayMeet: !inputStops);
    }

    /// <summary>What the party comes upon: at most one thing begins in a frame.</summary>
    void LookAround(bool mayMeet)
    {
        var people = CharacterManager.Instance;
        if (Riding.IsChanging || Riding.CheckCoast(people.MainPlayer_FrontCheck))
        {
            people.MainPlayer_FrontCheck = false;
            return;
        }
        var flies = SaveDataManager.Instance.User_GetRiderType() == eRider.Sora;
        var asked = !flies && people.Event_MainProc();
        if (!flies && !asked)
            people.Treasure_CheckGet();
        people.MainPlayer_FrontCheck = false;

        if (!flies && people.Warp_CollCheckPlayer() is { } exit)
            Load_RequestMapChange(exit.m_goto_map_name, exit.m_goto_locat_number, _use_fade: true);
        else if (!asked && mayMeet && people.Encounter_CheckEncounter())
            Btl_StartProc(_eff_skip: false, _eff_only: false);
    }

    /// <summary>The screen stays covered while the map's first script puts everybody in place. Its second one begins in view.</summary>
    bool InitEventRuns()
    {
        var events = EventManager.Instance;
        if (_initEvent is { } first)
        {
            _initEvent = null;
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
        if (_startEvent is { } second)
            events.SetEventer(second.m_res_name, second.m_file_name);
        _startEvent = null;
        Caption.MenuText_ProcCheck();
        return false;
    }

    /// <summary>Tells the save where the leader stands.</summary>
    void SaveDataCreate()
    {
        if (_leader.Live() is { } leader && UserCacheManager.Instance.m_map_name is { Length: > 0 } map)
            SaveDataManager.Instance.User_SetMainPlayerData(map, leader.Place, (int)leader.Graphic.Direction);
    }
}
