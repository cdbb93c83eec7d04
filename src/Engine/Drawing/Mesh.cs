using System.Numerics;

namespace Engine2D;

/// <summary>A shape that is drawn again and again, uploaded only after <see cref="Changed"/>. Its triangles are drawn in their order.</summary>
public sealed class Mesh : IDisposable
{
    /// <summary>Triangles name their corners in 16 bits.</summary>
    public const int MostVertices = 65536;

    public Mesh(Vertex[] vertices, ushort[] triangles)
    {
        if (vertices.Length > MostVertices)
            throw new ArgumentException($"A mesh has {vertices.Length} corners; possible are {MostVertices}.");
        (Vertices, Triangles) = (vertices, triangles);
    }

    public Vertex[] Vertices { get; }
    public ushort[] Triangles { get; }

    /// <summary>Around all vertices, in the mesh's own units.</summary>
    public Rect Bounds { get; private set; }

    public int Version { get; private set; }

    public bool Disposed { get; private set; }

    /// <summary>It will not be drawn again: its copy on the graphics card may go at once.</summary>
    public void Dispose() => Disposed = true;

    /// <summary>Call it after writing vertices. Say false when none of them moved.</summary>
    public void Changed(bool moved = true)
    {
        Version++;
        if (!moved || Vertices.Length == 0)
            return;
        var (min, max) = (Vertices[0].Position, Vertices[0].Position);
        foreach (ref var vertex in Vertices.AsSpan())
        {
            min = Vector2.Min(min, vertex.Position);
            max = Vector2.Max(max, vertex.Position);
        }
        Bounds = Rect.Between(min, max);
    }

    /// <summary>For quads of four corners each: top left, top right, bottom right, bottom left.</summary>
    public static ushort[] QuadTriangles(int quads)
    {
        var triangles = new ushort[quads * 6];
        for (int i = 0, corner = 0; i < triangles.Length; i += 6, corner += 4)
        {
            triangles[i] = triangles[i + 5] = (ushort)corner;
            triangles[i + 1] = (ushort)(corner + 1);
            triangles[i + 2] = triangles[i + 3] = (ushort)(corner + 2);
            triangles[i + 4] = (ushort)(corner + 3);
        }
        return triangles;
    }
}
