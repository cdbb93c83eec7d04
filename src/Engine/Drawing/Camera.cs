using System.Numerics;

namespace Engine2D;

/// <summary>Looks at the world from its object's place. The newest live one makes the picture.</summary>
public sealed class Camera : Component
{
    /// <summary>Half the height of what it sees, in world units.</summary>
    public float Size { get; set; } = Screen.Height / 2 / SpriteRenderer.PixelsPerUnit;

    /// <summary>Seen where nothing is drawn.</summary>
    public Color Background { get; set; } = Color.Black;

    /// <summary>Its image is made at this size and enlarged with hard edges: less work for the same view.</summary>
    public Vector2 RenderSize { get; set; } = Screen.Size;

    /// <summary>Shows the whole image through a material; null shows it as it is.</summary>
    public Material? Post { get; set; }

    /// <summary>
    /// The point of the world that the player looks at. When it moves and the camera with it, it stays where it is on the screen, to the
    /// pixel.
    /// </summary>
    public Vector2 Focus { get; set; }

    public static Camera? Main => Engine.Current.Picture.Camera;

    public float PixelsPerUnit => Screen.Height / (2 * Size);

    public Vector2 Center => Object.WorldPlace.Matrix.Translation;

    /// <summary>What it sees, in world units.</summary>
    public Rect View => Rect.Around(Center, Screen.Size / PixelsPerUnit);

    /// <summary>The pixel of the screen that shows a point of the world.</summary>
    public Vector2 ToScreen(Vector2 world) => Screen.Size / 2 + (world - Center) * PixelsPerUnit;

    /// <summary>The point of the world under a pixel of the screen.</summary>
    public Vector2 ToWorld(Vector2 pixel) => Center + (pixel - Screen.Size / 2) / PixelsPerUnit;

    /// <summary>The same, at a distance from the camera.</summary>
    public Vector3 ToWorld(Vector2 pixel, float distance) => new(ToWorld(pixel), Object.WorldPlace.Z + distance);

    /// <summary>Its image as it is now, to be shown from this frame on. The caller disposes of it.</summary>
    public Texture Capture(int width, int height) => Engine.Current.Picture.Capture(this, width, height);

    /// <summary>From world units to pixels of the picture.</summary>
    internal Matrix3x2 ToPixels() => ToPixels(Screen.Size);

    /// <summary>The camera's place counts in whole pixels, or pixel art would crawl while it glides.</summary>
    internal Matrix3x2 ToPixels(Vector2 imageSize)
    {
        var scale = imageSize.Y / (2 * Size);
        var focus = Vector2.Round(imageSize / 2 + (Focus - Center) * scale) - Vector2.Round(Focus * scale);
        return Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(focus);
    }

    internal override void Enlist(Engine engine)
    {
        base.Enlist(engine);
        engine.Picture.Add(this);
    }
}
