using System.Numerics;
using System.Text;

namespace Engine2D;

/// <summary>
/// Knows how wide letters are, and what they look like. A text is as wide as its letters together: no kerning, no rounding, every
/// space in full. Tests derive one with made-up widths.
/// </summary>
public abstract class Font
{
    /// <summary>Of every font, as a share of its size.</summary>
    public const float LineHeight = 1.2f;

    /// <summary>Of one letter at size 1.</summary>
    public abstract float Width(Rune letter);

    /// <summary>The picture of a letter, <paramref name="shift"/> quarters of a pixel to the right; null when there is nothing to see.</summary>
    internal virtual Glyph? Draw(Rune letter, float pixels, int shift, bool bold, bool italic) => null;

    /// <summary>The widest line counts; n lines are 1 + (n - 1) x spacing line heights tall.</summary>
    public Vector2 Measure(string text, float size, float lineSpacing = 1, bool withTags = true)
    {
        var letters = new Letters(text, size, withTags);
        float width = 0, widest = 0, lines = 1;
        while (letters.Next())
        {
            if (letters.Letter.Value == '\n')
            {
                width = 0;
                lines += lineSpacing;
                continue;
            }
            width += Width(letters.Letter) * letters.Look.Size;
            widest = Math.Max(widest, width);
        }
        return new Vector2(widest, lines * LineHeight * size);
    }
}
