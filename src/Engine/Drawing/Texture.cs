using System.Numerics;

namespace Engine2D;

/// <summary>
/// A picture in memory. Its pixels can be read and written at any time; after writing, <see cref="Changed()"/> makes them visible.
/// Rows run from the bottom up, as all coordinates do.
/// </summary>
public sealed class Texture : IDisposable
{
    /// <summary>One white pixel: what plain coloured areas are drawn with.</summary>
    public static readonly Texture White = new(1, 1, sharp: true, "white") { Pixels = { [0] = Color32.White } };

    /// <summary>Graphics cards promise no more.</summary>
    public const int LargestSide = 4096;

    (int From, int To) _changed;

    public Texture(int width, int height, bool sharp = false, string name = "")
    {
        if (width is < 1 or > LargestSide || height is < 1 or > LargestSide)
            throw new ArgumentException($"The picture \"{name}\" has {width} x {height} pixels; possible is 1 to {LargestSide} a side.");
        (Width, Height, Sharp, Name) = (width, height, sharp, name);
        Pixels = new Color32[width * height];
    }

    public string Name { get; }
    public int Width { get; }
    public int Height { get; }
    public Vector2 Size => new(Width, Height);

    /// <summary>Enlarged with hard edges, as pixel art wants it; else smoothly.</summary>
    public bool Sharp { get; }

    /// <summary>Row by row from the lower left.</summary>
    public Color32[] Pixels { get; }

    public bool Disposed { get; private set; }

    /// <summary>Grows with every change: the window's store sees by it that its copy is old.</summary>
    public int Version { get; private set; } = 1;

    public void Changed() => Changed(0, Height);

    /// <summary>Only rows <paramref name="from"/> up to but not including <paramref name="to"/> were written.</summary>
    public void Changed(int from, int to)
    {
        _changed = _changed.To == 0 ? (from, to) : (Math.Min(_changed.From, from), Math.Max(_changed.To, to));
        Version++;
    }

    /// <summary>For the one who shows the texture: which rows were written since the last call.</summary>
    public (int From, int To) TakeChanges()
    {
        var changed = _changed;
        _changed = default;
        return changed;
    }

    public void Dispose() => Disposed = true;
}
