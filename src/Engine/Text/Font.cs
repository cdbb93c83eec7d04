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

    /// <summary>
    /// The widest line counts; n lines are 1 + (n - 1) x spacing line heights tall. A line with letters larger than the text's size
    /// is as high as they need.
    /// </summary>
    public Vector2 Measure(string text, float size, float lineSpacing = 1, bool withTags = true)
    {
        var letters = new Letters(text, size, withTags);
        var (width, height) = (0f, 0f);
        for (var (more, spacing) = (true, 1f); more; spacing = lineSpacing)
        {
            more = MeasureLine(ref letters, size, out var line);
            width = Math.Max(width, line.X);
            height += line.Y * spacing;
        }
        return new Vector2(width, height);
    }

    /// <summary>Measures up to the next newline, and tells whether there was one.</summary>
    internal bool MeasureLine(ref Letters letters, float size, out Vector2 line)
    {
        var (width, largest, more) = (0f, size, false);
        while (!more && letters.Next())
        {
            more = letters.Letter.Value == '\n';
            if (!more)
                width += Width(letters.Letter) * letters.Look.Size;
            largest = Math.Max(largest, letters.Look.Size);
        }
        line = new Vector2(width, largest * LineHeight);
        return more;
    }
}
