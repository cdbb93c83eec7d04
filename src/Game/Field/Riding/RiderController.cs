using System.Collections;
using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Field;

/// <summary>
/// Gets the party on and off its four vehicles. The save alone knows what the party rides; how a vehicle moves is the leader's matter.
/// </summary>
public sealed class RiderController : Component
{
    const float RIDER_SORA_STAGE_UP_TIME = 1.5f, RIDER_SORA_STAGE_DOWN_TIME = 1;
    const float RIDER_UMI_STAGE_UP_TIME = 0.7f, RIDER_UMI_STAGE_DOWN_TIME = 0.7f;
    const float RIDER_SORA_ZOOM_ADD = -0.8f, RIDER_SORA_POS_ADD = 0.24f;

    /// <summary>The length of the glide from the coast into the sea, and back.</summary>
    const float GlideLength = 0.26f;

    /// <summary>From the claws of the dragon to the tips of its wings, and a little air.</summary>
    const float DragonSize = 0.55f;

    /// <summary>From the middle of the widest vehicle to its side.</summary>
    const float VehicleHalf = 0.4f;

    /// <summary>In front of roofs, peaks and clouds.</summary>
    const int SkyOrder = 30_000;

    /// <summary>How fast the raft is drawn further out, or in again. All at once, it would jump at every corner of the coast.</summary>
    const float DriftSpeed = 1.5f;

    /// <summary>The boarding or landing under way, stepped by <see cref="Rider_EffProc"/>.</summary>
    IEnumerator? _sequence;
    SceneObject _getOffButton = null!;
    float m_rider_sora_prev_zoom;

    /// <summary>From 0 on the ground to 1 in the sky.</summary>
    float _height;

    /// <summary>How far from the leader's place the raft is drawn, so that neither it nor Bobkin, who swims ahead, is on land.</summary>
    public Vector2 Drift { get; private set; }

    /// <summary>The party is boarding or landing, and does nothing else.</summary>
    public bool m_rider_eff_enable => _sequence != null;

    static CharacterManager Actors => CharacterManager.Instance;
    static MainPlayerController Leader => Actors.MainPlayer_GetCtrl()!;
    static eRider Rider => SaveDataManager.Instance.User_GetRiderType();
    static Vector2 Ahead => Leader.GetAnimDirection() * GlideLength;

    MapScene Field => Get<MapScene>()!;

    /// <summary>After everybody on the map has got an order from his height.</summary>
    protected override int LateStepOrder => 30;

    /// <summary>Whether the leader stands on the coast facing the sea (<paramref name="up"/>), or on the sea facing the coast.</summary>
    public static bool Rider_CheckUmiProc(bool up)
    {
        var (here, there) = up ? (TileMapData.STEP_KAIGAN, TileMapData.STEP_UMI) : (TileMapData.STEP_UMI, TileMapData.STEP_KAIGAN);
        return Leader.Coll_GetFourCornerStep(Leader.Place).AreAll(here)
            && Leader.Coll_GetFourCornerStep(Leader.Place + Ahead).AreAll(there);
    }

    /// <summary>
    /// Takes up the saved ride on a map that was just loaded. The dungeon vehicle goes along from dungeon to dungeon; any other only
    /// when the party has not left by a map change.
    /// </summary>
    /// <param name="goesOn">A save was read, a battle is over, or a script has put the party on the sea.</param>
    public void StartupWhenActivateInProcess(bool goesOn)
    {
        var (rider, inDungeon) = (Rider, UserCacheManager.Instance.m_map_type == eMapType.Dungeon);
        if (rider == eRider.Dungeon ? !inDungeon : !goesOn)
            rider = eRider.None;
        _sequence = null;
        m_rider_sora_prev_zoom = Field.View.m_zoom;
        SetHeight(rider == eRider.Sora ? 1 : 0);
        SetRider(rider);
    }

    /// <summary>Begins the boarding: the followers gather, then the sky vehicle rises or the sea vehicle glides out.</summary>
    public void MapMenu_Rider_Func_Yes(eRider rider) => Begin(Board(rider));

    /// <summary>Gets off, or tells the player that there is no room to stand here.</summary>
    public void Rider_CheckCancel()
    {
        Actors.Player_Stop();
        if (!MayGetOff())
            UIManager.Instance.SysMes_Register(new SysMes(GetLocaleText(MAP_RIDER_NOT_RIDE_OFF_ID))
            {
                Scene = SysMes.eSceneType.Field_UI_Skip,
                YesText = GetLocaleText(MAP_RIDER_NOT_RIDE_OFF_YES_ID),
            });
        else if (Rider is eRider.Sora or eRider.Umi)
            Begin(Land());
        else
            GoOnFoot();
    }

