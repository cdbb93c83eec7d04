using System.Numerics;

namespace Engine2D;

/// <summary>What the frame looks like: everything live, sorted from back to front, ready to be drawn in few calls.</summary>
public sealed class Picture
{
    readonly Painter _painter = new();
    readonly DrawOrder _order = new();
    readonly List<Camera> _cameras = [];
    readonly Pass _cameraPass = new() { Size = Screen.Size };
    readonly Pass _screenPass = new() { Size = Screen.Size, ToPixels = Matrix3x2.Identity };

    internal Picture() => Passes = [_cameraPass, _screenPass];

    /// <summary>Back to front.</summary>
    public List<Pass> Passes { get; }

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

    internal void Compose()
    {
        var camera = Camera;
        var renderers = _order.FromBackToFront();
        var inWorld = 0;
        while (inWorld < renderers.Length && !renderers[inWorld].OnScreen)
            inWorld++;

        _painter.Clear();
        _cameraPass.Background = camera?.Background ?? Color.Black;
        _cameraPass.ToPixels = camera?.ToPixels ?? Matrix3x2.Identity;
        Draw(camera == null ? [] : renderers[..inWorld], _cameraPass);
        Draw(renderers[inWorld..], _screenPass);
    }

    void Draw(ReadOnlySpan<DrawOrder.Entry> renderers, Pass pass)
    {
        pass.Batches.Clear();
        Matrix3x2.Invert(pass.ToPixels, out var toUnits);
        _painter.Begin(pass, new Rect(Vector2.Zero, Screen.Size).Transform(toUnits));
        foreach (var (renderer, _, _) in renderers)
            renderer.Draw(_painter);
        _painter.End();
    }
}
