/*
 * Checks a text buffer that is changed in place and hands out strings. The buffers start with room
 * for four characters, so longer results also show that they grow.
 */
namespace Fernway.Tests;

public class FastStringTests
{
    /// <summary>
    /// The search goes on behind a replaced part and not inside it: in aaa the first two letters
    /// become b and the last stays, giving ba. With null the found part is cut out.
    /// </summary>
    [Theory]
    [InlineData("aaa", "aa", "b", "ba")]
    [InlineData("abcab", "ab", null, "c")]
    [InlineData("one two", "two", "twenty-two", "one twenty-two")]
    [InlineData("abcd", "x", "y", "abcd")]
    public void Replaces_from_left_to_right(string text, string old, string? by, string result) =>
        Assert.Equal(result, new FastString(4).Set(text).Replace(old, by).ToString());

    [Fact]
    public void What_was_there_before_is_gone()
    {
        // The d and c of the longer text may still lie behind the new end, and must not count as a
        // match for abc.
        var text = new FastString(4).Set("abcd").Set("ab").Replace("abc", "x");
        Assert.Equal("ab", text.ToString());
        // int.MinValue has no positive counterpart, so its digits cannot be had by turning the
        // sign.
        Assert.Equal("ab-45-2147483648", text.Append(-45).Append(int.MinValue).ToString());
        Assert.True(text.Clear().IsEmpty());
    }

    [Fact]
    public void A_string_is_made_once()
    {
        var text = new FastString(4).Append("abc").Append("de");
        // The string is kept until the text changes, and a string given to Set comes back as the
        // same object.
        Assert.Same(text.ToString(), text.ToString());
        var given = new string('x', 3);
        Assert.Same(given, text.Set(given).ToString());
    }

    [Theory]
    [InlineData("ab", "abc", true)]
    [InlineData("abc", "ab", true)]
    [InlineData("ab", "ac", false)]
    [InlineData("", ".", true)]
    public void The_shorter_one_decides_how_a_text_begins(string text, string other, bool begins) =>
        Assert.Equal(begins, new FastString(4).Set(text).StartsWith(other));
}
