using System.Numerics;

namespace Fernway.Field;

/// <summary>
/// The picture of up to 62 x 62 tiles of one layer. Its mesh is filled when it is first seen. Water and waterfalls move by shifting
/// what their corners show of the atlas; the shape itself never changes.
/// </summary>
public sealed class TileMesh
{
    public const int TILE_MESH_WIDTH = 62, TILE_MESH_HEIGHT = 62;

    const int WaterfallFrames = 4;

    /// <summary>More rows than the camera passes between two pictures of the water.</summary>
    const int RowsAroundView = 4;

    /// <summary>Kept small: the open sea has four of them on every chip.</summary>
    /// <param name="Start">The left texture coordinate of the first picture; of a waterfall, the upper one.</param>
    /// <param name="TilesApart">How far the pictures lie from each other in the atlas; 0 for a waterfall, whose pictures are rows.</param>
    readonly record struct AnimTileData(float Start, ushort VertexIdx, byte Frames, byte TilesApart, sbyte SubTileRow, bool Whole);

    readonly TileMeshPool _pool;
    readonly TileGrid _grid;
    readonly ChipRect _chips;

    /// <summary>Where each row of chips begins in <see cref="m_animatedTiles"/>, and where the last one ends.</summary>
    readonly int[] _rowStarts = new int[TILE_MESH_HEIGHT + 1];
    AnimTileData[] m_animatedTiles = [];
    bool _rowsDiffer;
    Mesh? _mesh;
    Vector2 _insetSum;
    int _shownTick;

    internal TileMesh(TileMeshPool pool, TileGrid grid, MapLayer layer, int startX, int startY)
    {
        (_pool, _grid, Layer) = (pool, grid, layer);
        _chips = new ChipRect(
            startX, startY, Math.Min(TILE_MESH_WIDTH, grid.Width - startX), Math.Min(TILE_MESH_HEIGHT, grid.Height - startY));
        Bounds = new Rect(
            new Vector2(startX, -startY - _chips.Height) * grid.CellSize, new Vector2(_chips.Width, _chips.Height) * grid.CellSize);
    }

    public MapLayer Layer { get; }

    /// <summary>In world units.</summary>
    public Rect Bounds { get; }

    public Mesh Mesh => _mesh ??= FillData();

    internal bool IsEmpty => Count().Quads == 0;

    FieldTileSet Set => _grid.Atlas.Set;

    /// <summary>Drops the mesh, so that it is filled anew when it is next seen.</summary>
    public void RefreshTileData()
    {
        _mesh?.Dispose();
        (_mesh, _shownTick, _rowsDiffer) = (null, 0, false);
    }

    /// <summary>Shows the animated tiles in and near the view as they look after so many changes of picture.</summary>
    public void Animate(int tick, Rect view)
    {
        if (tick == _shownTick)
            return;
        (_shownTick, _rowsDiffer) = (tick, true);
        ShowRows(RowAt(view.Top, -RowsAroundView), RowAt(view.Y, RowsAroundView + 1));

        int RowAt(float y, int further) => Math.Clamp((int)((Bounds.Top - y) / _grid.CellSize) + further, 0, _chips.Height);
    }

    /// <summary>The animation has stopped: the rows that were out of view get the same picture as the others.</summary>
    public void Settle()
    {
        if (_rowsDiffer)
            ShowRows(0, _chips.Height);
        _rowsDiffer = false;
    }

    void ShowRows(int first, int end)
    {
        var vertices = Mesh.Vertices;
        var tiles = m_animatedTiles.AsSpan(_rowStarts[first].._rowStarts[end]);
        if (tiles.IsEmpty)
            return;
        var tileSize = new Vector2(Set.TileWidth, Set.TileHeight) / Set.m_atlasTexture.Size;
        foreach (var tile in tiles)
        {
            var corners = vertices.AsSpan(tile.VertexIdx, 4);
            var frame = _shownTick % tile.Frames;
            var size = (tile.Whole ? tileSize : tileSize / 2) + _insetSum;
            if (tile.TilesApart == 0)
            {
                var rows = (tile.SubTileRow + WaterfallFrames - frame) % WaterfallFrames - tile.SubTileRow;
                var top = corners[0].Uv = corners[0].Uv with { Y = tile.Start - tileSize.Y / 2 * rows };
                SetUvs(corners, top, size);
            }
            else
                SetUvs(corners, corners[0].Uv with { X = tile.Start + tileSize.X * tile.TilesApart * frame }, size);
        }
        Mesh.Changed(moved: false);
    }

