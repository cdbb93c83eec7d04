using Fernway.Save;
using Fernway.Script;

namespace Fernway.Field;

/// <summary>Tells the save layer the size of a map from its files.</summary>
sealed class MapSizes : IMapSizes
{
    /// <summary>The tower has no map of its own; none of its floors is larger than this.</summary>
    const int LargestFloor = 64;

    public (int Width, int Height)? Of(string map)
    {
        if (map == LoadDataManager.RogueMapName)
            return (LargestFloor, LargestFloor);
        var assets = Engine.Current.Assets;
        try
        {
            return assets.Get<MapDataObject>("MapData/" + map) is { } record && assets.Get<TileMapData>("TileMap/" + record.m_tile_map) is { } tiles
                ? (tiles.TileMapWidth, tiles.TileMapHeight)
                : null;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }
}
