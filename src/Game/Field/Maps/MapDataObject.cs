using Fernway.Effects;
using Fernway.Frame;

namespace Fernway.Field;

/// <summary>All that stands on a map besides its tiles, as it is stored: places of arrival, warps, people and triggers.</summary>
public sealed record MapDataObject
{
    /// <summary>Names of the stored tile set and tile map.</summary>
    public required string m_tile_set { get; init; }
    public required string m_tile_map { get; init; }

    /// <summary>Runs behind the covered screen, after each load.</summary>
    public MapData_Event_Res? m_init_evt { get; init; }

    /// <summary>Runs once the map is in view.</summary>
    public MapData_Event_Res? m_start_evt { get; init; }

    /// <summary>Where the escape command leads; none where there is no escape.</summary>
    public MapDataExit? Escape { get; init; }

    /// <summary>At least one; the first stands in for a number that is not there.</summary>
    public required MapDataLocation[] m_locat_datas { get; init; }
    public MapDataWarp[] m_warp_datas { get; init; } = [];
    public MapDataNPC[] m_npc_datas { get; init; } = [];
    public MapDataEvent[] m_evt_datas { get; init; } = [];

    public MapDataLocation LocationOf(int number) => Array.Find(m_locat_datas, l => l.m_self_number == number) ?? m_locat_datas[0];
}

/// <summary>One eventer of an event file.</summary>
public sealed record MapData_Event_Res(string m_res_name, string m_file_name);

/// <summary>A place on another map; -1 is its first location.</summary>
public sealed record MapDataExit(string m_goto_map_name, int m_goto_locat_number = -1);

public sealed record MapDataLocation
{
    public int m_self_number { get; init; } = -1;
    public int m_pos_x { get; init; }
    public int m_pos_y { get; init; }
    public ePlayDir m_direction { get; init; }
}

/// <summary>Chips that lead to another map.</summary>
public sealed record MapDataWarp
{
    public ChipRect m_coll_rect { get; init; } = new(0, 0, 1, 1);
    public required string m_goto_map_name { get; init; }

    /// <summary>-1 is that map's first location.</summary>
    public int m_goto_locat_number { get; init; } = -1;

    /// <summary>A flag reference: 0 is always open.</summary>
    public int m_enable_flag { get; init; }
}

/// <summary>Whole chips, y downwards.</summary>
public readonly record struct ChipRect(int X, int Y, int Width, int Height)
{
    public Rect ToWorld()
    {
        var area = Util_Game.ConvertGridToMapRect(X, Y, Width, Height);
        return area with { Y = -(area.Y + area.Height) };
    }
}
