using System.Numerics;

namespace Fernway.Field;

/// <summary>A person, an animal or a thing that stands on a map, as it is stored.</summary>
public sealed record MapDataNPC
{
    /// <summary>The id by which scripts know him.</summary>
    public int m_self_id { get; init; } = -1;
    public int m_pos_x { get; init; }
    public int m_pos_y { get; init; }
    public Vector2 m_scale { get; init; } = Vector2.One;

    /// <summary>Stands in the way of others, and they in his.</summary>
    public bool m_coll_player { get; init; } = true;

    /// <summary>The map blocks his walking.</summary>
    public bool m_coll_map { get; init; } = true;

    /// <summary>In chips from his place, y upwards.</summary>
    public ChipRect m_coll_rect { get; init; } = new(0, 0, 1, 1);

    public CharaLayerManager.eLayerType m_layer_type { get; init; }
    public int m_layer_order { get; init; }
    public int m_layer_priority { get; init; }

    public MapDataEvent? m_event_data { get; init; }
    public MapData_NPC_Move? m_move_ctrl { get; init; }
    public MapData_NPC_Anim m_anim_ctrl { get; init; } = new();
}

/// <summary>How somebody walks about by himself: at random inside areas, or from point to point.</summary>
public sealed record MapData_NPC_Move
{
    /// <summary>World units a second.</summary>
    public float m_speed { get; init; } = 1;

    /// <summary>Seconds of rest between two walks, at least and at most.</summary>
    public float m_interval_min { get; init; }
    public float m_interval_max { get; init; }

    /// <summary>Chips in order; when there are some he walks them round and round.</summary>
    public ChipPoint[] m_fix_roots { get; init; } = [];

    /// <summary>Where a random walk may lead.</summary>
    public ChipRect[] m_can_move_rects { get; init; } = [];

    /// <summary>Chips of one random walk, at least and at most.</summary>
    public int m_can_dis_min { get; init; } = 1;
    public int m_can_dis_max { get; init; } = 1;
    public bool m_eight_directions { get; init; }
}

public readonly record struct ChipPoint(int X, int Y);

public sealed record MapData_NPC_Anim
{
    /// <summary>The key of his sprite sheet.</summary>
    public string m_res_name { get; init; } = "";
    public int m_action_index { get; init; }

    /// <summary>Keeps that animation, wherever he turns.</summary>
    public bool m_action_fix { get; init; }
    public float m_play_speed { get; init; } = 1;
}
