using Engine2D;
using Fernway.ContentBuilder.Script;
using Fernway.Effects;
using Fernway.Field;

namespace Fernway.ContentBuilder.Maps;

/// <summary>The lines below a map's grid: where one arrives and leaves, who stands there, what happens where.</summary>
sealed class Records(string eventFile, Symbols symbols, PersonTemplates templates)
{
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
            case "warp": _warps.Add(Warp(words, line)); break;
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
        Escape = _escape,
        m_locat_datas = [.. _locations],
        m_warp_datas = [.. _warps],
        m_npc_datas = [.. _people],
        m_evt_datas = [.. _events],
    };

    public bool HasLocation(int number) => number == -1 ? _locations.Count > 0 : _locations.Exists(l => l.m_self_number == number);
    public bool HasEntryEvents => _init != null && _start != null;

    MapDataWarp Warp(Words words, int line)
    {
        var (area, exit) = (words.NextArea(), Exit(words, line));
        return new MapDataWarp
        {
            m_coll_rect = area,
            m_goto_map_name = exit.m_goto_map_name,
            m_goto_locat_number = exit.m_goto_locat_number,
            m_enable_flag = words.Take("when") ? symbols.Number(words.Next("the flag")) : 0,
        };
    }

    /// <summary>npc ID X Y, then a picture or "like TEMPLATE", then in any order what else there is to say about the person.</summary>
    MapDataNPC Person(Words words, int line)
    {
        var start = new MapDataNPC
        {
            m_self_id = words.NextNumber("the id"), m_pos_x = words.NextNumber("x"), m_pos_y = words.NextNumber("y"),
        };
        var template = words.Take("like") ? templates[words.Next("the template")] : null;
        var own = new PersonWords(
            template == null ? start : start with { m_use_template = true, m_template_id = template.Person.m_self_id }, symbols);
        while (words.Any)
            if (words.Take("talk"))
                own.Person = own.Person with { m_event_data = Talk(words, line) };
            else
                own.Read(words);
        if ((own.Said & template?.Said) is { } twice and not PersonWords.Part.None)
            throw new SourceFault($"the template would replace what this line says about: {twice}");
        return own.Person.m_anim_ctrl.m_res_name != "" || template?.Person.m_anim_ctrl.m_res_name is { Length: > 0 }
            ? own.Person
            : throw new SourceFault("the sprite sheet or effect is missing");
    }

    MapDataEvent Talk(Words words, int line) => TriggerWords.Read(new MapDataEvent
    {
        m_res_data = Eventer(words, line), m_player_stop = true, m_coll_enable = true,
        m_coll_trigger = MapDataEvent.eCollTrigger.PlayerFront, m_emo_icon = MapDataEvent.eEmoIcon.Talk,
    }, words, symbols);

    /// <summary>
    /// event X Y W H EVENTER starts when the leader touches those chips, event anywhere EVENTER as soon as its flags allow.
    /// </summary>
    MapDataEvent Event(Words words, int line)
    {
        ChipRect? area = words.Take("anywhere") ? null : words.NextArea();
        var trigger = new MapDataEvent { m_res_data = Eventer(words, line), m_player_stop = true };
        if (area is var (x, y, width, height))
            trigger = trigger with
            {
                m_coll_enable = true, m_pos_x = x, m_pos_y = y + height - 1, m_coll_rect = new Rect((width - 1) / 2f, 0, width, height),
            };
        return TriggerWords.Read(trigger, words, symbols);
    }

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
}
