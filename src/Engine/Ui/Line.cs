using System.Numerics;

namespace Engine2D;

/// <summary>Children one after the other: side by side from the left, or below each other from the top.</summary>
public sealed class Line : LayoutGroup
{
    public bool Downwards { get; set; }
    public float Spacing { get; set; }

    protected override void Arrange(List<UiRect> children)
    {
        var along = Downwards ? Vector2.UnitY : Vector2.UnitX;
        var length = -Spacing;
        foreach (var child in children)
            length += Vector2.Dot(child.Size, along) + Spacing;
        var done = 0f;
        foreach (var child in children)
        {
            var size = child.Size;
            // Each child lies in the width of the line by itself, in its length all lie as one.
            var place = Start(size * (Vector2.One - along) + length * along) + done * along;
            Put(child, place.X, place.Y);
            done += Vector2.Dot(size, along) + Spacing;
        }
    }
}
