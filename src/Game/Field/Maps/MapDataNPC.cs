using System.Numerics;

namespace Fernway.Field;

/// <summary>A person, an animal or a thing that stands on a map, as it is stored.</summary>
public sealed record MapDataNPC
{
    /// <summary>Effects are drawn in pixels, a hundred to the world unit.</summary>
    public const float EFF_BASE_SCALE = 0.01f;

    /// <summary>Parts of the record come from the shared template with this id when the map loads.</summary>
    public bool m_use_template { get; init; }
    public int m_template_id { get; init; } = -1;

    /// <summary>The id by which scripts know the person.</summary>
    public int m_self_id { get; init; } = -1;
    public int m_pos_x { get; init; }
    public int m_pos_y { get; init; }
    public Vector2 m_scale { get; init; } = Vector2.One;

    /// <summary>Blocks the party and other people, and is blocked by them.</summary>
    public bool m_coll_player { get; init; } = true;

    /// <summary>Tiles and heights block its walking.</summary>
    public bool m_coll_map { get; init; } = true;

    /// <summary>In chips: the middle of its lower edge from the person's place, y upwards, and its size.</summary>
    public ChipRect m_coll_rect { get; init; } = new(0, 0, 1, 1);

    public CharaLayerManager.eLayerType m_layer_type { get; init; }
    public int m_layer_order { get; init; }
    public int m_layer_priority { get; init; }

    /// <summary>The trigger that the person carries, if any.</summary>
    public MapDataEvent? m_event_data { get; init; }
    public MapData_NPC_Move m_move_ctrl { get; init; } = new();
    public MapData_NPC_Anim m_anim_ctrl { get; init; } = new();

    /// <summary>The record of a person whom a script creates: it blocks nothing, and walks only when it is told to.</summary>
    public static MapDataNPC CreateNewDataDuringPlayMode(int id, int x, int y, Vector2 scale, MapData_NPC_Anim looks) => new()
    {
        m_self_id = id, m_pos_x = x, m_pos_y = y, m_scale = scale, m_coll_player = false, m_coll_map = false, m_anim_ctrl = looks,
    };
}

public enum eNPC_AutoMoveType { Random, Fixed }
public enum eNPC_MoveDirType { Four, Eight }

/// <summary>A sprite sheet, or a looping effect.</summary>
public enum eNPC_AnimType { Xml, Effect }

/// <summary>How a person walks about unbidden: at random inside areas, or from point to point.</summary>
public sealed record MapData_NPC_Move
{
    public bool m_enable { get; init; }
    public eNPC_AutoMoveType m_move_type { get; init; }

    /// <summary>World units a second, also on the walks that scripts order.</summary>
    public float m_speed { get; init; } = 1;

    /// <summary>Seconds of rest between two walks, at least and at most.</summary>
    public float m_interval_min { get; init; }
    public float m_interval_max { get; init; }

    /// <summary>The chips of a fixed route, walked round and round.</summary>
    public ChipPoint[] Rounds { get; init; } = [];

    /// <summary>Where a random walk may lead.</summary>
    public ChipRect[] Areas { get; init; } = [];

    /// <summary>Chips of one random walk, at least and at most.</summary>
    public int m_can_dis_min { get; init; } = 1;
    public int m_can_dis_max { get; init; } = 1;
    public eNPC_MoveDirType m_dir_type { get; init; }

    /// <summary>A copy with arrays of its own.</summary>
    public MapData_NPC_Move CopyData() => this with { Rounds = [.. Rounds], Areas = [.. Areas] };
}

public readonly record struct ChipPoint(int X, int Y);

/// <summary>How a person looks.</summary>
public sealed record MapData_NPC_Anim
{
    public eNPC_AnimType m_view_type { get; init; }

    /// <summary>The key of the sprite sheet or the effect.</summary>
    public string m_res_name { get; init; } = "";
    public int m_action_index { get; init; }

    /// <summary>Keeps that animation, however the person turns or walks.</summary>
    public bool m_action_fix { get; init; }
    public float m_play_speed { get; init; } = 1;
}