    static void SetUvs(Span<Vertex> corners, Vector2 upperLeft, Vector2 size)
    {
        corners[0].Uv = upperLeft;
        corners[1].Uv = upperLeft + new Vector2(size.X, 0);
        corners[2].Uv = upperLeft + new Vector2(size.X, -size.Y);
        corners[3].Uv = upperLeft + new Vector2(0, -size.Y);
    }

    /// <summary>The number of quads that draw a chip: four quarters, one whole tile, or none.</summary>
    int QuadsOf(int tile) => Layer.IsFog ? tile == 0 ? 0 : 4 : tile < 0 ? 0 : _grid.Atlas.IsWhole(tile) ? 1 : 4;

    (int Quads, int Animated) Count()
    {
        var (quads, animated) = (0, 0);
        for (var y = _chips.Y; y < _chips.Y + _chips.Height; y++)
            foreach (var tile in Layer.Tiles.AsSpan(_chips.X + y * _grid.Width, _chips.Width))
                if (QuadsOf(tile) is > 0 and var count)
                    (quads, animated) = (quads + count, !Layer.IsFog && AnimationOf(tile).Frames > 0 ? animated + count : animated);
        return (quads, animated);
    }

    Mesh FillData()
    {
        var (quads, animated) = Count();
        var vertices = new Vertex[quads * 4];
        m_animatedTiles = new AnimTileData[animated];
        var inset = new Vector2(_pool.m_tile_chunk_correct_u0, _pool.m_tile_chunk_correct_v0);
        _insetSum = new Vector2(_pool.m_tile_chunk_correct_u1 - inset.X, inset.Y - _pool.m_tile_chunk_correct_v1);
        var (vertex, moving) = (0, 0);
        for (var y = _chips.Y; y < _chips.Y + _chips.Height; y++)
        {
            for (var x = _chips.X; x < _chips.X + _chips.Width; x++)
                for (int quarter = 0, count = QuadsOf(Layer.Tiles[x + y * _grid.Width]); quarter < count; quarter++, vertex += 4)
                    AddQuad(x, y, quarter, whole: count == 1);
            _rowStarts[y - _chips.Y + 1] = moving;
        }
        var mesh = new Mesh(vertices, Mesh.QuadTriangles(quads));
        mesh.Changed();
        return mesh;

        void AddQuad(int x, int y, int quarter, bool whole)
        {
            var corners = vertices.AsSpan(vertex, 4);
            var (at, share) = (x + y * _grid.Width, whole ? 1 : 0.5f);
            var color = Layer.IsFog ? new Color32(0, 0, 0, Layer.FogAlpha(at, quarter)) : Color32.White;
            var (left, top) = (x + (quarter & 1) * 0.5f, -y - (quarter >> 1) * 0.5f);
            for (var i = 0; i < 4; i++)
                corners[i] = new Vertex(
                    new Vector2(i is 1 or 2 ? left + share : left, i > 1 ? top - share : top) * _grid.CellSize, Vector2.UnitY, color);
            if (Layer.IsFog)
                return;

            var (id, part, atlas) = (Layer.Tiles[at], _grid.PartAt(Layer, x, y, quarter), Set.m_atlasTexture.Size);
            var (atlasX, atlasY) = _grid.Atlas.AutoTileRects[part];
            var upperLeft = new Vector2(atlasX / atlas.X, 1 - atlasY / atlas.Y) + inset;
            SetUvs(corners, upperLeft, new Vector2(Set.TileWidth, Set.TileHeight) * share / atlas + _insetSum);
            if (AnimationOf(id) is not ( > 0 and var frames, var apart))
                return;
            var row = (part - _grid.Atlas.FirstPart(id, eTileType.ANIMATED)) / 32 % 6 - 2;
            m_animatedTiles[moving++] =
                new AnimTileData(apart == 0 ? upperLeft.Y : upperLeft.X, (ushort)vertex, frames, apart, (sbyte)row, whole);
        }
    }

    /// <summary>Where a tile lies in the set decides whether it moves. A still tile has no frames.</summary>
    (byte Frames, byte TilesApart) AnimationOf(int id)
    {
        const int FirstAnimatedObject = 3 * FieldTileSet.TILES_PER_SUB_TILESET;
        var local = id % FieldTileSet.TILES_PER_SUB_TILESET;
        if (_grid.Atlas.TypeOf(id) == eTileType.ANIMATED)
            return local % 2 == 0 ? ((byte)3, (byte)2) : local is 1 or 5 ? default : ((byte)WaterfallFrames, (byte)0);
        if (id >= FirstAnimatedObject && _grid.Atlas.IsWhole(id))
            return ((byte)(local % 128 < 48 ? 2 : local % 128 < 96 ? 3 : 4), 1);
        return default;
    }
}
