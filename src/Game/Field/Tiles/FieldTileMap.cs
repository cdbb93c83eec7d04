namespace Fernway.Field;

/// <summary>The ground of the map scene: one mesh for every 62 x 62 tiles of a layer.</summary>
public sealed class FieldTileMap : ManagerSingleton<FieldTileMap>
{
    TileGrid? _grid;

    public TileGrid Grid => _grid ?? throw new InvalidOperationException("No map is loaded yet.");
    public bool IsLoaded => _grid != null;

    /// <summary>Saves work on slow machines.</summary>
    public bool m_chip_anim_cancel { get; set; }

    /// <summary>Shows a map instead of the one before.</summary>
    public void LoadMap(TileGrid grid)
    {
        for (var i = 0; i < Object.ChildCount; i++)
            Object.Child(i).Destroy();
        _grid = grid;
        foreach (var layer in grid.Layers)
            if (layer.Stored.Visible)
                Show(layer);
    }

    /// <summary>Shows or hides all tiles. They collide either way.</summary>
    public void SetTileMeshPoolActive(bool active)
    {
        for (var i = 0; i < Object.ChildCount; i++)
            Object.Child(i).Active = active;
    }

    void Show(MapLayer layer)
    {
        var material = new Material(Shader.Plain) { MainTexture = Grid.Atlas.Set.m_atlasTexture };
        for (var y = 0; y < Grid.Height; y += TileMesh.TILE_MESH_WIDTH)
            for (var x = 0; x < Grid.Width; x += TileMesh.TILE_MESH_WIDTH)
            {
                var tiles = new TileMesh(Grid, layer, x, y);
                if (tiles.IsEmpty)
                    continue;
                Object.Add($"{layer.Stored.Name} {x} {y}").Add<MeshRenderer>(renderer =>
                {
                    renderer.Mesh = tiles.Mesh;
                    renderer.Material = material;
                    renderer.Layer = layer.Stored.LayerType switch
                    {
                        eLayerType.Ground => SortingLayers.MapUnder,
                        eLayerType.Overlay => SortingLayers.MapOverlay,
                        _ => SortingLayers.Default,
                    };
                    renderer.Order = layer.Stored.SortingOrder;
                    renderer.BeforeDraw += () => tiles.Animate(m_chip_anim_cancel ? 0 : (int)(Engine.Current.Time.Now * Grid.Map.m_AnimatedTileSpeed));
                });
            }
    }
}
