namespace Fernway.Field;

/// <summary>A stored tile set: one atlas picture, what lies where in it, and how each tile collides.</summary>
public sealed record FieldTileSet
{
    public const int TILES_PER_SUB_TILESET = 256;

    public int TileWidth { get; init; } = 24;
    public int TileHeight { get; init; } = 24;

    public Texture m_atlasTexture { get; init; } = null!;
    public SubTileset[] SubTilesets { get; init; } = [];

    /// <summary>One kind a tile id, as runs; tiles beyond the list can be walked on.</summary>
    public int[] AutotileCollType { get; init; } = [];
}

/// <summary>256 tile ids with their part of the atlas.</summary>
public sealed record SubTileset
{
    public bool HasAutotiles { get; init; } = true;

    /// <summary>Where it starts in the atlas, in pixels from the upper left.</summary>
    public int X { get; init; }
    public int Y { get; init; }
}
