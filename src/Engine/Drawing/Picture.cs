using System.Numerics;

namespace Engine2D;

/// <summary>What the frame looks like: everything live, sorted from back to front, ready to be drawn in few calls.</summary>
public sealed class Picture
{
    readonly Painter _painter = new();
    readonly DrawOrder _order = new();
    readonly List<Camera> _cameras = [];
    readonly Pass _cameraPass = new(), _cameraImagePass = new(), _screenPass = new();
    Texture? _cameraImage;

    internal Picture() { }

    /// <summary>In the order in which they are to be drawn: what was captured, the camera's image, the screen over it.</summary>
    public List<Pass> Passes { get; } = [];

    /// <summary>The corners of all quads of all passes, four each: top left, top right, bottom right, bottom left.</summary>
    public ReadOnlySpan<Vertex> Vertices => _painter.Vertices;

    /// <summary>The newest live one, or null.</summary>
    public Camera? Camera
    {
        get
        {
            for (var i = _cameras.Count - 1; i >= 0; i--)
                if (_cameras[i].Live)
                    return _cameras[i];
            return null;
        }
    }

    /// <summary>Everything live, that on the screen last.</summary>
    internal ReadOnlySpan<DrawOrder.Entry> FromBackToFront() => _order.FromBackToFront();

    internal void Add(Renderer renderer) => _order.Add(renderer);

    internal void Add(Camera camera)
    {
        _cameras.RemoveAll(c => !c.Live || c == camera);
        _cameras.Add(camera);
        _cameras.Sort(static (a, b) => a.Age.CompareTo(b.Age));
    }

    internal void BeginFrame()
    {
        Passes.Clear();
        _painter.Clear();
    }

    internal Texture Capture(Camera camera, int width, int height)
    {
        var image = new Texture(width, height, name: "captured");
        Draw(_order.FromBackToFront()[.._order.InWorld], new Pass { Target = image }, camera.ToPixels(image.Size), camera.Background);
        if (camera.Post is not { } post)
            return image;
        var seen = new Texture(width, height, name: "captured");
        Show(image, post, new Pass { Target = seen });
        // It stays until this frame is drawn.
        image.Dispose();
        return seen;
    }

    internal void Compose()
    {
        var renderers = _order.FromBackToFront();
        var inWorld = _order.InWorld;
        if (Camera is { } camera)
            Compose(camera, renderers[..inWorld]);
        else
            Draw([], _cameraPass, Matrix3x2.Identity, Color.Black);
        Draw(renderers[inWorld..], _screenPass, Matrix3x2.Identity);
    }

    void Compose(Camera camera, ReadOnlySpan<DrawOrder.Entry> renderers)
    {
        var detour = camera.RenderSize != Screen.Size || camera.Post != null;
        _cameraPass.Target = detour ? CameraImage(camera.RenderSize) : null;
        Draw(renderers, _cameraPass, camera.ToPixels(camera.RenderSize), camera.Background);
        if (!detour)
            return;
        Show(_cameraImage!, camera.Post, _cameraImagePass);
    }

    void Show(Texture image, Material? material, Pass pass)
    {
        Begin(pass, Matrix3x2.Identity, Color.Black);
        _painter.Quad(image, material, Matrix3x2.Identity, new Rect(Vector2.Zero, pass.Size), new Rect(0, 0, 1, 1), Color.White);
        _painter.End();
    }

    Texture CameraImage(Vector2 size)
    {
        if (_cameraImage?.Size == size)
            return _cameraImage;
        _cameraImage?.Dispose();
        return _cameraImage = new Texture((int)size.X, (int)size.Y, sharp: true, "camera");
    }

    void Draw(ReadOnlySpan<DrawOrder.Entry> renderers, Pass pass, Matrix3x2 toPixels, Color? background = null)
    {
        Begin(pass, toPixels, background);
        foreach (var (renderer, _, _) in renderers)
            renderer.Draw(_painter);
        _painter.End();
    }

    void Begin(Pass pass, Matrix3x2 toPixels, Color? background)
    {
        pass.ToPixels = toPixels;
        pass.Background = background;
        pass.Batches.Clear();
        Passes.Add(pass);
        Matrix3x2.Invert(toPixels, out var toUnits);
        _painter.Begin(pass, new Rect(Vector2.Zero, pass.Size).Transform(toUnits));
    }
}
