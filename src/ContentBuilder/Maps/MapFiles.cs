using Fernway.ContentBuilder.Pictures;
using Fernway.ContentBuilder.Script;
using Fernway.ContentBuilder.Tiles;
using Fernway.Field;

namespace Fernway.ContentBuilder.Maps;

/// <summary>The drawn maps. The world learns from them where one can arrive and who stands there.</summary>
sealed class MapFiles
{
    readonly List<MapFile> _maps;
    readonly PersonTemplates _templates;

    public MapFiles(string content, Gallery gallery, World world, Problems problems)
    {
        foreach (var sheet in SheetGroup.All(gallery).SelectMany(static group => group.Sheets))
            for (var animation = 0; animation < sheet.Animations.Count; animation++)
                world.Add("animation", $"{sheet.Key} {animation}");
        foreach (var group in Effects.EffectNames.Groups)
            foreach (var name in Effects.EffectNames.Of(group, content))
                for (var animation = new Effects.EffectGroup(group, content, gallery, problems).Animations(name).Count; animation-- > 0;)
                    world.Add("animation", $"{Effects.EffectNames.KeyOf(group, name)} {animation}");
        _templates = new PersonTemplates(new SourceFile(Path.Combine(content, "maps", "people.templates"), problems), world);
        var sets = new Dictionary<string, TileSetFile?>();
        _maps = [.. Directory.EnumerateFiles(Path.Combine(content, "maps"), "*.map").Order(StringComparer.Ordinal)
            .Select(file => new MapFile(new SourceFile(file, problems), FindTileSet, world, _templates))];
        foreach (var map in _maps)
            foreach (var location in map.Records?.Locations ?? [])
                world.Add("location", $"{map.Name} {location}");

        TileSetFile? FindTileSet(string name)
        {
            if (!sets.TryGetValue(name, out var set) && Path.Combine(content, "art", "tiles", name + ".tiles") is var file && File.Exists(file))
                sets[name] = set = new TileSetFile(file, gallery, problems);
            return set;
        }
    }

    /// <summary>Looks whether all is there that the maps, and the tables about them, name.</summary>
    public void Check(World world, Problems problems)
    {
        foreach (var map in _maps)
            if (map.Records is { } records)
                Check(map, records, world, problems);
    }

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

    void Check(MapFile map, Records records, World world, Problems problems)
    {
        if (!records.HasLocation(-1) || !records.HasEntryEvents)
            problems.Add(map.Path, 1, "A map needs a location, and the eventers init and start.");
        foreach (var (line, exit) in records.Exits)
            if (_maps.Find(m => m.Name == exit.m_goto_map_name) is not { Records: { } target })
                problems.Add(map.Path, line, $"There is no map \"{exit.m_goto_map_name}\".");
            else if (!target.HasLocation(exit.m_goto_locat_number))
                problems.Add(map.Path, line, $"{exit.m_goto_map_name} has no location {exit.m_goto_locat_number}.");
        foreach (var (line, person) in records.Callers)
            if (!records.People.Contains(person))
                problems.Add(map.Path, line, $"There is no person {person} on this map.");
    }
}
