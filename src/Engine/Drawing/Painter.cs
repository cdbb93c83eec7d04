using System.Numerics;

namespace Engine2D;

/// <summary>
/// Takes what renderers draw, in the order in which they draw it, and joins neighbours of one texture, material and clip to batches.
/// All places are in the units of the pass: world units in the camera's image, pixels on the screen.
/// </summary>
public sealed class Painter
{
    readonly List<Rect> _clips = [];
    Vertex[] _vertices = new Vertex[4096];
    int _count;
    Pass _pass = null!;
    Batch _batch;

    /// <summary>What can be seen, in the units of the pass.</summary>
    public Rect View { get; private set; }

    /// <summary>From the units of the pass to pixels of the picture, without any turn.</summary>
    public Matrix3x2 ToPixels => _pass.ToPixels;

    /// <summary>How many pixels of the picture one unit of the pass has.</summary>
    public float PixelsPerUnit => _pass.ToPixels.M11;

    internal ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, _count);

    /// <summary>Until the matching <see cref="EndClip"/> only what lies in the area is seen, and in the areas begun before.</summary>
    public void BeginClip(Rect area)
    {
        var pixels = area.Transform(_pass.ToPixels);
        _clips.Add(_clips.Count > 0 ? pixels.Intersect(_clips[^1]) : pixels);
        StartBatch(null, null);
    }

    public void EndClip()
    {
        _clips.RemoveAt(_clips.Count - 1);
        StartBatch(null, null);
    }

    /// <summary>The same place, moved to a whole pixel: pixel art that walks would change its looks with every step.</summary>
    public Matrix3x2 OnPixel(Matrix3x2 place)
    {
        place.Translation = Vector2.Round(place.Translation * PixelsPerUnit) / PixelsPerUnit;
        return place;
    }

    public bool Sees(Rect area, in Matrix3x2 place) => area.Transform(place).Overlaps(View);

    /// <summary>Draws a rectangle that was placed by a transform. Without material it is drawn plainly.</summary>
    public void Quad(Texture texture, Material? material, in Matrix3x2 place, Rect area, Rect uv, Color32 color, Color32 mix = default)
    {
        var corners = Quads(texture, material, 1);
        var right = new Vector2(place.M11, place.M12) * area.Width;
        var up = new Vector2(place.M21, place.M22) * area.Height;
        var lowerLeft = Vector2.Transform(area.Min, place);
        corners[0] = new Vertex(lowerLeft + up, new Vector2(uv.X, uv.Top), color, mix);
        corners[1] = new Vertex(lowerLeft + up + right, uv.Max, color, mix);
        corners[2] = new Vertex(lowerLeft + right, new Vector2(uv.Right, uv.Y), color, mix);
        corners[3] = new Vertex(lowerLeft, uv.Min, color, mix);
    }

    /// <summary>Room for quads to be written at once, four corners each: top left, top right, bottom right, bottom left.</summary>
    public Span<Vertex> Quads(Texture texture, Material? material, int count)
    {
        if (_batch.Texture != texture || _batch.Material != material || _batch.Mesh != null)
            StartBatch(texture, material);
        if (_count + count * 4 > _vertices.Length)
            Array.Resize(ref _vertices, Math.Max(_vertices.Length * 2, _count + count * 4));
        var room = _vertices.AsSpan(_count, count * 4);
        _count += count * 4;
        _batch.Quads += count;
        return room;
    }

    public void Mesh(Mesh mesh, Material? material, in Matrix3x2 place)
    {
        StartBatch(material?.MainTexture ?? Texture.White, material);
        _batch.Mesh = mesh;
        _batch.Place = place;
    }

    internal void Begin(Pass pass, Rect view)
    {
        _pass = pass;
        View = view;
        _batch = default;
    }

    internal void End() => StartBatch(null, null);

    internal void Clear() => _count = 0;

    void StartBatch(Texture? texture, Material? material)
    {
        if (_batch.Quads > 0 || _batch.Mesh != null)
            _pass.Batches.Add(_batch);
        _batch = new Batch
        {
            Texture = texture!,
            Material = material,
            Clip = _clips.Count > 0 ? _clips[^1] : null,
            FirstVertex = _count,
        };
    }
}
