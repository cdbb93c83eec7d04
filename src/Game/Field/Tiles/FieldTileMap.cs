using System.Numerics;
using Fernway.Frame;

namespace Fernway.Field;

/// <summary>
/// The ground of the map scene: shows the chunks of <see cref="TileMeshPool"/>, and hands out the live map to all that moves on it.
/// </summary>
public sealed class FieldTileMap : ManagerSingleton<FieldTileMap>
{
    readonly TileMeshPool _pool = TileMeshPool.Current;
    TileGrid? _grid;
    SceneObject? _chunks;

    public TileGrid Grid => _grid ?? throw new InvalidOperationException("No map is loaded yet.");
    public bool IsLoaded => _grid != null;

    /// <summary>No tile moves, which saves work on slow machines.</summary>
    public bool m_chip_anim_cancel { get; set; }

    // The insets of the texture coordinates: left, right, top, bottom. New values show after RefreshAllTiles.
    public float GetTileMeshCorrect_u0() => _pool.m_tile_chunk_correct_u0;
    public float GetTileMeshCorrect_u1() => _pool.m_tile_chunk_correct_u1;
    public float GetTileMeshCorrect_v0() => _pool.m_tile_chunk_correct_v0;
    public float GetTileMeshCorrect_v1() => _pool.m_tile_chunk_correct_v1;
    public void SetTileMeshCorrect_u0(float value) => _pool.m_tile_chunk_correct_u0 = value;
    public void SetTileMeshCorrect_u1(float value) => _pool.m_tile_chunk_correct_u1 = value;
    public void SetTileMeshCorrect_v0(float value) => _pool.m_tile_chunk_correct_v0 = value;
    public void SetTileMeshCorrect_v1(float value) => _pool.m_tile_chunk_correct_v1 = value;

    /// <summary>Has every chunk filled anew before it is next drawn.</summary>
    public void RefreshAllTiles() => _pool.ReleaseMeshes();

    /// <summary>Shows or hides all tiles. They collide either way.</summary>
    public void SetTileMeshPoolActive(bool active) => _chunks?.Active = active;

    /// <summary>Shows a map in place of the one before.</summary>
    public void LoadMap(TileGrid grid)
    {
        _chunks?.Destroy();
        _chunks = Object.Add("FieldTileMap Data");
        _grid = grid;
        _pool.Initialize(grid);
        var atlas = new Material(Shader.Plain) { MainTexture = grid.Atlas.Set.m_atlasTexture };
        foreach (var chunk in _pool.Chunks)
        {
            var layer = chunk.Layer.Stored;
            _chunks.Add(layer.Name, node => node.Position = new Vector3(0, 0, layer.Depth))
                .Add(new ChunkRenderer(this, chunk, chunk.Layer.IsFog ? null : atlas)
                {
                    Order = layer.SortingOrder,
                    Layer = layer.LayerType switch
                    {
                        eLayerType.Ground => SortingLayers.MapUnder,
                        eLayerType.Overlay => SortingLayers.MapOverlay,
                        _ => SortingLayers.Default,
                    },
                });
        }
    }

    /// <summary>Draws one chunk while it is in view. Fog has no material: its corners bring their own black.</summary>
    sealed class ChunkRenderer(FieldTileMap map, TileMesh chunk, Material? material) : Renderer
    {
        protected override void Draw(Painter painter)
        {
            if (!chunk.Bounds.Overlaps(painter.View))
                return;
            if (map.m_chip_anim_cancel)
                chunk.Settle();
            else
                chunk.Animate((int)(Engine.Current.Time.Now * map.Grid.Map.m_AnimatedTileSpeed), painter.View);
            painter.Mesh(chunk.Mesh, material, Matrix3x2.Identity);
        }
    }
}
