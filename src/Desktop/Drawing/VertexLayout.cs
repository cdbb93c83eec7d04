using System.Runtime.CompilerServices;
using Gl = Raylib_cs.Rlgl;

namespace Fernway.Desktop.Drawing;

/// <summary>Tells the graphics card where the parts of a <see cref="Vertex"/> lie. Shaders name them by the same numbers.</summary>
static class VertexLayout
{
    const int Float = 0x1406, Byte = 0x1401;

    /// <summary>Describes the buffer bound last to the vertex array bound last.</summary>
    public static void Describe()
    {
        Part(0, 2, Float, 0);
        Part(1, 2, Float, 8);
        Part(2, 4, Byte, 16);
        Part(3, 4, Byte, 20);
    }

    static void Part(uint number, int size, int type, int offset)
    {
        Gl.SetVertexAttribute(number, size, type, type == Byte, Unsafe.SizeOf<Vertex>(), offset);
        Gl.EnableVertexAttribute(number);
    }
}
