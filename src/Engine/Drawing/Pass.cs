using System.Numerics;

namespace Engine2D;

/// <summary>One layer of the finished picture, or an image that a later layer shows.</summary>
public sealed class Pass
{
    /// <summary>Where it is drawn to, null for the picture itself.</summary>
    public Texture? Target { get; internal set; }

    /// <summary>In pixels.</summary>
    public Vector2 Size => Target?.Size ?? Screen.Size;

    /// <summary>From the units in which vertices and meshes are placed to pixels from the lower left.</summary>
    public Matrix3x2 ToPixels { get; internal set; }

    /// <summary>Fills the pass before all else; null leaves what was drawn before.</summary>
    public Color? Background { get; internal set; }

    /// <summary>In the order in which they are to be drawn.</summary>
    public List<Batch> Batches { get; } = [];
}

/// <summary>What one draw call draws: a run of quads out of <see cref="Picture.Vertices"/>, or a mesh.</summary>
public struct Batch
{
    public Texture Texture;
    public Material? Material;

    /// <summary>In pixels from the lower left.</summary>
    public Rect? Clip;

    public int FirstVertex;
    public int Quads;

    public Mesh? Mesh;
    public Matrix3x2 Place;
}
