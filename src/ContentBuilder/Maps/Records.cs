using Engine2D;
using Fernway.ContentBuilder.Script;
using Fernway.Effects;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Script;

namespace Fernway.ContentBuilder.Maps;

/// <summary>The lines below a map's grid: where one arrives and leaves, who stands there, what happens where.</summary>
sealed class Records(string eventFile, Symbols symbols)
{
    static readonly HashSet<string> Sheets = [.. AssetNames.All.SelectMany(table => table.Select(table.GetFileName))];

    readonly List<MapDataLocation> _locations = [];
    readonly List<MapDataWarp> _warps = [];
    readonly List<MapDataNPC> _people = [];
    readonly List<MapDataEvent> _events = [];
    MapData_Event_Res? _init, _start;
    MapDataExit? _escape;

    /// <summary>The line in which another map or one of the own eventers is named, to be looked for once all are read.</summary>
    public List<(int Line, MapDataExit Exit)> Exits { get; } = [];
    public List<(int Line, string Eventer)> Eventers { get; } = [];

    public void Read(Words words, int line)
    {
        switch (words.Next("what this is"))
        {
            case "init": _init = Eventer(words, line); break;
            case "start": _start = Eventer(words, line); break;
            case "escape": _escape = Exit(words, line); break;
            case "location": _locations.Add(new MapDataLocation
            {
                m_self_number = words.NextNumber("the number"),
                m_pos_x = words.NextNumber("x"), m_pos_y = words.NextNumber("y"),
                m_direction = words.NextOf<ePlayDir>(),
            }); break;
            case "warp": _warps.Add(new MapDataWarp
            {
                m_coll_rect = Area(words),
                m_goto = Exit(words, line),
                m_enable_flag = words.Take("when") ? symbols.Number(words.Next("the flag")) : 0,
            }); break;
            case "event": _events.Add(Event(words, line)); break;
            case "npc": _people.Add(Person(words, line)); break;
            case var other: throw new SourceFault($"\"{other}\" is none of init, start, escape, location, warp, event, npc");
        }
        if (words.Any)
            throw new SourceFault($"\"{words.Next("")}\" is too much here");
    }

    public MapDataObject ToMap(string name, string tileSet) => new()
    {
        m_tile_set = tileSet,
        m_tile_map = name,
        m_init_evt = _init,
        m_start_evt = _start,
        m_esc = _escape,
        m_locat_datas = [.. _locations],
        m_warp_datas = [.. _warps],
        m_npc_datas = [.. _people],
        m_evt_datas = [.. _events],
    };

    public bool HasLocation(int number) => number == -1 ? _locations.Count > 0 : _locations.Exists(l => l.m_self_number == number);
    public bool HasEntryEvents => _init != null && _start != null;

    /// <summary>npc ID X Y SHEET, then in any order what else there is to say about him.</summary>
    MapDataNPC Person(Words words, int line)
    {
        var person = new MapDataNPC { m_self_id = words.NextNumber("the id"), m_pos_x = words.NextNumber("x"), m_pos_y = words.NextNumber("y") };
        var sheet = words.Next("the sprite sheet");
        if (!Sheets.Contains(sheet))
            throw new SourceFault($"there is no sprite sheet \"{sheet}\"");
        var looks = new MapData_NPC_Anim { m_res_name = sheet };
        MapData_NPC_Move? walk = null;
        MapDataEvent? talk = null;
        while (words.Any)
            switch (words.Next(""))
            {
                case "looking": looks = looks with { m_action_index = (int)words.NextOf<ePlayDir>() / 2 }; break;
                case "picture": looks = looks with { m_action_index = words.NextNumber("the animation"), m_action_fix = true }; break;
                case "size": person = person with { m_coll_rect = new ChipRect(0, 0, words.NextNumber("the width"), words.NextNumber("the height")) }; break;
                case "wanders": walk = (walk ?? Stroll) with { m_can_move_rects = [Area(words)], m_can_dis_max = 3 }; break;
                case "rounds": walk = (walk ?? Stroll) with { m_fix_roots = Points(words) }; break;
                case "speed": walk = (walk ?? Stroll) with { m_speed = symbols.Hundredths(words.Next("the speed")) / 100f }; break;
                case "rests": walk = (walk ?? Stroll) with
                {
                    m_interval_min = symbols.Hundredths(words.Next("the shortest rest")) / 100f,
                    m_interval_max = symbols.Hundredths(words.Next("the longest rest")) / 100f,
                }; break;
                case "talk": talk = new MapDataEvent
                {
                    m_res_data = Eventer(words, line), m_player_stop = true, m_emo_icon = MapDataEvent.eEmoIcon.Talk, m_coll_enable = true,
                    m_coll_trigger = MapDataEvent.eCollTrigger.PlayerFront, m_skip_flags = Flags(words, "unless"), m_flag_data = Flags(words, "when"),
                }; break;
                case "through": person = person with { m_coll_player = false }; break;
                case var other: throw new SourceFault($"\"{other}\" is none of looking, picture, size, wanders, rounds, speed, rests, talk, through");
            }
        return person with { m_anim_ctrl = looks, m_move_ctrl = walk, m_event_data = talk };
    }

    static MapData_NPC_Move Stroll => new() { m_speed = 0.4f, m_interval_min = 1, m_interval_max = 4 };

    /// <summary>event X Y W H EVENTER: starts when the leader steps inside, or with "front" when he presses the button before it.</summary>
    MapDataEvent Event(Words words, int line)
    {
        var area = Area(words);
        var place = new MapDataEvent
        {
            m_res_data = Eventer(words, line), m_player_stop = true, m_coll_enable = true,
            m_pos_x = area.X, m_pos_y = area.Y + area.Height - 1,
            m_coll_rect = new Rect((area.Width - 1) / 2f, 0, area.Width, area.Height),
        };
        if (words.Take("front"))
            place = place with { m_coll_trigger = MapDataEvent.eCollTrigger.PlayerFront, m_emo_icon = MapDataEvent.eEmoIcon.Exclamation };
        return place with { m_skip_flags = Flags(words, "unless"), m_flag_data = Flags(words, "when") };
    }

    FlagChecker? Flags(Words words, string which) =>
        words.Take(which) ? new FlagChecker(FlagChecker.eCheckType.And, [symbols.Number(words.Next("the flag"))]) : null;

    MapData_Event_Res Eventer(Words words, int line)
    {
        var name = words.Next("the eventer");
        Eventers.Add((line, name));
        return new MapData_Event_Res(eventFile, name);
    }

    MapDataExit Exit(Words words, int line)
    {
        var exit = new MapDataExit(words.Next("the map"), words.NextNumber("the location"));
        Exits.Add((line, exit));
        return exit;
    }

    static ChipRect Area(Words words) =>
        new(words.NextNumber("x"), words.NextNumber("y"), words.NextNumber("the width"), words.NextNumber("the height"));

    static ChipPoint[] Points(Words words)
    {
        var points = new List<ChipPoint>();
        while (words.Any && words.TakeNumber() is { } x)
            points.Add(new ChipPoint(x, words.NextNumber("y")));
        return points.Count > 1 ? [.. points] : throw new SourceFault("rounds need two points at least");
    }
}
