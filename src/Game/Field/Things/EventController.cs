using System.Numerics;
using static Fernway.Field.MapDataEvent;

namespace Fernway.Field;

/// <summary>
/// Sets off a script: when somebody comes to a place, when the leader faces it and asks, or as soon as its flags allow. What wants to
/// be asked shows a sign to whoever is near. It stands alone, or somebody carries it about.
/// </summary>
public sealed class EventController : Component
{
    static readonly string?[] Signs = [null, "mark_talk", "mark_question", "mark_exclamation"];

    /// <summary>People are taller than their chip.</summary>
    static readonly Vector2 FigureSize = new(0.24f, 0.4f);

    NPCController? _carrier;
    EmotionController? _marker;
    bool _broken;

    public MapDataEvent Data { get; private set; } = null!;
    public Vector2 Place => Object.Position.AsVector2();

    /// <summary>The button was pressed while the leader stood near it, but looked elsewhere.</summary>
    public bool WantsToBeFaced { get; private set; }

    public void Register(MapDataEvent data, NPCController? carrier = null)
    {
        (Data, _carrier) = (data, carrier);
        if (carrier == null)
            Object.Position = new Vector3(Util_Game.ConvertGridToMapCoordinate(data.m_pos_x, data.m_pos_y), 0);
        if (!data.m_coll_enable || Signs[(int)data.m_emo_icon] is not { } sign)
            return;
        var area = GetCollRect();
        var place = carrier != null ? Vector2.Zero : new Vector2(area.Center.X, area.Top) - Place;
        _marker = EmotionController.Make(Object, sign, place + data.m_emo_icon_pos, overHead: carrier != null);
    }

    /// <summary>Where it feels others, in the world.</summary>
    public Rect GetCollRect()
    {
        if (Data.m_coll_rect is not { } chips)
            return _carrier?.Rectangle ?? default;
        var size = chips.Size * Util_Game.ChipSize;
        return new Rect(Place + chips.Min * Util_Game.ChipSize - new Vector2(size.X / 2, 0), size);
    }

    /// <summary>Whether it may start in this frame. Shows or hides its sign on the way.</summary>
    public bool CheckEventer()
    {
        WantsToBeFaced = false;
        var events = EventManager.Instance;
        if (_broken || _carrier is { IsActive: false } || Data.m_skip_flags?.Check(events) == true || Data.m_flag_data?.Check(events) == false)
        {
            _marker?.RequestHideProc();
            return false;
        }
        return (!Data.m_coll_enable || CheckColl()) && !IsPlaying;
    }

    bool IsPlaying => EventManager.Instance.CheckSameEventPlaying(Data.m_res_data.m_res_name, Data.m_res_data.m_file_name);

    /// <returns>False when it runs already, all scripts' places are taken, or the script is missing.</returns>
    public bool PlayEventer()
    {
        var events = EventManager.Instance;
        if (IsPlaying || !events.HasFreeSlot)
            return false;
        if (events.SetEventer(Data.m_res_data.m_res_name, Data.m_res_data.m_file_name) == -1)
        {
            _broken = true;
            return false;
        }
        if (Data.m_player_stop)
            CharacterManager.Instance.Player_Stop();
        return true;
    }

    /// <summary>A tap on the sign counts, and one on who carries it.</summary>
    public bool CheckTouchEmotion(Vector2 point) =>
        _marker is { CheckNowShow: true } && (_marker.Bounds.Contains(point) || Figure.Contains(point));

    Rect Figure => _carrier == null ? GetCollRect() : new Rect(Place - new Vector2(FigureSize.X / 2, 0), FigureSize);

    /// <summary>The tap does what the button does.</summary>
    public void StartTouchEmotion()
    {
        if (_marker is { IsInReach: true })
            PlayEventer();
        else if (_marker is { CheckNowShow: true })
            TurnLeader();
    }

    public void TurnLeader() =>
        CharacterManager.Instance.Leader!.LookAt(GetCollRect().Center - new Vector2(0, Util_Game.ChipSize / 2));

    public void RequestEmotionHide() => _marker?.RequestHideProc(atOnce: true);

    protected override void Created() => CharacterManager.Instance.Event_Entry(this);
    protected override void Destroyed() => CharacterManager.InstanceOrNull?.Event_Remove(this);

    bool CheckColl()
    {
        var people = CharacterManager.Instance;
        switch (Data.m_coll_trigger)
        {
            case eCollTrigger.Player:
                return Feels(people.Leader!.Reach);
            case eCollTrigger.NPC:
                return Feels(people.NPC_Search(Data.m_coll_trigger_id)?.Rectangle ?? NPCController.Nowhere);
        }
        var inReach = Feels(people.GetMainPlayerFrontCheckRect());
        if (_marker != null)
            ShowSign(inReach, inReach || Feels(people.GetMainPlayerSearchAroundRect()));
        return inReach && people.MainPlayer_FrontCheck;
    }

    void ShowSign(bool inReach, bool near)
    {
        if (!near || !EventManager.Instance.m_chara_inputEnable)
            _marker!.RequestHideProc();
        else if (!CharacterManager.Instance.SignsAreHidden)
        {
            _marker!.RequestShowProc(inReach ? 1 : EmotionController.HALF_ALPHA);
            WantsToBeFaced = !inReach && CharacterManager.Instance.MainPlayer_FrontCheck;
        }
    }

    bool Feels(Rect other)
    {
        var own = GetCollRect();
        return Data.m_coll_type switch
        {
            eCollCheck.Collision => own.Overlaps(other),
            eCollCheck.Collision_Reverse => !own.Overlaps(other),
            eCollCheck.Contain => Holds(own, other),
            _ => !Holds(own, other),
        };
    }

    /// <summary>From its lower left corner to its middle is enough: somebody stands on a chip before all of him does.</summary>
    static bool Holds(Rect own, Rect other) => own.Contains(other.Min) && own.Contains(other.Center);
}
