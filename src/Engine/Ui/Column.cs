/*
 * Adds up the children's heights first, because the starting point depends on the whole, then
 * places them one after the other.
 */
using System.Numerics;

namespace Engine2D;

/// <summary>Children below each other, from the top down.</summary>
public sealed class Column : LayoutGroup
{
    public float Spacing { get; set; }

    protected override void Arrange(List<UiRect> children)
    {
        // Gaps lie between children, so one is taken off beforehand: heights 20 and 30 with
        // spacing 5 make 55.
        var height = -Spacing;
        foreach (var child in children)
            height += child.Size.Y + Spacing;
        var y = Start(new Vector2(0, height)).Y;
        foreach (var child in children)
        {
            var size = child.Size;
            Put(child, Start(size).X, y);
            y += size.Y + Spacing;
        }
    }
}
