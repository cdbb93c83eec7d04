using System.Numerics;

namespace Fernway.Field;

/// <summary>
/// The picture of up to 62 x 62 tiles of one layer. Still water and waterfalls move by shifting what their corners show of the atlas;
/// the shape itself never changes.
/// </summary>
public sealed class TileMesh
{
    public const int TILE_MESH_WIDTH = 62;

    /// <summary>Keeps neighbours in the atlas from showing at the seams.</summary>
    const float Inset = 0.0001f;

    /// <summary>A quad whose pictures lie side by side in the atlas, or for a waterfall below each other.</summary>
    readonly record struct AnimTile(int Vertex, int Frames, float StepU, int? WaterfallRow);

    readonly List<AnimTile> _animated = [];
    readonly Vector2[] _still;
    readonly float _rowHeight;
    int _shown;

    public TileMesh(TileGrid grid, MapLayer layer, int startX, int startY)
    {
        var quads = new List<Vertex>();
        for (var y = startY; y < Math.Min(startY + TILE_MESH_WIDTH, grid.Height); y++)
            for (var x = startX; x < Math.Min(startX + TILE_MESH_WIDTH, grid.Width); x++)
                if (layer.Tiles[x + y * grid.Width] >= 0)
                    AddTile(quads, grid, layer, x, y);
        _rowHeight = grid.Atlas.Set.TileHeight / 2f / grid.Atlas.Set.m_atlasTexture.Height;
        _still = [.. _animated.SelectMany(tile => quads.GetRange(tile.Vertex, 4)).Select(corner => corner.Uv)];
        Mesh = new Mesh([.. quads], Mesh.QuadTriangles(quads.Count / 4));
        Mesh.Changed();
    }

    public Mesh Mesh { get; }
    public bool IsEmpty => Mesh.Vertices.Length == 0;

    /// <summary>Shows the animated tiles as they look at a tick.</summary>
    public void Animate(int tick)
    {
        if (_animated.Count == 0 || tick == _shown)
            return;
        _shown = tick;
        for (var i = 0; i < _animated.Count; i++)
        {
            var tile = _animated[i];
            var frame = tick % tile.Frames;
            var shift = tile.WaterfallRow is { } row
                ? new Vector2(0, -_rowHeight * ((row + 4 - frame) % 4 - row))
                : new Vector2(tile.StepU * frame, 0);
            for (var corner = 0; corner < 4; corner++)
                Mesh.Vertices[tile.Vertex + corner].Uv = _still[i * 4 + corner] + shift;
        }
        Mesh.Changed(moved: false);
    }

    void AddTile(List<Vertex> quads, TileGrid grid, MapLayer layer, int x, int y)
    {
        var at = x + y * grid.Width;
        var id = layer.Tiles[at];
        var type = grid.Atlas.TypeOf(id);
        var whole = type is eTileType.NORMAL or eTileType.OBJECTS;
        var size = whole ? 1 : 0.5f;
        for (var quarter = 0; quarter < (whole ? 1 : 4); quarter++)
        {
            var part = layer.TilePartsIdx[at * 4 + quarter];
            if (AnimationOf(grid.Atlas, id, type, part) is var (frames, step, row))
                _animated.Add(new AnimTile(quads.Count, frames, step, row));
            AddQuad(quads, grid, new Vector2(x + (quarter & 1) * 0.5f, y + (quarter >> 1) * 0.5f), size, part);
        }
    }

    static void AddQuad(List<Vertex> quads, TileGrid grid, Vector2 tile, float size, int part)
    {
        var set = grid.Atlas.Set;
        var (atlasX, atlasY) = grid.Atlas.AutoTileRects[part];
        var (width, height) = ((float)set.m_atlasTexture.Width, (float)set.m_atlasTexture.Height);
        var (left, right) = (atlasX / width + Inset, (atlasX + size * set.TileWidth) / width - Inset);
        var (top, bottom) = (1 - atlasY / height - Inset, 1 - (atlasY + size * set.TileHeight) / height + Inset);

        var corner = new Vector2(tile.X, -tile.Y) * grid.CellSize;
        var side = size * grid.CellSize;
        quads.Add(new Vertex(corner, new Vector2(left, top), Color32.White));
        quads.Add(new Vertex(corner + new Vector2(side, 0), new Vector2(right, top), Color32.White));
        quads.Add(new Vertex(corner + new Vector2(side, -side), new Vector2(right, bottom), Color32.White));
        quads.Add(new Vertex(corner + new Vector2(0, -side), new Vector2(left, bottom), Color32.White));
    }

    /// <summary>Which tiles move is a matter of where they lie in the set.</summary>
    static (int Frames, float StepU, int? WaterfallRow)? AnimationOf(TileAtlas atlas, int id, eTileType type, int part)
    {
        var tileWidth = (float)atlas.Set.TileWidth / atlas.Set.m_atlasTexture.Width;
        var local = id % FieldTileSet.TILES_PER_SUB_TILESET;
        if (type == eTileType.ANIMATED)
            return local % 2 == 0 ? (3, 2 * tileWidth, null)
                : local is 1 or 5 ? null
                : (4, 0, (part - atlas.FirstPart(id, type)) / 32 % 6 - 2);
        if (type is eTileType.NORMAL or eTileType.OBJECTS && id >= 3 * FieldTileSet.TILES_PER_SUB_TILESET)
            return (local % 128 < 48 ? 2 : local % 128 < 96 ? 3 : 4, tileWidth, null);
        return null;
    }
}
