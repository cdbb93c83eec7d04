/*
 * Loads all maps, teaches the world what they contain, checks them against each other and the
 * tables, and writes them out. The constructor does the first two and then adds what the scripts
 * create, so that the world can answer questions about any map. Check relies on that and therefore
 * comes after it; it also reads the tables of the world. Write turns the maps and the templates
 * for people into the game's data.
 */
using Fernway.ContentBuilder.Pictures;
using Fernway.ContentBuilder.Script;
using Fernway.ContentBuilder.Tiles;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Script;

namespace Fernway.ContentBuilder.Maps;

/// <summary>The drawn maps. The world learns from them how large they are, where one can arrive and who stands there.</summary>
sealed class MapFiles
{
    readonly List<MapFile> _maps;
    readonly PersonTemplates _templates;

    public MapFiles(string content, Gallery gallery, World world, Problems problems)
    {
        // Read before the maps, since each of them is given the templates.
        _templates = new PersonTemplates(new SourceFile(Path.Combine(content, "maps", "people.templates"), problems), world);
        // Maps with the same tile set share one object, so its file is read, and its problems are
        // reported, once. A set without a file is not remembered, only looked for again.
        var sets = new Dictionary<string, TileSetFile?>();
        // Sorted, so that maps are read and problems reported in the same order on every system.
        _maps = [.. Directory.EnumerateFiles(Path.Combine(content, "maps"), "*.map").Order(StringComparer.Ordinal)
            .Select(file => new MapFile(new SourceFile(file, problems), FindTileSet, world, _templates))];
        foreach (var map in _maps)
        {
            LearnSize(map.Name, map.Size);
            // Scripts speak of the event file instead of the map, so the size is learnt under both
            // names. Where several maps share an event file, it gets the columns and rows of each.
            LearnSize(map.EventFile, map.Size);
            foreach (var location in map.Records?.Locations ?? [])
                world.Add("location", $"{map.Name} {location}");
            foreach (var person in map.Records?.People ?? [])
                world.Add("person", $"{map.EventFile} {person}");
        }
        // This map has no drawing of its own to measure, so it gets the largest size that a floor
        // may have.
        LearnSize(LoadDataManager.RogueMapName, new MapSize(MapFile.LargestFloor, MapFile.LargestFloor));
        // Needs _maps to be complete, to tell which scripts have a map of their own.
        LearnFromScripts(Path.Combine(content, "scripts"));

        void LearnSize(string owner, MapSize size)
        {
            // One entry for each column: a map "cave_2" three chips wide adds "cave_2 0", "cave_2
            // 1" and "cave_2 2".
            for (var x = 0; x < size.Width; x++)
                world.Add("column", $"{owner} {x}");
            for (var y = 0; y < size.Height; y++)
                world.Add("row", $"{owner} {y}");
        }

        // Scripts make people, too. Those without a map of their own are for any, but for that of the battles.
        void LearnFromScripts(string folder)
        {
            foreach (var file in Directory.EnumerateFiles(folder, "*.ev"))
            {
                var script = Path.GetFileNameWithoutExtension(file);
                // Matches C_CREATE only with exactly five words after it, the first of which is
                // the person.
                foreach (var line in File.ReadLines(file))
                    if (Words.Split(line) is [.., "C_CREATE", var person, _, _, _, _])
                        world.Add("person", $"{script} {person}");
                if (!_maps.Exists(map => map.EventFile == script))
                    foreach (var kind in new[] { "column", "row", "person" })
                        world.Add(kind, $"{script} {(script == ConstantName.BTL_EV_NAME ? World.Nothing : World.Any)}");
            }
        }

        TileSetFile? FindTileSet(string name)
        {
            // The pattern with "var file" always matches; it just names the path, and only when
            // the set is not known yet.
            if (!sets.TryGetValue(name, out var set) && Path.Combine(content, "art", "tiles", name + ".tiles") is var file && File.Exists(file))
                sets[name] = set = new TileSetFile(file, gallery, problems);
            return set;
        }
    }

