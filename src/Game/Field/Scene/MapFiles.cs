namespace Fernway.Field;

/// <summary>Reads the tiles of a map.</summary>
static class MapFiles
{
    /// <exception cref="ContentFault">A file is missing or damaged; the message names it.</exception>
    public static TileGrid ReadTiles(MapDataObject map)
    {
        if (map.m_locat_datas.Length == 0)
            throw new ContentFault(map.m_tile_map, "it has no place where one could arrive.");
        var (set, tiles) = (Get<FieldTileSet>("TileSet/" + map.m_tile_set), Get<TileMapData>("TileMap/" + map.m_tile_map));
        try
        {
            return new TileGrid(set, tiles);
        }
        catch (FormatException fault)
        {
            throw new ContentFault("TileMap/" + map.m_tile_map, fault.Message);
        }
    }

    static T Get<T>(string path) where T : class =>
        Engine.Current.Assets.Get<T>(path) ?? throw new ContentFault(path, "it is missing.");
}
