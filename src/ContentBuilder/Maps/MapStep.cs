/*
 * Builds the step that reads the templates and map sources, compares the maps with each other and
 * with the scripts, and writes the game's JSON. All maps are read before Check runs, since an exit
 * can name a map that comes later in the list. Faults gather in the shared Problems, and nothing
 * is written once it holds one. Floors skip Check and get a tile map only, without map data.
 */
using Fernway.ContentBuilder.Pictures;
using Fernway.ContentBuilder.Script;
using Fernway.ContentBuilder.Tiles;

namespace Fernway.ContentBuilder.Maps;

/// <summary>Turns the drawn maps into those that the game reads, and looks whether all that they name is there.</summary>
public static class MapStep
{
    public static Step Create(string content, Problems problems) => new("maps",
        ["maps", "art/tiles", "scripts", "names.tsv", "flags.tsv"], [typeof(MapStep), typeof(Field.MapDataObject)], output =>
        {
            var art = Path.Combine(content, "art");
            var gallery = new Gallery(art, problems);
            var symbols = Symbols.Read(content, problems);
            var templates = new PersonTemplates(Path.Combine(content, "maps", "people.templates"), symbols, problems);
            // Shared by all maps, so a tile set that several of them name is read once. A name
            // without a file is not stored and is looked for again at the next request.
            var sets = new Dictionary<string, TileSetFile?>();
            // Ordinal order keeps the sequence independent of the machine's culture. ToList reads
            // each file here and once; left lazy, the query would build the maps anew at each pass
            // below.
            var maps = Directory.EnumerateFiles(Path.Combine(content, "maps"), "*.map").Order(StringComparer.Ordinal)
                .Select(file => new MapFile(file, FindTileSet, symbols, templates, problems)).ToList();
            foreach (var map in maps.Where(map => !map.IsFloor))
                Check(map, maps, Path.Combine(content, "scripts"), problems);
            // Must stay ahead of the first write. For a map that is no floor, Check has noted
            // missing Layers by now, which the ! below relies on.
            if (problems.Any)
                return;
            output.Write(Field.MapDataNPCTemplate.NPC_TEMP_PATH + ".json", templates.ToData());
            foreach (var map in maps)
            {
                output.Write($"TileMap/{map.Name}.json", map.Layers!.ToData());
                if (!map.IsFloor)
                    output.Write($"MapData/{map.Name}.json", map.Records.ToMap(map.Name, map.TileSet));
            }

            TileSetFile? FindTileSet(string name)
            {
                if (!sets.TryGetValue(name, out var set) && Path.Combine(art, "tiles", name + ".tiles") is var file && File.Exists(file))
                    sets[name] = set = new TileSetFile(file, gallery, problems);
                return set;
            }
        });

    static void Check(MapFile map, List<MapFile> maps, string scripts, Problems problems)
    {
        // HasLocation(-1) asks whether the map has any location at all.
        if (map.Layers == null || !map.Records.HasLocation(-1) || !map.Records.HasEntryEvents)
            problems.Add(map.Path, 1, "A map needs a size, a location, and the eventers init and start.");
        // The line number kept with each exit puts the problem on the line that named it. An exit
        // to location -1 passes when its target has at least one location.
        foreach (var (line, exit) in map.Records.Exits)
            if (maps.Find(m => m.Name == exit.m_goto_map_name) is not { } target)
                problems.Add(map.Path, line, $"There is no map \"{exit.m_goto_map_name}\".");
            else if (!target.Records.HasLocation(exit.m_goto_locat_number))
                problems.Add(map.Path, line, $"{target.Name} has no location {exit.m_goto_locat_number}.");

        var script = Path.Combine(scripts, map.EventFile + ".ev");
        // Cuts the eight characters of the prefix, so "eventer init" gives "init"; an indented
        // line does not count. A missing script gives an empty set, so each eventer that the map
        // names is reported on its own line.
        var eventers = File.Exists(script)
            ? File.ReadLines(script).Where(line => line.StartsWith("eventer ", StringComparison.Ordinal)).Select(line => line[8..].Trim()).ToHashSet()
            : [];
        foreach (var (line, eventer) in map.Records.Eventers)
            if (!eventers.Contains(eventer))
                problems.Add(map.Path, line, $"{map.EventFile} has no eventer {eventer}.");
    }
}
