using Fernway.Script;

namespace Fernway.Field;

/// <summary>Reads the tiles of a map. Those that were shown last are taken as they are.</summary>
static class MapFiles
{
    /// <exception cref="ContentFault">A file is missing or damaged; the message names it.</exception>
    public static TileGrid ReadTiles(string name, MapDataObject map)
    {
        var (set, tiles) = (Get<FieldTileSet>("TileSet/" + map.m_tile_set), Get<TileMapData>("TileMap/" + map.m_tile_map));
        TileGrid grid;
        try
        {
            grid = TileMeshPool.Current.Grid is { } shown && ReferenceEquals(shown.Map, tiles) && ReferenceEquals(shown.Atlas.Set, set)
                ? shown
                : new TileGrid(set, tiles);
        }
        catch (FormatException fault)
        {
            throw new ContentFault("TileMap/" + map.m_tile_map, fault.Message);
        }
        if (map.m_locat_datas.Length == 0)
            throw new ContentFault("MapData/" + name, "it has no place where one could arrive.");
        foreach (var place in map.m_locat_datas)
            if (!grid.Contains(place.m_pos_x, place.m_pos_y))
                throw new ContentFault("MapData/" + name, $"location {place.m_self_number} lies outside the map.");
        return grid;
    }

    /// <summary>
    /// Reads ahead, for the start of the program: the world map is the largest load, and its atlas would double the first one.
    /// </summary>
    public static void ReadWorldTileSets()
    {
        var tables = LoadDataManager.Instance;
        for (var row = 0; row < tables.m_map_data_i.GetLength(0); row++)
        {
            if (tables.Map_GetType(row) != eMapType.World)
                continue;
            try
            {
                var map = Get<MapDataObject>("MapData/" + tables.m_map_data_s[row, LoadDataManager.MAP_DATA_S_RES]);
                Get<FieldTileSet>("TileSet/" + map.m_tile_set);
            }
            catch (Exception fault) when (fault is ContentFault or InvalidDataException)
            {
                // The rest of the game can be played. The load of this map meets the fault again, and names it to the player.
            }
        }
    }

    static T Get<T>(string path) where T : class =>
        Engine.Current.Assets.Get<T>(path) ?? throw new ContentFault(path, "it is missing.");
}
