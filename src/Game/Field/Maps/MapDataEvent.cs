using System.Numerics;
using Fernway.Script;

namespace Fernway.Field;

/// <summary>Something that sets off a script: alone on the map, or carried by a person.</summary>
public sealed record MapDataEvent
{
    public enum eEmoIcon { None, Talk, Question, Exclamation }

    /// <summary>Whose rectangle sets it off: the leader's, the one in front of the leader with the check button, or a person's.</summary>
    public enum eCollTrigger { Player, PlayerFront, NPC }

    public enum eCollCheck { Collision, Contain, Collision_Reverse, Contain_Reverse }

    public required MapData_Event_Res m_res_data { get; init; }

    /// <summary>While these hold it cannot start.</summary>
    public FlagChecker? m_skip_flags { get; init; }

    /// <summary>These must hold for it to start.</summary>
    public FlagChecker? m_flag_data { get; init; }

    /// <summary>The chip of a trigger that stands alone; a carried one moves its carrier by so many chips.</summary>
    public int m_pos_x { get; init; }
    public int m_pos_y { get; init; }

    /// <summary>The party stops when it starts.</summary>
    public bool m_player_stop { get; init; }
    public eEmoIcon m_emo_icon { get; init; }

    /// <summary>World units by which the marker is shifted.</summary>
    public Vector2 m_emo_icon_pos { get; init; }

    /// <summary>Without, it starts anywhere as soon as its flags allow.</summary>
    public bool m_coll_enable { get; init; }

    /// <summary>
    /// In chips, y upwards: the middle of its lower edge from the own place, and its size. Null is the carrier's rectangle.
    /// </summary>
    public Rect? m_coll_rect { get; init; }
    public eCollTrigger m_coll_trigger { get; init; }
    public int m_coll_trigger_id { get; init; } = -1;
    public eCollCheck m_coll_type { get; init; }
}
