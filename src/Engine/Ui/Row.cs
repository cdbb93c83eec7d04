/*
 * Sums the children's widths to find where the row starts, then places them one after another.
 */
using System.Numerics;

namespace Engine2D;

/// <summary>Children side by side, from left to right.</summary>
public sealed class Row : LayoutGroup
{
    public float Spacing { get; set; }

    protected override void Arrange(List<UiRect> children)
    {
        // Cancels the loop's one surplus gap: widths 10 and 20 with spacing 5 give 35.
        var width = -Spacing;
        foreach (var child in children)
            width += child.Size.X + Spacing;
        var x = Start(new Vector2(width, 0)).X;
        foreach (var child in children)
        {
            var size = child.Size;
            Put(child, x, Start(size).Y);
            x += size.X + Spacing;
        }
    }
}
