using System.Numerics;
using Fernway.Frame;
using Fernway.Script;
using static Fernway.Field.MapDataEvent;

namespace Fernway.Field;

/// <summary>
/// A trigger. It starts a script when the leader or a person comes to its place, when the leader faces it and the check button is
/// pressed, or as soon as its flags allow. It stands alone, or a person carries it.
/// </summary>
public sealed class EventController : Component, IUsable
{
    static readonly string?[] Markers = [null, "mark_talk", "mark_question", "mark_exclamation"];

    /// <summary>People and signs are taller than their chip. Whoever is larger counts as far as he is drawn.</summary>
    public static readonly Vector2 FigureSize = new(Util_Game.MAP_CHIP_SIZE_UNIT, 0.4f);

    MapDataEvent m_self = null!;
    NPCController? _carrier;
    EmotionController? m_emo;

    /// <summary>Its script is missing. The log has told so once.</summary>
    bool _broken;

    public Vector2 Place => Object.Position.AsVector2();

    /// <summary>The button was pressed while the leader stood near it, but looked elsewhere.</summary>
    public bool WantsToBeFaced { get; private set; }

    static CharacterManager Actors => CharacterManager.Instance;

    bool IsAllowed => !_broken && Live && EventManager.Instance is var events
        && m_self.m_skip_flags?.Check(events) != true && m_self.m_flag_data?.Check(events) != false;

    public bool IsPerson => _carrier != null;

    /// <summary>One steps on it, as on the stairs of the tower.</summary>
    bool StartsUnderfoot => m_self is { m_coll_enable: true, m_coll_trigger: eCollTrigger.Player } && IsAllowed;

    bool IsPlaying => EventManager.Instance.CheckSameEventPlaying(m_self.m_res_data.m_res_name, m_self.m_res_data.m_file_name);

    public void Register(MapDataEvent data, NPCController? carrier = null)
    {
        (m_self, _carrier) = (data, carrier);
        if (carrier != null)
            carrier.Move_SetPosition(Place + new Vector2(data.m_pos_x, -data.m_pos_y) * Util_Game.MAP_CHIP_SIZE_UNIT);
        else
            Object.Position = new Vector3(Util_Game.ConvertGridToMapCoordinate(data.m_pos_x, data.m_pos_y), 0);
        if (!data.m_coll_enable || Markers[(int)data.m_emo_icon] is not { } picture)
            return;
        m_emo = EmotionController.Make(Object, picture);
        SetEmotionPosition();
    }

    /// <summary>In the world.</summary>
    public Rect GetCollRect()
    {
        if (m_self.m_coll_rect is not { } chips)
            return _carrier?.RectangleAt(Place) ?? default;
        var own = Util_Game.ConvertGridToMapRect(chips);
        return new Rect(Place + own.Min - new Vector2(own.Width / 2, 0), own.Size);
    }

    /// <summary>Whether it may start in this frame. Shows or hides its marker on the way.</summary>
    public bool CheckEventer()
    {
        WantsToBeFaced = false;
        if (!IsAllowed)
        {
            m_emo?.RequestHideProc();
            return false;
        }
        return (!m_self.m_coll_enable || CheckColl()) && !IsPlaying;
    }

    /// <returns>False when its script runs already, is missing, or finds no free slot.</returns>
    public bool PlayEventer()
    {
        var events = EventManager.Instance;
        if (IsPlaying || !events.HasFreeSlot)
            return false;
        _broken = events.SetEventer(m_self.m_res_data.m_res_name, m_self.m_res_data.m_file_name) == -1;
        if (!_broken && m_self.m_player_stop)
            Actors.Player_Stop();
        return !_broken;
    }

    public bool IsNear => m_emo?.CheckNowShow() == true;
    Rect IUsable.Area => GetCollRect();
    public bool CheckTouchEmotion(Vector2 point) => IsNear && m_emo!.GetSpriteBounds().Contains(point);

