using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine2D;

/// <summary>A corner of what is drawn. <see cref="Mix"/> is laid over the colour, as strongly as its alpha says.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Vertex(Vector2 Position, Vector2 Uv, Color32 Color, Color32 Mix = default);
