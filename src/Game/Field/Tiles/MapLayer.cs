namespace Fernway.Field;

/// <summary>One layer of the live map: its tiles, and for each the parts of the atlas that make its picture.</summary>
public sealed class MapLayer
{
    internal MapLayer(TileLayer stored, int count)
    {
        Stored = stored;
        Tiles = new int[count];
        Array.Fill(Tiles, TileRuns.Empty);
        TileRuns.Read(stored.Tiles, Tiles);
        TilePartsIdx = new int[count * 4];
        TilePartsType = new eTilePartType[count * 4];
    }

    public TileLayer Stored { get; }
    public int[] Tiles { get; }

    /// <summary>Four entries a tile: upper left, upper right, lower left, lower right. Whole tiles use the first only.</summary>
    public int[] TilePartsIdx { get; }
    public eTilePartType[] TilePartsType { get; }
}
