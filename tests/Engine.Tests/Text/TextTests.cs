using System.Numerics;
using System.Text;

namespace Engine2D.Tests.Text;

public class TextTests
{
    /// <summary>Every letter is half as wide as high, square ones as wide as high.</summary>
    sealed class EvenFont : Font
    {
        public override float Width(Rune letter) => letter.Value < 0x3000 ? 0.5f : 1;
    }

    /// <summary>
    /// A line break at the end opens another line, hence 3 * 12 = 36. Unknown, unfinished or
    /// unmatched tags count as plain letters: "&lt;color=nosuch&gt;" is 14 * 5 = 70 wide.
    /// </summary>
    [Theory]
    [InlineData("abcd", 20, 12)]
    [InlineData("a b ", 20, 12)]
    [InlineData("あい", 20, 12)]
    [InlineData("a\nabcd\n", 20, 36)]
    [InlineData("<b>ab</b><i>cd", 20, 12)]
    [InlineData("<color=red>a<color=#00ff0080>b</color>c</color>d", 20, 12)]
    [InlineData("<size=20>ab</size>cd\ne", 30, 36)]
    [InlineData("1 < 2", 25, 12)]
    [InlineData("<x><b", 25, 12)]
    [InlineData("a</b>", 25, 12)]
    [InlineData("<color=nosuch>", 70, 12)]
    public void A_text_is_as_large_as_its_letters_and_tags_take_no_room(string text, float width, float height)
    {
        var size = new EvenFont().Measure(text, 10);
        Assert.Equal((width, height), (size.X, MathF.Round(size.Y, 3)));
    }

    /// <summary>
    /// Three lines have two gaps, so the first counts 12 and the others 18 each, 48 in all.
    /// </summary>
    [Fact]
    public void Line_spacing_counts_between_lines_only() =>
        Assert.Equal(new Vector2(5, 12 * (1 + 2 * 1.5f)), new EvenFont().Measure("a\na\na", 10, lineSpacing: 1.5f));

    [Fact]
    public void Tags_nest()
    {
        var letters = new Letters("<color=red>a<b>b<size=9>c</size>d</b>e</color>f", 5);
        var seen = new List<LetterLook>();
        // Look belongs to the letter last reached by Next, so it is read once after each
        // successful call.
        while (letters.Next())
            seen.Add(letters.Look);
        var red = new LetterLook(5, new Color(1, 0, 0));
        var bold = red with { Bold = true };
        Assert.Equal([red, bold, bold with { Size = 9 }, bold, red, new LetterLook(5)], seen);
    }
}
