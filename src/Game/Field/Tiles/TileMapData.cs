namespace Fernway.Field;

/// <summary>A stored map: its tiles layer by layer, and how high the ground is.</summary>
public sealed record TileMapData
{
    public const short STEP_INIT_NUMBER = 4, STEP_SURPASS_NUMBER = 2, STEP_KAIGAN = 8, STEP_UMI = 9;

    /// <summary>Tile pictures a second.</summary>
    public float m_AnimatedTileSpeed { get; init; } = 6;
    public int TileMapWidth { get; init; }
    public int TileMapHeight { get; init; }

    /// <summary>One height a tile, row by row, as runs; empty means level ground.</summary>
    public int[] m_tiles_step { get; init; } = [];

    /// <summary>The lowest layer first.</summary>
    public TileLayer[] TileData { get; init; } = [];
}

public sealed record TileLayer
{
    public string Name { get; init; } = "layer";
    public eLayerType LayerType { get; init; }
    public bool Visible { get; init; } = true;
    public int SortingOrder { get; init; }

    /// <summary>Among layers of one sorting order, the greater depth lies behind.</summary>
    public float Depth { get; init; }

    /// <summary>Tile ids row by row, as runs. The values of a fog layer are stored halved.</summary>
    public int[] Tiles { get; init; } = [];
}
