namespace Fernway.Field;

/// <summary>
/// The chunks of the map that was shown last. The pool outlives the map scene, so the return from a battle, or the same map loaded
/// again, builds no tile anew. Another map releases them.
/// </summary>
sealed class TileMeshPool
{
    readonly List<TileMesh> _chunks = [];

    /// <summary>
    /// Added to the left, right, top and bottom texture coordinate of each tile, so that its neighbours in the atlas never show.
    /// </summary>
    public float m_tile_chunk_correct_u0 = 0.0001f, m_tile_chunk_correct_u1 = -0.0001f,
        m_tile_chunk_correct_v0 = -0.0001f, m_tile_chunk_correct_v1 = 0.0001f;

    public static TileMeshPool Current => Engine.Current.GetOrMake(static _ => new TileMeshPool());

    public TileGrid? Grid { get; private set; }

    /// <summary>Only those that have something to show.</summary>
    public IReadOnlyList<TileMesh> Chunks => _chunks;

    public void Initialize(TileGrid grid)
    {
        if (grid == Grid)
            return;
        ReleaseMeshes();
        _chunks.Clear();
        Grid = grid;
        foreach (var layer in grid.Layers.Where(static layer => layer.Stored.Visible))
            for (var y = 0; y < grid.Height; y += TileMesh.TILE_MESH_HEIGHT)
                for (var x = 0; x < grid.Width; x += TileMesh.TILE_MESH_WIDTH)
                    if (new TileMesh(this, grid, layer, x, y) is { IsEmpty: false } chunk)
                        _chunks.Add(chunk);
    }

    public void ReleaseMeshes() => _chunks.ForEach(static chunk => chunk.RefreshTileData());
}