    /// <summary>Looks whether the maps that others name are there, and whether the tables know each of them.</summary>
    public void Check(World world, Problems problems)
    {
        foreach (var row in Rows("MAP_DATA", ""))
            if (Number(row, "ID") is { } id && !world.Knows("map with a text", $"{id}"))
                problems.Add(row.File, row.Line, $"MAP_TEXT has no row for {row["ID"]}: the menu would describe another map.");
        // A lookup gives an empty sequence for a name it does not have, so rows[map.Name] below
        // needs no test. The rogue map is left out, as it is not among the drawn ones.
        var rows = Rows("MAP_DATA", "").Where(static row => row["RES"] != LoadDataManager.RogueMapName).ToLookup(static row => row["RES"]);
        // Skip passes over as many lamps of a map as are allowed, so each one beyond that gets a
        // problem at its own line.
        foreach (var row in Rows("LIGHT", "").GroupBy(static row => row["MAP"]).SelectMany(static lamps => lamps.Skip(PostEffectLight.LIGHT_LENGTH)))
            problems.Add(row.File, row.Line, $"A map has at most {PostEffectLight.LIGHT_LENGTH} lamps.");
        // What is hidden may lie in a well or under a tree.
        foreach (var chest in Rows("TREASURE", "").Where(static row => row["CLOSE_INVISIBLE"] != "1"))
            if (Number(chest, "MAP_ID") is { } id && Number(chest, "X") is { } x && Number(chest, "Y") is { } y
                && _maps.Find(map => map.Name == world.FileOfMap(id))?.Blocks(x, y) == true)
                problems.Add(chest.File, chest.Line, $"The chest stands in something: {x} {y} is blocked.");
        var floors = Rows("ROGUE_LIKE", "maps").Select(static row => row["NAME"]).ToHashSet();
        // A map that never reaches "records" counts as a floor, so forgetting that line shows up
        // as a missing row in ROGUE_LIKE.
        foreach (var map in _maps)
            if (map.IsFloor)
            {
                if (!floors.Contains(map.Name))
                    problems.Add(map.Path, 1, "A map needs \"records\", and a floor of the tower a row in ROGUE_LIKE.");
                if (map.Size.Width > MapFile.LargestFloor || map.Size.Height > MapFile.LargestFloor)
                    problems.Add(map.Path, 1, $"A floor of the tower is at most {MapFile.LargestFloor} chips wide and high.");
            }
            else
            {
                Check(map, world, problems);
                if (!rows.Contains(map.Name))
                    problems.Add(map.Path, 1, $"MAP_DATA has no row with the RES {map.Name}.");
                // The first row is taken as the right one; each further row is reported where it
                // stands.
                foreach (var row in rows[map.Name].Skip(1))
                    problems.Add(row.File, row.Line, $"There is another row for {map.Name}.");
            }

        int? Number(SourceRow row, string column) => world.Symbols.Find(row[column]);
        // A table or list that is not there yields no rows, so the checks over it find nothing.
        IEnumerable<SourceRow> Rows(string table, string list) => world.Tables.GetValueOrDefault(table)?.Find(list)?.Rows ?? [];
    }

    /// <summary>
    /// Every map must have its size by now, because Layers stays null without one. Floors get a
    /// tile map but no map data.
    /// </summary>
    public void Write(Output output)
    {
        output.Write(MapDataNPCTemplate.NPC_TEMP_PATH + ".json", _templates.ToData());
        foreach (var map in _maps)
        {
            output.Write($"TileMap/{map.Name}.json", map.Layers!.ToData());
            if (map.Records != null)
                output.Write($"MapData/{map.Name}.json", map.Records.ToMap(map.Name, map.TileSet));
        }
    }

    void Check(MapFile map, World world, Problems problems)
    {
        // Records can be null even after a "records" line, if the tiles or the size were not there
        // when it was read.
        if (map.Records is not { } records)
            return;
        foreach (var missing in records.Missing)
            problems.Add(map.Path, 1, $"A map needs a line \"{missing}\".");
        // The goal needs records, because its locations are kept there; a floor therefore does not
        // count as a goal.
        foreach (var (line, exit) in records.Exits)
            if (_maps.Find(m => m.Name == exit.m_goto_map_name) is not { Records: { } target })
                problems.Add(map.Path, line, $"There is no map \"{exit.m_goto_map_name}\".");
            else if (!target.HasLocation(exit.m_goto_locat_number))
                problems.Add(map.Path, line, $"{exit.m_goto_map_name} has no location {exit.m_goto_locat_number}.");
        // Asks the world and not the records of this map, so people whom a script creates with
        // C_CREATE are found, too.
        foreach (var (line, person) in records.Callers)
            if (!world.Knows("person", $"{map.EventFile} {person}"))
                problems.Add(map.Path, line, $"There is no person {person} on this map.");
    }
}
