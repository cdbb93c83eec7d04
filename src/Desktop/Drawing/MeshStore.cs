/*
 * Draw uploads a mesh the first time it meets it and later rewrites the vertices only when the
 * mesh's version differs from the copy's. It also stamps the copy with the frame counter, which
 * EndFrame advances and its sweeps compare to release what is no longer drawn.
 */
using System.Runtime.CompilerServices;
using Gl = Raylib_cs.Rlgl;

namespace Fernway.Desktop.Drawing;

/// <summary>Keeps meshes on the graphics card until they are disposed of or long unseen, and uploads them again when they changed.</summary>
sealed unsafe class MeshStore
{
    const int FramesKept = 600, FramesBetweenSweeps = 60;

    sealed class Copy
    {
        public uint Array, Vertices, Triangles;
        public int Version;
        public long LastSeen;
    }

    readonly Dictionary<Mesh, Copy> _copies = [];
    long _frame;

    public int Count => _copies.Count;

    public void Draw(Mesh mesh)
    {
        if (!_copies.TryGetValue(mesh, out var copy))
            _copies.Add(mesh, copy = Load(mesh));
        if (copy.Version != mesh.Version)
            fixed (Vertex* vertices = mesh.Vertices)
                Gl.UpdateVertexBuffer(copy.Vertices, vertices, mesh.Vertices.Length * Unsafe.SizeOf<Vertex>(), 0);
        copy.Version = mesh.Version;
        copy.LastSeen = _frame;
        Gl.EnableVertexArray(copy.Array);
        Gl.DrawVertexArrayElements(0, mesh.Triangles.Length, null);
    }

    public void EndFrame()
    {
        if (++_frame % FramesBetweenSweeps != 0)
            return;
        // A copy last drawn in frame 59 goes in the sweep at 660, since 59 < 60; one drawn in
        // frame 60 stays until 720. Disposed meshes wait for a sweep too. A Dictionary allows
        // Remove while it is enumerated.
        foreach (var (mesh, copy) in _copies)
            if (mesh.Disposed || copy.LastSeen < _frame - FramesKept)
            {
                Gl.UnloadVertexArray(copy.Array);
                Gl.UnloadVertexBuffer(copy.Vertices);
                Gl.UnloadVertexBuffer(copy.Triangles);
                _copies.Remove(mesh);
            }
    }

    static Copy Load(Mesh mesh)
    {
        var copy = new Copy { Array = Gl.LoadVertexArray(), Version = mesh.Version };
        // The array has to be enabled first, as it records the layout and the index buffer.
        // Describe applies to the vertex buffer bound last, so it follows that upload.
        Gl.EnableVertexArray(copy.Array);
        fixed (Vertex* vertices = mesh.Vertices)
            copy.Vertices = Gl.LoadVertexBuffer(vertices, mesh.Vertices.Length * Unsafe.SizeOf<Vertex>(), true);
        VertexLayout.Describe();
        fixed (ushort* triangles = mesh.Triangles)
            copy.Triangles = Gl.LoadVertexBufferElement(triangles, mesh.Triangles.Length * sizeof(ushort), false);
        return copy;
    }
}