    /// <summary>Where a click on the person or place leads; null when it is none, or there is nothing to use.</summary>
    public Vector2? GoalOf(Vector2 click)
    {
        if (m_emo == null && !StartsUnderfoot || !Live)
            return null;
        if (_carrier == null)
            return Foot?.Contains(click) == true ? MiddleOf(MapBox.ChipAt(click)) : null;
        var figure = new Rect(Place - new Vector2(FigureSize.X / 2, 0), FigureSize);
        return figure.Contains(click) || _carrier.Anim_GetCtrl().IsSeenAt(click) ? Place + BaseCharacterController.ToCentre : null;
    }

    /// <summary>The chips of a sign, a door or another thing that can be used now; null for all else.</summary>
    public Rect? Foot => m_emo != null && _carrier == null && IsAllowed ? GetCollRect() : null;

    /// <summary>A tap on the marker does what the button does: starts the script, or first turns the leader to it.</summary>
    /// <returns>Whether it is in reach now: no turn brings a wide thing there from beside one of its corners.</returns>
    public bool StartTouchEmotion(bool dirOnly)
    {
        if (!IsNear || Actors.MainPlayer_GetCtrl() is not { } leader)
            return true;
        if (m_emo!.IsInReach && !dirOnly)
        {
            PlayEventer();
            return true;
        }
        leader.Face(GetCollRect().Center - BaseCharacterController.ToCentre - leader.Place);
        return Feels(Actors.GetMainPlayerFrontCheckRect());
    }

    public void RequestEmotionHide() => m_emo?.RequestHideProc(animCancel: true);

    protected override void Created() => Actors.Event_Entry(this);
    protected override void Destroyed() => CharacterManager.InstanceOrNull?.Event_Remove(this);

    static Vector2 MiddleOf((int X, int Y) chip) => Util_Game.ConvertGridToMapCoordinate(chip.X, chip.Y) + BaseCharacterController.ToCentre;

    void SetEmotionPosition()
    {
        var area = GetCollRect();
        var place = _carrier != null ? Vector2.Zero : new Vector2(area.Center.X, area.Top) - Place;
        m_emo!.SetPosition(Object.Scale.X, place + m_self.m_emo_icon_pos / Object.Scale, defCancel: _carrier == null);
    }

    bool CheckColl()
    {
        if (m_self.m_coll_trigger == eCollTrigger.Player)
            return Feels(Actors.GetMainCollRect());
        if (m_self.m_coll_trigger == eCollTrigger.NPC)
            return Feels(Actors.NPC_GetCollRect(m_self.m_coll_trigger_id));
        var inReach = Feels(Actors.GetMainPlayerFrontCheckRect());
        if (m_emo != null)
            ShowMarker(m_emo, inReach, near: inReach || Feels(Actors.GetMainPlayerSearchAroundRect(), whole: true));
        return inReach && Actors.GetMainPlayerFrontCheck();
    }

    void ShowMarker(EmotionController marker, bool inReach, bool near)
    {
        if (!near || !EventManager.Instance.m_chara_inputEnable)
            marker.RequestHideProc();
        else if (!Actors.MarkersAreHidden)
        {
            marker.RequestShowProc(inReach ? 1 : EmotionController.HALF_ALPHA);
            WantsToBeFaced = !inReach && Actors.GetMainPlayerFrontCheck();
        }
    }

    /// <param name="whole">Without, the other rectangle counts as contained from its lower left corner to its middle.</param>
    bool Feels(Rect other, bool whole = false)
    {
        var own = GetCollRect();
        var contained = own.Contains(other.Min) && own.Contains(whole ? other.Max : other.Center);
        return m_self.m_coll_type switch
        {
            eCollCheck.Collision => own.Overlaps(other),
            eCollCheck.Collision_Reverse => !own.Overlaps(other),
            eCollCheck.Contain => contained,
            eCollCheck.Contain_Reverse => !contained,
            _ => false,
        };
    }
}
