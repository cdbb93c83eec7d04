/*
 * Spreads a frame's vertices over chunks that are added as needed and reused in later frames.
 * Upload fills them from the first one on, so it has to run before the Draw calls, which find a
 * quad's chunk from its vertex number within the whole frame.
 */
using System.Runtime.CompilerServices;
using Gl = Raylib_cs.Rlgl;

namespace Fernway.Desktop.Drawing;

/// <summary>Holds all quads of a frame on the graphics card, uploaded in one go. A chunk is as much as 16 bits can count.</summary>
sealed unsafe class QuadBuffer
{
    const int ChunkSize = Mesh.MostVertices;

    readonly record struct Chunk(uint Array, uint Vertices);

    readonly List<Chunk> _chunks = [];
    /// <summary>
    /// Shared by the chunks, because indices count from the start of a chunk.
    /// </summary>
    readonly uint _triangles;

    public QuadBuffer()
    {
        fixed (ushort* triangles = Mesh.QuadTriangles(ChunkSize / 4))
            _triangles = Gl.LoadVertexBufferElement(triangles, ChunkSize / 4 * 6 * sizeof(ushort), false);
    }

    public void Upload(ReadOnlySpan<Vertex> vertices)
    {
        for (var i = 0; vertices.Length > 0; i++)
        {
            if (i == _chunks.Count)
                _chunks.Add(NewChunk());
            var part = vertices[..Math.Min(ChunkSize, vertices.Length)];
            fixed (Vertex* data = part)
                Gl.UpdateVertexBuffer(_chunks[i].Vertices, data, part.Length * Unsafe.SizeOf<Vertex>(), 0);
            vertices = vertices[part.Length..];
        }
    }

    public void Draw(int firstVertex, int quads)
    {
        while (quads > 0)
        {
            // A run that crosses a chunk's end is drawn in pieces. Four vertices make six indices,
            // so start 8, the third quad, begins at index 12. firstVertex has to be a multiple of
            // four.
            var start = firstVertex % ChunkSize;
            var count = Math.Min(quads, (ChunkSize - start) / 4);
            Gl.EnableVertexArray(_chunks[firstVertex / ChunkSize].Array);
            Gl.DrawVertexArrayElements(start / 4 * 6, count * 6, null);
            firstVertex += count * 4;
            quads -= count;
        }
    }

    Chunk NewChunk()
    {
        var array = Gl.LoadVertexArray();
        Gl.EnableVertexArray(array);
        var vertices = Gl.LoadVertexBuffer(null, ChunkSize * Unsafe.SizeOf<Vertex>(), true);
        VertexLayout.Describe();
        // The array is still enabled here and so remembers the shared index buffer.
        Gl.EnableVertexBufferElement(_triangles);
        Gl.DisableVertexArray();
        return new Chunk(array, vertices);
    }
}
