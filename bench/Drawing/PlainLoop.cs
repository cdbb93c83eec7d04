/*
 * Redraws a finished picture with bare raylib calls, as a yardstick for the engine's drawer. The
 * constructor flattens passes and batches into one array in drawing order and uploads the
 * textures, so it needs an open window and a picture that has already been built. Draw then works
 * on that array alone, and later changes to the scene do not reach it.
 */
using System.Numerics;
using Raylib_cs;
using Color = Raylib_cs.Color;
using Texture = Engine2D.Texture;

namespace Fernway.Bench.Drawing;

/// <summary>The same quads in the same order, as a small game draws them that keeps its sprites in an array.</summary>
sealed class PlainLoop
{
    struct Quad
    {
        public Texture2D Texture;
        public Rectangle Part, Place;
        public Color Color;
        public bool Moves;
    }

    readonly Quad[] _quads;

    public PlainLoop(Picture picture)
    {
        // Batches that share a texture also share one upload.
        var textures = new Dictionary<Texture, Texture2D>();
        var quads = new List<Quad>();
        foreach (var pass in picture.Passes)
            foreach (var batch in pass.Batches)
            {
                if (!textures.TryGetValue(batch.Texture, out var texture))
                    textures.Add(batch.Texture, texture = Load(batch.Texture));
                // Each quad has four vertices in a row, so quad 2 of a batch starts at FirstVertex
                // + 8.
                for (var i = 0; i < batch.Quads; i++)
                    quads.Add(ToQuad(picture.Vertices.Slice(batch.FirstVertex + i * 4, 4), texture, pass));
            }
        _quads = [.. quads];
    }

    public void Draw()
    {
        // By reference, so that the new X stays in the array for the next frame.
        foreach (ref var quad in _quads.AsSpan())
        {
            if (quad.Moves)
                quad.Place.X = quad.Place.X > Screen.Width ? 0 : quad.Place.X + 1;
            Raylib.DrawTexturePro(quad.Texture, quad.Part, quad.Place, Vector2.Zero, 0, quad.Color);
        }
    }

    static Quad ToQuad(ReadOnlySpan<Vertex> corners, Texture2D texture, Pass pass)
    {
        // Corners 0 and 2 lie opposite each other and are enough for an upright rectangle. Pixel
        // heights count upwards here but downwards in raylib: a top of 300 and a bottom of 200
        // become Y = Screen.Height - 300 with a height of 100.
        var topLeft = Vector2.Transform(corners[0].Position, pass.ToPixels);
        var bottomRight = Vector2.Transform(corners[2].Position, pass.ToPixels);
        var size = new Vector2(texture.Width, texture.Height);
        // One colour serves the whole quad, so differing corner colours would be lost.
        var color = corners[0].Color;
        return new Quad
        {
            Texture = texture,
            Part = new Rectangle(corners[3].Uv * size, (corners[1].Uv - corners[3].Uv) * size),
            Place = new Rectangle(topLeft.X, Screen.Height - topLeft.Y, bottomRight.X - topLeft.X, topLeft.Y - bottomRight.Y),
            Color = new Color(color.R, color.G, color.B, color.A),
            Moves = pass.Background != null,
        };
    }

    static unsafe Texture2D Load(Texture texture)
    {
        fixed (Color32* pixels = texture.Pixels)
        {
            // The image borrows the pinned pixels: upload it inside the fixed block, and do not
            // free it through raylib.
            var image = new Raylib_cs.Image { Data = pixels, Width = texture.Width, Height = texture.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
            var loaded = Raylib.LoadTextureFromImage(image);
            Raylib.SetTextureFilter(loaded, TextureFilter.Bilinear);
            return loaded;
        }
    }
}
