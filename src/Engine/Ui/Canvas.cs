using System.Numerics;

namespace Engine2D;

public enum CanvasKind
{
    /// <summary>Over the camera's image; its unit is a pixel of the picture.</summary>
    Screen,
    /// <summary>In the camera's image, filling the view whatever the camera does.</summary>
    Camera,
    /// <summary>In the camera's image at a place and scale of its own.</summary>
    World,
}

/// <summary>
/// Shows the graphics below its object, later ones in front. It lies in the picture as one thing; a canvas inside another one is
/// sorted by itself. Switched off, it is neither seen nor touched, while its objects live on.
/// </summary>
public sealed class Canvas : Renderer
{
    public CanvasKind Kind { get; set; }

    /// <summary>Canvases in the camera's image show nothing while their camera is gone.</summary>
    public Camera? Camera { get => _camera.Live(); set => _camera = value; }
    Camera? _camera;

    /// <summary>How far in front of its camera a camera canvas stands.</summary>
    public float Distance { get; set; } = 10;

    protected internal override bool OnScreen => Root.Kind == CanvasKind.Screen;

    /// <summary>The outermost canvas, which decides where everything in it is shown.</summary>
    public Canvas Root => Outer?.Root ?? this;

    Canvas? Outer => Object.Parent?.Above<Canvas>();

    internal bool Shows => Live && (Outer?.Shows ?? (Kind == CanvasKind.Screen || Camera != null));

    /// <summary>From pixels of the picture to world space.</summary>
    internal Matrix3x2 FromPixels =>
        Root is { Kind: not CanvasKind.Screen, Camera: { } camera } && Matrix3x2.Invert(camera.ToPixels(), out var back)
            ? back
            : Matrix3x2.Identity;

    /// <summary>A pixel of the picture as an object in a canvas sees it.</summary>
    public static Vector2 PointOn(SceneObject target, Vector2 pixel) =>
        target.Above<Canvas>() is { } canvas && Matrix3x2.Invert(target.WorldPlace.Matrix, out var back)
            ? Vector2.Transform(pixel, canvas.FromPixels * back)
            : Vector2.Zero;

    protected internal override void Shown()
    {
        FitView();
        Engine.Current.Ui.Add(this);
    }

    protected internal override void Hidden() => Engine.Current.Ui.Remove(this);

    /// <summary>Lays a screen or camera canvas over the whole view, wherever the camera looks now.</summary>
    internal void FitView()
    {
        if (Kind == CanvasKind.World || !Shows || Root != this)
            return;
        var rect = Object.Rect;
        rect.Pivot = new Vector2(0.5f);
        rect.Size = Screen.Size;
        var place = new Place(
            Matrix3x2.CreateTranslation(Screen.Size / 2) * FromPixels,
            Kind == CanvasKind.Camera ? Camera!.Object.WorldPosition.Z + Distance : 0);
        if (Object.WorldPlace != place)
            Object.WorldPlace = place;
    }

    protected internal override void Draw(Painter painter)
    {
        if (!Shows)
            return;
        var clips = 0;
        var tint = Color.White;
        for (var above = Object.Parent; above != null; above = above.Parent)
        {
            tint *= above.Get<CanvasGroup>() is { Live: true } group ? group.Tint : Color.White;
            if (above.Get<ClipMask>() is { Live: true })
            {
                painter.BeginClip(above.Rect.WorldBounds);
                clips++;
            }
        }
        Draw(painter, Object, tint);
        for (; clips > 0; clips--)
            painter.EndClip();
    }

    void Draw(Painter painter, SceneObject from, Color tint)
    {
        var clipped = false;
        foreach (var component in from.ComponentSpan)
            switch (component)
            {
                case CanvasGroup { Live: true } group:
                    tint *= group.Tint;
                    break;
                case ClipMask { Live: true } when !clipped:
                    painter.BeginClip(from.Rect.WorldBounds);
                    clipped = true;
                    break;
            }
        if (tint.A > 0)
        {
            foreach (var component in from.ComponentSpan)
                if (component is Graphic { Live: true } graphic)
                    graphic.DrawFaded(painter, tint);
            for (var i = 0; i < from.ChildCount; i++)
                if (from.Child(i) is { ActiveInTree: true, Alive: true } child && child.Get<Canvas>() == null)
                    Draw(painter, child, tint);
        }
        if (clipped)
            painter.EndClip();
    }
}
