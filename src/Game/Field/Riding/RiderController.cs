using System.Collections;
using System.Numerics;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Field;

/// <summary>
/// Those who carry the party: the Cave Beast through dungeons, Ploddle over land, the Sky Dragon over everything and Bobkin over the sea.
/// Who carries it now stands in the save; how each moves, the leader knows.
/// </summary>
public sealed class RiderController : Component
{
    const float RIDER_SORA_STAGE_UP_TIME = 1.5f, RIDER_SORA_STAGE_DOWN_TIME = 1, RIDER_UMI_STAGE_TIME = 0.7f;
    const float RIDER_SORA_ZOOM_ADD = -0.8f, RIDER_SORA_POS_ADD = 0.24f;

    /// <summary>From the coast into the sea, and back.</summary>
    const float UmiWay = 0.26f;

    Routine? _change;
    SceneObject _getOff = null!;
    float _zoomOnGround;

    static CharacterManager People => CharacterManager.Instance;
    static MainPlayerController Leader => People.MainPlayer_GetCtrl()!;
    static eRider Rider => SaveDataManager.Instance.User_GetRiderType();

    MoveCamera Camera => Get<MapScene>()!.View;

    /// <summary>The party gets on or off; it does nothing else meanwhile.</summary>
    public bool IsChanging => _change is { Running: true };

    /// <summary>
    /// Whether the leader stands between land and sea, and looks where he wants to go: from the coast onto the sea, or back.
    /// </summary>
    public static bool Rider_CheckUmiProc(bool _up)
    {
        var (here, there) = _up ? (TileMapData.STEP_KAIGAN, TileMapData.STEP_UMI) : (TileMapData.STEP_UMI, TileMapData.STEP_KAIGAN);
        return Leader.Coll_GetFourCornerStep(Leader.Place).AreAll(here) && Leader.Coll_GetFourCornerStep(Leader.Place + Ahead).AreAll(there);
    }

    /// <summary>The party has come to another map. Nobody follows it there but the Cave Beast from dungeon to dungeon.</summary>
    /// <param name="goesOn">It did not leave: a save was read, or a battle is over.</param>
    public void Arrive(bool goesOn)
    {
        var (rider, inDungeon) = (Rider, UserCacheManager.Instance.m_map_type == eMapType.Dungeon);
        if (rider == eRider.Dungeon ? !inDungeon : !goesOn)
            rider = eRider.None;
        _zoomOnGround = Camera.m_zoom;
        Fly(rider == eRider.Sora ? 1 : 0);
        SetRider(rider);
    }

    /// <summary>Those who walk gather, and get on.</summary>
    public void GetOn(eRider rider)
    {
        People.Player_Stop();
        _zoomOnGround = Camera.m_zoom;
        _change = Run(GetOnProc(rider));
    }

    /// <summary>Gets off, where there is room to stand; else the player is told.</summary>
    public void GetOff()
    {
        People.Player_Stop();
        if (MayGetOff())
            _change = Run(GetOffProc());
        else
            UIManager.Instance.SysMes_Register(new SysMes(GetLocaleText(MAP_RIDER_NOT_RIDE_OFF_ID))
            {
                Scene = SysMes.eSceneType.Field_UI_Skip,
                YesText = GetLocaleText(MAP_RIDER_NOT_RIDE_OFF_YES_ID),
            });
    }

    /// <summary>One frame of keys and taps; true when the party gets off.</summary>
    public bool Rider_InputProc(eButtonUniqueType btnUnique)
    {
        if (Rider == eRider.None)
            return false;
        if (GamePadController.PUSH_CROSS_ONE())
            UIManager.RequestBtnClick(_getOff);
        if (btnUnique != eButtonUniqueType.Menu_Back)
            return false;
        GetOff();
        return true;
    }

    protected override void Created()
    {
        var button = Get<MapUi>()!.Panel.Box("back_btn").Pin(0, 1).At(24, -124).Sized(200, 84).Button(eButtonUniqueType.Menu_Back, ConstantName.SE_CANCEL);
        button.Caption(MAP_MENU_BTN_RIDEOFF_ID, Kit.TextSmall);
        _getOff = button.Object;
        _getOff.Active = false;
    }

    static Vector2 Ahead => Leader.GetAnimDirection() * UmiWay;

    static bool MayGetOff() => Rider switch
    {
        eRider.Umi => Rider_CheckUmiProc(_up: false),
        eRider.Sora => Leader.Coll_GetFourCornerStep(Leader.Place).CanStand,
        _ => true,
    };

    IEnumerator GetOnProc(eRider rider)
    {
        Ui(shown: false);
        Leader.Emo_Hide();
        if (UserCacheManager.Instance.Rider_GetXml(rider) is { } carrier)
            Leader.Anim_SetXml(carrier);
        while (People.Player_CheckPartyExist() && !People.Player_PartyCall(evt: false))
            yield return null;
        for (var way = Carry(rider, up: true); way.MoveNext();)
            yield return null;
        SetRider(rider);
        if (rider == eRider.Sora)
            LoadDataManager.Instance.Map_PlayBGM(UserCacheManager.Instance.m_map_data_p, useRider: true);
        Ui(shown: true);
    }

    IEnumerator GetOffProc()
    {
        Ui(shown: false);
        var rider = Rider;
        for (var way = Carry(rider, up: false); way.MoveNext();)
            yield return null;
        SetRider(eRider.None);
        People.Player_PartyFollowInitialize();
        if (rider == eRider.Sora)
            LoadDataManager.Instance.Map_PlayBGM(UserCacheManager.Instance.m_map_data_p, useRider: true);
        Ui(shown: true);
    }

    /// <summary>The way into the sky or onto the sea, and back. The others carry one away from where he stands.</summary>
    IEnumerator Carry(eRider rider, bool up)
    {
        var (from, to) = (Leader.Place, Leader.Place + Ahead);
        return rider switch
        {
            eRider.Sora => Over(up ? RIDER_SORA_STAGE_UP_TIME : RIDER_SORA_STAGE_DOWN_TIME, share => Fly(up ? share : 1 - share)),
            eRider.Umi => Over(RIDER_UMI_STAGE_TIME, share => Leader.Move_SetPosition(Vector2.Lerp(from, to, share))),
            _ => Over(0, static _ => { }),
        };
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

    /// <summary>From 0 on the ground to 1 in the sky.</summary>
    void Fly(float height)
    {
        Camera.SetZoom(_zoomOnGround + RIDER_SORA_ZOOM_ADD * height);
        Leader.GetAnimController().SetChildObjectPosition(0, RIDER_SORA_POS_ADD * height);
    }

    void SetRider(eRider rider)
    {
        SaveDataManager.Instance.User_SetRiderEnable(rider != eRider.None, rider);
        People.Player_AllAnimSetting();
        _getOff.Active = rider != eRider.None;
    }

    void Ui(bool shown)
    {
        var ui = Get<MapScene>()!.Ui;
        if (shown)
            ui.UI_ShowProc(fadeSkip: true, inputActiveSkip: false);
        else
            ui.UI_HideProc(fadeSkip: true, inputActiveSkip: false);
    }
}
