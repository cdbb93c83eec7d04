using System.Numerics;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;

namespace Fernway.Field;

/// <summary>
/// The field: the scene in which the party walks. One frame of it is <see cref="Step"/>. The other files of this class hold the map load,
/// the player's keys, the hand-overs to menu, dialogs and battle, and the ways to other maps.
/// </summary>
public sealed partial class MapScene : BaseScene
{
    const int TURN_INIT = 0, TURN_MAIN = 1, TURN_MENU_INIT = 10, TURN_MENU = 11, TURN_MENU_FINISH_PREV = 12,
        TURN_MENU_FINISH_FAD_WAIT = 13, TURN_BTL_INIT = 20, TURN_BTL = 21, TURN_BTL_AFTER = 22, TURN_TITLE_BACK_AFTER = 99;

    /// <summary>Made once, as it is handed over in every frame.</summary>
    readonly Predicate<EventSlot> _rests;

    LeaderInput _input = null!;
    MoveCamera _camera = null!;

    /// <summary>A map load or map change is under way, and the whole field stands still.</summary>
    bool m_load_proc;

    public MapScene() => _rests = Rests;

    public override eUserSceneKind SelfKind => eUserSceneKind.Map;

    public MapUi Ui { get; private set; } = null!;
    public MapCaption Caption { get; private set; } = null!;
    public RiderController Riding { get; private set; } = null!;
    public MoveCamera View => _camera;

    protected override void Created()
    {
        base.Created();
        _front = Front();
        SaveDataManager.Instance.AutoSavingPlace += SaveDataCreate;
        Object.Add("FieldTileMap").Add<FieldTileMap>();
        Ui = Object.Add<MapUi>();
        Caption = Object.Add<MapCaption>();
        _input = new LeaderInput(Object);
        var camera = Object.Add("Camera");
        camera.Position = new Vector3(0, 0, -10);
        _camera = camera.Add<MoveCamera>();
        Riding = Object.Add<RiderController>();
    }

    protected override void Destroyed()
    {
        EndTransition();
        SaveDataManager.Instance.AutoSavingPlace -= SaveDataCreate;
        // The map's objects outlive the scene, hidden, until the party comes back from a battle.
        CharacterManager.InstanceOrNull?.RequestAllCreateSpaceDisable(playerInclude: false);
        base.Destroyed();
    }

    /// <summary>No random battle may begin now: something lies in front, a script does more than wait, or it leads the party.</summary>
    public bool HoldsEnemiesBack =>
        LiesInFront(Layer.Way) || EventManager.Instance.CheckNowEvtActing() || _leader is { Tgt_CheckOrdered: true };

    /// <summary>No load, battle transition or hand-over is under way.</summary>
    public bool TakesKeys => !m_load_proc && m_turn_state == TURN_MAIN;

    protected override void Step()
    {
        ReadBackKey();
        var events = EventManager.Instance;
        if (IsNowSceneChange() || IsLoading || Load_AfterEventPlaying(events))
            return;
        var inMenu = InMenu;
        StepFront(events);
        // Scripts and people rest under the menu and during its fades.
        if (inMenu)
            return;
        events.PlayEventAll(_rests);
        if (!IsOnItsWay)
            events.Settle();
        Riding.KeepBoatAfloat();
        // Under a balloon that only stays up, a script leads the party on.
        var playerStops = events.CheckPlayerStop() && (events.TextIsBeingRead() || _leader is not { Tgt_CheckOrdered: true });
        var inputStops = events.CheckInputStop();
        if (inputStops)
            _input.Rest();
        if (!inputStops || IsOnItsWay)
            Turn();
        // Behind the black of a transition that plays alone people walk on, for the script that has asked for it.
        if (InMenu || IsOnItsWay && (m_btl_eff_start || !m_btl_eff_only))
            return;
        Actors.DoUpdate(this, playerStops, EventManager.CheckNPCStop(), encounterStop: inputStops || HoldsEnemiesBack);
        if (!playerStops)
            Ui.Map.Minimap_SetPlayerPosition(initialize: false);
    }

    /// <summary>Tells the save where the leader stands.</summary>
    void SaveDataCreate()
    {
        if (_leader.Live() is { } leader && UserCacheManager.Instance.m_map_name is { Length: > 0 } map)
            SaveDataManager.Instance.User_SetMainPlayerData(map, leader.Place, (int)leader.GetAnimController().Direction);
    }
}