    /// <summary>A script may have put the party ashore, where the boat could go nowhere, and back into the sea.</summary>
    public void KeepBoatAfloat()
    {
        if (Rider is not (eRider.Umi or eRider.None) || m_rider_eff_enable || Actors.MainPlayer_GetCtrl() is not { } leader || !leader.CheckActive())
            return;
        var afloat = FieldTileMap.Instance.Grid.GetStep(leader.Coll_GetRect().Center) == TileMapData.STEP_UMI;
        if (afloat == (Rider == eRider.Umi))
            return;
        SetRider(afloat ? eRider.Umi : eRider.None);
        if (!leader.Tgt_CheckEnable())
            Actors.Player_PartyFollowInitialize();
    }

    /// <summary>One frame of a boarding or landing; false when there is none.</summary>
    public bool Rider_EffProc()
    {
        if (_sequence == null)
            return false;
        if (!_sequence.MoveNext())
        {
            _sequence = null;
            Field.Ui.SkipFade();
        }
        return true;
    }

    /// <summary>The cancel key presses the button that gets off; true in the frame in which that button has answered.</summary>
    public bool Rider_InputProc(eButtonUniqueType btnUnique)
    {
        if (Rider == eRider.None)
            return false;
        if (GamePadController.PUSH_CROSS_ONE())
            UIManager.RequestBtnClick(_getOffButton);
        if (btnUnique != eButtonUniqueType.Menu_Back)
            return false;
        Rider_CheckCancel();
        return true;
    }

    protected override void Created()
    {
        var button = Get<MapUi>()!.Panel.Box("back_btn").Pin(0, 1).At(24, -124).Sized(200, 84)
            .Button(eButtonUniqueType.Menu_Back, ConstantName.SE_CANCEL);
        button.Caption(MAP_MENU_BTN_RIDEOFF_ID, Kit.TextSmall);
        _getOffButton = button.Object;
        _getOffButton.Active = false;
    }

    protected override void LateStep()
    {
        const float Usual = Chara_GraphicInterface.CHILD_ADD_POS_Y;
        if (Actors.MainPlayer_GetCtrl() is not { } leader)
            return;
        // At the northern edge of the world the dragon flies lower, or it would leave the picture.
        var lift = _height * Math.Min(RIDER_SORA_POS_ADD, -leader.Place.Y - Usual - DragonSize);
        // The rider of the Cave Beast is so tall that things behind him would cover his head: the beast stands lower on its chip.
        var picture = leader.GetAnimController();
        if (picture.GetXmlData() == UserCacheManager.Instance.Rider_GetXml(eRider.Dungeon))
            lift = -Usual;
        if (!m_rider_eff_enable)
            Drift = Rider == eRider.Umi ? DriftTowards(OffShore(leader.Place)) : Vector2.Zero;
        // At the edges beside, whatever the party rides keeps within the world.
        var room = FieldTileMap.Instance.Grid.Width * Util_Game.MAP_CHIP_SIZE_UNIT - VehicleHalf;
        var aside = Rider == eRider.None ? Drift.X : Math.Clamp(leader.Place.X + Drift.X, VehicleHalf, room) - leader.Place.X;
        picture.SetChildObjectPosition(aside, lift + Drift.Y);

        var graphic = picture.GetMeshRenderer();
        graphic.Layer = _height > 0 ? SortingLayers.MapOverlay : SortingLayers.Default;
        if (_height > 0)
            graphic.Order = SkyOrder;
    }

    Vector2 DriftTowards(Vector2 wanted)
    {
        var (way, step) = (wanted - Drift, DriftSpeed * Engine.Current.Time.Delta);
        return way.Length() <= step ? wanted : Drift + Vector2.Normalize(way) * step;
    }

