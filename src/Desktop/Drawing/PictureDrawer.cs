using System.Numerics;
using System.Runtime.InteropServices;
using Gl = Raylib_cs.Rlgl;

namespace Fernway.Desktop.Drawing;

/// <summary>Draws the engine's picture on the graphics card: one upload for all quads, one call for each batch.</summary>
sealed class PictureDrawer
{
    readonly QuadBuffer _quads = new();
    readonly MeshStore _meshes = new();
    readonly TextureStore _textures = new();
    readonly ShaderStore _shaders;

    public PictureDrawer() => _shaders = new ShaderStore(_textures);

    /// <summary>How many textures and meshes lie on the graphics card.</summary>
    public (int Textures, int Meshes) Held => (_textures.Count, _meshes.Count);

    /// <summary>Draws into the current target, which has the picture's size.</summary>
    public void Draw(Picture picture, float time)
    {
        _quads.Upload(picture.Vertices);
        Gl.DisableBackfaceCulling();
        Gl.DisableDepthTest();
        // Shaders give colours with alpha multiplied in, so what lies under a half-transparent panel stays opaque.
        Gl.SetBlendMode(Raylib_cs.BlendMode.AlphaPremultiply);
        var pictureTarget = Gl.GetActiveFramebuffer();
        foreach (var pass in picture.Passes)
        {
            SetTarget(pass.Target == null ? pictureTarget : _textures.GetFramebuffer(pass.Target), pass.Size);
            Draw(pass, time);
        }
        SetTarget(pictureTarget, Screen.Size);
        Gl.DisableScissorTest();
        Gl.DisableVertexArray();
        Gl.DisableShader();
        Gl.EnableBackfaceCulling();
        _meshes.EndFrame();
        _textures.EndFrame();
    }

    void Draw(Pass pass, float time)
    {
        if (pass.Background is { } background)
            Clear(background);
        var toClip = pass.ToPixels * Matrix3x2.CreateScale(2 / pass.Size.X, 2 / pass.Size.Y) * Matrix3x2.CreateTranslation(-1, -1);
        Rect? clip = null;
        foreach (ref readonly var batch in CollectionsMarshal.AsSpan(pass.Batches))
        {
            if (batch.Clip != clip)
                SetClip(clip = batch.Clip);
            // Loading a texture binds it, so that comes before all else.
            var texture = _textures.Get(batch.Texture);
            _shaders.Use(batch.Material, batch.Mesh != null ? batch.Place * toClip : toClip, pass.Size, time);
            Gl.EnableTexture(texture);
            if (batch.Mesh != null)
                _meshes.Draw(batch.Mesh);
            else
                _quads.Draw(batch.FirstVertex, batch.Quads);
        }
        if (clip != null)
            SetClip(null);
    }

    static void SetTarget(uint framebuffer, Vector2 size)
    {
        Gl.EnableFramebuffer(framebuffer);
        Gl.Viewport(0, 0, (int)size.X, (int)size.Y);
    }

    static void Clear(Color32 color)
    {
        Gl.ClearColor(color.R, color.G, color.B, color.A);
        Gl.ClearScreenBuffers();
    }

    static void SetClip(Rect? clip)
    {
        if (clip is not { } area)
        {
            Gl.DisableScissorTest();
            return;
        }
        var (left, bottom) = ((int)MathF.Round(area.X), (int)MathF.Round(area.Y));
        Gl.EnableScissorTest();
        Gl.Scissor(left, bottom, (int)MathF.Round(area.Right) - left, (int)MathF.Round(area.Top) - bottom);
    }
}
