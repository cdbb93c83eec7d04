namespace Fernway.Field;

/// <summary>One layer of the live map: a tile id for each chip, or on a fog layer the four alphas of its quarters.</summary>
public sealed class MapLayer
{
    /// <param name="tileCount">The number of ids in the tile set. A greater id counts as the last one.</param>
    internal MapLayer(TileLayer stored, int chips, int tileCount)
    {
        Stored = stored;
        Tiles = new int[chips];
        Array.Fill(Tiles, TileRuns.Empty);
        var read = TileRuns.Read(stored.Tiles, Tiles,
            count => Engine.Current.Device.Log($"Tile layer {stored.Name}: repeat count {count} is above {chips}"));
        foreach (ref var tile in Tiles.AsSpan(0, read))
            tile = IsFog ? unchecked(tile * 2) : Math.Min(tile, tileCount - 1);
    }

    public TileLayer Stored { get; }
    public int[] Tiles { get; }

    public bool IsFog => Stored.LayerType == eLayerType.FogOfWar;

    /// <summary>How dark the fog is over one quarter of a chip: 0 upper left, 1 upper right, 2 lower left, 3 lower right.</summary>
    public byte FogAlpha(int at, int quarter) => (byte)(Tiles[at] >> FogShift(quarter));

    /// <summary>The bytes of a fog value run down the left quarters, then down the right ones.</summary>
    public static int FogShift(int quarter) => 8 * (2 * (quarter & 1) + (quarter >> 1));
}
