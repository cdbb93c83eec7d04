/*
 * Mirrors engine textures on the graphics card and uploads them on demand. A request for a
 * texture's number or framebuffer goes through GetCopy, which loads a texture it has not met and
 * sends changed rows when the versions differ. Both kinds of upload pass through one scratch
 * buffer, where alpha is multiplied in. EndFrame counts its calls and, in occasional sweeps, frees
 * the copies of disposed textures.
 */
using Raylib_cs;
using Gl = Raylib_cs.Rlgl;
using Texture = Engine2D.Texture;

namespace Fernway.Desktop.Drawing;

/// <summary>Keeps textures on the graphics card until they are disposed of, and uploads the rows that changed.</summary>
sealed unsafe class TextureStore
{
    const int FramesBetweenSweeps = 60;
    const int WrapS = 0x2802, WrapT = 0x2803, MagFilter = 0x2800, MinFilter = 0x2801;
    const int Clamp = 0x812F, Nearest = 0x2600, Linear = 0x2601;

    sealed class Copy
    {
        public uint Id, Framebuffer;
        /// <summary>
        /// The texture's version at the last upload; a difference means that the card's pixels are
        /// out of date.
        /// </summary>
        public int Version;
    }

    readonly Dictionary<Texture, Copy> _copies = [];
    /// <summary>
    /// Scratch space shared by the uploads. It grows to the largest one and is never shrunk.
    /// </summary>
    Color32[] _rows = [];
    int _frame;

    public int Count => _copies.Count;

    /// <summary>The texture's number on the graphics card, its pixels up to date.</summary>
    public uint Get(Texture texture) => GetCopy(texture).Id;

    /// <summary>What to draw to so that the texture shows it.</summary>
    public uint GetFramebuffer(Texture texture)
    {
        var copy = GetCopy(texture);
        // Zero means none yet: the framebuffer is made at the first request and then kept with the
        // copy.
        if (copy.Framebuffer == 0)
        {
            copy.Framebuffer = Gl.LoadFramebuffer();
            Gl.FramebufferAttach(copy.Framebuffer, copy.Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        }
        return copy.Framebuffer;
    }

    public void EndFrame()
    {
        if (++_frame % FramesBetweenSweeps != 0)
            return;
        // Removing entries during the enumeration is allowed for a Dictionary in modern .NET;
        // adding any would throw.
        foreach (var (texture, copy) in _copies)
            if (texture.Disposed)
            {
                if (copy.Framebuffer != 0)
                    Gl.UnloadFramebuffer(copy.Framebuffer);
                Gl.UnloadTexture(copy.Id);
                _copies.Remove(texture);
            }
    }

    Copy GetCopy(Texture texture)
    {
        if (!_copies.TryGetValue(texture, out var copy))
            _copies.Add(texture, copy = Load(texture));
        else if (copy.Version != texture.Version)
            Update(texture, copy);
        return copy;
    }

    Copy Load(Texture texture)
    {
        // The whole picture is uploaded below, so the changes noted so far are dropped, or the
        // next update would send them again.
        texture.TakeChanges();
        uint id;
        fixed (Color32* rows = Multiplied(texture.Pixels))
            id = Gl.LoadTexture(rows, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        var filter = texture.Sharp ? Nearest : Linear;
        Gl.TextureParameters(id, MagFilter, filter);
        Gl.TextureParameters(id, MinFilter, filter);
        Gl.TextureParameters(id, WrapS, Clamp);
        Gl.TextureParameters(id, WrapT, Clamp);
        return new Copy { Id = id, Version = texture.Version };
    }

    void Update(Texture texture, Copy copy)
    {
        copy.Version = texture.Version;
        var (from, to) = texture.TakeChanges();
        // Row "to" is excluded: with a width of 64, from 10 and to 12, this takes 128 pixels
        // starting at 640.
        fixed (Color32* rows = Multiplied(texture.Pixels.AsSpan(from * texture.Width, (to - from) * texture.Width)))
            Gl.UpdateTexture(copy.Id, 0, from, texture.Width, to - from, PixelFormat.UncompressedR8G8B8A8, rows);
    }

    /// <summary>With alpha multiplied in, a smooth edge takes no colour from the invisible pixels beside it.</summary>
    Span<Color32> Multiplied(ReadOnlySpan<Color32> pixels)
    {
        // The returned span lies in _rows, so it holds good only until the next call.
        if (_rows.Length < pixels.Length)
            _rows = new Color32[pixels.Length];
        for (var i = 0; i < pixels.Length; i++)
        {
            var c = pixels[i];
            _rows[i] = c.A == 255 ? c : new Color32(Share(c.R, c.A), Share(c.G, c.A), Share(c.B, c.A), c.A);
        }
        return _rows.AsSpan(0, pixels.Length);
    }

    /// <summary>
    /// Adding 127 rounds to the nearest: 200 at alpha 127 gives 25527 / 255 = 100, where plain
    /// division would give 99.
    /// </summary>
    static byte Share(int value, int alpha) => (byte)((value * alpha + 127) / 255);
}