    /// <summary>The way out to sea that keeps the raft, and Bobkin's nose before it, off the shores on all sides.</summary>
    static Vector2 OffShore(Vector2 place)
    {
        // How far they reach from the leader's middle.
        var (up, down, left, right) = Leader.GetAnimDirection() switch
        {
            { Y: > 0 } => (0.5f, 0f, 0.15f, 0.15f),
            { Y: < 0 } => (0.4f, 0.15f, 0.15f, 0.15f),
            { X: < 0 } => (0.2f, 0f, 0.36f, 0.34f),
            _ => (0.2f, 0f, 0.34f, 0.36f),
        };
        return Off(Vector2.UnitY, up) + Off(-Vector2.UnitY, down) + Off(-Vector2.UnitX, left) + Off(Vector2.UnitX, right);

        Vector2 Off(Vector2 side, float reach)
        {
            const float Chip = Util_Game.MAP_CHIP_SIZE_UNIT;
            var middle = place + BaseCharacterController.ToCentre;
            var start = Vector2.Dot(middle, side);
            for (var edge = MathF.Ceiling(start / Chip) * Chip - start; edge < reach; edge += Chip)
                if (FieldTileMap.Instance.Grid.GetStep(middle + side * (edge + Chip / 2)) != TileMapData.STEP_UMI)
                    return side * (edge - reach);
            return Vector2.Zero;
        }
    }

    static bool MayGetOff() => Rider switch
    {
        eRider.Umi => Rider_CheckUmiProc(up: false),
        eRider.Sora => Leader.Coll_GetFourCornerStep(Leader.Place).CanStand,
        _ => true,
    };

    void Begin(IEnumerator sequence)
    {
        Actors.Player_Stop();
        _sequence = sequence;
        Field.Ui.SkipFade();
    }

    IEnumerator Board(eRider rider)
    {
        Leader.Emo_Hide();
        Actors.HideEmotion(Actors.m_emo_hide_keep);
        if (UserCacheManager.Instance.Rider_GetXml(rider) is { } sheet)
            Leader.Anim_SetXml(sheet);
        while (Actors.Player_CheckPartyExist() && !Actors.Player_PartyCall(evt: false))
            yield return null;
        var stage = rider switch
        {
            eRider.Sora => Rider_Sora_Stage(up: true, RIDER_SORA_STAGE_UP_TIME),
            eRider.Umi => Rider_Umi_Stage(up: true, RIDER_UMI_STAGE_UP_TIME),
            _ => null,
        };
        while (stage?.MoveNext() == true)
            yield return null;
        SetRider(rider);
        if (rider == eRider.Sora)
            PlayMusic();
    }

    IEnumerator Land()
    {
        var flew = Rider == eRider.Sora;
        var stage = flew ? Rider_Sora_Stage(up: false, RIDER_SORA_STAGE_DOWN_TIME) : Rider_Umi_Stage(up: false, RIDER_UMI_STAGE_DOWN_TIME);
        while (stage.MoveNext())
            yield return null;
        GoOnFoot();
        if (flew)
            PlayMusic();
    }

    IEnumerator Rider_Sora_Stage(bool up, float procTime)
    {
        if (up)
            m_rider_sora_prev_zoom = Field.View.m_zoom;
        return Over(procTime, share => SetHeight(up ? share : 1 - share));
    }

    IEnumerator Rider_Umi_Stage(bool up, float procTime)
    {
        var (from, to) = (Leader.Place, Leader.Place + Ahead);
        var (drift, drifted) = (Drift, up ? OffShore(to) : Vector2.Zero);
        return Over(procTime, share =>
        {
            Leader.Move_SetPosition(Vector2.Lerp(from, to, share));
            Drift = Vector2.Lerp(drift, drifted, share);
        });
    }

    static IEnumerator Over(float seconds, Action<float> show)
    {
        var time = Engine.Current.Time;
        for (var end = time.Now + seconds; time.Now < end;)
        {
            show(1 - Util.Remaining(end, time.Now, seconds));
            yield return null;
        }
        show(1);
    }

    /// <summary>The sky has music of its own.</summary>
    static void PlayMusic() => LoadDataManager.Instance.Map_PlayBGM(UserCacheManager.Instance.m_map_data_p, useRider: true);

    void SetHeight(float height)
    {
        _height = height;
        Field.View.SetZoom(m_rider_sora_prev_zoom + RIDER_SORA_ZOOM_ADD * height);
    }

    void GoOnFoot()
    {
        SetRider(eRider.None);
        Actors.Player_PartyFollowInitialize();
    }

    void SetRider(eRider rider)
    {
        SaveDataManager.Instance.User_SetRiderEnable(rider != eRider.None, rider);
        Actors.Player_AllAnimSetting();
        _getOffButton.Active = rider != eRider.None;
    }
}
