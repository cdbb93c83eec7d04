/*
 * Collects what the lines of one map say and makes the MapDataObject from it. Read takes a line at
 * a time, and its first word picks the method that consumes the rest; ToMap is for when all lines
 * are in. A slip throws SourceFault. What may refer to something not yet read, such as another map
 * or a person further down, is only noted in Exits and Callers with its line. Templates are looked
 * up at once, so they must be complete before the first line that uses one.
 */
using Engine2D;
using Fernway.ContentBuilder.Script;
using Fernway.Effects;
using Fernway.Field;

namespace Fernway.ContentBuilder.Maps;

/// <summary>The lines below a map's grid: where one arrives and leaves, who stands there, what happens where.</summary>
/// <param name="blocks">Whether a chip stands in the way.</param>
sealed class Records(string eventFile, MapSize size, Func<int, int, bool> blocks, World world, PersonTemplates templates)
{
    readonly List<MapDataLocation> _locations = [];
    readonly List<MapDataWarp> _warps = [];
    readonly List<MapDataNPC> _people = [];
    readonly List<MapDataEvent> _events = [];
    /// <summary>
    /// _said holds the first words, from which Missing is worked out; _lines holds whole lines, to
    /// refuse one that is repeated.
    /// </summary>
    readonly HashSet<string> _said = [], _lines = [];
    MapData_Event_Res? _init, _start;
    MapDataExit? _escape;

    /// <summary>The lines that name another map or a person, to be looked for once all are read.</summary>
    public List<(int Line, MapDataExit Exit)> Exits { get; } = [];
    /// <summary>
    /// Person ids named by triggers of the NPC kind. They are not compared with People here, since
    /// the person may stand on a later line.
    /// </summary>
    public List<(int Line, int Person)> Callers { get; } = [];

    /// <summary>What every map has to say and this one does not.</summary>
    public IEnumerable<string> Missing => new[] { "location", "init", "start" }.Except(_said);

    public IEnumerable<int> Locations => _locations.Select(static location => location.m_self_number);
    public IEnumerable<int> People => _people.Select(static person => person.m_self_id);

    public void Read(Words words, int line)
    {
        var what = words.Next("what this is");
        // Noted before the rest is checked, so an "init" line with a slip in it is not also
        // reported as missing.
        _said.Add(what);
        // Compares the text as it stands: two lines that differ only in their spacing are not
        // caught here.
        if (!_lines.Add(words.Line))
            throw new SourceFault("this line stands there already");
        switch (what)
        {
            case "init": _init = Once(_init, Eventer(words)); break;
            case "start": _start = Once(_start, Eventer(words)); break;
            case "escape": _escape = Once(_escape, Exit(words, line)); break;
            case "location": _locations.Add(Location(words)); break;
            case "warp": _warps.Add(Warp(words, line)); break;
            case "event": _events.Add(Event(words, line)); break;
            case "npc": _people.Add(Person(words, line)); break;
            default: throw new SourceFault($"\"{what}\" is none of init, start, escape, location, warp, event, npc");
        }
        // Refuses words that the chosen method left over. The entry has been stored by then.
        words.End();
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

    /// <summary>
    /// The number -1 means any location. It can't clash with a real one, as Location takes no
    /// number below 0.
    /// </summary>
    public bool HasLocation(int number) => number == -1 ? _locations.Count > 0 : Locations.Contains(number);

    /// <summary>
    /// The new value has been read before this is called, so a second line of the kind is checked
    /// for its own slips first. On the fault, the field keeps its first value.
    /// </summary>
    static T Once<T>(T? before, T now) where T : class => before == null ? now : throw new SourceFault("a map has only one line like this");

    MapDataLocation Location(Words words)
    {
        var number = words.NextNumber("the number", least: 0);
        if (HasLocation(number))
            throw new SourceFault($"there is a location {number} already");
        // NextPlace has checked the chip against the size, so blocks is asked only about chips on
        // the map.
        var (x, y) = words.NextPlace(size);
        if (blocks(x, y))
            throw new SourceFault($"nobody can stand at {x} {y}");
        return new MapDataLocation { m_self_number = number, m_pos_x = x, m_pos_y = y, m_direction = words.NextOf<ePlayDir>() };
    }

    MapDataWarp Warp(Words words, int line)
    {
        // The tuple takes the area's words before those of the exit. Exit also notes the target,
        // so warps are checked in the same way as the escape. Without "when", the flag is 0.
        var (area, exit) = (words.NextArea(size), Exit(words, line));
        return new MapDataWarp
        {
            m_coll_rect = area,
            m_goto_map_name = exit.m_goto_map_name,
            m_goto_locat_number = exit.m_goto_locat_number,
            m_enable_flag = words.Take("when") ? world.Number(words.Next("the flag"), "condition") : 0,
        };
    }

    /// <summary>npc ID X Y, then a picture or "like TEMPLATE", then in any order what else there is to say about the person.</summary>
    MapDataNPC Person(Words words, int line)
    {
        var id = words.NextNumber("the id", least: 0);
        if (People.Contains(id))
            throw new SourceFault($"there is a person {id} already");
        var (x, y) = words.NextPlace(size);
        var start = new MapDataNPC { m_self_id = id, m_pos_x = x, m_pos_y = y };
        var template = words.Take("like") ? templates[words.Next("the template")] : null;
        // A template's m_self_id is its index in the list of templates, which makes it the id to
        // store here.
        var own = new PersonWords(
            template == null ? start : start with { m_use_template = true, m_template_id = template.Person.m_self_id }, world);
        // Talk takes the trigger words that follow it and stops at the first other word, which the
        // next turn reads as the person's.
        while (words.Any)
            if (words.Take("talk"))
                own.Person = own.Person with { m_event_data = Talk(words, line) };
            else
                own.Read(words);
        // A template replaces whole parts, so both may not touch the same one: "size" here and
        // "through" in the template are both Collision and clash. Without a template the result is
        // null and the test fails.
        if ((own.Said & template?.Said) is { } twice and not PersonWords.Part.None)
            throw new SourceFault($"the template would replace what this line says about: {twice}");
        // The merged person serves only the checks below. What is returned is the line's own
        // record, which refers to its template by id.
        var person = templates.ToData().CopyTemplateData(own.Person, own.Person.m_template_id);
        if (person.m_anim_ctrl.m_res_name == "")
            throw new SourceFault("the sprite sheet or effect is missing");
        // Things may stand anywhere.
        if (person.m_coll_map && PersonWords.DirectionsOf(person.m_anim_ctrl.m_res_name) != null && blocks(x, y))
            throw new SourceFault($"nobody can stand at {x} {y}");
        var walk = person.m_move_ctrl;
        // Points of the rounds become areas of 1 by 1, so that one check covers both. Areas and
        // points from a template meet a map's size here.
        foreach (var area in walk.Areas.Concat(walk.Rounds.Select(static chip => new ChipRect(chip.X, chip.Y, 1, 1))))
            size.Check(area);
        return own.Person;
    }

    /// <summary>
    /// These are starting values that the words after the eventer can change: "touch", for
    /// instance, replaces the button trigger and takes the icon away.
    /// </summary>
    MapDataEvent Talk(Words words, int line) => Trigger(words, line, new MapDataEvent
    {
        m_res_data = Eventer(words), m_player_stop = true, m_coll_enable = true,
        m_coll_trigger = MapDataEvent.eCollTrigger.PlayerFront, m_emo_icon = MapDataEvent.eEmoIcon.Talk,
    });

    /// <summary>
    /// event X Y W H EVENTER starts when the leader touches those chips, event anywhere EVENTER as soon as its flags allow.
    /// </summary>
    MapDataEvent Event(Words words, int line)
    {
        ChipRect? area = words.Take("anywhere") ? null : words.NextArea(size);
        var trigger = new MapDataEvent { m_res_data = Eventer(words), m_player_stop = true };
        // The position is the first column and last row of the area, and the rectangle is shifted
        // by half of the width beyond one chip. "event 4 2 3 2" gives position 4 3 and a rectangle
        // at 1 0 of size 3 by 2; a width of 2 gives a shift of 0.5. For "anywhere" the area is
        // null and this is skipped.
        if (area is var (x, y, width, height))
            trigger = trigger with
            {
                m_coll_enable = true, m_pos_x = x, m_pos_y = y + height - 1, m_coll_rect = new Rect((width - 1) / 2f, 0, width, height),
            };
        return Trigger(words, line, trigger);
    }

    MapDataEvent Trigger(Words words, int line, MapDataEvent start)
    {
        var trigger = TriggerWords.Read(start, words, world);
        if (trigger.m_coll_trigger == MapDataEvent.eCollTrigger.NPC)
            Callers.Add((line, trigger.m_coll_trigger_id));
        return trigger;
    }

    MapData_Event_Res Eventer(Words words)
    {
        // The eventer is looked up under the map's own event file. Only when that fails is the
        // script itself looked up, to tell a missing file from a missing eventer.
        var name = words.Next("the eventer");
        return world.Knows("eventer", $"{eventFile} {name}") ? new MapData_Event_Res(eventFile, name)
            : throw new SourceFault(world.Knows("script", eventFile) ? $"{eventFile} has no eventer {name}." : $"scripts/{eventFile}.ev is missing.");
    }

    /// <summary>
    /// Only notes the target, as the map it names may not have been read yet.
    /// </summary>
    MapDataExit Exit(Words words, int line)
    {
        var exit = new MapDataExit(words.Next("the map"), words.NextNumber("the location"));
        Exits.Add((line, exit));
        return exit;
    }
}
